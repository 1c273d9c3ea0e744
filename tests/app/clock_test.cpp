/*
 * Checks that the game, its server and the device's clock keep agreeing on the time after a skip,
 * a restart and at high speed. The game tests measure only after a push has been answered, because
 * that is when the server's time could overrule the game's. The last test uses SharedClock alone,
 * with its file as the link between instances.
 */
#include "core/engine/time/time_manager.h"
#include "kit/device/shared_clock.h"
#include "state/engine/stock/stock_interfaces.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

class OneClock : public GameTest {
protected:
    /// The game's time once the server has answered a push, and so told its own.
    int TimeAfterAnAnswer() {
        // Cleared so that the wait below sees a new push and not an earlier one; the coin gives
        // the game something to push.
        log.Clear();
        Get<IStockModel>().AddItem("coins", 1, "Test");
        RunUntil([this] { return log.All().contains("push 200"); });
        RunFrames(2);
        return Get<TimeManager>().CurrentTime();
    }
};

TEST_F(OneClock, ASkipOutlastsTheServersAnswerAndARestart) {
    constexpr int EightHours = 8 * 3600;
    StartGame();
    const int before = Get<TimeManager>().CurrentTime();
    EXPECT_NEAR(before, DateTime(2027, 1, 4, 12).UnixSeconds(), 10);

    Skip(8h);
    // Had the answer undone the skip, the difference would be near 0 instead of 28,800 seconds.
    EXPECT_NEAR(TimeAfterAnAnswer() - before, EightHours, 20);

    // With no date given the device's clock counts again, however long this machine takes to restart.
    const int last = Get<TimeManager>().CurrentTime();
    Quit();
    options.Date.reset();
    StartGame();
    EXPECT_GE(TimeAfterAnAnswer(), last);
    EXPECT_LT(Get<TimeManager>().CurrentTime(), last + 3600);
}

TEST_F(OneClock, TheServerKeepsUpWithAFastGame) {
    options.Speed = 100;
    StartGame();
    const int before = Get<TimeManager>().CurrentTime();
    const double framesBefore = Get<FrameLoop>().RealTime();
    RunSeconds(5);

    const int passed = TimeAfterAnAnswer() - before;
    // At speed 100 the 8 seconds allowed are 0.08 of a real second.
    EXPECT_NEAR(passed, 100 * (Get<FrameLoop>().RealTime() - framesBefore), 8);
}

TEST(SharedClock, KeepsItsLeadOverTheDeviceUnlessItsFileIsDamaged) {
    const TemporaryFolder folder;
    const auto hoursAhead = [&folder] {
        // A new clock is made at each call, so the lead comes from the file. Rounding to hours
        // hides the moment between the two readings.
        const SharedClock clock(SharedClock::Pace::Device, folder / "clock.json");
        return std::chrono::round<std::chrono::hours>(clock.UtcNow() - SystemClock().UtcNow()).count();
    };
    SharedClock(SharedClock::Pace::Device, folder / "clock.json").Skip(30h);
    EXPECT_EQ(hoursAhead(), 30);

    const LogCapture log;
    // Valid JSON, but no usable lead: the clock falls back to that of the device and the log names
    // the file.
    ASSERT_TRUE(Files().Write(folder / "clock.json", R"({"LeadSeconds": 1e30})"));
    EXPECT_EQ(hoursAhead(), 0);
    EXPECT_THAT(log.Problems(), testing::HasSubstr("clock.json"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
