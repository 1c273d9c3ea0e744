/*
 * Plays tweens on a lamp and compares its light frame by frame, then checks easing, curves and
 * routes as plain calculations. Fade builds a linear tween, ExpectFrames advances the loop by 0.1
 * seconds per expected value, and Note adds a letter to trace, so one string shows which callbacks
 * ran and in what order. Light and trace carry over within a test, so a second tween starts from
 * what the first left behind.
 */
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/motion/tweens.h"
#include "support/kit_test.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

struct Lamp : Referable {
    float Alpha() const { return Light; }
    void SetAlpha(float alpha) { Light = alpha; }

    float Light = 0;
};

class Tweening : public KitTest {
protected:
    Tweening() { container.Bind<Tweens>(); }

    // Linear easing keeps the expected light of a frame easy to work out by hand.
    Tween Fade(float to, float seconds) { return FadeTo(*lamp, to, seconds).Eased(Ease::Linear); }
    std::function<void()> Note(char mark) {
        return [this, mark] { trace += mark; };
    }

    // Reads the lamp after each frame, so the lamp must still exist; tests that destroy it call
    // Step instead.
    void ExpectFrames(std::vector<float> expected) {
        std::vector<float> seen;
        while (seen.size() < expected.size()) {
            Step(1, 0.1);
            seen.push_back(lamp->Light);
        }
        EXPECT_THAT(seen, Pointwise(FloatNear(1e-4), expected));
    }

    std::unique_ptr<Lamp> lamp = std::make_unique<Lamp>();
    std::string trace;
};

TEST_F(Tweening, SequenceReadsEachStartWhenItsStepBeginsAndCallsInOrder) {
    Tween::Sequence()
        .Then(Fade(2, 0.2f))
        .Then(Tween::Call(*lamp, Note('c')))
        .Then(Fade(0, 0.2f).After(0.1f).OnStart(Note('s')))
        .OnComplete(Note('e'))
        .After(0.1f)
        .Play();
    // The first 0.1 is the sequence's delay. The second fade waits 0.1 at 2 and then falls from
    // there, though the light was 0 when it was built.
    ExpectFrames({0, 1, 2, 2, 1, 0});
    EXPECT_EQ(trace, "cse");
}

TEST_F(Tweening, LoopsRestartOrGoBackAlsoInSequences) {
    Tween::Sequence().Then(Fade(2, 0.2f)).Then(Fade(6, 0.2f)).Loops(2, Looping::BackAndForth).Play();
    // Going back mirrors the steps: 6, 4, 2 over the second fade, then 1, 0 over the first.
    ExpectFrames({1, 2, 4, 6, 4, 2, 1, 0, 0});

    Tween::Sequence().Then(Tween::Call(*lamp, Note('c'))).Then(Fade(5, 0.25f)).Loops(Tween::Endless).Play();
    // The light moves 2 per frame. At 0.3 seconds the 0.25 second loop has run over by 0.05, which
    // the next round starts with, giving 1 rather than 0.
    ExpectFrames({2, 4, 1, 3});
    EXPECT_EQ(trace, "cc");
}

TEST_F(Tweening, EveryWayOfEndingReleasesTheWaiterButOnlyTheEndCallsBack) {
    struct Case {
        std::function<void(const Tween&)> End;
        float Light;
        bool IsComplete;
    };
    // After one frame of a one second fade to 10 the light is 1. Killing, by whichever way, leaves
    // it there, Complete jumps to 10 and Rewind returns to 0.
    const Case cases[] = {{&Tween::Kill, 1, false},
                          {&Tween::Complete, 10, true},
                          {&Tween::Rewind, 0, false},
                          {[&](const Tween&) { container.Get<Tweens>().KillAllOf(*lamp); }, 1, false},
                          {[&](const Tween&) { lamp->ReleaseReferences(); }, 1, false}};
    for (const Case& each : cases) {
        lamp->Light = 0;
        trace.clear();
        const Tween tween = Fade(10, 1).OnComplete(Note('e')).Play();
        // The tween is passed as a parameter because the coroutine's frame keeps parameters, while
        // a capture would die with the lambda at the end of this statement.
        Task<bool> waiter = [](Tween awaited) -> Task<bool> { co_return co_await awaited; }(tween);
        Step(1, 0.1);
        each.End(tween);
        ExpectFrames({each.Light});
        ASSERT_TRUE(waiter.IsDone());
        EXPECT_EQ(waiter.TakeResult(), each.IsComplete);
        EXPECT_EQ(trace, each.IsComplete ? "e" : "");
    }
}

TEST_F(Tweening, NoDurationStillStartsStepsAndCompletesAFrameLater) {
    // A negative duration counts as none, but nothing runs inside Play itself; the whole course
    // happens in the next frame.
    Fade(3, -1).OnStart(Note('a')).OnStep(Note('b')).OnComplete(Note('c')).Play();
    EXPECT_EQ(trace, "");
    ExpectFrames({3});
    EXPECT_EQ(trace, "abc");
}

