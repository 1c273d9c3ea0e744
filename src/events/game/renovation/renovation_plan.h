#pragma once

#include "balance/game/events/renovation_step_public_model.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Tuppet {

class RenovationPublicModel;

/// In which order the steps of a renovation open. The balance lists for each step those that follow it; here one can
/// ask the other way round, without a search.
class RenovationPlan {
public:
    /// The first step and all that it leads to, each once, in the order of a walk along the first branches.
    std::vector<int> StepsOf(int eventId) const;

    /// Whether everything is done on which this step depends.
    bool IsReachable(int stepId, FunctionRef<bool(int)> isCompleted) const;

private:
    const std::unordered_map<int, std::vector<int>>& Parents() const;

    Inject<RenovationPublicModel> _events;
    Inject<RenovationStepPublicModel> _steps;
    mutable std::unordered_map<int, std::vector<int>> _parents;
    mutable std::optional<std::size_t> _revision;  // of the steps from which the parents were gathered
};

}  // namespace Ombrel::Tuppet
