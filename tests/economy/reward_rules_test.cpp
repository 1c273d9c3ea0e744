/*
 * Checks how a reward is cut into pieces, how huge counts are stacked and how a flight curve
 * bends, by calling the code directly without a running game.
 */
#include <gtest/gtest.h>

#include "economy/engine/rewards/default_reward_action_component.h"
#include "economy/engine/rewards/reward_pieces.h"

namespace Ombrel::Engine {
namespace {

// Puts the single pieces in front of the rest, the order in which the cutting returns them.
ItemPairs Ones(const std::string& id, int count, ItemPairs rest = {}) {
    rest.insert(rest.begin(), count, {id, 1});
    return rest;
}

TEST(RewardPieces, CurrenciesAreAlwaysCutAndGoodsOnRequest) {
    // Uncut goods keep their count, while 100 coins become five single ones and a remainder of 95.
    // On request there are up to ten, and a count of zero gives no piece.
    EXPECT_EQ(PiecesOf({{"coins", 100}, {"wood", 3}}), Ones("coins", 5, {{"coins", 95}, {"wood", 3}}));
    EXPECT_EQ(PiecesOf({{"bucks", 5}}), Ones("bucks", 5));
    EXPECT_EQ(PiecesOf({{"coins", 100}}, true), Ones("coins", 10, {{"coins", 90}}));
    EXPECT_EQ(PiecesOf({{"wood", 3}, {"egg", 0}}, true), Ones("wood", 3));
}

TEST(RewardPieces, HugeCountsAreStacked) {
    EXPECT_EQ(RewardStackCountManager::StackReward("", 9'999'999), std::vector{9'999'999});
    // Past the limit the stacks hold five each: two million of them and one of 3.
    const std::vector<int> stacks = RewardStackCountManager::StackReward("", 10'000'003);
    EXPECT_EQ(stacks.size(), 2'000'001u);
    EXPECT_EQ(stacks.front(), 5);
    EXPECT_EQ(stacks.back(), 3);
}

TEST(FlightCurve, BowsTheOtherWayFromTheOtherSide) {
    const Vec2 left = FlightCurve().Between({-300, -100}, {}, {-300, -100}).PointAt(0.4f);
    const Vec2 right = FlightCurve().Between({300, -100}, {}, {300, -100}).PointAt(0.4f);
    EXPECT_NEAR(left.X, -right.X, 0.01f);
    EXPECT_NEAR(left.Y, right.Y, 0.01f);
    // The straight line to the origin has Y = X / 3, so this measures how far the curve leaves it.
    EXPECT_GT(std::abs(left.Y - left.X / 3), 20);
    EXPECT_EQ(FlightCurve().Between({}, {}, {}).Length(), 0);
}

}  // namespace
}  // namespace Ombrel::Engine
