#include "economy/game/game_economy_installer.h"

#include "economy/game/citizens/citizens_manager.h"
#include "economy/game/levels/level_manager.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "economy/game/rewards/award_window_transfer_provider.h"
#include "economy/game/rewards/reward_catalog.h"
#include "economy/game/starting_stock.h"
#include "economy/game/stock_capacity_service.h"
#include "kit/base/container.h"

namespace Ombrel::Tuppet {

void InstallGameEconomy(Container& container) {
    container.Bind<RewardTemplateProvider>().As<IRewardTemplateProvider>();
    container.Bind<RewardCatalog>().As<IRewardCatalog>();
    container.Bind<AwardWindowTransferProvider>().As<IAwardWindowTransferProvider>();
    container.Bind<LevelManager>().As<ILevelManager>();
    container.Bind<StockCapacityService>();
    container.Bind<StartingStock>();
    container.Bind<CitizensManager>();
}

}  // namespace Ombrel::Tuppet
