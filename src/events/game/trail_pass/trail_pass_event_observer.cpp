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
        _taskIds = taskIds;
        _missions.clear();
        for (const int taskId : taskIds) {
            const TrailPassTaskPublicScheme* task = _pass._taskProvider.GetTaskPublicScheme(taskId, eventId);
            if (!task) continue;
            const MissionPublicScheme& mission = task->Mission;
            _missions.push_back({.Id = mission.Id, .EventName = mission.EventName, .Filter = mission.Filter});
        }
    }

    void OnImplementMission(const EventMissionScheme& mission, int id, int eventId,
                            const GameEventSignal& signal) override {
        if (!FilterExtension::Satisfy(mission.Filter, signal.GetAll())) return;
        const bool hasAmount = signal.GetAll().Contains(EventParams::Amount);
        _pass.Progress(id, eventId, mission.Id, hasAmount ? signal.GetParam<int>(EventParams::Amount) : 1);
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
    ReturnBoosters();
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
    return pass ? pass->Level : LevelOfNobody;
}

std::optional<int> TrailPassEventObserver::CurrentTrailPassId() const {
    for (const auto& [id, eventId] : GetRunnedEvents())
        if (IsInTimeIntervalEvent(id) && IsEventAvailable(eventId)) return id;
    return std::nullopt;
}

std::optional<int> TrailPassEventObserver::TrailPassIdOfCalendar() const {
    for (const int id : _calendar->GetByState(_time->CurrentDateTime(), EventActiveStatus::Active)) {
        const LinkedIndexScheme* event = _calendar->Find(id)->EventEntity();
        if (event && event->Collection == ObserverType() && IsEventAvailable(event->Item)) return id;
    }
    return std::nullopt;
}

std::optional<TrailPassEventDataParams> TrailPassEventObserver::GetCurrentEventData() const {
    const auto [id, eventId] = GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(eventId);
    const EventPublicScheme* entry = GetPublicEventScheme(id);
    if (!pass || !entry) return std::nullopt;
    return TrailPassEventDataParams{id,          eventId,          pass->Title,    pass->Subtitle,
                                    pass->Theme, entry->StartDate, entry->EndDate, pass->Benefits};
}

// ---- The start

void TrailPassEventObserver::AfterActivateHook(int id, const EventPublicScheme& eventConfig) {
    const int eventId = eventConfig.EventEntity()->Item;
    if (!std::exchange(_model->GetScheme(id).IsOver, false)) {
        _taskProvider.GenerateTaskBacklog(id, eventId);
        _taskProvider.ResetTime(id, ClampToInt(eventConfig.StartDate.UnixSeconds()));
        _taskProvider.CreateTasksInProgress(id, eventId);
    }

    _eventsRewardIndex[id] = -1;
    CheckAlert(id, eventId);
    ReturnBoosters();
}

/// One that was left before the season's window opened would now wait for it in vain, since no event begins while a
/// lesson runs. The window brings it again.
void TrailPassEventObserver::ForgetWaitingLesson() {
    if (_lessons->Active() == TutorialId && _lessons->Step() == 0)
        _lessons->Forget([](const std::string& lesson) { return lesson == TutorialId; });
}

// The pass has no announcement: its window tells of it when it begins.
void TrailPassEventObserver::OpenAnnounceWindow(int id, int /*eventId*/) {
    if (!_model->Contains(id)) return;
    _model->GetScheme(id).AnounceViewed = true;
    Log::Message("TrailPassEventObserver :: OpenAnnounceWindow() Show announce window");
}

void TrailPassEventObserver::OpenActivateWindow(int id, int eventId) {
    if (GetEventDuration(id) <= std::chrono::seconds(LastDays).count()) return;
    if (_model->Contains(id) && _tasks.IsEmpty()) _tasks.Start(ShowStartAsync(id, eventId));
}

Task<> TrailPassEventObserver::ShowStartAsync(int id, int eventId) {
    // A player whom other windows have greeted gets to the town before this one comes too.
    co_await Frames(FramesForOtherGreetings);
    if (!_screen->IsFreeFor(ScreenGuest::Season)) {
        co_await _screen->TurnOf(ScreenGuest::Season);
        co_await Delay(SecondsInTown);
    }
    co_await _screen->TurnOf(ScreenGuest::Season);
    // Once is enough for all seasons.
    if (!_tutorials->TutorialCompleted(TutorialId)) _signals->Fire(StartTutorialSignal{TutorialId});
    co_await Frames(FramesForTheTutorial);
    // Another lesson may have begun meanwhile.
    const auto isOwnLesson = [this] { return _tutorials->IsActiveTutorial(TutorialId); };
    if (_lessons->IsRunning() && !isOwnLesson()) co_await _screen->TurnOf(ScreenGuest::Season, isOwnLesson);
    OpenStartWindow(id, eventId);
}

