// Fields, workshops and farms.
#include "balance/game/items/i_item_provider.h"
#include "balance/game/town/feed_public_model.h"
#include "buildings/game/crafts/craft_behaviours.h"
#include "buildings/game/feeding/feed_animals_unit_behaviour.h"
#include "buildings/game/mine/mine_unit_behaviour.h"
#include "core/engine/utility/lists.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "state/engine/stock/stock_interfaces.h"
#include "stories/player/patient_player.h"
#include "units/engine/fields/i_grower.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

std::vector<const UnitController*> Fields(PatientPlayer& player, IGrower::State state) {
    std::vector<const UnitController*> fields;
    for (const auto& unit : player.Get<UnitsManager>().GetAllUnitsOnMap())
        if (const auto* grower = unit->GetBehaviourByInterface<IGrower>(); grower && grower->GetState() == state)
            fields.push_back(unit.Get());
    return fields;
}

std::string CellOf(const UnitController& unit) {
    return Format("cell {0} {1}", unit.Data.Position.X, unit.Data.Position.Y);
}

/// One stroke over as many of these as are in view, with that entry of the tray that opens at the first.
bool Stroke(PatientPlayer& player, const std::string& list, const std::string& tool,
            const std::vector<const UnitController*>& fields) {
    // Moves the view to the field if it is out of reach, then taps it to open the tray. The
    // none_of below runs this field by field and stops at the first tap that works, so it is
    // called for its effect as well as its answer.
    const auto isOpen = [&](const UnitController* field) {
        if (!player.CanReach(CellOf(*field))) player.Do("look at " + player.NameOf(*field));
        return player.Tap(*field);
    };
    if (std::ranges::none_of(fields, isOpen) || !player.TurnTo(list, tool)) return false;
    std::string line = Format("drag {0}/{1}", list, tool);
    // The view may have moved by now, so each field is checked again, and those out of reach are
    // left out of the stroke. Two fields would give "drag IGroverWindows/HarvestWindow/Sickle to
    // cell 3 4 to cell 3 5".
    for (const UnitController* field : fields)
        if (player.CanReach(CellOf(*field))) line += " to " + CellOf(*field);
    player.Do(line);
    return true;
}

bool Reap(PatientPlayer& player) {
    if (player.Get<StockCapacityService>().IsStockFull()) return false;
    return Stroke(player, "IGroverWindows/HarvestWindow", "Sickle", Fields(player, IGrower::State::Growed));
}
PLAYER_ERRAND("10 reap", Reap)

/// No field stays empty while there is much room: what grows quickly is always welcome. Empty when there is enough.
std::string SpareCrop(PatientPlayer& player) {
    constexpr int QuickCrop = 120, MostSpare = 12;
    const StockCapacityService& warehouse = player.Get<StockCapacityService>();
    if (warehouse.GetStockFill() > warehouse.GetStockVolume() / 2) return "";
    const Wishes wishes = player.MakeWishes();
    // The start stands for no crop: with 12 or more left over, a crop loses to it, as the empty id
    // sorts first at equal counts. Of crops with 11, 4 and 4, one with 4 wins, the first of the
    // two by id.
    std::pair<int, std::string> least{MostSpare, ""};
    for (const std::string& id : player.Get<IItemProvider>().GetItemsByPower("field"))
        if (player.IsOpen(id) && player.Get<IItemProvider>().GetItemSheme(id).Config.Time <= QuickCrop)
            least = std::min(least, {wishes.Surplus().GetOr(id), id});
    return least.second;
}

bool Sow(PatientPlayer& player) {
    std::vector<const UnitController*> fields = Fields(player, IGrower::State::Free);
    if (fields.empty()) return false;
    // The count limits a wished crop: with 6 free fields and a count of 4, two are left out of
    // this stroke. A spare crop has no such limit and may take all that are in view.
    auto [crop, count] = player.MakeWishes().NextFor("field");
    if (crop.empty())
        crop = SpareCrop(player);
    else if (std::ssize(fields) > count)
        fields.resize(count);
    return !crop.empty() && Stroke(player, "IGroverWindows/PlantWindow", "Seeds/" + crop, fields);
}
PLAYER_ERRAND("12 sow", Sow)

