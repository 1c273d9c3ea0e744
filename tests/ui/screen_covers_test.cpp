/*
 * Tests what covers the screen during start-up and scene changes: the loading screen, its tips,
 * the forced exit window and colour fades. The fixture binds a start-up step that waits until a
 * test ends or fails it, so the loading screen can be examined halfway through. Closing and fade
 * signals are noted in heard, which lets the tests compare their order as well as their number.
 * BeginLoading comes before the checks, and EndLoading releases the waiting step.
 */
#include "assets/engine/i_content_download.h"
#include "balance/game/messages/loading_tips_public_model.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/tasks/completion.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/device/app_events.h"
#include "net/engine/auth/auth_model.h"
#include "net/engine/auth/auth_service.h"
#include "support/windows_test.h"
#include "ui/windows/game/game_windows_installer.h"

namespace Ombrel::Tuppet {

namespace {

using testing::ElementsAre;

/// Half of the whole start-up, until the test ends it.
struct LongLoad : BaseAsyncBootable {
    float LoadingWeight() const override { return 771; }
    Task<> InitializeAsync() override { co_await End; }

    // Start-up stays inside InitializeAsync until a test calls Set, or Fail to make the step
    // throw.
    Completion<> End;
};

// Can run only after LongLoad, and its weight of 0 leaves the progress at 50%.
struct AfterLongLoad : BaseAsyncBootable {
    BootDependencies Dependencies() const override { return DependsOn<LongLoad>(); }
    float LoadingWeight() const override { return 0; }
    Task<> InitializeAsync() override { return {}; }
};

struct HalfDownload : IContentDownload {
    float DownloadProgress() const override { return 0.5f; }
    float DownloadSizeInMegabytes() const override { return 25; }
};

class ScreenCovers : public WindowsTest {
protected:
    ScreenCovers() {
        InstallGameWindows(container);
        container.Bind<AuthModel>();
        container.Bind<AuthService>();
        container.Bind<LoadingTipsPublicModel>();
        container.Bind<HalfDownload>().As<IContentDownload>();
        container.Bind<LongLoad>();
        container.Bind<AfterLongLoad>();
        signals.On<OnLoadingScreenClosedSignal>([this] { heard.push_back("closing"); }).Detach();
        signals.On<LocationScreenCompleteSignal>([this] { heard.push_back("closed"); }).Detach();
        signals.On<FadingPartFinished>([this](auto& signal) { heard.push_back(signal.TemplateName); }).Detach();
    }

    void BeginLoading() {
        BeginBoot();
        Settle();
    }
    void EndLoading() { container.Get<LongLoad>().End.Set(); }

