#include "events/engine/events_installer.h"

#include "events/engine/event_manager.h"
#include "events/engine/events_point_aggregator.h"
#include "kit/base/container.h"

namespace Ombrel::Engine {

void InstallEvents(Container& container) {
    container.Bind<EventManager>();
    container.Bind<EventsPointAggregator>();
}

}  // namespace Ombrel::Engine
