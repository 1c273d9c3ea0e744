#pragma once

#include "kit/base/inject.h"
#include "kit/base/signal_bus.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {
class BasePlayerModel;
class TrailPassesPublicModel;
struct TrailPassPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ITrailPassEventObserver;

/// A panel for other windows that offers the trail pass while it can be bought. Its window calls `UpdateStatus` before
/// it opens.
class TrailPassAdsComponent : public Component {
public:
    void UpdateStatus();
    void OnBuyTrailPassClick();

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _gameEvents = {}; }
    const TrailPassPublicScheme* PassForSale() const;

    Ref<Button> _button;
    Ref<SceneObject> _container;
    Subscription _gameEvents;
    Inject<SignalBus> _signals;
    Inject<BasePlayerModel> _player;
    Inject<TrailPassesPublicModel> _passes;
    Inject<ITrailPassEventObserver> _observer;  // may be missing

    RECORD_FRIEND(TrailPassAdsComponent);
};
RECORD(TrailPassAdsComponent, _button, _container)

}  // namespace Ombrel::Tuppet
