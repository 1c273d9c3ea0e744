/*
 * Follows the cloud curtain across the screen and checks that it covers, reports and lifts at the
 * right moments. The fixture is itself the download service, so the notice on the curtain shows
 * known numbers. One test opens and closes the curtain by signal, another leaves that to a curtain
 * object inside a task.
 */
#include "assets/engine/i_content_download.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/canvas/label.h"
#include "support/windows_test.h"
#include "ui/windows/engine/transitions/clouds_curtain_params.h"
#include "ui/windows/engine/transitions/curtain.h"

namespace Ombrel::Tuppet {

namespace {

class Transitions : public WindowsTest, public IContentDownload {
protected:
    Transitions() {
        container.BindInstance<IContentDownload>(*this);
        Boot();
    }
    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }

    float DownloadProgress() const override { return 0.25f; }
    float DownloadSizeInMegabytes() const override { return 10; }

    static constexpr auto Curtain = CloudsCurtainParams::WindowName;
};

TEST_F(Transitions, TheCurtainCrossesTheScreenInItsDirectionAndReportsOnlyWhenItCovers) {
    const std::pair<std::shared_ptr<BaseWindowParams>, float> cases[] = {
        {nullptr, -1}, {std::make_shared<CloudsCurtainParams>(CurtainDirection::LeftToRight), 1}};
    for (const auto& [params, towards] : cases) {
        heard.clear();
        signals.Fire(OpenWindowSignal{Curtain, params});
        Pass(0.5);
        // Multiplying by the direction lets one check serve both cases: the wall waits beyond 640
        // on the side it comes from, and later leaves beyond 640 on the other.
        EXPECT_LT(Named("Wall").LocalPosition().X * towards, -640);
        EXPECT_THAT(heard, testing::IsEmpty());

        Pass(1.2);
        // Neither the back key nor a tap may remove the curtain while it covers the screen.
        PressKey(Key::Back);
        Tap({5, 5});
        Settle();
        EXPECT_EQ(Named("Wall").LocalPosition().X, 0);
        EXPECT_EQ(Stack(), Curtain);

        Close(Curtain);
        Pass(1);
        EXPECT_GT(Named("Wall").LocalPosition().X * towards, 640);
        Settle();
    }
}

Task<> HideSomethingFor(double seconds) {
    // Lives in the task's own frame, so it is destroyed, and the curtain lifted, whether the task
    // finishes or is cancelled at either wait.
    Engine::Curtain clouds;
    co_await clouds.DrawAsync();
    co_await Delay(seconds);
}

TEST_F(Transitions, ACurtainLiftsItselfWhereverItsTaskEnds) {
    constexpr double Work = 3;
    // Cancels at once, while the wall is still off screen, later on, and after 9 s, when the 3 s
    // of work can have ended by themselves.
    for (const double secondsUntilCancelled : {0.0, 0.5, 2.0, 9.0}) {
        TaskScope work;
        work.Start(HideSomethingFor(Work));
        Pass(secondsUntilCancelled);
        work.Clear();
        Settle();
        Settle();
        EXPECT_EQ(Stack(), "") << secondsUntilCancelled;
    }
}

TEST_F(Transitions, TheCurtainTellsOfADownload) {
    Open(Curtain);
    Settle();
    const Label& text = *Named("Notice").FindInChildren<Label>();
    signals.Fire<ContentLoadingStartSignal>();
    // A quarter of 10 megabytes, and it must be there without waiting for a frame.
    EXPECT_EQ(text.Text(), "Downloading: 2.50 Mb");
    signals.Fire<ContentLoadingFinishSignal>();
    Step(2);
    EXPECT_EQ(text.TextKey(), "loading");
}

}  // namespace

}  // namespace Ombrel::Tuppet
