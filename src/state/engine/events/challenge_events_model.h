#pragma once

#include "state/engine/events/staged_events_model.h"

namespace Ombrel::Engine {

struct ChallengeEventScheme : StagedEventScheme {
    using StagedEventScheme::StagedEventScheme;

    /// A reward that is waiting already is not queued again.
    void AddRewardQueue(const std::string& reward);

    /// The points that the challenge's window showed last.
    int LastPointsCount = 0;
    /// The rewards that wait to be collected, the oldest first.
    std::vector<std::string> RewardsForStages;
};
RECORD_DERIVED(ChallengeEventScheme, StagedEventScheme, LastPointsCount, RewardsForStages)
RECORD(BasePrivateEventsScheme<ChallengeEventScheme>, Events)

class ChallengeEventsModel : public StagedEventsModel<ChallengeEventScheme> {
public:
    std::string_view DataName() const override { return "challengeevents"; }

    int GetLastPoints(RunningEvent run) const;
    void SetLastPoints(RunningEvent run, int points);

    void AddRewardQueue(RunningEvent run, const std::string& reward);
    bool IsExistsRewardStages(RunningEvent run) const;
    /// Takes the oldest reward out of the queue; none when it is empty.
    std::optional<std::string> TryGetRewardStages(RunningEvent run);
};

}  // namespace Ombrel::Engine
