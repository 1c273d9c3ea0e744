/*
 * Compares the ordered map with a plain list of pairs through 4000 random turns. Every turn looks
 * up a key, then sets or removes it in both, and checks that contents and order still agree.
 */
#include "kit/base/records/ordered_map.h"

#include "kit/base/random.h"

namespace Ombrel::Kit {
namespace {

TEST(OrderedMap, AgreesWithAPlainListWhileItGrowsAndShrinksAcrossItsIndex) {
    using Entry = std::pair<int, int>;
    Random random(3);
    OrderedMap<int, int> map;
    std::vector<Entry> list;
    for (int turn = 0; turn < 4000; ++turn) {
        // At most 40 different keys, whose low ten bits are all zero, so an index that looked at
        // those bits alone would see them all collide.
        const int key = random.Range(0, 40) * 1024;
        const auto known = std::ranges::find(list, key, &Entry::first);
        ASSERT_EQ(map.GetOr(key, -1), known == list.end() ? -1 : known->second);

        // Every 500 turns the trend changes: first 1 turn in 10 removes, then 9 in 10.
        const bool isGrowing = turn / 500 % 2 == 0;
        if (random.Range(0, 10) < (isGrowing ? 1 : 9)) {
            ASSERT_EQ(map.Remove(key), known != list.end());
            if (known != list.end()) list.erase(known);
        } else {
            map.Set(key, turn);
            (known == list.end() ? list.emplace_back() : *known) = {key, turn};
        }
        ASSERT_TRUE(std::ranges::equal(map, list));
    }
}

}  // namespace
}  // namespace Ombrel::Kit
