/*
 * Checks window animations in small fixed steps of time: how long they take, where the panel is,
 * how visible it is and whether it ends switched on. Most tests build a panel from a template,
 * start OpenAsync or CloseAsync, let time run and then read opacity, scale or offset. The returned
 * task is kept, so a test can tell the end of the wait from the end of the movement.
 */
#include "kit/canvas/layout/layout_group.h"
#include "kit/canvas/opacity_group.h"
#include "support/canvas_test.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"
#include "ui/windows/engine/animations/horizontal_scroll_content_bump_component.h"

namespace Ombrel::Engine {

namespace {

class WindowAnimation : public CanvasTest {
protected:
    // The kind completes a component name that ends in WindowAnimationComponent, and the fields
    // land inside its braces after another entry, so they must begin with a comma.
    BaseWindowAnimationComponent& Animate(const std::string& kind, const std::string& fields = "") {
        root.DestroyChildren();
        Show(
            R"({"name": "Away", "size": [1, 1], "anchor": "Top"}, {"name": "Panel", "size": [10, 10], "OpacityGroup": {}, ")" +
            kind + R"(WindowAnimationComponent": {"animate": "Open, Close")" + fields + "}}");
        return The<BaseWindowAnimationComponent>("Panel");
    }

    // Steps last 5 ms and the division drops any remainder, so give multiples of 5.
    void Run(int milliseconds) { Step(milliseconds / 5, 0.005); }
    float Alpha() { return The<OpacityGroup>("Panel").Alpha(); }
    float Scale() { return Named("Panel").LocalScale().X; }
    Vec2 Place() { return The<CanvasRect>("Panel").Offset(); }
};

TEST_F(WindowAnimation, EachKindTakesItsTimeAndEndsOpenOrSwitchedOff) {
    const std::tuple<const char*, int, int> cases[] = {
        {"Fade", 400, 250}, {"Bubble", 400, 250}, {"BubbleFade", 600, 450}, {"FlyUp", 400, 250}};
    for (const auto& [kind, opening, closing] : cases) {
        SCOPED_TRACE(kind);
        BaseWindowAnimationComponent& animation = Animate(kind);
        const Task<> open = animation.OpenAsync();
        Run(opening - 10);
        EXPECT_FALSE(open.IsDone());
        Run(20);
        EXPECT_TRUE(open.IsDone());
        EXPECT_EQ(std::tuple(Alpha(), Scale(), Place()), std::tuple(1.f, 1.f, Vec2{}));

        const Task<> close = animation.CloseAsync(true);
        Run(closing - 10);
        EXPECT_TRUE(Named("Panel").IsActive());
        Run(20);
        EXPECT_FALSE(Named("Panel").IsActive());
    }
}

TEST_F(WindowAnimation, AFadeWaitsUnseenAndClosesInItsSecondHalfWhateverTheTimeScale) {
    BaseWindowAnimationComponent& fade = Animate("Fade", R"(, "waitTimeBeforeStart": 0.5)");
    const Task<> open = fade.OpenAsync();
    Run(490);
    EXPECT_EQ(Alpha(), 0);
    Run(15);
    EXPECT_NEAR(Alpha(), 0.3, 0.04);
    Run(500);

    loop.SetTimeScale(0);
    const Task<> close = fade.CloseAsync(false);
    // Closing takes 250 ms and the first 125 show no change: at 120 the panel is still opaque, at
    // 260 it is gone, although game time stands still.
    Run(120);
    EXPECT_EQ(Alpha(), 1);
    Run(140);
    EXPECT_EQ(Alpha(), 0);
}

TEST_F(WindowAnimation, ATimelinePlaysAtItsSpeedButIsAwaitedForItsFullLength) {
    Show(R"({"name": "Panel", "size": [10, 10],
             "TimelineWindowAnimationComponent": {"animate": "Close", "_closeDirector": "Door", "_speed": 2},
             "children": [{"name": "Door",
                           "Timeline": {"_clip": {"moves": [{"object": ".", "turn": [[0, 0], [1, 90, "Linear"]]}]}}}]})");
    const Task<> close = The<BaseWindowAnimationComponent>("Panel").CloseAsync(true);
    // At speed 2 the clip of one second has turned the door after 500 ms, but the task ends only
    // after the full second, between 600 and 1010 ms.
    Run(600);
    EXPECT_EQ(Named("Door").LocalRotation(), 90);
    EXPECT_FALSE(close.IsDone());
    Run(410);
    EXPECT_TRUE(close.IsDone());
    EXPECT_TRUE(Named("Panel").IsActive());
}

TEST_F(WindowAnimation, TheUsualClosingCurveArrivesAtHalfTimeAndStays) {
    const Task<> close = Animate("Bubble").CloseAsync(false);
    Run(10);
    EXPECT_GT(Scale(), 1) << "it takes a run-up";
    Run(115);
    EXPECT_NEAR(Scale(), 0, 0.001);
    Run(60);
    EXPECT_NEAR(Scale(), 0, 0.001);
}

TEST_F(WindowAnimation, ASlideStartsOutside) {
    const std::pair<const char*, Vec2> cases[] = {
        {"FlyLeft", {-320, 0}}, {"FlyRight", {320, 0}}, {"FlyUp", {0, 180}}, {"FallDown", {0, -180}}};
    for (const auto& [kind, outside] : cases) {
        Animate(kind);
        EXPECT_EQ(Place(), outside) << kind;
    }
    // The named object takes the place of the usual distance: it sits at the top edge, 90 up,
    // where FlyUp starts from 180.
    Animate("Fly", R"(, "_closedPositionAnchor": "Away")");
    EXPECT_EQ(Place(), (Vec2{0, 90}));
}

TEST_F(WindowAnimation, OpeningDuringAClosingSlideTurnsItBackAndKeepsTheObjectOn) {
    BaseWindowAnimationComponent& fly = Animate("FlyLeft", R"(, "openedByDefault": true)");
    const Task<> close = fly.CloseAsync(true);
    Run(70);
    const Vec2 turningPoint = Place();
    const Task<> open = fly.OpenAsync();
    Run(5);
    EXPECT_NEAR(Place().X, turningPoint.X, 2);
    // This runs well past the end of the first closing, which was told to switch the panel off and
    // must no longer do so.
    Run(500);
    EXPECT_EQ(Place(), Vec2{});
    EXPECT_TRUE(Named("Panel").IsActive());
}

TEST_F(WindowAnimation, ABumpNudgesTheListAndNarrowsItsGaps) {
    Show(
        R"({"name": "List", "layout": "row", "HorizontalScrollContentBumpComponent": {"_offsetAfterCreateContentX": 16}})");
    bool isDone = false;
    The<HorizontalScrollContentBumpComponent>("List").Bump([&] { isDone = true; });
    EXPECT_EQ(The<CanvasRect>("List").Offset().X, 20);
    Run(110);
    EXPECT_EQ(The<LayoutGroup>("List").Gap(), 17);
    EXPECT_TRUE(isDone);
}

}  // namespace

}  // namespace Ombrel::Engine
