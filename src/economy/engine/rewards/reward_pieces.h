// How a reward is cut into the pieces that fly, each of which is one pending transaction of the warehouse.
#pragma once

#include <span>

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

/// Cuts each entry into at most `maxPiecesCount` pieces of 1, and one piece of the rest. Where `idsToSplit` is not
/// empty, other ids stay as they are.
ItemPairs GetRewardsByPiece(const ItemPairs& rewards, std::span<const std::string_view> idsToSplit, int maxPiecesCount);

/// The pieces of a reward: currencies are always cut, and with `byPiece` everything is cut once more.
ItemPairs PiecesOf(const ItemPairs& rewards, bool byPiece = false);

/// Breaks up counts that are too large for one reward.
class RewardStackCountManager {
public:
    /// A small count stays whole. A large one becomes equal stacks, followed by the rest, which may be 0.
    static std::vector<int> StackReward(std::string_view rewardType, int count);

private:
    static constexpr int _maxCountInOneReward = 10'000'000;
    static constexpr std::array _multiples{1, 5, 10, 25, 50, 100, 250, 500, 1000, 2500, 5000, 10000, 0};
};

}  // namespace Ombrel::Engine
