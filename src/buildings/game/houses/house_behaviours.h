// Houses, which bring citizens and carry their orders, and the buildings that make room for citizens.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "state/engine/orders/citizen_order_private_item.h"
#include "units/engine/behaviours/name_cloud_behaviours.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class CitizenOrderManagerPrivateModel;

class HouseUnitBehaviour : public BaseHouseUnitBehaviour {
public:
    CitizensCount GetCitizensCount() const override;
};

class CityUnitBehaviour : public BaseHouseUnitBehaviour {
public:
    CitizensCount GetCitizensCount() const override;
};

/// While the `CitizenOrderManager` has given it an order, it shows who asks, and a tap opens that order.
class CitizenOrderUnitBehaviour : public HouseUnitBehaviour {
public:
    int InstanceId() const { return GetUnitIndex(); }
    void SetOrder(std::shared_ptr<CitizenOrderPrivateItem> order);
    /// Rather than for company at an advert.
    bool AsksForGoods() const { return _order && !_order->IsAdsOrder; }
    /// The goods are in the warehouse.
    bool CanBeServed() const;
    void RemoveOrder() { SetOrder(nullptr); }
    void OnClick() override;

private:
    void Init() override;
    void Release() override;
    Task<> RefreshCloudAsync();

    Inject<CitizenOrderManagerPrivateModel> _orders;
    Inject<IStockModel> _stock;
    std::shared_ptr<CitizenOrderPrivateItem> _order;
    /// Reads as null once the unit has swapped it for another cloud.
    Ref<BaseCloudUnitComponent> _orderCloud;
};

struct CitizenOrderWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "CitizenOrderWindow";

    std::shared_ptr<CitizenOrderPrivateItem> CitizenOrder;
};

}  // namespace Ombrel::Tuppet
