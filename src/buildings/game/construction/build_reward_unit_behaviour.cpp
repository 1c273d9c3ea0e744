#include "buildings/game/shop/shop_unit_service.h"
#include "core/engine/signals/reward_signal.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

/// Pays what the unit's row of the balance gives for its construction, and moves the unit on at once.
class BuildRewardUnitBehaviour : public TypedUnitBehaviour<BaseSettingsScheme> {
    void Setup() override { Tasks().Start(NextStateAsync()); }

    Task<> NextStateAsync() {
        // While the town loads, no camera tells yet where the icons start.
        co_await Until([this] { return static_cast<bool>(GetStage().GetScenery().MainCamera()); });
        const UnitController& unit = Unit();
        RewardSignal reward(_shop->GetShopData(UnitId()).GetUnitBalanceConfig(unit.Data.Instance, 0).Reward,
                            BehaviourKey());
        reward.AddPosition(MapCamera().WorldToScreen(unit.GetUnitBaseCenterPosition()));
        _signals->Fire(reward);
        GoOn();
    }

    Inject<ShopUnitService> _shop;
};
UNIT_BEHAVIOUR(BuildRewardUnitBehaviour, "BuildReward", Home)

}  // namespace Ombrel::Tuppet
