// What the player's fingers do on the map.
#pragma once

#include "core/engine/signals/values/input_game_state.h"
#include "kit/base/geometry.h"

namespace Ombrel::Engine {

class IInputHook;

struct EnableGameInputStateSignal {
    InputGameState State{};
    bool Strict = false;
};

struct DisableGameInputStateSignal {
    InputGameState State{};
};

struct TouchSignal {
    Vec2 Position;
    InputGameState GameState{};
};

struct ClickSignal : TouchSignal {
    bool ClickableClicked = false;
};

struct TouchStartSignal : TouchSignal {};
struct TouchFinishSignal : TouchSignal {};
struct HoldFinishSignal : TouchSignal {};
struct DragStartSignal : TouchSignal {};
struct DragFinishSignal : TouchSignal {};
struct UITouchStartSignal : TouchSignal {};
struct UITouchFinishSignal : TouchSignal {};

/// The back key. Whoever closes something on it that is no window says so; otherwise the top window closes, a visit
/// ends, or the game asks whether to leave.
struct BackKeySignal {
    bool IsTaken = false;
};

struct TwoFingersDragStartSignal {};
struct TwoFingersDragFinishSignal {};

struct WheelZoomSignal {
    Vec2 Position;
    /// Above 0 zooms in.
    float Notches = 0;
};

/// The hook must live until it is removed again.
struct AddInputHookSignal {
    IInputHook* Hook = nullptr;
};

struct RemoveInputHookSignal {
    IInputHook* Hook = nullptr;
};

}  // namespace Ombrel::Engine
