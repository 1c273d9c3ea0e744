/*
 * Answers what the reward ledger asks about units, and works out which copy of a unit comes next
 * from the number already in the town and the unit's balance rows.
 */
#include "economy/game/rewards/reward_catalog.h"

#include "balance/game/units/units_public_model.h"
#include "state/engine/town/units_model.h"

namespace Ombrel::Tuppet {

bool RewardCatalog::IsUnit(std::string_view id) const { return _units->ExistsUnit(id); }

std::shared_ptr<UnitScheme> RewardCatalog::MakeUnit(const std::string& id) {
    return _town->Create(id, GetUnitInstance(id));
}

int RewardCatalog::GetUnitInstance(const std::string& id) const {
    const auto standing = std::ranges::count(_town->GetAllUnits(), id, [](const auto& unit) { return unit->Id; });
    if (standing == 0) return 1;

    const auto& rows = _units->Content().At(id).Config;
    // Takes the first row whose count exceeds what stands: with counts of 1 and 3 and two
    // standing, the second row. Past the last row, the last one goes on serving.
    const auto next = std::ranges::find_if(rows, [&](const auto& row) { return row.CountOnLevel > standing; });
    return (next == rows.end() ? rows.back() : *next).Instance;
}

int RewardCatalog::GetRequiredLevel(const std::string& id) const {
    const int instance = GetUnitInstance(id);
    const auto& rows = _units->Content().At(id).Config;
    std::optional<int> lowest;
    for (const UnitBalanceConfig& row : rows)
        if (row.Instance == instance) lowest = std::min(row.RequiredLevel, lowest.value_or(row.RequiredLevel));
    // Several rows may share an instance, and the lowest level among them counts. The first row
    // serves when none has the instance.
    return lowest.value_or(rows.front().RequiredLevel);
}

}  // namespace Ombrel::Tuppet
