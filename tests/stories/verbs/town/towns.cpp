// Whose town is shown, its zones, and the prepared towns.
#include "kit/base/records/json.h"
#include "map/engine/camera/camera_controller.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/player_identity.h"
#include "stories/runner/story.h"
#include "stories/verbs/town/units.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/locations/friend_item_data.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Takes the story from town to town, moves the camera, opens zones and sets up saves of other
// kinds. A visit fires a load signal and then waits until the location manager has finished,
// unless the story wants to go on at once. Other players are found by the ids that an earlier
// introduction has left in the story's memory. Zones and saves are changed directly in the grid
// and unit models.
constexpr double LongestSwitch = 30;
constexpr int ShowTownLevel = 25;

// Braces evaluate from left to right, so the first number read becomes the first coordinate;
// arguments in parentheses would have no fixed order.
Vec2Int NextPair(Words& words) { return {words.Integer(), words.Integer()}; }

// ---- Visits

std::int64_t& UserIdOf(Story& story, const std::string& player) { return story.Memory["user id of " + player]; }

// Keeps the id of whoever is playing at this moment, for Visit to look up under the same name.
void Introduce(Story& story, Words& words) {
    UserIdOf(story, words.Next("a name")) = story.Get<IPlayerIdentity>().UserId();
}
STORY_VERB("introduce", Introduce)

void AwaitSwitch(Story& story, Words& words) {
    // Leaves after one frame, when the switch may still be under way, so that the story can act in
    // the middle of it.
    if (words.Take("briefly")) return story.Game().RunFrames(1);
    const LocationManager& locations = story.Get<LocationManager>();
    if (!story.Game().RunUntil([&] { return !locations.IsSwitching(); }, LongestSwitch))
        throw std::runtime_error("the town is still being changed");
    story.Game().Settle();
}

void Visit(Story& story, Words& words) {
    const std::string name = words.Next("\"bot\", \"home\" or an introduced player");
    const auto id = static_cast<int>(UserIdOf(story, name));
    // Home needs no id. An id equal to BotFriendId under a name other than "bot" is taken for a
    // player who has not been introduced.
    if (name == "home")
        story.Get<SignalBus>().Fire(LoadLocationSignal{std::string(HomeLocationId)});
    else if (name == "bot" || id != BotFriendId)
        story.Get<SignalBus>().Fire(
            LoadFriendLocationSignal{std::make_shared<FriendItemData>(id, name, ShowTownLevel, id == BotFriendId)});
    else
        throw std::invalid_argument(name + " has not been introduced");
    AwaitSwitch(story, words);
}
STORY_VERB("visit", Visit)

Finding IsTownShown(Story& story, Words& words) {
    const std::string wanted = words.Next("\"bot\", \"home\" or an introduced player");
    const LocationManager& locations = story.Get<LocationManager>();
    // No owner is compared while a town loads, so even the right name fails until the switch is
    // over.
    if (locations.LoadingState() != LoadingStatus::Done || locations.IsSwitching()) return {false, "a town is loading"};
    std::string shown = locations.LocationOwnerName();
    // The later line wins: at home the answer is "home", whatever the owner's name or id.
    if (locations.LocationOwnerId() == BotFriendId) shown = "bot";
    if (locations.Mode() == LocationMode::Home) shown = "home";
    return {shown == wanted, "the town is " + shown};
}
STORY_CONDITION("town", IsTownShown)

Finding HasStanding(Story& story, Words& words) {
    const std::string id = words.Next("a unit");
    const auto count = std::ssize(story.Get<UnitsManager>().GetAllUnits(id));
    return {words.Compared().Holds(count), Format("{0} of {1} stand on the map", count, id)};
}
STORY_CONDITION("standing", HasStanding)

