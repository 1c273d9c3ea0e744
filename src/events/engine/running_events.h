#pragma once

namespace Ombrel::Engine {

struct EventPublicScheme;

/// One run of an event.
struct RunningEvent {
    bool operator==(const RunningEvent&) const = default;

    int CalendarId = 0;
    /// The id of the event in the balance of its kind.
    int EventId = 0;
};

/// What the data provider of a kind of event asks of its observer.
class IRunningEvents {
public:
    virtual ~IRunningEvents() = default;

    /// Whether an event of the kind runs for this player.
    virtual bool HasRunningEvent() const = 0;
    /// Both ids are 0 when none does.
    virtual RunningEvent GetRunningEvent() const = 0;

    /// The entry of the calendar; null when there is none.
    virtual const EventPublicScheme* GetPublicEventScheme(int calendarId) const = 0;
};

}  // namespace Ombrel::Engine
