#pragma once

#include "kit/base/geometry.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// The trees, rocks and flowers that stand on one game zone until the player opens it.
struct PropsSerializableData {
    Vec2Int ZoneCell;
    std::vector<Ref<SceneObject>> Props;
};
RECORD(PropsSerializableData, ZoneCell, Props)

/// A place where wild animals may walk.
struct WaypointSerializableData {
    /// Of a grid twice as fine as the location's.
    Vec2Int Cell;
    bool IsBlocked = false;
    Vec2Int ZoneCell;
};
RECORD(WaypointSerializableData, Cell, IsBlocked, ZoneCell)

/// What a location's view holds beside its tiles. A template lists it here, or has a `PropsPlanter` fill it.
class PropsDataContainer : public Component {
public:
    /// For editors: a zone that has lost a prop loses all the others too, and its entry.
    void RemoveMissingAndNulls();

    std::vector<PropsSerializableData> PropsData;
    std::vector<WaypointSerializableData> AnimalWaypointsData;
    /// The objects of the animals.
    std::vector<Ref<SceneObject>> AnimalBehaviours;
};
RECORD(PropsDataContainer, PropsData, AnimalWaypointsData, AnimalBehaviours)

}  // namespace Ombrel::Engine
