#pragma once

#include "map/engine/extra_locations/i_extra_location_view.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class CommandPack;
class IOrderManager;
class IStockModel;
class TimeManager;

/// The role by which the tutorial finds a market.
class IMarketUnitBehaviour : public IExtraLocationBehaviour {
public:
    /// Opens its window.
    virtual void OnClick() = 0;
    /// Brings its customers up to date.
    virtual void RefreshOrders() = 0;

    /// The ways into its extra location and back, for the command queue.
    virtual std::shared_ptr<CommandPack> BuildOpenLocationCommandPack() = 0;
    virtual std::shared_ptr<CommandPack> BuildCloseLocationCommandPack() = 0;
};

template <class T>
class BaseMarketUnitBehaviour : public TypedUnitBehaviour<T>, public IMarketUnitBehaviour {
public:
    static constexpr auto Key = "Market";

    void OnClick() override = 0;

protected:
    Inject<TimeManager> _time;
    Inject<IOrderManager> _orderManager;
    Inject<IStockModel> _stockModel;
};

}  // namespace Ombrel::Engine
