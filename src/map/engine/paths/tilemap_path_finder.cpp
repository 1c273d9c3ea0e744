#include "map/engine/paths/tilemap_path_finder.h"

#include <queue>

#include "map/engine/ambient_random.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "state/engine/town/grid_model.h"

namespace Ombrel::Engine {
namespace {

constexpr std::array Steps{EAST, WEST, NORD, SOUTH};
constexpr float LeastRandomDistance = 2;
constexpr float RadiusStep = 0.3f;

Vec2 PointInUnitDisc(Random& random) {
    while (true) {
        const Vec2 point{random.Range(-1.f, 1.f), random.Range(-1.f, 1.f)};
        if (point.Length() <= 1) return point;
    }
}

/// The cells of the box that lie on the edge of the square which reaches so far from the middle.
void ForEachOnRing(Vec2Int middle, int reach, const CellBox& box, const std::invocable<Vec2Int> auto& visit) {
    for (int x = std::max(middle.X - reach, box.Min.X); x <= std::min(middle.X + reach, box.Max.X); ++x) {
        const int step = std::abs(x - middle.X) == reach ? 1 : 2 * reach;
        for (int y = middle.Y - reach; y <= middle.Y + reach; y += step)
            if (box.Contains({x, y})) visit({x, y});
    }
}

}  // namespace

/// One A* search. Of the open nodes with the least estimate, the one that was made first is expanded first: that
/// decides between routes of equal length.
class TilemapPathFinder::Searching {
public:
    Searching(TilemapPathFinder& finder, Vec2Int start, Vec2Int destination)
        : _finder(finder),
          _nodes(finder._nodes),
          _cells(finder._grid.Grid().Current()),
          _size(_cells.Size()),
          _destination(destination) {
        _finder._marks.resize(static_cast<std::size_t>(_size.X) * _size.Y);
        ++_finder._searchNumber;
        _nodes.assign(1, {.Position = start});
        if (Mark* mark = MarkOf(start)) *mark = {_finder._searchNumber, 0};
    }

    /// The node at which the route ends.
    int Run() {
        for (int current = 0, expansions = 1;; ++expansions) {
            if (_nodes[current].Position == _destination) return current;
            _nodes[current].IsClosed = true;
            for (const Vec2Int step : Steps) Reach(_nodes[current].Position + step, current);
            if (expansions == MostExpansions) return NoNode;

            const int next = TakeBest();
            if (next == NoNode) return current;
            current = next;
        }
    }

private:
    Mark* MarkOf(Vec2Int cell) {
        const Vec2Int index = cell - _cells.GridCellsDelta;
        if (index.X < 0 || index.Y < 0 || index.X >= _size.X || index.Y >= _size.Y) return nullptr;
        return &_finder._marks[index.X * _size.Y + index.Y];
    }

    void Reach(Vec2Int cell, int from) {
        Mark* mark = MarkOf(cell);
        if (!mark) return;
        if (mark->SearchNumber != _finder._searchNumber) *mark = {_finder._searchNumber, MakeNode(cell)};
        if (mark->NodeIndex == NoNode) return;

        const int length = _nodes[from].PathLengthFromStart + 1;
        Node& node = _nodes[mark->NodeIndex];
        if (node.PathLengthFromStart <= length) return;
        node.PathLengthFromStart = length;
        node.CameFrom = from;
        _open.push(std::int64_t{length + GetHeuristicPathLength(cell, _destination)} << 32 | mark->NodeIndex);
    }

    int MakeNode(Vec2Int cell) {
        if (!_finder.Admits(_finder._grid.ChunkOf(_cells.GetCell(cell)))) return NoNode;
        _nodes.push_back({cell, std::numeric_limits<int>::max()});
        return static_cast<int>(_nodes.size()) - 1;
    }

