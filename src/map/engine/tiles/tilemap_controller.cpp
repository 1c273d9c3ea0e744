/*
 * Translates the cells of a grid into tiles, and tiles back into ids. The terrain of a cell goes
 * to the four tiles that touch it, its road or sidewalk to the tile on the cell itself.
 * `InstantiateTilemap` ties the view to the grid and then writes the whole grid without
 * refreshing; later calls of `SetGridCell` write one cell and refresh the three layers there.
 */
#include "map/engine/tiles/tilemap_controller.h"

#include "map/engine/tiles/location_tilemap_view.h"
#include "map/engine/tiles/runtime_tile_palette.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

/// The four terrain tiles that have a cell at one of their corners.
constexpr std::array Wrapping{Vec2Int{}, WEST, SOUTH, SOUTH_WEST};

void Wrap(TileLayer& layer, Vec2Int position, int subLayer, const Tile* tile) {
    for (const Vec2Int step : Wrapping) layer.Set(position + step, subLayer, tile);
}

}  // namespace

void TilemapController::InstantiateTilemap(const GridModel& grid) {
    _view.InitializeWrapper(grid);
    const GridScheme& scheme = grid.Current();
    _isDrawingAll = true;
    for (int x = 0; x < scheme.Size().X; ++x) {
        for (int y = 0; y < scheme.Size().Y; ++y) {
            // Places without a cell are skipped. The scheme counts from 0, and its delta moves the
            // cell into the grid: with a delta of (-5, 2), the place (1, 1) is drawn at (-4, 3).
            // The call is virtual, so a derived controller adds its own marks during this walk.
            if (const GridCell* cell = scheme.CellAt({x, y}))
                SetGridCell(scheme.GridCellsDelta + Vec2Int{x, y}, *cell, cell->TerrainId == 0);
        }
    }
    _isDrawingAll = false;
}

void TilemapController::SetGridCell(Vec2Int position, const GridCell& cell, bool isWater) {
    // The tiles of the cell's former terrain stay: their rules find it gone from that corner, and show nothing there.
    PutTerrain(position, cell.TerrainId);
    // During the first drawing a cell without an urban tile needs nothing. Afterwards the 0 has to
    // be written too, or an erased road would stay visible.
    if (cell.UrbanId != 0 || !_isDrawingAll) PutUrban(position, cell.UrbanId, isWater);
    if (_isDrawingAll) return;
    // Needed even where `PutTerrain` wrote nothing: for a cell turned to water, it is this that
    // makes the old terrain tiles match their rules again.
    for (TileLayer* layer : {&_view.BaseTerrain(), &_view.Terrain(), &_view.Urban()}) layer->Refresh(position);
}

void TilemapController::RefreshBridgesAround(Vec2Int position) { _view.Urban().Refresh(position); }

void TilemapController::PutTerrain(Vec2Int position, int terrainId) {
    const RuntimeTilePalette& palette = _view.Palette();
    const ChunkType type = palette.GetChunkType(terrainId);
    // Water ends here, as the palette has no entry for 0 and answers `None`.
    if (type != ChunkType::Terrain && type != ChunkType::BaseTerrain) return;

    Wrap(_view.BaseTerrain(), position, 0, palette.GetBaseLayerTile());
    // Since the id is also the sub-layer, two terrains that share a tile, such as 2 and 3, are
    // both kept there and do not overwrite each other.
    if (type == ChunkType::Terrain) Wrap(_view.Terrain(), position, terrainId, palette.GetTile(terrainId));
}

void TilemapController::PutUrban(Vec2Int position, int urbanId, bool isWater) {
    const RuntimeTilePalette& palette = _view.Palette();
    const ChunkType type = palette.GetChunkType(urbanId);
    // The sidewalk is compared as a whole, so a road that also has the sidewalk flag still goes to
    // the road level.
    const bool isSidewalk = type == ChunkType::Sidewalk, isWooden = HasFlag(type, ChunkType::DirtRoad);
    const bool isBridge = isWater && urbanId != 0;

    TileLayer& urban = _view.Urban();
    // Each call writes all four levels, with null where nothing belongs, so that no tile of a
    // former kind is left. A road over water that is not wooden gets its own tile on `RoadLevel`
    // and the end tile on `StoneBridgeLevel`.
    urban.Set(position, WoodenBridgeLevel, isBridge && isWooden ? palette.GetWoodenBridgeEndTile() : nullptr);
    urban.Set(position, RoadLevel, isSidewalk ? nullptr : palette.GetTile(urbanId));
    urban.Set(position, SidewalkLevel, isSidewalk ? palette.GetTile(urbanId) : nullptr);
    urban.Set(position, StoneBridgeLevel, isBridge && !isWooden ? palette.GetBridgeEndTile() : nullptr);
}

GridCell TilemapController::GetGridCell(Vec2Int position) const {
    int terrainId = 0;
    for (int subLayer = 0; subLayer <= HighestTerrainId && terrainId == 0; ++subLayer)
        terrainId = WrappedId(_view.Terrain(), position, subLayer);
    // The base ground comes last because it also lies under every other terrain and would
    // otherwise hide the real id.
    if (terrainId == 0) terrainId = WrappedId(_view.BaseTerrain(), position, 0);

    const Tile* urban = _view.Urban().Get(position, RoadLevel);
    if (!urban) urban = _view.Urban().Get(position, SidewalkLevel);
    return {static_cast<std::uint8_t>(terrainId), static_cast<std::uint8_t>(_view.Palette().GetId(urban))};
}

int TilemapController::WrappedId(const TileLayer& layer, Vec2Int position, int subLayer) const {
    const Tile* tile = layer.Get(position, subLayer);
    // A terrain counts as the cell's only if all four tiles around it hold the same one. Four
    // empty places agree as well, but `GetId` turns their null into 0.
    const auto holdsIt = [&](Vec2Int step) { return layer.Get(position + step, subLayer) == tile; };
    return std::ranges::all_of(Wrapping, holdsIt) ? _view.Palette().GetId(tile) : 0;
}

// Positions are converted by the urban layer because it lies exactly on the grid, while the
// terrain layers are shifted by half a cell.
Vec2 TilemapController::GridToWorld(Vec2Int position) const { return _view.Urban().CellToWorld(position); }
Vec2Int TilemapController::WorldToGrid(Vec2 point) const { return _view.Urban().WorldToCell(point); }
Vec2 TilemapController::TilemapCellSize() const { return _view.Urban().CellSize(); }
CellBox TilemapController::Bounds() const { return _view.Urban().FilledCells().value_or(CellBox{{0, 0}, {-1, -1}}); }
ChunkType TilemapController::GetChunkType(int id) const { return _view.Palette().GetChunkType(id); }

}  // namespace Ombrel::Engine
