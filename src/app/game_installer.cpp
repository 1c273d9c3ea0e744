/*
 * Fills a container with the game's own bindings in one pass of install calls. Player state,
 * balance, configuration, sound, windows and syncing are bound first, and the feature folders then
 * add theirs to the same container. The settings go into the configuration binding alone; no
 * install function here is handed them.
 */
#include "app/game_installer.h"

#include "assets/game/sfx.h"
#include "balance/game/game_balance_installer.h"
#include "buildings/game/buildings_installer.h"
#include "core/game/game_config.h"
#include "economy/game/game_economy_installer.h"
#include "events/game/game_events_installer.h"
#include "features/account/game/account_installer.h"
#include "features/collections/game/collections_installer.h"
#include "features/event_windows/game/event_windows_installer.h"
#include "features/production/game/production_installer.h"
#include "features/quests/game/quests_installer.h"
#include "features/town_editing/game/town_editing_installer.h"
#include "features/trade/game/trade_installer.h"
#include "flow/game/game_flow_installer.h"
#include "hud/game/hud_installer.h"
#include "kit/base/wiring/container.h"
#include "map/game/game_map_installer.h"
#include "net/game/sync_service.h"
#include "offers/game/game_offers_installer.h"
#include "platform/game/game_platform_installer.h"
#include "state/game/private_models_installer.h"
#include "tools/game/tools_installer.h"
#include "tutorial_steps/game/tutorial_steps_installer.h"
#include "ui/windows/game/game_windows_installer.h"
#include "units/game/game_units_installer.h"

namespace Ombrel::Tuppet::GameInstaller {

void InstallBindings(Container& container, const GameSettings& settings) {
    InstallPrivateModels(container);     // the player's state
    InstallGamePublicModels(container);  // the balance
    // One class answers for five interfaces, so code can ask for the narrow one it needs. A caller
    // that leaves out the settings gets a default GameSettings from the header's declaration.
    container.Bind<GameConfig>(settings).As<IMainConfig, IDevToDevConfig, IAnalyticsConfig, IADSConfig, IGameInfo>();
    // Eager, so that it exists without waiting for another class to ask for it.
    container.Bind<SFX>().Eager();
    InstallBalanceProviders(container);
    InstallGameWindows(container);
    // Classes that inject either interface get this service, and needn't name the class itself.
    container.Bind<SyncService>().As<ISyncService, IStoredModelSource>();

    // The upper floors. Each binds its own classes, so a new class needs no line here.
    InstallGamePlatform(container);
    InstallGameFlow(container);
    InstallGameEconomy(container);
    InstallGameMap(container);
    InstallGameUnits(container);
    InstallGameEvents(container);
    InstallGameOffers(container);
    InstallBuildings(container);
    InstallHud(container);
    InstallProduction(container);
    InstallTrade(container);
    InstallEventWindows(container);
    InstallTownEditing(container);
    InstallQuests(container);
    InstallCollections(container);
    InstallAccount(container);
    InstallTutorialSteps(container);
    InstallTools(container);
}

}  // namespace Ombrel::Tuppet::GameInstaller