void TrailPassEventObserver::OpenStartWindow(int id, int eventId) {
    const std::optional<TrailPassEventDataParams> run = GetCurrentEventData();
    const TrailPassPublicScheme* pass = _passes->Find(eventId);
    if (!run || !pass || !_model->Contains(id)) return;

    const auto params = std::make_shared<TrailPassMainAnnounceParams>();
    params->EventScheme = *pass;
    params->EventParams = *run;
    params->OnClickMore = [=, this] { OpenWindow(id, eventId); };
    _signals->Fire(OpenWindowSignal{TrailPassMainAnnounceParams::WindowName(run->ThemeKey), params});
    _model->GetScheme(id).ActivateViewed = true;
}

void TrailPassEventObserver::OpenWindow(int /*id*/, int /*eventId*/) {
    const std::optional<TrailPassEventDataParams> run = GetCurrentEventData();
    if (!run) return;
    DropAlerts(InfoAlert());

    const auto params = std::make_shared<TrailPassWindowParams>();
    params->IgnoreSafeArea = true;
    params->Weight = std::numeric_limits<int>::max();
    params->SelectedTab = std::to_underlying(TrailPassTab::Tasks);
    _signals->Fire(OpenWindowSignal{TrailPassWindowParams::WindowName(run->ThemeKey), params});
}

void TrailPassEventObserver::OpenOfferWindow() {
    const std::optional<TrailPassEventDataParams> run = GetCurrentEventData();
    if (!run) return;
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{Format("BattlePass/{0}/BattlePassAnnounceWindow", run->ThemeKey), params});
}

// ---- Tasks and points

void TrailPassEventObserver::Tick() {
    if (const auto [id, eventId] = GetRunningEvent(); _model->Contains(id) && _passes->Find(eventId))
        _taskProvider.TryToRegenerateTasksInProgress(id, eventId);

    // Those whose end waited for a payment.
    for (const auto& [id, eventId] : OrderedMap(GetRunnedEvents())) {
        if (!_payments->TrySettle(id)) continue;
        const EventPublicScheme* entry = GetPublicEventScheme(id);
        if (entry && entry->CheckStatus(_time->CurrentDateTime()) == EventActiveStatus::Ended) Deactivate(id, eventId);
    }
}

void TrailPassEventObserver::OnLevelUp() {
    if (const auto [id, eventId] = GetRunningEvent(); _model->Contains(id))
        _taskProvider.RegenerateTaskBacklog(id, eventId);
}

void TrailPassEventObserver::Progress(int id, int eventId, int missionId, int amount) {
    const TrailPassTaskPublicScheme* task = _provider.GetTaskByMission(id, eventId, missionId);
    if (!task) return;

    _eventsRewardIndex[id] = _provider.GetEarnedRewardIndex(id, eventId);
    _model->IncrementTask(id, task->Id, amount);
    if (!_provider.IsTaskDone(id, eventId, missionId) || _provider.WasRewardReceived(id, eventId, missionId)) return;

    _model->GiveRewardByTask(id, task->Id, task->Reward);
    RegisterAlertSignal alert({TaskAlert});
    alert.DeleteAfterRead = false;
    _signals->Fire(alert);
    _signals->Fire(AnalyticsCustomEventSignal("tp_points")
                       .Add("tp_points_type", task->Type)
                       .Add("tp_points_task_id", task->Id)
                       .Add("tp_points_points_ammount", task->Reward));
    CheckAlert(id, eventId);
}

// ---- Rewards

void TrailPassEventObserver::CheckAlert(int id, int eventId) {
    const int earned = _provider.GetEarnedRewardIndex(id, eventId);
    for (int index = std::exchange(_eventsRewardIndex[id], earned) + 1; index <= earned; ++index) {
        const RewardState taken = _provider.GetScheme(id).RewardsStates.GetOr(index);
        if (!taken.IsFreeRewardTaken) RegisterRewardAlert("free", index);
        if (HasGoldReward(eventId, index) && _purchases->IsTrailPassPurchased(id) && !taken.IsGoldRewardTaken)
            RegisterRewardAlert("gold", index);
    }
}

void TrailPassEventObserver::RegisterRewardAlert(const char* track, int index) {
    RegisterAlertSignal alert({std::string(ObserverType()), "reward", track, std::to_string(index)});
    alert.DeleteAfterRead = false;
    _signals->Fire(alert);
}

void TrailPassEventObserver::TakeFreeReward(int key, int index) {
    _model->TakeFreeReward(key, index);
    _signals->Fire(
        AnalyticsCustomEventSignal("tp_reward").Add("tp_reward_type", std::string("free")).Add("tp_reward_id", index));
}

void TrailPassEventObserver::TakeGoldReward(int key, int index) {
    _model->TakeGoldReward(key, index);
    _signals->Fire(
        AnalyticsCustomEventSignal("tp_reward").Add("tp_reward_type", std::string("payed")).Add("tp_reward_id", index));
}

// ---- The gold track

