/*
 * Builds the trading post's map and keeps its places and carts in line with the owner's data.
 * Initialize sets up the places first, then the carts, which take their roads from them, and then
 * listens to the owner. Taps on places and carts go to the owner, and come back as events that
 * start, speed up or park a cart or move the camera. `CartInteractable` in the order ties the two
 * sides together: it is off while a finished trip's cart still has to ride home.
 */
#include "features/trade/game/trading_post/trading_post_location_controller.h"

#include "buildings/game/trading_post/trading_post_windows.h"
#include "core/engine/signals/camera_signals.h"
#include "features/trade/game/trading_post/trading_post_cart_hint.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "map/engine/ambient_random.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float ClosedPlateAlpha = 0.8f;
constexpr float CameraSeconds = 0.4f;

// Takes the enumerator's value as its place in the list of names, so both must keep the same
// order. The names serve as the ids of the places.
std::string IdOf(TradingPostLocationController::States state) {
    return std::string(NamesOf<TradingPostLocationController::States>()[std::to_underlying(state)].Name);
}

}  // namespace

COMPONENT(TradingPostStatePointController)
COMPONENT(TradingPostMapShips)
COMPONENT(TradingPostLocationController)

// ---- A place

void TradingPostStatePointController::Initialize(TradingPostUnitParams params) {
    ExtraLocationUnitController::Initialize(std::move(params));
    _nameLabel->Localize(_params.Title);
    // A fade left from an earlier showing would go on to overwrite the state set below.
    _opening.Kill();
    ShowOpenness(_params.IsOpened ? 1 : 0);
}

void TradingPostStatePointController::ShowOpenness(float share) {
    // A place without a lock has no closed look, and nothing in it changes.
    if (!_lockIcon) return;
    SetTintOfSprites(*_cityObject, Lerp(transparent, Color{1, 1, 1, 1}, share));
    // Halfway through the opening the plate has an alpha of 0.9, between 0.8 and 1, and the lock
    // has lost half of its own.
    _namePlate->GetOrAdd<OpacityGroup>().SetAlpha(Lerp(ClosedPlateAlpha, 1.f, share));
    _lockIcon->SetTint(lockColor * Color{.A = 1 - share});
    _lockIcon->Object().SetActive(share < 1);
}

void TradingPostStatePointController::PlayOpenAnimation() {
    // The place counts as open from the start of the fade, not from its end.
    _params.IsOpened = true;
    _opening = Tween::Over(*this, _fadeOutDuration, [this](float share) { ShowOpenness(share); }).Play();
}

void TradingPostStatePointController::OnClick() {
    ExtraLocationUnitController::OnClick();
    if (_params.OnClick) _params.OnClick(Id());
}

TradingPostCartController::CartParams TradingPostStatePointController::Road() const {
    // `OnReturnedBack` is left empty here; StartCart fills it in.
    return {_pathCreator->GetVertexPath(), _pathCreator->GetReversedVertexPath(), _routePointAnimationsProvider};
}

// ---- The boats

void TradingPostMapShips::OnEnable() {
    for (const Ref<SceneObject>& ship : shipSprites) {
        _shipStaggeringTweens.push_back(RotateTo(*ship, _random->Range(0.f, _offset), duration)
                                            .Eased(Ease::InOutSine)
                                            .Loops(Tween::Endless, Looping::BackAndForth)
                                            .Play());
    }
}

void TradingPostMapShips::OnDisable() {
    // Puts the boats back to their first angle, from which OnEnable starts again. Otherwise the
    // tilt would add up with each showing.
    for (const Tween& rocking : std::exchange(_shipStaggeringTweens, {})) rocking.Rewind();
}

// ---- The map

void TradingPostLocationController::Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) {
    BaseExtraLocationController::Initialize(owner, renderCamera);
    SetLayers();
    BuildPoints();
    // Relies on the map having a place for the trading post itself, as the result is used without
    // a check.
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(
        PointOf(TradingPostUnitBehaviour::MapUnitId)->Object().WorldPosition() + _firstViewOffset, true));
    BuildCarts();

    KeepWhileRunning(
        _owner->OnOrderStateChanged.On([this](int cart, OrderState state) { OnOrderStateChanged(cart, state); }));
    KeepWhileRunning(_owner->OnCartSpeedUp.On([this](int cart, float share) { CartOf(cart).SpeedCartUp(share); }));
    KeepWhileRunning(_owner->OnCartClicked.On([this](int cart) { OnCartClicked(cart); }));
    KeepWhileRunning(_owner->OnNewStateBought.On([this](int index) {
        if (auto* point = PointOf(_owner->Settings().States.at(index).StateName)) point->PlayOpenAnimation();
    }));
}

std::vector<IExtraLocationUnit*> TradingPostLocationController::GetUnits() const {
    std::vector<IExtraLocationUnit*> units;
    for (const StateData& state : _statesData) units.push_back(state.View.Get());
    return units;
}

void TradingPostLocationController::BuildPoints() {
    for (const StateData& data : _statesData) {
        TradingPostUnitParams params;
        params.Id = IdOf(data.Id);
        params.Title = "ttl:" + params.Id;
        // A place that the owner has no state for gets level 0.
        const auto* state = _owner->GetTradingPostState(params.Id);
        params.LevelAvailable = state ? state->UnlockLevel : 0;
        // The trading post itself is open without being bought, and the owner is not asked about
        // it.
        params.IsOpened =
            data.Id == States::TradingPost || _owner->Data().IsStateBought(_owner->GetStateIndex(params.Id));
        params.OnClick = [this](const std::string& id) {
            if (TakesTaps()) _owner->OnStateClicked(id);
        };
        data.View->Initialize(std::move(params));
    }
}

