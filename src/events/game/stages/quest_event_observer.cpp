/*
 * Turns ordinary play into quest progress and progress into rewards. Game signals reach
 * ProgressHandler, which raises a task's progress; a stage that is crossed waits until the player
 * collects it, and its points feed the currency that opens the base class's ladder. For each task
 * the record holds the progress made and the progress last viewed, and a stage waits while the
 * first covers more stages than the second. KeepCollectedStages has to run before the two are
 * compared, as the balance may have changed since the save.
 */
#include "events/game/stages/quest_event_observer.h"

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "balance/game/progress/levels_balance_public_model.h"
#include "events/game/stages/quest_event_window_params.h"
#include "events/game/stages/stage_rewards.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {
namespace {

// Counts the stages up to the first that asks for more than `progress`, so they must stand in
// rising order of points. With stages at 10, 20 and 30, a progress of 20 gives 2 and 5 gives 0.
// The count is also the index of the next stage to reach.
int ReachedStages(const std::vector<TaskStageScheme>& stages, int progress) {
    const auto further = std::ranges::find_if(stages, [=](const auto& stage) { return stage.Points > progress; });
    return static_cast<int>(further - stages.begin());
}

}  // namespace

std::vector<QuestEventTaskPublicScheme> QuestEventObserver::GetSortedTasksList() const {
    const auto place = [&](const QuestEventTaskPublicScheme& task) {
        // This test comes first: a task past its last stage still belongs on top while a stage of
        // it waits. The sort is stable, so tasks of equal place keep the balance's order.
        if (_data.IsTaskDone(task.Mission.Id)) return 0;
        const int progress = PrivateScheme().TasksStates.GetOr(task.Id, 0);
        return ReachedStages(task.Stages, progress) < static_cast<int>(task.Stages.size()) ? 1 : 2;
    };
    std::vector<QuestEventTaskPublicScheme> tasks = PublicScheme().Tasks;
    std::ranges::stable_sort(tasks, {}, place);
    return tasks;
}

const std::vector<TaskStageScheme>& QuestEventObserver::StagesOf(int taskId) const {
    return std::ranges::find(PublicScheme().Tasks, taskId, &QuestEventTaskPublicScheme::Id)->Stages;
}

// ---- From the start to the end

std::unique_ptr<BaseEventProgressHandler> QuestEventObserver::InstantiateEventHandler() {
    auto handler = std::make_unique<ProgressHandler>(*this);
    // The caller owns the handler; this pointer only lets the observer reach it later, as
    // OpenWindow does.
    _handler = handler.get();
    return handler;
}

void QuestEventObserver::OnInitialized() {
    for (const RunningEvent run : GetRunnedEvents())
        if (const QuestEventPublicScheme* event = _events->Find(run.EventId)) KeepCollectedStages(*event, run);
    // PublicScheme throws for an event that the balance lacks, so this is checked before anything
    // is read through `_data`.
    if (!_events->Find(GetRunningEvent().EventId) || _data.Completed()) return;
    const auto waits = [this](const auto& task) { return _data.IsTaskDone(task.Mission.Id); };
    if (std::ranges::any_of(PublicScheme().Tasks, waits)) RaiseAlert(TaskAlert);
}

void QuestEventObserver::KeepCollectedStages(const QuestEventPublicScheme& event, RunningEvent run) {
    QuestEventScheme& record = _model->GetScheme(run.CalendarId);
    for (const QuestEventTaskPublicScheme& task : event.Tasks) {
        int* seen = record.LastViewedTasksStates.Find(task.Id);
        if (!seen) continue;
        // Earlier versions have not counted them.
        record.CollectedStages.TryAdd(task.Id, ReachedStages(task.Stages, *seen));
        const int collected = std::min(record.CollectedStages.At(task.Id), static_cast<int>(task.Stages.size()));
        // Say one stage was collected and 12 was seen. If the stages now stand at 5 and 12, this
        // cap gives 11, so the second waits to be collected. If they stand at 15 and 30, the floor
        // below lifts 12 to 15, so the first is not paid again.
        if (collected < std::ssize(task.Stages)) *seen = std::min(*seen, task.Stages[collected].Points - 1);
        if (collected > 0) *seen = std::max(*seen, task.Stages[collected - 1].Points);
        record.TasksStates[task.Id] = std::max(record.TasksStates[task.Id], *seen);
    }
}

