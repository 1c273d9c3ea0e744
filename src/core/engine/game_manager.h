#pragma once

#include "core/engine/game_state.h"

namespace Ombrel::Engine {

/// The game manager as others see it.
class IGameManager {
public:
    virtual ~IGameManager() = default;

    virtual Engine::GameState GameState() const = 0;
};

}  // namespace Ombrel::Engine
