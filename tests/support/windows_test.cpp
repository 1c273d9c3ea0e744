/*
 * Boots the window manager on a stage of 640 x 360 and tells which windows are open. The
 * constructor binds the services and starts to listen for windows that open and close. Assets and
 * sound are installed only in BeginBoot, just before the container starts, which leaves a test
 * room for its own bindings; Boot then runs frames until the start-up has ended.
 */
#include "support/windows_test.h"

#include "assets/engine/assets_installer.h"
#include "assets/engine/cache/binary_parser.h"
#include "assets/game/sfx.h"
#include "core/engine/boot/boot_invoker.h"
#include "core/engine/game_manager.h"
#include "core/game/game_config.h"
#include "platform/engine/firebase_connector.h"
#include "ui/windows/engine/windows_installer.h"

namespace Ombrel::Tuppet {

WindowsTest::WindowsTest() : StageTest(640, 360) {
    container.Bind<BootInvoker>().Order(-100);
    container.Bind<FirebaseConnector>().As<IBootAnalytics>().Order(-10);
    container.Bind<GameConfig>(GameSettings{.MarketUrl = "https://example.org/"}).As<IMainConfig, IGameInfo>();
    container.Bind<GameManager>().As<IGameManager>();
    container.Bind<BinaryParser>();
    container.Bind<SFX>().Eager();
    InstallLocalisation(container);
    InstallWindows(container);
    stage.SetDrawing(false);

    // Both handlers write to one list, which keeps the order between them: Shop opens, Message
    // opens and Message closes gives "+Shop", "+Message", "-Message".
    signals.On<WindowOpenedSignal>([this](auto& signal) { heard.push_back("+" + signal.WindowName); }).Detach();
    signals.On<WindowClosedSignal>([this](auto& signal) { heard.push_back("-" + signal.WindowName); }).Detach();
}

void WindowsTest::BeginBoot() {
    InstallAssetService(container);
    InstallSound(container);
    container.Start();
}

void WindowsTest::Boot() {
    BeginBoot();
    const BootInvoker& boot = container.Get<BootInvoker>();
    // A failure ends the wait as well, so a return from here does not mean that the game has
    // started.
    StepUntil([&] { return boot.HasGameStarted() || boot.FailureReason(); });
}

std::string WindowsTest::Stack() {
    std::vector<std::string> names;
    for (const IWindowController* window : Windows().GetOpenedWindows()) names.push_back(window->Object().Name());
    return Join(names, " ");
}

SceneObject& WindowsTest::Named(std::string_view name) {
    Ref<SceneObject> found;
    root.Visit(Search::ActiveOnly, [&](SceneObject& object) {
        // The visit goes on after a match, so the test of found is what keeps the first one.
        if (!found && object.Name() == name) found = object;
    });
    // With no active match, FindBelow gets a second try. Its result goes through a Ref, so that a
    // missing object throws instead of giving a null reference.
    return found ? *found : *Ref(root.FindBelow(name));
}

void WindowsTest::TapOn(std::string_view name) { Tap(Named(name).WorldPosition()); }

}  // namespace Ombrel::Tuppet
