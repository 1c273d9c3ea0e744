/*
 * Leads the player through a run of a competition. Stock changes reach CheckPoints, which passes
 * points on for those who have qualified and otherwise raises an alert once there are enough.
 * Qualify pays the entry, asks the worker for a room and shows that room when the screen is free.
 * At the end TryFinishEvent clears away the windows and asks for the reward, and OnFinished
 * settles a missed entry before it closes the record. Windows that wait their turn live in _turn
 * and may be dropped; entering a room lives in _tasks and goes on.
 */
#include "events/game/rating/rating_event_observer.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/rating/rating_window_params.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

class RatingEventObserver::ProgressHandler : public CompetitionEventProgressHandler {
public:
    explicit ProgressHandler(RatingEventObserver& owner) : CompetitionEventProgressHandler(owner), _owner(owner) {
        _stockChanged = _signals->On<StockChangedSignal>([this] { OnStockChanged(); });
    }

private:
    // The signal names only the first of several items.
    void OnStockChanged() {
        // A copy, so that the loop stays valid should the list of runs change while points are
        // checked.
        const std::vector<RunningEvent> running = _owner.GetRunnedEvents();
        for (const RunningEvent run : running) {
            const RatingEventPublicScheme* event = _owner._events->Find(run.EventId);
            if (!event) continue;
            const int count = _stock->Count(event->Currency);
            // Compares with the count last seen, as the signal also comes for other items. A
            // change from 0 to 40 calls CheckPoints; a later signal that finds 40 again does
            // nothing. A run not seen before starts from 0.
            if (std::exchange(_counts[run.CalendarId], count) != count) _owner.CheckPoints(run);
        }
    }

    RatingEventObserver& _owner;
    std::map<int, int> _counts;
    Inject<SignalBus> _signals;
    Inject<IStockModel> _stock;
    Subscription _stockChanged;
};

void RatingEventObserver::OnInitialized() {
    _worker.Initialize(std::string(ObserverType()));
    // The game may have ended between the look at the points and their reward.
    for (const RunningEvent run : GetRunnedEvents()) CallForQualification(run);
}

std::unique_ptr<BaseEventProgressHandler> RatingEventObserver::InstantiateEventHandler() {
    return std::make_unique<ProgressHandler>(*this);
}

void RatingEventObserver::CheckPoints(RunningEvent run) {
    // Before qualifying, the points only matter against the threshold; afterwards the room has to
    // learn of them.
    _worker.GotQualify(run.CalendarId) ? _worker.DelayPushPoints() : CallForQualification(run);
}

void RatingEventObserver::CallForQualification(RunningEvent run) {
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    // The check for GotQualify keeps the alert from coming back once the entry is paid, though the
    // currency may still exceed the threshold.
    if (event && !_worker.GotQualify(run.CalendarId) && _stock->Count(event->Currency) >= event->QualityPoints)
        RaiseAlert(QualifyAlert());
}

// ---- What the calendar asks

RatingEventScheme RatingEventObserver::CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const {
    // The level is the one the player has at the moment the record is made.
    return {eventConfig.EventEntity()->Item, eventConfig.EventEntity()->Collection, _player->Level()};
}

const BaseEventPublicScheme* RatingEventObserver::GetBaseEventPublicScheme(int eventId) const {
    const RatingEventPublicScheme* event = _events->Find(eventId);
    if (!event) Log::Error("No such event scheme. Observer type: {0}, eventId: {1}", ObserverType(), eventId);
    return event;
}

const CompetitionEventConfigScheme* RatingEventObserver::GetConfigScheme(int eventId) const {
    const RatingEventPublicScheme* event = _events->Find(eventId);
    return event ? &event->Config : nullptr;
}

std::string RatingEventObserver::GetPreviewWindowPrefabName(Preview preview, int /*eventId*/) const {
    // Gives AnnounceEventRatingWindow or ActivateEventRatingWindow, the same for each competition.
    return (preview == Preview::Announce ? "Announce" : "Activate") + PrefabWindowKey();
}

std::string RatingEventObserver::GetBigSpriteKeyFormat(int eventId) const {
    const RatingEventPublicScheme* event = _events->Find(eventId);
    // A prefab named Fair gives BigSprites/events/competition_fair_bg.png. An unknown event leaves
    // the name empty, which gives competition__bg.png.
    return Format("BigSprites/events/competition_{0}_bg.png", event ? ToLower(event->Prefab) : std::string());
}

void RatingEventObserver::Activate(int id, const EventPublicScheme& eventConfig) {
    BaseEventObserver::Activate(id, eventConfig);
    // Another chance for a player who qualified but was left without a room, for instance because
    // the server could not be reached.
    _worker.TryGetMissingRoom({id, eventConfig.EventEntity()->Item});
}

