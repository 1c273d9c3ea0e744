#include "features/town_editing/game/town_editing_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallTownEditing(Container& container) {}

}  // namespace Ombrel::Tuppet
