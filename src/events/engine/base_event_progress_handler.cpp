/*
 * Passes a game event through the name, date and availability checks for each run in turn, and
 * calls the kind's mission method once for each mission that matches.
 */
#include "events/engine/base_event_progress_handler.h"

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/base_event_observer.h"

namespace Ombrel::Engine {

void BaseEventProgressHandler::OnEvent(const GameEventSignal& signal) {
    for (const RunningEvent run : _owner.GetRunnedEvents()) {
        // Most game events are counted by nobody, so the names are compared before anything else.
        const std::optional<std::span<const EventMissionScheme>> missions = GetMissions(run.EventId);
        const auto counts = [&](const EventMissionScheme& mission) { return mission.EventName == signal.Eventname; };
        if (missions && std::ranges::none_of(*missions, counts)) continue;
        if (!_owner.IsInTimeIntervalEvent(run.CalendarId) || !IsEventAvailable(run.EventId)) continue;

        // An expired or unavailable run without missions has been skipped above, so it does not
        // keep the event from the runs after it.
        if (!missions) return;
        for (const EventMissionScheme& mission : *missions)
            if (counts(mission)) OnImplementMission(mission, run, signal);
    }
    AfterOnEventHook(signal);
}

bool BaseEventProgressHandler::IsEventAvailable(int eventId) const { return _owner.IsEventAvailable(eventId); }

std::optional<std::span<const EventMissionScheme>> CompetitionEventProgressHandler::GetMissions(int eventId) const {
    // An empty list becomes none, because as a list it would just skip the run at the name check,
    // and the hook would still be called.
    const std::span<const EventMissionScheme> missions = _competition.DataProvider().GetMissions(eventId);
    return missions.empty() ? std::nullopt : std::optional(missions);
}

}  // namespace Ombrel::Engine
