/*
 * Answers questions about the shown location's cells by joining the grid model, which knows what
 * is on a cell, with the tilemap, which places cells in the world and sorts their tiles.
 * `Initialize` stores pointers to both, and `Unload` drops them; without them, a call that needs
 * one throws, except the lookup of units by a point in the world. Questions about a rectangle are
 * put to its cells one by one through `AllCells`.
 */
#include "map/engine/grid/tilemap_grid_service.h"

#include "map/engine/tiles/location_tilemap_view.h"
#include "map/engine/tiles/tilemap_controller.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

// Stops at the first cell that fails. With a width or height of zero or less no cell is asked and
// the answer is true, so an empty rectangle counts as free, and as neither water nor locked.
bool AllCells(Vec2Int origin, Vec2Int size, FunctionRef<bool(Vec2Int)> holds) {
    for (int x = 0; x < size.X; ++x) {
        for (int y = 0; y < size.Y; ++y)
            if (!holds(origin + Vec2Int{x, y})) return false;
    }
    return true;
}

// Uses `AllCells` as a plain loop: the visitor returns true to keep it going. Positions without a
// cell are skipped, so a 2 by 2 area with one column outside the grid visits two cells.
void ForEachCell(GridModel& grid, Vec2Int origin, Vec2Int size, FunctionRef<void(GridCell&)> visit) {
    AllCells(origin, size, [&](Vec2Int position) {
        if (GridCell* cell = grid.GetCell(position)) visit(*cell);
        return true;
    });
}

template <class T>
T& Shown(T* part) {
    if (!part) throw std::logic_error("No location is shown");
    return *part;
}

}  // namespace

void TilemapGridService::Initialize(TilemapController& tilemap, GridModel& grid) {
    _tilemap = &tilemap;
    _grid = &grid;
}

// Assigning a fresh service clears both pointers together, so no call can meet a grid without its
// tilemap.
void TilemapGridService::Unload() { *this = {}; }

GridModel& TilemapGridService::Grid() const { return Shown(_grid); }
TilemapController& TilemapGridService::Tilemap() const { return Shown(_tilemap); }

Vec2 TilemapGridService::CellToWorld(Vec2Int cell) const { return Tilemap().GridToWorld(cell); }
Vec2Int TilemapGridService::WorldToCell(Vec2 point) const { return Tilemap().WorldToGrid(point); }
Vec2 TilemapGridService::TilemapCellSize() const { return Tilemap().TilemapCellSize(); }
Rect TilemapGridService::GameArea() const { return Tilemap().View().GameArea(); }
CellBox TilemapGridService::GetBounds() const { return Tilemap().Bounds(); }

bool TilemapGridService::IsInBounds(Vec2Int cell) const { return Grid().IsInBounds(cell); }

ChunkType TilemapGridService::GetChunk(Vec2Int cell) const { return ChunkOf(Grid().GetCell(cell)); }

// Joins three independent answers: the ground is either water or terrain, the urban tile adds its
// own kind, and a cell that is not free adds `Building`. A free road tile on land thus has both
// `Terrain` and `Road`. No cell gives `None`, without even a ground.
ChunkType TilemapGridService::ChunkOf(const GridCell* cell) const {
    if (!cell) return ChunkType::None;
    const ChunkType ground = cell->TerrainId == 0 ? ChunkType::Water : ChunkType::Terrain;
    return ground | Tilemap().GetChunkType(cell->UrbanId) | (cell->IsFree() ? ChunkType::None : ChunkType::Building);
}

bool TilemapGridService::IsWater(Vec2Int cell) const { return Grid().IsWater(cell); }

// One water cell is enough: the answer is the opposite of "every cell is dry".
bool TilemapGridService::IsWater(Vec2Int origin, Vec2Int size) const {
    return !AllCells(origin, size, [this](Vec2Int cell) { return !IsWater(cell); });
}

// A position without a cell counts as not locked, so this alone does not tell that it can be used.
bool TilemapGridService::IsLocked(Vec2Int position) const {
    const GridCell* cell = Grid().GetCell(position);
    return cell && cell->IsLocked;
}

// True as soon as one cell of the rectangle is locked.
bool TilemapGridService::IsLocked(Vec2Int origin, Vec2Int size) const {
    return !AllCells(origin, size, [this](Vec2Int cell) { return !IsLocked(cell); });
}

