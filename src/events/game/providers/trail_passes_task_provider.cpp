/*
 * Deals tasks by rotating a queue that is kept in the run's record. The backlog holds task ids. A
 * deal takes the first ones of a period's type, enters them in TasksInProgress with progress 0 and
 * moves them to the backlog's end. Level and balance changes are applied to the backlog first, and
 * deals then draw from it, so it has to be filled before the first deal. The renewal times in the
 * same record decide when a period is dealt anew.
 */
#include "events/game/providers/trail_passes_task_provider.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "core/engine/time/time_manager.h"
#include "state/engine/player/level_available.h"
#include "state/game/events/trail_passes_event_model.h"

namespace Ombrel::Tuppet {

namespace {

struct Period {
    TaskType Type;
    int AmountOfTasksScheme::* Amount;
};

// Ties each period to the balance field with its number of tasks. The loops below run over this
// table, so a period without a row would be neither dealt nor renewed.
constexpr Period Periods[] = {
    {TaskType::day1, &AmountOfTasksScheme::Day1},
    {TaskType::day3, &AmountOfTasksScheme::Day3},
    {TaskType::week, &AmountOfTasksScheme::Week},
    {TaskType::month, &AmountOfTasksScheme::Month},
};

}  // namespace

void TrailPassesTaskProvider::GenerateTaskBacklog(RunningEvent run) {
    std::vector<int>& backlog = _records->GetScheme(run.CalendarId).TasksBacklog;
    // Ids already queued are skipped and keep their place, so a repeated call neither doubles a
    // task nor upsets the rotation.
    for (const TrailPassTaskPublicScheme& task : Pass(run.EventId).Tasks)
        if (task.IsOpenTo(_player->Level()) && std::ranges::count(backlog, task.Id) == 0) backlog.push_back(task.Id);
}

void TrailPassesTaskProvider::RemoveUnavailableTasks(RunningEvent run) {
    const TrailPassPublicScheme& pass = Pass(run.EventId);
    std::erase_if(_records->GetScheme(run.CalendarId).TasksBacklog, [&](int taskId) {
        const TrailPassTaskPublicScheme* task = pass.FindTask(taskId);
        return !task || !task->IsOpenTo(_player->Level());
    });
}

void TrailPassesTaskProvider::RegenerateTaskBacklog(RunningEvent run) {
    RemoveUnavailableTasks(run);
    GenerateTaskBacklog(run);
}

void TrailPassesTaskProvider::CreateTasksInProgress(RunningEvent run) {
    const AmountOfTasksScheme& amounts = Pass(run.EventId).Config.AmountOfTasks;
    for (const Period& period : Periods) CreateTaskInProgress(run, period.Type, amounts.*period.Amount);
}

void TrailPassesTaskProvider::CreateTaskInProgress(RunningEvent run, TaskType taskType, int capacity) {
    // Comes first because a short backlog can deal the very same task again; it then starts at 0
    // and can be paid once more.
    RemoveTasksInProgress(run, taskType);
    for (const int taskId : GetTasksFromBacklog(run, taskType, capacity))
        _records->GetScheme(run.CalendarId).TasksInProgress.Set(taskId, 0);
}

void TrailPassesTaskProvider::RemoveTasksInProgress(RunningEvent run, TaskType taskType) {
    const TrailPassPublicScheme& pass = Pass(run.EventId);
    TrailPassEventScheme& record = _records->GetScheme(run.CalendarId);

    for (const int taskId : record.TasksInProgress.Keys()) {
        const TrailPassTaskPublicScheme* task = pass.FindTask(taskId);
        // A lost task has no type left to compare, so it goes with whichever period is dealt
        // first.
        if (task && task->Type != EnumText(taskType)) continue;
        record.TasksInProgress.Remove(taskId);
        // If the id stayed here, the task would count as paid the next time it is dealt.
        std::erase(record.TasksIsDone, taskId);
    }
}

std::vector<int> TrailPassesTaskProvider::GetTasksFromBacklog(RunningEvent run, TaskType taskType, int capacity) {
    const TrailPassPublicScheme& pass = Pass(run.EventId);
    std::vector<int>& backlog = _records->GetScheme(run.CalendarId).TasksBacklog;

    std::vector<int> taken;
    for (const int taskId : backlog) {
        const TrailPassTaskPublicScheme* task = pass.FindTask(taskId);
        // With the backlog 1 (day1), 2 (week), 3 (day1), 4 (day1), a capacity of 2 for day1 takes
        // 1 and 3 and leaves 2, 4, 1, 3; the next deal takes 4 and 1. A capacity of zero or less
        // takes nothing.
        if (std::ssize(taken) < capacity && task && task->Type == EnumText(taskType)) taken.push_back(taskId);
    }

    // A loop of its own, since changing the backlog while walking through it would invalidate the
    // iteration.
    for (const int taskId : taken) {
        std::erase(backlog, taskId);
        backlog.push_back(taskId);
    }
    return taken;
}

void TrailPassesTaskProvider::ReplaceLostTasks(RunningEvent run) {
    const TrailPassPublicScheme& pass = Pass(run.EventId);
    const auto isLost = [&](int taskId) { return !pass.FindTask(taskId); };
    if (std::ranges::none_of(_records->Get(run.CalendarId).TasksInProgress.Keys(), isLost)) return;

    RegenerateTaskBacklog(run);
    TrailPassEventScheme& record = _records->GetScheme(run.CalendarId);
    // Has to happen before the count below, which uses the result of FindTask without a null
    // check.
    record.TasksInProgress.RemoveIf([&](const auto& task) { return isLost(task.first); });
    std::erase_if(record.TasksIsDone, isLost);
    // Those that go on come last in the backlog, or one of them would be dealt again in place of another.
    std::ranges::stable_partition(record.TasksBacklog,
                                  [&](int taskId) { return !record.TasksInProgress.Contains(taskId); });
    for (const Period& period : Periods) {
        const auto isOfPeriod = [&](int taskId) { return pass.FindTask(taskId)->Type == EnumText(period.Type); };
        const auto left = std::ranges::count_if(record.TasksInProgress.Keys(), isOfPeriod);
        // With an amount of 3 and 2 tasks left, 1 is dealt. If the balance has lowered the amount
        // to 1, this gives -1 and nothing is dealt; the surplus task stays until its period is
        // renewed.
        const int lacking = pass.Config.AmountOfTasks.*period.Amount - static_cast<int>(left);
        for (const int taskId : GetTasksFromBacklog(run, period.Type, lacking))
            record.TasksInProgress.TryAdd(taskId, 0);
    }
}

void TrailPassesTaskProvider::ResetTime(int id, int startDate) {
    for (const Period& period : Periods) {
        // Added in 64 bits and clamped, as a late start plus a period could overflow an int.
        const int renewal = ClampToInt(std::int64_t{startDate} + std::to_underlying(period.Type));
        _records->GetScheme(id).ResetTime.Set(EnumText(period.Type), renewal);
    }
}

void TrailPassesTaskProvider::ResetTime(int id, TaskType taskType) {
    const std::int64_t now = _time->CurrentTime();
    const int length = std::to_underlying(taskType);
    int& renewal = _records->GetScheme(id).ResetTime[EnumText(taskType)];
    // The second modulo keeps this within 0 to length - 1 even if the renewal lies ahead of now.
    // For day1, a renewal at 100000 and now at 300000 give 27200, so the next is 359200, three
    // whole days after the old one. Exactly on a renewal it is 0, and a full period follows.
    const std::int64_t sinceLast = ((now - renewal) % length + length) % length;
    renewal = ClampToInt(now + length - sinceLast);
}

void TrailPassesTaskProvider::TryToRegenerateTasksInProgress(RunningEvent run) {
    for (const Period& period : Periods) {
        // One that lies further ahead than a period was set on a day when the clock was wrong.
        const std::int64_t left =
            std::int64_t{_records->Get(run.CalendarId).ResetTime.GetOr(EnumText(period.Type))} - _time->CurrentTime();
        // Both ends count as valid: ResetTime may set a renewal exactly one period ahead, and that
        // must not cause another deal in the next frame.
        if (left >= 0 && left <= std::to_underlying(period.Type)) continue;
        // One deal is made however many periods have passed in the meantime.
        CreateTaskInProgress(run, period.Type, Pass(run.EventId).Config.AmountOfTasks.*period.Amount);
        ResetTime(run.CalendarId, period.Type);
    }
}

const TrailPassTaskPublicScheme* TrailPassesTaskProvider::GetTaskPublicScheme(int taskId, int eventId) const {
    // Uses Find rather than Pass, which throws for an unknown pass.
    const TrailPassPublicScheme* pass = _passes->Find(eventId);
    return pass ? pass->FindTask(taskId) : nullptr;
}

const TrailPassPublicScheme& TrailPassesTaskProvider::Pass(int eventId) const { return _passes->Content().At(eventId); }

}  // namespace Ombrel::Tuppet
