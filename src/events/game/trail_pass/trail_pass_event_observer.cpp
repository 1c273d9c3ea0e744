/*
 * Runs a season of the pass: game events fill tasks, finished tasks give points, and points open
 * levels with a free and a gold reward. ProcessHandler turns signals into calls of Progress, which
 * pays a task once and lets CheckAlert announce the new levels. `_eventsRewardIndex` holds for
 * each run the last level announced, so it has to be set before points are added. At the end
 * TryFinishEvent pays what was earned but not taken; an open payment puts that off, and Tick takes
 * it up again. Boosters are only lent, and leave the stock with the season.
 */
#include "events/game/trail_pass/trail_pass_event_observer.h"

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/engine/events/events_public_model.h"
#include "balance/game/items/items_public_model.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "events/game/trail_pass/trail_pass_purchase_service.h"
#include "events/game/trail_pass/trail_pass_rewards.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/player/level_available.h"
#include "state/engine/progress/tutorials_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {
namespace {

constexpr auto TutorialId = "TuppetpassTutorial";
constexpr auto TaskAlert = "trailpass_task";
constexpr int FramesForTheTutorial = 30;
constexpr int FramesForOtherGreetings = 10;
constexpr double SecondsInTown = 20;
/// Too few for the longer tasks, and for a purchase to be worth its price.
constexpr std::chrono::days LastDays{5};

}  // namespace

/// Counts game events for the tasks in progress.
class TrailPassEventObserver::ProcessHandler : public BaseEventProgressHandler {
public:
    explicit ProcessHandler(TrailPassEventObserver& owner) : BaseEventProgressHandler(owner), _pass(owner) {}

private:
    // Gives nullopt when there is no season to take part in. The span views `_missions` and holds
    // until the next ReadMissions. Only the task ids are compared, so that progress alone does not
    // rebuild the list.
    std::optional<std::span<const EventMissionScheme>> GetMissions(int eventId) const override {
        const std::optional<int> id = _pass.CurrentTrailPassId();
        if (!id) return std::nullopt;
        const auto& tasks = _pass.DataProvider().GetScheme(*id).TasksInProgress;
        const auto idOf = [](const auto& task) { return task.first; };
        if (eventId != _eventId || !std::ranges::equal(tasks, _taskIds, {}, idOf)) ReadMissions(eventId, tasks.Keys());
        return _missions;
    }

    // Every game event asks for them, and they change once a day.
    void ReadMissions(int eventId, const std::vector<int>& taskIds) const {
        _eventId = eventId;
        // Keeps also the ids that the balance lacks, although they get no mission below; without
        // them the comparison in GetMissions would fail each time and rebuild the list.
        _taskIds = taskIds;
        _missions.clear();
        for (const int taskId : taskIds) {
            const TrailPassTaskPublicScheme* task = _pass._taskProvider.GetTaskPublicScheme(taskId, eventId);
            if (!task) continue;
            const MissionPublicScheme& mission = task->Mission;
            _missions.push_back({.Id = mission.Id, .EventName = mission.EventName, .Filter = mission.Filter});
        }
    }

    void OnImplementMission(const EventMissionScheme& mission, RunningEvent run,
                            const GameEventSignal& signal) override {
        if (!FilterExtension::Satisfy(mission.Filter, signal.GetAll())) return;
        // A signal without an amount counts as one.
        const bool hasAmount = signal.GetAll().Contains(EventParams::Amount);
        _pass.Progress(run, mission.Id, hasAmount ? signal.GetParam<int>(EventParams::Amount) : 1);
    }

    TrailPassEventObserver& _pass;
    mutable int _eventId = 0;
    mutable std::vector<int> _taskIds;
    mutable std::vector<EventMissionScheme> _missions;
};

void TrailPassEventObserver::OnInitialized() {
    _subscriptions += _signals->On<LocationLoadedSignal>([this] { ForgetWaitingLesson(); });
    _subscriptions += _signals->On<LevelUpSignal>([this] { OnLevelUp(); });
    _subscriptions += _signals->On<EverySecondSignal>([this] { Tick(); });
    // Brings the stock and the tasks in line with the saved record and the present balance at
    // once, without waiting for a signal.
    ReturnBoosters();
    FitTasksToBalance();
}

