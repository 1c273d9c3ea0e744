/*
 * Binds the classes that run units and the towns under them into the container, in two separate
 * groups.
 */
#include "units/engine/units_installer.h"

#include "kit/base/wiring/container.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/fences/fence_zones_worker.h"
#include "units/engine/locations/location_friend_choose_controller.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/unit_pools.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

void InstallUnits(Container& container) {
    container.Bind<UnitBehaviourRegister>();
    container.Bind<UnitsPool>();
    container.Bind<UnitComponentsPool>();
    // Its injected UnitsPool and UnitPlacement are bound beside it. BaseUnitService and the player
    // and stock models are not, so they have to be bound elsewhere before the manager can work.
    container.Bind<UnitsManager>();
    container.Bind<UnitPlacement>();
}

void InstallLocations(Container& container) {
    container.Bind<LocationProvider>();
    container.Bind<BaseGridSource>().As<IBaseGridSource>();
    container.Bind<LocationFriendChooseController>();
    container.Bind<FenceZonesWorker>();
    container.Bind<LocationManager>().As<IScreenHolder>();
}

}  // namespace Ombrel::Engine
