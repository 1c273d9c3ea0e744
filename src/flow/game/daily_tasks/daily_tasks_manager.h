#pragma once

#include "balance/game/rewards/growing_pay.h"
#include "core/engine/boot/base_async_bootable.h"
#include "flow/engine/quests/mission_index.h"
#include "flow/game/daily_tasks/daily_tasks_window_params.h"
#include "state/game/daily_tasks_model.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {
class BasePlayerModel;
class GameEventSignal;
class PublicModelProvider;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class DailyTasksPublicModel;
class DailyTasksRewardsPublicModel;
class UnitService;
struct DailyTaskPublicScheme;
struct DailyTaskRewardsPublicScheme;

/// Draws a few tasks for each local day, and counts the game events towards them while their building stands in the
/// town that is shown. Collecting all their rewards completes the day, and days in a row complete the week.
///
/// A new day begins when the tasks are first looked at after midnight, by the building's badge too. What was earned and
/// not collected is paid then.
class DailyTasksManager : public BaseAsyncBootable {
public:
    static constexpr auto KeyMechanickTag = "DailyTasksManager";
    static constexpr auto UnitKey = "daily_tasks";

    /// At each event that meets a task, also one that is done already.
    Event<> OnMissionCompleted;
    /// Both after each collected reward, in this order.
    Event<> OnUpdatedContent;
    Event<> OnCollectedReward;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    DailyTasksItemsParams GetDailyTaskItemParams();
    bool IsExistRewardable();
    void OpenWindow(std::function<void()> onClose);

private:
    /// Where the saved progress of an item is now; null when it has gone.
    using FindSaved = std::function<MissionScheme*()>;
    /// Rewards by the ids of their missions.
    using Collected = std::vector<std::pair<int, ItemPairs>>;

    void TryUpdateInitDailyDataPrivate();
    DailyTasksModel::TaskMap GetGenerateNewTasks(int level, int count);
    bool IsUnlocked(const DailyTaskPublicScheme& task) const;
    void UpdateDayAndWeek();
    /// Marks all that can be collected, for the new day that gives it.
    Collected CollectAll();
    ItemPairs RewardOf(const DailyTaskPublicScheme& task) const;
    ItemPairs RewardOfDay();
    ItemPairs RewardOfWeek() const;
    const DailyTaskRewardsPublicScheme& Rewards() const;
    MissionScheme* SavedTask(int taskId);

    void OnEvent(const GameEventSignal& event);
    void HandleMatchingMission(const MissionPublicScheme& mission, int taskId, const GameEventSignal& event);

    TaskItemParams FillDataViewParams(const MissionPublicScheme& mission, const ItemPairs& reward, FindSaved findSaved);
    bool TryCollectReard(int missionId, MissionScheme* saved, const ItemPairs& reward, Vec2 position);
    void Tell(int missionId, const ItemPairs& reward);
    void FireUpdateContent();

    Inject<DailyTasksModel> _model;
    Inject<DailyTasksPublicModel> _tasks;
    Inject<DailyTasksRewardsPublicModel> _rewards;
    Inject<PublicModelProvider> _balance;
    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
    Inject<UnitService> _units;
    Inject<Random> _random;
    GrowingPay _pay;

    MissionIndex _index;
    std::shared_ptr<DailyTasksWindowParams> _windowParams;
    Subscription _events;
};

}  // namespace Ombrel::Tuppet
