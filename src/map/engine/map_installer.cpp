/*
 * Registers the services of the map and the input model in the container that it is given.
 */
#include "map/engine/map_installer.h"

#include "kit/base/wiring/container.h"
#include "map/engine/ambient_random.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/grid/tilemap_cells_in_view_service.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_gate.h"
#include "map/engine/input/town_editing.h"
#include "map/engine/traffic/car_citizen_controller.h"

namespace Ombrel::Engine {

void InstallMap(Container& container) {
    // The input controllers, `InputGate` and `TownEditing` inject this model and share the state
    // of the input through it.
    container.Bind<InputModel>();
    container.Bind<InputGate>();
    // The second binding lets those who ask for an `IScreenHolder` reach it, as with
    // `ExtraLocationsManager` below.
    container.Bind<TownEditing>().As<IScreenHolder>();
    container.Bind<CamerasManager>();
    container.Bind<AmbientRandom>();
    container.Bind<TilemapGridService>();
    container.Bind<TilemapCellsInViewService>();
    container.Bind<CarCitizenController>();
    container.Bind<ExtraLocationsManager>().As<IScreenHolder>();
}

}  // namespace Ombrel::Engine
