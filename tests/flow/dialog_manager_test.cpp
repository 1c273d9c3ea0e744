/*
 * Starts a player whose save names dialogs that the balance should not know, and checks that the
 * dialog manager clears them once the loading screen has closed, without logging a problem.
 */
#include "flow/game/dialogs/dialog_manager.h"

#include "assets/engine/cache/binary_parser.h"
#include "balance/engine/messages/dialogs_model.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "state/game/dialog_manager_private_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using DialogManagerTest = StateTest;

TEST_F(DialogManagerTest, ForgetsSavedDialogsThatTheBalanceHasDropped) {
    container.Bind<BinaryParser>();
    container.Bind<DialogsModel>();
    container.Bind<DialogManager>();
    StartWith(R"({"dialogData": {"UncompleteDialogId": 98, "WaitingDialogIds": [99]}})");
    // Proves that the save was read; otherwise the check at the end would pass with nothing to
    // forget.
    ASSERT_TRUE(Get<DialogManagerPrivateModel>().HasDialog());

    Await(Get<DialogManager>().InitializeAsync());
    signals.Fire(GameEventSignal(BaseGameEvents::LoadingScreenClosed));
    Step(3);

    EXPECT_FALSE(Get<DialogManagerPrivateModel>().HasDialog());
    EXPECT_EQ(log.Problems(), "");
}

}  // namespace
}  // namespace Ombrel::Tuppet
