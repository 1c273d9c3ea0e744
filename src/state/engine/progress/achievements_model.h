#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {

struct AchievementScheme {
    int Points = 0;
    /// How many stage rewards were taken.
    int RewardStage = 0;
};
RECORD(AchievementScheme, Points, RewardStage)

struct AchievementsScheme {
    OrderedMap<int, AchievementScheme> Achievements;
};
RECORD(AchievementsScheme, Achievements)

/// The progress of each achievement that has any.
class AchievementsModel : public BaseRuntimeModel<AchievementsScheme> {
public:
    std::string_view DataName() const override { return "achievements"; }

    const auto& Achievements() const { return Data().Achievements; }
    int GetPoints(int achId) const { return Achievements().GetOr(achId).Points; }
    int GetRewardedStage(int achId) const { return Achievements().GetOr(achId).RewardStage; }

    /// Both give the new points.
    int Inc(int achId) { return AddPoints(achId, 1); }
    int AddPoints(int achId, int amountToAdd);

    void RewardReceived(int achId);
};

}  // namespace Ombrel::Engine
