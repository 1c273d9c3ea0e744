/*
 * Turns the presses of a frame into steps of the model's `InputState`, once for fingers and once
 * for the mouse. `Step` picks a method by the lasting state, and that method calls the shared
 * steps of the base class, which write the model, fire signals and tell the handler. `TouchDown`,
 * `DragStart` and the finishing states are passed through within one call, so the switches have no
 * case for them.
 */
#include "map/engine/input/input_controllers.h"

#include "core/engine/signals/camera_signals.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

// ---- Fingers

COMPONENT(TouchInputController)

void TouchInputController::Step(Presses presses) {
    const auto carrier = std::ranges::find_if(presses, &Press::HasLeftInterface);
    if (carrier != presses.end()) return Carry(*carrier);

    // While a finger holds the map, a thumb that taps a button is no second one there.
    std::vector<Press> own(presses.begin(), presses.end());
    // The oldest press decides, and it survives the filter itself, so `own` is not empty and
    // `front` stays valid below.
    if (!own.front().IsOnInterface) std::erase_if(own, &Press::IsOnInterface);
    presses = own;
    std::vector<Press> down;
    std::ranges::remove_copy_if(presses, std::back_inserter(down), &Press::EndedThisFrame);
    switch (_model->InputState) {
        case InputState::TouchHold: return StayDown(presses.front(), down);
        case InputState::Drag: return Drag(presses.front(), down);
        case InputState::Zoom: return Zoom(down);
        case InputState::UiTouch: return ContinueUiTouch(presses.front(), down.empty());
        // A finger that is still down goes first. A tap that began and ended in this frame is
        // accepted too, and `ReadFrame` steps once more to finish it.
        default: return Wait(down.empty() ? presses.front() : down.front(), down);
    }
}

void TouchInputController::Wait(const Press& first, Presses down) {
    if (down.size() > 1) {
        if (!first.IsOnInterface) StartZoom();
    } else if (first.IsOnInterface) {
        StartUiTouch(first);
    } else if (AcceptPress(first)) {
        StopCameraForPress();
        AnnouncePress();
        // Without this the state would stay `TouchDown`, and the next frame would accept the same
        // finger again.
        _model->InputState = InputState::TouchHold;
    }
}

void TouchInputController::StayDown(const Press& first, Presses down) {
    if (down.size() > 1) {
        _model->InputState = InputState::TouchFinish;
        Announce<HoldFinishSignal>();
        Announce<TouchFinishSignal>();
        StartZoom();
    } else if (HasLeftPressPoint(first)) {
        // Nothing has followed the finger during the hold, so the first frame delta is the whole
        // way: from x 100 to 112 it is 12.
        AnnounceDrag(first.Position, first.Position - _model->StartTouchPosition);
        StartDrag();
        if (first.EndedThisFrame) FinishDrag();
    } else if (first.EndedThisFrame) {
        FinishPress();
    }
}

void TouchInputController::Drag(const Press& first, Presses down) {
    if (down.size() > 1) {
        // This goes to `Wait` and drops the handler, so it has to come before `StartZoom` sets
        // `Zoom`.
        FinishDrag(false);
        return StartZoom();
    }
    if (!first.EndedThisFrame || first.Delta != Vec2{}) ContinueDrag(first.Position);
    if (first.EndedThisFrame) FinishDrag();
}

void TouchInputController::Zoom(Presses down) {
    if (down.size() > 1) {
        const Vec2 gap = down[1].Position - down[0].Position;
        // The second length is the gap of a frame ago. Fingers now at x 100 and 400 that moved by
        // -10 and 20 were 270 apart and are 300 apart, which gives 30.
        _model->ZoomDelta = gap.Length() - (gap - down[1].Delta + down[0].Delta).Length();
        return;
    }
    _signals->FireGuarded<TwoFingersDragFinishSignal>();
    if (down.empty()) return GoToWait();

    // The map goes on from where it is: the way that this finger went during the pinch would make it jump.
    AnnounceDrag(down[0].Position, down[0].Delta);
    StartDrag();
}

void TouchInputController::Carry(const Press& carrier) {
    if (_model->InputState == InputState::Zoom) _signals->FireGuarded<TwoFingersDragFinishSignal>();
    if (_model->InputState != InputState::UiTouch) StartUiTouch(carrier);
    ContinueUiTouch(carrier, carrier.EndedThisFrame);
}

// ---- The mouse

COMPONENT(MouseInputController)

void MouseInputController::OnEnable() {
    KeepWhileRunning(_input->Map.Wheel.On([this](const WheelEvent& wheel) {
        if (!HasGameStarted() || _model->InputState != InputState::Wait || wheel.Notches.Y == 0) return;
        _signals->Fire(ChangeCameraStateSignal().SetZoomState());
        _signals->Fire(WheelZoomSignal{wheel.Position, wheel.Notches.Y});
    }));
}

void MouseInputController::Step(Presses presses) {
    const Press& press = presses.back();
    switch (_model->InputState) {
        case InputState::TouchHold: return StayDown(press);
        case InputState::Drag: return Drag(press);
        case InputState::Zoom: return Zoom(press);
        case InputState::UiTouch: return ContinueUiTouch(press, press.EndedThisFrame);
        default: return Wait(press);
    }
}

void MouseInputController::Wait(const Press& press) {
    // A button still held after a refusal or an ended drag starts nothing until it is pressed
    // anew.
    if (!press.BeganThisFrame) return;
    if (press.IsOnInterface) return StartUiTouch(press);
    if (IsZoomKeyDown()) return StartZoomAt(press.Position);
    if (!AcceptPress(press)) return;
    AnnouncePress();
    StopCameraForPress();
    _model->InputState = InputState::TouchHold;
}

void MouseInputController::StayDown(const Press& press) {
    if (!press.EndedThisFrame && IsZoomKeyDown()) return StartZoomAt(press.Position);
    if (HasLeftPressPoint(press)) StartDragIfValid(press.Position);
    if (!press.EndedThisFrame) return;
    // A refused drag has already gone to `Wait`, so neither line ends it again; a finished one is
    // in `Wait` by the next line.
    if (_model->InputState == InputState::Drag) FinishDrag();
    if (_model->InputState == InputState::TouchHold) FinishPress();
}

void MouseInputController::Drag(const Press& press) {
    if (IsZoomKeyDown()) return FinishDrag();
    ContinueDrag(press.Position);
    if (press.EndedThisFrame) FinishDrag();
}

void MouseInputController::Zoom(const Press& press) {
    if (!press.EndedThisFrame && IsZoomKeyDown()) {
        _model->ZoomDelta = press.Position.Y - std::exchange(_model->TouchPosition, press.Position).Y;
        return;
    }
    _signals->FireGuarded<TwoFingersDragFinishSignal>();
    if (!press.EndedThisFrame) return StartDragIfValid(press.Position);
    Announce<TouchFinishSignal>();
    GoToWait();
}

void MouseInputController::StartDragIfValid(Vec2 position) {
    // After a hold `TouchPosition` is still the press point, so the delta is the whole way; after
    // a zoom it is where the last frame left it, so the map does not jump.
    AnnounceDrag(position, position - _model->TouchPosition);
    if (IsValid())
        StartDrag();
    else
        GoToWait();
}

void MouseInputController::StartZoomAt(Vec2 position) {
    _model->StartTouchPosition = _model->TouchPosition = position;
    StartZoom();
}

}  // namespace Ombrel::Engine
