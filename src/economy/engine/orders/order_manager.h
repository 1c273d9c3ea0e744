#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "state/engine/orders/base_order.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

class IOrderCreator;
class IOrderPresetsService;
class LocationManager;
class OrderManagerModel;
struct OrderContent;

/// Makes and keeps the orders of all features. Whoever shows an order asks for it here, stores its id, and removes it
/// when it is sold, skipped or replaced.
class IOrderManager {
public:
    using Order = std::shared_ptr<BaseOrder>;

    virtual ~IOrderManager() = default;

    /// Null when there is none.
    virtual Order GetOrder(int id) const = 0;

    /// Generates an order and announces it by `OrderCreatedSignal`. With `distinct` the whole order has one entry of
    /// coins and one of experience; without, each required entry has its own.
    virtual Order NewOrder(std::string_view type, int unitInstanceId, bool distinct) = 0;
    /// Not announced. Throws when the balance has no such preset.
    virtual Order NewOrderFromPreset(std::string_view type, int schemeId, int unitInstanceId) = 0;
    /// Removes the order, and generates another of its type for its unit.
    virtual Order ReplaseOrder(Order oldOrder, bool distinct) = 0;
    /// Sets the count of one entry of a stored order's reward.
    virtual void SetRewardCount(int orderId, int entry, int count) = 0;
    /// Null is let pass.
    virtual void RemoveOrder(const Order& order) = 0;

    /// A list of the caller's own, in the order of creation.
    virtual SharedList<BaseOrder> GetOpenedOrders(std::string_view type) const = 0;
};

/// Offers each request to the bound `IOrderCreator`s by falling priority. One that accepts and then fails is logged,
/// and the next is asked.
class OrderManager : public BaseAsyncBootable, public IOrderManager {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    Order GetOrder(int id) const override;
    Order NewOrder(std::string_view type, int unitInstanceId, bool distinct) override;
    Order NewOrderFromPreset(std::string_view type, int schemeId, int unitInstanceId) override;
    Order ReplaseOrder(Order oldOrder, bool distinct) override;
    void SetRewardCount(int orderId, int entry, int count) override;
    void RemoveOrder(const Order& order) override;
    SharedList<BaseOrder> GetOpenedOrders(std::string_view type) const override;

private:
    /// Once. The town loads beside this manager's preparation, so a building may be the first to need them.
    void StartCreators();
    Order Store(int id, std::string_view type, int unitInstanceId, OrderContent content);

    Inject<Container> _container;
    Inject<OrderManagerModel> _store;
    Inject<IOrderPresetsService> _presets;
    Inject<LocationManager> _locations;
    std::vector<IOrderCreator*> _creators;
};

}  // namespace Ombrel::Engine
