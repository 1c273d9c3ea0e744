#pragma once

#include "core/game/game_settings.h"

namespace Ombrel::Kit {
class Container;
}

namespace Ombrel::Tuppet {

/// Binds what only this game has, after the `EngineInstaller`, by calling each folder's install functions.
namespace GameInstaller {

void InstallBindings(Container& container, const GameSettings& settings = {});

}  // namespace GameInstaller

}  // namespace Ombrel::Tuppet