void RatingEventObserver::BeforeActivateHook(int id, const EventPublicScheme& eventConfig) {
    // The base hook is left out for a run that already has a record, while the currency is taken
    // over either way.
    if (!Records().GetEventByCalendarId(id)) BaseEventObserver::BeforeActivateHook(id, eventConfig);
    TakeOverCurrency({id, eventConfig.EventEntity()->Item});
}

void RatingEventObserver::TryFinishEvent(RunningEvent run) {
    // What these would show is over, and the result must not wait behind them.
    _turn.Clear();
    _room.Forget();
    // The window names come from the prefab, so without the event nothing can be closed; the
    // reward is asked for all the same.
    if (const RatingEventPublicScheme* event = _events->Find(run.EventId)) {
        _signals->Fire(CloseWindowSignal{RatingEventWindowParams::WindowName(event->Prefab)});
        _signals->Fire(CloseWindowSignal{RatingEventQualificationWindowParams::WindowName(event->Prefab)});
    }
    _worker.TryGetReward(run);
}

void RatingEventObserver::OnFinished(RunningEvent run) {
    // One that a wrong date began has a record, and has yet to run.
    if (GetEventDuration(run.CalendarId) > 0) return;
    // The order matters. The entry is judged by the record and the stock, so it must come before
    // the record is closed and the leftovers are burnt. PayEntry also marks the run as qualified,
    // so the next line tells of the end only to those who fell short.
    PayMissedEntry(run);
    if (!_worker.GotQualify(run.CalendarId)) TellOfEnd(run);
    CloseRecord(run.CalendarId);
    BurnLeftovers(run.EventId);
}

// Who had gathered enough need not have come back in time to be told so.
void RatingEventObserver::PayMissedEntry(RunningEvent run) {
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    const RatingEventScheme* record = _model->Find(run);
    // GotQualify is what keeps an entry that Qualify has already paid from being paid twice.
    if (!event || !record || record->GotQualify) return;
    // The stock counts only while the record holds the points; otherwise the number kept in the
    // record does.
    const int points = record->HoldsPoints ? _stock->TotalCount(event->Currency) : record->PointsLeft;
    if (points >= event->QualityPoints) PayEntry(run, *event, "event:over");
}

void RatingEventObserver::SendAnalytics(std::string_view occasion, int eventId) {
    const RatingEventPublicScheme* event = _events->Find(eventId);
    _signals->Fire(AnalyticsCustomEventSignal(Format("Competition_{0}", occasion))
                       .Add("Event_name", event ? event->Prefab : std::string()));
}

// ---- Its windows

void RatingEventObserver::OpenAnnounceWindow(RunningEvent run) {
    BaseEventObserver::OpenAnnounceWindow(run);
    SendAnalytics("Announce", run.EventId);
}

void RatingEventObserver::OpenWindow(RunningEvent run) {
    // Drops a room window that still waits for its turn, or it would open again after the player
    // has opened it by hand.
    _turn.Clear();
    if (!_socket->Connected()) return _socket->ShowErrorWindow();
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    if (!event || !IsInTimeIntervalEvent(run.CalendarId) || !_model->HasEvent(run))
        return _signals->Fire(OpenWindowSignal{"RatingEventWaitRewardWindow"});
    // Leaves before MarkOpened, so the opening that follows the preview still counts as the first.
    if (!IsSawActivate(run)) return OpenActivateWindow(run);

    const bool isFirstTime = MarkOpened(run.CalendarId, *event);
    if (_worker.GotQualify(run.CalendarId)) {
        _room.Open(RequestRoomWindow(run));
    } else {
        OpenQualificationWindow(run, *event, isFirstTime);
    }
}

bool RatingEventObserver::MarkOpened(int id, const RatingEventPublicScheme& event) {
    // Done at each opening, unlike the analytics event below, which the flag limits to one for
    // each record.
    DropAlerts(InfoAlert());
    if (_model->Get(id).WindowOpened) return false;
    _model->GetScheme(id).WindowOpened = true;
    _signals->Fire(AnalyticsCustomEventSignal("Competition_Event_Start").Add("Event_name", event.Prefab));
    return true;
}

