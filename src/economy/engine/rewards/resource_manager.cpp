/*
 * Passes reward and cost signals to the workers and owns what flying icons share: the layer, the
 * scatter settings and the count in the air. Layer and settings are made at first use, not during
 * initialization.
 */
#include "economy/engine/rewards/resource_manager.h"

#include "core/engine/views/canvas_orders.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Engine {

COMPONENT(ResourceManagerConfig)

BootDependencies ResourceManager::Dependencies() const { return DependsOn<RuntimeModelProvider>(); }

// Nothing is loaded here, so no missing picture can keep gains and costs from being booked.
Task<> ResourceManager::InitializeAsync() {
    _subscriptions += _signals->On<RewardSignal>([this](auto& signal) { OnGiveOut(signal); });
    _subscriptions += _signals->On<SpentSignal>([this](auto& signal) { _spentWorker.OnSpent(signal); });
    _subscriptions += _signals->On<ShowSpentSignal>([this](auto& signal) { _spentWorker.OnShowSpent(signal); });
    return {};
}

void ResourceManager::OnGiveOut(const RewardSignal& signal) {
    // The first worker that accepts the signal takes it alone, so the order of the array decides
    // between several. If none accepts, nothing happens.
    for (IRewardWorker* worker : _rewardWorkers)
        if (worker->CanExecute(signal)) return void(Guarded("A reward has failed", [&] { worker->Execute(signal); }));
}

Subscription ResourceManager::FlyRewardCountsSubscribe(std::function<void(int)> observer) {
    return _flyRewardCount.Observe(std::move(observer));
}

const ResourceManagerConfig& ResourceManager::Config() {
    if (_config) return *_config;
    SceneObject* loaded = _templates->Instantiate("FlyResources/ResourceManagerConfig", Layer());
    // Without the template the component is added to the layer itself, with its default values: a
    // scatter of 60 and no ranges for single items.
    _config = (loaded ? *loaded : Layer()).GetOrAdd<ResourceManagerConfig>();
    return *_config;
}

SceneObject& ResourceManager::CreateParentToReward() { return Layer().AddChild("ParentToReward"); }

// All holders share one canvas, so that a shower of icons is drawn in one go.
SceneObject& ResourceManager::Layer() {
    if (_layer) return *_layer;
    _layer = _stage->Root().AddChild("FlyingRewards");
    Canvas& canvas = _layer->Add<Canvas>();
    canvas.SetOrder(CanvasOrder::Effects);
    // The layer lies over the windows and must not catch the touches meant for them.
    canvas.SetTakesPointers(false);
    return *_layer;
}

}  // namespace Ombrel::Engine