/// Empty when there is nothing to make.
std::string ChooseRecipe(PatientPlayer& player, const std::string& unitId) {
    return player.MakeWishes().NextFor(unitId).first;
}

bool TendWorkshop(PatientPlayer& player, UnitController& unit, CraftWithStorageUnitBehaviour& shop) {
    // A function and not a number, as it is asked again once the window is open, when more may be
    // done.
    const auto finished = [&] {
        return std::ranges::count_if(shop.Data().Storage,
                                     [&](const auto& id) { return !id.empty() && shop.CanCollect(id); });
    };
    const auto hasFreeSlot = [&] {
        return std::ranges::any_of(shop.Data().Slots, [](const auto& slot) { return slot.Id.empty(); });
    };
    // Leaves the window shut when there is nothing to collect and nothing can be started, whether
    // for want of a slot or of a wish.
    if (finished() == 0 && (!hasFreeSlot() || ChooseRecipe(player, unit.Id()).empty())) return false;
    if (!player.Tap(unit)) return false;

    if (const auto count = finished(); count > 0 && player.CanTap("Shelves/Product")) {
        std::string line = "drag Shelves/Product";
        // One stroke takes them all: for 3 finished products the entry is named three times, once
        // as the start and twice as a target. A single one is tapped instead, and the line is not
        // used.
        for (int product = 0; product < std::max<int>(count - 1, 1); ++product) line += " to Shelves/Product";
        player.Do(count == 1 ? "tap Shelves/Product" : line);
    }
    // The wishes are made anew for each round, because a recipe put in a slot can change what is
    // still lacking. It ends when nothing is wished, no slot is free or the recipe cannot be
    // turned to.
    for (std::string id = ChooseRecipe(player, unit.Id()); !id.empty() && hasFreeSlot();
         id = ChooseRecipe(player, unit.Id())) {
        if (!player.TurnTo("Recipes", id)) break;
        player.Do(Format("drag Recipes/{0} to DropArea", id));
    }
    if (!hasFreeSlot() && player.Owns({shop.BuySlotPrice()})) player.TapIfSeen("BuySlot");
    return true;
}

bool TendWorkshops(PatientPlayer& player) {
    bool hasWorked = false;
    for (auto* shop : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<CraftWithStorageUnitBehaviour>()) {
        if (!TendWorkshop(player, shop->Unit(), *shop)) continue;
        player.CloseWindows();
        hasWorked = true;
    }
    return hasWorked;
}
PLAYER_ERRAND("20 workshops", TendWorkshops)

/// What would fill up the next portion now, and how many of it. Empty while nothing has to be fed.
ItemPair ChooseFeed(PatientPlayer& player, const FeedAnimalsUnitBehaviour& farm) {
    if (farm.SlotsIn(SlotState::Empty).empty()) return {};
    const Wishes wishes = player.MakeWishes();
    const int missing = std::max(farm.Data().NeedFeed - farm.Data().Feed, 1);
    const std::string product = farm.MaterialId();
    const std::string usual = player.Get<IItemProvider>().GetItemSheme(product).Config.Recipe.at(0).first;
    for (const FeedPublicItem& feed : player.Get<FeedPublicModel>().Content()) {
        if (!Contains(feed.Units, farm.UnitId())) continue;
        // Rounds up to whole units: 5 missing at a capacity of 2 is (5 + 1) / 2 = 3.
        const int count = (missing + feed.Capacity - 1) / feed.Capacity;
        // The usual feed, first in the product's recipe, goes by the wishes for this farm. Another
        // feed is taken when the product is lacking and enough of that feed is left over. The
        // first that fits, in the order of the balance, wins.
        const bool isThere = feed.Id == usual ? !wishes.NextFor(farm.UnitId()).first.empty()
                                              : wishes.Lacking(product) > 0 && wishes.Surplus().GetOr(feed.Id) >= count;
        if (isThere) return {feed.Id, count};
    }
    return {};
}