TEST_F(Tweening, CallbackMayDestroyTheTargetInTheMiddleOfASequence) {
    Tween::Sequence().Then(Tween::Call(*lamp, [&] { lamp.reset(); })).Then(Fade(1, 0)).OnComplete(Note('e')).Play();
    Step(2);
    EXPECT_EQ(trace, "");
}

TEST_F(Tweening, NoLoopIsAnnouncedOnceTheTargetIsGone) {
    Tween::Sequence()
        .Then(Fade(1, 0.15f))
        .Then(Tween::Call(*lamp, [&] { lamp.reset(); }))
        .Loops(2)
        .OnLoop(Note('l'))
        .Play();
    // The second frame reaches 0.2, beyond the fade's 0.15, so the call and the end of the first
    // loop fall into the same frame.
    Step(2, 0.1);
    EXPECT_EQ(trace, "");
}

TEST_F(Tweening, MayBeCompletedByItsOwnLoopCallback) {
    // Declared before it is assigned, so that the callback can refer to the tween that owns it.
    Tween tween;
    tween = Fade(3, 0.15f).Loops(5).OnLoop([&] { tween.Complete(); }).OnComplete(Note('e')).Play();
    // The first loop ends at 0.15, within the second frame; completing there skips the other four
    // and leaves 3.
    ExpectFrames({2, 3, 3});
    EXPECT_EQ(trace, "e");
}

TEST_F(Tweening, LongSequenceFinishesItsLastStep) {
    // As a float, the sum of these two is a little less than they are together.
    Tween::Sequence().Then(Tween::Wait(100)).Then(Fade(3, 0.1f).OnComplete(Note('s'))).OnComplete(Note('e')).Play();
    Step(1, 101);
    EXPECT_EQ(trace, "se");
    EXPECT_EQ(lamp->Light, 3);
}

TEST_F(Tweening, ReplacesOneOfItsNameFromWhereThatBegan) {
    Fade(3, 0.3f).Replacing("glow").Play();
    ExpectFrames({1});
    Fade(3, 0.3f).Replacing("glow").Play();
    // The replacement begins at 0, where the first began. From the present light of 1 the next
    // value would be about 1.67.
    ExpectFrames({1, 2, 3, 3});
}

TEST_F(Tweening, SpeedGivesTheDurationAndRealTimeIgnoresTheScale) {
    loop.SetTimeScale(0);
    // Covering 3 at a speed of 10 takes 0.3 seconds, which overrides the 99.
    Fade(3, 99).AtSpeed(10).InRealTime().Play();
    ExpectFrames({1, 2, 3, 3});
}

TEST(Easing, ShapesMeetTheirKnownValues) {
    const std::tuple<Ease, float, float> cases[] = {
        {Ease::Linear, 0.3f, 0.3f},        {Ease::OutQuad, 0.5f, 0.75f},   {Ease::InOutCubic, 0.25f, 0.0625f},
        {Ease::InSine, 0.5f, 0.2929f},     {Ease::OutBack, 0.5f, 1.0877f}, {Ease::OutBounce, 0.5f, 0.7656f},
        {Ease::OutElastic, 0.15f, 1.3536f}};
    for (const auto& [ease, time, share] : cases) EXPECT_NEAR(Evaluate(ease, time), share, 1e-3) << EnumText(ease);
}

TEST(Easing, CurveSortsItsKeysFollowsTangentsAndHoldsItsEnds) {
    const Curve line({{2, 4, 2, 2}, {0, 0, 2, 2}});
    // Given in reverse order, the keys form a line of slope 2; beyond them the values stay 0 and
    // 4.
    EXPECT_THAT((std::array{line.Evaluate(-1), line.Evaluate(0.5f), line.Evaluate(9)}), ElementsAre(0, 1, 4));
    // Without tangents both ends are flat: 3 · 0.25² − 2 · 0.25³ = 0.15625.
    EXPECT_FLOAT_EQ(Curve({{0, 0}, {1, 1}}).Evaluate(0.25f), 0.15625f);
}

TEST(Easing, RouteIsWalkedByLength) {
    // The length is 3 + 0 + 1 = 4, and the doubled point must not upset the walk. Half way is 2
    // along the first leg.
    const Route route({{0, 0}, {3, 0}, {3, 0}, {3, 1}});
    EXPECT_EQ(route.PointAt(0.5f), (Vec2{2, 0}));
    EXPECT_EQ(route.DirectionAt(1), (Vec2{0, 1}));
    // The nearest point is (3, 0.5), at 3.5 of 4.
    EXPECT_FLOAT_EQ(route.ShareNearest({5, 0.5f}), 0.875f);
}

}  // namespace
}  // namespace Ombrel::Kit
