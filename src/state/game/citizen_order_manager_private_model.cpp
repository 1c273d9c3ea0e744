/*
 * Keeps the open order slots as shared objects. Adding, removing and replacing mark the list as
 * changed, while the lookups only read it.
 */
#include "state/game/citizen_order_manager_private_model.h"

namespace Ombrel::Tuppet {

void CitizenOrderManagerPrivateModel::AddOrder(Slot slot) {
    Data().OpenedOrders.push_back(std::move(slot));
    SetKeyDirty(&Scheme::OpenedOrders);
}

void CitizenOrderManagerPrivateModel::RemoveOrder(const CitizenOrderPrivateItem& slot) {
    // A slot that is not in the list marks nothing.
    if (Data().OpenedOrders.Remove(&slot)) SetKeyDirty(&Scheme::OpenedOrders);
}

// The new slot takes over the position of the old one, so the others keep their places. It is
// found by the order it replaces, not by its own id.
void CitizenOrderManagerPrivateModel::SaveReplasedOrder(int orderId, Slot slot) {
    auto& slots = Data().OpenedOrders;
    const auto place = std::ranges::find(slots, orderId, &CitizenOrderPrivateItem::Id);
    if (place == slots.end()) throw std::logic_error(Format("No slot holds the order {0}", orderId));
    *place = std::move(slot);
    SetKeyDirty(&Scheme::OpenedOrders, Notify::No);
}

CitizenOrderManagerPrivateModel::Slot CitizenOrderManagerPrivateModel::GetOrderForUnit(int unitInstance) const {
    return OpenedOrders().First([&](const auto& slot) { return slot.UnitInstance == unitInstance; });
}

bool CitizenOrderManagerPrivateModel::NoAdsOrders() const {
    // True for an empty list too.
    return std::ranges::none_of(OpenedOrders(), &CitizenOrderPrivateItem::IsAdsOrder);
}

}  // namespace Ombrel::Tuppet
