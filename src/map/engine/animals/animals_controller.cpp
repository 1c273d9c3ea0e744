/*
 * Owns a copy of the waypoints, with an index by cell, and decides which animals are out. Opened
 * zones block their waypoints, which `IsWalkable` then denies to the animals as they plan their
 * routes. The index points into the copied list, so that list must not grow or shrink after
 * construction.
 */
#include "map/engine/animals/animals_controller.h"

#include "core/engine/signals/map_signals.h"
#include "core/engine/utility/lists.h"
#include "map/engine/animals/base_animal_behaviour.h"
#include "map/engine/grid/tilemap_grid_service.h"

namespace Ombrel::Engine {

AnimalsController::AnimalsController(const PropsDataContainer& data) : _waypointsList(data.AnimalWaypointsData) {
    for (const WaypointSerializableData& waypoint : _waypointsList) {
        if (_cellToWaypoint.emplace(waypoint.Cell, &waypoint).second) continue;
        throw std::runtime_error(Format("Two waypoints share the cell {0}, {1}", waypoint.Cell.X, waypoint.Cell.Y));
    }
    for (const Ref<SceneObject>& object : data.AnimalBehaviours) {
        auto* animal = object && object->IsActive() ? object->Get<BaseAnimalBehaviour>() : nullptr;
        // Animals switched off at this moment are left out for the controller's whole life.
        if (!animal || !animal->IsEnabled()) continue;
        animal->Init(*this);
        _animalBehaviours.push_back(animal);
    }
    _subscriptions += _signals->On<HidePropsSignal>([this] { HideAllAnimals(); });
    _subscriptions += _signals->On<ShowPropsSignal>([this] { SetupAnimalsByTilemap(); });
}

AnimalsController::~AnimalsController() {
    for (const auto& animal : _animalBehaviours) {
        if (!animal) continue;
        animal->Reset();
        // `Reset` has cleared the waking flag, so switching the object on does not set the animal
        // roaming.
        animal->Object().SetActive(true);
    }
}

void AnimalsController::SetupAnimalsOnMap(const std::vector<Vec2Int>& zonesToHide) {
    for (WaypointSerializableData& waypoint : _waypointsList)
        waypoint.IsBlocked = Contains(zonesToHide, waypoint.ZoneCell);
    for (const auto& animal : _animalBehaviours) {
        // The reset comes first because it drops the route, so the zone test below looks at the
        // animal's home and not at where it had walked.
        animal->Reset();
        if (std::ranges::none_of(zonesToHide, [&](Vec2Int zone) { return animal->IsStayInZone(zone); }))
            animal->WakeUpAndGo();
    }
}

void AnimalsController::SetupAnimalsByTilemap() { SetupAnimalsOnMap(_grid->OpenedGameZones()); }

void AnimalsController::SetActiveZoneAnimals(Vec2Int zone, bool isActive) {
    for (WaypointSerializableData& waypoint : _waypointsList)
        if (!isActive && waypoint.ZoneCell == zone) waypoint.IsBlocked = true;
    for (const auto& animal : _animalBehaviours) {
        // Standing in the zone takes precedence over heading for it: the first is switched at
        // once, while the second finishes its present step and plans anew.
        if (animal->IsStayInZone(zone))
            isActive ? animal->WakeUpAndGo() : animal->Reset();
        else if (animal->IsGoInZone(zone))
            animal->RebuildWay();
    }
}

void AnimalsController::HideAllAnimals() {
    for (const auto& animal : _animalBehaviours) animal->Reset();
}

bool AnimalsController::IsWalkable(Vec2Int cell) const {
    const auto waypoint = _cellToWaypoint.find(cell);
    return waypoint != _cellToWaypoint.end() && !waypoint->second->IsBlocked;
}

// Halving makes the waypoints' grid twice as fine as the grid of the service.
Vec2 AnimalsController::PointOf(Vec2Int cell) const { return _grid->CellToWorld(cell) / 2; }

Vec2Int AnimalsController::ZoneOf(Vec2Int cell) const { return _grid->WorldToZone(PointOf(cell)); }

}  // namespace Ombrel::Engine
