/*
 * Builds each location's grid from its base content and the player's saved changes, answers
 * questions about cells and game zones, and collects what has to be pushed. A pull takes two
 * steps: `Merge` only reads it into `_pulled`, and `FinishMerge` loads the base grids and lays the
 * saved parts over them. Edits mark the changed part under a key such as "town/GridVersion" and
 * the location under its id; `GetDirtyData` needs both, the id to visit the location and the part
 * key to keep the part.
 */
#include "state/engine/town/grid_model.h"

#include "core/engine/utility/lists.h"
#include "kit/base/log.h"

namespace Ombrel::Engine {
namespace {

/// What a server may keep beside the locations.
constexpr std::string_view BookkeepingKeys[] = {"_id", "UserId", "__syncAt", "__v"};

constexpr std::string_view WholeGridKey = "Grid";
constexpr std::string_view ChangesKey = "GridChanges";
constexpr std::string_view ZonesKey = "OpenedGameZones";
constexpr std::string_view VersionKey = "GridVersion";

/// The dirty keys are the location ids, and these for what has changed within a location.
std::string PartKey(std::string_view locationId, std::string_view key) { return Format("{0}/{1}", locationId, key); }

/// A cell that cannot be read keeps its base tiles; that is no reason to keep the player out of the game.
void PassOverBadCells(Reading& reading) {
    // The bracket limits this to entries within the two lists; other problems stay and are left to
    // `ThrowProblems`.
    std::erase_if(reading.Problems, [](const ReadProblem& problem) {
        if (!problem.Path.contains(".Grid[") && !problem.Path.contains(".GridChanges[")) return false;
        Log::Warning("A saved cell is passed over. {0}: {1}", problem.Path, problem.Message);
        return true;
    });
}

}  // namespace

void GridModel::Merge(Reader& from) {
    if (!HasData()) RefuseMerge();
    OrderedMap<std::string, SavedGrid> pulled;
    if (from.ExpectMap())
        from.ForEach([&](Reader& location) {
            // Without this check, a bookkeeping entry would be read as a location.
            if (!Contains(BookkeepingKeys, location.Key())) Codec<SavedGrid>::Read(location, pulled[location.Key()]);
        });
    // Has to run before `ThrowProblems`, or one bad cell would refuse the whole pull. `_pulled` is
    // set after both, so a refused pull does not touch an earlier one.
    PassOverBadCells(from.Session());
    ThrowProblems(from.Session());
    _pulled = std::move(pulled);
}

Task<> GridModel::FinishMerge() {
    if (!_pulled) co_return;
    // Saved grids need base grids to lie on, so without a loader the model becomes empty. An empty
    // pull needs no loader and goes on.
    if (!_pulled->empty() && !_baseGrids.TryGet()) co_return BaseRuntimeModel::Replace({});

    // Taken out before the first `co_await`: a `Merge` during the loading then cannot change the
    // map that this loop walks.
    const OrderedMap<std::string, SavedGrid> pulled = *std::exchange(_pulled, std::nullopt);
    GridsScheme grids;
    for (const auto& [locationId, saved] : pulled) {
        GridScheme grid = co_await _baseGrids->LoadGridModelContent(locationId);
        grid.Merge(saved);
        grids.Locations.Set(locationId, std::move(grid));
    }
    // The base's `Replace`, because this class's own would mark the current location as changed
    // and so push back what was just pulled.
    BaseRuntimeModel::Replace(std::move(grids));
}

void GridModel::Replace(GridsScheme data) {
    // A pull still waiting would otherwise overwrite the new data in `FinishMerge`.
    _pulled.reset();
    BaseRuntimeModel::Replace(std::move(data));
    if (!IsReadonly() && Data().Locations.Contains(LocationId)) SetAllDirty();
}

bool GridModel::IsWater(Vec2Int position) const {
    const GridCell* cell = GetCell(position);
    // A place without a cell counts as water.
    return !cell || cell->TerrainId == 0;
}

bool GridModel::GroundNear(Vec2Int position) const {
    return std::ranges::any_of(FourSides, [&](Vec2Int side) { return !IsWater(position + side); });
}

void GridModel::SetGrid(Vec2Int position, std::optional<GridCell> cell) {
    // From world position to array index: with a delta of (-10, -10), position (-7, 2) is cell
    // [3][12]. Positions off the grid are ignored, and nothing is marked dirty here.
    const auto [x, y] = position - PositionDelta();
    if (x >= 0 && y >= 0 && x < SizeX() && y < SizeY()) Current().GridCells[x][y].Cell = std::move(cell);
}

Vec2Int GridModel::GetGameZoneIndex(Vec2Int position) const {
    const double size = GameZonesSize();
    // Rounds down below zero as well: with size 10, position -1 is in zone -1, where integer
    // division would give 0.
    return {static_cast<int>(std::floor(position.X / size)), static_cast<int>(std::floor(position.Y / size))};
}

Vec2Int GridModel::GetGameZoneGridPosition(Vec2Int zone) const {
    return {zone.X * GameZonesSize(), zone.Y * GameZonesSize()};
}

Vec2Int GridModel::GetZoneCenter(Vec2Int zone) const {
    return GetGameZoneGridPosition(zone) + Vec2Int{GameZonesSize() / 2, GameZonesSize() / 2};
}

bool GridModel::IsOpened(Vec2Int zone) const { return Contains(OpenedGameZones(), zone); }

bool GridModel::IsGameZoneLocked(Vec2Int zone) const {
    const Vec2Int corner = GetGameZoneGridPosition(zone);
    for (int x = 0; x < GameZonesSize(); ++x) {
        for (int y = 0; y < GameZonesSize(); ++y) {
            const GridCell* cell = GetCell(corner + Vec2Int{x, y});
            // A missing cell locks the zone too, so zones that reach past the grid's edge are not
            // offered for opening.
            if (!cell || cell->IsLocked) return true;
        }
    }
    return false;
}

bool GridModel::HaveOpenedNeighbourZone(Vec2Int zone) const {
    return std::ranges::any_of(FourSides, [&](Vec2Int side) { return IsOpened(zone + side); });
}

std::vector<Vec2Int> GridModel::ZonesToOpenBeside(Vec2Int zone) const {
    std::vector<Vec2Int> zones;
    for (const Vec2Int side : FourSides)
        if (!IsOpened(zone + side) && !IsGameZoneLocked(zone + side)) zones.push_back(zone + side);
    return zones;
}

std::vector<Vec2Int> GridModel::ZoneToOpen() const {
    std::vector<Vec2Int> zones;
    for (const Vec2Int opened : OpenedGameZones()) {
        // Two opened zones may share a neighbour, which is listed only once.
        for (const Vec2Int zone : ZonesToOpenBeside(opened))
            if (!Contains(zones, zone)) zones.push_back(zone);
    }
    return zones;
}

std::string GridModel::ZoneNameById(int index) const {
    const auto zone = std::ranges::find(GetZoneList(), index, &ZoneListEntry::Index);
    return zone == GetZoneList().end() ? "" : zone->ZoneId;
}

void GridModel::SetGridVersion(int version) {
    Current().GridVersion = version;
    // Parts are marked first and quietly; marking the location id in `SetGridDirty` then notifies,
    // and a push at that moment finds its parts.
    MarkPart(VersionKey);
    SetGridDirty();
}

void GridModel::AddGridChanges(std::span<const Vec2Int> positions) {
    GridScheme& grid = Current();
    for (const Vec2Int position : positions) grid.NoteChange(position - grid.GridCellsDelta);
    // Marks the part only. `GetDirtyData` skips the location until its id is marked as well, as
    // `SetGridDirty` does.
    MarkPart(ChangesKey);
}

void GridModel::SetZoneOpened(Vec2Int zone) {
    Current().OpenedGameZones.push_back(zone);
    MarkPart(ZonesKey);
    SetKeyDirty(LocationId);
}

void GridModel::SetGridDirty() {
    MarkPart(ChangesKey);
    SetKeyDirty(LocationId);
}

void GridModel::SetAllDirty() {
    MarkPart(ZonesKey);
    MarkPart(VersionKey);
    SetGridDirty();
}

Value GridModel::GetEditorSerializeData() {
    ClearDirtyKeys();
    return Serialize();
}

ModelChanges GridModel::GetDirtyData() const {
    ModelChanges changes;
    for (const std::string& locationId : Dirty().Keys()) {
        const GridScheme* grid = Data().Locations.Find(locationId);
        // The dirty keys hold part keys too; those name no location and are passed over here.
        if (!grid) continue;

        Value saved = ToValue(grid->ToSaved());
        // Drops the parts that are not marked: after `SetZoneOpened` alone, only "OpenedGameZones"
        // remains. A whole grid goes by the mark for grid changes, as it has none of its own.
        saved.AsMap().RemoveIf([&](const auto& part) {
            return !Dirty().Contains(PartKey(locationId, part.first == WholeGridKey ? ChangesKey : part.first));
        });
        changes.Keys.push_back(locationId);
        for (const auto& [key, value] : saved.AsMap()) changes.Keys.push_back(PartKey(locationId, key));
        changes.Data.Set(locationId, std::move(saved));
    }
    return changes;
}

void GridModel::MarkPart(std::string_view key) { SetKeyDirty(PartKey(LocationId, key), Notify::No); }

}  // namespace Ombrel::Engine
