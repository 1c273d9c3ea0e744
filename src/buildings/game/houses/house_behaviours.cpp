/*
 * Reads the number of citizens from the balance and shows a house's order as a cloud above it. An
 * order is given and taken through `SetOrder`, which stores it and starts a refresh of the cloud.
 * A change of visibility starts the same refresh, so the cloud follows both. A tap on the house or
 * on its cloud ends in `OnClick`, which opens the order's window.
 */
#include "buildings/game/houses/house_behaviours.h"

#include "balance/game/units/unit_public_scheme.h"
#include "core/engine/signals/window_signals.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/stock_cloud_components.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {
namespace {

// The row depends on both the instance and the level of the unit. The cast is to a reference, so
// an entry of another type throws.
const UnitBalanceConfig& BalanceRowOf(const UnitController& unit) {
    const auto& entry = dynamic_cast<const UnitPublicScheme&>(unit.UnitPublicData());
    return entry.GetUnitBalanceConfig(unit.Data.Instance, unit.Data.Level);
}

}  // namespace

UNIT_BEHAVIOUR(CitizenOrderUnitBehaviour, "House", Home)
UNIT_BEHAVIOUR(CityUnitBehaviour, "City", Home)

CitizensCount HouseUnitBehaviour::GetCitizensCount() const { return {BalanceRowOf(Unit()).Citizens, false}; }

CitizensCount CityUnitBehaviour::GetCitizensCount() const { return {BalanceRowOf(Unit()).CitizensMax, true}; }

void CitizenOrderUnitBehaviour::Init() {
    Keep(Unit().OnChangeVisibleEvent.On([this](bool) { Tasks().Start(RefreshCloudAsync()); }));

    // A house that was put aside while the town was edited comes back without its order, which still counts down.
    const auto order = _orders->GetOrderForUnit(InstanceId());
    // The manager sets the timer when it starts an order's lifetime. A saved order without one has
    // not been checked yet, and is left for the manager's refresh to hand over.
    if (order && order->Timer && (order->Id != 0 || order->IsAdsOrder)) SetOrder(order);
}

void CitizenOrderUnitBehaviour::Release() {
    if (_orderCloud) _orderCloud->Hide();
}

void CitizenOrderUnitBehaviour::SetOrder(std::shared_ptr<CitizenOrderPrivateItem> order) {
    _order = std::move(order);
    Tasks().Start(RefreshCloudAsync());
}

bool CitizenOrderUnitBehaviour::CanBeServed() const { return AsksForGoods() && _stock->HasItems(_order->Required()); }

void CitizenOrderUnitBehaviour::OnClick() {
    if (!_order) return HouseUnitBehaviour::OnClick();
    const auto params = std::make_shared<CitizenOrderWindowParams>();
    params->CitizenOrder = _order;
    params->IgnoreSafeArea = true;
    _signals->Fire(OpenWindowSignal{CitizenOrderWindowParams::WindowName, params});
}

Task<> CitizenOrderUnitBehaviour::RefreshCloudAsync() {
    Ref<CloudUnitOrderComponent> cloud;
    if (_order) {
        cloud = co_await GetCloudAsync<CloudUnitOrderComponent>("UnitOrderCloud", [this] { OnClick(); });
        // Kept so that a later refresh without an order can disable the cloud without fetching
        // one.
        _orderCloud = cloud.Get();
    }
    // Asked again because the order may have been taken away, or the unit hidden, while the cloud
    // was being fetched. The cloud is then disabled.
    if (cloud && _order && !Unit().UnitHiden()) {
        _order->IsAdsOrder ? cloud->InitAsAds(_order->Character) : cloud->Init(_order->Required(), _order->Character);
        cloud->Enable();
    } else if (_orderCloud) {
        _orderCloud->Disable();
    }
}

}  // namespace Ombrel::Tuppet
