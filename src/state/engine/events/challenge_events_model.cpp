#include "state/engine/events/challenge_events_model.h"

namespace Ombrel::Engine {

void ChallengeEventScheme::AddRewardQueue(const std::string& reward) {
    if (std::ranges::count(RewardsForStages, reward) == 0) RewardsForStages.push_back(reward);
}

int ChallengeEventsModel::GetLastPoints(RunningEvent run) const {
    const ChallengeEventScheme* record = Find(run);
    return record ? record->LastPointsCount : 0;
}

void ChallengeEventsModel::SetLastPoints(RunningEvent run, int points) {
    if (ChallengeEventScheme* record = FindToChange(run)) record->LastPointsCount = points;
}

void ChallengeEventsModel::AddRewardQueue(RunningEvent run, const std::string& reward) {
    if (ChallengeEventScheme* record = FindToChange(run)) record->AddRewardQueue(reward);
}

bool ChallengeEventsModel::IsExistsRewardStages(RunningEvent run) const {
    const ChallengeEventScheme* record = Find(run);
    return record && !record->RewardsForStages.empty();
}

std::optional<std::string> ChallengeEventsModel::TryGetRewardStages(RunningEvent run) {
    if (!IsExistsRewardStages(run)) return std::nullopt;

    std::vector<std::string>& queue = GetScheme(run.CalendarId).RewardsForStages;
    std::string reward = std::move(queue.front());
    queue.erase(queue.begin());
    return reward;
}

}  // namespace Ombrel::Engine
