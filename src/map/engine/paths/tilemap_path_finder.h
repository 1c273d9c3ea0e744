#pragma once

#include "core/engine/signals/values/chunk_type.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class AmbientRandom;
class TilemapGridService;

/// From the start to the end, each cell beside the one before.
using CellRoute = std::vector<Vec2Int>;

/// Finds ways over the grid for one kind of walker, who may enter the cells that have all flags of a mask and no
/// building. It reads the grid anew for every answer, so nobody has to tell it of a change.
class TilemapPathFinder {
public:
    static constexpr int MostExpansions = 10'000;

    TilemapPathFinder(const TilemapGridService& grid, ChunkType walkable) : _grid(grid), _walkable(walkable) {}

    void SetIgnoreBuilding(bool ignores) { _ignoresBuildings = ignores; }

    Vec2 CellToWorld(Vec2Int cell) const;
    Vec2Int WorldToCell(Vec2 point) const;

    // ---- Routes

    /// The shortest route; the start itself need not be enterable. Where the destination is cut off, the route leads to
    /// the cell that was looked at last. None when the search has given up after `MostExpansions` cells.
    std::optional<CellRoute> Search(Vec2Int start, Vec2Int destination);
    std::optional<CellRoute> GetPath(Vec2 position, Vec2 destination);

    /// To some place around the centre. It may have only one cell.
    std::optional<CellRoute> GetRandomPath(Vec2 position, Vec2 centre, float radius);

    // ---- Cells

    /// The cell itself if it can be entered, else the nearest piece of straight road; (0, 0) when there is none.
    Vec2Int GetNearestNode(Vec2Int cell) const;
    Vec2Int GetNearestNode(Vec2 point) const { return GetNearestNode(WorldToCell(point)); }

    /// At least two world units away from the centre, and up to `radius` further.
    Vec2Int GetRandomCellInRadius(Vec2 centre, float radius) const;

    bool CanMove(Vec2Int cell) const;
    bool CanMove(Vec2Int cell, Vec2Int direction) const { return CanMove(cell) && CanMove(cell + direction); }

    /// Those that can be entered, in the order +x, -x, +y, -y.
    std::vector<Vec2Int> GetNeighborPositions(Vec2Int cell) const;
    std::vector<Vec2Int> GetNeighborPositions(Vec2 point) const { return GetNeighborPositions(WorldToCell(point)); }

    // These three look only at the neighbours. A dead end is straight, and a T is a crossroad.
    bool IsStraightRoad(Vec2Int cell) const;
    bool IsRoadTurn(Vec2Int cell) const { return ExitsOf(cell) == Vec2Int{1, 1}; }
    bool IsCrossRoad(Vec2Int cell) const;

    /// Whether a cell that touches the rectangle, if only at a corner, can be entered.
    bool IsAreaConnectedToRoad(Vec2Int origin, Vec2Int size) const;

    static int GetHeuristicPathLength(Vec2Int from, Vec2Int to) {
        return std::abs(from.X - to.X) + std::abs(from.Y - to.Y);
    }

private:
    static constexpr int NoNode = -1;

    struct Node {
        Vec2Int Position;
        int PathLengthFromStart = 0;
        int CameFrom = NoNode;
        bool IsClosed = false;
    };

    /// What a search knows of a cell: its node, or that it is barred. It counts only in the search that made it.
    struct Mark {
        std::uint32_t SearchNumber = 0;
        int NodeIndex = NoNode;
    };

    class Searching;

    bool Admits(ChunkType chunk) const;
    /// How many neighbours can be entered along x, and how many along y.
    Vec2Int ExitsOf(Vec2Int cell) const;
    CellRoute GetPathForNode(int node) const;

    const TilemapGridService& _grid;
    ChunkType _walkable;
    bool _ignoresBuildings = false;
    Inject<AmbientRandom> _random;

    // Kept between searches only for their memory.
    std::vector<Node> _nodes;
    std::vector<Mark> _marks;
    std::uint32_t _searchNumber = 0;
};

}  // namespace Ombrel::Engine
