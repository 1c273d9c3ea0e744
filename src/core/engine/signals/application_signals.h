// The application's life cycle and the game's mode.
#pragma once

#include "core/engine/game_state.h"

namespace Ombrel::Engine {

struct OnApplicationPauseSignal {
    bool IsPause = false;
};

struct OnApplicationFocusSignal {
    bool IsFocus = false;
};

struct OnApplicationQuitSignal {};

/// Asks the game manager for a mode.
struct ChangeGameStateSignal {
    Engine::GameState GameState{};
};

/// Follows every request, even one for the mode that was set already.
struct GameStateChangedSignal {
    Engine::GameState GameState{};
};

}  // namespace Ombrel::Engine
