#pragma once

#include "state/engine/events/base_events_model.h"

namespace Ombrel::Tuppet {

struct QuestEventScheme : BaseCompetitionEventScheme {
    using BaseCompetitionEventScheme::BaseCompetitionEventScheme;
    QuestEventScheme() { StartedLevel = 10; }

    /// Progress by task id: as it is, and as the player saw it last.
    OrderedMap<int, int> TasksStates;
    OrderedMap<int, int> LastViewedTasksStates;
    /// How many stages of a task the player had collected by then.
    OrderedMap<int, int> CollectedStages;
    /// The last stage whose reward was taken; -1 for none.
    int EarnedRewardIndex = -1;
    std::vector<SavedRewardData> RewardData;
};
RECORD_DERIVED(QuestEventScheme, BaseCompetitionEventScheme, TasksStates, LastViewedTasksStates, EarnedRewardIndex,
               RewardData, (CollectedStages, "CollectedStages", OmittedWhenFalse))
RECORD(BasePrivateEventsScheme<QuestEventScheme>, Events)

/// Its operations throw `std::logic_error` for a run without a record.
class QuestEventModel : public BaseEventsModel<QuestEventScheme> {
public:
    std::string_view DataName() const override { return "questevents"; }

    /// Gives the new progress.
    int IncrementTask(int id, int task, int missionWeight);
    void SetViewedTaskProgress(int id, int task, int progress);
};

}  // namespace Ombrel::Tuppet
