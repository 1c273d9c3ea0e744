/*
 * Replays the slides that SlideLine reports for a line of chips and compares the line that results
 * with a table of expected ones.
 */
#include "features/collections/game/river_game/chip_line.h"

namespace Ombrel::Tuppet {
namespace {

std::vector<int> AfterSwipe(const std::vector<int>& line) {
    std::vector<int> after(line.size());
    // Cells start at 0, so a chip that stays put needs a slide as well. A join writes its chip
    // plus one: 1 and 1 give 2.
    for (const ChipSlide& slide : SlideLine(line, 8)) after[slide.To] = line[slide.From] + (slide.Joins ? 1 : 0);
    return after;
}

TEST(ChipLine, EqualNeighboursJoinOncePerSwipe) {
    // Four 1s give 2, 2 and not 3, since a joined chip joins no further in that swipe. Two 8s stay
    // apart because 8 is the limit passed to SlideLine.
    const std::pair<std::vector<int>, std::vector<int>> cases[] = {
        {{0, 0, 0, 0}, {0, 0, 0, 0}}, {{0, 0, 3, 0}, {3, 0, 0, 0}}, {{1, 1, 1, 0}, {2, 1, 0, 0}},
        {{1, 1, 1, 1}, {2, 2, 0, 0}}, {{2, 1, 1, 0}, {2, 2, 0, 0}}, {{1, 0, 0, 1}, {2, 0, 0, 0}},
        {{1, 2, 1, 2}, {1, 2, 1, 2}}, {{8, 0, 8, 7}, {8, 8, 7, 0}},
    };
    for (const auto& [line, after] : cases) EXPECT_EQ(AfterSwipe(line), after) << testing::PrintToString(line);
}

}  // namespace
}  // namespace Ombrel::Tuppet
