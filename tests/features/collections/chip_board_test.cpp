/*
 * Tests how chips slide and join on the board, then plays whole games to see whether good play
 * pays. A careful player and two blind ones share the same rules and real balance settings, and
 * Play gives the average pay of each. Seeds are fixed, so the results repeat from run to run.
 */
#include "features/collections/game/river_game/chip_board.h"

#include "balance/game/units/units_public_model.h"
#include "buildings/game/river_game/river_station_unit_behaviour.h"
#include "core/engine/utility/raw_data_converter.h"
#include "kit/base/random.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Side = 4, HighestLevel = 8;

// Places that no slide reaches stay 0. A joining chip writes its level + 1 over the chip it meets,
// so its slide has to come later in the list. In {1, 1, 1, 0} the first chip writes 1, the second
// makes it 2 and the third lands beside it.
std::vector<int> AfterSwipe(const std::vector<int>& line) {
    std::vector<int> after(line.size());
    for (const ChipSlide& slide : SlideLine(line, HighestLevel))
        after[slide.To] = line[slide.From] + (slide.Joins ? 1 : 0);
    return after;
}

TEST(ChipLine, EqualNeighboursJoinOncePerSwipe) {
    // A joined chip does not join again in the same swipe, so {2, 1, 1, 0} gives {2, 2, 0, 0} and
    // not a 3. Chips of the highest level, 8, never join.
    const std::pair<std::vector<int>, std::vector<int>> cases[] = {
        {{0, 0, 0, 0}, {0, 0, 0, 0}}, {{0, 0, 3, 0}, {3, 0, 0, 0}}, {{1, 1, 1, 0}, {2, 1, 0, 0}},
        {{1, 1, 1, 1}, {2, 2, 0, 0}}, {{2, 1, 1, 0}, {2, 2, 0, 0}}, {{1, 0, 0, 1}, {2, 0, 0, 0}},
        {{1, 2, 1, 2}, {1, 2, 1, 2}}, {{8, 0, 8, 7}, {8, 8, 7, 0}},
    };
    for (const auto& [line, after] : cases) EXPECT_EQ(AfterSwipe(line), after) << testing::PrintToString(line);
}

// ---- Whether the game pays those who play it well

using Player = std::function<MoveDirection(const ChipBoard&)>;

constexpr MoveDirection Directions[] = {MoveDirection::Left, MoveDirection::Down, MoveDirection::Right,
                                        MoveDirection::Up};

// Changes the board and tells whether a chip left its place. Slides may also list chips that stay
// where they are, so having some is not enough.
bool Swipe(ChipBoard& board, MoveDirection direction) {
    return std::ranges::any_of(board.Swipe(direction), [](const ChipSlide& slide) { return slide.From != slide.To; });
}

/// Free places, neighbours that are alike, and the largest chip in its corner.
float TidinessOf(const std::vector<int>& levels) {
    float tidiness = levels[0] == std::ranges::max(levels) ? 4 : 0;
    // Equal neighbours add 1, others cost half their difference: 1 beside 3 gives -1. An empty
    // neighbour counts for nothing here.
    const auto compare = [&](int level, int neighbour) {
        if (neighbour > 0) tidiness += level == neighbour ? 1 : -0.5f * static_cast<float>(std::abs(level - neighbour));
    };
    for (int place = 0; place < Side * Side; ++place) {
        const int level = levels[place];
        if (level == 0) tidiness += 2;
        // Looking only to the right and below meets each pair once. The check on the column keeps
        // the last chip of a row from being compared with the first of the next.
        if (level > 0 && place % Side + 1 < Side) compare(level, levels[place + 1]);
        if (level > 0 && place + Side < Side * Side) compare(level, levels[place + Side]);
    }
    return tidiness;
}

/// Looks what each swipe would leave, and no further.
MoveDirection PlayCarefully(const ChipBoard& board) {
    // The swipe is tried on a copy. One that moves nothing gets minus infinity, so it loses to any
    // that does, and of equal results the first in Directions wins.
    return std::ranges::max(Directions, {}, [&](MoveDirection direction) {
        ChipBoard next = board;
        return Swipe(next, direction) ? TidinessOf(next.Levels()) : -std::numeric_limits<float>::infinity();
    });
}

struct Outcome {
    double Pay = 0;
    double BestPrizes = 0;
};

/// Per game, over many.
Outcome Play(const RiverStationSettingsScheme& settings, const Player& player) {
    constexpr int Games = 250;
    // A spin of the wheel.
    constexpr double Other = 40;
    Random chance(7);
    Outcome result;
    for (int game = 0; game < Games; ++game) {
        ChipBoard board(Side, Side, HighestLevel);
        for (int chip = 0; chip < 2; ++chip) board.PutNew(chance, settings.ChipSecondLevelPeriod);
        // A swipe that moves nothing costs no move and brings no chip, so a player has to try
        // other directions or the game would not end. After the last move no chip is added either.
        for (int moves = settings.MovesCount; moves > 0 && board.IsMoveAvailable();)
            if (Swipe(board, player(board)) && --moves > 0) board.PutNew(chance, settings.ChipSecondLevelPeriod);
        for (const int level : board.Levels()) {
            if (level == 0) continue;
            // Rewards start with level 1 at index 0, and only the first item of each counts.
            const auto [item, count] = RawDataConverter::ToStringIntPairs(settings.ChipRewards.at(level - 1)).at(0);
            result.Pay += count * (item == "coins" ? 1 : Other) / Games;
            if (level == HighestLevel) result.BestPrizes += 1.0 / Games;
        }
    }
    return result;
}

TEST(RiverGame, PaysThoseWhoPlayItWell) {
    const UnitsPublicScheme& units = *RealBalanceDocument().Find(UnitsSection);
    const Value& found = units.At("s_river_station").States.at(2).Behaviours.At("RiverStation");
    const auto settings = FromValue<RiverStationSettingsScheme>(found);

    const Outcome careful = Play(settings, PlayCarefully);
    // Over 250 games this allows 13 to 37 chips of the highest level.
    EXPECT_NEAR(careful.BestPrizes, 0.1, 0.05);

    Random chance(3);
    int swipes = 0;
    // One swipes at random, the other goes round the directions in turn, beginning with Down.
    const Player blind[] = {
        [&](const ChipBoard&) { return Directions[chance.Range(0, 4)]; },
        [&](const ChipBoard&) { return Directions[++swipes % 4]; },
    };
    for (const Player& player : blind) EXPECT_GT(careful.Pay, 1.5 * Play(settings, player).Pay);
}

}  // namespace
}  // namespace Ombrel::Tuppet
