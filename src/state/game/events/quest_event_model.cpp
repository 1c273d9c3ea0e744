/*
 * Adds to a task's progress in the event's record, and stores what the player last saw of it.
 */
#include "state/game/events/quest_event_model.h"

namespace Ombrel::Tuppet {

int QuestEventModel::IncrementTask(int id, int task, int missionWeight) {
    int& progress = GetScheme(id).TasksStates[task];
    // The sum is made in 64 bits, so 2147483647 plus 5 is clamped instead of overflowing.
    return progress = ClampToInt(std::int64_t{progress} + missionWeight);
}

void QuestEventModel::SetViewedTaskProgress(int id, int task, int progress) {
    GetScheme(id).LastViewedTasksStates.Set(task, progress);
}

}  // namespace Ombrel::Tuppet
