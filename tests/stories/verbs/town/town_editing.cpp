// The ground, what the player owns, and the town's name.
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_units_model.h"
#include "state/engine/town/grid_model.h"
#include "state/engine/town/units_model.h"
#include "stories/runner/story.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Checks the ground, the passers-by and the town's name against the words of a story, and compares
// what the player owns with an earlier inventory. The inventory leaves two fingerprints in the
// story's memory, one of the kinds alone and one that includes places. The comparison reads them
// from there, so it has to come after the inventory.
Finding HasTile(Story& story, Words& words) {
    const GridCell& cell = *story.Get<TilemapGridService>().Grid().GetCell({words.Integer(), words.Integer()});
    // An urban tile lies over the terrain, and 0 stands for none: urban 7 on terrain 3 shows 7,
    // urban 0 on terrain 3 shows 3.
    const int shown = cell.UrbanId != 0 ? cell.UrbanId : cell.TerrainId;
    return {words.Integer() == shown, Format("its uppermost tile is {0}", shown)};
}
STORY_CONDITION("tile", HasTile)

Finding IsPassing(Story& story, Words& words) {
    const Vec2Int cell{words.Integer(), words.Integer()};
    for (const auto& [actor, owner] : story.Get<CarCitizenController>().GetActiveActors())
        if (story.Get<TilemapGridService>().WorldToCell(actor->Position()) == cell) return {true, actor->Id()};
    return {false, "nobody is on that cell"};
}
STORY_CONDITION("passing", IsPassing)

Finding IsNamed(Story& story, Words& words) {
    const std::string& name = story.Get<BasePlayerModel>().PlayerName();
    return {words.Next("a name") == name, Format("the town is called \"{0}\"", name)};
}
STORY_CONDITION("named", IsNamed)

// ---- What the player owns

std::int64_t Fingerprint(std::vector<std::string> lines) {
    // Sorted, so that the order in which units are listed makes no difference.
    std::ranges::sort(lines);
    // std::hash promises equal results for equal texts only within one run of the program, so a
    // fingerprint must not be kept longer than that.
    return static_cast<std::int64_t>(std::hash<std::string>()(Join(lines, "\n")));
}

/// All units on the map and in the storage, by their kind; with `isPlaced` also by where they are.
std::int64_t Belongings(Story& story, bool isPlaced) {
    std::vector<std::string> lines;
    for (const auto& unit : story.Get<UnitsManager>().GetAllUnitsOnMap()) {
        const UnitData& data = unit->Data;
        lines.push_back(isPlaced ? Format("{0} {1} {2} {3}", data.Id, data.Position.X, data.Position.Y, data.Flipped)
                                 : data.Id);
    }
    // Stored units have no place and add their id alone. Moving an oak from the map into the
    // storage therefore keeps the fingerprint of the kinds and changes the one with places.
    for (const auto& stored : story.Get<StockUnitsModel>().GetAll()) lines.push_back(stored->Id);
    return Fingerprint(std::move(lines));
}

void TakeInventory(Story& story, Words&) {
    story.Memory["belongings"] = Belongings(story, false);
    story.Memory["their places"] = Belongings(story, true);
}
STORY_VERB("inventory", TakeInventory)

Finding HasSameBelongings(Story& story, Words& words) {
    const bool isPlaced = words.Take("unmoved");
    const auto records = story.Get<UnitsModel>().GetAllUnits();
    // The counts are compared too, because a unit without a record would go unnoticed in a loop
    // over the records.
    const bool isSaved = records.size() == story.Get<UnitsManager>().GetAllUnitsOnMap().size() &&
                         std::ranges::all_of(records, [&](const auto& record) {
                             const UnitController* unit = story.Get<UnitsManager>().Get(record->Index);
                             return unit && unit->Data.Position == record->Position;
                         });
    if (!isSaved) return {false, "the map differs from its records"};
    const bool isSame = story.Memory[isPlaced ? "their places" : "belongings"] == Belongings(story, isPlaced);
    return {isSame, isSame ? "they are as in the inventory" : "they differ from the inventory"};
}
STORY_CONDITION("belongings", HasSameBelongings)

}  // namespace
}  // namespace Ombrel::Tuppet
