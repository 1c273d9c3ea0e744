/*
 * Carries a challenge from a change in the stock to a claimed stage. The progress handler hears
 * the currency change and raises or drops the alert, but hands nothing out. Rewards are claimed
 * through TakeStage while the event runs and through TakeOwed when it ends, and both settle the
 * price in PayStage. Whether a stage is in reach is asked of the data provider at each step rather
 * than remembered, so the answer follows the stock and the record. TakeOwed needs that record, so
 * TryFinishEvent closes it only afterwards.
 */
#include "events/game/stages/challenge_event_observer.h"

#include "balance/engine/events/events_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/events/challenge_public_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/stages/challenge_window_params.h"
#include "events/game/stages/stage_rewards.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/player/level_available.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {

/// Watches the stock: whoever pays the event's currency need not know the event.
struct ChallengeEventObserver::ProgressHandler : CompetitionEventProgressHandler {
    explicit ProgressHandler(ChallengeEventObserver& owner) : CompetitionEventProgressHandler(owner), Owner(owner) {
        // The runs are held in a local list, so a listener that begins or ends an event during the
        // loop does not disturb the iteration.
        StockChanged = Owner._signals->On<StockChangedSignal>([this](const StockChangedSignal& signal) {
            const std::vector<RunningEvent> runs = Owner.GetRunnedEvents();
            for (const RunningEvent run : runs) OnStockChanged(signal, run);
        });
    }

    // Spending counts as a change too: the price taken by PayStage can come back here, and is then
    // judged against the following stage.
    void OnStockChanged(const StockChangedSignal& signal, RunningEvent run) {
        const ChallengeEventPublicScheme* event = Owner._dataProvider.GetInfo(run.EventId);
        if (!event || event->Currency != signal.Id) return;
        if (Owner._dataProvider.CheckRewardAvailability(run)) {
            // There is no memory of having told the player. With a price of 100, a stock that goes
            // from 95 to 105 and then to 110 fires this twice.
            Owner._signals->Fire(EventRewardCompleteSignal{run.CalendarId, run.EventId});
            Owner.TakeReward(run);
        } else {
            Owner.DropSeenAlert(run);
        }
        // Fires whether or not a stage is in reach, but not for a currency that belongs to
        // something else.
        Owner.OnAfterEvent.FireGuarded();
    }

    ChallengeEventObserver& Owner;
    Subscription StockChanged;
};

std::unique_ptr<BaseEventProgressHandler> ChallengeEventObserver::InstantiateEventHandler() {
    return std::make_unique<ProgressHandler>(*this);
}

// The player's level is taken at this moment and stays in the record, so later level-ups do not
// move the prices. The field count is not set here; KeepPrices fills it in.
ChallengeEventScheme ChallengeEventObserver::CreateImplementedPrivateData(const EventPublicScheme& entry) const {
    return {entry.EventEntity()->Item, entry.EventEntity()->Collection, _player->Level()};
}

const BaseEventPublicScheme* ChallengeEventObserver::GetBaseEventPublicScheme(int eventId) const {
    return _dataProvider.GetInfo(eventId);
}

// A challenge whose stages are all claimed no longer counts as running, even if its time is not
// over.
bool ChallengeEventObserver::HasRunningEvent() const {
    if (!BaseEventObserver::HasRunningEvent()) return false;
    const RunningEvent run = GetRunningEvent();
    return !IsCompleted(run);
}

bool ChallengeEventObserver::IsCompleted(RunningEvent run) const {
    // The current stage is also the number of claimed ones: of 5 stages, 4 means one is left and 5
    // means done. An event missing from the balance has 0 stages and so counts as completed.
    return _model->GetCurrentStage(run) >= _dataProvider.GetStagesCount(run.EventId);
}

const CompetitionEventConfigScheme* ChallengeEventObserver::GetConfigScheme(int eventId) const {
    const ChallengeEventPublicScheme* event = _dataProvider.GetInfo(eventId);
    return event ? &event->Config : nullptr;
}

// ---- From the announcement to the end

std::string ChallengeEventObserver::GetPreviewWindowPrefabName(Preview preview, int /*eventId*/) const {
    return Format("{0}EventChallengeWindow", EnumText(preview));
}

std::string ChallengeEventObserver::GetBigSpriteKeyFormat(int eventId) const {
    // The event must be in the balance. A prefab "Spring" gives
    // "BigSprites/events/competition_spring_bg.png".
    return Format("BigSprites/events/competition_{0}_bg.png", ToLower(_dataProvider.GetInfo(eventId)->Prefab));
}

void ChallengeEventObserver::OpenAnnounceWindow(RunningEvent run) {
    BaseEventObserver::OpenAnnounceWindow(run);
    _signals->Fire(AnalyticsCustomEventSignal("Challenge_Event_Announce")
                       .Add("Event_name", _dataProvider.GetInfo(run.EventId)->Prefab));
}

