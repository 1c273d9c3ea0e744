// The tiles of a location choose their picture by what the grid says of their neighbours, not by the neighbouring
// tiles. So they always agree with the grid, also while the player paints. Each comparer is a layer's neighbour test.
#pragma once

#include "kit/scene/world/tile.h"

namespace Ombrel::Engine {

class GridModel;
class RuntimeTilePalette;

/// What a neighbour is to a tile. A rule's code must equal it: `NotThis` is met by neither of the last two.
enum class NeighbourCode { This = 1, NotThis = 2, Empty = 3, NotEmpty = 4 };

/// Two more codes for the rules of the urban layer, by which a bridge knows its direction and a road leaves the water
/// to its bridge: the cell has a road of any kind, and the cell is water.
inline constexpr int AnyRoadCode = 5, WaterCode = 6;

/// For terrain. A tile lies between four cells, which its rules name by the four diagonal offsets. To the base tile
/// water is `NotThis`, another terrain `NotEmpty` and a missing cell `Empty`; other tiles know only their own kind.
struct RuleTileGridComparer {
    const GridModel& Grid;
    const RuntimeTilePalette& Palette;

    NeighbourCode Classify(const Tile& tile, Vec2Int position, Vec2Int offset) const;
    bool operator()(const Tile& tile, Vec2Int position, const TileCondition& condition) const;
};

/// For roads, sidewalks and bridges, which lie on their cells. To a bridge's end water is `Empty`, also beyond the
/// grid, and land `NotEmpty`; other tiles know only their own kind.
struct BridgeRuleTileGridComparer {
    const GridModel& Grid;
    const RuntimeTilePalette& Palette;

    NeighbourCode Classify(const Tile& tile, Vec2Int position, Vec2Int offset) const;
    bool operator()(const Tile& tile, Vec2Int position, const TileCondition& condition) const;
};

}  // namespace Ombrel::Engine
