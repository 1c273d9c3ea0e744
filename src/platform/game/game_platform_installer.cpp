#include "platform/game/game_platform_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGamePlatform(Container& container) {}

}  // namespace Ombrel::Tuppet
