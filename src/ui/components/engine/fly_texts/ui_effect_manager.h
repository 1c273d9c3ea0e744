#pragma once

#include "core/engine/signals/hud_signals.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class Stage;
}

namespace Ombrel::Engine {

class IAssetService;

/// Answers each `ShotFlyTextSignal` with a short message of its own, from the start of the game on. The messages lie
/// in a layer over the HUD and the windows, and take no taps. They leave when a window is asked for.
class UIEffectManager : public IInitializable {
public:
    static constexpr auto DefaultTemplate = "FlyResources/DefaultFlyText";

    void Initialize() override;

private:
    void OnGameStarted();
    Task<> ShowFlyTextAsync(ShotFlyTextSignal request);
    void OnWindowRequested();

    Inject<SignalBus> _signals;
    Inject<IAssetService> _assetService;
    Inject<Stage> _stage;

    Ref<SceneObject> _layer;
    Subscription _gameStarted;
    double _lastShown = 0;
    Subscription _requests;
    Subscription _windows;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
