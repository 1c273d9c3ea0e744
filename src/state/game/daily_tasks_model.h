#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/progress/mission_scheme.h"

namespace Ombrel::Tuppet {

struct DailyTaskScheme {
    /// A new task has one fresh mission, under the task's own id.
    static DailyTaskScheme For(int taskId) { return {.Missions = {{taskId, MissionScheme()}}}; }

    OrderedMap<int, MissionScheme> Missions;
};
RECORD(DailyTaskScheme, Missions)

struct DailyTasksScheme {
    /// 0 until tasks have been drawn for the first time.
    int LastCalculatedNextTime = 0;
    OrderedMap<int, DailyTaskScheme> Tasks;
    MissionScheme DayTask;
    MissionScheme WeekTask;
};
RECORD(DailyTasksScheme, LastCalculatedNextTime, Tasks, DayTask, WeekTask)

/// Today's tasks, and the streak of days on which all were done. After changing progress in place, call `UpdateSave`.
class DailyTasksModel : public BaseRuntimeModel<DailyTasksScheme> {
public:
    using TaskMap = OrderedMap<int, DailyTaskScheme>;

    std::string_view DataName() const override { return "dailytasks"; }

    TaskMap& Tasks() { return Data().Tasks; }
    /// Counts the task rewards that were collected today.
    MissionScheme& DayTask() { return Data().DayTask; }
    /// Counts the completed days in a row.
    MissionScheme& WeekTask() { return Data().WeekTask; }

    bool IsNeedCalculate() const { return Data().LastCalculatedNextTime == 0; }

    /// Begins a new day with these tasks. A day that was not completed breaks the streak; a full week starts over.
    void UpdateCalculatedData(TaskMap tasks, int moment);

    /// Counts progress and gives the new value; 0 for a task that is not among today's.
    int Inc(int taskId, int count);

    /// Sets the task's mission done, and tells whether the whole task is.
    bool Invoke(int taskId);

    // These three mark nothing.
    void ClearDayTask() { DayTask() = {}; }
    void ResetProgress() { DayTask() = WeekTask() = {}; }
    void TryFinishWeek();

    void UpdateSave();

private:
    MissionScheme* MissionOf(int taskId);
};

}  // namespace Ombrel::Tuppet
