/*
 * Registers the quest classes with the container, and the character's component with the
 * templates.
 */
#include "features/quests/game/quests_installer.h"

#include "features/quests/game/quests/missed_lessons.h"
#include "features/quests/game/quests/missed_quests.h"
#include "features/quests/game/quests/quest_character.h"
#include "features/quests/game/quests/quest_manager.h"
#include "kit/base/wiring/container.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(QuestCharacter)

void InstallQuests(Container& container) {
    // Bound as the interface, which is what the quest card and the quest windows inject.
    container.Bind<QuestManager>().As<IQuestsManager>();
    container.Bind<MissedQuests>();
    container.Bind<MissedLessons>();
    // Eager, so it is made without waiting for a first request.
    container.Bind<QuestCharactersTemplatePool>().Eager();
}

}  // namespace Ombrel::Tuppet
