/*
 * Binds the rating observer under two interfaces, so that lookups of event kinds and of
 * competitions both find it, then lets the staged, renovation and trail pass installers add
 * theirs.
 */
#include "events/game/game_events_installer.h"

#include "events/game/rating/rating_event_observer.h"
#include "events/game/renovation/renovation_installer.h"
#include "events/game/stages/stages_installer.h"
#include "events/game/trail_pass/trail_pass_installer.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallGameEvents(Container& container) {
    container.Bind<RatingEventObserver>().As<IEventObserver, ICompetitionEventObserver>();
    InstallStagedEvents(container);
    InstallRenovation(container);
    InstallTrailPass(container);
}

}  // namespace Ombrel::Tuppet
