#pragma once

#include "balance/engine/events/base_event_public_scheme.h"
#include "balance/engine/events/numbered_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// One star of a task.
struct TaskStageScheme {
    /// The task's progress that reaches it.
    int Points = 0;
    /// The event points that it gives.
    int Reward = 0;
};
RECORD(TaskStageScheme, (Points, "points"), (Reward, "reward"))

struct QuestEventTaskPublicScheme {
    int Id = 0;
    std::vector<TaskStageScheme> Stages;
    MissionPublicScheme Mission;
};
RECORD(QuestEventTaskPublicScheme, (Id, "id"), (Stages, "stages"), (Mission, "mission"))

/// One reward stage. It gives its template's reward, then its fixed items.
struct QuestEventRewardConfig {
    void AfterReading();

    /// The event points that reach it.
    int Points = 0;
    /// Empty for none.
    std::string RewardTemplate;
    std::string RawReward;

    ItemPairs Reward;
};
RECORD(QuestEventRewardConfig, Points, (RewardTemplate, "rewardTemplate"), (RawReward, "Reward"))

struct QuestEventConfig {
    std::vector<QuestEventRewardConfig> Rewards;
};
RECORD(QuestEventConfig, Rewards)

/// An event whose tasks earn the points that build a decoration.
struct QuestEventPublicScheme : BaseEventPublicScheme {
    /// The decoration's unit id.
    std::string Decor;
    std::string Theme;
    std::string TitleColor;
    std::vector<QuestEventTaskPublicScheme> Tasks;
    QuestEventConfig Config;
};
RECORD_DERIVED(QuestEventPublicScheme, BaseEventPublicScheme, (Decor, "decor"), (Theme, "theme"),
               (TitleColor, "titleColor"), (Tasks, "tasks"), (Config, "config"))

using QuestEventsPublicScheme = OrderedMap<int, QuestEventPublicScheme>;
extern const Section<QuestEventsPublicScheme> QuestEventsSection;

class QuestEventPublicModel : public NumberedPublicModel<QuestEventPublicScheme> {
public:
    QuestEventPublicModel() : NumberedPublicModel(QuestEventsSection, "questevents") {}
};

}  // namespace Ombrel::Tuppet
