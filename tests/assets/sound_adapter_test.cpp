/*
 * Drives the sound adapter through its start, music, fanfares, ambients, effects and button
 * clicks, and judges it by the voices that the audio device holds. Prepare loads what the adapter
 * needs; StartGame goes on to close the loading screen and waits until only the game's music is
 * left. Levels are compared as loudness, which includes the stored settings, or as the volume of a
 * single voice. Warnings are read from the log.
 */
#include "assets/engine/sound/sound_adapter.h"

#include "assets/engine/assets_installer.h"
#include "assets/game/sfx.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/device/settings_store.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;

class SoundAdapterTest : public StageTest {
protected:
    // Runs after the members are built, so the adapter exists before the asset service is
    // installed and can turn to it only from InitializeAsync on.
    SoundAdapterTest() { InstallAssetService(container); }

    void Prepare() { Await(sound.InitializeAsync()); }

    /// Up to where the game is being played, and the jingles are over.
    void StartGame() {
        Prepare();
        signals.Fire<OnLoadingScreenClosedSignal>();
        Pass(3);
    }

    /// The clips that play now, in the order of their start.
    std::vector<std::string> Playing() {
        std::vector<std::string> clips;
        for (const Ref<Voice>& voice : audio.Voices()) clips.push_back(voice->Name());
        return clips;
    }

    // Declared before the adapter, so it is destroyed after it: the engine's sound keys are
    // readable only while a catalogue lives.
    SFX catalogue;
    SoundAdapter sound;
    Audio& audio = container.Get<Audio>();
    SettingsStore& settings = container.Get<SettingsStore>();
};

TEST_F(SoundAdapterTest, PlaysNothingBeforeItIsPreparedAndWarnsOnlyOfEmptyNames) {
    EXPECT_FALSE(sound.PlaySound("error"));
    EXPECT_FALSE(sound.PlayClip("coin"));
    EXPECT_FALSE(sound.PlaySound(""));
    EXPECT_FALSE(sound.PlayClip(""));
    EXPECT_EQ(log.Problems(), "Try to play sound with empty key\nTry to play null sound\n");
}

