// The route map, `ExtraLocation/TradingPostLocation`: the trading post, five destinations, and the carts between them.
#pragma once

#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "features/trade/game/trading_post/trading_post_cart_controller.h"
#include "kit/scene/world/sprite_view.h"
#include "map/engine/extra_locations/base_extra_location_controller.h"
#include "map/engine/extra_locations/extra_location_unit_controller.h"
#include "map/engine/paths/vertex_path_creator.h"

namespace Ombrel::Engine {
class AmbientRandom;
class HintCloudsManager;
class IWindowManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct TradingPostUnitParams : ExtraLocationUnitParams {
    std::function<void(const std::string& id)> OnClick;
};

/// A place with its road from the trading post. One that has a lock is pale until it is bought.
class TradingPostStatePointController : public ExtraLocationUnitController<TradingPostUnitParams> {
public:
    void Initialize(TradingPostUnitParams params) override;
    void OnClick() override;
    void PlayOpenAnimation();

    /// Without its callbacks. The trading post's own point has no road.
    TradingPostCartController::CartParams Road() const;

private:
    /// From 0 for a closed place to 1 for an open one.
    void ShowOpenness(float share);

    Ref<VertexPathCreator> _pathCreator;
    Ref<TradingPostRoutePointAnimationsProvider> _routePointAnimationsProvider;
    Ref<SpriteView> _lockIcon;
    float _fadeOutDuration = 0.5f;
    Color transparent{1, 1, 1, 0.5f};
    Color lockColor{1, 1, 1, 0.8f};

    Tween _opening;

    RECORD_FRIEND(TradingPostStatePointController);
};
RECORD_DERIVED(TradingPostStatePointController, ExtraLocationPoint, _pathCreator, _routePointAnimationsProvider,
               _lockIcon, _fadeOutDuration, transparent, lockColor)

/// Rocks the boats on the map's sea.
class TradingPostMapShips : public Component {
    void OnEnable() override;
    void OnDisable() override;

    std::vector<Ref<SceneObject>> shipSprites;
    /// The largest angle, and the seconds of one swing.
    float _offset = 5;
    float duration = 2;

    std::vector<Tween> _shipStaggeringTweens;
    Inject<AmbientRandom> _random;

    RECORD_FRIEND(TradingPostMapShips);
};
RECORD(TradingPostMapShips, shipSprites, _offset, duration)

/// Draws the behaviour's state, follows its events, and hands it the taps on places.
class TradingPostLocationController : public BaseExtraLocationController<TradingPostUnitBehaviour> {
public:
    /// The name of a value is the point's id, and the destination's name in the balance.
    enum class States { TradingPost, Alabama, Texas, Virginia, Florida, Massachusetts };

    struct StateData {
        States Id{};
        Ref<TradingPostStatePointController> View;
    };

    void Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) override;
    std::vector<IExtraLocationUnit*> GetUnits() const override;

private:
    using OrderState = TradingPostOrder::OrderState;

    void BuildPoints();
    void BuildCarts();
    /// Null for a destination that the map lacks.
    TradingPostStatePointController* PointOf(std::string_view id) const;
    TradingPostOrder& OrderOf(int cart) const { return *_owner->Data().Orders.at(cart); }
    TradingPostCartController& CartOf(int cart);
    /// As it stands at home, also while it is still on its way there.
    void ShowCart(int cart);
    void StartCart(int cart);

    void OnOrderStateChanged(int cart, OrderState state);
    /// The map outlasts its window until the curtain has come, and what a tap opened then would be left over the town.
    bool TakesTaps() const;
    void OnCartClicked(int cart);
    void FollowTrip(int cart);

    std::vector<StateData> _statesData;
    /// By cart number. Those beyond are copies of the template, which is switched off.
    std::vector<Ref<TradingPostCartController>> _mapCarts;
    Ref<TradingPostCartController> _cartPrefab;
    /// From the trading post to the middle of the first view, which on a low screen must still hold the first village.
    Vec2 _firstViewOffset;

    Inject<SignalBus> _signals;
    Inject<HintCloudsManager> _hintCloudsManager;
    Inject<IWindowManager> _windows;

    RECORD_FRIEND(TradingPostLocationController);
};
ENUM_NAMES(TradingPostLocationController::States, TradingPost, Alabama, Texas, Virginia, Florida, Massachusetts)
RECORD(TradingPostLocationController::StateData, Id, View)
RECORD_DERIVED(TradingPostLocationController, ExtraLocationView, _statesData, (_mapCarts, "_initialCarts"), _cartPrefab,
               _firstViewOffset)

}  // namespace Ombrel::Tuppet