bool TendFarm(PatientPlayer& player, FeedAnimalsUnitBehaviour& farm) {
    const std::vector<int> finished = farm.CanCollect() ? farm.SlotsIn(SlotState::Finished) : std::vector<int>();
    if ((finished.empty() && ChooseFeed(player, farm).first.empty()) || !player.Tap(farm.Unit())) return false;

    // An offer may have come before the farm's own window.
    if (!finished.empty() && player.CanTap(Format("Slot{0}", finished[0]))) {
        std::string line = finished.size() == 1 ? "tap" : "drag";
        // Slots 0 and 2 make "drag Slot0 to Slot2", slot 0 alone makes "tap Slot0".
        for (const int slot : finished) line += Format("{0} Slot{1}", slot == finished[0] ? "" : " to", slot);
        player.Do(line);
    }
    // Chosen again after each portion, as the feed used changes both what is missing and what is
    // left over.
    for (ItemPair feed = ChooseFeed(player, farm); !feed.first.empty(); feed = ChooseFeed(player, farm)) {
        if (!player.TurnTo("Feeds", feed.first)) break;
        for (int count = 0; count < feed.second; ++count) player.Do(Format("drag Feeds/{0} to DropArea", feed.first));
    }
    if (farm.SlotsIn(SlotState::Empty).empty() && farm.GetSlotCount() < farm.Settings().MaxSlotCount) {
        const auto [currency, price] = farm.BuySlotPrice();
        // Slots count from 0, so the number of slots is also the index of the next one to buy:
        // with 3 it is Slot3. Five times the price has to be there, so a price of 10 is paid from
        // 50 on.
        if (player.Owns({{currency, 5 * price}})) player.TapIfSeen(Format("Slot{0}/Buy", farm.GetSlotCount()));
    }
    return true;
}

bool TendFarms(PatientPlayer& player) {
    bool hasWorked = false;
    for (auto* farm : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<FeedAnimalsUnitBehaviour>()) {
        if (!TendFarm(player, *farm)) continue;
        player.CloseWindows();
        hasWorked = true;
    }
    return hasWorked;
}
PLAYER_ERRAND("22 farms", TendFarms)

bool TendFoundry(PatientPlayer& player) {
    for (auto* foundry : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<FoundryUnitBehaviour>()) {
        const std::string& finished = foundry->Data().Storage;
        const bool canTake = !finished.empty() && foundry->CanCollect();
        const std::string recipe = ChooseRecipe(player, foundry->UnitId());
        const bool canStart = !recipe.empty() && foundry->Data().CraftSlot.Id.empty();
        // A foundry with nothing to do, or that cannot be tapped, is passed over; the first one
        // opened ends the errand.
        if ((!canTake && !canStart) || !player.Tap(foundry->Unit())) continue;
        if (canTake) player.Tap("Finished/Product");
        if (!recipe.empty() && player.TurnTo("Recipes", recipe))
            player.Do(Format("drag Recipes/{0} to DropArea", recipe));
        return true;
    }
    return false;
}
PLAYER_ERRAND("24 foundry", TendFoundry)

/// Only for ore that is lacking or scarce, and with tools that no land asks for.
bool Dig(PatientPlayer& player) {
    constexpr int MostOre = 8;
    const Wishes wishes = player.MakeWishes();
    int ore = 0;
    bool isLacking = false;
    for (const std::string& id : player.Get<IItemProvider>().GetItemsByPower("mine")) {
        // Adds up what is left over of all ores: 5 and 4 make 9, which is above the 8 allowed, so
        // nothing is dug unless one of them is lacking.
        ore += wishes.Surplus().GetOr(id);
        isLacking |= wishes.Lacking(id) > 0;
    }
    if (!isLacking && ore > MostOre) return false;
    for (auto* mine : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<MineUnitBehaviour>()) {
        if (player.Get<StockCapacityService>().IsStockFull()) return false;
        for (const MiningOrder& order : mine->GetOrdersSchemes()) {
            const auto& [tool, count] = order.Required.at(0);
            if (wishes.Surplus().GetOr(tool) < count || !player.Tap(mine->Unit())) continue;
            if (!player.CanTap(Format("Tools/{0}", order.Id))) return false;
            player.Do(Format("drag Tools/{0} to DropArea", order.Id));
            player.Do("wait 3s");
            return true;
        }
    }
    return false;
}
PLAYER_ERRAND("26 mine", Dig)

}  // namespace
}  // namespace Ombrel::Tuppet
