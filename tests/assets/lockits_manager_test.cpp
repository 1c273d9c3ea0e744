/*
 * Checks how the language of a run is chosen, loaded, stored and overlaid with texts pulled from a
 * server. The fixture ships small files for three languages and listens for the announcement of a
 * change. Start builds a new manager over the same settings and files, so calling it again plays
 * the part of a restart. Choose only fires a signal; the load needs some steps before the new
 * texts show. Pulled texts win over shipped ones, and shipped ones fill their gaps.
 */
#include "assets/engine/localisation/lockits_manager.h"

#include "assets/engine/assets_installer.h"
#include "assets/engine/cache/binary_parser.h"
#include "assets/engine/loading/content_asset_service.h"
#include "assets/engine/loading/shipped_content.h"
#include "core/engine/signals/sync_signals.h"
#include "core/game/game_config.h"
#include "kit/canvas/label.h"
#include "kit/device/settings_store.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Localisation : public StageTest {
protected:
    Localisation() {
        // English has keys that the other two lack, and one blank and one null text for the
        // messages about missing texts.
        Ship("en", R"({"farm:hen": "Hen", "barn": "Barn", "farm:blank": "", "farm:null": null})");
        Ship("ru", R"({"farm:hen": "Курица"})");
        Ship("de", R"({"farm:hen": "Henne"})");
        container.Bind<ShippedContent>(folder / "content").As<IContentDelivery>();
        container.Bind<GameConfig>().As<IMainConfig>();
        container.Bind<BinaryParser>();
        container.Bind<ContentAssetService>().As<IAssetService, ITextAssetSource>();
    }

    void Ship(std::string language, std::string_view json) {
        // A failed ASSERT_TRUE leaves only this function, so the caller carries on after a failed
        // write.
        ASSERT_TRUE(files.Write(folder / "content/gamedata/locale" / (language + ".json"), json));
    }

    /// A start of the game, with the settings and files that earlier ones left.
    void Start() {
        Step(2);
        // The new manager is built before the assignment destroys the old one, so for a moment
        // both exist.
        lockits = std::make_unique<LockitsManager>();
        Await(lockits->InitializeAsync());
    }

    void Choose(std::string language) { signals.Fire(ChangeLanguageSignal{std::move(language)}); }
    std::string Hen() const { return lockits->Translate("farm:hen"); }
    std::string Stored() const { return settings.GetString("CurrentLanguage"); }

    DeviceInfo& device = container.Get<DeviceInfo>();
    SettingsStore& settings = container.Get<SettingsStore>();
    std::unique_ptr<LockitsManager> lockits;
    std::vector<std::string> announced;
    // Declared after announced, so that listening ends before the list it writes to is gone.
    Subscription listening =
        signals.On<LanguageChangedSignal>([this](auto& signal) { announced.push_back(signal.LanguageKey); });
};

TEST_F(Localisation, TheRunsLanguageWinsOverTheStoredOneAndThatOverTheDevices) {
    // The language of the run comes first, then the stored one, then the device's. With en, de and
    // ru the run shows Russian, yet "de" stays stored, since the run's language is not saved. An
    // unavailable "ja" becomes "en" without a logged problem.
    const struct {
        std::string Device, StoredBefore, OfRun, Hen, StoredAfter;
    } cases[] = {
        {"de", "", "", "Henne", "de"},      {"ja", "", "", "Hen", "en"},    {"de", "ru", "", "Курица", "ru"},
        {"en", "de", "ru", "Курица", "de"}, {"en", "", "ru", "Курица", ""},
    };
    for (const auto& one : cases) {
        device.Language = one.Device;
        device.LanguageOfRun = one.OfRun;
        // The rows share one settings store, so this also replaces what the row before has left.
        settings.SetString("CurrentLanguage", one.StoredBefore);
        Start();
        EXPECT_EQ(Hen(), one.Hen);
        EXPECT_EQ(Stored(), one.StoredAfter);
    }
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Localisation, LabelsFollowTheChosenLanguageWithoutAGap) {
    device.LanguageOfRun = "de";
    const Label& label = *Make(R"({"Canvas": {}, "children": [{"text": "farm:hen"}]})").FindInChildren<Label>();
    Start();
    EXPECT_EQ(label.Text(), "Henne");

    Choose("ru");
    // Straight after the choice the old language still answers, so labels have no moment without a
    // text.
    EXPECT_EQ(Hen(), "Henne");
    Step(5);
    EXPECT_EQ(label.Text(), "Курица");
    EXPECT_EQ(Stored(), "ru");
    EXPECT_THAT(announced, ElementsAre("de", "ru"));
}

TEST_F(Localisation, TheLastChoiceWinsOverASlowerLoad) {
    Start();
    Choose("ru");
    Choose("en");
    Step(5);
    EXPECT_EQ(Hen(), "Hen");
    // The first "en" comes from Start and the second from the last choice. The load of "ru" was
    // begun earlier but must neither show nor be announced.
    EXPECT_THAT(announced, ElementsAre("en", "en"));
}

