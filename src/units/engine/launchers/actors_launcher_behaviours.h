// What units ask of the town's traffic (map/engine/traffic).
#pragma once

#include "map/engine/traffic/movable_actors_settings_scheme.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Kit {
class Random;
}

namespace Ombrel::Engine {

class UnitsManager;

/// Has some actors wander about for as long as its unit is in the state.
class BaseActorsLauncherUnitBehaviour : public TypedUnitBehaviour<MovableActorsSettingsScheme> {
protected:
    virtual bool IsCar() const = 0;

    Task<> InitAsync() override;
    void Release() override;
};

class CarLauncherUnitBehaviour : public BaseActorsLauncherUnitBehaviour {
    bool IsCar() const override { return true; }
};

class CitizensLauncherUnitBehaviour : public BaseActorsLauncherUnitBehaviour {
    bool IsCar() const override { return false; }
};

struct CarCitizenDestinationSettings : BaseSettingsScheme {
    std::string Name;
};
RECORD_DERIVED(CarCitizenDestinationSettings, BaseSettingsScheme, Name)

/// Makes its unit's cell a named end of routes, such as "in" and "out" where the main street meets the world.
class CarCitizenPointBehaviour : public TypedUnitBehaviour<CarCitizenDestinationSettings> {
public:
    const std::string& PointName() const { return Settings().Name; }
};

/// The cell of one of the town's points of that name, drawn by lot; none when it has no such point.
std::optional<Vec2Int> DrawRoutePoint(const UnitsManager& units, std::string_view name, Random& random);

}  // namespace Ombrel::Engine