// Credits the stages that still wait when the run ends. With stages at 10, 20 and 30 paying 1, 2
// and 3, a viewed mark of 10 and a progress of 30 give 2 + 3 = 5. The points are only returned:
// TryFinishEvent adds them to the stock's count.
int QuestEventObserver::CollectPoints(const QuestEventPublicScheme& event, RunningEvent run) {
    QuestEventScheme& record = _model->GetScheme(run.CalendarId);
    int points = 0;
    for (const QuestEventTaskPublicScheme& task : event.Tasks) {
        const int reached = ReachedStages(task.Stages, record.TasksStates.GetOr(task.Id, 0));
        for (int stage = ReachedStages(task.Stages, record.LastViewedTasksStates.GetOr(task.Id, 0)); stage < reached;
             ++stage)
            points += task.Stages[stage].Reward;
        record.CollectedStages.Set(task.Id, reached);
    }
    // Stands after the loop, which needs the old marks; a second call then finds nothing to add.
    record.LastViewedTasksStates = record.TasksStates;
    return points;
}

void QuestEventObserver::CloseWindows(const QuestEventPublicScheme& event) {
    // The theme comes from the event passed in, since WindowName() reads the running one and
    // throws while there is none.
    _signals->Fire(CloseWindowSignal{QuestEventWindowParams::WindowName(event.Theme)});
}

std::string QuestEventObserver::GetPreviewWindowPrefabName(Preview preview, int /*eventId*/) const {
    return Format("QuestEvent/{0}QuestEventWindow", EnumText(preview));
}

void QuestEventObserver::OpenWindow(RunningEvent run) {
    const EventPublicScheme* entry = GetPublicEventScheme(run.CalendarId);
    // The parameters below are read from the running event, so a request for another run is
    // dropped.
    if (!entry || GetRunningEvent() != run) return;
    DropAlerts(InfoAlert());
    if (_data.Completed()) return _handler->OnCompletedAllStages();
    if (!PrivateScheme().WindowOpened) _model->GetScheme(run.CalendarId).WindowOpened = true;

    auto params = std::make_shared<QuestEventWindowParams>();
    params->Tasks = GetSortedTasksList();
    params->PublicScheme = PublicScheme();
    params->EndDate = entry->EndDate;
    params->Data = PrivateScheme();
    params->Weight = std::numeric_limits<int>::max();
    _signals->Fire(OpenWindowSignal{WindowName(), std::move(params)});
}

// ---- DataProvider

int QuestEventObserver::DataProvider::Points() const { return _owner._stock->Count(Currency()); }

int QuestEventObserver::DataProvider::PrevPoints() const {
    // The first stage starts at 0. With stages at 10 and 25 and the first one taken,
    // CurrentStage() is 1 and this gives 10.
    const int stage = CurrentStage();
    return stage > 0 ? _owner.PublicScheme().Config.Rewards.at(stage - 1).Points : 0;
}

ItemPairs QuestEventObserver::DataProvider::GetStageReward(RunningEvent run, int index) const {
    // Looks the event up by the run, not through PublicScheme, so that the end of an event can
    // still ask. Drawn items come before the fixed ones.
    const QuestEventRewardConfig& stage = _owner._events->Find(run.EventId)->Config.Rewards.at(index);
    ItemPairs reward;
    if (!stage.RewardTemplate.empty())
        reward = RewardOfStage(*_owner._model, *_rewards, run, index, stage.RewardTemplate);
    reward.insert(reward.end(), stage.Reward.begin(), stage.Reward.end());
    return reward;
}

const QuestEventTaskPublicScheme* QuestEventObserver::DataProvider::GetTaskByMission(int missionId) const {
    const auto& tasks = _owner.PublicScheme().Tasks;
    const auto found = std::ranges::find(tasks, missionId, [](const auto& task) { return task.Mission.Id; });
    return found != tasks.end() ? &*found : nullptr;
}

bool QuestEventObserver::DataProvider::IsTaskDone(int missionId) const {
    const QuestEventTaskPublicScheme* task = GetTaskByMission(missionId);
    if (!task) return false;
    const QuestEventScheme& record = _owner.PrivateScheme();
    // Compares stages, not raw progress: with stages at 10 and 20, a move from 10 to 12 leaves
    // nothing to collect. A task without an entry counts as 0.
    return ReachedStages(task->Stages, record.LastViewedTasksStates.GetOr(task->Id, 0)) <
           ReachedStages(task->Stages, record.TasksStates.GetOr(task->Id, 0));
}

