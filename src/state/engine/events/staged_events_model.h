#pragma once

#include "state/engine/events/base_events_model.h"

namespace Ombrel::Engine {

/// The record of a competition that pays a reward at each of its stages.
struct StagedEventScheme : BaseCompetitionEventScheme {
    using BaseCompetitionEventScheme::BaseCompetitionEventScheme;

    /// The stages whose reward was taken.
    int StagesCompleted = 0;
    bool IsCompleted = false;
    std::vector<SavedRewardData> RewardData;
};
RECORD_DERIVED(StagedEventScheme, BaseCompetitionEventScheme, StagesCompleted, IsCompleted, RewardData)

template <std::derived_from<StagedEventScheme> T>
class StagedEventsModel : public BaseEventsModel<T> {
public:
    int GetCurrentStage(RunningEvent run) const {
        const T* record = this->Find(run);
        return record ? record->StagesCompleted : 0;
    }

    void CompleteStage(RunningEvent run) {
        if (T* record = this->FindToChange(run)) AddTo(record->StagesCompleted, 1);
    }

    /// False without a record too; `HasEvent` tells the two apart.
    bool IsCompleted(RunningEvent run) const {
        const T* record = this->Find(run);
        return record && record->IsCompleted;
    }

    void CompleteEvent(RunningEvent run) {
        if (T* record = this->FindToChange(run)) record->IsCompleted = true;
    }
};

}  // namespace Ombrel::Engine