void ChallengeEventObserver::Activate(int id, const EventPublicScheme& eventConfig) {
    // The base goes first, because KeepPrices and the check below do nothing for a run without a
    // record.
    BaseEventObserver::Activate(id, eventConfig);
    const RunningEvent run{id, eventConfig.EventEntity()->Item};
    // Also those of a run that an earlier version began.
    _dataProvider.KeepPrices(run);
    // The balance may ask for less than it did when the points came.
    if (_dataProvider.CheckRewardAvailability(run)) TryRegisterAlertSignal();
}

void ChallengeEventObserver::BeforeActivateHook(int id, const EventPublicScheme& eventConfig) {
    BaseEventObserver::BeforeActivateHook(id, eventConfig);
    TakeOverCurrency({id, eventConfig.EventEntity()->Item});
}

// Settles the run in a fixed order: close its window, collect what is owed, close the record, then
// show the result. An event that has left the balance still gets through; only its window and
// template name are skipped.
void ChallengeEventObserver::TryFinishEvent(RunningEvent run) {
    const ChallengeEventPublicScheme* event = _dataProvider.GetInfo(run.EventId);
    if (event) _signals->Fire(CloseWindowSignal{ChallengeEventWindowParams::WindowName(event->Prefab)});
    const auto owed = ToDictionary(TakeOwed(run));
    if (owed.empty()) TellOfEnd(run);
    // Not earlier, since TakeOwed returns nothing once the record is gone.
    CloseRecord(run.CalendarId);
    if (owed.empty()) return;

    // Drawn before the result window opens, so the reward does not depend on that window being
    // shown; closing it only starts the display.
    _owed.Draw(RewardSignal({owed.begin(), owed.end()}, std::string(ObserverType())).SetChest({}));
    auto params = std::make_shared<ChallengeEventCompletedWindowParams>();
    if (event) params->TemplateName = event->Prefab;
    params->IsTimeUp = true;
    params->OnClose = [this] { _owed.Show(); };
    _tasks.Start(_screen->OpenInTurn(ScreenGuest::EventResult,
                                     {ChallengeEventCompletedWindowParams::WindowName, std::move(params)}));
}

ItemPairs ChallengeEventObserver::TakeOwed(RunningEvent run) {
    ItemPairs owed;
    if (!_model->HasEvent(run)) return owed;
    const auto add = [&](const Stage& stage) {
        const ItemPairs reward = RewardOf(run, stage);
        owed.insert(owed.end(), reward.begin(), reward.end());
    };
    // Earlier versions took the price at the end of the event, and let the rewards wait here for the final window.
    ChallengeEventScheme& record = _model->GetScheme(run.CalendarId);
    // The exchange empties the list in the record, so a second call cannot give the same rewards
    // again. Points stays unset because these stages are not paid for here.
    for (const std::string& reward : std::exchange(record.RewardsForStages, {}))
        add({.Index = _dataProvider.IndexOf(run.EventId, reward), .RewardTemplate = reward});
    // The currency may be that of another challenge by now.
    if (std::exchange(record.IsCompleted, false) && !record.HoldsPoints) return owed;

    // Ends because PayStage moves to the next stage and lowers the stock each time round. With
    // prices 10, 20 and 30 and a stock of 35, it buys two stages, leaves 5 and stops at the third.
    while (const std::optional<Stage> stage = _dataProvider.CheckRewardAvailability(run)) {
        add(*stage);
        PayStage(run, *stage);
    }
    return owed;
}

// ---- The stages

ItemPairs ChallengeEventObserver::RewardOf(RunningEvent run, const Stage& stage) {
    // The price plays no part, which lets TakeOwed pass a stage without one.
    return RewardOfStage(*_model, *_rewards, run, stage.Index, stage.RewardTemplate);
}

void ChallengeEventObserver::TakeReward(RunningEvent run) {
    // Asked again because listeners of EventRewardCompleteSignal ran just before and may have
    // claimed the stage.
    const std::optional<Stage> stage = _dataProvider.CheckRewardAvailability(run);
    if (!stage) return;
    TryRegisterAlertSignal();
    _signals->Fire(AnalyticsCustomEventSignal("Challenge_Event_Reward")
                       .Add("Event_name", _dataProvider.GetInfo(run.EventId)->Prefab)
                       .Add("Reward_name", stage->RewardTemplate));
}

void ChallengeEventObserver::DropSeenAlert(RunningEvent run) {
    // HasEvent comes first so that the record is read only for a run that has one. Until the
    // window has been opened, the alert stays even with nothing to claim.
    const bool wasSeen = _model->HasEvent(run) && _model->Get(run.CalendarId).WindowOpened;
    if (wasSeen && !_dataProvider.CheckRewardAvailability(run)) DropAlerts(InfoAlert());
}

