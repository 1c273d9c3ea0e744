#pragma once

#include "state/engine/events/staged_events_model.h"

namespace Ombrel::Engine {

struct ChallengeEventScheme : StagedEventScheme {
    using StagedEventScheme::StagedEventScheme;

    /// The points that the challenge's window showed last.
    int LastPointsCount = 0;
    /// What the end of the event owed the player of an earlier version.
    std::vector<std::string> RewardsForStages;
    /// How many fields the town had room for when the run began; 0 until that is noted.
    int StartedFields = 0;
};
RECORD_DERIVED(ChallengeEventScheme, StagedEventScheme, LastPointsCount, RewardsForStages,
               (StartedFields, "StartedFields", OmittedWhenFalse))
RECORD(BasePrivateEventsScheme<ChallengeEventScheme>, Events)

class ChallengeEventsModel : public StagedEventsModel<ChallengeEventScheme> {
public:
    std::string_view DataName() const override { return "challengeevents"; }

    int GetLastPoints(RunningEvent run) const;
    void SetLastPoints(RunningEvent run, int points);
};

}  // namespace Ombrel::Engine
