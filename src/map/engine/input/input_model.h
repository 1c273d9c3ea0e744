#pragma once

#include "core/engine/signals/values/input_game_state.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Component;
}

namespace Ombrel::Engine {

/// What the pointer is doing on the map.
enum class InputState { Wait, TouchDown, TouchHold, TouchFinish, DragStart, Drag, DragFinish, Zoom, UiTouch };

/// The map's input as it stands in this frame, in screen pixels. Only the input controller writes it.
struct InputModel {
    Engine::InputState InputState = InputState::Wait;
    Vec2 StartTouchPosition;
    Vec2 TouchPosition;
    /// Since the press began, and within this frame; both zero outside a drag.
    Vec2 DragDelta;
    Vec2 DragFrameDelta;
    /// Of this frame, above zero when the fingers spread.
    float ZoomDelta = 0;
    /// The `IInputHandler` on which the present press began.
    Ref<Component> LastMouseDownInputHandler;
    InputGameState GameState = InputGameState::None;
};

}  // namespace Ombrel::Engine
