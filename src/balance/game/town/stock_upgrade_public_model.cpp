/*
 * Derives the warehouse's capacity table and the look of its building from the upgrade section.
 */
#include "balance/game/town/stock_upgrade_public_model.h"

namespace Ombrel::Tuppet {

OrderedMap<int, int> StockUpgradePublicModel::GetLevelCapacity() const {
    OrderedMap<int, int> capacities;
    for (const auto& [level, capacity] : Content().Capacity)
        if (!capacities.TryAdd(level, capacity))
            throw std::runtime_error(Format("The warehouse's level {0} has two capacities", level));
    return capacities;
}

int StockUpgradePublicModel::GetStockBuildingState(int stockLevel) const {
    int highest = 0;
    // Rows may stand in any order. With (level 1, state 1), (5, 2) and (10, 3), level 7 gives
    // state 2.
    for (const auto& [level, state] : Content().BuildingStates)
        if (level <= stockLevel) highest = std::max(highest, state);
    return highest;
}

}  // namespace Ombrel::Tuppet
