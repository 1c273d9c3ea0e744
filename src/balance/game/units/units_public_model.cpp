/*
 * Builds the units catalogue from two sections of a document and answers queries on it. Unpack
 * joins the balance rows to their units and sorts them, and the availability lookup relies on that
 * order when it reads the first row. The list queries all pass through GetUnitsBySeach with a
 * different condition, and results are pointers, not copies of the units.
 */
#include "balance/game/units/units_public_model.h"

namespace Ombrel::Tuppet {
namespace {

// Orders rows by copy first and by upgrade level within a copy: copy 2 at level 3 gives 2003,
// after copy 1 at level 5 with 1005. This holds while levels stay below 1000.
std::int64_t SortKey(const UnitBalanceConfig& row) { return row.BuildingLevel + std::int64_t{row.Instance} * 1000; }

}  // namespace

UnitsPublicModel::Units UnitsPublicModel::GetUnitsBySeach(FunctionRef<bool(const UnitPublicScheme&)> query) const {
    return SelectEntries(Content(), query).Values();
}

UnitsPublicModel::Units UnitsPublicModel::GetUnitsByType(UnitType type) const {
    return GetUnitsBySeach([&](const auto& unit) { return unit.Type == type; });
}

UnitsPublicModel::Units UnitsPublicModel::GetUnitsByType(UnitType type, DecorType decorType) const {
    return GetUnitsBySeach([&](const auto& unit) { return unit.Type == type && unit.DecorType == decorType; });
}

UnitsPublicModel::Units UnitsPublicModel::GetUnitsByLevel(int level, const std::set<UnitType>& excluded) const {
    return GetUnitsBySeach(
        [&](const auto& unit) { return unit.UnlockOnLevel(level) && !excluded.contains(unit.Type); });
}

// A state without the settings, without the list, or with a value that is not a list counts as not
// offering the design.
const UnitPublicScheme* UnitsPublicModel::GetUnitOfDesign(std::string_view designId) const {
    const auto offersIt = [&](const UnitState& state) {
        const Value* settings = state.Behaviours.Find("ChangeDesign");
        const Value* designs = settings ? settings->Find("Skins") : nullptr;
        return designs && designs->IsList() && std::ranges::count(designs->AsList(), Value(designId)) > 0;
    };
    for (const auto& [id, unit] : Content())
        if (std::ranges::any_of(unit.States, offersIt)) return &unit;
    return nullptr;
}

UnitAvailability UnitsPublicModel::GetUnitAvailabilityByLevel(std::string_view unitId, int level) const {
    const UnitPublicScheme& unit = Content().At(unitId);
    // Row 0 is the lowest upgrade of the lowest copy, because Unpack has sorted the rows.
    return {unit.IsAvailableOnCurrentLevel(level), unit.Config.at(0).RequiredLevel};
}

std::shared_ptr<const UnitsPublicScheme> UnitsPublicModel::Unpack(const ISuperPublicScheme& document) const {
    const auto section = document.Find(UnitsSection);
    if (!section) return nullptr;

    // Grouping the rows first means one pass over them instead of one per unit. Rows whose id
    // matches no unit are dropped with this map.
    OrderedMap<std::string, std::vector<UnitBalanceConfig>> rowsById;
    for (const UnitBalanceConfig& row : *document.Require(UnitsBalanceSection)) rowsById[row.Id].push_back(row);

    // The section is shared and const, so the rows are attached to a copy.
    const auto units = std::make_shared<UnitsPublicScheme>(*section);
    for (auto& [id, unit] : *units) {
        unit.Config = std::move(rowsById[id]);
        // Readers take row 0 without asking, so a unit without rows gets a default one.
        if (unit.Config.empty()) unit.Config.push_back(UnitBalanceConfig::Default(id));
        std::ranges::stable_sort(unit.Config, {}, SortKey);
    }
    return units;
}

}  // namespace Ombrel::Tuppet
