#pragma once

#include "balance/engine/linked_schemes.h"
#include "balance/engine/server_filter.h"
#include "kit/base/date_time.h"

namespace Ombrel::Engine {

enum class EventActiveStatus { NotStarted, Announcement, Active, Ended };

/// One entry of the calendar: which event runs when.
struct EventPublicScheme {
    /// The event's kind, which is the data name of its table, and its id there. Null when the entry names none.
    const LinkedIndexScheme* EventEntity() const { return Events.empty() ? nullptr : &Events.front(); }

    EventActiveStatus CheckStatus(DateTime moment) const;
    /// When the status changes next. For an entry that has ended it is the moment itself: there is nothing to wait for.
    DateTime GetNextStateTime(DateTime moment) const;

    bool IsInCurrentInterval(DateTime moment) const { return StartDate <= moment && moment < EndDate; }
    bool IsInFutureInterval(DateTime moment) const { return moment <= StartDate; }
    bool IsInCurrentOrFutureInterval(DateTime moment) const;

    /// Only the first counts.
    std::vector<LinkedIndexScheme> Events;
    DateTime StartDate;
    DateTime EndDate;
    /// It is announced these seconds before its start.
    int Announcement = 0;
    ServerList Servers;

private:
    DateTime AnnouncementDate() const { return StartDate - std::chrono::seconds(Announcement); }
};
RECORD(EventPublicScheme, (Events, "event"), (StartDate, "startdate"), (EndDate, "enddate"),
       (Announcement, "announcement"), (Servers, "servers"))

using EventsPublicScheme = OrderedMap<int, EventPublicScheme>;
extern const Section<EventsPublicScheme> EventsSection;

/// The calendar of all timed events. Its keys are *calendar ids*: one for each run. They are not the *event ids*, which
/// name the event that is run in the table of its kind.
class EventsPublicModel : public ServerFilteredPublicModel<EventsPublicScheme> {
public:
    EventsPublicModel() : ServerFilteredPublicModel(EventsSection) {}

    /// Null when there is none.
    const EventPublicScheme* Find(int calendarId) const { return Content().Find(calendarId); }

    /// Calendar ids.
    std::vector<int> GetByState(DateTime moment, EventActiveStatus state) const;
};

}  // namespace Ombrel::Engine
