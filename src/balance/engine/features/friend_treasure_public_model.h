#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// The rules of digging for treasure in a friend's town. The rewards are ids of reward templates.
struct FriendTreasurePublicScheme {
    /// The item that a dig costs once the free ones are used.
    std::string ToolId;
    int FreeToolCount = 0;
    std::string RegularReward;
    /// The digs that a chest holds, with the one that finds it.
    int ChestCapacity = 0;
    std::string ChestReward;
    std::string FinalChestReward;
    /// A deck has one chest, these empty cells, and more of them with each deck since the last reset.
    int StartEmptyCell = 0;
    std::vector<int> IncreaseEmptyCell;
};
RECORD_KEYS(FriendTreasurePublicScheme, (ToolId, "toolId"), (FreeToolCount, "freeToolCount"),
            (RegularReward, "regularReward"), (ChestCapacity, "chestCapacity"), (ChestReward, "chestReward"),
            (FinalChestReward, "finalChestReward"), (StartEmptyCell, "startEmptyCell"),
            (IncreaseEmptyCell, "increaseEmptyCell"))

extern const Section<FriendTreasurePublicScheme> FriendTreasureSection;

class FriendTreasurePublicModel : public BasePublicModel<FriendTreasurePublicScheme> {
public:
    FriendTreasurePublicModel() : BasePublicModel(FriendTreasureSection) {}
};

}  // namespace Ombrel::Engine
