#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/economy_signals.h"

namespace Ombrel::Engine {

/// Keeps a counter of the HUD in sight, and over the windows, while icons fly to it. Over one that doesn't ask for it,
/// the counter is but a picture. When the last icon has landed, the HUD goes back to the state that it was asked to
/// have.
class ResourceHudController : public BaseAsyncBootable, public IDisposable {
public:
    Task<> InitializeAsync() override;
    void Dispose() override { _subscriptions.Clear(); }

    /// Tells how many icons are on their way to the HUD, whenever that changes.
    Subscription FlyCountsSubscribe(std::function<void(int)> observer) { return _counted.On(std::move(observer)); }

private:
    void OnFlight(const StartOrFinishFlyResourceSignal& flight);
    void Lift(ResourceTargetComponent& target);
    bool IsAskedFor(const ResourceTargetComponent& target) const;
    Task<> LowerLater(Ref<ResourceTargetComponent> target);

    int _flycount = 0;
    Event<int> _counted;
    std::optional<HudState> _lastBlockHudState;         // none while the whole HUD is wanted
    std::vector<Ref<ResourceTargetComponent>> _lifted;  // once for each icon that holds it up
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
