/*
 * Compares what the balance allows at a level with what stands on the map. Openings and
 * UnpaidBills both walk the public unit table and tally copies through Count, which takes its test
 * as a function: Works for openings, the wider IsPaid for bills. Land has its own tally and
 * appears only among the bills. Nothing is kept between calls, so a result describes the moment it
 * was made.
 */
#include "stories/player/openings.h"

#include "balance/engine/units/working_state.h"
#include "balance/game/units/units_public_model.h"
#include "buildings/game/construction/build_unit_behaviour.h"
#include "buildings/game/vehicle_lines.h"
#include "core/engine/utility/lists.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/grid_model.h"
#include "stories/runner/game_driver.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

bool IsBuilding(const UnitPublicScheme& unit) {
    using enum UnitType;
    return Contains(std::vector{Farming, Living, City, Production, Special}, unit.Type);
}

// Relies on the order of the state values: the unit's working state and those above it pass.
bool Works(const UnitController& copy, const UnitPublicScheme& unit) { return copy.State() >= WorkingStateOf(unit); }

bool IsPaid(const UnitController& copy, const UnitPublicScheme& unit) {
    auto* site = copy.GetBehaviourByInterface<BuildUnitBehaviour>();
    return Works(copy, unit) || (site && (site->Timer().IsPlaying() || site->GetBuildRequirement().empty()));
}

/// Copies, or the lines of the one depot or port.
int Count(GameDriver& game, const UnitPublicScheme& unit,
          bool (*isCounted)(const UnitController&, const UnitPublicScheme&)) {
    int count = 0;
    for (const auto& copy : game.Get<UnitsManager>().GetAllUnits(unit.Id())) {
        if (!isCounted(*copy, unit)) continue;
        const auto* lines = copy->GetBehaviourByInterface<VehicleLines>();
        // A depot with three available lines adds 3, a building without lines adds 1.
        count += lines ? lines->AvailableActorsCount() : 1;
    }
    return count;
}

int BoughtLand(GameDriver& game) {
    const TilemapGridService& grid = game.Get<TilemapGridService>();
    // With 12 opened zones, 9 of them there by default, and one zone unit on the map, this gives
    // 12 - 9 + 1 = 4.
    return static_cast<int>(std::ssize(grid.OpenedGameZones()) - grid.Grid().DefaultZonesCount() +
                            std::ssize(game.Get<UnitsManager>().GetAllUnits("zone")));
}

}  // namespace

Openings::Openings(GameDriver& game, int level) {
    for (const auto& [id, unit] : game.Get<UnitsPublicModel>().Content()) {
        if (!IsBuilding(unit)) continue;
        int copies = 0;
        // The highest count among the rows reached wins, whatever their order. Counts of 1, 2 and
        // 3 at levels 1, 4 and 9 give 2 copies at level 5.
        for (const UnitBalanceConfig& row : unit.Config)
            if (row.RequiredLevel <= level) copies = std::max(copies, row.CountOnLevel);
        // The cap keeps extra copies out: 3 working where 2 are allowed are 2 open and none
        // missing.
        const int open = std::min(Count(game, unit, Works), copies);
        if (open > 0) _open.emplace_back(id, open);
        if (open < copies) _missing.emplace_back(id, copies - open);
    }
}

std::vector<Bill> UnpaidBills(GameDriver& game, int level) {
    std::vector<Bill> bills;
    for (const auto& [id, unit] : game.Get<UnitsPublicModel>().Content()) {
        if (!IsBuilding(unit) && id != "zone") continue;
        const int paid = id == "zone" ? BoughtLand(game) : Count(game, unit, IsPaid);
        // One bill for each row, not for each copy. With 1 paid, rows for counts of 1, 2 and 3
        // within the level give two bills, each with its own row's level.
        for (const UnitBalanceConfig& row : unit.Config)
            if (row.RequiredLevel <= level && row.CountOnLevel > paid) bills.push_back({id, row.RequiredLevel});
    }
    return bills;
}

std::string NamesOf(const ItemPairs& buildings) {
    std::vector<std::string> names;
    for (const auto& [id, copies] : buildings) names.push_back(Format("{0} {1}", copies, id));
    return Join(names, ", ");
}

}  // namespace Ombrel::Tuppet
