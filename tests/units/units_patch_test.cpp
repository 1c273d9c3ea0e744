/*
 * Checks how a base layout is merged into a town that was already saved. Each case parses short
 * texts into unit schemes, patches one model with its base layouts in order, and prints the units
 * back in the same notation, marking those that are to be pushed.
 */
#include "units/engine/locations/units_patch.h"

#include <sstream>

#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"
#include "support/kit_test.h"

namespace Ombrel::Engine {
namespace {

/// Units are written "id#index@x". The cells from x = 0 to 9 are opened.
class UnitsPatch : public KitTest {
protected:
    static UnitsScheme Units(const std::string& text) {
        UnitsScheme scheme;
        std::istringstream words(text);
        UnitScheme unit{.LocationId = "Main"};
        // The character read into "at" just swallows the "@". The loop ends when the text runs
        // out, and one scheme is refilled for each word, so a copy is stored.
        for (char at; std::getline(words >> std::ws, unit.Id, '#') >> unit.Index >> at >> unit.Position.X;)
            scheme.Units.push_back(std::make_shared<UnitScheme>(unit));
        return scheme;
    }

    std::string Patched(const std::string& saved, const std::vector<std::string>& bases) {
        GridModel grid;
        UnitsModel units;
        grid.LocationId = units.LocationId = "Main";
        grid.Replace({{{"Main", {.GameZonesCellSize = 10, .OpenedGameZones = {{0, 0}}}}}});
        units.Replace(Units(saved));
        for (const std::string& base : bases) PatchUnits(Units(base), grid, units);

        std::string text;
        for (const auto& unit : units.GetAllUnits())
            text += Format("{0}#{1}@{2}{3} ", unit->Id, unit->Index, unit->Position.X,
                           units.Dirty().Contains(std::to_string(unit->Index)) ? "!" : "");
        return std::string(Trim(text));
    }
};

TEST_F(UnitsPatch, ChangesClosedZonesOnlyAndNeverDoubles) {
    // In the first case the well in the closed zone follows the base to 13, while the oak stays
    // and the mill is not added, both being in the open zone. In the fourth the well's index 2
    // belongs to the oak, so it gets 3, and a second pass adds no other.
    const struct {
        const char* Saved;
        std::vector<std::string> Bases;
        const char* Expected;  // "!" is pushed
    } cases[] = {
        {"well#2@12 oak#3@1", {"well#2@13 oak#3@2 mill#4@3"}, "well#2@13! oak#3@1"},
        {"oak#2@1", {"oak#2@12"}, "oak#2@1"},
        {"well#2@12", {"boat#5@14"}, "well#2@12 boat#5@14!"},
        {"oak#2@1", {"well#2@12", "well#2@12"}, "oak#2@1 well#3@12!"},
        {"oak#2@1", {"well#2@12", "well#2@15"}, "oak#2@1 well#3@15!"},
        {"oak#2@1 oak#3@2 well#7@12", {"well#2@15 well#3@12"}, "oak#2@1 oak#3@2 well#7@12 well#8@15!"},
        {"oak#2@1 well#3@12", {"well#2@15 well#3@12"}, "oak#2@1 well#3@12 well#4@15!"},
    };
    for (const auto& [saved, bases, expected] : cases) EXPECT_EQ(Patched(saved, bases), expected) << bases.back();
}

}  // namespace
}  // namespace Ombrel::Engine
