/*
 * Builds the tasks page as a row of blocks, one for each task type of the pass, and fills each
 * block with that type's tasks in progress. Switching the page on rebuilds the blocks, fills them
 * and then starts a playback that scrolls to the blocks with newly finished tasks and plays these
 * in turn. The map of shown progress belongs to the page and is handed down to the items, so it
 * survives the rebuilding and tells them what is new. A block's countdown refreshes its content
 * when it runs out.
 */
#include "features/event_windows/game/trail_pass/trail_pass_task_subwindow_controller.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "events/game/trail_pass/trail_pass_event_observer.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {

COMPONENT(TasksController)
COMPONENT(OneDayTasksController)
COMPONENT(TrailPassTaskSubwindowController)

// ---- The tasks of a period

void TasksController::Initialize(RunningEvent run, const std::string& taskType, ShownTaskProgress& shown) {
    _run = run;
    _taskType = taskType;
    _shown = &shown;
    _timerTransform->SetName(taskType + "_timer");
    for (SceneObject* scene : _rest->Children()) scene->SetActive(scene->Name() == taskType);
}

// The old items go first, since releasing them sends off points that are still waiting. The method
// also serves as the refresh, so it has to work on a block that is already filled.
void TasksController::InitializeContent() {
    DestroyTasks();
    CreateTasks();
    StartTimer();
    InitializeDescriptionText();
}

void TasksController::Dispose() {
    DestroyTasks();
    _timer.Stop();
}

// The pointers lead into the pass's scheme, not into copies. The list stays empty if the pass is
// not found or another run has taken the place of this one, as the record would then belong to a
// different run.
std::vector<TasksController::ShownTask> TasksController::PeriodTasks() const {
    std::vector<ShownTask> shown;
    const TrailPassPublicScheme* pass = _passes->Find(_run.EventId);
    if (!pass || _observer->GetRunningEvent().CalendarId != _run.CalendarId) return shown;
    const TrailPassEventScheme& record = _observer->DataProvider().GetScheme(_run.CalendarId);
    for (const auto& [taskId, progress] : record.TasksInProgress) {
        const auto* task = pass->FindTask(taskId);
        if (!task || task->Type != _taskType) continue;
        // What was paid stays done, also where the balance has come to ask for more.
        const bool isPaid = std::ranges::count(record.TasksIsDone, taskId) > 0;
        // The largest int is above or equal to any goal. If a task was paid at 10 and now asks for
        // 15, it still shows as done, because the item cuts the number down to its goal.
        shown.push_back({task, isPaid ? std::numeric_limits<int>::max() : progress});
    }
    return shown;
}

void TasksController::CreateTasks() {
    for (const auto& [task, progress] : PeriodTasks()) {
        SceneObject& view = CopyOf(_trailPassTaskItemToInstance->Object(), *_contentContainer, true);
        view.SetName(Format("Task{0}", task->Id));
        auto& item = *view.Get<TrailPassTaskItem>();
        item.Initialize(*task, progress, *_shown);
        _tasks.emplace_back(item);
    }
}

void TasksController::DestroyTasks() {
    // The list is emptied before the items are released, so nothing reached from there finds an
    // item that is about to go.
    for (const auto& item : std::exchange(_tasks, {})) {
        item->Release();
        item->Object().Destroy();
    }
}

// The items are part of the template and are filled again instead of copied. With three items and
// two tasks, the third item is hidden.
void OneDayTasksController::CreateTasks() {
    const std::vector<ShownTask> shown = PeriodTasks();
    for (std::size_t index = 0; index < _tasks.size(); ++index) {
        _tasks[index]->Object().SetActive(index < shown.size());
        if (index < shown.size()) _tasks[index]->Initialize(*shown[index].Task, shown[index].Progress, *_shown);
    }
}

void TasksController::InitializeDescriptionText() {
    static const OrderedMap<std::string, std::string> Titles{
        {"day3", "tasks_title"}, {"week", "task_for_the_week"}, {"month", "task_for_the_month"}};
    if (_descriptionTxt) _descriptionTxt->SetTextKey(Titles.GetOr(_taskType, "Daily_quests"));
}

void TasksController::StartTimer() {
    const std::optional<TrailPassEventDataParams> run = _observer->GetCurrentEventData();
    if (!run || run->CalendarEventId != _run.CalendarId) return;
    const std::int64_t renewal = _observer->DataProvider().GetScheme(_run.CalendarId).ResetTime.GetOr(_taskType);
    // The tasks end with their renewal or with the run, whichever is sooner. With now at 1000,
    // renewal at 5000 and the run's end at 4000, the countdown lasts 3000 seconds.
    const int end = ClampToInt(std::min(renewal, run->EndDate.UnixSeconds()));
    const int now = _time->CurrentTime();
    _timer.Start(
        now, end - now, [this](int left) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true)); },
        nullptr, [this] { Tasks().Start(RefreshAsync()); });
}

