#pragma once

#include "events/engine/base_event_observer.h"
#include "events/game/providers/rating_event_public_data_provider.h"
#include "events/game/rating/rating_event_worker.h"
#include "state/game/events/rating_events_model.h"
#include "ui/windows/engine/screen/awaited_window.h"

namespace Ombrel::Engine {
class RatingEventsPublicModel;
class ScreenOwner;
struct RatingEventPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Competitions: ordinary play earns the event's currency. A first amount of it qualifies the player for a room, where
/// they are ranked among other players until the event ends; then the place decides on the reward.
class RatingEventObserver : public TypedEventObserver<RatingEventsModel, RatingEventScheme>,
                            public ICompetitionEventObserver,
                            public IRatingEventObserver {
public:
    std::string UnitId() const override { return {}; }
    void OnInitialized() override;
    void Activate(int id, const EventPublicScheme& eventConfig) override;

    /// Opens the preview, the qualification or the room, whichever is due.
    void OpenWindow(RunningEvent run) override;
    void OpenAnnounceWindow(RunningEvent run) override;

    const std::vector<RunningEvent>& RunnedEvents() const override { return GetRunnedEvents(); }
    void OnFinished(RunningEvent run) override;

    BaseEventInfoHelper& DataProvider() override { return _dataProvider; }
    const CompetitionEventConfigScheme* GetConfigScheme(int eventId) const override;

private:
    /// Explains the table to who sees one for the first time.
    static constexpr auto TableTutorialId = "FairTable";
    static constexpr double RoomPatienceSeconds = 3;

    /// Follows the currency in the player's stock.
    class ProgressHandler;

    RatingEventScheme CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const override;
    const BaseEventPublicScheme* GetBaseEventPublicScheme(int eventId) const override;
    std::string PrefabWindowKey() const override { return "EventRatingWindow"; }
    std::string CharacterName() const override { return "mayor_odile"; }
    std::vector<std::string> AlertTags() const override { return {InfoAlert(), QualifyAlert()}; }
    std::string GetPreviewWindowPrefabName(Preview preview, int eventId) const override;
    std::string GetBigSpriteKeyFormat(int eventId) const override;
    std::unique_ptr<BaseEventProgressHandler> InstantiateEventHandler() override;

    void BeforeActivateHook(int id, const EventPublicScheme& eventConfig) override;
    void TryFinishEvent(RunningEvent run) override;

    /// Says whether it is the first time.
    bool MarkOpened(int id, const RatingEventPublicScheme& event);
    void OpenQualificationWindow(RunningEvent run, const RatingEventPublicScheme& event, bool isFirstTime);
    Task<AwaitedWindow::Request> RequestRoomWindow(RunningEvent run);
    Task<AwaitedWindow::Request> RequestFirstRoomWindow(RunningEvent run);
    void Qualify(RunningEvent run);
    /// Once for each run. With a title it comes by itself.
    void PayEntry(RunningEvent run, const RatingEventPublicScheme& event, std::string titleKey = {});
    void PayMissedEntry(RunningEvent run);
    Task<> EnterRoom(RunningEvent run);
    Task<> ShowRoomInTurn(RunningEvent run);

    void CheckPoints(RunningEvent run);
    /// Raises an alert if the player has the points and is not in yet. It stays until he is: the game may end while the
    /// window's bar still fills.
    void CallForQualification(RunningEvent run);
    std::string QualifyAlert() const { return Format("{0}Qualify", ObserverType()); }
    void SendAnalytics(std::string_view occasion, int eventId);

    Inject<RatingEventsPublicModel> _events;
    Inject<ScreenOwner> _screen;
    AwaitedWindow _room;
    Inject<SocketService> _socket;
    Inject<IRewardTemplateProvider> _rewards;
    RatingEventPublicDataProvider _dataProvider{*this};
    RatingEventWorker _worker{*this};
    TaskScope _turn;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
