// The two input controllers. They sit side by side in the scene, as a device may have both a mouse and a touch screen.
#pragma once

#include "map/engine/input/input_controller_base.h"

namespace Ombrel::Engine {

class TouchInputController : public InputControllerBase {
private:
    bool IsOwn(const Press& press) const override { return press.Id != PointerEvent::Mouse; }
    void Step(Presses presses) override;

    // `down` are the fingers that are still on the screen; `first` may have been lifted in this frame.
    void Wait(const Press& first, Presses down);
    void StayDown(const Press& first, Presses down);
    void Drag(const Press& first, Presses down);
    void Zoom(Presses down);
    /// What a finger brings out of the interface stays with it, wherever a thumb may rest.
    void Carry(const Press& carrier);
};
RECORD_DERIVED(TouchInputController, InputControllerBase)

/// The primary button is a finger and Control the second one: with both held, moving up zooms in. So does the wheel.
class MouseInputController : public InputControllerBase {
private:
    void OnEnable() override;
    bool IsOwn(const Press& press) const override { return press.Id == PointerEvent::Mouse; }
    void Step(Presses presses) override;

    void Wait(const Press& press);
    void StayDown(const Press& press);
    void Drag(const Press& press);
    void Zoom(const Press& press);

    void StartDragIfValid(Vec2 position);
    void StartZoomAt(Vec2 position);
    bool IsZoomKeyDown() const { return _input->IsHeld(Key::Control); }
};
RECORD_DERIVED(MouseInputController, InputControllerBase)

}  // namespace Ombrel::Engine
