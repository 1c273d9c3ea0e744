/*
 * Makes orders by asking the creators in turn, and leaves the keeping of them to the store.
 * NewOrder takes an id, lets the first creator that accepts and succeeds fill the content, then
 * stores and announces the order; a preset order skips the creators and the signal. Both kinds
 * pass through Store, which stamps the current location.
 */
#include "economy/engine/orders/order_manager.h"

#include "balance/engine/public_model_provider.h"
#include "core/engine/signals/economy_signals.h"
#include "economy/engine/orders/order_creator.h"
#include "kit/base/log.h"
#include "kit/base/wiring/container.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/orders/order_manager_model.h"
#include "state/engine/runtime_model_provider.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Engine {
namespace {

std::optional<OrderContent> TryCreate(IOrderCreator& creator, std::string_view type, bool distinct) {
    try {
        return creator.CreateOrder(type, 0, distinct);
    } catch (const std::exception& error) {
        Log::Warning("{0} could not make an order of type {1}: {2}", creator.Name(), type, error.what());
        return std::nullopt;
    }
}

}  // namespace

BootDependencies OrderManager::Dependencies() const {
    return DependsOn<SyncManager, RuntimeModelProvider, PublicModelProvider>();
}

Task<> OrderManager::InitializeAsync() {
    StartCreators();
    return {};
}

void OrderManager::StartCreators() {
    // InitializeAsync and NewOrder both come here, and the filled list turns the later call into a
    // no-op.
    if (!_creators.empty()) return;
    for (IOrderCreator& creator : _container->All<IOrderCreator>()) _creators.push_back(&creator);
    // Stable, so creators of equal priority keep the container's order: priorities 1, 5, 5 are
    // asked as 5, 5, 1.
    std::ranges::stable_sort(_creators, std::greater(), &IOrderCreator::Priority);
    for (IOrderCreator* creator : _creators)
        creator->Initialize(_store->CreatorsData(), _store->GetCreatorData(creator->Name()));
    _store->SaveNewCreatorsData();
}

IOrderManager::Order OrderManager::GetOrder(int id) const { return _store->GetOrder(id); }

IOrderManager::Order OrderManager::NewOrder(std::string_view type, int unitInstanceId, bool distinct) {
    StartCreators();
    // Taking the id also marks the creators' schemes as changed, whichever of them draws below.
    const int id = _store->GetNewId();
    for (IOrderCreator* creator : _creators) {
        // The condition may use up saved state, so each creator is asked at most once per request,
        // and not again after a failure.
        if (!creator->NewOrderCondition(type)) continue;
        std::optional content = TryCreate(*creator, type, distinct);
        if (!content) continue;

        const Order order = Store(id, type, unitInstanceId, std::move(*content));
        // Stored first, so a listener can already find the order by its id.
        _signals->Fire(OrderCreatedSignal{order});
        return order;
    }
    // Also reached when each creator that accepted has failed; an id has been taken by then, but
    // no order is stored.
    throw std::logic_error(Format("No creator makes an order of type {0}", type));
}

IOrderManager::Order OrderManager::NewOrderFromPreset(std::string_view type, int schemeId, int unitInstanceId) {
    const int id = _store->GetNewId();
    // The new id doubles as the seed, whereas the creators are given 0.
    return Store(id, type, unitInstanceId, _presets->CreateOrder(type, schemeId, id));
}

// The order is held by value, so the record outlives its removal and its type and unit can still
// be read. It must not be null.
IOrderManager::Order OrderManager::ReplaseOrder(Order oldOrder, bool distinct) {
    RemoveOrder(oldOrder);
    return NewOrder(oldOrder->Type, oldOrder->UnitInstanceId, distinct);
}

void OrderManager::SetRewardCount(int orderId, int entry, int count) { _store->SetRewardCount(orderId, entry, count); }

void OrderManager::RemoveOrder(const Order& order) {
    // By id, since a merge with the server's state puts new records in place of those that the features hold.
    if (order) _store->RemoveOpenedOrder(order->Id);
}

SharedList<BaseOrder> OrderManager::GetOpenedOrders(std::string_view type) const {
    return _store->GetOpenedOrders(type);
}

IOrderManager::Order OrderManager::Store(int id, std::string_view type, int unitInstanceId, OrderContent content) {
    const auto order = std::make_shared<BaseOrder>(id, content.SchemeId, std::string(type), unitInstanceId,
                                                   _locations->CurrentLocation(), std::move(content.Required),
                                                   std::move(content.Reward));
    _store->AddOrder(order);
    return order;
}

}  // namespace Ombrel::Engine
