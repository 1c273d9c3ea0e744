/*
 * Keeps the board's alert and cloud icon in step with whether a reward waits to be collected.
 * `Check` does all of this: it asks the manager, compares the answer with the last one in
 * `_hasReward`, and acts only on a difference. It runs at the start, at local midnight, when a
 * reward is collected or a mission completed, and when the window calls back. The cloud arrives
 * asynchronously, so `ShowCloudAsync` looks at `_hasReward` again before it adds the icon.
 */
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/time_signals.h"
#include "flow/game/daily_tasks/daily_tasks_manager.h"
#include "hud/game/icons/mechanic_icons.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/sprite_cloud_components.h"

namespace Ombrel::Tuppet {

/// The board of the daily tasks: a tap opens their window, and a cloud and an alert tell of a reward that waits.
class DailyTasksUnitBehaviour : public BaseUnitBehaviour {
public:
    void OnClick() override {
        _tasks->OpenWindow([self = Ref(this)] {
            if (self) self->Check();
        });
    }

private:
    static constexpr auto IconKey = "pencil_and_paper_icon";
    static constexpr auto AlertKey = "dailytask_reward_exists";

    void Init() override {
        On<OnLocalMidnightSignal>([this] { Check(); });
        Keep(_tasks->OnCollectedReward.On([this] { Check(); }));
        Keep(_tasks->OnMissionCompleted.On([this] { Check(); }));
    }

    void Begin() override { Check(); }

    void Release() override {
        if (_cloud) _cloud->RemoveAll(IconKey);
    }

    void Check() {
        if (!_tasks->IsInitialised()) return;
        const bool hasReward = _tasks->IsExistRewardable();
        // `_hasReward` starts empty and an empty optional equals neither answer, so the first
        // check goes on even when nothing waits. After that, two equal answers in a row end here.
        if (std::exchange(_hasReward, hasReward) == hasReward) return;

        _signals->Fire(EndOfAlerts({AlertKey}));
        if (!hasReward) return Release();

        _signals->Fire(LastingAlert({AlertKey}));
        Tasks().Start(ShowCloudAsync());
    }

    Task<> ShowCloudAsync() {
        _cloud = co_await GetCloudAsync<BaseCloudUnitSpriteComponent>("UnitSpriteCloud", [this] { OnClick(); });
        if (!_cloud) _hasReward.reset();  // so that the next check tries again
        // The reward may have been collected during the wait for the cloud, and then no icon is
        // added. If there is no cloud, the reset above has emptied the optional, so the comparison
        // fails and the null `_cloud` isn't touched.
        if (_hasReward == true) _cloud->Add(IconKey, false, "ui_icons");
    }

    std::optional<bool> _hasReward;
    Ref<BaseCloudUnitSpriteComponent> _cloud;
    Inject<DailyTasksManager> _tasks;
};
UNIT_BEHAVIOUR(DailyTasksUnitBehaviour, "DailyTasks", Home)

/// The short cut to the board on the HUD.
struct DailyTasksIconHudController : BaseIconHudController {
    DailyTasksIconHudController() : BaseIconHudController(DailyTasksManager::UnitKey) {}
};
RECORD_DERIVED(DailyTasksIconHudController, BaseIconHudController)
COMPONENT(DailyTasksIconHudController)

}  // namespace Ombrel::Tuppet
