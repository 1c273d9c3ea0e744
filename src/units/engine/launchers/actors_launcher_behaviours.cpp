/*
 * Turns a unit's stay in a state into signals that ask for city actors and later for their
 * removal, and draws named route points from the units. Both signals carry the same unit index,
 * which ties the removal to the spawning.
 */
#include "units/engine/launchers/actors_launcher_behaviours.h"

#include "core/engine/signals/map_signals.h"
#include "core/engine/utility/lists.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(CarLauncherUnitBehaviour, "CarLauncher", Both)
UNIT_BEHAVIOUR(CitizensLauncherUnitBehaviour, "CitizensLauncher", Both)
UNIT_BEHAVIOUR(CarCitizenPointBehaviour, "CarCitizenPoint", Both)

Task<> BaseActorsLauncherUnitBehaviour::InitAsync() {
    // The settings are copied into a shared object, so a receiver can keep them without depending
    // on this behaviour.
    _signals->Fire(SpawnCityActorsByUnitSignal{GetUnitIndex(),
                                               std::make_shared<MovableActorsSettingsScheme>(Settings()), IsCar(),
                                               GetPosition(), Unit().Size()});
    return {};
}

void BaseActorsLauncherUnitBehaviour::Release() { _signals->Fire(RemoveCityActorsForUnitSignal{GetUnitIndex()}); }

std::optional<Vec2Int> DrawRoutePoint(const UnitsManager& units, std::string_view name, Random& random) {
    auto points = units.GetBehaviourInstancesByInterface<CarCitizenPointBehaviour>();
    std::erase_if(points, [name](const CarCitizenPointBehaviour* point) { return point->PointName() != name; });
    // Tested before the draw, which needs at least one element to choose from.
    if (points.empty()) return std::nullopt;
    return GetRandomElement(random, points)->GetPosition();
}

}  // namespace Ombrel::Engine
