/*
 * Keeps the points last shown for a run; a closed run, or one of another event, reads 0 and
 * ignores writes.
 */
#include "state/engine/events/challenge_events_model.h"

namespace Ombrel::Engine {

int ChallengeEventsModel::GetLastPoints(RunningEvent run) const {
    const ChallengeEventScheme* record = Find(run);
    return record ? record->LastPointsCount : 0;
}

void ChallengeEventsModel::SetLastPoints(RunningEvent run, int points) {
    if (ChallengeEventScheme* record = FindToChange(run)) record->LastPointsCount = points;
}

}  // namespace Ombrel::Engine
