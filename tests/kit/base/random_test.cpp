#include "kit/base/random.h"

namespace Ombrel::Kit {
namespace {

// Players have these seeds in their saves. The figures are the published first outputs of SplitMix64 for the seed 0
// (0xE220A839..., 0x6E789E6A..., 0x06C45D18...), scaled to each range.
TEST(Chance, SeedGivesTheSameDrawsForEver) {
    Random random(0);
    EXPECT_EQ(random.Range(0, 1 << 16), 0xE220);
    EXPECT_EQ(random.Range(-1000, 0), -569);
    EXPECT_FLOAT_EQ(random.Range(0.f, 1.f), float(0x06C45D) / 0xFFFFFF);
}

TEST(Chance, WholeRangesLeaveOutTheirEndAndShufflesReachEveryOrder) {
    Random random(7);
    std::set<int> drawn;
    std::set<std::string> orders;
    for (int draw = 0; draw < 200; ++draw) {
        drawn.insert(random.Range(-1, 2));
        std::string letters = "abc";
        random.Shuffle(letters);
        orders.insert(letters);
    }
    EXPECT_THAT(drawn, testing::ElementsAre(-1, 0, 1));
    EXPECT_EQ(orders.size(), 6u);
    EXPECT_EQ(random.Range(5, 5), 5);
}

}  // namespace
}  // namespace Ombrel::Kit
