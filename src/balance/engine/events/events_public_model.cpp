/*
 * Works out the state of a calendar entry from its dates, and finds the entries that are in a
 * given state.
 */
#include "balance/engine/events/events_public_model.h"

namespace Ombrel::Engine {

EventActiveStatus EventPublicScheme::CheckStatus(DateTime moment) const {
    // The latest boundary is tested first, so each later test can assume an earlier moment. With a
    // start at 10:00 and an `Announcement` of 3600, 9:30 gives Announcement and 10:00 gives
    // Active.
    if (moment >= EndDate) return EventActiveStatus::Ended;
    if (moment >= StartDate) return EventActiveStatus::Active;
    if (moment > AnnouncementDate()) return EventActiveStatus::Announcement;
    return EventActiveStatus::NotStarted;
}

DateTime EventPublicScheme::GetNextStateTime(DateTime moment) const {
    switch (CheckStatus(moment)) {
        case EventActiveStatus::NotStarted: return AnnouncementDate();
        case EventActiveStatus::Announcement: return StartDate;
        case EventActiveStatus::Active: return EndDate;
        case EventActiveStatus::Ended: return moment;
    }
    // Each status returns above, so a new one needs its own case.
    std::unreachable();
}

bool EventPublicScheme::IsInCurrentOrFutureInterval(DateTime moment) const {
    return IsInCurrentInterval(moment) || IsInFutureInterval(moment);
}

std::vector<int> EventsPublicModel::GetByState(DateTime moment, EventActiveStatus state) const {
    std::vector<int> calendarIds;
    for (const auto& [id, entry] : Content())
        if (entry.CheckStatus(moment) == state) calendarIds.push_back(id);
    return calendarIds;
}

}  // namespace Ombrel::Engine
