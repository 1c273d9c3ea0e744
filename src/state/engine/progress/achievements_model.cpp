/*
 * Adds to an achievement's points or to its count of taken rewards; the first change starts its
 * entry from zeros.
 */
#include "state/engine/progress/achievements_model.h"

namespace Ombrel::Engine {

int AchievementsModel::AddPoints(int achId, int amountToAdd) {
    const int points = AddTo(Data().Achievements[achId].Points, amountToAdd);
    SetKeyDirty(&Scheme::Achievements);
    return points;
}

void AchievementsModel::RewardReceived(int achId) {
    AddTo(Data().Achievements[achId].RewardStage, 1);
    SetKeyDirty(&Scheme::Achievements);
}

}  // namespace Ombrel::Engine
