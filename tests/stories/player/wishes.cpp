/*
 * Plans what to make or fetch, once, in the constructor. Stock and goods under way are two pools;
 * a want draws on the first, then on the second, and what is still missing becomes a lack whose
 * ingredients are wanted in the same way. As the pools shrink with each want, the order of the
 * steps is the order of precedence: building sites, small quests, orders, larger quests, reserves.
 * `_used`, measured against `_room`, tells when orders and reserves have to stop.
 */
#include "stories/player/wishes.h"

#include "balance/engine/progress/quests_public_model.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/orders/orders_public_model.h"
#include "buildings/game/construction/build_unit_behaviour.h"
#include "buildings/game/crafts/craft_behaviours.h"
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/orders/order_types.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "economy/game/stock/stock_manager.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/runner/game_driver.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// Of the warehouse's room: what the goods of orders may fill, and what they may fill with the reserves.
constexpr double ShareForOrders = 0.8, ShareOfAll = 0.95;
// Also divides the quests: missions with up to this many to go come before the orders, the others
// after them.
constexpr int MostReserve = 5;
/// For the next building or piece of land.
constexpr int MaterialsKept = 4;
/// Trucks bring materials, for which everything else waits.
constexpr double WorthOfTruck = 4;
/// A ship or a cart has to bring it.
constexpr double WorkOfTrip = 3600;
// Ends the way down through the recipes, even if one of them led back to itself.
constexpr int MostDepth = 8;

// Gives what there is, up to the count: of 3, a want of 5 takes 3 and leaves 0. The count must not
// be negative, as the clamp needs its bounds in order.
int Take(OrderedMap<std::string, int>& from, const std::string& id, int count) {
    int& left = from[id];
    const int taken = std::clamp(left, 0, count);
    left -= taken;
    return taken;
}

}  // namespace

ItemPairs MaterialsOfSites(const UnitsManager& units, const IItemProvider& items) {
    OrderedMap<std::string, int> materials;
    for (const auto* site : units.GetBehaviourInstancesByInterface<BuildUnitBehaviour>()) {
        // Needs are added up over the sites: two that ask for 3 and 2 of the same material give
        // one entry of 5.
        for (const auto& [id, count] : site->GetBuildRequirement()) {
            const ItemPublicScheme& item = items.GetItemSheme(id);
            if (item.IsReal() && item.Config.Power != "s_delivery") materials[id] += count;
        }
    }
    return {materials.begin(), materials.end()};
}

// The order matters. `_room` has to be set before `KeepMaterials` takes from it, and `_coming` has
// to be filled before the first want draws on it.
Wishes::Wishes(GameDriver& game) : _game(game) {
    for (const auto& [id, count] : game.Get<IStockModelForService>().Items())
        if (count > 0 && game.Get<IItemProvider>().GetItemSheme(id).IsReal()) _stock.Set(id, count);
    _room = game.Get<StockCapacityService>().GetStockVolume();
    CountWhatIsMade();
    KeepMaterials();
    for (const auto& [id, count] : MaterialsOfSites(game.Get<UnitsManager>(), game.Get<IItemProvider>()))
        Want(id, count);
    AddQuests(1, MostReserve);
    AddOrders();
    AddQuests(MostReserve + 1, std::numeric_limits<int>::max());
    AddReserves();
}

bool Wishes::IsAskedFor(OrderState box) { return box == OrderState::WaitLoad || box == OrderState::NeedHelp; }

ItemPair Wishes::NextFor(std::string_view unitId) const {
    // The first match in the map's order is given and nothing is struck off, so the same question
    // gets the same answer until new `Wishes` are made.
    for (const auto& [id, count] : _startable)
        if (ConfigOf(id).Power == unitId) return {id, count};
    return {};
}

