/*
 * Registers the services of the account feature with the given container, each under its own type;
 * four are bound with Eager, while the volumes, the gifts manager and the update manager are bound
 * without it.
 */
#include "features/account/game/account_installer.h"

#include "features/account/game/options/options_window_controller.h"
#include "features/account/game/prompts/gifts_manager.h"
#include "features/account/game/prompts/level_prompts.h"
#include "features/account/game/prompts/update_game_manager.h"
#include "features/account/game/sign_in_reward.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

void InstallAccount(Container& container) {
    container.Bind<PlayerVolumes>();
    container.Bind<GiftsManager>();
    container.Bind<SignInReward>().Eager();
    container.Bind<TechnicalMessageManager>().Eager();
    container.Bind<UpdateGameManager>();
    container.Bind<StoreReviewManager>().Eager();
    container.Bind<JoinToGroupManager>().Eager();
}

}  // namespace Ombrel::Tuppet