bool TradingPostLocationController::TakesTaps() const {
    return _windows->Model().IsWindowOpened(TradingPostWindowParams::WindowName);
}

TradingPostStatePointController* TradingPostLocationController::PointOf(std::string_view id) const {
    // Gives null for an id that no place has, among them the empty one that StartCart passes for
    // an order without a destination.
    const auto data = std::ranges::find(_statesData, id, [](const StateData& state) { return IdOf(state.Id); });
    return data == _statesData.end() ? nullptr : data->View.Get();
}

TradingPostCartController& TradingPostLocationController::CartOf(int cart) {
    // Makes copies until the number fits: with one cart there, number 3 adds three. The reference
    // returned is to the cart and not to its slot, so later growth of the list leaves it valid.
    while (std::ssize(_mapCarts) <= cart) {
        SceneObject& original = _cartPrefab->Object();
        _mapCarts.emplace_back(CopyOf(original, *original.Parent(), false).Get<TradingPostCartController>());
    }
    return *_mapCarts[cart];
}

void TradingPostLocationController::BuildCarts() {
    // Switching a cart off also stops its tweens and its clock, through its OnDisable. ShowCart
    // below can then set the pose, which it could not do on the road.
    for (const auto& cart : _mapCarts) cart->Object().SetActive(false);
    for (const auto& order : _owner->Data().Orders) {
        // Also one whose ride home was cut short when the map closed.
        order->CartInteractable = true;
        ShowCart(order->CartNumber);
        CartOf(order->CartNumber).SetToDefaultPosition();
        // Comes last, since the step before would take a cart on its way back to its parking spot.
        if (order->State == OrderState::Ongoing) StartCart(order->CartNumber);
    }
}

void TradingPostLocationController::ShowCart(int cart) {
    TradingPostCartController& view = CartOf(cart);
    view.Object().SetActive(_owner->Data().IsCartBought(cart));
    view.SetCartState(OrderOf(cart).State == OrderState::AwaitingUnload);
    view.SetOnlyListener([this, cart] {
        if (TakesTaps()) _owner->CallOnCartClick(cart);
    });
}

void TradingPostLocationController::StartCart(int cart) {
    const TradingPostOrder& order = OrderOf(cart);
    const TradingPostStatePointController* point = PointOf(order.Destination.value_or(""));
    // Without a place on the map or a countdown the cart stays parked.
    if (!point || !order.Timer) return;

    TradingPostCartController::CartParams params = point->Road();
    params.OnReturnedBack = [this, cart] {
        OrderOf(cart).CartInteractable = true;
        // It may have been unloaded meanwhile, by a tap on the trading post.
        if (OrderOf(cart).State == OrderState::New) CartOf(cart).SetCartState(false);
    };
    CartOf(cart).Start(order, std::move(params));
}

void TradingPostLocationController::OnOrderStateChanged(int cart, OrderState state) {
    TradingPostCartController& view = CartOf(cart);
    if (state == OrderState::New) {
        // A cart unloaded while still riding home keeps its pose for now, and the callback in
        // StartCart changes it on arrival.
        ShowCart(cart);
    } else if (state == OrderState::Ongoing) {
        StartCart(cart);
    } else if (state == OrderState::AwaitingUnload) {
        // The cart is a moment ahead of its countdown or behind it, so it may be home already.
        if (!view.IsSpedUp()) view.SpeedCartUp();
        // Read after the speeding up, which may bring the cart home at once. If it is still
        // riding, `OnReturnedBack` turns this on again.
        OrderOf(cart).CartInteractable = !view.IsOnTheRoad();
        _hintCloudsManager->CloseHint(TradingPostCartHint::HintCloudId, view.Object().Id());
    }
}

void TradingPostLocationController::OnCartClicked(int cart) {
    const TradingPostOrder& order = OrderOf(cart);
    if (order.State == OrderState::Ongoing) return FollowTrip(cart);
    // The camera goes to the cart whether or not the unload window opens.
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(CartOf(cart).Object().WorldPosition(), false, false,
                                                                    CameraSeconds));
    // One that was paid home still has to race there.
    if (order.State == OrderState::AwaitingUnload && order.CartInteractable) _owner->OpenSpecificUnloadWindow(cart);
}

void TradingPostLocationController::FollowTrip(int cart) {
    SceneObject& object = CartOf(cart).Object();
    _signals->Fire(ChangeCameraStateSignal().SetTrackObjectState(object));
    // The camera still follows such a cart, but it gets no hint.
    if (!OrderOf(cart).CartInteractable) return;

    TradingPostHintParams params;
    params.Owner = _owner;
    params.Order = _owner->Data().Orders.at(cart);
    params.CartTransform = object;
    // The id of the cart's object is the one by which OnOrderStateChanged closes this hint when
    // the trip ends.
    _signals->Fire(HintCloudSignal{TradingPostCartHint::HintCloudId, params, object.Id()});
}

}  // namespace Ombrel::Tuppet
