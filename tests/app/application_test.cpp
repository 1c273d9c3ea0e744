/*
 * Checks the way from a command line to a finished run: options that are refused, a run that ends
 * in a screenshot, and the hints given for a misspelt setting or view. The tests use the real
 * parser and Application::Open. Those that open an application do so on a temporary folder of
 * their own, so no test finds the data of another.
 */
#include "app/application.h"

#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/pictures/bitmap.h"
#include "support/temporary_folder.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;

// The views point into `words`, which has to stay alive until the parser has returned.
Result<LaunchOptions> Parse(std::string_view line) {
    const std::vector<std::string> words = Split(line, ' ');
    return LaunchOptions::Parse(std::vector<std::string_view>(words.begin(), words.end()));
}

TEST(CommandLine, RefusesWhatItCannotUse) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"--fast", "no option --fast"}, {"--shot", "--shot FILE.png"},
        {"--frames 0", "--frames N"},   {"--frames 3x", "--frames N"},
        {"--size 640", "--size 1280x"}, {"--size 99999x720", "--size 1280x"},
        {"--speed nan", "--speed X"},   {"--date 2040-01-01", "--date 2027"},
        {"--seed x", "--seed N"},       {"--server http://a.test/ --date 2027-01-31", "beside --server"},
    };
    for (const auto& [line, reason] : cases) {
        const Result<LaunchOptions> options = Parse(line);
        // A line that is wrongly accepted yields the text "accepted", which holds none of the
        // reasons, so the check fails and prints the line.
        EXPECT_THAT(options ? "accepted" : options.error(), HasSubstr(reason)) << line;
    }
}

TEST(Application, FollowsItsOptionsToAScreenshot) {
    const TemporaryFolder folder;
    const auto options =
        Parse(Format("--view Samples/Lawn --watch --size 64x32 --frames 15 --speed 4 --lang ru "
                     "--data {0}/player --shot {0}/shot.png",
                     folder.Root().string()));
    const std::unique_ptr<Application> application = Application::Open(options.value()).value();
    Container& container = application->GetContainer();

    ASSERT_TRUE(application->Run());

    const Bitmap shot = Bitmap::Load(folder / "shot.png").value();
    EXPECT_EQ(shot.Width(), 64);
    // Row 31 is the last of the 32 rows, so this is the pixel in a bottom corner.
    EXPECT_EQ(shot.At(0, 31), (Pixel{0xa3, 0xd4, 0x63, 255}));
    // Fifteen frames make two seconds at speed 4, which means 30 frames to a second: 15 / 30 * 4 =
    // 2.
    EXPECT_NEAR(container.Get<FrameLoop>().Time(), 2, 0.001);
    EXPECT_EQ(container.Get<DeviceInfo>().Language, "ru");
    EXPECT_TRUE(std::filesystem::is_directory(folder / "player"));
    EXPECT_TRUE(container.Get<AppEvents>().IsPaused()) << "what saves on pause has had its turn";
}

// Passed over, a misspelt address would begin a town on a server of this device.
TEST(Application, SaysWhichSettingWasMeant) {
    const TemporaryFolder folder;
    const Path settings = folder / "settings.json";
    ASSERT_TRUE(Files().Write(settings, R"({"BackndUrl": "http://127.0.0.1:1/"})"));
    const auto opened = Application::Open({.DataFolder = folder.Root(), .SettingsFile = settings, .IsHeadless = true});
    EXPECT_THAT(opened ? "" : opened.error(), HasSubstr("did you mean \"BackendUrl\""));
}

TEST(Application, SaysWhichViewWasMeant) {
    const TemporaryFolder folder;
    // Open lets the misspelt view pass, and Run is what reports it. The application is a temporary
    // that is gone after this statement; only the outcome is kept.
    const Result<> outcome =
        Application::Open({.View = "Samples/Lwan", .DataFolder = folder.Root(), .IsHeadless = true}).value()->Run();
    EXPECT_THAT(outcome ? "" : outcome.error(), HasSubstr("did you mean \"Samples/Lawn\""));
}

}  // namespace
}  // namespace Ombrel::Tuppet
