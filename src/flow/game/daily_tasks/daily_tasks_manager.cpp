/*
 * Draws the day's tasks, counts game events towards them and pays their rewards. An event reaches
 * the waiting tasks through the index, and a mission that it meets is passed to the model's
 * `Invoke`. Collecting marks the saved mission, then recounts the day and the week, which are
 * missions with rewards of their own. `GetDailyTaskItemParams` and `IsExistRewardable` first begin
 * a new day if one is due and then recount, so what they return fits the current tasks.
 */
#include "flow/game/daily_tasks/daily_tasks_manager.h"

#include "balance/game/progress/daily_tasks_public_model.h"
#include "balance/game/progress/daily_tasks_rewards_public_model.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/halvyn_game_events.h"
#include "flow/engine/quests/base_quests_manager.h"
#include "kit/base/random.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "units/engine/unit_controller.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

// A text to compare with is met once.
int TargetOf(const MissionPublicScheme& mission) { return ParseInt(mission.Value).value_or(1); }

}  // namespace

BootDependencies DailyTasksManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> DailyTasksManager::InitializeAsync() {
    _events = _signals->On<GameEventSignal>([this](auto& event) { OnEvent(event); });
    // The balance may ask for less than it did this morning.
    for (const int id : _model->Tasks().Keys()) {
        const MissionScheme* saved = SavedTask(id);
        // With 4 saved towards 5, a balance that now asks for 4 completes the task here, without
        // waiting for another event.
        if (saved && !saved->Done && saved->Value >= TargetOf((*_tasks)[id]->Mission)) _model->Invoke(id);
    }
    return {};
}

const DailyTaskRewardsPublicScheme& DailyTasksManager::Rewards() const {
    if (const auto* rewards = _rewards->GetDailyTasksRewardsPublicScheme()) return *rewards;
    throw std::runtime_error("The balance has no rewards for the daily tasks");
}

// Null also for a task that the balance no longer has.
MissionScheme* DailyTasksManager::SavedTask(int taskId) {
    DailyTaskScheme* task = _model->Tasks().Find(taskId);
    // Only the first saved mission is used. A result that is not null also proves that the balance
    // has the task, and callers dereference `(*_tasks)[id]` relying on that.
    return task && !task->Missions.empty() && (*_tasks)[taskId] ? &task->Missions.begin()->second : nullptr;
}

// ---- A new day

void DailyTasksManager::TryUpdateInitDailyDataPrivate() {
    // Read before the player's next midnight is set, because the model is given this moment
    // further down, not the new one.
    const int due = _player->TimeMomentToNextDailyUpdate();
    if (!_model->IsNeedCalculate() && _time->LocalTime() < due) return;

    // The rewards are read off the old tasks, so this has to come before the model receives the
    // new ones.
    const Collected earned = CollectAll();
    // As many tasks are drawn as the day's target asks for: a target of 3 draws 3, or fewer if
    // fewer are available.
    DailyTasksModel::TaskMap tasks = GetGenerateNewTasks(_player->Level(), TargetOf(Rewards().DayTask));
    _player->SetLocalNextMidnightUpdate();
    _model->UpdateCalculatedData(std::move(tasks), due);

    // The rewards are merged into one signal: 10 and 15 of the same item are given as 25. `Tell`
    // still reports each mission with its own reward, also an empty one.
    OrderedMap<std::string, int> sums;
    for (const auto& [missionId, reward] : earned)
        for (const auto& [item, count] : reward) SafeAdd(sums, item, count);
    if (!sums.empty())
        _signals->Fire(
            RewardSignal({sums.begin(), sums.end()}, KeyMechanickTag).SetMaterialTitle({"dailytasks:finished"}));
    for (const auto& [missionId, reward] : earned) Tell(missionId, reward);
}

DailyTasksManager::Collected DailyTasksManager::CollectAll() {
    Collected earned;
    const auto collect = [&](const MissionPublicScheme& mission, MissionScheme* saved, const ItemPairs& reward) {
        if (!saved || !saved->IsPossibleToCollectReward()) return;
        saved->IsCollectedReward = true;
        earned.emplace_back(mission.Id, reward);
    };
    for (const int id : _model->Tasks().Keys())
        if (const DailyTaskPublicScheme* task = (*_tasks)[id]) collect(task->Mission, SavedTask(id), RewardOf(*task));

    // The last task completes the day, and the day may complete the week.
    UpdateDayAndWeek();
    // The recount above may just have completed the day. Its reward is then taken in this same
    // pass, as is the week's.
    collect(Rewards().DayTask, &_model->DayTask(), RewardOfDay());
    collect(Rewards().WeekTask, &_model->WeekTask(), RewardOfWeek());
    return earned;
}

