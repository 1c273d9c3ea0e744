/*
 * Starts the localisation, asset and sound services together with the game's own configuration,
 * plays one sound, then switches through the configured languages and expects a log without
 * problems.
 */
#include "assets/engine/assets_installer.h"

#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/localisation/lockits_manager.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "core/engine/boot/boot_invoker.h"
#include "core/engine/signals/sync_signals.h"
#include "core/game/game_config.h"
#include "platform/engine/firebase_connector.h"
#include "support/no_windows.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

using AssetsAtStartUp = StageTest;

TEST_F(AssetsAtStartUp, TheGamesOwnSoundsAndAllItsLanguagesLoad) {
    // The run starts in Russian, so firstName below is the Russian default name.
    container.Get<DeviceInfo>().LanguageOfRun = "ru";
    container.Bind<BootInvoker>().Order(-100);
    container.Bind<FirebaseConnector>().As<IBootAnalytics>();
    container.Bind<GameConfig>().As<IMainConfig>();
    container.Bind<BinaryParser>();
    container.Bind<NoWindows>();
    InstallLocalisation(container);
    InstallAssetService(container);
    InstallSound(container);
    container.Bind<SFX>().Eager();

    container.Start();
    ASSERT_TRUE(StepUntil([&] { return container.Get<BootInvoker>().HasGameStarted(); }));
    EXPECT_TRUE(container.Get<ISoundAdapter>().PlaySound(SFX::UI().Error));

    const IMainConfig& config = container.Get<IMainConfig>();
    const std::string firstName = config.DefaultPlayerName();
    for (const std::string& language : config.Langs()) {
        signals.Fire(ChangeLanguageSignal{language});
        // A language loads over several frames, so the name is read only after these steps.
        Step(5);
        // Checks both directions: Russian must give the first name again, and a language that kept
        // the Russian text would fail here.
        EXPECT_EQ(config.DefaultPlayerName() == firstName, language == "ru") << language;
    }
    EXPECT_EQ(log.Problems(), "");
}

}  // namespace
}  // namespace Ombrel::Tuppet