Task<> TasksController::RefreshAsync() {
    co_await Delay(1);
    // The tick comes before the rebuilding, so that the tasks and the next renewal time are read
    // from the record as the tick leaves it. InitializeContent then starts the countdown again.
    _observer->Tick();
    InitializeContent();
}

bool TasksController::HasCompletedTasks() const {
    return std::ranges::any_of(_tasks, [](const auto& item) { return item->TaskCompleted(); });
}

Task<> TasksController::PlayRewardAnimation() {
    // A refresh may replace the items meanwhile.
    for (const Ref<TrailPassTaskItem>& item : std::vector(_tasks)) {
        if (!item || !item->TaskCompleted()) continue;
        item->ProcessAnimation();
        // The wait also ends when the item is destroyed, or else a refresh in the middle of the
        // animation would hold up the playback for good.
        co_await Until([&] { return !item || !item->IsPlaying(); });
    }
}

// ---- The page

void TrailPassTaskSubwindowController::SetActive(bool value) {
    Subwindow::SetActive(value);
    // Runs on opening as well as on closing, so switching on a page that is already on does not
    // double its blocks.
    CloseHook();
    if (!value) return;
    CreateTaskControllers();
    // The items must exist before the playback starts, because CheckTasks asks them at once
    // whether they have completed tasks.
    for (const auto& block : _taskControllers) block->InitializeContent();
    _playback.Start(CheckTasks());
}

void TrailPassTaskSubwindowController::CloseHook() {
    // The playback stops first, as it holds references to the blocks destroyed below.
    _playback.Clear();
    for (const auto& block : std::exchange(_taskControllers, {})) {
        block->Dispose();
        block->Object().Destroy();
    }
}

void TrailPassTaskSubwindowController::CreateTaskControllers() {
    const TrailPassPublicScheme* pass = _passes->Find(_run.EventId);
    if (!pass) return;
    std::set<std::string> periods;
    for (const TrailPassTaskPublicScheme& task : pass->Tasks) {
        // The first task of a type makes its block, so blocks stand in the order in which their
        // types first appear. Tasks of day1, day1 and week give two blocks.
        if (!periods.insert(task.Type).second) continue;
        const auto& source = task.Type == "day1" ? _oneDayTasksControllerToInstance : _tasksControllerToInstance;
        SceneObject& view = CopyOf(source->Object(), *_containerForTaskContainers, true);
        view.SetName(task.Type);
        _taskControllers.emplace_back(view.Get<TasksController>());
        _taskControllers.back()->Initialize(_run, task.Type, _tasksStatus);
    }
}

Task<> TrailPassTaskSubwindowController::CheckTasks() {
    std::vector<Ref<TasksController>> completed = _taskControllers;
    std::erase_if(completed, [](const auto& block) { return !block->HasCompletedTasks(); });
    if (completed.empty()) co_return;
    co_await Delay(1);
    for (const auto& block : completed) {
        co_await ScrollToTaskController(*block);
        co_await block->PlayRewardAnimation();
    }
}

// Brings the middle of the block to the middle of the viewport, as far as the content allows. A
// block at 1500 with pivot 0 and width 600 has its middle at 1800. With the content starting at 0
// and a viewport of 1000, the goal is 1300. From offset 0 that takes 1300 / 2500 = 0.52 seconds,
// while a way of 250 would be raised from 0.1 to 0.2.
Task<> TrailPassTaskSubwindowController::ScrollToTaskController(TasksController& block) {
    constexpr float UnitsInASecond = 2500, ShortestSeconds = 0.2f;
    const CanvasRect& area = *block.Object().Get<CanvasRect>();
    const float middle = block.Object().LocalPosition().X + (0.5f - area.Pivot().X) * area.Size().X;
    const float start = _scroll->Content()->Area().Min.X;
    const Vec2 goal = _scroll->Clamped({middle - start - _scroll->ViewportSize().X / 2, 0});
    const float way = std::abs(goal.X - _scroll->Offset().X);
    if (way > 1) co_await _scroll->MoveTo(goal, std::max(ShortestSeconds, way / UnitsInASecond));
}

}  // namespace Ombrel::Tuppet
