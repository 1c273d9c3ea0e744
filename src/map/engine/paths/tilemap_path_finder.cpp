#include "map/engine/paths/tilemap_path_finder.h"

#include "map/engine/ambient_random.h"
#include "map/engine/grid/nearest_cell.h"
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

}  // namespace

/// One A* search. Of the open nodes with the least estimate, the one that was made first is expanded first: that
/// decides between routes of equal length.
///
/// A step towards the destination keeps the estimate of the whole route, and any other adds 2. So the open nodes have
/// only two estimates at any time, and two queues do the work of a heap.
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
        if (Mark* mark = MarkAt(start - _cells.GridCellsDelta)) *mark = {_finder._searchNumber, 0};
    }

    /// The node at which the route ends.
    int Run() {
        for (int current = 0, expansions = 1;; ++expansions) {
            const Vec2Int position = _nodes[current].Position;
            if (position == _destination) return current;
            _nodes[current].IsClosed = true;
            for (const Vec2Int step : Steps)
                if (const int node = NodeAt(position + step); node != NoNode) Reach(node, current);
            if (expansions == MostExpansions) return NoNode;

            const int next = TakeBest();
            if (next == NoNode) return current;
            current = next;
        }
    }

private:
    Mark* MarkAt(Vec2Int index) {
        if (index.X < 0 || index.Y < 0 || index.X >= _size.X || index.Y >= _size.Y) return nullptr;
        return &_finder._marks[index.X * _size.Y + index.Y];
    }

    /// Made when it is first asked for. A cell that can't be entered has none.
    int NodeAt(Vec2Int cell) {
        const Vec2Int index = cell - _cells.GridCellsDelta;
        Mark* mark = MarkAt(index);
        if (!mark) return NoNode;
        if (mark->SearchNumber == _finder._searchNumber) return mark->NodeIndex;

        *mark = {_finder._searchNumber, NoNode};
        if (const std::optional<GridCell>& ground = _cells.GridCells[index.X][index.Y].Cell;
            ground && Admits(*ground)) {
            mark->NodeIndex = static_cast<int>(_nodes.size());
            _nodes.push_back({cell, std::numeric_limits<int>::max()});
        }
        return mark->NodeIndex;
    }

    // The grid service is asked once for each kind of cell.
    bool Admits(const GridCell& cell) {
        std::optional<bool>& answer = _admitted[cell.UrbanId][cell.TerrainId == 0][cell.IsFree()];
        if (!answer) answer = _finder.Admits(_finder._grid.ChunkOf(&cell));
        return *answer;
    }

    void Reach(int index, int from) {
        Node& node = _nodes[index];
        const Node& before = _nodes[from];
        if (node.PathLengthFromStart <= before.PathLengthFromStart + 1) return;
        node.PathLengthFromStart = before.PathLengthFromStart + 1;
        node.CameFrom = from;

        if (GetHeuristicPathLength(node.Position, _destination) > GetHeuristicPathLength(before.Position, _destination))
            _worse.push_back(index);
        else if (_best.empty() || _best.back() < index)
            _best.push_back(index);
        else
            _best.insert(std::upper_bound(_best.begin() + _taken, _best.end(), index), index);
    }

    // A node to which a shorter way was found is in both queues, and is closed when its older entry comes up.
    int TakeBest() {
        while (_taken < std::ssize(_best) || !_worse.empty()) {
            if (_taken == std::ssize(_best)) {
                _best.swap(_worse);
                _worse.clear();
                _taken = 0;
            }
            if (const int node = _best[_taken++]; !_nodes[node].IsClosed) return node;
        }
        return NoNode;
    }

    TilemapPathFinder& _finder;
    std::vector<Node>& _nodes;
    const GridScheme& _cells;
    Vec2Int _size;
    Vec2Int _destination;
    /// By the urban id, whether it is water, and whether it is free.
    std::optional<bool> _admitted[256][2][2];

    // The open nodes of the lower and of the higher estimate, each in the order in which they were made.
    std::vector<int> _best;
    std::vector<int> _worse;
    int _taken = 0;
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

Vec2Int TilemapPathFinder::GetNearestNode(Vec2Int cell) const {
    if (CanMove(cell)) return cell;
    const CellBox roads = _grid.GetBounds();
    const auto isStraightRoad = [&](Vec2Int other) { return CanMove(other) && IsStraightRoad(other); };
    return FindNearestCell(cell, roads.Min, roads.Max + Vec2Int{1, 1}, isStraightRoad).value_or(Vec2Int{});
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
