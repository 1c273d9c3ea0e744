/*
 * Binds the renovation observer in the container under two interfaces, as an event observer and a
 * competition one.
 */
#include "events/game/renovation/renovation_installer.h"

#include "events/game/renovation/renovation_event_observer.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallRenovation(Container& container) {
    container.Bind<RenovationEventObserver>().As<IEventObserver, ICompetitionEventObserver>();
}

}  // namespace Ombrel::Tuppet
