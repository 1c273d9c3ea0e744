#pragma once

#include "core/engine/signals/values/chunk_type.h"
#include "kit/scene/world/tile_layer.h"

namespace Ombrel::Engine {

class GridModel;
class LocationTilemapView;
struct GridCell;

/// Writes a grid into the tile layers of a location's view, which must outlive it.
///
/// After a change to a cell of the grid, call `SetGridCell` and `RefreshBridgesAround`.
class TilemapController {
public:
    // The sub-layers of the urban layer. On the terrain layer, each terrain id is a sub-layer.
    static constexpr int WoodenBridgeLevel = -1, RoadLevel = 0, SidewalkLevel = 1, StoneBridgeLevel = 2;
    static constexpr int HighestTerrainId = 9;

    explicit TilemapController(LocationTilemapView& view) : _view(view) {}
    virtual ~TilemapController() = default;

    virtual void InstantiateTilemap(const GridModel& grid);
    virtual void SetGridCell(Vec2Int position, const GridCell& cell, bool isWater);
    void RefreshBridgesAround(Vec2Int position);

    /// The two ids as the tiles tell them.
    GridCell GetGridCell(Vec2Int position) const;

    /// The lowest corner of the cell.
    Vec2 GridToWorld(Vec2Int position) const;
    Vec2Int WorldToGrid(Vec2 point) const;
    Vec2 TilemapCellSize() const;

    /// Around all roads and sidewalks; it holds no cell when there are none.
    CellBox Bounds() const;
    ChunkType GetChunkType(int id) const;

    LocationTilemapView& View() const { return _view; }

private:
    void PutTerrain(Vec2Int position, int terrainId);
    void PutUrban(Vec2Int position, int urbanId, bool isWater);
    int WrappedId(const TileLayer& layer, Vec2Int position, int subLayer) const;

    LocationTilemapView& _view;
    /// While a whole grid is written, nothing has been matched yet that could be stale.
    bool _isDrawingAll = false;
};

}  // namespace Ombrel::Engine
