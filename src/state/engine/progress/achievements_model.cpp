#include "state/engine/progress/achievements_model.h"

namespace Ombrel::Engine {

int AchievementsModel::AddPoints(int achId, int amountToAdd) {
    const int points = AddTo(Data().Achievements[achId].Points, amountToAdd);
    SetKeyDirty(&Scheme::Achievements);
    return points;
}

void AchievementsModel::RewardReceived(int achId) {
    AchievementScheme* achievement = Data().Achievements.Find(achId);
    if (!achievement) return;
    ++achievement->RewardStage;
    SetKeyDirty(&Scheme::Achievements);
}

}  // namespace Ombrel::Engine
