/*
 * Parses the rewards for finished daily tasks and serves them from the first entry of the table.
 * `AfterReading` fills the list of days and the final reward, and the getters only look them up.
 */
#include "balance/game/progress/daily_tasks_rewards_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void DailyTaskRewardsPublicScheme::AfterReading() {
    // The days are appended below, so an earlier reading must not leave its own behind.
    RewardsWeekDay.clear();
    for (const RewardItem& day : RawRewardsWeek)
        RewardsWeekDay.push_back(RawDataConverter::ToStringIntPairs(day.Reward));
    FinalReward = RawDataConverter::ToStringIntPairs(RawFinalReward);
}

const DailyTaskRewardsPublicScheme* DailyTasksRewardsPublicModel::GetDailyTasksRewardsPublicScheme() const {
    // The first entry is taken whatever its key is.
    return Content().empty() ? nullptr : &Content().begin()->second;
}

std::vector<ItemPairs> DailyTasksRewardsPublicModel::GetRewardFromDayWeekAll() const {
    const DailyTaskRewardsPublicScheme* rewards = GetDailyTasksRewardsPublicScheme();
    // An empty table gives an empty list here, so `GetRewardFromDayWeek` then throws
    // `std::out_of_range` for any index.
    return rewards ? rewards->RewardsWeekDay : std::vector<ItemPairs>();
}

}  // namespace Ombrel::Tuppet
