#include "features/quests/game/quests_installer.h"

#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallQuests(Container& container) {}

}  // namespace Ombrel::Tuppet
