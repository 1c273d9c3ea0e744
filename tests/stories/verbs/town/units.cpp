// The units on the map, and their records.
#include "stories/verbs/town/units.h"

#include "balance/game/units/units_public_model.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/records/json.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/template_reader.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_handler.h"
#include "state/engine/town/units_model.h"
#include "state/game/player_model.h"
#include "stories/runner/sight.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/placement/place_finder.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

// Finds units for the verbs, works out where a press on them would land, places new ones and
// checks their state and records. ReadUnit turns a kind and an optional number into a pointer, on
// which the targets and conditions build. Unknown ids and broken JSON throw, while a unit that
// merely is not there comes back as a failure, which a condition reports as not met. Placing uses
// a trial unit first, then adds the record and spawns the real one.
std::string KnownId(Story& story, std::string id) {
    const UnitsPublicScheme& units = story.Get<UnitsPublicModel>().Content();
    if (!units.Contains(id)) throw std::invalid_argument(UnknownName("unit", id, units.Keys()));
    return id;
}

Vec2Int ReadCell(Words& words) { return {words.Integer(), words.Integer()}; }

Value ReadJson(Words& words) {
    Result<Value> value = ParseJson(words.Next("JSON in single quotes"));
    if (!value) throw std::invalid_argument(value.error());
    return *value;
}

// Goes up by half a cell from the point that CellToWorld gives: with cells 0.5 high, 0.25 is added
// to Y.
Vec2 MiddleOf(GameDriver& game, Vec2Int cell) {
    const TilemapGridService& grid = game.Get<TilemapGridService>();
    return grid.CellToWorld(cell) + Vec2{0, grid.TilemapCellSize().Y / 2};
}

/// Where it is shown, which for a lifted unit is not yet where it belongs.
Vec2Int CellOf(GameDriver& game, const UnitController& unit) {
    // Adding the middle of cell 0 0 moves the point to the inside of its cell, so that a small
    // error in the position does not yield a neighbour.
    return game.Get<TilemapGridService>().WorldToCell(unit.Object().WorldPosition() + MiddleOf(game, {}));
}

// ---- Targets

const Component* HandlerAt(GameDriver& game, Vec2 worldPoint) {
    // The handler with the smallest Y wins, and at equal Y the one found first: of 3 and 1.5 it is
    // the one at 1.5.
    const IInputHandler* best = nullptr;
    for (const TapShape* shape : game.Get<Stage>().GetScenery().ShapesAt(worldPoint)) {
        const auto* handler = shape->Object().FindInParents<IInputHandler>();
        if (handler && (!best || handler->GetY() < best->GetY())) best = handler;
    }
    return dynamic_cast<const Component*>(best);
}

/// The point nearest to the middle of its base at which no other unit, cloud or window would get the press.
Result<Target> PlaceOfUnit(GameDriver& game, UnitController& unit) {
    constexpr int Steps = 10;
    const Vec2 middle = unit.GetUnitBaseCenterPosition();
    const Rect area = unit.CalculateUnitVisualBounds().value_or(Rect::Around(middle, {1, 0.5f}));
    std::vector<Vec2> points{middle};
    // Steps 1 to 9 in both directions give 81 points, from a tenth to nine tenths of the area, so
    // its edges are left out. With the middle of the base there are 82.
    for (int x = 1; x < Steps; ++x)
        for (int y = 1; y < Steps; ++y) points.push_back(area.PointAt(ToVec2({x, y}) / Steps));
    // The middle has distance 0 and was first in the list, so the stable sort keeps it first.
    std::ranges::stable_sort(points, {}, [&](Vec2 point) { return (point - middle).Length(); });

    Result<Target> place = PlaceOnMap(game, middle);
    // If the middle is in sight, this is the reason to report; otherwise the reason PlaceOnMap
    // gave is kept.
    if (place) place = Failure("takes no taps, or other things on the map cover it");
    for (const Vec2 point : points) {
        const Result<Target> seen = PlaceOnMap(game, point);
        const auto* receiver = seen ? dynamic_cast<const OnClickUnitComponent*>(HandlerAt(game, point)) : nullptr;
        if (!receiver || receiver->UnitStateMachine() != &unit.StateMachine()) continue;
        // An uncovered point ends the search. Of the covered ones the nearest is kept, as place
        // then holds a success that later ones do not replace, and it is returned if nothing
        // better turns up.
        if (CheckUncovered(game, *seen)) return seen;
        if (!place) place = seen;
    }
    return place;
}

Result<Target> UnitTarget(Story& story, Words& words) {
    const Result<UnitController*> unit = ReadUnit(story, words);
    if (!unit) return Failure(unit.error());
    return PlaceOfUnit(story.Game(), **unit);
}
STORY_TARGET("unit", UnitTarget)

