/*
 * Keeps the points, task progress and taken rewards of a trail pass. Points come from completed
 * tasks and from extra points held in the stock. Taking rewards and checking extra points do
 * nothing for an id without a record, while the task methods go straight to the record.
 */
#include "state/game/events/trail_passes_event_model.h"

#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

namespace {

constexpr const char* ExtraPointsItem = "ExtraPoints";
constexpr const char* MechanicTag = "TrailPass";

// Widens before adding, so a sum beyond the range of int is clamped; the total is changed in place
// and returned.
int Add(int& total, int amount) { return total = ClampToInt(std::int64_t{total} + amount); }

}  // namespace

int TrailPassesEventModel::GetPoints(RunningEvent run) const {
    const TrailPassEventScheme* pass = Find(run);
    return pass ? pass->Points : 0;
}

void TrailPassesEventModel::TakeFreeReward(int id, int index) {
    if (!Contains(id)) return;

    TrailPassEventScheme& pass = GetScheme(id);
    // Holds the highest index taken: reward 2 taken after reward 5 leaves it at 5, and only the
    // flag below tells of reward 2.
    pass.TakenFreeRewardIndex = std::max(pass.TakenFreeRewardIndex, index);
    pass.RewardsStates[index].IsFreeRewardTaken = true;
}

void TrailPassesEventModel::TakeGoldReward(int id, int index) {
    if (!Contains(id)) return;

    TrailPassEventScheme& pass = GetScheme(id);
    // Tracked apart from the free rewards, so taking one kind at an index leaves the other
    // untouched.
    pass.TakenGoldRewardIndex = std::max(pass.TakenGoldRewardIndex, index);
    pass.RewardsStates[index].IsGoldRewardTaken = true;
}

void TrailPassesEventModel::CheckExtraPoints(int id) {
    // Only what is held can be taken: counting what is still pending too would pay it at every call.
    const int count = _stock->Count(ExtraPointsItem);
    if (count <= 0 || !Contains(id)) return;

    // The same count is credited and taken from the stock; without the taking, the next call would
    // credit it again.
    Add(GetScheme(id).Points, count);
    _stock->TakeItem(ExtraPointsItem, count, MechanicTag, true);
}

int TrailPassesEventModel::IncrementTask(int id, int task, int missionWeight) {
    return Add(GetScheme(id).TasksInProgress[task], missionWeight);
}

void TrailPassesEventModel::GiveRewardByTask(int id, int task, int points) {
    TrailPassEventScheme& pass = GetScheme(id);
    Add(pass.Points, points);
    pass.TasksIsDone.push_back(task);
}

}  // namespace Ombrel::Tuppet
