#include "ui/components/game/game_components_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameComponents(Container& container) {}

}  // namespace Ombrel::Tuppet
