#include "map/engine/props/placed_forest.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(PlacedForest)

void PlacedForest::OnCreate() {
    auto& whole = Object().Parent()->GetOrAdd<PropsDataContainer>();
    std::ranges::copy(PropsData, std::back_inserter(whole.PropsData));
    std::ranges::copy(AnimalBehaviours, std::back_inserter(whole.AnimalBehaviours));

    // The location's own glades are free as well, and no cell may be listed twice.
    std::set<Vec2Int> known;
    for (const WaypointSerializableData& waypoint : whole.AnimalWaypointsData) known.insert(waypoint.Cell);
    for (const WaypointSerializableData& waypoint : AnimalWaypointsData)
        if (known.insert(waypoint.Cell).second) whole.AnimalWaypointsData.push_back(waypoint);
}

}  // namespace Ombrel::Engine
