/*
 * Turns a reward signal into items in the stock, under the tag of whatever gave it. The boot
 * dependency holds the subscription back until the runtime models are there.
 */
#include "economy/engine/resource_manager.h"

#include "core/engine/signals/reward_signal.h"
#include "state/engine/runtime_model_provider.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

BootDependencies ResourceManager::Dependencies() const { return DependsOn<RuntimeModelProvider>(); }

Task<> ResourceManager::InitializeAsync() {
    _rewarded = _signals->On<RewardSignal>([this](auto& signal) { OnReward(signal); });
    return {};
}

void ResourceManager::OnReward(const RewardSignal& signal) {
    using enum RewardSignal::Type;
    const bool isPlain = (signal.TypeReward == flyMaterial || signal.TypeReward == chest) &&
                         signal.IsPutToTemporaryStock && signal.RewardUnits.empty();
    // Checked before anything is added, so a refused reward leaves the stock as it was.
    if (!isPlain) throw std::logic_error("Nothing can give this kind of reward, from " + signal.MechanickTag);
    _stock->AddItems(signal.Reward, signal.MechanickTag);
}

}  // namespace Ombrel::Engine
