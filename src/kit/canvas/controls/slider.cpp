/*
 * Turns a drag into a share of the track, the share into a value, and the value back into the
 * place of the knob. Drags, range changes and code all pass through `SetValue`, which holds the
 * limits and reports changes.
 */
#include "kit/canvas/controls/slider.h"

#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(Slider)

void Slider::SetValue(float value, Tell tell) {
    if (_isWhole) value = std::nearbyint(value);
    const bool hasChanged = Change(_value, value > _minimum ? std::min(value, _maximum) : _minimum);
    // Runs even for an unchanged value, because the range may have moved: 5 is halfway in 0 to 10,
    // but a quarter in 0 to 20.
    Show();
    if (!hasChanged || tell == Tell::Nobody) return;
    Invoke(_onChange, _value);
    Changed.Fire(_value);
}

void Slider::SetRange(float minimum, float maximum) {
    _minimum = minimum;
    _maximum = std::max(minimum, maximum);
    SetValue(_value);
}

void Slider::SetWholeNumbers(bool isWhole) {
    _isWhole = isWhole;
    SetValue(_value);
}

float Slider::Share() const { return _maximum > _minimum ? AsShare((_value - _minimum) / (_maximum - _minimum)) : 0; }

void Slider::OnDragMove(const Gesture& gesture) {
    if (!IsUsable()) return;
    const CanvasRect& track = _knob && _knob->ParentRect() ? *_knob->ParentRect() : OwnRect();
    // On a track 200 wide that begins at -100, a finger at 50 gives 0.75, which is 7.5 in a range
    // from 0 to 10.
    const float share = (gesture.PositionIn(track.Object()).X - track.Area().Min.X) / track.Size().X;
    SetValue(std::lerp(_minimum, _maximum, AsShare(share)));
}

void Slider::Show() {
    if (_knob) _knob->SetAnchors(Anchors::At({Share(), 0.5f}));
    if (auto* bar = Object().Get<ProgressBar>()) bar->SetShare(Share());
}

}  // namespace Ombrel::Kit
