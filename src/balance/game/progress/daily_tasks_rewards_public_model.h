#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// What a day of finished tasks pays, and a week of such days.
struct DailyTaskRewardsPublicScheme {
    struct RewardItem {
        std::string Reward;
    };

    /// Their values are the tasks of a day and the days of a week.
    MissionPublicScheme DayTask;
    MissionPublicScheme WeekTask;
    std::vector<RewardItem> RawRewardsWeek;
    std::string RawFinalReward;
    /// The level for which their coins and experience are named. Beyond it they grow with the average order.
    int GrowsFrom = 0;

    /// For each day of a streak, from the first.
    std::vector<ItemPairs> RewardsWeekDay;
    ItemPairs FinalReward;
    void AfterReading();
};
RECORD(DailyTaskRewardsPublicScheme::RewardItem, Reward)
RECORD_KEYS(DailyTaskRewardsPublicScheme, DayTask, WeekTask, (RawRewardsWeek, "rewardsweek"),
            (RawFinalReward, "FinalReward"), GrowsFrom)

using DailyTasksRewardsPublicScheme = OrderedMap<int, DailyTaskRewardsPublicScheme>;
extern const Section<DailyTasksRewardsPublicScheme> DailyTasksRewardsSection;

/// Only the table's first entry counts.
class DailyTasksRewardsPublicModel : public BasePublicModel<DailyTasksRewardsPublicScheme> {
public:
    DailyTasksRewardsPublicModel() : BasePublicModel(DailyTasksRewardsSection) {}

    /// Null when the table is empty.
    const DailyTaskRewardsPublicScheme* GetDailyTasksRewardsPublicScheme() const;

    std::vector<ItemPairs> GetRewardFromDayWeekAll() const;
    /// The day, counted from 0, must exist.
    ItemPairs GetRewardFromDayWeek(int index) const { return GetRewardFromDayWeekAll().at(index); }
};

}  // namespace Ombrel::Tuppet
