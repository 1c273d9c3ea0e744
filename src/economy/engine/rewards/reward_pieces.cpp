/*
 * Cuts positive counts into smaller ones that add up to the same sum, and keeps the order of the
 * entries.
 */
#include "economy/engine/rewards/reward_pieces.h"

namespace Ombrel::Engine {

ItemPairs GetRewardsByPiece(const ItemPairs& rewards, std::span<const std::string_view> idsToSplit,
                            int maxPiecesCount) {
    ItemPairs pieces;
    for (const auto& [id, count] : rewards) {
        if (!idsToSplit.empty() && !std::ranges::count(idsToSplit, id)) {
            pieces.emplace_back(id, count);
            continue;
        }
        // With a limit of 5, a count of 12 gives five pieces of 1 and one of 7, while a count of 5
        // gives just the five. A count below 1 gives none.
        for (int made = 0; made < std::min(count, maxPiecesCount); ++made) pieces.emplace_back(id, 1);
        if (count > maxPiecesCount) pieces.emplace_back(id, count - maxPiecesCount);
    }
    return pieces;
}

ItemPairs PiecesOf(const ItemPairs& rewards, bool byPiece) {
    constexpr int MostSinglePieces = 5;
    constexpr std::array<std::string_view, 3> Currencies{"coins", "bucks", "renovation_points"};

    const ItemPairs pieces = GetRewardsByPiece(rewards, Currencies, MostSinglePieces);
    // The empty list of ids stands for all of them. Twelve coins are five of 1 and one of 7 by
    // now, and this pass cuts the 7 into five of 1 and one of 2.
    return byPiece ? GetRewardsByPiece(pieces, {}, MostSinglePieces) : pieces;
}

std::vector<int> RewardStackCountManager::StackReward(std::string_view /*rewardType*/, int count) {
    if (count < _maxCountInOneReward) return {count};

    // 250 is enough for any int, so the search never gets to the closing 0.
    const int multiple =
        *std::ranges::find_if(_multiples, [&](int size) { return count / size < _maxCountInOneReward; });
    // For 10,000,000 the first multiple that fits is 5: 2,000,000 stacks of 5, then a rest of 0.
    std::vector<int> stacks(count / multiple, multiple);
    stacks.push_back(count % multiple);
    return stacks;
}

}  // namespace Ombrel::Engine
