#include "map/game/game_map_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameMap(Container& container) {}

}  // namespace Ombrel::Tuppet
