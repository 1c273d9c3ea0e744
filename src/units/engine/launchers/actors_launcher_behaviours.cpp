#include "units/engine/launchers/actors_launcher_behaviours.h"

#include "core/engine/signals/map_signals.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

UNIT_BEHAVIOUR(CarLauncherUnitBehaviour, "CarLauncher", Both)
UNIT_BEHAVIOUR(CitizensLauncherUnitBehaviour, "CitizensLauncher", Both)
UNIT_BEHAVIOUR(CarCitizenPointBehaviour, "CarCitizenPoint", Both)

Task<> BaseActorsLauncherUnitBehaviour::InitAsync() {
    _signals->Fire(SpawnCityActorsByUnitSignal{GetUnitIndex(),
                                               std::make_shared<MovableActorsSettingsScheme>(Settings()), IsCar(),
                                               GetPosition(), Unit().Size()});
    return {};
}

void BaseActorsLauncherUnitBehaviour::Release() { _signals->Fire(RemoveCityActorsForUnitSignal{GetUnitIndex()}); }

}  // namespace Ombrel::Engine
