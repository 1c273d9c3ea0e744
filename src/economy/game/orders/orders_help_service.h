#pragma once

#include "economy/engine/i_orders_help_service.h"
#include "economy/engine/orders/order_manager.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

/// Tells badges and tips whether the warehouse already holds what an open order asks for.
class OrdersHelpService : public IOrdersHelpService {
public:
    bool ExistOrderReadyToComplete(std::string_view type) const override {
        return std::ranges::any_of(_orders->GetOpenedOrders(type),
                                   [this](const auto& order) { return _stock->HasItems(order->Required); });
    }

    /// One entry in full is enough.
    bool ExistOrderReadyToPartlyComplete(std::string_view type) const {
        const auto isHeld = [this](const ItemPair& entry) { return _stock->HasItem(entry.first, entry.second); };
        return std::ranges::any_of(_orders->GetOpenedOrders(type),
                                   [&](const auto& order) { return std::ranges::any_of(order->Required, isHeld); });
    }

private:
    Inject<IOrderManager> _orders;
    Inject<IStockModel> _stock;
};

}  // namespace Ombrel::Tuppet
