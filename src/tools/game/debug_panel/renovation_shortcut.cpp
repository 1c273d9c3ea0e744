/*
 * Replays the renovations up to a wanted step: the runs that the calendar knows are all
 * deactivated, then begun in turn with a new record at the player's present level. A run that does
 * not hold the step ends up wholly completed, and the next is tried.
 */
#include "tools/game/debug_panel/renovation_shortcut.h"

#include "balance/engine/events/events_public_model.h"
#include "events/game/renovation/renovation_plan.h"
#include "state/engine/player/level_available.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Tuppet {
namespace {

/// Says no, with the whole place renovated, when the step is none of this run.
bool CompleteTill(int stepId, RunningEvent run, RenovationEventsModel& records) {
    RenovationPlan plan;
    plan.OpenFirstStep(run);
    bool isFound = false;
    while (!isFound && !records.Get(run.CalendarId).CurrentSteps.empty()) {
        // Completing a step may change the list, so a copy is walked. With 3 and 4 open and 4
        // wanted, 3 is completed and 4 stays open.
        for (const int step : std::vector(records.Get(run.CalendarId).CurrentSteps)) {
            isFound = step == stepId;
            if (isFound) break;
            records.CompleteStep(run, step, 0, plan.OwnedSkins(step, 0));
        }
        plan.OpenSteps(run);
    }
    if (!isFound) records.CompleteEvent(run);
    while (plan.IsNextStageReached(run)) records.CompleteStage(run);
    return isFound;
}

}  // namespace

void CompleteRenovationTill(int stepId) {
    const Inject<RenovationEventsModel> records;
    const Inject<EventsPublicModel> calendar;
    const Inject<ILevelAvailable> player;
    // Copied before the deactivation, since the old records supply the EventId and Type of the new
    // ones.
    const auto runs = records->Events();
    for (const int id : runs.Keys())
        if (calendar->Find(id)) records->Deactivate(id);
    for (const auto& [id, old] : runs) {
        if (!calendar->Find(id)) continue;
        RenovationEventScheme record(old->EventId, old->Type, player->Level());
        record.WindowOpened = record.Activated = true;
        records->Activate(id, std::move(record));
        if (CompleteTill(stepId, {id, old->EventId}, *records)) return;
    }
}

}  // namespace Ombrel::Tuppet
