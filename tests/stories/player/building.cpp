// New buildings, and those that are finished.
#include "balance/game/items/i_item_provider.h"
#include "buildings/game/construction/build_unit_behaviour.h"
#include "buildings/game/landmarks/point_of_interesting_behaviour.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "buildings/game/shop/shop_windows.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/engine/town/grid_model.h"
#include "stories/player/patient_player.h"
#include "units/engine/construction/base_open_zone_behaviour.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

/// What room for citizens asks for is not spent on anything else.
bool Unpack(PatientPlayer& player) {
    auto sites = player.Get<UnitsManager>().GetBehaviourInstancesByInterface<BuildUnitBehaviour>();
    // The cities go first, with the order otherwise kept, so that all their materials are in the
    // promised list before another kind of site is looked at.
    std::ranges::stable_partition(sites, [](const auto* site) { return site->Unit().Type() == "City"; });
    ItemPairs promised;
    for (auto* site : sites) {
        const ItemPairs materials = site->GetBuildRequirement();
        // Adds to the site's own materials what is promised of the same goods; promises of other
        // goods are left out, as this site would not use them up. With 3 planks promised, a
        // workshop that takes 2 planks and 1 glass asks for planks 2, glass 1 and planks 3.
        ItemPairs needed = materials;
        std::ranges::copy_if(promised, std::back_inserter(needed), [&](const ItemPair& each) {
            return std::ranges::count(materials, each.first, &ItemPair::first) > 0;
        });
        // Comes after the needed list is made, so a city does not compete with its own promise,
        // though it does with those of the cities before it. It also comes before the check of the
        // timer, so a city that cannot be finished yet still keeps its materials.
        if (site->Unit().Type() == "City") std::ranges::copy(materials, std::back_inserter(promised));
        if (site->Timer().IsPlaying() || (!materials.empty() && !player.Owns(needed))) continue;
        if (!player.Tap(site->Unit()) || (!materials.empty() && !player.Tap("CompleteBuildingWindow/complete")))
            continue;
        // A new building shows what it can do.
        player.Do("wait 2s");
        return true;
    }
    return false;
}
PLAYER_ERRAND("40 unpack", Unpack)

/// The river station is a ruin that has to be paid for.
bool PayForRuin(PatientPlayer& player) {
    for (const auto& unit : player.Get<UnitsManager>().GetAllUnitsOnMap())
        if (unit->StateMachine().ContainsBehaviour("PayAndBuild") &&
            player.Owns(player.Get<ShopUnitService>().GetUnitBuildCost(unit->Id(), unit->Data.Instance)))
            return player.Tap(*unit) && player.Tap("PayAndBuildWindow/Pay");
    return false;
}
PLAYER_ERRAND("41 ruin", PayForRuin)

/// In the order of need: what makes goods, room for citizens, citizens, and fields.
bool Build(PatientPlayer& player) {
    ShopUnitService& shop = player.Get<ShopUnitService>();
    for (const UnitType type : {UnitType::Production, UnitType::Farming, UnitType::City, UnitType::Living}) {
        for (const UnitPublicScheme* unit : shop.GetUnitsByType(type)) {
            if (!shop.CanBuyUnitIncludeCost(unit->Id())) continue;
            if (!player.Tap("Hud/OpenShop") || !player.Tap(Format("ShopWindow/{0}", EnumText(type)))) return false;
            const std::string card = "ShopContentWindow/" + unit->Id() + "/Buy";
            // Moves the cards sideways until the buy button can be tapped, with six drags of 400
            // at most. The shop has just said that this unit can be bought, so a card that still
            // does not show is an error and not a reason to wait.
            for (int tries = 0; !player.CanTap(card) && tries < 6; ++tries) player.Do("drag at 800 200 by -400 0");
            if (!player.Tap(card)) throw std::runtime_error("the shop does not show " + unit->Id());
            if (player.Tap("UnitManageWindow/Accept")) return true;
            player.Tap("UnitManageWindow/Cancel");
            return false;
        }
    }
    return false;
}
PLAYER_ERRAND("42 build", Build)

/// A finished piece of land calls by its cloud.
bool ClaimLand(PatientPlayer& player) {
    for (auto* zone : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<BaseOpenZoneBehaviour>()) {
        if (zone->Timer().IsPlaying()) continue;
        const std::string name = player.NameOf(zone->Unit());
        player.Do("look at " + name);
        // Puts "cloud" in place of the first four characters: a name like "zone 3 4" would give
        // "cloud 3 4". A name of fewer than four characters makes substr throw.
        return player.Tap("cloud" + name.substr(4));
    }
    return false;
}
PLAYER_ERRAND("44 claim land", ClaimLand)