    // A node to which a shorter way was found is in the queue twice, and is closed when its older entry comes up.
    int TakeBest() {
        while (!_open.empty()) {
            const int node = static_cast<int>(_open.top() & 0xffff'ffff);
            _open.pop();
            if (!_nodes[node].IsClosed) return node;
        }
        return NoNode;
    }

    TilemapPathFinder& _finder;
    std::vector<Node>& _nodes;
    const GridScheme& _cells;
    Vec2Int _size;
    Vec2Int _destination;
    /// The estimated length of the whole route in the upper half, the node in the lower.
    std::priority_queue<std::int64_t, std::vector<std::int64_t>, std::greater<>> _open;
};

Vec2 TilemapPathFinder::CellToWorld(Vec2Int cell) const { return _grid.CellToWorld(cell); }
Vec2Int TilemapPathFinder::WorldToCell(Vec2 point) const { return _grid.WorldToCell(point); }

// ---- Routes

std::optional<CellRoute> TilemapPathFinder::Search(Vec2Int start, Vec2Int destination) {
    const int end = Searching(*this, start, destination).Run();
    if (end == NoNode) return std::nullopt;
    return GetPathForNode(end);
}

CellRoute TilemapPathFinder::GetPathForNode(int node) const {
    CellRoute route;
    for (; node != NoNode; node = _nodes[node].CameFrom) route.push_back(_nodes[node].Position);
    std::ranges::reverse(route);
    return route;
}

std::optional<CellRoute> TilemapPathFinder::GetPath(Vec2 position, Vec2 destination) {
    return Search(WorldToCell(position), GetNearestNode(destination));
}

std::optional<CellRoute> TilemapPathFinder::GetRandomPath(Vec2 position, Vec2 centre, float radius) {
    const Vec2Int start = WorldToCell(position);
    for (; radius > 0; radius -= RadiusStep) {
        const Vec2Int cell = GetRandomCellInRadius(centre, radius);
        if (cell == start) continue;
        if (std::optional<CellRoute> route = Search(start, GetNearestNode(cell))) return route;
    }
    return std::nullopt;
}

// ---- Cells

// Every wanderer asks this for every walk, so it looks in growing rings and stops when no further one can be nearer.
Vec2Int TilemapPathFinder::GetNearestNode(Vec2Int cell) const {
    if (CanMove(cell)) return cell;

    const CellBox roads = _grid.GetBounds();
    const int furthest =
        std::max({cell.X - roads.Min.X, roads.Max.X - cell.X, cell.Y - roads.Min.Y, roads.Max.Y - cell.Y});
    // The square of the distance, then the cell: of equally near ones the lowest x wins, then the lowest y.
    std::pair<int, Vec2Int> best{std::numeric_limits<int>::max(), {}};
    for (int reach = 1; reach <= furthest && reach * reach <= best.first; ++reach) {
        ForEachOnRing(cell, reach, roads, [&](Vec2Int other) {
            const Vec2Int way = other - cell;
            const std::pair candidate{way.X * way.X + way.Y * way.Y, other};
            if (candidate < best && CanMove(other) && IsStraightRoad(other)) best = candidate;
        });
    }
    return best.second;
}

Vec2Int TilemapPathFinder::GetRandomCellInRadius(Vec2 centre, float radius) const {
    const Vec2 way = PointInUnitDisc(*_random);
    const Vec2 outwards = way.Length() > 0.00001f ? way / way.Length() : Vec2{};
    return WorldToCell(centre + Vec2{_grid.TilemapCellSize().Y / 2, 0} + way * radius + outwards * LeastRandomDistance);
}

bool TilemapPathFinder::Admits(ChunkType chunk) const {
    return HasFlag(chunk, _walkable) && (_ignoresBuildings || !HasFlag(chunk, ChunkType::Building));
}

bool TilemapPathFinder::CanMove(Vec2Int cell) const { return Admits(_grid.GetChunk(cell)); }

std::vector<Vec2Int> TilemapPathFinder::GetNeighborPositions(Vec2Int cell) const {
    std::vector<Vec2Int> neighbours;
    for (const Vec2Int step : Steps)
        if (CanMove(cell + step)) neighbours.push_back(cell + step);
    return neighbours;
}

Vec2Int TilemapPathFinder::ExitsOf(Vec2Int cell) const {
    return {CanMove(cell + EAST) + CanMove(cell + WEST), CanMove(cell + NORD) + CanMove(cell + SOUTH)};
}

bool TilemapPathFinder::IsStraightRoad(Vec2Int cell) const {
    const Vec2Int exits = ExitsOf(cell);
    return (exits.X == 0) != (exits.Y == 0);
}

bool TilemapPathFinder::IsCrossRoad(Vec2Int cell) const {
    const Vec2Int exits = ExitsOf(cell);
    return exits.X + exits.Y > 2;
}

bool TilemapPathFinder::IsAreaConnectedToRoad(Vec2Int origin, Vec2Int size) const {
    for (int x = -1; x <= size.X; ++x)
        if (CanMove(origin + Vec2Int{x, -1}) || CanMove(origin + Vec2Int{x, size.Y})) return true;
    for (int y = 0; y < size.Y; ++y)
        if (CanMove(origin + Vec2Int{-1, y}) || CanMove(origin + Vec2Int{size.X, y})) return true;
    return false;
}

}  // namespace Ombrel::Engine
