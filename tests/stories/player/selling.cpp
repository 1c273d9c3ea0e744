// Customers, citizens and trucks.
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "buildings/game/market/market_unit_behaviour.h"
#include "buildings/game/port/port_unit_behaviour.h"
#include "buildings/game/trading_post/trading_post_unit_behaviour.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/citizen_order_manager_private_model.h"
#include "state/game/player_model.h"
#include "stories/player/patient_player.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// What a finished site waits for is not for sale.
bool CanServe(PatientPlayer& player, const OpenedOrderPrivateItem& order) {
    // The test below holds for an empty list, so an order that asks for nothing has to be turned
    // away here.
    if (order.IsAdsOrder || order.Required().empty()) return false;
    const ItemPairs promised = MaterialsOfSites(player.Get<UnitsManager>(), player.Get<IItemProvider>());
    return std::ranges::all_of(order.Required(), [&](const ItemPair& wanted) {
        const auto kept = std::ranges::find(promised, wanted.first, &ItemPair::first);
        // An order for 3 of an item that sites still need 5 of is served only from a stock of 8 or
        // more.
        return player.Get<IStockModel>().HasItem(wanted.first,
                                                 wanted.second + (kept == promised.end() ? 0 : kept->second));
    });
}

bool ServeCustomers(PatientPlayer& player) {
    const auto markets = player.Get<UnitsManager>().GetBehaviourInstancesByInterface<MarketUnitBehaviour>();
    if (markets.empty()) return false;
    const auto& orders = markets[0]->GetOpenedOrders();
    // Searched anew after each sale, because the goods just sold may be what another customer
    // wanted. Gives the number of orders when nobody can be served.
    const auto next = [&] {
        return std::ranges::find_if(orders, [&](const auto& slot) { return CanServe(player, *slot); }) - orders.begin();
    };
    // The search comes first, so the market is not opened for nothing.
    if (next() == std::ssize(orders) || !player.Tap(markets[0]->Unit())) return false;
    // A failed press has to end the loop, or the same customer would be found again and again.
    for (auto slot = next(); slot < std::ssize(orders); slot = next())
        if (!player.Tap(Format("\"Customers/Customer {0}\"", slot)) || !player.Tap("Order/Sell")) break;
    return true;
}
PLAYER_ERRAND("30 market", ServeCustomers)

/// Makes room for another customer, who takes a while to come: so only one is missed at a time.
bool SendAwayWhoAsksTooMuch(PatientPlayer& player) {
    constexpr double MostWorkByLevel = 600, Patience = 300;
    const auto markets = player.Get<UnitsManager>().GetBehaviourInstancesByInterface<MarketUnitBehaviour>();
    if (markets.empty()) return false;
    const auto& orders = markets[0]->GetOpenedOrders();
    // A held order means that one place is already without a customer, so nobody else is sent away
    // meanwhile.
    if (std::ranges::any_of(orders, [](const auto& order) { return order->IsHeld(); })) return false;
    const Wishes wishes = player.MakeWishes();
    const auto asksTooMuch = [&](const auto& order) {
        if (order->IsAdsOrder || order->IsHeld() || order->Required().empty()) return false;
        // Asked before the stock is looked at, so that the wait starts when this test first
        // reaches the order, even if the player owns the goods at that time.
        const double waited = TotalSeconds(player.KnownFor(order->Id));
        const double work = wishes.WorkFor(order->Required());
        // At level 4 the limit is 600 * 4 = 2400 of work, and an order beyond it goes at once. One
        // with 1000 stays until it has been known for more than 300 + 1000 / 2 = 800 s. What the
        // player owns already is never a reason to send anyone away.
        return !player.Owns(order->Required()) &&
               (work > MostWorkByLevel * player.Level() || waited > Patience + work / 2);
    };
    const auto slot = std::ranges::find_if(orders, asksTooMuch) - orders.begin();
    // The slot is tested first: when nobody asks too much it equals the number of orders, and
    // nothing is pressed.
    return slot < std::ssize(orders) && player.Tap(markets[0]->Unit()) &&
           player.Tap(Format("\"Customers/Customer {0}\"", slot)) && player.Tap("Order/Remove");
}
PLAYER_ERRAND("31 send away", SendAwayWhoAsksTooMuch)

