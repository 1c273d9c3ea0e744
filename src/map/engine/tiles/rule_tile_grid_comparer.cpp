/*
 * Decides whether one condition of a tile's rule is met by looking up cells in the grid. Both
 * comparers classify the neighbour and compare the result, as a number, with the code of the
 * condition. The urban one answers its two additional codes beforehand, since `Classify` never
 * returns them.
 */
#include "map/engine/tiles/rule_tile_grid_comparer.h"

#include "map/engine/tiles/runtime_tile_palette.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

using enum NeighbourCode;

// The cell at one corner of a terrain tile. The tile at a position has the cell of the same
// position at its south-west, so the others lie to the north, to the east or both. An offset that
// is none of the first three counts as north-east.
Vec2Int CornerCell(Vec2Int position, Vec2Int offset) {
    if (offset == NORD_WEST) return position + NORD;
    if (offset == SOUTH_EAST) return position + EAST;
    if (offset == SOUTH_WEST) return position;
    return position + NORD_EAST;
}

}  // namespace

NeighbourCode RuleTileGridComparer::Classify(const Tile& tile, Vec2Int position, Vec2Int offset) const {
    const GridCell* cell = Grid.GetCell(CornerCell(position, offset));
    // The test for 0 keeps a tile whose own id is 0 from taking water for its kind.
    if (cell && cell->TerrainId != 0 && cell->TerrainId == tile.Id) return This;
    if (&tile != Palette.GetBaseLayerTile()) return NotThis;
    if (!cell) return Empty;
    return cell->TerrainId == 0 ? NotThis : NotEmpty;
}

bool RuleTileGridComparer::operator()(const Tile& tile, Vec2Int position, const TileCondition& condition) const {
    return std::to_underlying(Classify(tile, position, condition.Offset)) == condition.Code;
}

NeighbourCode BridgeRuleTileGridComparer::Classify(const Tile& tile, Vec2Int position, Vec2Int offset) const {
    // The end tiles are recognised by their address in the palette, so a copy of one would be
    // treated like an ordinary tile.
    if (&tile == Palette.GetBridgeEndTile() || &tile == Palette.GetWoodenBridgeEndTile())
        return Grid.IsWater(position + offset) ? Empty : NotEmpty;
    const GridCell* cell = Grid.GetCell(position + offset);
    return cell && cell->UrbanId != 0 && cell->UrbanId == tile.Id ? This : NotThis;
}

bool BridgeRuleTileGridComparer::operator()(const Tile& tile, Vec2Int position, const TileCondition& condition) const {
    if (condition.Code == WaterCode) return Grid.IsWater(position + condition.Offset);
    if (condition.Code == AnyRoadCode) {
        const GridCell* cell = Grid.GetCell(position + condition.Offset);
        // A missing cell has no road, although it may count as water.
        return cell &&
               (Palette.GetChunkType(cell->UrbanId) & (ChunkType::Road | ChunkType::DirtRoad)) != ChunkType::None;
    }
    return std::to_underlying(Classify(tile, position, condition.Offset)) == condition.Code;
}

}  // namespace Ombrel::Engine
