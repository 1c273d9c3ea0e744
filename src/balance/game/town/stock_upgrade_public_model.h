/*
 * Describes the warehouse's starting capacity, upgrade materials, capacity per level and building
 * states, and gives access to them through one model. Simple values come straight from the
 * content, while the capacity map and the building state are worked out on each call.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

// One row of the capacity table; GetLevelCapacity needs each level to occur at most once.
struct LevelCapacity {
    int Level = 0;
    int Capacity = 0;
};
RECORD_KEYS(LevelCapacity, (Level, "level"), (Capacity, "capacity"))

/// From this warehouse level on, the building shows this state.
struct BuildingState {
    int Level = 0;
    int State = 0;
};
RECORD_KEYS(BuildingState, (Level, "level"), (State, "state"))

struct UpgradeStockPublicScheme {
    int StartCapacity = 0;
    std::vector<std::string> Require;
    std::vector<LevelCapacity> Capacity;
    std::vector<BuildingState> BuildingStates;
};
RECORD_KEYS(UpgradeStockPublicScheme, (StartCapacity, "startCapacity"), (Require, "require"), (Capacity, "capacity"),
            (BuildingStates, "buildingState"))

extern const Section<UpgradeStockPublicScheme> UpgradeStockSection;

/// How the warehouse grows.
class StockUpgradePublicModel : public BasePublicModel<UpgradeStockPublicScheme> {
public:
    StockUpgradePublicModel() : BasePublicModel(UpgradeStockSection) {}

    int GetStartCapacity() const { return Content().StartCapacity; }
    // The reference points into the model's content, so it is valid only as long as that content.
    const std::vector<std::string>& GetMaterialToUpgrade() const { return Content().Require; }

    /// Throws when the table names a level twice.
    OrderedMap<int, int> GetLevelCapacity() const;

    // Takes the highest state among the rows reached, or 0 when none is.
    int GetStockBuildingState(int stockLevel) const;
};

}  // namespace Ombrel::Tuppet
