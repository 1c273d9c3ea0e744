#pragma once

#include <optional>

namespace Ombrel::Kit {

/// How scrolled content moves along one axis: it follows the finger, resists beyond its ends,
/// coasts when let go, springs back, and glides to where code sends it.
/// The offset runs from 0 (at the start) to the range (at the end).
class ScrollMotion {
public:
    float Offset() const { return _offset; }
    float Range() const { return _range; }
    float Speed() const { return _speed; }
    bool IsHeld() const { return _heldAt.has_value(); }
    /// Whether `Step` has anything left to do.
    bool IsMoving() const;

    void SetLengths(float content, float view);
    /// Content that is not elastic stops dead at its ends.
    void SetElastic(bool elastic) { _elastic = elastic; }

    /// Goes there at once and stops. From beyond the ends it then springs back.
    void JumpTo(float offset);
    /// Slows down into the nearest offset within the range.
    void GlideTo(float offset, float seconds);
    void Stop();

    void Grab();
    void Pull(float distance);
    void Release();
    /// Where the content would coast to if it had no ends.
    float RestingOffset() const;

    void Step(float seconds);

private:
    struct Glide {
        float From = 0;
        float To = 0;
        float Seconds = 0;
        float Elapsed = 0;
    };

    float Clamped(float offset) const;
    void MeasureSpeed(float seconds);
    void StepGlide(float seconds);
    void Coast(float seconds);
    void SpringBack(float seconds);

    float _offset = 0;
    float _range = 0;
    float _view = 0;
    float _speed = 0;
    bool _elastic = true;
    std::optional<float> _heldAt;  ///< Where the finger would have the content if nothing resisted.
    float _offsetAtLastStep = 0;
    std::optional<Glide> _glide;
};

}  // namespace Ombrel::Kit