int QuestEventObserver::DataProvider::GetCountFieldCoeff() const {
    return _levels->GetBalanceByLevel(_owner.PrivateScheme().StartedLevel).FieldCount;
}

int QuestEventObserver::DataProvider::GetAvOrderCoeff() const {
    return _levels->GetBalanceByLevel(_owner.PrivateScheme().StartedLevel).AverageOrder;
}

// ---- ProgressHandler

std::optional<std::span<const EventMissionScheme>> QuestEventObserver::ProgressHandler::GetMissions(int eventId) const {
    const QuestEventPublicScheme* event = _owner._events->Find(eventId);
    if (!event) return std::span<const EventMissionScheme>();
    // Filled on the first request only. The span stays valid when other events are added, since a
    // map does not move its entries.
    const auto [entry, isNew] = _missions.try_emplace(event);
    if (isNew)
        for (const QuestEventTaskPublicScheme& task : event->Tasks) {
            EventMissionScheme& mission = entry->second.emplace_back();
            mission.Id = task.Mission.Id;
            mission.EventName = task.Mission.EventName;
            mission.Filter = task.Mission.Filter;
        }
    return entry->second;
}

void QuestEventObserver::ProgressHandler::OnImplementMission(const EventMissionScheme& mission, RunningEvent run,
                                                             const GameEventSignal& signal) {
    if (!FilterExtension::Satisfy(mission.Filter, signal.GetAll())) return;
    const QuestEventTaskPublicScheme* task = _owner._data.GetTaskByMission(mission.Id);
    if (!task) return;

    const EventValue* amount = signal.GetAll().Find(EventParams::Amount);
    // A signal without an amount, or with one that is not an int, counts as one.
    const int* count = amount ? std::get_if<int>(amount) : nullptr;
    _owner._model->IncrementTask(run.CalendarId, task->Id, count ? *count : 1);
    if (_owner._data.IsTaskDone(mission.Id)) _owner.RaiseAlert(TaskAlert);
}

void QuestEventObserver::ProgressHandler::CollectTask(int taskId, Vec2 place) {
    if (!_owner.HasRunningEvent()) return;
    const std::vector<TaskStageScheme>& stages = _owner.StagesOf(taskId);
    const QuestEventScheme& record = _owner.PrivateScheme();
    const int progress = record.TasksStates.GetOr(taskId, 0);
    // One call pays one stage. With stages at 10, 20 and 30, a viewed mark of 0 and a progress of
    // 25, the first call moves the mark to 10 and the second to 25; a third returns. The mark
    // moves before the reward is fired, so a stage is not paid twice.
    const int stage = ReachedStages(stages, record.LastViewedTasksStates.GetOr(taskId, 0));
    const int reached = ReachedStages(stages, progress);
    if (stage >= reached) return;

    // A later stage that is reached as well stays to be collected.
    OnTaskRewardRecieved(taskId, stage + 1 < reached ? stages[stage].Points : progress);
    _owner._signals->Fire(
        RewardSignal(_owner.PublicScheme().Currency, stages[stage].Reward, "QuestEvent").AddPosition(place));
}

void QuestEventObserver::ProgressHandler::OnTaskRewardRecieved(int taskId, int progress) {
    if (!_owner.HasRunningEvent()) return;
    const int run = _owner.GetRunningEvent().CalendarId;
    _owner._model->SetViewedTaskProgress(run, taskId, progress);
    // KeepCollectedStages relies on this count when the stages' points have changed.
    _owner._model->GetScheme(run).CollectedStages.Set(taskId, ReachedStages(_owner.StagesOf(taskId), progress));
    // One alert serves all tasks, so it goes only when none of them waits.
    const auto waits = [this](const auto& task) { return _owner._data.IsTaskDone(task.Mission.Id); };
    if (std::ranges::none_of(_owner.PublicScheme().Tasks, waits)) _owner.DropAlerts(TaskAlert);
}

Task<> QuestEventObserver::ProgressHandler::CongratulateAsync() {
    return OpenAfterAllClosed(*_owner._signals, "QuestEvent/QuestEventCompletedWindow");
}

}  // namespace Ombrel::Tuppet
