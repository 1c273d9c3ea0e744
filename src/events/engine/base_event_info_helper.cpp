/*
 * Turns a game event into points: it finds the running event's mission whose name and filter
 * match, then weighs the parameter that the mission names.
 */
#include "events/engine/base_event_info_helper.h"

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "events/engine/running_events.h"

namespace Ombrel::Engine {

std::optional<ItemPair> BaseEventInfoHelper::GetEventPoints(const GameEventSignal& signal) {
    const EventMissionScheme* mission = GetMissionForGameEvent(signal);
    if (!mission) return std::nullopt;
    return ItemPair(Currency(), GetMissionWeight(*mission, signal.GetAll()));
}

const EventMissionScheme* BaseEventInfoHelper::GetMissionForGameEvent(const GameEventSignal& signal) const {
    if (!_owner.HasRunningEvent()) return nullptr;

    // The first match wins, so a signal that fits several missions is still counted once.
    for (const EventMissionScheme& mission : GetMissions(_owner.GetRunningEvent().EventId))
        if (mission.EventName == signal.Eventname && FilterExtension::Satisfy(mission.Filter, signal.GetAll()))
            return &mission;
    return nullptr;
}

int BaseEventInfoHelper::GetMissionWeight(const EventMissionScheme& mission,
                                          const GameEventSignal::Params& eventParams) {
    const EventValue* value = eventParams.Find(mission.EventParam);

    // `std::get_if` returns null for a null pointer too, so a null `value` falls through to the
    // weight of 1.
    if (const auto* items = std::get_if<ItemPairs>(value); items && !items->empty()) {
        std::int64_t sum = 0;
        // An unknown item in a list adds 0, whereas a single unknown item below weighs 1. The sum
        // is 64 bits wide, so large lists are clamped at the end rather than overflowing.
        for (const auto& [id, count] : *items) sum += CalculateRewardPoints(mission.Formula, id, count).value_or(0);
        return ClampToInt(sum);
    }

    if (const auto* itemId = std::get_if<std::string>(value)) {
        const int count = std::get<int>(eventParams.GetOr(EventParams::Amount, 1));
        return CalculateRewardPoints(mission.Formula, *itemId, count).value_or(1);
    }
    return 1;
}

}  // namespace Ombrel::Engine
