#include "events/game/renovation/renovation_plan.h"

#include "balance/game/events/renovation_public_model.h"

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
        if (!step || std::ranges::find(found, id) != found.end()) continue;
        found.push_back(id);
        open.insert(open.end(), step->ChildSteps.rbegin(), step->ChildSteps.rend());
    }
    return found;
}

bool RenovationPlan::IsReachable(int stepId, FunctionRef<bool(int)> isCompleted) const {
    const auto parents = Parents().find(stepId);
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

}  // namespace Ombrel::Tuppet
