/*
 * Boots a scripted client with the balance providers installed and expects them to be initialized
 * once the game has started, although the test has not requested them before.
 */
#include "balance/game/game_balance_installer.h"
#include "balance/game/formulas/formulas_provider.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "net/scripted_server.h"

namespace Ombrel::Tuppet {
namespace {

using BalanceProviders = ScriptedClientTest;

TEST_F(BalanceProviders, AreReadyWhenTheGameHasStartedThoughNobodyAskedForThem) {
    InstallBalanceProviders(Get<Container>());
    // Bindings must be in the container before Boot.
    Get<Container>().Bind<RewardTemplateProvider>();
    Boot();
    EXPECT_TRUE(client->HasStarted());
    EXPECT_TRUE(Get<RewardTemplateProvider>().IsInitialised());
    EXPECT_TRUE(Get<FormulasProvider>().IsInitialized());
}

}  // namespace
}  // namespace Ombrel::Tuppet
