#include "map/engine/map_installer.h"

#include "kit/base/container.h"
#include "map/engine/grid/tilemap_cells_in_view_service.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_model.h"

namespace Ombrel::Engine {

void InstallMap(Container& container) {
    container.Bind<InputModel>();
    container.Bind<TilemapGridService>();
    container.Bind<TilemapCellsInViewService>();
}

}  // namespace Ombrel::Engine
