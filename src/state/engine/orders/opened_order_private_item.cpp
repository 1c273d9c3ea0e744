/*
 * Keeps the slot's stored id in step with the order it points to. The constructor and `SetOnHold`
 * both go through `LinkBaseOrder`, and the goods are read from the linked order.
 */
#include "state/engine/orders/opened_order_private_item.h"

namespace Ombrel::Engine {
namespace {

const ItemPairs NoItems;

}  // namespace

OpenedOrderPrivateItem::OpenedOrderPrivateItem(std::shared_ptr<Engine::BaseOrder> order, int createAt, int hold)
    : CreateAt(createAt), Hold(hold) {
    LinkBaseOrder(std::move(order));
}

const ItemPairs& OpenedOrderPrivateItem::Required() const { return BaseOrder ? BaseOrder->Required : NoItems; }

const ItemPairs& OpenedOrderPrivateItem::Reward() const { return BaseOrder ? BaseOrder->Reward : NoItems; }

void OpenedOrderPrivateItem::LinkBaseOrder(std::shared_ptr<Engine::BaseOrder> order) {
    // Read before the move below, which leaves `order` null.
    Id = order ? order->Id : 0;
    // A ticket paid for the former order, not for this one.
    IsTicketOrder = false;
    BaseOrder = std::move(order);
}

void OpenedOrderPrivateItem::SetOnHold(int currentTime, int penalty) {
    LinkBaseOrder(nullptr);
    CreateAt = currentTime;
    Hold = penalty;
}

std::string OpenedOrderPrivateItem::ToText() const {
    return Format("[Id: {0}, Create at:{1}, Hold: {2}]", Id, CreateAt.Seconds(), Hold);
}

}  // namespace Ombrel::Engine
