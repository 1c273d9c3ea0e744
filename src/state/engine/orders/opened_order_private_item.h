#pragma once

#include <memory>
#include <string>

#include "core/engine/time/saved_moment.h"
#include "state/engine/orders/base_order.h"

namespace Ombrel::Engine {

/// A slot in which a feature shows an order. Only the order's id is stored: after a load the slot's owner looks the
/// order up in `OrderManagerModel` and calls `LinkBaseOrder`.
struct OpenedOrderPrivateItem {
    OpenedOrderPrivateItem() = default;
    OpenedOrderPrivateItem(std::shared_ptr<Engine::BaseOrder> order, int createAt, int hold);

    /// Empty while no order is linked.
    const ItemPairs& Required() const;
    const ItemPairs& Reward() const;

    /// Null empties the slot.
    void LinkBaseOrder(std::shared_ptr<Engine::BaseOrder> order);

    /// Empties the slot and lets it wait for `penalty` seconds.
    void SetOnHold(int currentTime, int penalty);

    std::string ToText() const;

    /// 0 when the slot has no order.
    int Id = 0;
    /// When the slot's period began, and how many seconds it lasts: the order's lifetime, or the wait after a skip.
    SavedMoment CreateAt;
    int Hold = 0;
    /// The slot offers an advert in place of an order for goods.
    bool IsAdsOrder = false;

    // Not stored.
    /// A ticket has paid for the goods of this order.
    bool IsTicketOrder = false;
    std::shared_ptr<Engine::BaseOrder> BaseOrder;
};
RECORD(OpenedOrderPrivateItem, Id, Hold, CreateAt, IsAdsOrder)

}  // namespace Ombrel::Engine
