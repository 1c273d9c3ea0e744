#pragma once

#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class TimeManager;
class TrailPassesPublicModel;
struct TrailPassPublicScheme;
struct TrailPassTaskPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassesEventModel;

/// The periods after which tasks are renewed. Each value is the period's length in seconds; its name is the type of
/// its tasks.
enum class TaskType { day1 = 86400, day3 = 3 * day1, week = 7 * day1, month = 28 * day1 };
ENUM_NAMES(TaskType, day1, day3, week, month)

/// Deals the tasks of a season pass. The pass's observer calls
/// - `GenerateTaskBacklog`, `ResetTime` with the start of the run and `CreateTasksInProgress` when the pass begins,
/// - `ReplaceLostTasks` at each start of the game,
/// - `RegenerateTaskBacklog` at each level-up,
/// - `TryToRegenerateTasksInProgress` every frame.
///
/// `id` is the run's calendar id. A run without a record, or a pass that the balance lacks, throws `std::logic_error`.
class TrailPassesTaskProvider {
public:
    /// Adds the tasks that are open to the player's level to the end of the backlog.
    void GenerateTaskBacklog(RunningEvent run);
    /// Drops from the backlog what is no longer open to that level, or no longer in the pass.
    void RemoveUnavailableTasks(RunningEvent run);
    /// First drops, then adds.
    void RegenerateTaskBacklog(RunningEvent run);

    /// Deals all periods.
    void CreateTasksInProgress(RunningEvent run);
    /// Replaces the tasks of one period by the next ones of the backlog.
    void CreateTaskInProgress(RunningEvent run, TaskType taskType, int capacity);
    /// Forgets the progress of one period's tasks and that they were paid; likewise of tasks that the pass has lost.
    void RemoveTasksInProgress(RunningEvent run, TaskType taskType);
    /// The first tasks of a period. They move to the end of the backlog, so that others are dealt next time.
    std::vector<int> GetTasksFromBacklog(RunningEvent run, TaskType taskType, int capacity);

    /// Deals others in place of those that the pass has lost.
    void ReplaceLostTasks(RunningEvent run);

    /// Lets all periods begin at these Unix seconds.
    void ResetTime(int id, int startDate);
    /// Moves a period's renewal by whole periods to the next that lies ahead.
    void ResetTime(int id, TaskType taskType);

    /// Deals anew each period whose renewal has passed.
    void TryToRegenerateTasksInProgress(RunningEvent run);

    /// Null when there is no such pass or task.
    const TrailPassTaskPublicScheme* GetTaskPublicScheme(int taskId, int eventId) const;

private:
    const TrailPassPublicScheme& Pass(int eventId) const;

    Inject<TrailPassesPublicModel> _passes;
    Inject<TrailPassesEventModel> _records;
    Inject<TimeManager> _time;
    Inject<ILevelAvailable> _player;
};

}  // namespace Ombrel::Tuppet
