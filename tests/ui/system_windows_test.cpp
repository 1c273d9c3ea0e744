/*
 * Opens the system's own windows (lost connection, forced exit, maintenance, messages and choice
 * of progress) and checks which ways out each one allows. The fixture binds the models these
 * windows need, then boots; tests open a window by signal and answer it by tap or back key.
 * Callbacks made by Noting write into calls, so an exact comparison shows that an answer was
 * given, and given once. Each test also fails on any problem left in the log.
 */
#include "core/engine/debug_options.h"
#include "core/engine/time/time_manager.h"
#include "kit/canvas/label.h"
#include "kit/device/app_events.h"
#include "state/engine/state_installer.h"
#include "state/game/private_models_installer.h"
#include "support/state_test.h"
#include "support/windows_test.h"
#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/message_window_params.h"
#include "ui/windows/game/characters/characters_template_pool.h"
#include "ui/windows/game/no_connection_window_controller.h"

namespace Ombrel::Tuppet {

namespace {

using testing::ElementsAre;

struct NewPlayer : BaseAsyncBootable, TestIdentity {
    Task<> InitializeAsync() override { return {}; }
};

class SystemWindows : public WindowsTest {
protected:
    SystemWindows() {
        container.Bind<CharactersTemplatePool>();
        container.Bind<DebugOptions>();
        container.Bind<TimeManager>();
        container.Bind<NewPlayer>().As<IPlayerIdentity>();
        InstallDataModel(container);
        InstallPrivateModels(container);
        // Comes last because everything the start-up uses must be bound before it.
        Boot();
    }
    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }

    template <class Params>
    void Show(std::string name, const Params& params) {
        // The window gets its own copy of the parameters, so a test may reuse or reset its
        // variable while the window is open.
        signals.Fire(OpenWindowSignal{std::move(name), std::make_shared<Params>(params)});
        Settle();
    }

    void Press(std::string_view button) {
        TapOn(button);
        Settle();
    }

    // Tries the two ways of leaving a window without pressing a button: the back key and a tap
    // outside it.
    void TryToSlipOut() {
        PressKey(Key::Back);
        Tap({5, 5});
        Settle();
    }

    std::function<void()> Noting(std::string call) {
        // Keeps its own copy of the text, since the function runs long after Noting has returned.
        return [this, call] { calls.push_back(call); };
    }
    bool HasQuit() { return container.Get<AppEvents>().IsQuitRequested(); }

