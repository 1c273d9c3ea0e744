/*
 * Tallies which goods the orders have asked for and compares that with what the balance allows.
 * Note sees only orders that are open at the time, so it has to be called often enough to catch
 * each one. NeverAskedFor and Report read the tally and leave it as it is.
 */
#include "stories/player/demand.h"

#include <iostream>

#include "balance/game/items/i_item_provider.h"
#include "balance/game/orders/orders_public_model.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/orders/order_types.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {

void Demand::Note() {
    for (const char* type : {OrderTypes::Market, OrderTypes::Citizen, OrderTypes::Delivery})
        for (const auto& order : _game.Get<IOrderManager>().GetOpenedOrders(type))
            if (_known.insert(order->Id).second)
                for (const auto& [id, count] : order->Required) ++_orders[type][id];
}

std::vector<std::string> Demand::NeverAskedFor(int level) const {
    const OrdersPublicModel& orders = _game.Get<OrdersPublicModel>();
    std::vector<std::string> goods;
    for (const OrderPowerConfigItem& row : orders.Content().PowerConfig) {
        // Compares addresses: of the rows for one unit, the one in force at this level stays.
        if (row.CardCount == 0 || &row != orders.GetConfigForPower(row.UnitId, level)) continue;
        std::vector<std::string> wanted = _game.Get<IItemProvider>().GetItemsByPower(row.UnitId);
        // Goods beyond the weights are left out: 6 goods with 4 weights leave the first 4.
        wanted.resize(std::min(wanted.size(), row.WeigthItems.size()));
        std::ranges::copy_if(wanted, std::back_inserter(goods), [&](const std::string& id) {
            return std::ranges::none_of(_orders, [&](const auto& type) { return type.second.contains(id); });
        });
    }
    return goods;
}

void Demand::Report() const {
    for (const auto& [type, goods] : _orders) {
        std::vector<std::pair<int, std::string>> sorted;
        for (const auto& [id, count] : goods) sorted.emplace_back(count, id);
        std::ranges::sort(sorted);
        std::vector<std::string> texts;
        for (const auto& [count, id] : sorted) texts.push_back(Format("{0} {1}", count, id));
        std::cout << Format("asked for by {0}: {1}", type, Join(texts, ", ")) << std::endl;
    }
}

}  // namespace Ombrel::Tuppet
