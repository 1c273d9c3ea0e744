#pragma once

#include <limits>

namespace Ombrel::Kit {

/// Turns pages by the wheel: one with each notch, and one with a touchpad's stroke, which comes as many parts of
/// notches.
class PageWheel {
public:
    /// How many pages this brings the player on, or back if below 0.
    int Turn(float notches);

    /// Whether the last of them came from a touchpad.
    bool IsStroke() const { return _isStroke; }

private:
    double _lastTime = -std::numeric_limits<double>::infinity();
    bool _isStroke = false;
    float _way = 0;  ///< of the stroke, in notches
};

}  // namespace Ombrel::Kit
