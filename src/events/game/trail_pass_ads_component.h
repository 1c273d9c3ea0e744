#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Tuppet {

class TrailPassEventObserver;
class TrailPassPurchaseService;

/// A panel for other windows that offers the trail pass while it can be bought. It looks whenever it is switched on,
/// and when its window asks.
class TrailPassAdsComponent : public Component {
public:
    void UpdateStatus();
    void OnBuyTrailPassClick();

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _gameEvents = {}; }

    Ref<Button> _button;
    Ref<SceneObject> _container;
    Subscription _gameEvents;
    Inject<SignalBus> _signals;
    Inject<TrailPassPurchaseService> _purchases;
    Inject<TrailPassEventObserver> _observer;

    RECORD_FRIEND(TrailPassAdsComponent);
};
RECORD(TrailPassAdsComponent, _button, _container)

}  // namespace Ombrel::Tuppet
