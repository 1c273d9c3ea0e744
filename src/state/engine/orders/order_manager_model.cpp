/*
 * Keeps the list of open orders and gives out their ids. Each change here also marks the key it
 * touched as dirty, which is what gets it pushed.
 */
#include "state/engine/orders/order_manager_model.h"

namespace Ombrel::Engine {

std::shared_ptr<BaseOrder> OrderManagerModel::GetOrder(int orderId) const {
    return Data().OpenedOrders.First([&](const BaseOrder& order) { return order.Id == orderId; });
}

SharedList<BaseOrder> OrderManagerModel::GetOpenedOrders(std::string_view type) const {
    return Data().OpenedOrders.Where([&](const BaseOrder& order) { return order.Type == type; });
}

void OrderManagerModel::AddOrder(std::shared_ptr<BaseOrder> order) {
    Data().OpenedOrders.push_back(std::move(order));
    SetKeyDirty(&Scheme::OpenedOrders);
}

void OrderManagerModel::SetRewardCount(int orderId, int entry, int count) {
    const std::shared_ptr<BaseOrder> order = GetOrder(orderId);
    if (!order) return;
    // Changed in place, so whoever holds the same pointer sees the new count at once.
    order->Reward.at(entry).second = count;
    SetKeyDirty(&Scheme::OpenedOrders);
}

void OrderManagerModel::RemoveOrder(const BaseOrder* order) {
    Data().OpenedOrders.Remove(order);
    SetKeyDirty(&Scheme::OpenedOrders);
}

void OrderManagerModel::RemoveOpenedOrder(int orderId) {
    std::erase_if(Data().OpenedOrders, [&](const auto& order) { return order->Id == orderId; });
    SetKeyDirty(&Scheme::OpenedOrders);
}

int OrderManagerModel::GetNewId() {
    // Checked before the addition, since a signed overflow would be undefined.
    if (Data().LastId == std::numeric_limits<int>::max()) throw std::overflow_error("No order id is left");
    const int id = Data().LastId + 1;
    // Marked silently and first, so that both keys are dirty by the time `Set` gives notice of the
    // id.
    SetKeyDirty(&Scheme::CreatorsData, Notify::No);
    Set(&Scheme::LastId, id);
    return id;
}

void OrderManagerModel::SaveNewCreatorsData() {
    // One live name without a saved value is enough, as the schemes are all pushed under a single
    // key.
    if (std::ranges::any_of(CreatorsData(), [this](const auto& entry) { return !GetCreatorData(entry.first); }))
        SetKeyDirty(&Scheme::CreatorsData, Notify::No);
}

}  // namespace Ombrel::Engine
