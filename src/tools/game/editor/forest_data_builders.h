// Turn what stands in the props editor into the data by which the game shows a location's woods.
#pragma once

#include "kit/base/records/ordered_map.h"
#include "map/engine/props/props_data_container.h"

namespace Ombrel::Engine {
class TilemapGridService;
}

namespace Ombrel::Constructor {

using namespace Engine;

/// Groups props by the zone that they stand in, so that the game can hide them zone by zone.
class PropsDataSerializer {
public:
    /// Both must outlive it.
    PropsDataSerializer(const TilemapGridService& grid, PropsDataContainer& container)
        : _grid(grid), _container(container) {}

    void AddPropsToZonesDictionary(SceneObject& prop);
    void AddAnimal(SceneObject& animal) { _container.AnimalBehaviours.emplace_back(&animal); }

    /// Appends the zones, in the order in which they were first met. A second call appends them again.
    void Serialize();

private:
    const TilemapGridService& _grid;
    PropsDataContainer& _container;
    std::vector<PropsSerializableData> _zonesToProps;
};

/// Finds the cells on which animals may walk. Their grid is twice as fine as the map's.
class AnimalWaypointsSerializer {
public:
    AnimalWaypointsSerializer(const TilemapGridService& grid, std::vector<WaypointSerializableData>& waypoints);

    /// Both in cells of the fine grid. Those that are no walk cells stay as they are.
    void BlockTilemap(Vec2Int position, Vec2Int size);

    /// Appends the free cells, and forgets all.
    void Serialize();

private:
    Vec2 PointOf(Vec2Int walkCell) const;

    const TilemapGridService& _grid;
    std::vector<WaypointSerializableData>& _waypoints;
    OrderedMap<Vec2Int, bool> _blockedCells;
};

}  // namespace Ombrel::Constructor
