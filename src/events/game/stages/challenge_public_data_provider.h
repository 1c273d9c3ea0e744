#pragma once

#include "events/game/event_observer_roles.h"
#include "events/game/providers/competition_event_public_data_provider.h"

namespace Ombrel::Engine {
class ChallengeEventsModel;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ChallengePublicModel;
class CitizensManager;
class LevelsBalancePublicModel;
class UnitCountByCitizenPublicModel;
struct ChallengeEventPublicScheme;

/// Tells what the stages of a challenge cost and give. The prices go by the level at which the player joined, and by
/// the fields that the town had room for then.
class ChallengePublicDataProvider : public CompetitionEventPublicDataProvider {
public:
    using Stage = IChallengeEventObserver::Stage;

    using CompetitionEventPublicDataProvider::CompetitionEventPublicDataProvider;

    int GetLevel() const override;
    /// Once the run has begun and the town stands: a stage that is in reach stays so, however the town grows.
    void KeepPrices(RunningEvent run);
    /// Null when the balance does not know the event.
    const ChallengeEventPublicScheme* GetInfo(int eventId) const;

    int GetStagesCount(int eventId) const;
    /// None when all are claimed.
    std::optional<Stage> GetNextReward(RunningEvent run) const;
    /// The last stage; none for an empty ladder.
    std::optional<Stage> GetGrandReward(RunningEvent run) const;
    /// The next stage, if the player takes part and can pay it.
    std::optional<Stage> CheckRewardAvailability(RunningEvent run) const;
    /// The stage which gives this reward.
    int IndexOf(int eventId, std::string_view rewardTemplate) const;

private:
    const BaseCompetitionEventPublicScheme* FindEvent(int eventId) const override;
    std::optional<Stage> GetRewardScheme(RunningEvent run, int index) const;
    int CalculateStagePoints(RunningEvent run, int baseFactor) const;
    int FieldCount() const;

    Inject<ChallengeEventsModel> _records;
    Inject<ChallengePublicModel> _events;
    Inject<IStockModel> _stock;
    Inject<LevelsBalancePublicModel> _levels;
    Inject<UnitCountByCitizenPublicModel> _unitCounts;
    Inject<CitizensManager> _citizens;
};

}  // namespace Ombrel::Tuppet
