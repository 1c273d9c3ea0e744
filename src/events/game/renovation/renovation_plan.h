#pragma once

#include "balance/game/events/renovation_step_public_model.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Tuppet {

class RenovationEventsModel;
class RenovationPublicModel;

/// In which order the steps of a renovation open, and how far a run has come. The balance lists for each step those
/// that follow it; here one can ask the other way round, without a search.
class RenovationPlan {
public:
    /// The first step and all that it leads to, each once, in the order of a walk along the first branches.
    std::vector<int> StepsOf(int eventId) const;

    /// Whether everything is done on which this step depends.
    bool IsReachable(int stepId, FunctionRef<bool(int)> isCompleted) const;

    // These change the run's record, and do nothing without one.

    /// Of a renovation that has not begun.
    void OpenFirstStep(RunningEvent run);
    /// All whose turn has come.
    void OpenSteps(RunningEvent run);
    /// Opens those that follow.
    void Complete(RunningEvent run, int stepId, int variant);

    /// The looks that the player has without paying for them: the one that was chosen first.
    std::vector<bool> OwnedSkins(int stepId, std::optional<int> variant) const;
    /// Enough steps are done for the next reward.
    bool IsNextStageReached(RunningEvent run) const;

private:
    const std::unordered_map<int, std::vector<int>>& Parents() const;

    Inject<RenovationPublicModel> _events;
    Inject<RenovationStepPublicModel> _steps;
    Inject<RenovationEventsModel> _records;
    mutable std::unordered_map<int, std::vector<int>> _parents;
    mutable std::optional<std::size_t> _revision;  // of the steps from which the parents were gathered
};

}  // namespace Ombrel::Tuppet
