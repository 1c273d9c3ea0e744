#pragma once

#include "economy/engine/rewards/drawn_prize.h"
#include "events/engine/base_event_observer.h"
#include "events/game/stages/challenge_public_data_provider.h"
#include "state/engine/events/challenge_events_model.h"

namespace Ombrel::Engine {
class IRewardTemplateProvider;
class ScreenOwner;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Runs the challenges: ordinary play earns an event currency, with which the player buys one stage of rewards after
/// another in the event's window. Those that are in reach at the end, but not bought, are bought then, and shown after
/// the window that ends the event. What currency is left is taken when the next challenge begins.
class ChallengeEventObserver : public TypedEventObserver<ChallengeEventsModel, ChallengeEventScheme>,
                               public ICompetitionEventObserver,
                               public IChallengeEventObserver {
public:
    std::string UnitId() const override { return {}; }
    bool HasRunningEvent() const override;
    void Activate(int id, const EventPublicScheme& eventConfig) override;

    void OpenWindow(RunningEvent run) override;
    void OpenAnnounceWindow(RunningEvent run) override;

    ChallengePublicDataProvider& DataProvider() override { return _dataProvider; }
    const CompetitionEventConfigScheme* GetConfigScheme(int eventId) const override;

    std::optional<Stage> GetNextReward(RunningEvent run) const override { return _dataProvider.GetNextReward(run); }
    ItemPairs RewardOf(RunningEvent run, const Stage& stage) override;
    /// Every stage is claimed.
    bool IsCompleted(RunningEvent run) const override;

    /// Gives the next stage for its price if the player can pay it, and says whether that is so. The reward is the
    /// player's when this returns; `prize` shows it whenever the window is ready, and `onClose` is called after that.
    bool TakeStage(RunningEvent run, DrawnPrize& prize, std::function<void()> onClose);
    /// The points that the window showed last.
    void SetLastPoints(RunningEvent run, int points) { _model->SetLastPoints(run, points); }

private:
    struct ProgressHandler;

    const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const override;
    std::string PrefabWindowKey() const override { return "EventChallengeWindow"; }
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;
    ChallengeEventScheme CreateImplementedPrivateData(const EventPublicScheme& entry) const override;
    std::string GetPreviewWindowPrefabName(Preview preview, int eventId) const override;
    std::string GetBigSpriteKeyFormat(int eventId) const override;
    std::string CharacterName() const override { return "farmer_bram"; }
    std::string BurnTag(int /*eventId*/) const override { return Format("{0}Burn", ObserverType()); }

    void BeforeActivateHook(int id, const EventPublicScheme& eventConfig) override;
    void TryFinishEvent(RunningEvent run) override;
    /// The rewards of all stages that are in reach, for their price.
    ItemPairs TakeOwed(RunningEvent run);

    Task<> OpenWindowAsync(RunningEvent run);
    void NoteFirstOpening(RunningEvent run);
    /// A stage has come into reach: the player is told, and claims it in the window.
    void TakeReward(RunningEvent run);
    /// The alert calls for a first look, and then whenever a stage can be claimed.
    void DropSeenAlert(RunningEvent run);
    void PayStage(RunningEvent run, const Stage& stage);

    ChallengePublicDataProvider _dataProvider{*this};
    Inject<IRewardTemplateProvider> _rewards;
    Inject<ScreenOwner> _screen;
    DrawnPrize _owed;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
