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
    AddTo(achievement->RewardStage, 1);
    SetKeyDirty(&Scheme::Achievements);
}

}  // namespace Ombrel::Engine
