#include "stories/player/openings.h"

#include "balance/game/units/units_public_model.h"
#include "buildings/game/delivery/delivery_unit_behaviour.h"
#include "buildings/game/port/port_unit_behaviour.h"
#include "core/engine/utility/lists.h"
#include "stories/runner/game_driver.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

bool IsBuilding(const UnitPublicScheme& unit) {
    using enum UnitType;
    return Contains(std::vector{Farming, Living, City, Production, Special}, unit.Type);
}

int CountOpen(GameDriver& game, const UnitPublicScheme& unit) {
    int open = 0;
    for (const auto& copy : game.Get<UnitsManager>().GetAllUnits(unit.Id())) {
        if (copy->State() + 1 < std::ssize(unit.States)) continue;
        const auto* depot = copy->GetBehaviourByInterface<DeliveryUnitBehaviour>();
        const auto* port = copy->GetBehaviourByInterface<PortUnitBehaviour>();
        open += depot ? depot->AvailableActorsCount() : port ? port->AvailableActorsCount() : 1;
    }
    return open;
}

}  // namespace

Openings::Openings(GameDriver& game, int level) {
    for (const auto& [id, unit] : game.Get<UnitsPublicModel>().Content()) {
        if (!IsBuilding(unit)) continue;
        int copies = 0;
        for (const UnitBalanceConfig& row : unit.Config)
            if (row.RequiredLevel <= level) copies = std::max(copies, row.CountOnLevel);
        const int open = std::min(CountOpen(game, unit), copies);
        if (open > 0) _open.emplace_back(id, open);
        if (open < copies) _missing.emplace_back(id, copies - open);
    }
}

std::string NamesOf(const ItemPairs& buildings) {
    std::vector<std::string> names;
    for (const auto& [id, copies] : buildings) names.push_back(Format("{0} {1}", copies, id));
    return Join(names, ", ");
}

}  // namespace Ombrel::Tuppet