TEST_F(Localisation, ALanguageThatCannotBeReadShowsEnglishButStaysChosen) {
    Ship("fr", "{broken");
    // The first is broken JSON, the second would lead by a detour to the shipped Russian file, and
    // the last two were not shipped. English texts step in for these, while the chosen code is
    // still announced.
    for (const std::string language : {"fr", "../locale/ru", "ko", "ar"}) {
        settings.SetString("CurrentLanguage", language);
        Start();
        EXPECT_EQ(Hen(), "Hen");
        EXPECT_THAT(log.Errors(), HasSubstr("Load locale '" + language + "' Fail with "));
        EXPECT_EQ(announced.back(), language);
        // The writing direction follows the chosen language, even while English texts stand in for
        // it.
        EXPECT_EQ(lockits->RTL(), language == "ar");
    }
    // Refers to the manager of the loop's last round, the one for "ar".
    EXPECT_EQ(lockits->CustomFont(), "Fonts/ar");
    EXPECT_EQ(lockits->GetLanguageFont("fr"), std::nullopt);

    // English is what the others fall back on, so when it cannot be read, the start itself fails.
    Ship("en", "{broken");
    EXPECT_THROW(Start(), std::runtime_error);
}

TEST_F(Localisation, PulledTextsShowAtOnceAndAllAreThereAtTheNextStart) {
    const Label& label = *Make(R"({"Canvas": {}, "children": [{"text": "farm:hen"}]})").FindInChildren<Label>();
    Start();
    EXPECT_EQ(label.Text(), "Hen");

    // Only the current language changes on the screen, at once and without a new announcement. The
    // key "../escaped" must not become a file.
    lockits->MergeDataFromPull(
        {{"../escaped", {}}, {"en", {{"farm:hen", "Layer"}}}, {"ru", {{"farm:hen", "Несушка"}}}});
    EXPECT_EQ(label.Text(), "Layer");
    EXPECT_THAT(announced, ElementsAre("en"));

    // Russian was pulled while English was showing, so its text is first seen here, read back from
    // the disk.
    settings.SetString("CurrentLanguage", "ru");
    Start();
    EXPECT_EQ(Hen(), "Несушка");
    EXPECT_THAT(files.List(folder / "GameData"),
                ElementsAre(folder / "GameData/LocalesData/en.bytes", folder / "GameData/LocalesData/ru.bytes"));
}

TEST_F(Localisation, WhatTheServersTextsLackTheProgramHasBrought) {
    Start();
    // The pulled English lacks "barn" and the pulled Russian lacks "farm:hen", so each answer
    // joins a pulled text with a shipped one.
    lockits->MergeDataFromPull({{"en", {{"farm:hen", "Layer"}}}, {"ru", {{"barn", "Амбар"}}}});
    // Start runs after a round, so the first round checks the merged texts in memory and the
    // second what was saved. Ending a round with "en" makes the next start English again.
    for (int start = 0; start < 2; ++start, Start()) {
        EXPECT_EQ(Hen() + lockits->Translate("barn"), "LayerBarn");
        Choose("ru");
        Step(5);
        EXPECT_EQ(Hen() + lockits->Translate("barn"), "КурицаАмбар");
        Choose("en");
        Step(5);
    }
}

TEST_F(Localisation, TellsWhetherPulledTextsHaveReachedTheDisk) {
    Start();
    const LockitTables pulled{{"en", {{"farm:hen", "Layer"}}}, {"ru", {{"farm:hen", "Несушка"}}}};
    constexpr int lastStepOfTwoFiles = 6;  // The disk has to confirm them.
    // Refusing the last step fails the save after both files have been written, and the caller
    // must hear of it.
    files.RefuseStep(lastStepOfTwoFiles);
    lockits->MergeDataFromPull(pulled);
    EXPECT_FALSE(Await(lockits->WaitUntilCachedAsync()));

    // The same tables must be saved again, although their texts are already in use.
    lockits->MergeDataFromPull(pulled);
    EXPECT_TRUE(Await(lockits->WaitUntilCachedAsync()));
    EXPECT_EQ(files.List(folder / "GameData").size(), 2u);
}

TEST_F(Localisation, APullDuringALoadIsNotOverwrittenByTheOlderFile) {
    Start();
    Choose("ru");
    // The pull arrives while the shipped Russian file is still loading; when that load ends, it
    // must not replace the newer text.
    lockits->MergeDataFromPull({{"ru", {{"farm:hen", "Несушка"}}}});
    Step(5);
    EXPECT_EQ(Hen(), "Несушка");
}

TEST_F(Localisation, WhatHasNoTextSaysSo) {
    Start();
    EXPECT_EQ(lockits->Translate(""), "");
    EXPECT_EQ(lockits->Translate("farm:fox"), "Locale [farm:fox] not fount!");
    EXPECT_EQ(lockits->Translate("farm:blank"), "Locale [farm:blank] empty!");
    EXPECT_EQ(lockits->Translate("farm:null"), "Locale [farm:null] empty!");
    // The search matches a part of the key, so "m:" finds what begins with "farm:" and leaves out
    // "barn". Keys without a text are listed too.
    EXPECT_THAT(lockits->FindKeys("m:"), ElementsAre("farm:hen", "farm:blank", "farm:null"));
}

TEST_F(Localisation, EveryLanguageOnOfferHasItsOwnName) {
    Start();
    EXPECT_EQ(lockits->SupportedLockits().Keys(), container.Get<IMainConfig>().Langs());
    // A name equal to the code would show the player a bare code.
    for (const auto& [code, name] : lockits->SupportedLockits()) EXPECT_NE(name, code);
}

}  // namespace
}  // namespace Ombrel::Tuppet