void RatingEventObserver::OpenQualificationWindow(RunningEvent run, const RatingEventPublicScheme& event,
                                                  bool isFirstTime) {
    const int count = _stock->Count(event.Currency);
    auto params = std::make_shared<RatingEventQualificationWindowParams>();
    params->Weight = std::numeric_limits<int>::max();
    params->Run = run;
    params->TitleWindowTxt = event.Title;
    params->DescriptionTxt = event.Description;
    params->Onboarding = event.Onboarding;
    // Must be read before SetViewedPoints at the end overwrites it. If the player last saw 20 and
    // now has 35, the window gets 20 and 35, and the next one starts from 35.
    params->PrevCount = _model->GetViewedPoints(run);
    params->CurrentCount = count;
    params->NeedCount = event.QualityPoints;
    params->EndDate = GetPublicEventScheme(run.CalendarId)->EndDate;
    params->IconCurrencyKey = event.Currency;
    params->RewardTemplate = event.QualificationRewardTemplate;
    params->FirstTimeOpened = isFirstTime;
    // Runs whenever the player presses the button, perhaps long after this method has returned, so
    // Qualify checks the state of the run afresh.
    params->Qualify = [=, this] { Qualify(run); };
    _signals->Fire(OpenWindowSignal{RatingEventQualificationWindowParams::WindowName(event.Prefab), std::move(params)});

    _model->SetViewedPoints(run, count);
}

void RatingEventObserver::Qualify(RunningEvent run) {
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    // The end of the event also closes the window, and pays the entry itself.
    if (!event || !IsInTimeIntervalEvent(run.CalendarId)) return;
    // A second press ends here, as PayEntry has set the flag by then.
    if (!_model->HasEvent(run) || _worker.GotQualify(run.CalendarId)) return;
    PayEntry(run, *event);
    // Kept out of _turn, which OpenWindow and TryFinishEvent clear; the request for a room must
    // not be cut off with the waiting window.
    _tasks.Start(EnterRoom(run));
    _turn.Start(ShowRoomInTurn(run));
}

void RatingEventObserver::PayEntry(RunningEvent run, const RatingEventPublicScheme& event, std::string titleKey) {
    // Set before anything is given, so that later calls see the run as qualified. It does not
    // depend on a room: if the server is away, RequestRoomWindow asks for one again.
    _model->SetQualified(run);
    DropAlerts(QualifyAlert());
    const std::string& reward = event.QualificationRewardTemplate;
    const ChestRewardParam chest{.SkinName = ChestRewardParam::SkinNameType::case4, .TitleKey = std::move(titleKey)};
    // If the template yields nothing, no reward is shown, but the player is still qualified.
    if (const std::optional<ItemPairs> items = _rewards->GenerateReward(reward, run.RewardSeed()))
        _signals->Fire(RewardSignal(*items, reward).SetChest(chest));
}

Task<> RatingEventObserver::EnterRoom(RunningEvent run) {
    co_await _worker.AsignToRoom(run);
    // Sent once the attempt is over, whether or not a room was found, because the result is not
    // looked at.
    SendAnalytics("Event_qual", run.EventId);
}

// The prize comes first. Who has no room by then finds it behind the event's icon.
Task<> RatingEventObserver::ShowRoomInTurn(RunningEvent run) {
    co_await _screen->TurnOf(ScreenGuest::EventNews);
    // Having no window to show is an expected outcome here, since the room may not have come in
    // time.
    _room.Open(RequestFirstRoomWindow(run), AwaitedWindow::Silence::IsFine);
}

Task<AwaitedWindow::Request> RatingEventObserver::RequestFirstRoomWindow(RunningEvent run) {
    // Waits up to three seconds for the room that EnterRoom is fetching at the same time. Calling
    // RequestRoomWindow at once would send a second request for the same run.
    const bool hasRoom = co_await Until([&] { return _worker.HaveRoom(run.CalendarId); }, RoomPatienceSeconds);
    if (!hasRoom || !_socket->Connected()) co_return std::nullopt;
    co_return co_await RequestRoomWindow(run);
}

Task<AwaitedWindow::Request> RatingEventObserver::RequestRoomWindow(RunningEvent run) {
    // The server may have been away when the player qualified.
    if (!_worker.HaveRoom(run.CalendarId) && !co_await _worker.AsignToRoom(run)) co_return std::nullopt;
    std::optional<RatingRoom> room = co_await _worker.GetRoomInfo(run);
    // Looked up only after the waits above, because the run may have ended meanwhile; a pointer
    // taken earlier could be out of date.
    const RatingEventPublicScheme* event = _events->Find(run.EventId);
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    if (!room || !event || !entry) co_return std::nullopt;

    auto params = std::make_shared<RatingEventWindowParams>();
    params->Run = run;
    params->PublicScheme = *event;
    params->EventInfo = std::move(*room);
    params->EndDate = entry->EndDate;
    params->Title = event->Title;
    params->Description = event->Description;
    // Tied to the opening, since the window is only being requested here and may not be on screen
    // yet.
    params->OnOpened = [this] { Teach(TableTutorialId); };
    co_return OpenWindowSignal{RatingEventWindowParams::WindowName(event->Prefab), std::move(params)};
}

}  // namespace Ombrel::Tuppet
