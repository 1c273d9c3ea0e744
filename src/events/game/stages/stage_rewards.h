#pragma once

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "events/engine/running_events.h"
#include "state/engine/events/base_event_scheme.h"

namespace Ombrel::Tuppet {

template <class Record>
bool IsStageTaken(const Record& record, int stage) {
    if constexpr (requires { record.StagesCompleted; })
        return stage < record.StagesCompleted;
    else
        return stage <= record.EarnedRewardIndex;
}

/// What a stage of that run gives; whoever pays it asks before the stage counts as taken. Goods and museum pieces
/// depend on what the player has at the moment of the draw, so they are drawn once and kept in the run's record. Only a
/// piece that was found elsewhere meanwhile makes room for another. `Model` is a `BaseEventsModel` whose records have
/// `RewardData`.
template <class Model>
ItemPairs RewardOfStage(Model& records, IRewardTemplateProvider& templates, RunningEvent run, int stage,
                        const std::string& rewardTemplate) {
    const bool isKept = templates.HasDynamicItems(rewardTemplate) && records.HasEvent(run);
    if (isKept) {
        const std::vector<SavedRewardData>& saved = records.Get(run.CalendarId).RewardData;
        const auto known = std::ranges::find(saved, stage, &SavedRewardData::Index);
        if (known != saved.end()) {
            ItemPairs reward = known->Rewards;
            const auto place = known - saved.begin();
            if (!IsStageTaken(records.Get(run.CalendarId), stage) && templates.ExchangeFound(reward))
                records.GetScheme(run.CalendarId).RewardData[place].Rewards = reward;
            return reward;
        }
    }

    // A seed of its own, so that the player gets what was shown. It must not be 0.
    const int seed = run.CalendarId * 100 + stage + 1;
    ItemPairs reward = templates.GenerateReward(rewardTemplate, seed).value_or(ItemPairs());
    if (isKept) records.GetScheme(run.CalendarId).RewardData.push_back({stage, reward});
    return reward;
}

}  // namespace Ombrel::Tuppet
