/*
 * Works out its answers from the run's record and the pass's balance, and changes neither.
 * Questions about a mission go through GetTaskByMission, which sees only tasks now in progress.
 * Questions about points scan the reward levels and rely on their being sorted by rising points.
 * Methods that must bear a run without a record check Contains before GetScheme, which throws.
 */
#include "events/game/providers/trailpass_event_public_data_provider.h"

#include "balance/engine/events/trail_passes_public_model.h"
#include "kit/base/log.h"
#include "state/game/events/trail_passes_event_model.h"

namespace Ombrel::Tuppet {

RunningEvent TrailpassEventPublicDataProvider::ActiveEvent() const {
    const auto runs = _records->Events();
    if (runs.empty()) throw std::logic_error("The player has no season pass");

    const auto& [id, record] = *runs.begin();
    return {id, record->EventId};
}

const TrailPassEventScheme& TrailpassEventPublicDataProvider::GetScheme(int id) const { return _records->Get(id); }

const TrailPassTaskPublicScheme* TrailpassEventPublicDataProvider::GetTaskByMission(RunningEvent run,
                                                                                    int missionId) const {
    const TrailPassPublicScheme& pass = _passes->Content().At(run.EventId);
    for (const auto& [taskId, progress] : GetScheme(run.CalendarId).TasksInProgress) {
        const TrailPassTaskPublicScheme* task = pass.FindTask(taskId);
        // A task that the pass has lost is logged and passed over, so the search still reaches the
        // tasks after it.
        if (task && task->Mission.Id == missionId) return task;
        if (!task)
            Log::Error(
                "TrailPassesEventModel :: IsTaskDone() I don't have this task. "
                "CalendarEventId = {0}, eventId = {1}, missionId = {2}",
                run.CalendarId, run.EventId, missionId);
    }
    return nullptr;
}

int TrailpassEventPublicDataProvider::GetEarnedRewardIndex(RunningEvent run) const {
    if (!_records->Contains(run.CalendarId)) return -1;

    const auto isReached = [points = GetScheme(run.CalendarId).Points](const PassReward& level) {
        return level.Points <= points;
    };
    // Levels at 0, 100 and 250 with 120 points give 2 - 1 = 1. The result is also -1 while the
    // points are below the first level, not just when the record is missing.
    return static_cast<int>(std::ranges::count_if(RewardLevels(run.EventId), isReached)) - 1;
}

int TrailpassEventPublicDataProvider::GetGoldRewardIndex(int eventId, std::string_view itemId) const {
    const std::vector<PassReward>& levels = RewardLevels(eventId);
    const auto found = std::ranges::find(levels, itemId, &PassReward::GoldMaterial);
    return found == levels.end() ? -1 : static_cast<int>(found - levels.begin());
}

int TrailpassEventPublicDataProvider::GetMinPointsLevel(RunningEvent run, int points) const {
    if (!_records->Contains(run.CalendarId)) return -1;

    int reached = 0;
    // No early exit: the last level that fits wins, so with levels at 0, 100 and 250, 120 points
    // give 100.
    for (const PassReward& level : RewardLevels(run.EventId))
        if (level.Points <= points) reached = level.Points;
    return reached;
}

int TrailpassEventPublicDataProvider::GetMaxPointsLevel(RunningEvent run, int points) const {
    if (!_records->Contains(run.CalendarId)) return -1;

    const std::vector<PassReward>& levels = RewardLevels(run.EventId);
    // The first level above the points: 250 for 120 points with levels at 0, 100 and 250. From 250
    // points on, this and GetMinPointsLevel both give 250, so whoever divides by their difference
    // must allow for zero.
    for (const PassReward& level : levels)
        if (level.Points > points) return level.Points;
    return levels.empty() ? 0 : levels.back().Points;
}

int TrailpassEventPublicDataProvider::GetPoints(RunningEvent run) const { return _records->GetPoints(run); }

bool TrailpassEventPublicDataProvider::IsTaskDone(RunningEvent run, int missionId) const {
    if (!_records->Contains(run.CalendarId)) return false;

    const TrailPassTaskPublicScheme* task = GetTaskByMission(run, missionId);
    // At finds an entry here, because the task was just found among the keys of TasksInProgress.
    return task && task->Mission.IsParamCumulative(GetScheme(run.CalendarId).TasksInProgress.At(task->Id));
}

bool TrailpassEventPublicDataProvider::WasRewardReceived(RunningEvent run, int missionId) const {
    if (!_records->Contains(run.CalendarId)) return false;

    const TrailPassTaskPublicScheme* task = GetTaskByMission(run, missionId);
    // Covers the current deal only, since the task provider erases the id when it deals the period
    // again.
    return task && std::ranges::count(GetScheme(run.CalendarId).TasksIsDone, task->Id) > 0;
}

const std::vector<PassReward>& TrailpassEventPublicDataProvider::RewardLevels(int eventId) const {
    return _passes->Content().At(eventId).Config.Rewards;
}

}  // namespace Ombrel::Tuppet
