#include "map/engine/map_installer.h"

#include "kit/base/wiring/container.h"
#include "map/engine/ambient_random.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/grid/tilemap_cells_in_view_service.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_gate.h"
#include "map/engine/input/town_editing.h"
#include "map/engine/locations/location_friend_choose_controller.h"
#include "map/engine/locations/location_manager.h"
#include "map/engine/traffic/car_citizen_controller.h"
#include "units/engine/fences/fence_zones_worker.h"

namespace Ombrel::Engine {

void InstallMap(Container& container) {
    container.Bind<InputModel>();
    container.Bind<InputGate>();
    container.Bind<TownEditing>().As<IScreenHolder>();
    container.Bind<CamerasManager>();
    container.Bind<AmbientRandom>();
    container.Bind<TilemapGridService>();
    container.Bind<TilemapCellsInViewService>();

    container.Bind<LocationProvider>();
    container.Bind<BaseGridSource>().As<IBaseGridSource>();
    container.Bind<LocationFriendChooseController>();
    container.Bind<FenceZonesWorker>();
    container.Bind<CarCitizenController>();
    container.Bind<LocationManager>().As<IScreenHolder>();
    container.Bind<ExtraLocationsManager>().As<IScreenHolder>();
}

}  // namespace Ombrel::Engine
