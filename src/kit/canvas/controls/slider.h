#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

/// A number that the player sets by dragging a knob along the knob's parent, from left to right.
/// A `ProgressBar` on the same object follows it.
class Slider : public Control, public IDraggable {
public:
    Slider() : Control(1) {}

    /// Only for a real change, by the player or by code.
    Event<float> Changed;

    float GetValue() const { return _value; }

    /// Kept within the range; what is no number counts as the minimum.
    void SetValue(float value, Tell tell = Tell::Listeners);

    float Minimum() const { return _minimum; }
    float Maximum() const { return _maximum; }
    void SetRange(float minimum, float maximum);
    void SetWholeNumbers(bool isWhole);

    /// The value's place in the range, from 0 to 1; 0 in an empty range.
    float Share() const;

protected:
    void OnCreate() override { Show(); }

private:
    bool TakesDrag(const Gesture&) const override { return IsUsable(); }
    bool DragsAtOnce() const override { return IsUsable(); }
    void OnDragStart(const Gesture& gesture) override { OnDragMove(gesture); }
    void OnDragMove(const Gesture& gesture) override;
    void Show();

    float _value = 0;
    float _minimum = 0;
    float _maximum = 1;
    bool _isWhole = false;
    Ref<CanvasRect> _knob;
    OperationCall _onChange;

    RECORD_FRIEND(Slider);
};
RECORD_DERIVED(Slider, Control, _value, _minimum, _maximum, _isWhole, _knob, _onChange)

}  // namespace Ombrel::Kit