std::unique_ptr<BaseEventProgressHandler> TrailPassEventObserver::InstantiateEventHandler() {
    return std::make_unique<ProcessHandler>(*this);
}

TrailPassEventScheme TrailPassEventObserver::CreateImplementedPrivateData(const EventPublicScheme& eventConfig) const {
    return {eventConfig.EventEntity()->Item, eventConfig.EventEntity()->Collection};
}

// ---- Who may take part

bool TrailPassEventObserver::IsEventAvailable(int eventId) const {
    if (_passes->Find(eventId)) return _player->Level() >= GetEventLevel(eventId);
    Log::Error("No such event scheme. Observer type: {0}, eventId: {1}", ObserverType(), eventId);
    return false;
}

int TrailPassEventObserver::GetEventLevel(int eventId) const {
    constexpr int LevelOfNobody = 10000;
    const TrailPassPublicScheme* pass = _passes->Find(eventId);
    if (!pass) return LevelOfNobody;
    // Whoever has begun stays in, even if the balance raises the level afterwards. An event that
    // the balance lacks asks for 10000 instead, so that nobody takes part.
    return HasBegun(eventId) ? 0 : pass->Level;
}

std::optional<int> TrailPassEventObserver::CurrentTrailPassId() const {
    // A run whose end waits for a payment is still listed, so the dates are checked too.
    for (const RunningEvent run : GetRunnedEvents())
        if (IsInTimeIntervalEvent(run.CalendarId) && IsEventAvailable(run.EventId)) return run.CalendarId;
    return std::nullopt;
}

// Asks the calendar rather than the runs, so it can also find a season that is active by date but
// has not been started. `Collection` names the kind of event and `Item` its id.
std::optional<int> TrailPassEventObserver::TrailPassIdOfCalendar() const {
    for (const int id : _calendar->GetByState(_time->CurrentDateTime(), EventActiveStatus::Active)) {
        const LinkedIndexScheme* event = _calendar->Find(id)->EventEntity();
        if (event && event->Collection == ObserverType() && IsEventAvailable(event->Item)) return id;
    }
    return std::nullopt;
}

std::optional<TrailPassEventDataParams> TrailPassEventObserver::GetCurrentEventData() const {
    const RunningEvent run = GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(run.EventId);
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    if (!pass || !entry) return std::nullopt;
    return TrailPassEventDataParams{run.CalendarId, run.EventId,      pass->Title,    pass->Subtitle,
                                    pass->Theme,    entry->StartDate, entry->EndDate, pass->Benefits};
}

// ---- The start

void TrailPassEventObserver::AfterActivateHook(int id, const EventPublicScheme& eventConfig) {
    const RunningEvent run{id, eventConfig.EventEntity()->Item};
    // One that a wrong clock has ended comes back with its tasks.
    if (_model->Get(id).TasksInProgress.empty()) {
        _taskProvider.GenerateTaskBacklog(run);
        // Set to the start of the season, not to the present, so that the moment of joining does
        // not shift it. The clamp keeps the seconds within an int.
        _taskProvider.ResetTime(id, ClampToInt(eventConfig.StartDate.UnixSeconds()));
        _taskProvider.CreateTasksInProgress(run);
    }

    // With -1 nothing counts as announced yet, so CheckAlert begins at level 0. It has to be set
    // before that call.
    _eventsRewardIndex[id] = -1;
    CheckAlert(run);
    // A season that comes back may have lost its boosters when it was ended.
    ReturnBoosters();
}

/// One that was left before the season's window opened would now wait for it in vain, since no event begins while a
/// lesson runs. The window brings it again.
void TrailPassEventObserver::ForgetWaitingLesson() {
    if (_lessons->Active() == TutorialId && _lessons->Step() == 0) _lessons->Close();
}

