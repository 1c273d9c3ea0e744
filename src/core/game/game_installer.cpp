#include "core/game/game_installer.h"

#include "assets/game/sfx.h"
#include "balance/game/game_balance_installer.h"
#include "core/game/game_config.h"
#include "economy/game/economy_installer.h"
#include "kit/base/container.h"
#include "net/game/sync_service.h"
#include "platform/engine/firebase_connector.h"
#include "state/game/private_models_installer.h"
#include "ui/windows/game/game_windows_installer.h"

namespace Ombrel::Tuppet::GameInstaller {

void InstallBindings(Container& container, const GameSettings& settings) {
    // The player's state.
    InstallPrivateModels(container);

    // The balance.
    InstallGamePublicModels(container);

    // The configuration.
    container.Bind<GameConfig>(settings).As<IMainConfig, IDevToDevConfig, IAnalyticsConfig, IADSConfig, IGameInfo>();
    container.Bind<SFX>().Eager();

    // Formulas and reward templates.
    InstallBalanceProviders(container);

    // Rewards and the warehouse.
    InstallEconomy(container);

    // Windows.
    InstallGameWindows(container);

    // Services.
    container.Bind<SyncService>().As<ISyncService>();

    // Analytics. The start-up waits for the connector, so it comes before every bootable.
    container.Bind<FirebaseConnector>().Order(-10);
}

}  // namespace Ombrel::Tuppet::GameInstaller
