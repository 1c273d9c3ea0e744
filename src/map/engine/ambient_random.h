#pragma once

#include "kit/base/random.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

/// The chance of what only enlivens the map. It follows from the game's chance without using it up, so that an order or
/// a reward never depends on how many cars have passed.
class AmbientRandom : public Random {
public:
    AmbientRandom() : Random(Random(*Inject<Random>()).Range(0, std::numeric_limits<int>::max())) {}

    /// From 0 to 1.
    float Share() { return Range(0.f, 1.f); }

    /// The list may not be empty.
    template <class T>
    const T& OneOf(const std::vector<T>& items) {
        return items.at(Range(0, static_cast<int>(items.size())));
    }
};

}  // namespace Ombrel::Engine