bool ServeCitizens(PatientPlayer& player) {
    for (const auto& order : player.Get<CitizenOrderManagerPrivateModel>().OpenedOrders()) {
        const UnitController* house = player.Get<UnitsManager>().Get(order->UnitInstance);
        // The order knows its house only by instance, and the manager may have none for it.
        if (!house || !CanServe(player, *order)) continue;
        player.Do("look at " + player.NameOf(*house));
        // Cutting the first four letters turns "unit house#2" into " house#2", which makes the
        // target "cloud house#2". The cloud thus bears the same number as its house.
        return player.Tap("cloud" + player.NameOf(*house).substr(4)) && player.Tap("CitizenOrderWindow/Sell");
    }
    return false;
}
PLAYER_ERRAND("32 citizens", ServeCitizens)

/// What can be done now with that box of a truck.
std::string DeedForBox(PatientPlayer& player, const DeliveryUnitBehaviour& depot, int line, int box) {
    const DeliveryActorPrivateScheme& truck = depot.DeliveryActorParams().at(line);
    // The caller tries a fixed number of boxes, so a truck with fewer ends here. The order data
    // has to be tested before its count is read.
    if (!truck.IsAtHome() || !truck.OrderData || box >= truck.OrderData->Count()) return "";
    const auto& [id, count] = truck.OrderData->Required[box];
    // The word returned is also the end of the button's name, as in Line0/Box2Reward; an empty one
    // means that there is nothing to press. A reward is left in its box while the stock is full.
    if (truck.OrderData->State[box] == OrderState::Reward)
        return player.Get<StockCapacityService>().IsStockFull() ? "" : "Reward";
    return Wishes::IsAskedFor(truck.OrderData->State[box]) && player.Get<IStockModel>().HasItem(id, count) ? "Order"
                                                                                                           : "";
}

/// More trucks and ships, as soon as the level and the coins allow.
template <class Building>
bool BuyLine(PatientPlayer& player) {
    for (auto* building : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<Building>()) {
        const int line = building->AvailableActorsCount();
        // The size is compared first, so that the level is asked only for a line that the settings
        // have.
        if (line == std::ssize(building->Settings().ActorsConfig) || !building->IsActorAvailableByLevel(line)) continue;
        if (player.Owns({building->CalculateNextActorPrice()}))
            return player.Tap(building->Unit()) && player.Tap(Format("Line{0}/Buy", line));
    }
    return false;
}
bool BuyTruck(PatientPlayer& player) { return BuyLine<DeliveryUnitBehaviour>(player); }
bool BuyShip(PatientPlayer& player) { return BuyLine<PortUnitBehaviour>(player); }
PLAYER_ERRAND("28 buy trucks", BuyTruck)
PLAYER_ERRAND("35 buy ships", BuyShip)

bool LoadTrucks(PatientPlayer& player) {
    // The depot is opened at the first box with something to do, so a look that finds nothing
    // presses nothing. It also tells at the end whether any work was done.
    bool isOpen = false;
    for (auto* depot : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>()) {
        for (int line = 0; line < depot->AvailableActorsCount(); ++line) {
            for (int box = 0; box < 6; ++box) {
                // Asked right before each box, because loading the one before may have used up the
                // goods.
                const std::string deed = DeedForBox(player, *depot, line, box);
                if (deed.empty()) continue;
                if (!isOpen && !player.Tap(depot->Unit())) return false;
                isOpen = true;
                // Still counts as work, since the depot has been opened; the round then closes the
                // windows and may try again.
                if (!player.Tap(Format("Line{0}/Box{1}{2}", line, box, deed))) return true;
                // Only an order has to be confirmed in a hint; a reward takes the one press.
                if (deed == "Order" && !player.Tap("DeliveryOrderHint/Load")) return true;
            }
        }
    }
    return isOpen;
}
PLAYER_ERRAND("29 trucks", LoadTrucks)