    std::vector<std::string> calls;
};

TEST_F(SystemWindows, EveryAnswerToTheNoConnectionWindowRetriesOnce) {
    const std::function<void()> ways[] = {[&] { TapOn("Retry"); }, [&] { PressKey(Key::Back); }};
    for (const auto& answer : ways) {
        calls.clear();
        NoConnectionWindowParams params;
        params.OnRetry = Noting("retry");
        Show(NoConnectionWindowParams::WindowName, params);
        ASSERT_EQ(Stack(), NoConnectionWindowParams::WindowName);
        EXPECT_FALSE(Named("Mail").IsActive()) << "no address is set";
        answer();
        Settle();
        EXPECT_FALSE(Windows().IsWindowOpened(NoConnectionWindowParams::WindowName));
        EXPECT_THAT(calls, ElementsAre("retry"));
    }
}

TEST(SupportMail, ItsSubjectIsEscaped) {
    // An unescaped & would end the subject and begin another field of the address. The é takes two
    // bytes in UTF-8 and so becomes %C3%A9.
    EXPECT_EQ(NoConnectionWindowController::SupportMailAddress("help@example.org", "Town & Café+"),
              "mailto:help@example.org?subject=Town%20%26%20Caf%C3%A9%2B&body=Help%20issue.");
}

TEST_F(SystemWindows, TheForcedExitWindowReplacesAllOthersAndOnlyLetsThePlayerQuit) {
    // Opened first so that there is something to replace; the stack must then hold the forced exit
    // window alone.
    OpenSocketErrorWindow(signals);
    Settle();
    OpenForceExitGameWindow(signals);
    Settle();
    TryToSlipOut();
    EXPECT_EQ(Stack(), "ForceExitGameWindow");
    EXPECT_FALSE(HasQuit());
    Press("Exit");
    EXPECT_TRUE(HasQuit());
}

TEST_F(SystemWindows, OnlyAPressOnTheNoticeOfMaintenanceEndsTheGame) {
    OpenServerMaintenanceWindow(signals);
    Settle();
    TryToSlipOut();
    // Neither closing all windows, queue included, nor the forced exit window may displace the
    // maintenance notice.
    signals.Fire(CloseAllWindowsSignal{.CloseInQueue = true});
    OpenForceExitGameWindow(signals);
    Settle();
    EXPECT_EQ(Stack(), "ServerMaintenanceWindow");
    EXPECT_FALSE(HasQuit());
    Press("Exit");
    EXPECT_TRUE(HasQuit());
}

TEST_F(SystemWindows, TheBackKeyAsksBeforeLeaving) {
    // The check at the top of the second round is what proves that Stay did not quit.
    for (const char* answer : {"Stay", "Exit"}) {
        EXPECT_FALSE(HasQuit());
        PressKey(Key::Back);
        Settle();
        Press(answer);
    }
    EXPECT_TRUE(HasQuit());
}

TEST_F(SystemWindows, NothingOfOneMessageIsLeftInTheNext) {
    MessageWindowParams message;
    message.OnGreenButtonClick = Noting("first");
    message.OnRedButtonClick = Noting("red");
    message.IsCloseButtonVisible = true;
    Show(MessageWindowParams::WindowName, message);
    // With the close button visible, a tap outside closes the message without calling either
    // button.
    Tap({5, 5});
    Settle();
    EXPECT_EQ(Stack(), "");

    // The second message leaves the red and close buttons unset, so anything kept from the first
    // would show. Now the tap outside must not close the window, as Green still has to be there to
    // press.
    message = {};
    message.OnGreenButtonClick = Noting("second");
    Show(MessageWindowParams::WindowName, message);
    EXPECT_FALSE(Named("Red").IsActive() || Named("Close").IsActive());
    Tap({5, 5});
    Settle();
    Press("Green");
    EXPECT_THAT(calls, ElementsAre("second"));
    EXPECT_EQ(Stack(), "");
}

TEST_F(SystemWindows, AChoiceOfProgressCountsOnlyOnceItIsConfirmed) {
    Await(container.Get<RuntimeModelProvider>().MergeDataFromPull(Value::Map{}));
    ReplaceProgressWindowParams params;
    params.RemoteProfile.PlayerName = "<b>Ann</b>";
    // Bucks are left out on purpose: a currency missing from the stock must read as 0.
    params.RemoteStock = {{"coins", 70}};
    params.OnSelectCurrent = Noting("current");
    params.OnSelectRemote = Noting("remote");
    params.OnKeepBoth = Noting("both");
    Show(ReplaceProgressWindowParams::WindowName, params);
    const auto remoteText = [&](const char* name) { return Named("Remote").FindBelow(name)->Get<Label>()->Text(); };
    EXPECT_EQ(remoteText("Coins") + " " + remoteText("Bucks"), "70 0");

    Tap({5, 5});
    Settle();
    Press("Select");
    // No time passes between the two taps, so Confirm is pressed while the question is already
    // being cancelled, and must not count.
    TapOn("Cancel");
    Press("Confirm");
    EXPECT_THAT(calls, ElementsAre());

    Tap(Named("Remote").FindBelow("Select")->WorldPosition());
    Settle();
    // A quick double tap must report the choice only once.
    TapOn("Confirm");
    Press("Confirm");
    EXPECT_THAT(calls, ElementsAre("remote"));
    EXPECT_EQ(Stack(), "");

    // Nor does the back key choose one.
    Show(ReplaceProgressWindowParams::WindowName, params);
    PressKey(Key::Back);
    Settle();
    // The back key keeps both instead of picking a side, whereas the earlier tap outside called
    // nothing at all.
    EXPECT_THAT(calls, ElementsAre("remote", "both"));
    EXPECT_EQ(Stack(), "");
}

}  // namespace

}  // namespace Ombrel::Tuppet
