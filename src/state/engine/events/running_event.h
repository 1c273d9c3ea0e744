#pragma once

namespace Ombrel::Engine {

/// One run of an event.
struct RunningEvent {
    bool operator==(const RunningEvent&) const = default;

    /// For a reward that the run shows, and gives later: the player gets what he has seen. Never 0.
    int RewardSeed() const { return CalendarId + 1; }

    int CalendarId = 0;
    /// The id of the event in the balance of its kind.
    int EventId = 0;
};

}  // namespace Ombrel::Engine