/// Buys what is lacking, and sends the ship for more.
bool LoadShips(PatientPlayer& player) {
    for (auto* port : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<PortUnitBehaviour>()) {
        for (int line = 0; line < port->AvailableActorsCount(); ++line) {
            const PortActorScheme& ship = port->PortActorParams().at(line);
            // A ship in another state has nothing to buy from or to send.
            if (ship.State != PortActorState::WaitForSend) continue;
            if (!player.Tap(port->Unit())) return false;
            for (std::size_t box = 0; box < ship.Offers.size(); ++box) {
                const PortOfferScheme& offer = ship.Offers[box];
                // The wishes are made anew for each crate, because the one bought before may have
                // covered the need.
                if (offer.IsSold || player.MakeWishes().Lacking(offer.MaterialId) == 0) continue;
                if (!player.Owns({port->CalculateOfferPrice(offer)})) continue;
                player.Tap(Format("Line{0}/Box{1}/Crate", line, box));
            }
            // Sent even when nothing was bought, as the offers may hold nothing that is lacking or
            // affordable.
            player.Tap(Format("Line{0}/Send", line));
            // One ship for each run; the errand is repeated for the others.
            return true;
        }
    }
    return false;
}
PLAYER_ERRAND("36 ships", LoadShips)

/// The place of the village whose usual goods are lacking most, or else of the first, while little of its goods is
/// left.
int VillageToSee(PatientPlayer& player, const std::vector<TradingPostPublicScheme::TradingPostState>& villages) {
    constexpr int MostLogs = 4;
    constexpr float Usual = 0.3f;
    const Wishes wishes = player.MakeWishes();
    // Holds the amount lacking and the village's place. The start value is the fallback: the first
    // village with fewer than 4 spare logs, otherwise -1 for no trip.
    std::pair<int, int> best{0, wishes.Surplus().GetOr("log") < MostLogs ? 0 : -1};
    for (std::size_t place = 0; place < villages.size(); ++place) {
        int lacking = 0;
        for (const auto& [good, chance] : villages[place].Orders.EmptyChance)
            if (chance >= Usual) lacking += wishes.Lacking(good);
        // Only a larger sum wins, so the earlier of two equal villages is kept, and one whose
        // goods are not lacking never replaces the fallback. Usual goods lacking 3 and 2 make a
        // sum of 5.
        if (villages[place].UnlockLevel <= player.Get<PlayerModel>().Level() && lacking > best.first)
            best = {lacking, static_cast<int>(place)};
    }
    return best.second;
}

/// Only with the first cart. A new village is paid for on the first visit, and sees the cart on the next.
bool SendCarts(PatientPlayer& player) {
    using OrderState = TradingPostOrder::OrderState;
    for (auto* post : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<TradingPostUnitBehaviour>()) {
        const TradingPostOrder& cart = *post->Data().Orders.at(0);
        const auto& villages = post->Settings().States;
        // Only a new cart gets a destination; in any other state the place is -1, which rules out
        // canGo.
        const int place = cart.State == OrderState::New ? VillageToSee(player, villages) : -1;
        const bool isKnown = post->Data().IsStateBought(place);
        const bool isBack =
            cart.State == OrderState::AwaitingUnload && !player.Get<StockCapacityService>().IsStockFull();
        // The place is tested before the village is read by it. The price depends on the visit:
        // sending to a known village, unlocking for a new one.
        const bool canGo =
            place >= 0 && player.Owns({{"coins", isKnown ? villages[place].SendPrice : villages[place].UnlockPrice}});
        // The way leads through clouds.
        if ((!isBack && !canGo) || !player.Tap(post->Unit()) || !player.CanTapSoon("\"Cart 0\"")) continue;
        // Coming back and going out exclude each other, as they need different cart states. The
        // results of the three reward presses are ignored, so a reward that is not there does not
        // keep the others from being taken.
        if (isBack && player.Tap("\"Cart 0\""))
            for (int good = 0; good < 3; ++good) player.Tap(Format("Rewards/Reward{0}", good));
        else if (canGo && player.Tap("TradingPostLocation/" + villages[place].StateName))
            player.Tap(isKnown ? "TradingPost/OrderViewWindow/Send" : "TradingPost/BuyItemWindow/Buy");
        // Reached once the post is open and the cart was free to press, even if a later press
        // failed; the next run looks at the cart's state again.
        return true;
    }
    return false;
}
PLAYER_ERRAND("38 carts", SendCarts)

}  // namespace
}  // namespace Ombrel::Tuppet
