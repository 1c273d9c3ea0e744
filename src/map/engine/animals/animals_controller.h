#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "map/engine/props/props_data_container.h"

namespace Ombrel::Engine {

class BaseAnimalBehaviour;
class TilemapGridService;

/// The wild animals of the location that is shown, and the waypoints on which they walk. They keep to closed zones. A
/// props editor hides them all with `HidePropsSignal`, until a `ShowPropsSignal`.
class AnimalsController {
public:
    /// Takes on the animals that are switched on. Throws when two waypoints share a cell.
    explicit AnimalsController(const PropsDataContainer& data);
    /// Leaves the animals at their homes as it found them, for the next town that is shown in the same view.
    ~AnimalsController();
    AnimalsController(const AnimalsController&) = delete;

    /// All start anew from their homes, but for those who live in these zones.
    void SetupAnimalsOnMap(const std::vector<Vec2Int>& zonesToHide);
    /// Hides those of the opened zones.
    void SetupAnimalsByTilemap();
    /// Those who stand in the zone come or go at once, and those on their way into it think again.
    void SetActiveZoneAnimals(Vec2Int zone, bool isActive);
    void HideAllAnimals();

    const std::vector<WaypointSerializableData>& WaypointsList() const { return _waypointsList; }

    // These take cells of the waypoints' grid.
    bool IsWalkable(Vec2Int cell) const;
    Vec2 PointOf(Vec2Int cell) const;
    Vec2Int ZoneOf(Vec2Int cell) const;

private:
    Inject<SignalBus> _signals;
    Inject<TilemapGridService> _grid;
    /// A copy: the view is used again, and what one town blocks is open in another.
    std::vector<WaypointSerializableData> _waypointsList;
    std::unordered_map<Vec2Int, const WaypointSerializableData*> _cellToWaypoint;
    std::vector<Ref<BaseAnimalBehaviour>> _animalBehaviours;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
