#include "features/quests/game/quests_installer.h"

#include "features/quests/game/quests/quest_manager.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallQuests(Container& container) { container.Bind<QuestManager>().As<IQuestsManager>(); }

}  // namespace Ombrel::Tuppet