void Wishes::CountWhatIsMade() {
    // Counts by what a craft yields, not by crafts: one whose `Out` holds 2 of an item adds 2. An
    // empty id adds nothing and is not looked up.
    const auto add = [&](const std::string& id) {
        if (!id.empty())
            for (const auto& [made, count] : ConfigOf(id).Out) SafeAdd(_coming, made, count);
    };
    for (const auto& unit : _game.Get<UnitsManager>().GetAllUnitsOnMap()) {
        if (const auto* grower = unit->GetBehaviourByInterface<IGrower>()) add(grower->GetMaterialId());
        if (const auto* shop = unit->GetBehaviourByInterface<BaseCraftWithStorageUnitBehaviour>()) {
            // What is in storage counts as coming, just like what is in the slots.
            for (const auto& slot : shop->Data().Slots) add(slot.Id);
            for (const std::string& id : shop->Data().Storage) add(id);
        }
        if (const auto* foundry = unit->GetBehaviourByInterface<BaseFoundryUnitBehaviour>()) {
            add(foundry->Data().CraftSlot.Id);
            add(foundry->Data().Storage);
        }
        if (const auto* farm = unit->GetBehaviourByInterface<BaseFeedUnitBehaviour>())
            for (const SlotState state : farm->SlotStates())
                if (state != SlotState::Empty) add(farm->MaterialId());
    }
}

/// Materials fill the warehouse too. Those for its next upgrade are kept, and a few of each other kind.
void Wishes::KeepMaterials() {
    const ItemPairs upgrade = _game.Get<StockManager>().GetMaterialsToUpgrade();
    // The loop goes over a copy, because `Take` changes `_stock` meanwhile.
    for (const auto& [id, count] : OrderedMap(_stock)) {
        // These two are passed over, so they take nothing from the room and stay in the stock
        // whole.
        if (ConfigOf(id).Power != "s_delivery" || id == "pickaxe" || id == "dynamite") continue;
        const auto needed = std::ranges::find(upgrade, id, &ItemPair::first);
        // The whole count leaves the room, but only the part to be kept leaves the stock. Of 10
        // that the upgrade does not need, `_room` loses 10, 4 are held back, and 6 stay for the
        // sites or as surplus.
        _room -= count;
        Take(_stock, id, needed == upgrade.end() ? MaterialsKept : needed->second);
    }
}

/// Those whose missions still ask for so many; they count what is made from now on.
void Wishes::AddQuests(int fewest, int most) {
    for (const auto& [id, quest] : _game.Get<QuestsModel>().Quests()) {
        const QuestPublicScheme* balance = _game.Get<QuestsPublicModel>()[id];
        if (quest.State != QuestState::OPENED || !balance) continue;
        for (const MissionPublicScheme& mission : balance->Missions) {
            const MissionScheme* progress = quest.Missions.Find(mission.Id);
            if (!progress || progress->Done || mission.Target.empty() || mission.Target[0].Collection != "items")
                continue;
            const std::string& item = mission.Target[0].Item;
            // A mission for 8 with 2 done asks for 6, which puts it in the later round. Of these
            // at most 5 are planned, and with 3 already coming, 2 are made.
            const int asked = ParseInt(mission.Value).value_or(1) - progress->Value;
            const int missing = std::min(asked, MostReserve) - _coming.GetOr(item);
            // Calls `Make` and not `Want`, since goods in the warehouse do not bring the mission
            // forward. `_used` then grows only by the ingredients.
            if (asked >= fewest && asked <= most && missing > 0 && CanBeHad(item)) Make(item, missing);
        }
    }
}

void Wishes::AddOrders() {
    std::vector<std::pair<double, ItemPairs>> orders;
    const auto add = [&](const ItemPairs& goods, double worth) {
        // The smaller the quotient, the sooner the turn: 800 seconds of work for a truck's box
        // rank like 200 for another order. Endless work means that something cannot be had, and
        // such an order is left out.
        if (const double work = WorkFor(goods); std::isfinite(work)) orders.emplace_back(work / worth, goods);
    };
    for (const std::string_view type : {OrderTypes::Market, OrderTypes::Citizen})
        for (const auto& order : _game.Get<IOrderManager>().GetOpenedOrders(type)) add(order->Required, 1);
    for (const auto* depot : _game.Get<UnitsManager>().GetBehaviourInstancesByInterface<DeliveryUnitBehaviour>()) {
        for (int line = 0; line < depot->AvailableActorsCount(); ++line) {
            const auto& order = depot->DeliveryActorParams().at(line).OrderData;
            for (int box = 0; order && box < order->Count(); ++box)
                if (IsAskedFor(order->State[box])) add({order->Required[box]}, WorthOfTruck);
        }
    }
    // All orders were measured against the same pools, before any of them took its goods. The
    // stable sort keeps those of equal work, such as several that need none, in the order they
    // were found.
    std::ranges::stable_sort(orders, {}, &std::pair<double, ItemPairs>::first);

    for (const auto& [work, goods] : orders) {
        // Looked at before each order and not within it, so the last one may go beyond the share:
        // with room for 100 and 79 used, an order for 10 goods from the stock is still taken and
        // leads to 89.
        if (_used > _room * ShareForOrders) break;
        for (const auto& [id, count] : goods) Want(id, count);
    }
}

