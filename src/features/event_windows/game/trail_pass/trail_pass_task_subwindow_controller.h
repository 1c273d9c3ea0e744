#pragma once

#include "core/engine/time/countdown.h"
#include "features/event_windows/game/trail_pass/trail_pass_task_item.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "state/engine/events/running_event.h"
#include "ui/components/engine/subwindows/subwindow.h"
#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Engine {
class TimeConvertUtil;
class TrailPassesPublicModel;
struct TrailPassPublicScheme;
struct TrailPassTaskPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassEventObserver;

/// The tasks of one period, and the time until they are replaced. To the tutorial it is the period's name.
class TasksController : public Component, public IUITutorialTarget {
public:
    /// `id` is the run's calendar id, and `taskType` the period.
    void Initialize(RunningEvent run, const std::string& taskType, ShownTaskProgress& shown);
    void InitializeContent();
    void Dispose();

    bool HasCompletedTasks() const;
    /// One task after the other.
    Task<> PlayRewardAnimation();

    std::string Key() const override { return _taskType; }
    bool UpdatePosition() const override { return true; }

protected:
    struct ShownTask {
        const TrailPassTaskPublicScheme* Task;
        int Progress;
    };
    /// Those of the period that are in progress.
    std::vector<ShownTask> PeriodTasks() const;

    virtual void CreateTasks();
    virtual void DestroyTasks();

    std::vector<Ref<TrailPassTaskItem>> _tasks;
    ShownTaskProgress* _shown = nullptr;

private:
    void InitializeDescriptionText();
    void StartTimer();
    Task<> RefreshAsync();

    Ref<TrailPassTaskItem> _trailPassTaskItemToInstance;
    Ref<SceneObject> _contentContainer;
    Ref<Label> _timerText;
    Ref<SceneObject> _timerTransform;
    Ref<Label> _descriptionTxt;  // may be missing
    /// Pictures for the empty part of the board. The one that has the name of the period shows.
    Ref<SceneObject> _rest;

    RunningEvent _run;
    std::string _taskType;
    Countdown _timer;
    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassEventObserver> _observer;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(TasksController);
};
RECORD(TasksController, (_tasks, "tasks"), _trailPassTaskItemToInstance, _contentContainer, _timerText, _timerTransform,
       _descriptionTxt, _rest)

/// Fills the items that its template has, and hides those left over.
class OneDayTasksController : public TasksController {
    void CreateTasks() override;
    void DestroyTasks() override {}
};
RECORD_DERIVED(OneDayTasksController, TasksController)

/// The tasks page of the trail pass's window, with a block for each period. It plays out what was finished since it was
/// last shown; the points themselves were credited when that happened.
class TrailPassTaskSubwindowController : public Subwindow {
public:
    /// Before it is switched on.
    void SetData(RunningEvent run) { _run = run; }
    void SetActive(bool value) override;

private:
    void CreateTaskControllers();
    void CloseHook();
    Task<> CheckTasks();
    Task<> ScrollToTaskController(TasksController& block);

    Ref<ScrollView> _scroll;
    Ref<SceneObject> _containerForTaskContainers;
    Ref<TasksController> _tasksControllerToInstance;
    Ref<TasksController> _oneDayTasksControllerToInstance;

    RunningEvent _run;
    std::vector<Ref<TasksController>> _taskControllers;
    ShownTaskProgress _tasksStatus;
    TaskScope _playback;
    Inject<TrailPassesPublicModel> _passes;

    RECORD_FRIEND(TrailPassTaskSubwindowController);
};
RECORD_DERIVED(TrailPassTaskSubwindowController, Subwindow, _scroll, _containerForTaskContainers,
               _tasksControllerToInstance, _oneDayTasksControllerToInstance)

}  // namespace Ombrel::Tuppet
