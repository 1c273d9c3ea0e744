/*
 * Checks that changed settings reach settings.json with the end of a frame and come back with
 * their types. The tests change the container's store, step the frame loop, and read the same file
 * through a second store from Reopened, so values held only in memory cannot satisfy them.
 * Deferred, damaged and failed writes follow the same path.
 */
#include "kit/device/settings_store.h"

#include "support/stage_test.h"

namespace Ombrel::Kit {
namespace {

class Settings : public StageTest {
protected:
    SettingsStore Reopened() { return SettingsStore(folder / "settings.json", files); }

    SettingsStore& store = container.Get<SettingsStore>();
};

TEST_F(Settings, AreSavedAtTheEndOfTheFrame) {
    store.SetString("name", "Zoë \"Z\"");
    store.SetInt("level", -3);
    store.SetFloat("volume", 0.3f);
    store.SetBool("seen", true);
    store.SetInt("gone", 1);
    store.Delete("gone");
    Step();

    const SettingsStore later = Reopened();
    EXPECT_EQ(later.GetString("name"), "Zoë \"Z\"");
    EXPECT_EQ(later.GetInt("level"), -3);
    EXPECT_EQ(later.GetFloat("volume"), 0.3f);
    EXPECT_TRUE(later.GetBool("seen"));
    EXPECT_FALSE(later.Has("gone"));
    // A value of another type counts as absent: "name" holds a string, so the default 5 comes
    // back.
    EXPECT_EQ(later.GetInt("name", 5), 5);

    store.DeleteAll();
    Step();
    EXPECT_THAT(files.List(folder.Root()), testing::IsEmpty());
}

TEST_F(Settings, WhatCanWaitIsWrittenWithTheNextChangeOrAtTheEnd) {
    store.SetInt("level", 3);
    Step();
    store.SetIntForLater("saved at", 100);
    Step();
    // Save reports success although the deferred value is still unwritten; the next ordinary
    // change carries it along.
    EXPECT_TRUE(store.Save());
    EXPECT_FALSE(Reopened().Has("saved at"));
    store.SetInt("level", 4);
    Step();
    EXPECT_EQ(Reopened().GetInt("saved at"), 100);

    store.SetIntForLater("saved at", 200);
    store.Finish();
    EXPECT_EQ(Reopened().GetInt("saved at"), 200);
}

TEST_F(Settings, ABrokenFileIsSetAsideAndTheyStartAnew) {
    ASSERT_TRUE(files.Write(folder / "settings.json", R"({"level": 3, "na)"));
    EXPECT_FALSE(Reopened().Has("level"));
    EXPECT_THAT(log.Errors(), testing::HasSubstr("settings.json"));
    EXPECT_EQ(files.Read(folder / "settings.json.damaged"), R"({"level": 3, "na)");
}

TEST_F(Settings, AFailedSaveIsReportedAndCanBeTriedAgain) {
    // A folder that is not empty takes the file's name, so writing must fail until Remove clears
    // it.
    std::filesystem::create_directories(folder / "settings.json/in the way");
    store.SetInt("level", 4);
    Step(3);
    EXPECT_EQ(std::ranges::count(log.Errors(), '\n'), 1) << "not once a frame";
    EXPECT_FALSE(store.Save());

    ASSERT_TRUE(files.Remove(folder / "settings.json"));
    EXPECT_TRUE(store.Save());
    EXPECT_EQ(Reopened().GetInt("level"), 4);
}

}  // namespace
}  // namespace Ombrel::Kit