bool TilemapGridService::IsFree(Vec2Int origin, Vec2Int size) const {
    return AllCells(origin, size, [this](Vec2Int cell) { return IsFree(cell); });
}

const std::vector<int>& TilemapGridService::GetUnits(Vec2Int position) const {
    // Static, so that the reference returned for a missing cell stays valid.
    static const std::vector<int> none;
    const GridCell* cell = Grid().GetCell(position);
    return cell ? cell->Units : none;
}

// Gives null where the overload above throws or returns an empty list. `_grid` is tested before
// the point is converted, as `WorldToCell` throws while no location is shown.
const std::vector<int>* TilemapGridService::GetUnits(Vec2 point) const {
    const GridCell* cell = _grid ? _grid->GetCell(WorldToCell(point)) : nullptr;
    return cell ? &cell->Units : nullptr;
}

// A road, a building or a closed zone refuses the cell whatever the permissions are. A water cell
// then needs `canPlaceOnWater`, a land cell `canPlaceOnGround`. A cell outside the grid has
// neither ground flag, so it is refused at the end at the latest.
bool TilemapGridService::CanPlaseUnit(Vec2Int cell, bool canPlaceOnWater, bool canPlaceOnGround) const {
    const ChunkType chunk = GetChunk(cell);
    if (HasFlag(chunk, ChunkType::Road) || HasFlag(chunk, ChunkType::Building)) return false;
    if (!IsGameZoneOpened(cell)) return false;
    if (canPlaceOnWater && HasFlag(chunk, ChunkType::Water)) return true;
    return canPlaceOnGround && HasFlag(chunk, ChunkType::Terrain);
}

// Each cell is judged by itself, so with both permissions a unit may stand partly on water and
// partly on land.
bool TilemapGridService::CanPlaseUnit(Vec2Int origin, Vec2Int size, bool canPlaceOnWater, bool canPlaceOnGround) const {
    return AllCells(origin, size, [&](Vec2Int cell) { return CanPlaseUnit(cell, canPlaceOnWater, canPlaceOnGround); });
}

// Does not ask whether the cells may be taken; `CanPlaseUnit` answers that beforehand.
void TilemapGridService::AllocateCells(int instanceId, Vec2Int origin, Vec2Int size) {
    ForEachCell(Grid(), origin, size, [&](GridCell& cell) { cell.AllocateByUnit(instanceId); });
}

// Needs the origin and size with which the cells were allocated, since cells outside this
// rectangle are not visited.
void TilemapGridService::ReleaseCells(int instanceId, Vec2Int origin, Vec2Int size) {
    ForEachCell(Grid(), origin, size, [&](GridCell& cell) { cell.ReleaseByUnit(instanceId); });
}

int TilemapGridService::GameZonesSize() const { return Grid().GameZonesSize(); }
const std::vector<Vec2Int>& TilemapGridService::OpenedGameZones() const { return Grid().OpenedGameZones(); }
Vec2Int TilemapGridService::GetGameZoneIndex(Vec2Int cell) const { return Grid().GetGameZoneIndex(cell); }
bool TilemapGridService::IsGameZoneOpened(Vec2Int cell) const { return Grid().IsGameZoneOpened(cell); }

// A rectangle across several zones needs all of those it touches to be open.
bool TilemapGridService::IsGameZoneOpened(Vec2Int origin, Vec2Int size) const {
    return AllCells(origin, size, [this](Vec2Int cell) { return IsGameZoneOpened(cell); });
}

bool TilemapGridService::HaveOpenedNeighbour(Vec2Int zone) const { return Grid().HaveOpenedNeighbourZone(zone); }

// Takes the index of a zone, not a cell, and so asks `IsOpened` about the neighbours directly. One
// that is not open makes the answer false.
bool TilemapGridService::AllMyNeighborsIsOpened(Vec2Int zone) const {
    return std::ranges::all_of(FourSides, [&](Vec2Int side) { return Grid().IsOpened(zone + side); });
}

std::vector<Vec2Int> TilemapGridService::GetLockedNeighbors(Vec2Int zone) const {
    return Grid().ZonesToOpenBeside(zone);
}

}  // namespace Ombrel::Engine
