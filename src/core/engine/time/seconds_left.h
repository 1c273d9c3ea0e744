#pragma once

#include "kit/base/numbers.h"

namespace Ombrel::Engine {

/// What is left of a saved period, and 0 once it is over. One that begins further ahead than it lasts was saved on a
/// day when the clock was wrong. Nobody knows how long ago that was, so it counts as over.
inline int SecondsLeft(int now, int start, int duration) {
    const std::int64_t left = std::int64_t{start} + duration - now;
    return left < 0 || left > 2 * std::int64_t{duration} ? 0 : ClampToInt(left);
}

}  // namespace Ombrel::Engine
