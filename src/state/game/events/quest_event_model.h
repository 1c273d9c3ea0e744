#pragma once

#include "core/engine/utility/item_pairs.h"
#include "state/engine/events/base_events_model.h"

namespace Ombrel::Tuppet {

struct QuestEventScheme : BaseCompetitionEventScheme {
    /// What was drawn for a stage, kept so that the player gets what was shown.
    struct SavedRewardData {
        int Index = 0;
        ItemPairs Rewards;
    };

    using BaseCompetitionEventScheme::BaseCompetitionEventScheme;
    QuestEventScheme() { StartedLevel = 10; }

    /// Progress by task id: as it is, and as the player saw it last.
    OrderedMap<int, int> TasksStates;
    OrderedMap<int, int> LastViewedTasksStates;
    /// The last stage whose reward was taken; -1 for none.
    int EarnedRewardIndex = -1;
    std::vector<SavedRewardData> RewardData;
};
RECORD(QuestEventScheme::SavedRewardData, Index, Rewards)
RECORD_DERIVED(QuestEventScheme, BaseCompetitionEventScheme, TasksStates, LastViewedTasksStates, EarnedRewardIndex,
               RewardData)
RECORD(BasePrivateEventsScheme<QuestEventScheme>, Events)

/// Its operations throw `std::logic_error` for a run without a record.
class QuestEventModel : public BaseEventsModel<QuestEventScheme> {
public:
    std::string_view DataName() const override { return "questevents"; }

    /// Gives the new progress.
    int IncrementTask(int id, int task, int missionWeight);
    void SetViewedTaskProgress(int id, int task, int progress);
    /// Call it once for a stage: it does not replace an earlier entry.
    void SetSavedRewards(int id, int index, ItemPairs rewards);
};

}  // namespace Ombrel::Tuppet
