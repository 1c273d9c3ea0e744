/*
 * Turns raw rewards into item pairs, sorts stages by points and works out from them how far a
 * number of points reaches.
 */
#include "balance/engine/progress/achievements_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Engine {

void AchievementStageScheme::AfterReading() { Reward = RawDataConverter::ToStringIntPairs(RawReward); }

void AchievementPublicScheme::AfterReading() { std::ranges::stable_sort(Stages, {}, &AchievementStageScheme::Points); }

int AchievementPublicScheme::GetMaxPoints() const {
    // The last stage holds the maximum because `AfterReading` has sorted the stages.
    return IsActiveAchievement() && !Stages.empty() ? Stages.back().Points : 0;
}

int AchievementPublicScheme::GetMaxStageUnderPoints(int points) const {
    if (!IsActiveAchievement()) return 0;
    // With stages at 10, 50 and 100, 50 points give 2: a stage counts as soon as its points are
    // met exactly.
    return static_cast<int>(std::ranges::count_if(Stages, [&](const auto& stage) { return stage.Points <= points; }));
}

}  // namespace Ombrel::Engine
