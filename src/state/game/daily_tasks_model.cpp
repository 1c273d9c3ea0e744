/*
 * Starts each day with a new set of tasks, carrying the streak over or breaking it, and then
 * counts progress and completion on the first mission of a task.
 */
#include "state/game/daily_tasks_model.h"

#include "state/engine/progress/progress_records.h"

namespace Ombrel::Tuppet {

void DailyTasksModel::UpdateCalculatedData(TaskMap tasks, int moment) {
    Data().Tasks = std::move(tasks);
    Data().LastCalculatedNextTime = moment;
    // Comes before the check of the day: a full week resets both counters, so the day no longer
    // counts as done below.
    TryFinishWeek();
    // A completed day clears only its own counter and leaves the streak in WeekTask; otherwise
    // both go.
    if (DayTask().Done)
        ClearDayTask();
    else
        ResetProgress();
    UpdateSave();
}

int DailyTasksModel::Inc(int taskId, int count) {
    MissionScheme* mission = MissionOf(taskId);
    if (!mission) return 0;
    const int value = AddTo(mission->Value, count);
    SetKeyDirty(&Scheme::Tasks);
    return value;
}

bool DailyTasksModel::Invoke(int taskId) {
    MissionScheme* mission = MissionOf(taskId);
    if (!mission) return false;
    mission->Done = true;
    // This call sets only the first mission, so a task with several may still be unfinished.
    const bool isTaskDone = AreAllDone(Tasks().At(taskId).Missions);
    SetKeyDirty(&Scheme::Tasks);
    return isTaskDone;
}

void DailyTasksModel::TryFinishWeek() {
    if (WeekTask().Done) ResetProgress();
}

void DailyTasksModel::UpdateSave() {
    SetKeysDirty(&Scheme::Tasks, &Scheme::LastCalculatedNextTime, &Scheme::DayTask, &Scheme::WeekTask);
}

MissionScheme* DailyTasksModel::MissionOf(int taskId) {
    DailyTaskScheme* task = Tasks().Find(taskId);
    return task && !task->Missions.empty() ? &task->Missions.begin()->second : nullptr;
}

}  // namespace Ombrel::Tuppet
