#pragma once

#include "core/engine/utility/flags.h"

namespace Ombrel::Engine {

/// What the player is doing on the map.
enum class InputGameState { None = 0, MapOverview = 1, Terraforming = 2, UnitManage = 4, ExtraLocation = 8 };
FLAG_OPERATORS(InputGameState)

/// The player buys, moves or puts aside units, or paints the ground.
constexpr bool IsRearranging(InputGameState state) {
    return (state & (InputGameState::Terraforming | InputGameState::UnitManage)) != InputGameState::None;
}

}  // namespace Ombrel::Engine
