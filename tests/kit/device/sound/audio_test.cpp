/*
 * Follows voices from Play to their end, with time moved by the tests. A voice's Ref turns false
 * once it has ended, and the shared finished counter shows how many end callbacks have run. Most
 * tests use the container's Audio, which the frame loop advances; the last builds its own over a
 * temporary folder and advances it by hand.
 */
#include "kit/device/sound/audio.h"

#include "kit/device/app_events.h"
#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

class Sounds : public StageTest {
protected:
    Audio& audio = container.Get<Audio>();
    int finished = 0;
    std::function<void()> count = [this] { ++finished; };
};

TEST_F(Sounds, EndAfterTheirDelayAndLengthAlsoWhenMuted) {
    Await(audio.PreloadAsync("level"));
    const float seconds = audio.Seconds("level");
    ASSERT_GT(seconds, 0.5f);
    audio.SetMuted(SoundKind::Effect, true);
    const Ref<Voice> voice = audio.Play("level", {.Delay = 1, .Pitch = 2, .OnFinish = count});

    // At pitch 2 the voice lasts 1 + seconds / 2. This stops 0.1 short of that, the paused second
    // must not count, and the final 0.25 crosses the end.
    Pass(1 + seconds / 2 - 0.1);
    container.Get<AppEvents>().SetPaused(true);
    Pass(1);
    EXPECT_TRUE(voice);
    container.Get<AppEvents>().SetPaused(false);
    Pass(0.25);
    EXPECT_FALSE(voice);
    EXPECT_EQ(finished, 1);
}

TEST_F(Sounds, LoopUntilTheyAreStoppedEvenBeyondTheChannels) {
    std::vector<Ref<Voice>> voices;
    for (int i = 0; i < 40; ++i) voices.push_back(audio.Play("click", {.Loops = true, .OnFinish = count}));
    Pass(3);
    EXPECT_EQ(finished, 0);

    voices[0]->FadeTo(0, 10, count);
    for (const Ref<Voice>& voice : voices) voice->Stop();
    Step();
    // Forty OnFinish calls and one from the fade, which Stop cuts short but must still call back.
    EXPECT_EQ(finished, 41);
}

TEST_F(Sounds, ALongOneIsDecodedOffTheFrameAndPlaysInFullOnceItIsReady) {
    const Ref<Voice> voice = audio.Play("music_evening");
    // The frame loop, which would bring the decoded piece, stands still.
    audio.Advance(1000);
    ASSERT_TRUE(voice);

    Step();
    Step(1, audio.Seconds("music_evening") - 1);
    EXPECT_TRUE(voice);
    Step(1, 2);
    EXPECT_FALSE(voice);
}

TEST_F(Sounds, MusicThatHasEndedIsForgottenAndPlaysAgain) {
    for (int turn = 0; turn < 2; ++turn) {
        const Ref<Voice> voice = audio.Play("music_evening", {.Kind = SoundKind::Music});
        // This frame lets the decoded piece arrive, so that the long step after it counts as
        // playing time.
        Step();
        Step(1, 90);
        EXPECT_FALSE(voice);
    }
}

TEST_F(Sounds, MusicFadesOver) {
    const Ref<Voice> first = audio.PlayMusic("click");
    Step();
    // Asking for the music already playing returns the running voice instead of starting another.
    EXPECT_EQ(audio.PlayMusic("click"), first);

    const Ref<Voice> second = audio.PlayMusic("pop", 2);
    Pass(0.5);
    // A quarter of the 2 second fade has passed, so the volumes are 0.75 and 0.25.
    EXPECT_NEAR(first->Volume(), 0.75, 0.01);
    EXPECT_NEAR(second->Volume(), 0.25, 0.01);
    Pass(1.6);
    EXPECT_FALSE(first);
    EXPECT_EQ(audio.Music()->Volume(), 1);
}

TEST_F(Sounds, AMissingOrBrokenOneIsLoggedAndStillFinishes) {
    ASSERT_TRUE(files.Write(folder / "torn.ogg", "OggS and nothing more"));
    Audio broken(folder.Root(), true);
    broken.Play("torn", {.Loops = true, .OnFinish = count});
    broken.Play("absent", {.OnFinish = count});
    // Even the voice asked to loop must finish here, or its caller would wait forever.
    broken.Advance(0);
    EXPECT_EQ(finished, 2);
    EXPECT_THAT(log.Problems(), testing::AllOf(testing::HasSubstr("torn.ogg"), testing::HasSubstr("absent")));
}

}  // namespace
}  // namespace Ombrel::Kit
