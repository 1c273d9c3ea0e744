/*
 * Folds four flags (interactable, selected, held, under the pointer) into the one state that is
 * shown and reported. The callbacks for presses, hovering and selection change their flags through
 * `SetFlag`, which speaks up only when the resulting state differs. Drawing reads the same state
 * in `Pass`, so nothing about the look is stored.
 */
#include "kit/canvas/controls/control.h"

#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"

namespace Ombrel::Kit {

void Control::SetInteractable(bool isInteractable) {
    // Compared before the flag changes, since only a step from off to on is an offer.
    const bool isOffered = isInteractable && !_isInteractable;
    SetFlag(_isInteractable, isInteractable);
    if (isOffered) OnOffered();
}

void Control::MakePlain() {
    _isMereArea = true;
    _greysOut = false;
    _pressedScale = 1;
    _sound.clear();
}

bool Control::IsUsable() const { return IsRunning() && _isInteractable && OpacityGroup::AllowsUseOf(Object()); }

// The order decides: a held control whose pointer has slid off looks released, and looks pressed
// again when the pointer returns.
ControlState Control::State() const {
    if (!_isInteractable) return ControlState::Disabled;
    if (!_isUnderPointer) return _isSelected ? ControlState::Selected : ControlState::Normal;
    return _isHeld ? ControlState::Pressed : ControlState::Hovered;
}

void Control::Pass(Branch& branch) const {
    branch.IsGrey |= _greysOut && !_isInteractable;
    if (State() != ControlState::Pressed) return;
    const Vec2 middle = OwnRect().WorldBounds().Centre();
    // Scales about the middle: at 0.95, a corner 100 units away is drawn 95 away.
    branch.WorldToTarget =
        branch.WorldToTarget * Affine::Of(middle, {_pressedScale, _pressedScale}) * Affine::Of(-middle);
}

void Control::AskForSound() {
    if (!_sound.empty()) _pointers->SoundWanted.Fire(_sound);
}

void Control::Invoke(OperationCall call, Value value) const {
    if (call.Argument.IsNull()) call.Argument = std::move(value);
    call.Invoke(Object());
}

CanvasPointers& Control::Pointers() const { return *_pointers; }

// A control that is switched off under the finger hears nothing more of it.
void Control::OnDisable() {
    if (_pointers->Selected() == &Object()) _pointers->Select(nullptr);
    SetFlag(_isSelected, false);
    SetFlag(_isUnderPointer, false);
    _isHeld = false;
}

void Control::OnPress(const Gesture&) {
    // Held comes first: for a finger that was not over the control, this leads straight from
    // Normal to Pressed, with no Hovered reported in between.
    SetFlag(_isHeld, AnswersPress());
    SetFlag(_isUnderPointer, true);
}

void Control::OnRelease(const Gesture&) { SetFlag(_isHeld, false); }

void Control::OnEnter(const Gesture&) { SetFlag(_isUnderPointer, true); }

void Control::OnLeave(const Gesture&) { SetFlag(_isUnderPointer, false); }

void Control::OnSelectionChanged(bool isSelected) { SetFlag(_isSelected, isSelected); }

void Control::SetFlag(bool& flag, bool value) {
    const ControlState before = State();
    flag = value;
    if (State() == before) return;
    MarkChanged();
    StateChanged.Fire(State());
}

}  // namespace Ombrel::Kit
