/*
 * Puts the event calendar, the point aggregator and the leaderboards into the container, each
 * under its own type and no interface.
 */
#include "events/engine/events_installer.h"

#include "events/engine/event_manager.h"
#include "events/engine/events_point_aggregator.h"
#include "events/engine/leaderboards/tops_manager.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

void InstallEvents(Container& container) {
    container.Bind<EventManager>();
    container.Bind<EventsPointAggregator>();
    container.Bind<TopsManager>();
}

}  // namespace Ombrel::Engine
