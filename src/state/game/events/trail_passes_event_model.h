#pragma once

#include "state/engine/events/base_events_model.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

struct RewardState {
    bool IsFreeRewardTaken = false;
    bool IsGoldRewardTaken = false;
};
RECORD(RewardState, IsFreeRewardTaken, IsGoldRewardTaken)

struct TrailPassEventScheme : BaseEventScheme {
    /// As `BaseCompetitionEventScheme`.
    TrailPassEventScheme() { Activated = true; }
    TrailPassEventScheme(int eventId, std::string type) : BaseEventScheme{eventId, std::move(type)} {}

    int Points = 0;

    /// The highest reward index that was taken on each track. Only `RewardsStates` tells whether a given one was.
    int TakenFreeRewardIndex = -1;
    int TakenGoldRewardIndex = 0;
    OrderedMap<int, RewardState> RewardsStates;

    /// The tasks on offer, with their progress.
    OrderedMap<int, int> TasksInProgress;
    /// Those of them whose points were paid.
    std::vector<int> TasksIsDone;
    /// All tasks that are open to the player's level, in the order in which they will be dealt.
    std::vector<int> TasksBacklog;
    /// Unix seconds at which the tasks of each period are renewed.
    OrderedMap<std::string, int> ResetTime{{"day1", 0}, {"day3", 0}, {"week", 0}, {"month", 0}};

    /// The player was about to pay for this pass, and nobody knows yet how that has ended.
    bool IsPaymentOpen = false;
};
RECORD_DERIVED(TrailPassEventScheme, BaseEventScheme, TakenFreeRewardIndex, TakenGoldRewardIndex, RewardsStates,
               TasksIsDone, TasksInProgress, TasksBacklog, ResetTime, Points, IsPaymentOpen)
RECORD(BasePrivateEventsScheme<TrailPassEventScheme>, Events)

/// The player's season passes. `TrailPassesTaskProvider` deals their tasks.
class TrailPassesEventModel : public BaseEventsModel<TrailPassEventScheme> {
public:
    std::string_view DataName() const override { return "trailpass"; }

    int GetPoints(RunningEvent run) const;

    // These do nothing for a run without a record.

    void TakeFreeReward(int id, int index);
    void TakeGoldReward(int id, int index);
    /// Turns the "ExtraPoints" that have reached the warehouse into points of this pass.
    void CheckExtraPoints(int id);

    // These throw `std::logic_error` for one.

    /// Gives the new progress. A task that has none yet begins at 0.
    int IncrementTask(int id, int task, int missionWeight);
    /// Pays a task's points.
    void GiveRewardByTask(int id, int task, int points);

private:
    Inject<IStockModel> _stock;
};

}  // namespace Ombrel::Tuppet
