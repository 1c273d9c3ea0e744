#pragma once

#include "economy/game/i_trail_pass_event_observer.h"
#include "events/engine/base_event_observer.h"
#include "events/game/providers/trail_passes_task_provider.h"
#include "events/game/providers/trailpass_event_public_data_provider.h"
#include "events/game/trail_pass/trail_pass_window_params.h"
#include "state/game/events/trail_passes_event_model.h"

namespace Ombrel::Engine {
class ScreenOwner;
class PurchasePrivateModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ItemsPublicModel;
class TrailPassPurchaseService;
class TrailPassRewards;

/// The season pass. Tasks earn points, and points open the rewards of two tracks; the gold one is for buyers. The
/// windows read its state here, and ask for the rewards.
///
/// `id` is the run's calendar id. A run whose end comes while its payment is open ends when that is settled, so that
/// the buyer still gets the gold rewards.
class TrailPassEventObserver : public TypedEventObserver<TrailPassesEventModel, TrailPassEventScheme>,
                               public ITrailPassEventObserver {
public:
    static constexpr auto TrailPassProductId = "battlepass_product";

    void OnInitialized() override;
    std::string UnitId() const override { return {}; }

    bool IsEventAvailable(int eventId) const override;
    int GetEventLevel(int eventId) const override;
    void Deactivate(RunningEvent run) override;

    void OpenAnnounceWindow(RunningEvent run) override;
    void OpenActivateWindow(RunningEvent run) override;
    bool PicksItsMoment() const override { return true; }
    void OpenWindow(RunningEvent run) override;
    /// The window that sells the gold track, over whatever is open.
    void OpenOfferWindow();

    /// Deals the tasks anew whose period is over. It happens every second by itself.
    void Tick();

    bool IsTrailPassPurchased() const override;
    std::optional<int> CurrentTrailPassId() const override;
    /// The same, but the calendar tells: right after a start, and in a season's first moments, nothing runs here yet.
    std::optional<int> TrailPassIdOfCalendar() const;
    /// Records the purchase of that run, which may have ended meanwhile.
    void SetBattlepassPurchased(int id);

    /// Gives the reward of a level that is reached; it comes from `place`, on the screen. Returns what it was: nothing
    /// for one that is taken already.
    ItemPairs TakeReward(int index, bool isGold, Vec2 place);

    /// None while no pass runs.
    std::optional<TrailPassEventDataParams> GetCurrentEventData() const;
    const TrailpassEventPublicDataProvider& DataProvider() const { return _provider; }

protected:
    const BaseEventPublicScheme* GetBaseEventPublicScheme(int /*eventId*/) const override { return nullptr; }
    std::string PrefabWindowKey() const override { return "_"; }
    std::string GetTutorKey(int /*eventId*/) const override { return {}; }
    std::vector<std::string> LessonsOf(int eventId) const override;
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;
    TrailPassEventScheme CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const override;
    void AfterActivateHook(int id, const EventPublicScheme& eventConfig) override;
    void TryFinishEvent(RunningEvent run) override;

private:
    class ProcessHandler;

    void ForgetWaitingLesson();
    Task<> ShowStartAsync(RunningEvent run);
    /// Tells whether it had to wait for a window or a lesson.
    void OpenStartWindow(RunningEvent run);
    void OnLevelUp();

    /// Counts a game event for the task of that mission.
    void Progress(RunningEvent run, int missionId, int amount);
    /// The balance may have lost tasks that were dealt, or ask for less than it did when the player counted.
    void FitTasksToBalance();
    /// Raises the alerts of the reward levels that were reached since the last call.
    void CheckAlert(RunningEvent run);
    void RegisterRewardAlert(const char* track, int index);
    /// Drops the alerts of a season that is over.
    void RestartAlerts();

    /// The last level is one large free reward.
    bool HasGoldReward(int eventId, int index) const;
    ItemPairs UntakenRewards(RunningEvent run) const;
    void MarkRewardsTaken(RunningEvent run);
    /// Whoever has taken a stage has its booster until the season ends. It would be missing where the season had ended
    /// by mistake, or where another stage gave it when this one was taken.
    void ReturnBoosters();
    void TakeBoosters();

    Inject<TrailPassesPublicModel> _passes;
    Inject<PurchasePrivateModel> _purchases;
    Inject<ItemsPublicModel> _items;
    Inject<ScreenOwner> _screen;
    Inject<TrailPassPurchaseService> _payments;
    Inject<TrailPassRewards> _rewards;
    TrailPassesTaskProvider _taskProvider;
    TrailpassEventPublicDataProvider _provider;

    /// The run whose window the player has opened last.
    int _openedSeason = 0;
    /// The highest reward level whose alerts were raised in this run of the game.
    std::map<int, int> _eventsRewardIndex;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