DailyTasksModel::TaskMap DailyTasksManager::GetGenerateNewTasks(int level, int count) {
    // Each available task gets a random lot, and the lowest lots win. Lots of 0.7, 0.2 and 0.5 for
    // the tasks 1, 2 and 3 with a count of 2 draw the tasks 2 and 3.
    std::vector<std::pair<float, int>> lots;
    for (const auto& [id, task] : _tasks->Content())
        if (task.LevelAvailable <= level && IsUnlocked(task)) lots.emplace_back(_random->Range(0.f, 1.f), id);
    std::ranges::stable_sort(lots, {}, &std::pair<float, int>::first);

    DailyTasksModel::TaskMap drawn;
    // A negative count draws nothing, and a count above the number of lots takes them all.
    for (const auto& [lot, id] : lots | std::views::take(std::max(count, 0))) drawn.Set(id, DailyTaskScheme::For(id));
    return drawn;
}

bool DailyTasksManager::IsUnlocked(const DailyTaskPublicScheme& task) const {
    const auto isInState = [&](const auto& unit) { return unit->State() == task.StateToUnlock; };
    // A task that names no unit is open. Otherwise one unit in the wanted state is enough, and a
    // town without such a unit keeps the task locked.
    return !task.UnitToUnlock || std::ranges::any_of(_units->GetInstants(*task.UnitToUnlock), isInState);
}

void DailyTasksManager::UpdateDayAndWeek() {
    MissionScheme& day = _model->DayTask();
    MissionScheme& week = _model->WeekTask();
    // The week's value can be left out, since it changes below only together with `day.Done`.
    // Comparing avoids a save at each look at the tasks.
    const auto before = std::tuple(day.Value, day.Done, week.Done);

    // Counted afresh rather than added to, so any number of calls gives the same value.
    day.Value = static_cast<int>(std::ranges::count_if(_model->Tasks().Keys(), [this](int id) {
        const MissionScheme* task = SavedTask(id);
        // Nobody can do one that the balance no longer has.
        return !task || task->IsCollectedReward;
    }));
    // `day.Done` lets the week grow once for a completed day, however often the recount runs.
    if (!day.Done && day.Value >= TargetOf(Rewards().DayTask)) {
        day.Done = true;
        ++week.Value;
    }
    if (week.Value >= TargetOf(Rewards().WeekTask)) week.Done = true;
    if (before != std::tuple(day.Value, day.Done, week.Done)) _model->UpdateSave();
}

// ---- Counting

void DailyTasksManager::OnEvent(const GameEventSignal& event) {
    // A friend's town has one, too.
    if (_units->GetInstants(UnitKey).empty()) return;
    // The index expects a range of missions. A task has a single one, so it is shown as a span of
    // length 1 without a copy.
    const auto missionsOf = [](const DailyTaskPublicScheme& task) { return std::span(&task.Mission, 1); };
    for (const int id : _index.Waiting(event.Eventname, *_tasks, _model->Tasks(), missionsOf)) {
        const MissionPublicScheme& mission = (*_tasks)[id]->Mission;
        // Caught for each task, so that one faulty mission does not keep the event from the
        // others.
        try {
            if (mission.IsSatisfyingFilter(event.GetAll())) HandleMatchingMission(mission, id, event);
        } catch (const std::exception& error) {
            Log::Error("Task: {0} Mission {1} {2}{3} {4}StackTrace: {5}", id, mission.Id, "\n", error.what(), "\n", "");
        }
    }
}

void DailyTasksManager::HandleMatchingMission(const MissionPublicScheme& mission, int taskId,
                                              const GameEventSignal& event) {
    // An event that lacks the mission's parameter gives 1, so a cumulative mission then counts the
    // event itself.
    const EventValue value = event.GetAll().GetOr(ParseEnum<EventParams>(mission.Param).value_or(EventParams::none), 1);
    bool isMet = false;
    // The two comparisons judge this event alone, while a cumulative mission adds to its saved
    // progress: 4 saved and a value of 3 meet a target of 7. A value that is no count adds 1.
    if (mission.Func == LogicFunction::EQUAL)
        isMet = FilterExtension::IsParamEqual(value, mission.Value);
    else if (mission.Func == LogicFunction::MOREOREQUAL)
        isMet = FilterExtension::IsParamMoreOrEqual(value, mission.Value);
    else if (mission.Func == LogicFunction::CUMULATIVE)
        isMet = _model->Inc(taskId, AsCount(value).value_or(1)) >= TargetOf(mission);
    else
        Log::Error("Unknown logic function: {0}", std::to_underlying(mission.Func));
    if (!isMet) return;

    _model->Invoke(taskId);
    OnMissionCompleted.Fire();
}

// ---- Showing and paying

bool DailyTasksManager::IsExistRewardable() {
    TryUpdateInitDailyDataPrivate();
    // Comes after the new day, so that the tasks counted are the ones just drawn.
    UpdateDayAndWeek();
    const auto isReady = [](const MissionScheme* saved) { return saved && saved->IsPossibleToCollectReward(); };
    return std::ranges::any_of(_model->Tasks(), [&](const auto& task) { return isReady(SavedTask(task.first)); }) ||
           isReady(&_model->DayTask()) || isReady(&_model->WeekTask());
}

