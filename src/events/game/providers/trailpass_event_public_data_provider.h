#pragma once

#include "events/engine/running_events.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {
class TrailPassesPublicModel;
struct PassReward;
struct TrailPassTaskPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class TrailPassesEventModel;
struct TrailPassEventScheme;

/// Answers what the observer and the windows of a season pass ask about its rewards and tasks. `id` is the run's
/// calendar id; a pass that the balance lacks throws `std::logic_error`.
class TrailpassEventPublicDataProvider {
public:
    // These throw `std::logic_error` when there is no such record.

    /// The first run that has a record.
    RunningEvent ActiveEvent() const;
    const TrailPassEventScheme& GetScheme(int id) const;
    /// The task in progress that a mission belongs to; null when there is none.
    const TrailPassTaskPublicScheme* GetTaskByMission(RunningEvent run, int missionId) const;

    // These give -1 for a run without a record, or an item that no level gives.

    /// The last reward level that the player's points reach.
    int GetEarnedRewardIndex(RunningEvent run) const;
    /// The first reward level that gives the item to those who bought the gold track.
    int GetGoldRewardIndex(int eventId, std::string_view itemId) const;
    /// The ends of the progress bar: the points of the level reached, or 0, and those of the next, or of the last.
    int GetMinPointsLevel(RunningEvent run, int points) const;
    int GetMaxPointsLevel(RunningEvent run, int points) const;

    // And these 0 or false.

    int GetPoints(RunningEvent run) const;
    bool IsTaskDone(RunningEvent run, int missionId) const;
    bool WasRewardReceived(RunningEvent run, int missionId) const;

private:
    const std::vector<PassReward>& RewardLevels(int eventId) const;

    Inject<TrailPassesEventModel> _records;
    Inject<TrailPassesPublicModel> _passes;
};

}  // namespace Ombrel::Tuppet