// The pass has no announcement: its window tells of it when it begins.
void TrailPassEventObserver::OpenAnnounceWindow(RunningEvent run) {
    if (!_model->Contains(run.CalendarId)) return;
    _model->GetScheme(run.CalendarId).AnounceViewed = true;
    Log::Message("TrailPassEventObserver :: OpenAnnounceWindow() Show announce window");
}

void TrailPassEventObserver::OpenActivateWindow(RunningEvent run) {
    // 5 days are 432000 seconds; a duration of that or less opens no start window.
    if (GetEventDuration(run.CalendarId) <= std::chrono::seconds(LastDays).count()) return;
    // Only one start may wait at a time, since it can stay suspended for long.
    if (_model->Contains(run.CalendarId) && _tasks.IsEmpty()) _tasks.Start(ShowStartAsync(run));
}

Task<> TrailPassEventObserver::ShowStartAsync(RunningEvent run) {
    // A player whom other windows have greeted gets to the town before this one comes too.
    co_await Frames(FramesForOtherGreetings);
    // A busy screen costs a further wait: first for the turn, then 20 seconds in the town.
    // Something else may have come up in that time, so the turn is asked for again below.
    if (!_screen->IsFreeFor(ScreenGuest::Season)) {
        co_await _screen->TurnOf(ScreenGuest::Season);
        co_await Delay(SecondsInTown);
    }
    co_await _screen->TurnOf(ScreenGuest::Season);
    // Once is enough for all seasons, and the player may have taken his first reward by himself.
    if (!_tutorials->TutorialCompleted(TutorialId) && !UntakenRewards(run).empty())
        _signals->Fire(StartTutorialSignal{TutorialId});
    // The signal only asks for the lesson; these frames let it begin before the check below.
    co_await Frames(FramesForTheTutorial);
    // Another lesson may have begun meanwhile.
    const auto isOwnLesson = [this] { return _tutorials->IsActiveTutorial(TutorialId); };
    // The own lesson waits for the season's window, so waiting here for it to end would hold up
    // both.
    if (_lessons->IsRunning() && !isOwnLesson()) co_await _screen->TurnOf(ScreenGuest::Season, isOwnLesson);
    // Who has opened the season by its icon meanwhile knows it.
    if (_openedSeason != run.CalendarId || isOwnLesson()) co_return OpenStartWindow(run);
    if (_model->Contains(run.CalendarId)) _model->GetScheme(run.CalendarId).ActivateViewed = true;
}

void TrailPassEventObserver::OpenStartWindow(RunningEvent run) {
    const std::optional<TrailPassEventDataParams> season = GetCurrentEventData();
    const TrailPassPublicScheme* pass = _passes->Find(run.EventId);
    // The season may have ended during the waits of ShowStartAsync; then nothing is shown, and
    // nothing is marked as viewed.
    if (!season || !pass || !_model->Contains(run.CalendarId)) return;

    const auto params = std::make_shared<TrailPassMainAnnounceParams>();
    params->EventScheme = *pass;
    params->EventParams = *season;
    params->OnClickMore = [=, this] { OpenWindow(run); };
    _signals->Fire(OpenWindowSignal{TrailPassMainAnnounceParams::WindowName(season->ThemeKey), params});
    _model->GetScheme(run.CalendarId).ActivateViewed = true;
}

void TrailPassEventObserver::OpenWindow(RunningEvent /*run*/) {
    // The argument is not used: the window belongs to the current season.
    const std::optional<TrailPassEventDataParams> run = GetCurrentEventData();
    if (!run) return;
    DropAlerts(InfoAlert());
    // Tells a start that still waits in ShowStartAsync that its window is no longer needed.
    _openedSeason = run->CalendarEventId;

    const auto params = std::make_shared<TrailPassWindowParams>();
    params->IgnoreSafeArea = true;
    params->Weight = std::numeric_limits<int>::max();
    params->SelectedTab = std::to_underlying(TrailPassTab::Tasks);
    _signals->Fire(OpenWindowSignal{TrailPassWindowParams::WindowName(run->ThemeKey), params});
    // The lesson has the player collect something.
    if (!UntakenRewards(GetRunningEvent()).empty()) Teach(TutorialId);
}