Result<Target> CloudTarget(Story& story, Words& words) {
    const Result<UnitController*> unit = ReadUnit(story, words);
    if (!unit) return Failure(unit.error());
    const auto* cloud = (*unit)->Object().FindInChildren<BaseCloudUnitComponent>();
    const auto* shape = cloud ? cloud->Object().FindInChildren<TapShape>() : nullptr;
    if (!shape) return Failure("is not shown, or takes no taps");
    return PlaceOnMap(story.Game(), shape->Object().ToWorld().Point(shape->Offset()));
}
STORY_TARGET("cloud", CloudTarget)

Result<Target> CellTarget(Story& story, Words& words) {
    return PlaceOnMap(story.Game(), MiddleOf(story.Game(), ReadCell(words)));
}
STORY_TARGET("cell", CellTarget)

std::vector<MonkeySpot> UnitsInView(GameDriver& game) {
    std::vector<MonkeySpot> spots;
    for (const auto& unit : game.Get<UnitsManager>().GetAllUnitsOnMap()) {
        if (unit->UnitPublicData().IsInvisible()) continue;
        const Result<Target> place = PlaceOnMap(game, unit->GetUnitBaseCenterPosition());
        if (place && CheckUncovered(game, *place)) spots.push_back({place->Point, "unit " + unit->Id()});
    }
    return spots;
}
MONKEY_SPOTS("units", UnitsInView)

// ---- Setting the scene

void Place(Story& story, Words& words) {
    UnitsManager& units = story.Get<UnitsManager>();
    const auto record = units.UnitsModel().Create(KnownId(story, words.Next("a unit's id")), 1);
    const std::optional<Vec2Int> cell = words.Take("at") ? std::optional(ReadCell(words)) : std::nullopt;
    const auto& states = story.Get<UnitsPublicModel>().Content().At(record->Id).States;
    // Without a given state it is the last one: 4 states give 3, none gives 0. The size becomes an
    // int before 1 is taken off, as an unsigned 0 would wrap round.
    record->State = words.Take("state") ? words.Integer() : std::max(static_cast<int>(states.size()) - 1, 0);
    record->Flipped = words.Take("turned");

    // A trial unit that answers for its size and ground. Its record is not in the model yet.
    Task spawn = units.SpawnUnitOnMapAsync(record, false, LocationMode::Home);
    story.Game().RunUntil([&] { return spawn.IsDone(); }, Story::SecondsForTarget);
    UnitController& unit = *spawn.TakeResult();
    record->Position = cell ? *cell : PlaceFinder(unit).ForNewUnit(nullptr, {});
    // Must be asked before the trial unit is deleted, since the answers come from it.
    const bool fits = story.Get<TilemapGridService>().CanPlaseUnit(record->Position, unit.Size(),
                                                                   unit.CanPlaceOnWater(), unit.CanPlaceOnGround());
    // That one only told its size. The real one comes as a saved unit does, on its cell from the start.
    units.DeleteUnit(record->Index, false);
    // Thrown only after the deletion, so that a refusal leaves neither the trial unit nor a record
    // behind.
    if (!fits) throw std::runtime_error("there is no room for it");

    units.UnitsModel().Add(record);
    story.Get<PlayerModel>().IncreaseUnitCount(record->Id);
    spawn = units.SpawnUnitOnMapAsync(record, true, LocationMode::Home);
    story.Game().Settle();
    spawn.TakeResult();
}
STORY_VERB("place", Place)

void Offer(Story& story, Words& words) {
    story.Get<SignalBus>().Fire(BuyUnitSignal{KnownId(story, words.Next("a unit's id")), 1, true});
    story.Game().Settle();
}
STORY_VERB("offer", Offer)

void AddRecord(Story& story, Words& words) {
    UnitsModel& model = story.Get<UnitsModel>();
    const auto record = std::make_shared<UnitScheme>(FromValue<UnitScheme>(ReadJson(words)));
    // Replaces whatever index the JSON holds, so that the record does not take that of another
    // unit.
    record->Index = model.GetNewIndex();
    model.Add(record);
}
STORY_VERB("record", AddRecord)

// ---- Conditions

/// Another unit takes the tap on the middle of its ground.
bool IsCovered(GameDriver& game, const UnitController& unit) {
    const Scenery& scenery = game.Get<Stage>().GetScenery();
    const Vec2 pixel = scenery.MainCamera()->WorldToScreen(unit.GetUnitBaseCenterPosition());
    const auto* hit = dynamic_cast<OnClickUnitComponent*>(InputHandlerAt(scenery, pixel));
    return hit && hit->UnitStateMachine() != &unit.StateMachine();
}

