/*
 * Binds the game's own unit service and zones worker to the engine types under which they are
 * asked for.
 */
#include "units/game/game_units_installer.h"

#include "kit/base/wiring/container.h"
#include "units/game/unit_service.h"
#include "units/game/zones/game_zones_worker.h"

namespace Ombrel::Tuppet {

void InstallGameUnits(Container& container) {
    container.Bind<UnitService>().As<BaseUnitService>();
    container.Bind<GameZonesWorker>().As<IGameZonesWorker>();
}

}  // namespace Ombrel::Tuppet
