#include "events/engine/base_event_progress_handler.h"

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "events/engine/base_event_info_helper.h"
#include "events/engine/base_event_observer.h"

namespace Ombrel::Engine {

void BaseEventProgressHandler::OnEvent(const GameEventSignal& signal) {
    for (const auto& [id, eventId] : _owner.GetRunnedEvents()) {
        if (!_owner.IsInTimeIntervalEvent(id) || !IsEventAvailable(eventId)) continue;

        const std::optional<std::span<const EventMissionScheme>> missions = GetMissions(eventId);
        if (!missions) return;
        for (const EventMissionScheme& mission : *missions)
            if (mission.EventName == signal.Eventname) OnImplementMission(mission, id, eventId, signal);
    }
    AfterOnEventHook(signal);
}

bool BaseEventProgressHandler::IsEventAvailable(int eventId) const { return _owner.IsEventAvailable(eventId); }

std::optional<std::span<const EventMissionScheme>> CompetitionEventProgressHandler::GetMissions(int eventId) const {
    const std::span<const EventMissionScheme> missions = _competition.DataProvider().GetMissions(eventId);
    return missions.empty() ? std::nullopt : std::optional(missions);
}

}  // namespace Ombrel::Engine
