#pragma once

#include "kit/scene/motion/curve.h"

namespace Ombrel::Engine {

/// A curve through the (time, value) pairs of a list or map. It is flat at each, and holds its ends.
template <class Points>
Curve GetAnimationCurve(const Points& points) {
    std::vector<CurveKey> keys;
    for (const auto& [time, value] : points) keys.push_back({static_cast<float>(time), static_cast<float>(value)});
    return Curve(std::move(keys));
}

}  // namespace Ombrel::Engine