/// Land on which something broken stands is for sale once that is mended.
bool MendLandmark(PatientPlayer& player) {
    const TilemapGridService& grid = player.Get<TilemapGridService>();
    for (auto* landmark : player.Get<UnitsManager>().GetBehaviourInstancesByInterface<PointOfInterestingBehaviour>()) {
        const Vec2Int zone = grid.GetGameZoneIndex(landmark->Unit().Data.Position);
        // Both have to hold: a zone next to it is open, and the player owns the price. A landmark
        // that fails one of them is passed over for the next.
        if (!grid.Grid().HaveOpenedNeighbourZone(zone) || !player.Owns(landmark->Price())) continue;
        return player.Tap(landmark->Unit()) && player.Tap("PointOfInterestingWindow/Mend");
    }
    return false;
}
PLAYER_ERRAND("45 mend landmark", MendLandmark)

bool BuyLand(PatientPlayer& player) {
    const TilemapGridService& grid = player.Get<TilemapGridService>();
    // The row of the balance is chosen by how many zones were opened beyond the first ones: 6 open
    // and 4 by default make 2, which is the third row. The check against the size of the table
    // below ends the errand when the rows are used up.
    const auto bought = std::ssize(grid.OpenedGameZones()) - grid.Grid().DefaultZonesCount();
    if (!player.Get<UnitsManager>().GetAllUnits("zone").empty()) return false;
    const auto& zone = player.Get<UnitsPublicModel>().Content().At("zone");
    if (bought >= std::ssize(zone.Config)) return false;
    const UnitBalanceConfig& row = zone.Config[bought];
    if (row.RequiredLevel > player.Level() || player.Get<IStockModel>().Count("citizens") < row.CitizensRequire ||
        !player.Owns(row.BuildRequire))
        return false;

    for (const auto& [index, piece] : player.Get<FenceZonesWorker>().Fences()) {
        if (grid.Grid().IsOpened(index) || !piece->FenceObjectState()) continue;
        const Vec2Int cell = grid.Grid().GetZoneCenter(index);
        player.Do(Format("look at {0} {1}", cell.X, cell.Y));
        if (player.Tap(Format("cell {0} {1}", cell.X, cell.Y)) &&
            player.Tap("ExpansionZone/ExpansionZoneWindow/Expand"))
            return true;
        // A window left open by the failed try would be in the way of the next cell.
        player.CloseWindows();
    }
    return false;
}
PLAYER_ERRAND("46 buy land", BuyLand)

/// Upgrades it as soon as it calls, and sells what is there most of when it is full, but no materials.
bool KeepWarehouse(PatientPlayer& player) {
    const UnitController& warehouse = *player.Get<UnitsManager>().GetFirstUnitById("s_warehouse");
    if (player.IsCalledBy(warehouse))
        return player.Tap("Hud/OpenWarehouse") && player.Tap("StockWindow/Upgrade") &&
               player.Tap("UpgradeStockWindow/GoOn");

    const StockCapacityService& capacity = player.Get<StockCapacityService>();
    if (capacity.GetStockFill() < capacity.GetStockVolume() * 0.92) return false;
    // Pairs compare by count first and by id when counts are equal, so the empty start loses to a
    // count above zero. A good with a count of 0 may still leave its id here, which is why the
    // checks below go by the count.
    std::pair<int, std::string> most;
    const auto consider = [&](const auto& goods) {
        for (const auto& [id, count] : goods)
            if (const auto& item = player.Get<IItemProvider>().GetItemSheme(id); item.IsReal() && item.IsSellable)
                most = std::max(most, {count, id});
    };
    consider(player.MakeWishes().Surplus());
    // Falls back on the whole stock when no sellable good is left over from the wishes, so that a
    // full warehouse gets emptier even if a wished good has to go.
    if (most.first == 0) consider(player.Get<IStockModelForService>().Items());
    if (most.first == 0 || !player.Tap("Hud/OpenWarehouse")) return false;
    // Down the shelves, and up again: what came late may have covered it.
    constexpr int MostShelves = 8;
    const std::string good = "StockWindow/Goods/" + most.second;
    // Eight drags of 200 and then eight of -200, ended early once the good can be tapped.
    for (int drag = 0; drag < 2 * MostShelves && !player.CanTap(good); ++drag) {
        if (!player.CanTap("StockWindow/Goods")) return false;
        player.Do(Format("drag StockWindow/Goods by 0 {0}", drag < MostShelves ? 200 : -200));
    }
    if (!player.Tap(good)) throw std::runtime_error("the warehouse does not show " + most.second);
    return player.Tap("SellWindow/Sell");
}
PLAYER_ERRAND("08 warehouse", KeepWarehouse)

}  // namespace
}  // namespace Ombrel::Tuppet
