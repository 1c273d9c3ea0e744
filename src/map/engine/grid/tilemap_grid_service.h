#pragma once

#include "core/engine/signals/values/chunk_type.h"
#include "kit/scene/world/tile_layer.h"

namespace Ombrel::Engine {

class GridModel;
class TilemapController;
struct GridCell;

/// Answers all questions about the grid of the location that is shown: where a cell lies, what is on it, and whether
/// a unit may stand there. It holds no data of its own. Every question may be asked of a cell outside the grid.
///
/// A rectangle is its lowest cell and its size; one without cells is free, opened and placeable.
class TilemapGridService {
public:
    /// Both must live until the next call, or until `Unload`.
    void Initialize(TilemapController& tilemap, GridModel& grid);
    void Unload();

    /// Whether a location is shown. Without one, all but `GetUnits` of a point throws `std::logic_error`.
    bool IsInitialized() const { return _grid != nullptr; }
    GridModel& Grid() const;
    TilemapController& Tilemap() const;

    // ---- Cells and the world

    /// The cell's lowest corner.
    Vec2 CellToWorld(Vec2Int cell) const;
    Vec2Int WorldToCell(Vec2 point) const;
    Vec2 TilemapCellSize() const;
    Rect GameArea() const;
    /// Around all roads and sidewalks; it holds no cell when there are none.
    CellBox GetBounds() const;

    // ---- What is on a cell

    bool IsInBounds(Vec2Int cell) const;
    /// `Water` or `Terrain`, with the flags of its road, and `Building` under a unit. `None` where there is no cell.
    ChunkType GetChunk(Vec2Int cell) const;
    ChunkType ChunkOf(const GridCell* cell) const;

    /// Of a rectangle: any of its cells. A missing cell is water, and not locked.
    bool IsWater(Vec2Int cell) const;
    bool IsWater(Vec2 point) const { return IsWater(WorldToCell(point)); }
    bool IsWater(Vec2Int origin, Vec2Int size) const;
    bool IsLocked(Vec2Int cell) const;
    bool IsLocked(Vec2 point) const { return IsLocked(WorldToCell(point)); }
    bool IsLocked(Vec2Int origin, Vec2Int size) const;

    // ---- Units

    bool IsFree(Vec2Int cell) const { return GetUnits(cell).empty(); }
    bool IsFree(Vec2 point) const { return IsFree(WorldToCell(point)); }
    bool IsFree(Vec2Int origin, Vec2Int size) const;

    /// Instance ids, as the cell's own list: do not keep it.
    const std::vector<int>& GetUnits(Vec2Int cell) const;
    /// Null where there is no cell.
    const std::vector<int>* GetUnits(Vec2 point) const;

    /// Not on a road, a unit or a closed zone; a sidewalk is no obstacle.
    bool CanPlaseUnit(Vec2Int cell, bool canPlaceOnWater, bool canPlaceOnGround) const;
    bool CanPlaseUnit(Vec2Int origin, Vec2Int size, bool canPlaceOnWater, bool canPlaceOnGround) const;

    /// A cell may hold several units, and one unit twice. Missing cells are passed over.
    void AllocateCells(int instanceId, Vec2Int origin, Vec2Int size);
    void ReleaseCells(int instanceId, Vec2Int origin, Vec2Int size);

    // ---- Game zones

    int GameZonesSize() const;
    const std::vector<Vec2Int>& OpenedGameZones() const;
    Vec2Int GetGameZoneIndex(Vec2Int cell) const;
    Vec2Int WorldToZone(Vec2 point) const { return GetGameZoneIndex(WorldToCell(point)); }

    bool IsGameZoneOpened(Vec2Int cell) const;
    bool IsGameZoneOpened(Vec2Int origin, Vec2Int size) const;

    bool HaveOpenedNeighbour(Vec2Int zone) const;
    bool AllMyNeighborsIsOpened(Vec2Int zone) const;
    /// The closed neighbours that the player can still open.
    std::vector<Vec2Int> GetLockedNeighbors(Vec2Int zone) const;

private:
    TilemapController* _tilemap = nullptr;
    GridModel* _grid = nullptr;
};

}  // namespace Ombrel::Engine
