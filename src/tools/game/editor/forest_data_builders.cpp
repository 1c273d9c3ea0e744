/*
 * Sorts props into zones and works out the cells where animals may walk. Walk cells are half the
 * size of map cells, so world positions are doubled before `WorldToCell` and halved after
 * `CellToWorld`. The waypoint serializer collects the free cells when it is constructed,
 * `BlockTilemap` marks those under props, and `Serialize` hands over the rest, so all blocking
 * must come before it.
 */
#include "tools/game/editor/forest_data_builders.h"

#include "core/engine/utility/flags.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Constructor {

void PropsDataSerializer::AddPropsToZonesDictionary(SceneObject& prop) {
    const Vec2Int zone = _grid.WorldToZone(prop.WorldPosition());
    auto found = std::ranges::find(_zonesToProps, zone, &PropsSerializableData::ZoneCell);
    // Inserting at the end keeps the order of first meeting, and the returned iterator is valid
    // even if the vector had to grow.
    if (found == _zonesToProps.end()) found = _zonesToProps.insert(found, PropsSerializableData{zone, {}});
    found->Props.emplace_back(&prop);
}

void PropsDataSerializer::Serialize() { std::ranges::copy(_zonesToProps, std::back_inserter(_container.PropsData)); }

AnimalWaypointsSerializer::AnimalWaypointsSerializer(const TilemapGridService& grid,
                                                     std::vector<WaypointSerializableData>& waypoints)
    : _grid(grid), _waypoints(waypoints) {
    constexpr ChunkType Obstacles = ChunkType::Water | ChunkType::Road | ChunkType::Building;
    // The area is a box in the world, and its corners bound the cells.
    const Rect area = _grid.GameArea();
    const Vec2Int left = _grid.WorldToCell({area.Min.X * 2, area.Max.Y * 2}),
                  right = _grid.WorldToCell({area.Max.X * 2, area.Min.Y * 2});
    const Vec2Int bottom = _grid.WorldToCell(area.Min * 2), top = _grid.WorldToCell(area.Max * 2);
    for (int x = std::min(left.X, bottom.X); x <= std::max(right.X, top.X); ++x) {
        for (int y = std::min(right.Y, bottom.Y); y <= std::max(left.Y, top.Y); ++y) {
            const Vec2 point = PointOf({x, y});
            // The range of cells can reach past the area, whose sides need not run along the cell
            // axes.
            if (!area.Contains(point)) continue;
            const Vec2Int mapCell = _grid.WorldToCell(point);
            if (_grid.IsInBounds(mapCell) && (_grid.GetChunk(mapCell) & Obstacles) == ChunkType::None)
                _blockedCells.Set({x, y}, false);
        }
    }
}

// If the map grid puts a cell at (10, 6), the walk cell with the same coordinates stands at (5,
// 3).
Vec2 AnimalWaypointsSerializer::PointOf(Vec2Int walkCell) const { return _grid.CellToWorld(walkCell) / 2; }

void AnimalWaypointsSerializer::BlockTilemap(Vec2Int position, Vec2Int size) {
    // The far edge is exclusive: position 4 with size 3 blocks 4, 5 and 6.
    for (int x = position.X; x < position.X + size.X; ++x)
        for (int y = position.Y; y < position.Y + size.Y; ++y)
            if (bool* isBlocked = _blockedCells.Find({x, y})) *isBlocked = true;
}

void AnimalWaypointsSerializer::Serialize() {
    for (const auto& [cell, isBlocked] : std::exchange(_blockedCells, {}))
        if (!isBlocked) _waypoints.push_back({cell, false, _grid.WorldToZone(PointOf(cell))});
}

}  // namespace Ombrel::Constructor
