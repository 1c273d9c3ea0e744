// What "DailyTasksWindow" is given to draw.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Tuppet {

/// One task with its progress and reward, as a `BaseTaskItemView` shows it.
struct TaskItemParams {
    /// The key of a text.
    std::string Title;
    /// In the atlas "ui_icons", "items" or "units". May be empty.
    std::string KeyIcon;
    int ProgressCurrent = 0;
    int ProgressMax = 0;
    bool IsCompleted = false;
    bool IsCollectedReward = false;
    ItemPairs Materials;

    /// Given the point of the screen from which the reward flies. Both may be empty.
    std::function<void(Vec2)> OnCollectReward;
    std::function<void()> OnSearchFind;

    void UpdateSelfStates() { IsCompleted = ProgressCurrent >= ProgressMax; }
    bool IsPossibleToCollectReward() const { return IsCompleted && !IsCollectedReward; }
};

struct DailyTasksItemsParams {
    std::vector<TaskItemParams> DailyTasks;
    TaskItemParams DayTask;
    TaskItemParams WeekTask;
};

struct DailyTasksWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "DailyTasksWindow";

    std::optional<DailyTasksItemsParams> Items;
    /// The items have been replaced.
    Event<> OnUpdatedContent;
};

}  // namespace Ombrel::Tuppet
