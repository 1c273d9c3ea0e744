#pragma once

namespace Ombrel::Engine {

/// One run of an event.
struct RunningEvent {
    bool operator==(const RunningEvent&) const = default;

    int CalendarId = 0;
    /// The id of the event in the balance of its kind.
    int EventId = 0;
};

}  // namespace Ombrel::Engine
