#pragma once

#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {

struct EventPublicScheme;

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