void LookAt(Story& story, Words& words) {
    words.Require("at");
    CameraController& camera = *story.Get<CamerasManager>().CurrentCameraController();
    if (words.Take("unit")) {
        const Result<UnitController*> unit = ReadUnit(story, words);
        if (!unit) throw std::runtime_error("the unit " + unit.error());
        camera.Object().SetWorldPosition((*unit)->GetUnitBaseCenterPosition());
    } else {
        camera.Object().SetWorldPosition(story.Get<TilemapGridService>().CellToWorld(NextPair(words)));
    }
    // Without a size the camera is given the one it already has.
    camera.SetOrthographicSize(words.Take("size") ? words.Number() : camera.Size());
    story.Game().RunFrames(2);
}
STORY_VERB("look", LookAt)

// ---- Zones

void OpenZone(Story& story, Words& words) {
    const Vec2Int zone = NextPair(words);
    GridModel& grid = story.Get<GridModel>();
    // The model changes before the signals go out, so that whoever handles them finds the zone
    // open.
    grid.SetZoneOpened(zone);
    story.Get<SignalBus>().Fire(GameZoneOpenedSignal{{grid.GetGameZoneGridPosition(zone)}});
    story.Get<SignalBus>().Fire<ShowPropsSignal>();
    story.Game().RunSeconds(1);
}
STORY_VERB("annex", OpenZone)

Finding HasFence(Story& story, Words& words) {
    using enum FenceCell::Side;
    const Vec2Int zone = NextPair(words);
    std::string shown;
    for (const auto& [fenced, piece] : story.Get<FenceZonesWorker>().Fences()) {
        if (fenced != zone) continue;
        // The names gather in this fixed order, each with a trailing space that Trim takes off at
        // the end. North and east borders with a sign give "north east sign", and the story must
        // name the parts in the same order.
        for (const auto& [side, name] :
             {std::pair{NORD, "north "}, {SOUTH, "south "}, {EAST, "east "}, {WEST, "west "}})
            if (piece->IsBorderVisible(side)) shown += name;
        if (piece->FenceObjectState()) shown += "sign ";
    }
    return {words.Next("the parts of a fence") == Trim(shown), Format("it shows \"{0}\"", Trim(shown))};
}
STORY_CONDITION("fence", HasFence)

// ---- Saves of another kind

/// As if the town came from a base without that unit, whose instance id the player has since given to an oak.
void Outdate(Story& story, Words& words) {
    UnitsModel& units = story.Get<UnitsModel>();
    units.SetVersion(0);
    story.Get<GridModel>().SetGridVersion(0);
    const bool lacksUnit = words.Take("without");
    const UnitsModel::Unit unit = units.GetUnit(lacksUnit ? words.Next("a unit") : "s_city_hall");
    if (!unit) throw std::runtime_error("the town has no such unit");
    // Overwrites the record in place: the index stays, and fields not named here fall back to
    // their defaults. A unit with index 12 is an oak with index 12 afterwards.
    if (lacksUnit) *unit = {.Id = "d_oak", .Index = unit->Index, .Position = {-28, 5}, .LocationId = units.LocationId};
    // The assignment above went past the model, so the model has to be told.
    units.UnitChanged(unit->Index);
}
STORY_VERB("outdate", Outdate)

void Damage(Story& story, Words&) {
    UnitsModel& units = story.Get<UnitsModel>();
    units.Add(units.Create("", 0));
}
STORY_VERB("damage", Damage)

/// See content/locations/README.md.
void PrepareTown(GameDriver& game, int level) {
    const Path file = ContentFolder() / "locations" / "prepared" / Format("{0}.json", level);
    const Value town = ParseJson(game.Get<Files>().Read(file).value()).value();
    GridModel& grid = game.Get<GridModel>();
    grid.Current().Merge(FromValue<SavedGrid>(town["Grid"]));
    grid.SetAllDirty();

    UnitsModel& units = game.Get<UnitsModel>();
    // The units on the map go before their records are replaced, so that none is left standing for
    // a record that is gone.
    game.Get<UnitsManager>().ReleaseUnits();
    units.Replace(town["Units"]);
    units.SetVersion(units.Version());
}
PREPARED_PART("30 town", PrepareTown)

}  // namespace
}  // namespace Ombrel::Tuppet
