/*
 * Asks the data provider of each bound competition observer what one game event earns, and gathers
 * the answers in a list.
 */
#include "events/engine/events_point_aggregator.h"

#include "events/engine/base_event_info_helper.h"
#include "events/engine/i_event_observer.h"
#include "kit/base/log.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

ItemPairs EventsPointAggregator::GetExtraPoints(const GameEventSignal& signal) const {
    ItemPairs points;
    for (ICompetitionEventObserver& observer : _container->All<ICompetitionEventObserver>()) {
        // Caught inside the loop, so a provider that throws loses just its own points and the next
        // is still asked.
        try {
            if (std::optional<ItemPair> earned = observer.DataProvider().GetEventPoints(signal))
                points.push_back(std::move(*earned));
        } catch (const std::exception&) {
            Log::Exception("An event cannot count its points", std::current_exception());
        }
    }
    return points;
}

}  // namespace Ombrel::Engine