    const Label& LabelOf(std::string_view name) { return *Named(name).Get<Label>(); }
    // Probes a point near the corner, where only something that fills the screen should be hit.
    bool IsScreenCovered() { return container.Get<CanvasPointers>().IsOverInterface({5, 5}); }
    Color FadeColor() { return Named("ScreenFade").Children().back()->Get<Image>()->GetColor(); }
};

TEST_F(ScreenCovers, TheLoadingScreenShowsTrueProgressAndIsGoneSoonAfterTheEnd) {
    BeginLoading();
    EXPECT_EQ(LabelOf("Status").Text(), "50%") << "also without any tips";
    signals.Fire<ContentLoadingStartSignal>();
    Step(3);
    // Half of 25 megabytes; during a download the amount takes the place of the percentage.
    EXPECT_EQ(LabelOf("Status").Text(), "12.5 Mb");
    signals.Fire<ContentLoadingFinishSignal>();

    EndLoading();
    EXPECT_THAT(heard, ElementsAre("closing"));
    // The end is announced at once, but the screen stays for a moment at 100%. It is still there
    // after 0.6 s and gone by 0.8 s.
    Pass(0.6);
    EXPECT_EQ(LabelOf("Status").Text(), "100%");
    EXPECT_TRUE(IsScreenCovered());
    Pass(0.2);
    EXPECT_THAT(heard, ElementsAre("closing", "closed"));
    EXPECT_FALSE(IsScreenCovered());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(ScreenCovers, EachTipIsShownOnceBeforeTheyComeAgain) {
    BeginLoading();
    ASSERT_TRUE(container.Get<LoadingTipsPublicModel>().Parse(
        R"({"1": {"text": "a"}, "2": {"text": "b"}, "3": {"text": "c"}})"));
    std::string shown;
    // Takes one reading per tip, the first after 2 s and the others 5.6 s apart. Keys are one
    // character long, so six characters are two full rounds; the second must repeat the order of
    // the first.
    for (Pass(2); shown.size() < 6; Pass(5.6)) shown += LabelOf("Tip").TextKey();
    EXPECT_THAT(shown.substr(0, 3), testing::UnorderedElementsAre('a', 'b', 'c'));
    EXPECT_EQ(shown.substr(3), shown.substr(0, 3));
}

TEST_F(ScreenCovers, AFailedStartUpShowsTheForcedExitWindowOverTheLoadingScreen) {
    BeginLoading();
    container.Get<LongLoad>().End.Fail(std::make_exception_ptr(std::runtime_error("no disk")));
    Settle();
    EXPECT_EQ(Stack(), "ForceExitGameWindow");
    TapOn("Exit");
    EXPECT_TRUE(container.Get<AppEvents>().IsQuitRequested());
}

TEST_F(ScreenCovers, TheForcedExitWindowAlsoComesWhenTheStartUpNeverReachedTheWindows) {
    BeginBoot();
    // The case is only worth testing while the window system is not yet initialised, so this
    // guards the set-up.
    ASSERT_FALSE(dynamic_cast<IAsyncBootable&>(Windows()).IsInitialised());
    signals.Fire<BootFailedSignal>();
    Step();
    EXPECT_TRUE(Named("ForceExitGameWindow").IsActiveInScene());
}

TEST_F(ScreenCovers, AFadeCoversInItsColourHoldsAndUncovers) {
    BeginLoading();
    signals.Fire(CloseFadeSignal{"night", 0.5f, 1, {0.2f, 0.4f, 0.6f, 0.8f}});
    // Closing takes 0.5 s and the hold 1 s, so 1.4 s is still within the hold: the colour is
    // complete, but nothing has been reported. Alpha is 1 although 0.8 was asked for, as a cover
    // must be opaque.
    Pass(1.4);
    EXPECT_EQ(FadeColor(), (Color{0.2f, 0.4f, 0.6f, 1}));
    EXPECT_THAT(heard, ElementsAre());
    Settle();
    EXPECT_THAT(heard, ElementsAre("night"));

    // The answer carries the name of the fade that closed, not the one given here.
    signals.Fire(OpenFadeSignal{"another name"});
    Pass(0.6);
    EXPECT_THAT(heard, ElementsAre("night", "night"));
    EXPECT_EQ(FadeColor().A, 0);
}

TEST_F(ScreenCovers, EveryFadePartIsAnsweredOnceHoweverEarlyItIsAskedFor) {
    // Released in advance, LongLoad does not wait and start-up runs straight through. The signals
    // noted on the way are then cleared.
    EndLoading();
    BeginLoading();
    heard.clear();
    // Four requests arrive with no frame between them, so they have to be queued and answered in
    // order.
    for (const char* name : {"a", "b"}) {
        signals.Fire(CloseFadeSignal{name, 0.2f});
        signals.Fire(OpenFadeSignal{name});
    }
    Settle();
    // There is nothing to uncover, yet the request must be answered, or whoever waits for it would
    // wait forever.
    signals.Fire(OpenFadeSignal{"nothing"});
    signals.Fire(CloseFadeSignal{"c"});
    Step(3);
    EXPECT_TRUE(IsScreenCovered());
    signals.Fire(OpenFadeSignal{"c"});
    Settle();
    EXPECT_THAT(heard, ElementsAre("a", "a", "b", "b", "nothing", "c", "c"));
    EXPECT_FALSE(IsScreenCovered());
}

}  // namespace

}  // namespace Ombrel::Tuppet
