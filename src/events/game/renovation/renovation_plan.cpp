/*
 * Works out which steps of a renovation can open, and writes them to the run's record. Parents are
 * gathered from the children that the balance lists, and kept until its revision changes.
 * Completing a step records it and then opens those whose parents are all done.
 */
#include "events/game/renovation/renovation_plan.h"

#include "balance/game/events/renovation_public_model.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Tuppet {

std::vector<int> RenovationPlan::StepsOf(int eventId) const {
    const RenovationEventPublicScheme* event = _events->Find(eventId);
    std::vector<int> found;
    std::vector<int> open;
    if (event) open.push_back(event->FirstStep);
    while (!open.empty()) {
        const int id = open.back();
        open.pop_back();
        const RenovationStepPublicScheme* step = _steps->Find(id);
        // A step with two parents can be on the stack twice; the second time it is dropped here,
        // which also ends a walk in circles.
        if (!step || std::ranges::find(found, id) != found.end()) continue;
        found.push_back(id);
        // Pushed backwards, because the last one in is taken first: children 2 and 3 go in as 3,
        // 2, so 2 is walked first.
        open.insert(open.end(), step->ChildSteps.rbegin(), step->ChildSteps.rend());
    }
    return found;
}

bool RenovationPlan::IsReachable(int stepId, FunctionRef<bool(int)> isCompleted) const {
    const auto parents = Parents().find(stepId);
    // A step that no other lists as its child depends on nothing, and so is reachable.
    return parents == Parents().end() || std::ranges::all_of(parents->second, isCompleted);
}

const std::unordered_map<int, std::vector<int>>& RenovationPlan::Parents() const {
    if (_revision == _steps->Revision()) return _parents;
    _revision = _steps->Revision();
    _parents.clear();
    for (const auto& [id, step] : _steps->Content())
        for (const int child : step.ChildSteps) _parents[child].push_back(id);
    return _parents;
}

void RenovationPlan::OpenFirstStep(RunningEvent run) {
    const RenovationEventScheme* record = _records->Find(run);
    const RenovationEventPublicScheme* event = _events->Find(run.EventId);
    if (event && record && record->CurrentSteps.empty() && record->CompletedSteps.empty())
        _records->OpenStep(run, event->FirstStep);
}

void RenovationPlan::OpenSteps(RunningEvent run) {
    const RenovationEventScheme* record = _records->Find(run);
    if (!record) return;
    const auto isCompleted = [&](int step) { return record->CompletedSteps.Contains(step); };
    for (const int step : StepsOf(run.EventId)) {
        const bool isOpen = std::ranges::find(record->CurrentSteps, step) != record->CurrentSteps.end();
        if (!isOpen && !isCompleted(step) && IsReachable(step, isCompleted)) _records->OpenStep(run, step);
    }
}

void RenovationPlan::Complete(RunningEvent run, int stepId, int variant) {
    // The record must hold this step before OpenSteps asks which parents are done.
    _records->CompleteStep(run, stepId, variant, OwnedSkins(stepId, variant));
    OpenSteps(run);
}

std::vector<bool> RenovationPlan::OwnedSkins(int stepId, std::optional<int> variant) const {
    std::vector<bool> owned(_steps->Content().At(stepId).Config.Skins.size());
    if (variant) owned.at(*variant) = true;
    return owned;
}

bool RenovationPlan::IsNextStageReached(RunningEvent run) const {
    const RenovationEventPublicScheme* event = _events->Find(run.EventId);
    const RenovationEventScheme* record = _records->Find(run);
    // StagesCompleted is also the index of the next stage. If the stages need 3 and 7 steps and
    // one is taken, 7 is compared; after both, the bound ends the check.
    return event && record && record->StagesCompleted < std::ssize(event->Stages) &&
           std::ssize(record->CompletedSteps) >= event->Stages[record->StagesCompleted].Steps;
}

}  // namespace Ombrel::Tuppet