std::vector<std::string> TrailPassEventObserver::LessonsOf(int /*eventId*/) const { return {TutorialId}; }

void TrailPassEventObserver::OpenOfferWindow() {
    const std::optional<TrailPassEventDataParams> run = GetCurrentEventData();
    if (!run) return;
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{Format("BattlePass/{0}/BattlePassAnnounceWindow", run->ThemeKey), params});
}

// ---- Tasks and points

void TrailPassEventObserver::Tick() {
    if (const RunningEvent run = GetRunningEvent(); _model->Contains(run.CalendarId) && _passes->Find(run.EventId))
        _taskProvider.TryToRegenerateTasksInProgress(run);

    // Those whose end waited for a payment.
    for (const RunningEvent run : std::vector(GetRunnedEvents())) {
        // The loop runs over a copy, because Deactivate may change the list. A run is ended here
        // only once its payment is settled and the calendar says that its time is over.
        if (!_payments->TrySettle(run.CalendarId)) continue;
        const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
        if (entry && entry->CheckStatus(_time->CurrentDateTime()) == EventActiveStatus::Ended) Deactivate(run);
    }
}

void TrailPassEventObserver::OnLevelUp() {
    if (const RunningEvent run = GetRunningEvent(); _model->Contains(run.CalendarId))
        _taskProvider.RegenerateTaskBacklog(run);
}

void TrailPassEventObserver::Progress(RunningEvent run, int missionId, int amount) {
    const TrailPassTaskPublicScheme* task = _provider.GetTaskByMission(run, missionId);
    if (!task) return;

    // Read before the points are added. If it is 2 here and the reward lifts the player to level
    // 4, CheckAlert announces 3 and 4.
    _eventsRewardIndex[run.CalendarId] = _provider.GetEarnedRewardIndex(run);
    _model->IncrementTask(run.CalendarId, task->Id, amount);
    // Progress may go on counting after the task is done, but the reward is given once.
    if (!_provider.IsTaskDone(run, missionId) || _provider.WasRewardReceived(run, missionId)) return;

    _model->GiveRewardByTask(run.CalendarId, task->Id, task->Reward);
    _signals->Fire(LastingAlert({TaskAlert}));
    _signals->Fire(AnalyticsCustomEventSignal("tp_points")
                       .Add("tp_points_type", task->Type)
                       .Add("tp_points_task_id", task->Id)
                       .Add("tp_points_points_ammount", task->Reward));
    CheckAlert(run);
}

void TrailPassEventObserver::FitTasksToBalance() {
    for (const RunningEvent run : GetRunnedEvents()) {
        if (!_passes->Find(run.EventId)) continue;
        // Comes first, so that the tasks left in progress are ones that the balance has; the
        // lookup below relies on it.
        _taskProvider.ReplaceLostTasks(run);
        for (const auto& [id, progress] : _provider.GetScheme(run.CalendarId).TasksInProgress) {
            const TrailPassTaskPublicScheme* task = _taskProvider.GetTaskPublicScheme(id, run.EventId);
            // An amount of 0 adds nothing but repeats the test, so a task whose target the balance
            // has lowered to the present progress is paid now.
            if (task->Mission.IsParamCumulative(progress)) Progress(run, task->Mission.Id, 0);
        }
    }
}

// ---- Rewards

void TrailPassEventObserver::CheckAlert(RunningEvent run) {
    const int earned = _provider.GetEarnedRewardIndex(run);
    // The exchange stores the new level while the loop starts after the old one: from -1 with 2
    // earned it goes through 0, 1 and 2, and a second call finds nothing.
    for (int index = std::exchange(_eventsRewardIndex[run.CalendarId], earned) + 1; index <= earned; ++index) {
        const RewardState taken = _provider.GetScheme(run.CalendarId).RewardsStates.GetOr(index);
        if (!taken.IsFreeRewardTaken) RegisterRewardAlert("free", index);
        // Gold is announced only after the purchase; SetBattlepassPurchased makes up for the
        // levels passed before.
        if (HasGoldReward(run.EventId, index) && _purchases->IsTrailPassPurchased(run.CalendarId) &&
            !taken.IsGoldRewardTaken)
            RegisterRewardAlert("gold", index);
    }
}

