#include "buildings/game/buildings_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallBuildings(Container& container) {}

}  // namespace Ombrel::Tuppet