/// For the next customers, so that the workshops never rest.
void Wishes::AddReserves() {
    std::vector<std::string> goods;
    const int level = _game.Get<PlayerModel>().Level();
    for (const auto& [id, item] : _game.Get<IItemProvider>().GetItems())
        if (const auto* row = _game.Get<OrdersPublicModel>().GetConfigForPower(item.Config.Power, level);
            row && row->CardCount > 0 && item.IsReal() && item.Config.Level <= level && CanBeHad(id))
            goods.push_back(id);
    // One of each kind in a round, so that scarce room is spread over all kinds and not filled by
    // the first few.
    for (int count = 0; count < MostReserve; ++count)
        for (const std::string& id : goods)
            if (_used <= _room * ShareOfAll) Want(id, 1);
}

const ItemBalanceConfig& Wishes::ConfigOf(std::string_view id) const {
    return _game.Get<IItemProvider>().GetItemSheme(id).Config;
}

bool Wishes::CanBeHad(std::string_view id) const {
    const UnitController* maker = _game.Get<UnitsManager>().GetFirstUnitById(ConfigOf(id).Power);
    return maker && !maker->IsInBuilding() && ConfigOf(id).Level <= _game.Get<PlayerModel>().Level();
}

double Wishes::WorkFor(const ItemPairs& goods) const {
    double work = 0;
    for (const auto& [id, count] : goods) {
        // The pools are only read here. If 5 are wanted, 2 lie in stock and 1 is coming, the work
        // for 2 is counted; a surplus counts as nothing.
        const int missing = count - _stock.GetOr(id) - _coming.GetOr(id);
        if (missing > 0) work += CanBeHad(id) ? missing * WorkFor(id) : std::numeric_limits<double>::infinity();
    }
    return work;
}

double Wishes::WorkFor(std::string_view id, int depth) const {
    const auto& item = _game.Get<IItemProvider>().GetItemSheme(id);
    if (depth > MostDepth || item.Config.Time == 0) return WorkOfTrip;
    // Many fields and animals work side by side.
    double work = item.Config.Time / (item.Type == ItemType::Plant ? 12. : item.Type == ItemType::Yard ? 4. : 1.);
    // Ingredients count in full, even if they lie in stock. A workshop item of 60 seconds that
    // takes two plants of 10 seconds' work each and yields 2 comes to (60 + 20) / 2 = 40.
    for (const auto& [ingredient, count] : item.Config.Recipe) work += count * WorkFor(ingredient, depth + 1);
    return work / std::max(item.Config.CraftAmount(), 1);
}

bool Wishes::Want(const std::string& id, int count, int depth) {
    // Say 5 are wanted, with 2 in stock and 1 coming. `_used` grows by 5, the pools give 3, and 2
    // are left to make; if there is a recipe, `_used` falls by those 2 again. The answer is true
    // only if the stock alone was enough, so an ingredient still on its way holds back the craft
    // that needs it.
    _used += count;
    count -= Take(_stock, id, count);
    if (count == 0) return true;
    count -= Take(_coming, id, count);
    // What has to be made takes the room of its ingredients.
    if (!ConfigOf(id).Recipe.empty()) _used -= count;
    if (count > 0) Make(id, count, depth);
    return false;
}

void Wishes::Make(const std::string& id, int count, int depth) {
    // Noted before the check below, so that what cannot be made here still shows up as lacking.
    _lacking[id] += count;
    if (depth > MostDepth || !CanBeHad(id)) return;
    const ItemBalanceConfig& config = ConfigOf(id);
    const int amount = std::max(config.CraftAmount(), 1);
    // Each turn is one craft. For 5 at 2 a craft there are three turns, and the count ends at -1.
    for (; count > 0; count -= amount) {
        bool isReady = config.Time > 0;
        // `&=` does not stop at the first ingredient that is missing, so the others are claimed or
        // made as well.
        for (const auto& [ingredient, each] : config.Recipe) isReady &= Want(ingredient, each, depth + 1);
        if (isReady) _startable[id] += 1;
    }
    // The count is negative here, so this adds what the last craft yields too much, for later
    // wants to take.
    if (count < 0) _coming[id] -= count;
}

}  // namespace Ombrel::Tuppet
