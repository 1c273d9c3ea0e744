/*
 * Answers what the base class leaves open: the starting level comes from the record under the
 * calendar id, the event from the balance by event id.
 */
#include "events/game/providers/rating_event_public_data_provider.h"

#include "balance/engine/events/rating_events_public_model.h"
#include "state/game/events/rating_events_model.h"

namespace Ombrel::Tuppet {

int RatingEventPublicDataProvider::GetLevel() const {
    return _records->Get(Owner().GetRunningEvent().CalendarId).StartedLevel;
}

const BaseCompetitionEventPublicScheme* RatingEventPublicDataProvider::FindEvent(int eventId) const {
    return _events->Find(eventId);
}

}  // namespace Ombrel::Tuppet
