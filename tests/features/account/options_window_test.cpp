/*
 * Checks that the choices made in the options window last over a restart. Each further start
 * within a test plays the restart, after which toggles, sound levels and texts are read again.
 */
#include "assets/engine/sound/i_sound_adapter.h"
#include "kit/canvas/controls/toggle.h"
#include "state/game/player_model.h"
#include "support/game_test.h"
#include "ui/components/engine/buttons/slide_toggle.h"

namespace Ombrel::Tuppet {
namespace {

class OptionsWindow : public GameTest {
protected:
    void StartAndOpen() {
        StartGame();
        Tap("Hud/Settings");
    }

    // The named object must carry one of the two kinds of toggle, as the second lookup is used
    // without a check.
    bool IsOn(std::string_view name) {
        const auto* slide = Named(name).Get<SlideToggle>();
        return slide ? slide->IsOn() : Named(name).Get<Toggle>()->IsOn();
    }
};

TEST_F(OptionsWindow, KeepsMusicAndSoundsOverARestart) {
    StartAndOpen();
    EXPECT_EQ(TextOf("AccountId") + ", " + TextOf("OptionsWindow/Version"), "Player ID 1, Version 1.0.0");
    Tap("MusicToggle");
    EXPECT_EQ(Get<ISoundAdapter>().MusicLevel(), 0);

    StartAndOpen();
    EXPECT_FALSE(IsOn("MusicToggle"));
    EXPECT_TRUE(IsOn("SoundToggle"));
    Tap("MusicToggle");
    Tap("SoundToggle");

    StartAndOpen();
    EXPECT_FALSE(IsOn("SoundToggle"));
    EXPECT_EQ(Get<ISoundAdapter>().MusicLevel(), 1);
    EXPECT_EQ(Get<ISoundAdapter>().SoundLevel(), 0);
    Tap("OptionsWindow/Close");
    EXPECT_FALSE(IsOpen("OptionsWindow"));
}

TEST_F(OptionsWindow, ThePlayersVolumeDecidesAtTheStart) {
    StartGame();
    // Changes the level past the toggle, so the stored choice is still on and the next start has
    // to bring the music back to 1.
    Get<ISoundAdapter>().SetMusicLevel(0);
    StartAndOpen();
    EXPECT_TRUE(IsOn("MusicToggle"));
    EXPECT_EQ(Get<ISoundAdapter>().MusicLevel(), 1);
}

TEST_F(OptionsWindow, ChangesTheLanguageOnlyOnSavingAndKeepsIt) {
    // From the second start on, the texts of another language have to be read first.
    StartGame();
    StartAndOpen();
    Tap("OptionsWindow/Language");
    Tap("Languages/de");
    // Leaving without saving has to drop the German choice, so English is still marked when the
    // list opens again.
    Tap("Languages/Back");
    Tap("OptionsWindow/Language");
    EXPECT_TRUE(IsOn("Languages/en"));

    Tap("Languages/ru");
    Tap("Languages/Save");
    EXPECT_EQ(TextOf("OptionsWindow/Title") + ", " + TextOf("LanguageName"), "Настройки, Русский");

    // Another start shows that the language was stored and is not just held by the open windows.
    StartGame();
    EXPECT_EQ(TextOf("Hud/OpenWarehouse") + ", " + TextOf("Hud/TownName"), "Склад, Таппет");
    EXPECT_EQ(Get<PlayerModel>().CurrentLanguage(), "ru");
}

}  // namespace
}  // namespace Ombrel::Tuppet
