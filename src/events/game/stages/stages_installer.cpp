/*
 * Registers the observers of the staged events in the container, each under IEventObserver and
 * some under a further role, so that other code can ask for them by interface.
 */
#include "events/game/stages/stages_installer.h"

#include "events/game/stages/big_building_event_observer.h"
#include "events/game/stages/challenge_event_observer.h"
#include "events/game/stages/quest_event_observer.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallStagedEvents(Container& container) {
    container.Bind<ChallengeEventObserver>().As<IEventObserver, ICompetitionEventObserver>();
    container.Bind<QuestEventObserver>().As<IEventObserver>();
    container.Bind<BigBuildingEventObserver>().As<IEventObserver, IBigBuildingOrderRules>();
}

}  // namespace Ombrel::Tuppet
