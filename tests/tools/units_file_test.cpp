/*
 * Checks how the text of a units file is rewritten from two states of the map, the saved one and
 * the present one. Lines whose unit is the same in both must come through unchanged, down to their
 * spacing.
 */
#include "tools/game/editor/units_file.h"

namespace Ombrel::Constructor {
namespace {

UnitScheme Unit(const char* id, int index, Vec2Int cell, int state = 1) {
    return {.Id = id, .Index = index, .Position = cell, .State = state};
}

TEST(UnitsFile, OnlyTheLinesOfChangedUnitsChange) {
    constexpr auto Before =
        "# The hamlet\n"
        "  2  s_city_hall              -33   3\n"
        "  8  field   -39   3  flipped  wheat\n"
        "\n"
        "  9  d_oak                    -29   5\n"
        " 10  d_oak                    -28   5  state=2\n"
        " 14  s_delivery               -34   9\n";
    // Unit 14 stands in the text but in neither map, so its line has to survive untouched.
    const UnitsById saved{{2, Unit("s_city_hall", 2, {-33, 3})},
                          {8, Unit("field", 8, {-39, 3})},
                          {9, Unit("d_oak", 9, {-29, 5})},
                          {10, Unit("d_oak", 10, {-28, 5}, 2)}};
    UnitsById now = saved;
    EXPECT_EQ(WithChangedUnits(Before, saved, now), Before);

    now[8].Position = {-40, 3};
    now[10].Position = {-27, 5};
    now[10].Ghost = true;
    now.erase(9);
    now[60] = Unit("d_lamp", 60, {1, -2});
    const std::string after = WithChangedUnits(Before, saved, now);
    // The moved field loses "flipped", which its unit does not have, but keeps "wheat". Unit 9
    // goes with its whole line, and unit 60 lands under a new heading.
    EXPECT_EQ(after,
              "# The hamlet\n"
              "  2  s_city_hall              -33   3\n"
              "  8  field                    -40   3  wheat\n"
              "\n"
              " 10  d_oak                    -27   5  state=2  ghost\n"
              " 14  s_delivery               -34   9\n"
              "\n"
              "# Added in the map editor\n"
              " 60  d_lamp                     1  -2\n");
    EXPECT_EQ(WithChangedUnits(after, now, now), after);

    UnitsById bare = now;
    bare.erase(60);
    EXPECT_EQ(HighestInstanceId(WithChangedUnits(after, now, bare)), 60) << "its id may stand in a player's town";
}

}  // namespace
}  // namespace Ombrel::Constructor
