#pragma once

#include "kit/base/numbers.h"
#include "kit/base/random.h"

namespace Ombrel::Engine {

/// From `least` to `most`, both included. One draw.
inline int DrawCount(int least, int most, Random& random) {
    return random.Range(least, ClampToInt(std::int64_t{most} + 1));
}

}  // namespace Ombrel::Engine