Finding HasUnit(Story& story, Words& words) {
    const Result<UnitController*> found = ReadUnit(story, words);
    // The remaining traits are still read, up to "within", so that reading goes on at the same
    // word as after a full check.
    if (!found) {
        while (!words.AtEnd() && words.Peek() != "within") words.Next("");
        return {false, "the unit " + found.error()};
    }
    const UnitController& unit = **found;
    const Vec2Int cell = CellOf(story.Game(), unit);
    const bool isLifted = story.Get<UnitsManager>().HoveredUnit == &unit;

    bool holds = true;
    // Traits are joined with &=, which does not stop at the first miss, so the words of each one
    // are read in any case. A "not" turns round only the trait right after it: "not at 3 4" holds
    // on every other cell.
    while (!words.AtEnd() && words.Peek() != "within") {
        const bool isWanted = !words.Take("not");
        const std::string trait = words.Next("at, state, level, turned, lifted, covered or hidden");
        if (trait == "at")
            holds &= (ReadCell(words) == cell) == isWanted;
        else if (trait == "state")
            holds &= words.Compared().Holds(unit.State()) == isWanted;
        else if (trait == "level")
            holds &= words.Compared().Holds(unit.Data.Level) == isWanted;
        else if (trait == "turned")
            holds &= unit.GetIsFlipedState() == isWanted;
        else if (trait == "lifted")
            holds &= isLifted == isWanted;
        else if (trait == "covered")
            holds &= IsCovered(story.Game(), unit) == isWanted;
        else if (trait == "hidden")
            holds &= unit.UnitHiden() == isWanted;
        else
            throw std::invalid_argument(Format("\"{0}\" says nothing of a unit", trait));
    }
    return {holds, Format("{0} is at {1} {2}, state {3}, level {4}{5}{6}{7}", unit.Id(), cell.X, cell.Y, unit.State(),
                          unit.Data.Level, unit.GetIsFlipedState() ? ", turned" : "", isLifted ? ", lifted" : "",
                          unit.UnitHiden() ? ", hidden" : "")};
}
STORY_CONDITION("unit", HasUnit)

bool Includes(const Value& whole, const Value& part) {
    // Only members named in the part are compared: a part with Level 2 is found in a record with
    // Level 2 and any Id. Values other than maps must be equal as a whole.
    if (!part.IsMap()) return whole == part;
    return std::ranges::all_of(part.AsMap(),
                               [&](const auto& member) { return Includes(whole[member.first], member.second); });
}

Finding HasRecord(Story& story, Words& words) {
    const Value wanted = ReadJson(words);
    Finding finding{false, "the records of that id are:"};
    for (const auto& record : story.Get<UnitsModel>().GetAllUnits()) {
        // One match is enough, yet the loop goes on to collect the records with the wanted id for
        // the message.
        finding.Holds |= Includes(ToValue(*record), wanted);
        if (Value(record->Id) == wanted["Id"]) finding.Seen += "\n" + ToJson(*record);
    }
    return finding;
}
STORY_CONDITION("record", HasRecord)

std::string UnitsHoldTheirCells(GameDriver& game) {
    const TilemapGridService& grid = game.Get<TilemapGridService>();
    const UnitsManager& units = game.Get<UnitsManager>();
    for (const auto& unit : units.GetAllUnitsOnMap()) {
        // Looking up an index gives one unit, so of two that share it at least one differs from
        // the result.
        if (units.Get(unit->Index()) != unit.Get()) return Format("two units have the index {0}", unit->Index());
        if (!grid.IsInBounds(unit->Data.Position)) continue;
        // Invisible and lifted units must not be listed in the cell at their position, others
        // exactly once; 2 entries are reported just as 0 are.
        const int due = unit->UnitPublicData().IsInvisible() || units.HoveredUnit == unit ? 0 : 1;
        const auto claims = std::ranges::count(grid.GetUnits(unit->Data.Position), unit->Index());
        if (claims != due) return Format("{0} has claimed its cell {1} times", unit->ToText(), claims);
    }
    return "";
}
STORY_CHECK("units", UnitsHoldTheirCells)

}  // namespace

Result<UnitController*> ReadUnit(Story& story, Words& words) {
    const UnitsManager& units = story.Get<UnitsManager>();
    const std::string name = words.Next("a unit");
    if (name == "lifted") {
        if (!units.HoveredUnit) return Failure("is not there: none is lifted");
        return units.HoveredUnit.Get();
    }

    const std::size_t sign = name.find('#');
    // With no sign, substr takes the whole name. "d_oak#2" splits into "d_oak" and "2".
    const UnitList kin = units.GetAllUnits(KnownId(story, name.substr(0, sign)));
    const std::string which = sign == std::string::npos ? "1" : name.substr(sign + 1);
    // "last" gives 0 when there is none, and so does text that is no number; both then fail the
    // check for less than 1. Numbers count from 1, so 2 picks kin[1].
    const int number = which == "last" ? static_cast<int>(kin.size()) : ParseInt(which).value_or(0);
    if (number < 1 || number > std::ssize(kin))
        return Failure(Format("{0} is not among the {1} on the map", name, kin.size()));
    return kin[number - 1].Get();
}

}  // namespace Ombrel::Tuppet
