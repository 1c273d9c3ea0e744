#include "app/engine_installer.h"

#include "app/scene_loader.h"
#include "assets/engine/assets_installer.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/balance_installer.h"
#include "core/engine/boot/boot_invoker.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/economy_installer.h"
#include "events/engine/events_installer.h"
#include "flow/engine/flow_installer.h"
#include "kit/base/wiring/container.h"
#include "map/engine/map_installer.h"
#include "net/engine/net_installer.h"
#include "offers/engine/offers_installer.h"
#include "platform/engine/platform_installer.h"
#include "state/engine/state_installer.h"
#include "ui/components/engine/components_installer.h"
#include "ui/windows/engine/windows_installer.h"
#include "units/engine/units_installer.h"

namespace Ombrel::Engine::EngineInstaller {

void InstallBindings(Container& container) {
    container.Bind<DebugOptions>();
    container.Bind<BootInvoker>().Order(-100);
    container.Bind<GameManager>().As<IGameManager>();

    InstallLocalisation(container);
    InstallWindows(container);
    container.Bind<SceneLoader>();
    InstallSigningIn(container);
    InstallPublicModels(container);  // the balance
    InstallDataModel(container);     // the player's state
    InstallSyncManager(container);
    container.Bind<SpriteAtlasManager>();
    InstallAssetService(container);
    InstallPictures(container);
    InstallNetServices(container);
    container.Bind<TimeConvertUtil>();
    // The clock must be there to hear the server's first answer, long before anyone asks it.
    container.Bind<TimeManager>().Eager();
    InstallSound(container);

    // The upper floors. Each binds its own classes, so a new class needs no line here.
    InstallPlatform(container);
    InstallComponents(container);
    InstallFlow(container);
    InstallEconomy(container);
    InstallMap(container);
    InstallLocations(container);
    InstallUnits(container);
    InstallEvents(container);
    InstallOffers(container);
}

}  // namespace Ombrel::Engine::EngineInstaller
