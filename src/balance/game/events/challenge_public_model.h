#pragma once

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/engine/events/numbered_public_model.h"

namespace Ombrel::Tuppet {

/// One stage of a challenge.
struct RewardScheme {
    /// BASE_N in the formula of the points that reach it.
    int BaseN = 0;
    /// A reward template.
    std::string Reward;
};
RECORD(RewardScheme, (BaseN, "points"), (Reward, "reward"))

/// An event whose points reach one rewarded stage after another.
struct ChallengeEventPublicScheme : BaseCompetitionEventPublicScheme {
    int Id = 0;
    std::string RewardText;
    std::vector<RewardScheme> Rewards;
    std::string Onboarding;
};
RECORD_DERIVED(ChallengeEventPublicScheme, BaseCompetitionEventPublicScheme, (Id, "id"), (RewardText, "rewardtext"),
               (Rewards, "rewards"), (Onboarding, "onboarding"))

using ChallengeEventsPublicScheme = OrderedMap<int, ChallengeEventPublicScheme>;
extern const Section<ChallengeEventsPublicScheme> ChallengeEventsSection;

class ChallengePublicModel : public NumberedPublicModel<ChallengeEventPublicScheme> {
public:
    ChallengePublicModel() : NumberedPublicModel(ChallengeEventsSection) {}
};

}  // namespace Ombrel::Tuppet
