/*
 * Declares a splash that reports its own end and the pool that plays it, so that the completion
 * callback links the two.
 */
#pragma once

#include "assets/engine/pools/base_playable_with_completion_pool.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/particles/emitter.h"

namespace Ombrel::Tuppet {

/// One splash.
class WaterClickFxView : public Component, public IPlayableWithCompletionCallback {
public:
    void Play(std::function<void()> completeCallback) override;

private:
    // The callback is taken by value because the coroutine keeps its own copy while it waits, long
    // after `Play` has returned.
    Task<> AwaitEnd(std::function<void()> completeCallback);

    /// None of them plays by itself.
    std::vector<Ref<Emitter>> _particles;

    RECORD_FRIEND(WaterClickFxView);
};
RECORD(WaterClickFxView, _particles)

/// Shows a splash at the place of each `WaterInteractionSignal`.
class WaterClickFxController : public BasePlayableWithCompletionPool<WaterClickFxView> {
    void OnStart() override;
    // Gives the pool base the splash set in the record.
    void InitializeFxReference() override { fxRef = _splash; }

    Inject<SignalBus> _signals;
    Ref<WaterClickFxView> _splash;

    RECORD_FRIEND(WaterClickFxController);
};
RECORD_DERIVED(WaterClickFxController, EffectPoolComponent, _splash)

}  // namespace Ombrel::Tuppet
