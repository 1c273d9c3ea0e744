#include "units/engine/units_installer.h"

#include "kit/base/wiring/container.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/unit_pools.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

void InstallUnits(Container& container) {
    container.Bind<UnitBehaviourRegister>();
    container.Bind<UnitsPool>();
    container.Bind<UnitComponentsPool>();
    container.Bind<UnitsManager>();
    container.Bind<UnitPlacement>();
}

}  // namespace Ombrel::Engine