// The stage counts before its price is taken: whoever hears of the stock then sees the next one, which starts with the
// points that are left.
void ChallengeEventObserver::PayStage(RunningEvent run, const Stage& stage) {
    _model->CompleteStage(run);
    // The points last shown belong to the stage just paid, so the next bar starts from empty. With
    // a price of 100 and a stock of 130, it then fills from 0 to 30.
    _model->SetLastPoints(run, 0);
    _stock->TakeItem(_dataProvider.GetInfo(run.EventId)->Currency, stage.Points, std::string(ObserverType()));
}

// When no stage is in reach, nothing changes and `onClose` is dropped uncalled.
bool ChallengeEventObserver::TakeStage(RunningEvent run, DrawnPrize& prize, std::function<void()> onClose) {
    const std::optional<Stage> stage = _dataProvider.CheckRewardAvailability(run);
    if (!stage) return false;
    ItemPairs reward = RewardOf(run, *stage);
    PayStage(run, *stage);
    prize.Draw(RewardSignal(std::move(reward), std::string(ObserverType()))
                   .SetChest({.BackgroundWindowType = ChestRewardParam::BackgroundWindow::Fader})
                   .SetOnClose(std::move(onClose)));
    return true;
}

// ---- The window

void ChallengeEventObserver::OpenWindow(RunningEvent run) {
    if (!_dataProvider.GetInfo(run.EventId)) return Log::Error("event finished");
    if (!IsSawActivate(run)) return OpenActivateWindow(run);

    // A run without a record has no stage or points to show.
    if (!_model->HasEvent(run)) return;
    _tasks.Start(OpenWindowAsync(run));
}

Task<> ChallengeEventObserver::OpenWindowAsync(RunningEvent run) {
    // Read before NoteFirstOpening sets the flag, since the window params need the old value
    // further down.
    const bool isFirst = !_model->Get(run.CalendarId).WindowOpened;
    if (isFirst) NoteFirstOpening(run);
    // Has to follow NoteFirstOpening: the alert is dropped only for a window already marked as
    // opened, so the other order would keep it after the first look.
    DropSeenAlert(run);

    const ChallengeEventPublicScheme& event = *_dataProvider.GetInfo(run.EventId);
    if (IsCompleted(run)) {
        auto params = std::make_shared<ChallengeEventCompletedWindowParams>();
        params->TemplateName = event.Prefab;
        _signals->Fire(OpenWindowSignal{ChallengeEventCompletedWindowParams::WindowName, std::move(params)});
        co_return;
    }

    auto params = std::make_shared<ChallengeEventWindowParams>();
    params->EventInfo = event;
    co_await Frames(5);

    // Meanwhile the event may have ended.
    const std::optional<Stage> next = GetNextReward(run);
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    // The last stage may also have been claimed during the wait, which leaves no next one.
    if (!next || !entry || !_model->HasEvent(run)) co_return;
    params->EndDate = entry->EndDate;
    // This price also caps LastPoints below: if 80 points were seen and the price is now 60, the
    // bar starts at 59.
    params->NextReward = *next;
    // Needs no check of its own, since a next stage proves that the ladder is not empty.
    params->GrandReward = *_dataProvider.GetGrandReward(run);
    // The balance may ask for less than the player has seen here already. The bar fills up to that price all the same,
    // since its chest opens at the end of the way.
    params->LastPoints = std::min(_model->GetLastPoints(run), next->Points - 1);
    params->Run = run;
    // A plain pointer without ownership, so the observer has to outlive the window that uses it.
    params->EventObserver = this;
    params->Weight = std::numeric_limits<int>::max();
    params->FirstTimeOpened = isFirst;
    // The braces evaluate from left to right, so the name is built from the params before they are
    // moved away. Swapping the two would read an empty pointer.
    _signals->Fire(
        OpenWindowSignal{ChallengeEventWindowParams::WindowName(params->EventInfo.Prefab), std::move(params)});
}

void ChallengeEventObserver::NoteFirstOpening(RunningEvent run) {
    // Set before the signals go out, so their listeners already find the window marked as opened.
    _model->GetScheme(run.CalendarId).WindowOpened = true;
    _signals->Fire(GameEventSignal(BaseGameEvents::ChallengeEventStarted).Add(EventParams::ID, run.EventId));
    _signals->Fire(AnalyticsCustomEventSignal("Challenge_Event_Start")
                       .Add("Event_name", _dataProvider.GetInfo(run.EventId)->Prefab));
}

}  // namespace Ombrel::Tuppet
