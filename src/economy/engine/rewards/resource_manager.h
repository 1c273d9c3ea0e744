#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "economy/engine/rewards/window_reward_workers.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/observable.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// The directions in which the pieces of one item scatter.
struct MaterialRewardConfig {
    std::string MaterialID;
    float MinX = -1;
    float MaxX = 1;
    float MinY = -1;
    float MaxY = 1;
};
RECORD_KEYS(MaterialRewardConfig, (MaterialID, "materialID"), (MinX, "minX"), (MaxX, "maxX"), (MinY, "minY"),
            (MaxY, "maxY"))

struct ResourceManagerConfig : Component {
    /// Pieces appear as far from their source as the screen's width divided by this.
    float Scatter = 60;
    std::vector<MaterialRewardConfig> RewardConfig;
};
RECORD_KEYS(ResourceManagerConfig, (Scatter, "scatter"), (RewardConfig, "rewardConfig"))

/// The one receiver of `RewardSignal` and `SpentSignal`. When the signal returns to its sender, the gain is recorded or
/// the cost taken; what follows on the screen is only the picture of it. A cost that cannot be taken ends the deed with
/// an error; a reward that fails is logged, and the deed goes on.
class ResourceManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    Engine::RewardWorker& RewardWorker() { return _rewardWorker; }
    Engine::MoneyboxRewardWorker& MoneyboxRewardWorker() { return _moneyboxRewardWorker; }
    Engine::SpentWorker& SpentWorker() { return _spentWorker; }

    /// The observer hears the number of reward icons in the air, at once and at every change.
    Subscription FlyRewardCountsSubscribe(std::function<void(int)> observer);

    // ---- For the workers

    const ResourceManagerConfig& Config();

    /// A new object over the HUD and the windows, which the caller has to destroy.
    SceneObject& CreateParentToReward();
    void ChangeFlyRewardCount(int change) { _flyRewardCount.Set(_flyRewardCount.Get() + change); }

private:
    void OnGiveOut(const RewardSignal& signal);
    SceneObject& Layer();

    Inject<Stage> _stage;
    Inject<ViewTemplates> _templates;
    Ref<SceneObject> _layer;
    Ref<ResourceManagerConfig> _config;
    Observable<int> _flyRewardCount;

    Engine::RewardWorker _rewardWorker;
    Engine::MoneyboxRewardWorker _moneyboxRewardWorker;
    ChestRewardWorker _chestRewardWorker;
    MaterialRewardWorker _materialRewardWorker;
    std::array<IRewardWorker*, 4> _rewardWorkers{&_rewardWorker, &_moneyboxRewardWorker, &_chestRewardWorker,
                                                 &_materialRewardWorker};
    Engine::SpentWorker _spentWorker;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
