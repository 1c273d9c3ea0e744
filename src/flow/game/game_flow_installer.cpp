#include "flow/game/game_flow_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameFlow(Container& container) {}

}  // namespace Ombrel::Tuppet
