/*
 * Plays tutorial commands of the trail in a started game and checks what the player can still do
 * afterwards and how much game time each run takes. The fixture builds a command by its key,
 * launches it and steps frames until it ends. A pass window with fixed scroll times makes the wait
 * measurable.
 */
#include "core/engine/i_command.h"
#include "core/engine/signals/window_signals.h"
#include "events/game/i_trail_pass_window.h"
#include "features/trade/game/trail/halvyn_trail_wagon_controller.h"
#include "flow/engine/commands/command_service.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "support/game_test.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

// Two seconds lies under the ten-second limit and sixty far above it, so the measured time tells
// which scroll ran and whether it was cut short.
struct TimedPassWindow : BaseWindowController, ITrailPassWindow {
    Task<> ScrollToEnd(bool) override { co_await Delay(2); }
    Task<> ScrollToReward(bool) override { co_await Delay(60); }
};
RECORD_DERIVED(TimedPassWindow, BaseWindowController)
COMPONENT(TimedPassWindow)

namespace {

class TrailSteps : public GameTest {
protected:
    /// How many seconds the step takes, to the nearest.
    int Play(const std::string& key, Value::Map config = {}) {
        const auto step =
            Get<CommandService>().CreateTutorialCommandByKey(key, {{"config", config}, {"flow", Value()}});
        // Time is read from the frame loop, so the result does not depend on how fast the test
        // machine runs.
        const double start = FrameLoop::Current().Time();
        TaskScope scope;
        scope.Start(step->LaunchAsync());
        // The command is the only task in the scope, so an empty scope means that it has ended.
        RunUntil([&] { return scope.IsEmpty(); });
        return static_cast<int>(std::lround(FrameLoop::Current().Time() - start));
    }
};

TEST_F(TrailSteps, ATrailThatCannotBeShownLeavesThePlayerInTheTown) {
    StartPrepared(2);
    Get<ViewTemplates>().Define("ExtraLocation/HalvynTrailCamera", "{}");
    Play("OpenHalvynInstantlyTutorialCommand");
    EXPECT_TRUE(log.Problems().contains("The way between the town and the trail has failed"));
    log.Clear();

    Settle();
    // The lookup by name throws when there is no such object, which shows that no fade is left
    // over the town to catch the tap that follows.
    EXPECT_THROW(Named("Fade"), std::exception);
    Tap("Hud/Places/Market");
    EXPECT_TRUE(IsOpen("MarketWindow"));
}

TEST_F(TrailSteps, TheScrollOfThePassIsAwaitedForTenSecondsAtMost) {
    StartPrepared(2);
    Get<ViewTemplates>().Define("Windows/Pass", R"({"margins": 0, "TimedPassWindow": {}})");
    Get<SignalBus>().Fire(OpenWindowSignal{"Pass"});
    Settle();
    EXPECT_EQ(Play("TrailpassWindowAnimationCommand"), 2);
    // State 1 leads to the sixty-second scroll, which is given up after 10; without it the
    // two-second scroll is awaited in full.
    EXPECT_EQ(Play("TrailpassWindowAnimationCommand", {{"state", 1}}), 10);
}

TEST(TrailWagon, ItsHeadingCountsFromTheLeft) {
    // The angle is taken from the direction (-1, 0), and the sign of Y does not count: (1, -1)
    // gives 135, and both (0, 1) and (0, -2) give 90. A zero vector gives 0.
    for (const auto& [direction, angle] :
         {std::pair{Vec2{-3, 0}, 0}, {{1, 0}, 180}, {{0, 1}, 90}, {{0, -2}, 90}, {{1, -1}, 135}, {{0, 0}, 0}})
        EXPECT_EQ(HalvynTrailWagonController::CalculateDirectionForAnimator(direction), angle);
}

}  // namespace
}  // namespace Ombrel::Tuppet
