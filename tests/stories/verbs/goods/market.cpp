// Customers of the market who would otherwise come by chance.
#include "buildings/game/market/market_unit_behaviour.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/orders/order_types.h"
#include "stories/runner/story.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

ItemPairs ReadItems(Words& words) {
    ItemPairs items;
    while (!words.AtEnd() && !words.Take("pays")) {
        std::string id = words.Next("an item");
        items.emplace_back(std::move(id), words.Integer());
    }
    return items;
}

void ArrangeMarket(Story& story, Words& words) {
    MarketUnitBehaviour& market =
        *story.Get<UnitsManager>().GetBehaviourInstancesByInterface<MarketUnitBehaviour>().at(0);
    if (words.Take("advert")) {
        story.Get<AdsManagerPrivateModel>().GetItem("market") = {};
        for (int tries = 0; !market.GetOpenedOrders().First(std::mem_fn(&OpenedMarketOrder::IsAdsOrder)); ++tries) {
            if (tries == 200) throw std::runtime_error("no customer with an advert comes");
            // None comes before all of the first orders have been given out.
            market.ReplaceSkippedOrder(market.GetOpenedOrders()[0]);
            market.RefreshOrders();
        }
        return;
    }
    words.Require("order");
    BaseOrder& order = *market.GetOpenedOrders().at(words.Integer())->BaseOrder;
    order.Required = ReadItems(words);
    order.Reward = ReadItems(words);
}
STORY_VERB("market", ArrangeMarket)

void PrepareMarket(GameDriver& game, int) {
    // The customer with the advert comes by chance and with a toast, which would get into the way of any story.
    game.Get<AdsManagerPrivateModel>().GetItem("market").Cycle = std::numeric_limits<int>::max();

    // The prepared town's market starts afresh, and knows nothing of the new player's orders.
    IOrderManager& orders = game.Get<IOrderManager>();
    for (const auto& order : orders.GetOpenedOrders(OrderTypes::Market)) orders.RemoveOrder(order);
}
PREPARED_PART("35 market", PrepareMarket)

}  // namespace
}  // namespace Ombrel::Tuppet