TEST_F(SoundAdapterTest, TheJingleGivesWayToTheMusicAtTheStoredLevelsOnce) {
    // Stored before Prepare, since this is about the level found at the start.
    settings.SetFloat("MUSIC_LEVEL_KEY", 0.25f);
    Prepare();
    EXPECT_THAT(Playing(), ElementsAre("done", "forest"));
    Pass(5);
    EXPECT_THAT(Playing(), ElementsAre("forest"));

    signals.Fire<OnLoadingScreenClosedSignal>();
    Pass(3);
    EXPECT_THAT(Playing(), ElementsAre("music_day"));
    EXPECT_EQ(audio.Loudness(*audio.Music()), 0.25f);
    EXPECT_EQ(sound.SoundLevel(), 1);

    sound.StopMusic();
    // The signal comes a second time after the music was stopped. A hundred steps of one second
    // leave room for music that would wrongly start late.
    signals.Fire<OnLoadingScreenClosedSignal>();
    Step(100, 1);
    EXPECT_THAT(Playing(), ElementsAre());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(SoundAdapterTest, AGameWithItsSoundTurnedOffStartsInSilence) {
    settings.SetFloat("SOUND_LEVEL_KEY", 0);
    Prepare();
    // Asserted first because the loop below would pass with no voices at all. The sounds do play,
    // at loudness 0.
    ASSERT_EQ(audio.Voices().size(), 2u);
    for (const Ref<Voice>& voice : audio.Voices()) EXPECT_EQ(audio.Loudness(*voice), 0);
}

TEST_F(SoundAdapterTest, APlaylistGoesRoundItsPieces) {
    StartGame();
    Step(85, 1);
    sound.PlayMusic("Main");
    Step(3);
    // The game began with music_day, and 85 seconds later the round stands at music_harvest.
    // Music_day comes again as the fourth, which closes the circle.
    for (const char* piece : {"music_harvest", "music_evening", "music_river", "music_day"}) {
        EXPECT_THAT(Playing(), ElementsAre(piece));
        Step(80, 1);
    }

    sound.StopMusic();
    sound.PlayConnectionCrossFade("Main", 10);
    Step(5, 1);
    // Half of the 10 second fade has passed, so the volume is at half.
    EXPECT_NEAR(audio.Music()->Volume(), 0.5f, 0.01f);
}

TEST_F(SoundAdapterTest, AllMusicIsSilentUntilTheLastFanfareHasEnded) {
    StartGame();
    sound.PlayFanfare("level_up", 0.5f, 0.5f);
    Pass(1);
    EXPECT_EQ(audio.Music()->Volume(), 0);
    // Music that starts during a fanfare must be held silent too.
    sound.PlayMusic("RenovationWindow");
    sound.PlayFanfare("buy_golden_pass", 0.5f, 0.5f);
    Pass(1.2);
    // Voices are listed by their start, so "level" before "music_evening" is the first fanfare,
    // still sounding while the second is no longer there. The music waits for the one that ends
    // last, not for the one that began last.
    EXPECT_THAT(Playing(), ElementsAre("music_day", "level", "music_evening"));
    EXPECT_EQ(audio.Music()->Volume(), 0);
    Pass(2);
    EXPECT_THAT(Playing(), ElementsAre("music_evening"));
    EXPECT_EQ(audio.Music()->Volume(), 1);
}

TEST_F(SoundAdapterTest, MutingTheMusicForAWhileLeavesTheStoredLevel) {
    StartGame();
    sound.SetMusicLevel(0.5f);
    sound.SetMusicMuted(true);
    EXPECT_EQ(audio.Loudness(*audio.Music()), 0);
    // Muting changes what is heard, not what is stored, so unmuting can go back to 0.5.
    EXPECT_EQ(settings.GetFloat("MUSIC_LEVEL_KEY"), 0.5f);
    sound.SetMusicMuted(false);
    EXPECT_EQ(audio.Loudness(*audio.Music()), 0.5f);
}

TEST_F(SoundAdapterTest, AKeySoundsOnceInATenthOfARealSecond) {
    Prepare();
    // Stops game time, so the limit on repeats has to count real time.
    loop.SetTimeScale(0);
    EXPECT_TRUE(sound.PlaySound("coin_counter"));
    Step(1, 0.06);
    EXPECT_FALSE(sound.PlaySound("coin_counter"));
    EXPECT_TRUE(sound.PlaySound("coin_receive"));
    // 0.06 and 0.05 make 0.11 seconds, just past the tenth. After 0.06 alone the key was refused,
    // while another key was free to sound.
    Step(1, 0.05);
    EXPECT_TRUE(sound.PlaySound("coin_counter"));
}

TEST_F(SoundAdapterTest, AListPlaysAnyOfItsKeysButRepeatsAsItsFirst) {
    Prepare();
    const SoundKeys keys{"error", "harvest"};
    std::set<std::string> heard;
    // The key is picked at random. With even chances, twenty plays miss one of the two about once
    // in 500,000 runs.
    for (int play = 0; play < 20; ++play) {
        heard.insert(sound.PlaySound(keys)->Name());
        // Refused whichever key would be picked, because the limit counts the whole list under its
        // first key.
        EXPECT_FALSE(sound.PlaySound(keys));
        Step(1, 0.2);
    }
    EXPECT_THAT(heard, ElementsAre("error", "harvest"));
    EXPECT_FALSE(sound.PlaySound(SoundKeys()));
}

TEST_F(SoundAdapterTest, AnEffectEndsAfterItsDelayAndItsLengthAtTheTablesPitch) {
    Prepare();
    double ended = 0;
    const double asked = loop.RealTime();
    sound.PlaySound("clouds", {.Delay = 1, .OnFinish = [&] { ended = loop.RealTime(); }});
    Pass(3);
    // The clip takes twice its own length, so the table plays it at half pitch. The tolerance
    // leaves room for whole frames.
    EXPECT_NEAR(ended - asked, 1 + 2 * audio.Seconds("swish"), 0.08);
}

TEST_F(SoundAdapterTest, FadesBeginSlowlyAndCallBackAtTheirEnd) {
    Prepare();
    const Ref<Voice> voice = sound.PlaySound("conveyer_loop", {.IsLoop = true});
    int completed = 0;
    // There is no voice to fade, and after the 1 second asked for here the count is still 0.
    sound.FadeSoundVolume(nullptr, 1, true, [&] { ++completed; });
    sound.FadeSoundVolume(voice, 2, false, [&] { ++completed; });
    Step(2, 0.5);
    // Halfway through, the eased curve gives 1 - cos(45°) = 0.293, where a straight one would give
    // 0.5.
    EXPECT_NEAR(voice->Volume(), 0.293f, 0.001f);
    EXPECT_EQ(completed, 0);
    Step(2, 0.5);
    EXPECT_EQ(voice->Volume(), 1);

    sound.FadeSoundVolume(voice, 1, true);
    Step(2, 0.5);
    EXPECT_EQ(voice->Volume(), 0);

    sound.FadeSoundVolume(voice, 1, true, [&] { ++completed; });
    sound.StopSFXSound(voice);
    Step(3, 0.5);
    // One call came from the finished fade in, the other from the fade whose voice was stopped.
    EXPECT_EQ(completed, 2);
}

TEST_F(SoundAdapterTest, KeepsOneLoopForEachAmbient) {
    StartGame();
    // Turning off or setting an ambient that does not play must pass without a warning.
    sound.SetAmbientEnabled("forest_ambient", false);
    sound.SetAmbientLevel("forest_ambient", 1);
    // Named twice, yet only one voice of the sea may result.
    sound.SetAmbientsEnabled({"sea_ambient", "sea_ambient"}, true);
    Pass(5);
    ASSERT_THAT(Playing(), ElementsAre("music_day", "sea"));

    const Ref<Voice> sea = audio.Voices().back();
    const float full = audio.Loudness(*sea);
    sound.SetAmbientLevel("sea_ambient", 0.5f);
    sound.SetSoundLevel(0.5f);
    // The ambient's half and the general half multiply to a quarter. It is measured against the
    // earlier loudness because that is itself below 1.
    EXPECT_FLOAT_EQ(audio.Loudness(*sea), full / 4);
    EXPECT_LT(full, 1);

    sound.SetAmbientEnabled("sea_ambient", false);
    Step();
    EXPECT_FALSE(sea);
    EXPECT_EQ(log.Problems(), "");

    sound.SetAmbientEnabled("moon_ambient", true);
    sound.SetAmbientLevel("moon_ambient", 1);
    EXPECT_THAT(log.Problems(), testing::HasSubstr("Ambient source with moon_ambient is null"));
}

TEST_F(SoundAdapterTest, ATappedButtonClicksOrPlaysTheKeyThatItNames) {
    StartGame();
    for (const auto& [fields, clip] : {std::pair{"{}", "click"}, {R"({"_sound": "harvest"})", "harvest"}}) {
        SceneObject& view = Make(
            Format(R"({{"Canvas": {{}}, "children": [{{"use": "Common/GreenButton", "Button": {0} }}]}})", fields));
        Step();
        Tap({160, 90});
        EXPECT_THAT(Playing(), ElementsAre("music_day", clip));
        view.Destroy();
        // Lets the click end, so that the next round lists its own clip only.
        Pass(1);
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
