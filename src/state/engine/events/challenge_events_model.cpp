#include "state/engine/events/challenge_events_model.h"

namespace Ombrel::Engine {

void ChallengeEventScheme::AddRewardQueue(const std::string& reward) {
    if (std::ranges::count(RewardsForStages, reward) == 0) RewardsForStages.push_back(reward);
}

int ChallengeEventsModel::GetLastPoints(int id, int eventId) const {
    const ChallengeEventScheme* record = Find(id, eventId);
    return record ? record->LastPointsCount : 0;
}

void ChallengeEventsModel::SetLastPoints(int id, int eventId, int points) {
    if (ChallengeEventScheme* record = FindToChange(id, eventId)) record->LastPointsCount = points;
}

void ChallengeEventsModel::AddRewardQueue(int id, int eventId, const std::string& reward) {
    if (ChallengeEventScheme* record = FindToChange(id, eventId)) record->AddRewardQueue(reward);
}

bool ChallengeEventsModel::IsExistsRewardStages(int id, int eventId) const {
    const ChallengeEventScheme* record = Find(id, eventId);
    return record && !record->RewardsForStages.empty();
}

std::optional<std::string> ChallengeEventsModel::TryGetRewardStages(int id, int eventId) {
    if (!IsExistsRewardStages(id, eventId)) return std::nullopt;

    std::vector<std::string>& queue = GetScheme(id).RewardsForStages;
    std::string reward = std::move(queue.front());
    queue.erase(queue.begin());
    return reward;
}

}  // namespace Ombrel::Engine