void TrailPassEventObserver::RegisterRewardAlert(const char* track, int index) {
    // The observer's type is the first tag, and RestartAlerts names just that one to end them all.
    _signals->Fire(LastingAlert({std::string(ObserverType()), "reward", track, std::to_string(index)}));
}

ItemPairs TrailPassEventObserver::TakeReward(int index, bool isGold, Vec2 place) {
    const RunningEvent run = GetRunningEvent();
    const RewardState taken = _provider.GetScheme(run.CalendarId).RewardsStates.GetOr(index);
    const bool isOpen = _provider.GetEarnedRewardIndex(run) >= index && (!isGold || IsTrailPassPurchased());
    // Nothing is given if the level is not reached, the gold track not bought or the reward
    // already taken.
    if (!isOpen || (isGold ? taken.IsGoldRewardTaken : taken.IsFreeRewardTaken)) return {};

    const TrailPassReward reward(_passes->Content().At(run.EventId).Config.Rewards.at(index), isGold);
    ItemPairs items = _rewards->ItemsOf(reward, run.CalendarId, index);
    // Marked before the signal is fired, so that a second call in the meantime gets nothing.
    isGold ? _model->TakeGoldReward(run.CalendarId, index) : _model->TakeFreeReward(run.CalendarId, index);
    _signals->Fire(RewardSignal(items, "UpdateGame")
                       .SetMaterial({.StartFlyScale = 0.5f, .AutoGetReward = true})
                       .AddPosition(place));
    _signals->Fire(AnalyticsCustomEventSignal("tp_reward")
                       .Add("tp_reward_type", std::string(isGold ? "payed" : "free"))
                       .Add("tp_reward_id", index));
    return items;
}

// ---- The gold track

bool TrailPassEventObserver::IsTrailPassPurchased() const {
    const std::optional<int> id = CurrentTrailPassId();
    return id && _purchases->IsTrailPassPurchased(*id);
}

void TrailPassEventObserver::SetBattlepassPurchased(int id) {
    // Recorded even if the season is over; only the alerts need one that runs.
    _purchases->SetTrailPassPurchased(id);
    if (!IsRunned(id) || !IsInTimeIntervalEvent(id)) return;
    const RunningEvent run{id, _model->Get(id).EventId};
    // CheckAlert has passed these levels without their gold, and none of it can have been taken
    // before the purchase.
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(run); ++index)
        if (HasGoldReward(run.EventId, index)) RegisterRewardAlert("gold", index);
}

// ---- The end

void TrailPassEventObserver::Deactivate(RunningEvent run) {
    // With an open payment the season stays, and Tick ends it once the payment is settled.
    if (!_payments->IsPaymentOpen(run.CalendarId)) BaseEventObserver::Deactivate(run);
}

void TrailPassEventObserver::TryFinishEvent(RunningEvent run) {
    // Has to come before MarkRewardsTaken, after which nothing would be left to pay.
    ItemPairs rewards = _passes->Find(run.EventId) ? UntakenRewards(run) : ItemPairs();
    // In one frame with the reward, so that no other end of the game can pay it twice.
    MarkRewardsTaken(run);
    CloseRecord(run.CalendarId);
    TakeBoosters();
    // The next season may have begun before this end was noticed.
    ReturnBoosters();
    _eventsRewardIndex.erase(run.CalendarId);
    RestartAlerts();
    if (!rewards.empty())
        _signals->Fire(
            RewardSignal(std::move(rewards), std::string(ObserverType())).SetChest({.TitleKey = "event:over"}));
}

