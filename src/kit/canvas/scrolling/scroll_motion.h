#pragma once

#include <optional>

#include "kit/base/records/record.h"

namespace Ombrel::Kit {

/// How heavy scrolled content feels. Rates are per second, as in exp(-rate * seconds), so the frame rate changes
/// nothing.
struct ScrollFeel {
    float Friction = 3;
    /// Coasting ends below this many units a second.
    float SlowestSpeed = 8;
    /// How far the content can be pulled beyond its ends, in canvas units; unless set, a share of the viewport.
    std::optional<float> Give;
    /// Where content that does not fill the viewport rests: 0 at its start, 0.5 in its middle, 1 at its end.
    float ShortContentPlace = 0;
};
RECORD(ScrollFeel, Friction, SlowestSpeed, Give, ShortContentPlace)

/// How scrolled content moves along one axis: it follows the finger, resists beyond its ends, coasts when let go, and
/// springs back. The offset runs from 0 (at the start) to the range (at the end).
class ScrollMotion {
public:
    float Offset() const { return _offset; }
    float Range() const { return _range; }
    bool IsHeld() const { return _heldAt.has_value(); }
    /// Let go, between its ends, and still on its way.
    bool IsCoasting() const { return !IsHeld() && _speed != 0 && _offset == Clamped(_offset); }
    /// Whether `Step` has anything left to do.
    bool IsMoving() const;

    /// Content that is not elastic stops dead at its ends.
    void SetFeel(const ScrollFeel& feel, bool isElastic);
    /// Content at rest stays between its ends.
    void SetLengths(float content, float view);
    /// The nearest offset at which the content can rest.
    float Clamped(float offset) const;

    /// Goes there at once and stops. From beyond the ends it then springs back.
    void JumpTo(float offset);
    void Stop() { _speed = 0; }

    void Grab();
    void Pull(float distance);
    void Release() { _heldAt.reset(); }
    /// Where the content would coast to if it had no ends.
    float RestingOffset() const { return _offset + _speed / _feel.Friction; }

    void Step(float seconds);

private:
    float Give() const;
    void MeasureSpeed(float seconds);
    void Coast(float seconds);
    void SpringBack(float seconds);

    ScrollFeel _feel;
    bool _isElastic = true;
    float _offset = 0;
    float _range = 0;
    float _spare = 0;  ///< of the viewport, beside short content
    float _view = 0;
    float _speed = 0;
    std::optional<float> _heldAt;  ///< Where the finger would have the content if nothing resisted.
    float _offsetAtLastStep = 0;
};

}  // namespace Ombrel::Kit