DailyTasksItemsParams DailyTasksManager::GetDailyTaskItemParams() {
    TryUpdateInitDailyDataPrivate();
    UpdateDayAndWeek();

    DailyTasksItemsParams items;
    for (const int id : _model->Tasks().Keys()) {
        // Leaves out a task that the balance has dropped, which also makes the dereference below
        // valid.
        if (!SavedTask(id)) continue;
        const DailyTaskPublicScheme& task = *(*_tasks)[id];
        // The callback looks the progress up by id when it is used. A pointer kept from now could
        // outlive its task, since a new day replaces the tasks.
        items.DailyTasks.push_back(
            FillDataViewParams(task.Mission, RewardOf(task), [this, id] { return SavedTask(id); }));
    }

    items.DayTask = FillDataViewParams(Rewards().DayTask, RewardOfDay(), [this] { return &_model->DayTask(); });
    items.WeekTask = FillDataViewParams(Rewards().WeekTask, RewardOfWeek(), [this] { return &_model->WeekTask(); });
    return items;
}

ItemPairs DailyTasksManager::RewardOf(const DailyTaskPublicScheme& task) const {
    return _pay.Of(task.Reward, task.GrowsFrom, _player->Level());
}

ItemPairs DailyTasksManager::RewardOfDay() {
    // A day that is done counts in the streak already, and still shows its own reward.
    const std::vector<ItemPairs>& days = Rewards().RewardsWeekDay;
    // With 3 days complete, the current day shows entry 3. Completing it raises the week to 4, and
    // subtracting 1 keeps entry 3.
    const int day = _model->WeekTask().Value - (_model->DayTask().Done ? 1 : 0);
    // Checked before the clamp, whose upper bound would be -1 for an empty list. A streak longer
    // than the list stays at the last entry.
    if (days.empty()) return {};
    return _pay.Of(days[std::clamp<int>(day, 0, std::ssize(days) - 1)], Rewards().GrowsFrom, _player->Level());
}

ItemPairs DailyTasksManager::RewardOfWeek() const {
    return _pay.Of(Rewards().FinalReward, Rewards().GrowsFrom, _player->Level());
}

TaskItemParams DailyTasksManager::FillDataViewParams(const MissionPublicScheme& mission, const ItemPairs& reward,
                                                     FindSaved findSaved) {
    // The finder must not return null at this point; the caller has already skipped tasks without
    // saved progress.
    const MissionScheme& saved = *findSaved();
    const int target = TargetOf(mission);
    // A comparing mission that is done with a saved value of 0 shows 1 of 1. The reward is copied
    // into the callback, so the amount shown is the amount paid, even if the player's level rises
    // meanwhile.
    return {.Title = mission.Title(),
            .KeyIcon = mission.Icon.empty() ? TargetIconKey(mission, *_balance) : mission.Icon,
            // A mission that compares is done without ever having counted.
            .ProgressCurrent = saved.Done ? std::max(saved.Value, target) : saved.Value,
            .ProgressMax = target,
            .IsCompleted = saved.Done,
            .IsCollectedReward = saved.IsCollectedReward,
            .Materials = reward,
            .OnCollectReward = [this, id = mission.Id, reward, findSaved](Vec2 position) {
                TryCollectReard(id, findSaved(), reward, position);
            }};
}

bool DailyTasksManager::TryCollectReard(int missionId, MissionScheme* saved, const ItemPairs& reward, Vec2 position) {
    // A second tap, or an item whose task has gone with the old day, gives nothing.
    if (!saved || !saved->IsPossibleToCollectReward()) return false;
    // Marked and saved before the reward is announced, so a listener that tries to collect again
    // is refused.
    saved->IsCollectedReward = true;
    _model->UpdateSave();

    // Before anything can begin a new day, which would break the streak of a day that is not counted yet.
    UpdateDayAndWeek();

    _signals->Fire(RewardSignal(reward, KeyMechanickTag, RewardViewParams{.Position = position}));
    Tell(missionId, reward);
    // Nothing may read `reward` after this. It can belong to the callback of an item, and the
    // items are replaced here.
    FireUpdateContent();
    OnCollectedReward.Fire();
    return true;
}

// Sent when a reward is given, by hand or at a new day, and not when the mission is met.
void DailyTasksManager::Tell(int missionId, const ItemPairs& reward) {
    _signals->Fire(GameEventSignal(HalvynGameEvents::DailyTaskCompleted)
                       .Add(EventParams::ID, missionId)
                       .Add(EventParams::ItemsGet, reward));
}

void DailyTasksManager::FireUpdateContent() {
    // Null until the window is first asked for. The items are replaced before either event fires,
    // so listeners draw the new ones.
    if (_windowParams) {
        _windowParams->Items = GetDailyTaskItemParams();
        _windowParams->OnUpdatedContent.Fire();
    }
    OnUpdatedContent.Fire();
}

void DailyTasksManager::OpenWindow(std::function<void()> onClose) {
    // One object serves all requests: a window that is open or waiting keeps the one that it was given.
    if (!_windowParams) _windowParams = std::make_shared<DailyTasksWindowParams>();
    _windowParams->Items = GetDailyTaskItemParams();
    _windowParams->OnClose = std::move(onClose);
    _signals->Fire(OpenWindowSignal{DailyTasksWindowParams::WindowName, _windowParams});
}

}  // namespace Ombrel::Tuppet