void TrailPassEventObserver::MarkRewardsTaken(RunningEvent run) {
    if (!_passes->Find(run.EventId) || !_model->Contains(run.CalendarId)) return;
    TrailPassEventScheme& record = _model->GetScheme(run.CalendarId);
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(run); ++index) {
        RewardState& state = record.RewardsStates[index];
        state.IsFreeRewardTaken = true;
        // Gold that was taken stays so; without a purchase the rest stays untaken.
        state.IsGoldRewardTaken |= _purchases->IsTrailPassPurchased(run.CalendarId);
    }
}

void TrailPassEventObserver::RestartAlerts() {
    for (const std::string& tag : {std::string(ObserverType()), std::string(TaskAlert)})
        _signals->Fire(EndOfAlerts({tag}));
    // The end may have waited for a payment until the next season had begun.
    const RunningEvent run = GetRunningEvent();
    if (!_model->Contains(run.CalendarId) || !_passes->Find(run.EventId)) return;
    // The alerts of the next season went with those of the old one, so its levels are announced
    // again from 0.
    _eventsRewardIndex[run.CalendarId] = -1;
    CheckAlert(run);
}

bool TrailPassEventObserver::HasGoldReward(int eventId, int index) const {
    // The last level has no gold reward: of 30 levels, index 28 has one and 29 does not.
    return index + 1 < std::ssize(_passes->Find(eventId)->Config.Rewards);
}

// Sums what is still due, so that an item from several levels comes as one entry: 5 and 10 of it
// give 15. Boosters are left out, since they are taken from the stock at the end anyway. The event
// must be in the balance.
ItemPairs TrailPassEventObserver::UntakenRewards(RunningEvent run) const {
    const std::vector<PassReward>& levels = _passes->Find(run.EventId)->Config.Rewards;
    const auto& states = _provider.GetScheme(run.CalendarId).RewardsStates;
    const bool isPurchased = _purchases->IsTrailPassPurchased(run.CalendarId);

    OrderedMap<std::string, int> sums;
    const auto add = [&](int index, bool isGold) {
        for (const auto& [item, count] :
             _rewards->ItemsOf(TrailPassReward(levels[index], isGold), run.CalendarId, index))
            if (!item.starts_with(TrailPassReward::BoosterPrefix)) SafeAdd(sums, item, count);
    };
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(run); ++index) {
        const RewardState state = states.GetOr(index);
        if (!state.IsFreeRewardTaken) add(index, false);
        if (isPurchased && !state.IsGoldRewardTaken && HasGoldReward(run.EventId, index)) add(index, true);
    }
    return {sums.begin(), sums.end()};
}

// Gives back the boosters that were taken as gold rewards and are missing from the stock. The
// HasItem test keeps repeated calls from adding a second one, which matters as this runs at
// initialization, activation and the end of a season.
void TrailPassEventObserver::ReturnBoosters() {
    const RunningEvent run = GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(run.EventId);
    if (!pass || !_model->Contains(run.CalendarId) || !_purchases->IsTrailPassPurchased(run.CalendarId)) return;

    const auto& states = _provider.GetScheme(run.CalendarId).RewardsStates;
    for (int index = 0; const PassReward& level : pass->Config.Rewards) {
        // Counted here, outside the condition, so that the index moves on with each level.
        const bool isTaken = states.GetOr(index++).IsGoldRewardTaken;
        if (isTaken && level.GoldMaterial.starts_with(TrailPassReward::BoosterPrefix) &&
            !_stock->HasItem(level.GoldMaterial))
            _stock->AddItem(level.GoldMaterial, 1, std::string(ObserverType()), true, false);
    }
}

void TrailPassEventObserver::TakeBoosters() {
    // Goes through all items of the balance, so it also removes boosters of a season that goes on;
    // TryFinishEvent returns those right after. Other items count as 0 and stay.
    for (const auto& [item, scheme] : _items->Content())
        if (const int count = item.starts_with(TrailPassReward::BoosterPrefix) ? _stock->TotalCount(item) : 0;
            count > 0)
            _stock->TakeItem(item, count, "TuppetPassEnding");
}

}  // namespace Ombrel::Tuppet
