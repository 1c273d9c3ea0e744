// What the town sees of the market: the faces above it, and its cart.
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/view_links.h"
#include "units/engine/clouds/base_cloud_unit_component.h"

namespace Ombrel::Engine {
class AmbientRandom;
class SpriteAtlasManager;
class UnitController;
class UnitsManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The portraits of the customers who can be served. Its tap area follows the row.
class MarketCloudUnitComponent : public BaseCloudUnitComponent {
public:
    /// Names in "ui_icons". It opens with a new list, and closes with an empty one.
    void SetSprites(const std::vector<std::string>& spriteIds);
    void RemoveAllItems();
    void Clear();
    void OnReleased() override;

private:
    /// Switched off. The second child of each copy shows the portrait.
    Ref<SceneObject> _itemTemplate;
    Ref<SceneObject> _itemsParent;

    std::vector<std::string> _spriteIds;
    std::vector<Ref<SceneObject>> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(MarketCloudUnitComponent);
};
RECORD_DERIVED(MarketCloudUnitComponent, BaseCloudUnitComponent, _itemTemplate, _itemsParent)

/// The cart while it stops at the market. Its animator rests in "Idle", and the clip behind the trigger "Play" has to
/// call `OnComplete`.
class MarketAnimationController : public Component {
public:
    Event<> OnAnimationComplete;

    SceneObject& Car() const { return *_car; }
    void SetSpeed(float speed) { _animator->SetSpeed(speed); }
    void PlayCarAnimation();
    /// Without `OnAnimationComplete`.
    void Stop();
    void OnComplete();

private:
    void OnEnable() override { OnComplete(); }

    Ref<StateAnimator> _animator;
    Ref<SceneObject> _car;
    bool _isPlaying = false;

    RECORD_FRIEND(MarketAnimationController);
};
RECORD(MarketAnimationController, _animator, _car)

/// The round of the one cart: in from the town's edge, a stop at the market, out again, and so on.
class MarketCartLoop : public Referable {
public:
    /// `beforeArrival` is called each time a cart is due, and says whether it may come.
    MarketCartLoop(UnitController& market, std::function<bool()> beforeArrival);

    /// These two take the place of whatever the cart was doing.
    void Restart();
    void PlayStop();
    void Stop();

private:
    void CreateInCarActor();
    void InCarComplete();
    void CreateOutCarActor();
    void Drive(Vec2Int from, Vec2Int to, void (MarketCartLoop::*onArrival)());

    UnitController& _market;
    std::function<bool()> _beforeArrival;
    Ref<MarketAnimationController> _animation;
    Subscription _animationComplete;
    Inject<SignalBus> _signals;
    Inject<UnitsManager> _units;
    Inject<AmbientRandom> _random;
};

}  // namespace Ombrel::Tuppet
