/*
 * Binds the car horns and the water interaction controller, so that the container can supply them.
 */
#include "map/game/game_map_installer.h"

#include "kit/base/wiring/container.h"
#include "map/game/traffic/car_horns.h"
#include "map/game/water/water_interaction_controller.h"

namespace Ombrel::Tuppet {

void InstallGameMap(Container& container) {
    container.Bind<CarHorns>();
    container.Bind<WaterInteractionController>();
}

}  // namespace Ombrel::Tuppet
