/*
 * Adds a time-limited bonus and step prices to the shared competition arithmetic. Mission weights
 * pass through `GetScaleFactor`, which compares the clock with the calendar entry, while step
 * prices go through `Evaluate` with the order value of the player's starting level.
 */
#include "events/game/providers/renovation_event_public_data_provider.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/game/events/renovation_public_model.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/time/time_manager.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Tuppet {

int RenovationEventPublicDataProvider::GetLevel() const {
    return _records->Get(Owner().GetRunningEvent().CalendarId).StartedLevel;
}

int RenovationEventPublicDataProvider::GetMissionWeight(const EventMissionScheme& mission,
                                                        const GameEventSignal::Params& eventParams) {
    const int plain = CompetitionEventPublicDataProvider::GetMissionWeight(mission, eventParams);
    const float weight = static_cast<float>(plain) * GetScaleFactor();
    // Compares with the weight before rounding. `_lastWeight` starts at 0, so the first weight
    // other than 0 fires too.
    if (std::exchange(_lastWeight, weight) != weight) OnScaleFactorChange.Fire();
    return RoundEven(weight);
}

float RenovationEventPublicDataProvider::GetScaleFactor() const {
    const RunningEvent running = Owner().GetRunningEvent();
    return GetScaleFactor(running);
}

float RenovationEventPublicDataProvider::GetScaleFactor(RunningEvent run) const {
    const RenovationEventPublicScheme* event = _events->Find(run.EventId);
    const EventPublicScheme* entry = Owner().GetPublicEventScheme(run.CalendarId);
    // No bonus when the balance lacks the event or sets no scale time, or the calendar has no
    // entry.
    if (!event || !event->ScaleFactorTime || !entry) return DefaultScaleFactor;

    const DateTime now = _time->CurrentDateTime();
    // With a `TimeBeforeEnd` of 3600, true from exactly one hour before the end. It stays true
    // after the end, when the difference is negative, hence the interval check below.
    const bool isNearEnd = TotalSeconds(entry->EndDate - now) <= event->ScaleFactorTime->TimeBeforeEnd;
    return entry->IsInCurrentInterval(now) && isNearEnd ? event->ScaleFactorTime->ScaleFactor : DefaultScaleFactor;
}

int RenovationEventPublicDataProvider::CalculateStepPoints(int baseFactor) const {
    return Evaluate(GetConfigScheme().StagesFormula, {{"AV_ORDER", GetAvOrderCoeff()}, {"BASE_N", baseFactor}});
}

int RenovationEventPublicDataProvider::GetAvOrderCoeff() const {
    return _levels->GetBalanceByLevel(GetLevel()).AverageOrder;
}

const BaseCompetitionEventPublicScheme* RenovationEventPublicDataProvider::FindEvent(int eventId) const {
    return _events->Find(eventId);
}

}  // namespace Ombrel::Tuppet
