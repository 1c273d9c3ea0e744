#pragma once

#include "balance/engine/events/base_event_public_scheme.h"
#include "balance/engine/missions/mission_public_scheme.h"

namespace Ombrel::Engine {

/// Postfix formulas.
struct CompetitionEventConfigScheme {
    /// What the items of a game event are worth in event points.
    std::string PointsFormula;
    /// The points that a stage or a step needs.
    std::string StagesFormula;
};
RECORD(CompetitionEventConfigScheme, PointsFormula, StagesFormula)

/// One way to earn event points.
struct EventMissionScheme {
    int Id = 0;
    /// The game event that counts.
    std::string EventName;
    /// Its parameter that holds the items, or the id of the item, to be valued.
    EventParams EventParam = EventParams::none;
    std::vector<FilterPublicScheme> Filter;
    /// Empty for the event's `PointsFormula`.
    std::string Formula;
};
RECORD(EventMissionScheme, (Id, "id"), (EventName, "event"), (EventParam, "eventParam"), (Filter, "filter"),
       (Formula, "formula"))

/// An event whose points are earned by ordinary play: a challenge, a rating or a renovation.
struct BaseCompetitionEventPublicScheme : BaseEventPublicScheme {
    /// The first mission that counts this game event; null when none does.
    const EventMissionScheme* TryFindEventMissionScheme(std::string_view eventName) const {
        const auto found = std::ranges::find(Missions, eventName, &EventMissionScheme::EventName);
        return found != Missions.end() ? &*found : nullptr;
    }

    CompetitionEventConfigScheme Config;
    std::vector<EventMissionScheme> Missions;
};
RECORD_DERIVED(BaseCompetitionEventPublicScheme, BaseEventPublicScheme, (Config, "config"), (Missions, "missions"))

}  // namespace Ombrel::Engine