bool TrailPassEventObserver::IsTrailPassPurchased() const {
    const std::optional<int> id = CurrentTrailPassId();
    return id && _purchases->IsTrailPassPurchased(*id);
}

void TrailPassEventObserver::SetBattlepassPurchased(int id) {
    _purchases->SetTrailPassPurchased(id);
    const int* eventId = GetRunnedEvents().Find(id);
    if (!eventId || !IsInTimeIntervalEvent(id)) return;
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(id, *eventId); ++index)
        if (HasGoldReward(*eventId, index)) RegisterRewardAlert("gold", index);
}

// ---- The end

void TrailPassEventObserver::Deactivate(int id, int eventId) {
    const bool isOver = _model->Contains(id) && _model->Get(id).IsOver;
    if (!isOver && !_payments->IsPaymentOpen(id)) BaseEventObserver::Deactivate(id, eventId);
}

void TrailPassEventObserver::TryFinishEvent(int id, int eventId) {
    ItemPairs rewards = _passes->Find(eventId) ? UntakenRewards(id, eventId) : ItemPairs();
    TakeBoosters();
    // In one frame with the reward, so that no other end of the game can pay it twice.
    CloseRecord(id, eventId);
    _eventsRewardIndex.erase(id);
    RestartAlerts();
    if (!rewards.empty())
        _signals->Fire(
            RewardSignal(std::move(rewards), std::string(ObserverType())).SetChest({.TitleKey = "event:over"}));
}

void TrailPassEventObserver::CloseRecord(int id, int eventId) {
    for (const int other : _model->Events().Keys())
        if (_model->Get(other).IsOver) _model->Deactivate(other);
    if (!_passes->Find(eventId)) return _model->Deactivate(id);

    TrailPassEventScheme& record = _model->GetScheme(id);
    record.IsOver = true;
    record.Activated = false;
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(id, eventId); ++index) {
        RewardState& state = record.RewardsStates[index];
        state.IsFreeRewardTaken = true;
        state.IsGoldRewardTaken |= _purchases->IsTrailPassPurchased(id);
    }
}

void TrailPassEventObserver::RestartAlerts() {
    for (const std::string& tag : {std::string(ObserverType()), std::string(TaskAlert)}) {
        DeleteAlertSignal alerts({tag});
        alerts.DeleteAll = true;
        _signals->Fire(alerts);
    }
    // The end may have waited for a payment until the next season had begun.
    const auto [id, eventId] = GetRunningEvent();
    if (!_model->Contains(id) || !_passes->Find(eventId)) return;
    _eventsRewardIndex[id] = -1;
    CheckAlert(id, eventId);
}

bool TrailPassEventObserver::HasGoldReward(int eventId, int index) const {
    return index + 1 < std::ssize(_passes->Find(eventId)->Config.Rewards);
}

ItemPairs TrailPassEventObserver::UntakenRewards(int id, int eventId) const {
    const std::vector<PassReward>& levels = _passes->Find(eventId)->Config.Rewards;
    const auto& states = _provider.GetScheme(id).RewardsStates;
    const bool isPurchased = _purchases->IsTrailPassPurchased(id);

    OrderedMap<std::string, int> sums;
    const auto add = [&](int index, bool isGold) {
        for (const auto& [item, count] : _rewards->ItemsOf(TrailPassReward(levels[index], isGold), id, index))
            if (!item.starts_with(TrailPassReward::BoosterPrefix)) SafeAdd(sums, item, count);
    };
    for (int index = 0; index <= _provider.GetEarnedRewardIndex(id, eventId); ++index) {
        const RewardState state = states.GetOr(index);
        if (!state.IsFreeRewardTaken) add(index, false);
        if (isPurchased && !state.IsGoldRewardTaken && HasGoldReward(eventId, index)) add(index, true);
    }
    return {sums.begin(), sums.end()};
}

void TrailPassEventObserver::ReturnBoosters() {
    const auto [id, eventId] = GetRunningEvent();
    const TrailPassPublicScheme* pass = _passes->Find(eventId);
    if (!pass || !_model->Contains(id) || !_purchases->IsTrailPassPurchased(id)) return;

    const auto& states = _provider.GetScheme(id).RewardsStates;
    for (int index = 0; const PassReward& level : pass->Config.Rewards) {
        const bool isTaken = states.GetOr(index++).IsGoldRewardTaken;
        if (isTaken && level.GoldMaterial.starts_with(TrailPassReward::BoosterPrefix) &&
            !_stock->HasItem(level.GoldMaterial))
            _stock->AddItem(level.GoldMaterial, 1, std::string(ObserverType()), true, false);
    }
}

void TrailPassEventObserver::TakeBoosters() {
    for (const auto& [item, scheme] : _items->Content())
        if (const int count = item.starts_with(TrailPassReward::BoosterPrefix) ? _stock->Count(item) : 0; count > 0)
            _stock->TakeItem(item, count, "TuppetPassEnding");
}

}  // namespace Ombrel::Tuppet
