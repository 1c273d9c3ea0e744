/*
 * Binds the economy's engine-side managers and services in the container, ready for injection
 * elsewhere.
 */
#include "economy/engine/economy_installer.h"

#include "economy/engine/boosters/boosters_manager.h"
#include "economy/engine/rewards/resource_hud_controller.h"
#include "economy/engine/rewards/resource_manager.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Engine {

void InstallEconomy(Container& container) {
    container.Bind<RewardLedger>();
    // BoosterService injects IBoosterManager, so the manager has to be bound under that interface.
    container.Bind<BoostersManager>().As<IBoosterManager, IActiveBoosters>();
    container.Bind<BoosterService>().As<IBoosterService>();
    container.Bind<ResourceManager>();
    container.Bind<ResourceHudController>();
}

}  // namespace Ombrel::Engine
