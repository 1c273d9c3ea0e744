/*
 * Puts icons on the HUD that stand for one building each, chosen by a unit id given in the
 * constructor. The base controller joins the icons manager at start and leaves it on destruction;
 * a status update switches its object by whether the unit is open, and a tap goes on to the first
 * such unit. Derived controllers add a badge or replace the rule for being shown, and refresh it
 * from signals. Those handlers live in the shared `_subscriptions`, which an `Initialize` must
 * clear before it adds its own.
 */
#include "hud/game/icons/mechanic_icons.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "economy/engine/i_orders_help_service.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player/level_available.h"
#include "units/engine/locations/location_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float SecondsToSite = 0.4f;

}  // namespace

void BaseIconHudController::OnStart() {
    Keep(_button->Clicked.On([this] { OpenMechanicalWindow(); }));
    // The manager may be absent; the icon then still answers taps but is registered nowhere.
    if (_manager.TryGet()) _manager->RegisterIcon(*this);
}

void BaseIconHudController::OnDestroy() {
    // The handlers capture this controller, so they go before anything else is taken down.
    _subscriptions.Clear();
    if (_manager.TryGet()) _manager->RemoveIcon(*this);
}

bool BaseIconHudController::UpdateActiveStateByUnitIdAvailable(const std::string& unitId) {
    if (unitId.empty()) return false;
    // The answer below is read back from the object after this switch, not taken from the service.
    SetActiveButton(_unitService->IsOpen(unitId));
    return Object().IsActive();
}

// The pointer owns nothing and the list behind it is local, so callers ask again at each use
// instead of keeping it.
UnitController* BaseIconHudController::FirstUnit() const {
    const UnitList units = _unitService->GetInstants(_unitID);
    return units.empty() ? nullptr : units.front().Get();
}

// Opens nothing by itself: the click goes to the unit's state machine, and its current state
// decides what follows. Without a unit the tap does nothing.
void BaseIconHudController::OpenMechanicalWindow() {
    const UnitController* unit = FirstUnit();
    if (!unit) return;
    // Only a unit still being built gets the camera flight; the click below is sent in both cases.
    if (unit->IsInBuilding())
        _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(unit->CalculateUnitVisualCenter(), false, false,
                                                                        SecondsToSite));
    unit->StateMachine().BroadcastOnClick();
}

struct MineIconHudController : BaseIconHudController {
    MineIconHudController() : BaseIconHudController("mine") {}
};
RECORD_DERIVED(MineIconHudController, BaseIconHudController)
COMPONENT(MineIconHudController)

struct TradingPostIconHudController : BaseIconHudController {
    TradingPostIconHudController() : BaseIconHudController("trading_post") {}
};
RECORD_DERIVED(TradingPostIconHudController, BaseIconHudController)
COMPONENT(TradingPostIconHudController)

/// Has a badge while an order can be filled.
class MarketIconHudController : public BaseIconHudController {
public:
    MarketIconHudController() : BaseIconHudController("s_market") {}

    void Initialize() override {
        // A second call would otherwise leave two handlers for each signal.
        _subscriptions.Clear();
        _subscriptions += _signals->On<StockChangedSignal>([this] { RefreshBadge(); });
        _subscriptions += _signals->On<PrivateModelChangedSignal>([this](const PrivateModelChangedSignal& change) {
            // The signal names the model that changed, and only a change of the orders can alter
            // the badge.
            if (change.ModelName == "orders") RefreshBadge();
        });
        // The signals tell of changes only, so the first state is read here.
        RefreshBadge();
    }

private:
    void RefreshBadge() {
        // Without an order service the left side is false, the right side is not evaluated, and
        // the badge is off.
        _orderReadyAlert->SetActive(_orderService.TryGet() && _orderService->ExistOrderReadyToComplete("order"));
    }

    Ref<SceneObject> _orderReadyAlert;
    Inject<IOrdersHelpService> _orderService;

    RECORD_FRIEND(MarketIconHudController);
};
RECORD_DERIVED(MarketIconHudController, BaseIconHudController, _orderReadyAlert)
COMPONENT(MarketIconHudController)

/// In a friend's town it shows while the friend waits for help at that building, whatever the level is.
class FriendHelpIconHudController : public BaseIconHudController {
public:
    using BaseIconHudController::BaseIconHudController;

    void Initialize() override {
        _subscriptions.Clear();
        _subscriptions += _friends->OnHelpListChanged.On([this] { UpdateIconStatus(); });
    }

    // Replaces the base rule away from home and narrows it at home, where the derived class's
    // condition is asked first and a no hides the icon without looking at the unit.
    void UpdateIconStatus() final {
        if (_locations->Mode() != LocationMode::Home) return SetActiveButton(IsHelpWanted());
        IsUsableAtHome() ? BaseIconHudController::UpdateIconStatus() : SetActiveButton(false);
    }

private:
    // For a derived class to add a condition that counts at home only.
    virtual bool IsUsableAtHome() const { return true; }

    bool IsHelpWanted() const {
        const UnitController* unit = FirstUnit();
        const int owner = _locations->LocationOwnerId();
        // The town of someone who is not among the friends' profiles never shows the icon.
        if (!unit || !_friends->Profiles().Contains(owner)) return false;
        return std::ranges::any_of(_friends->HelpCollection(), [&](const ProfileHelpSchema& request) {
            // With owner 42 and a unit of index 3, a request from 42 for instance 3 at this
            // location counts while its sender is 0; once the sender is, say, 9, it no longer
            // does.
            return request.RequestingUserId == owner && request.SendingUserId == 0 &&
                   request.InstanceId == unit->Index() && request.LocationId == _locations->CurrentLocation();
        });
    }

    Inject<LocationManager> _locations;
    Inject<FriendsPrivateModel> _friends;
};

struct DeliveryIconHudController : FriendHelpIconHudController {
    DeliveryIconHudController() : FriendHelpIconHudController("s_delivery") {}
};
RECORD_DERIVED(DeliveryIconHudController, BaseIconHudController)
COMPONENT(DeliveryIconHudController)

/// At home it also waits for the port to be built.
class PortIconHudController : public FriendHelpIconHudController {
public:
    PortIconHudController() : FriendHelpIconHudController("s_port") {}

    void Initialize() override {
        // Must come first, since it clears `_subscriptions`; after the line below it would drop
        // the new handler.
        FriendHelpIconHudController::Initialize();
        _subscriptions += _signals->On<GameEventSignal>([this](const GameEventSignal& event) {
            if (event.Eventname == BaseGameEvents::UnitBuilt) UpdateIconStatus();
        });
    }

private:
    // A port in state 0 or 1 keeps the icon off, as does a town without one.
    bool IsUsableAtHome() const override { return FirstUnit() && FirstUnit()->State() > 1; }
};
RECORD_DERIVED(PortIconHudController, BaseIconHudController)
COMPONENT(PortIconHudController)

}  // namespace Ombrel::Tuppet
