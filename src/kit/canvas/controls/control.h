#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"
#include "kit/scene/templates/operation_call.h"

namespace Ombrel::Kit {

class CanvasPointers;

enum class ControlState { Normal, Hovered, Pressed, Selected, Disabled };

/// Whether a value that code sets is reported like one that the player sets.
enum class Tell { Listeners, Nobody };

/// The base of buttons, toggles, sliders and input fields. It takes pointers over its whole rectangle and through all
/// pictures below it. Pressed, it is drawn smaller, and grey when it is not interactable; neither touches the scale
/// or the colours of its objects.
class Control : public Widget, public IPressable, public IHoverable, public ISelectable {
public:
    /// What a control asks for unless its template names another sound.
    static constexpr auto UsualSound = "click";

    Event<ControlState> StateChanged;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable);

    /// From now on it makes no sound and looks the same in every state: for a mere area that takes taps.
    void MakePlain();
    bool IsMereArea() const override { return _isMereArea; }

    /// Running, interactable, and below no opacity group that forbids it.
    bool IsUsable() const;
    ControlState State() const;

    void Pass(Branch& branch) const override;
    bool StopsPointer(Vec2 /*worldPoint*/) const override { return true; }

protected:
    explicit Control(float pressedScale) : _pressedScale(pressedScale) {}

    /// It has just become interactable.
    virtual void OnOffered() {}

    /// Whether a press that begins now will do something, so that the control looks pressed.
    virtual bool AnswersPress() const { return IsUsable(); }

    void AskForSound();

    /// Passes the control's value, unless the template has given an argument of its own.
    void Invoke(OperationCall call, Value value) const;
    CanvasPointers& Pointers() const;

    void OnDisable() override;
    void OnPress(const Gesture& gesture) override;
    void OnRelease(const Gesture& gesture) override;
    void OnEnter(const Gesture& gesture) override;
    void OnLeave(const Gesture& gesture) override;
    void OnSelectionChanged(bool isSelected) override;

private:
    void SetFlag(bool& flag, bool value);

    bool _isInteractable = true;
    bool _greysOut = true;
    float _pressedScale;
    std::string _sound = UsualSound;  // empty for none

    bool _isMereArea = false;
    bool _isHeld = false;
    bool _isSelected = false;
    bool _isUnderPointer = false;
    Inject<CanvasPointers> _pointers;

    RECORD_FRIEND(Control);
};
RECORD(Control, _isInteractable, _greysOut, _pressedScale, _sound)

}  // namespace Ombrel::Kit
