/*
 * Steps the animation coroutines through quarter-second frames and compares the sampled values
 * with series worked out by hand. Watch takes a routine over, samples a value before the first
 * step and after each later one, and ends when the routine is done or enough samples are taken.
 * The tests share one scene object and a callback that counts finishes, which tells a routine that
 * completed from one that was cut short.
 */
#include "core/engine/views/animation_routine.h"

#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/world/camera.h"
#include "support/stage_test.h"

namespace Ombrel::Engine {
namespace {

using namespace AnimationRoutine;
using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

class Routines : public StageTest {
protected:
    static constexpr double Quarter = 0.25;

    Routines() { Step(1, Quarter); }

    /// What `look` gives after each step of the routine, at four frames a second.
    std::vector<float> Watch(Task<> routine, FunctionRef<float()> look, std::size_t mostSteps = 20) {
        // This sample precedes any step, so it shows what the routine set on creation. It counts
        // towards mostSteps: a limit of 2 allows one step.
        std::vector<float> seen{look()};
        while (!routine.IsDone() && seen.size() < mostSteps) {
            Step(1, Quarter);
            seen.push_back(look());
        }
        // The routine is held by value, so an unfinished one is destroyed on return.
        return seen;
    }

    std::vector<float> WatchX(Task<> routine) {
        return Watch(std::move(routine), [this] { return object.LocalPosition().X; });
    }

    static auto Near(std::vector<float> expected) { return Pointwise(FloatNear(1e-3f), std::move(expected)); }

    SceneObject& object = root.AddChild("Object");
    int finishes = 0;
    Callback onFinish = [this] { ++finishes; };
};

TEST_F(Routines, HaveCurvesThatRunFromAboutNothingToAboutAll) {
    // Each curve is taken at 0, 1 and 4 of a duration of 4. Braking at a quarter is 1 - 0.75² =
    // 0.4375.
    const std::pair<Formula, std::vector<float>> cases[] = {{Linear, {0, 0.25f, 1}},
                                                            {Exponent, {0.0156f, 0.0442f, 1}},
                                                            {CubicParabola, {-0.012f, 0.436f, 1.012f}},
                                                            {Tangens, {0.0043f, 0.3261f, 0.9957f}},
                                                            {Sinus, {0, 0.1464f, 1}},
                                                            {Asseleration, {0, 0.0625f, 1}},
                                                            {Braking, {0, 0.4375f, 1}}};
    for (const auto& [curve, values] : cases)
        EXPECT_THAT((std::vector{curve(0, 4), curve(1, 4), curve(4, 4)}), Near(values));
}

TEST_F(Routines, MoveEachFrameAndFinishAtTheirDuration) {
    EXPECT_THAT(WatchX(Move(object, {}, {10, 0}, 1, Linear, onFinish)), ElementsAre(0, 2.5, 5, 7.5, 10));
    // With no duration the routine is done before Watch can step, hence a single sample, already
    // at the target.
    EXPECT_THAT(WatchX(Move(object, {}, {7, 0}, 0, Linear, onFinish)), ElementsAre(7));
    // The middle point only pulls the path: a quarter of the way along, X is 2 * 0.25 * 0.75 * 8 =
    // 3.
    EXPECT_THAT(WatchX(BezierMove(object, {}, {8, 0}, {}, 1, Linear, onFinish)), Near({0, 3, 4, 3, 0}));
    EXPECT_EQ(finishes, 3);
}

TEST_F(Routines, PassTheMiddleOnce) {
    int middles = 0;
    // The first half speeds up, 4 * 0.5² = 1, and the second slows down, 4 + 4 * 0.75 = 7.
    EXPECT_THAT(WatchX(SinusMove(object, {}, {4, 0}, {8, 0}, 1, onFinish, [&] { ++middles; })),
                ElementsAre(0, 1, 4, 7, 8));
    EXPECT_EQ(std::pair(middles, finishes), std::pair(1, 1));
}

TEST_F(Routines, EndSilentlyWithTheirTarget) {
    TaskScope scope;
    Image& image = object.Add<Image>();
    scope.Start(Move(object, {}, {1, 1}, 1, Sinus, onFinish));
    scope.Start(Fade(image, FadeDirection::Out, 1, onFinish));
    // This loop has no end of its own, so the scope empties only if losing the image ends it.
    scope.Start(SinusFadeLoop(image, 0, 1, 1));
    scope.Start(RotateTowards(object, 90, 1, onFinish));
    object.Destroy();
    Pass(2);
    EXPECT_TRUE(scope.IsEmpty());
    EXPECT_EQ(finishes, 0);
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Routines, StopWithTheirTask) {
    // Two samples mean one step, which brings X to 8 * 0.25 = 2 before the task is destroyed.
    Watch(Move(object, {}, {8, 0}, 1, Linear, onFinish), [] { return 0; }, 2);
    Pass(2);
    EXPECT_EQ(object.LocalPosition().X, 2);
    EXPECT_EQ(finishes, 0);
}

TEST_F(Routines, FadeFromTheFarEndAndPulseThereAndBack) {
    Image& image = object.Add<Image>();
    const auto alpha = [&] { return image.Alpha(); };
    image.SetAlpha(0.3f);
    EXPECT_THAT(Watch(Fade(image, FadeDirection::In, 0.5f), alpha), Near({0, 0.5f, 1}));
    // The loop never finishes, so the limit of six samples is what ends Watch.
    EXPECT_THAT(Watch(SinusFadeLoop(image, 0.2f, 0.8f, 1), alpha, 6), Near({0.2f, 0.5f, 0.8f, 0.5f, 0.2f, 0.5f}));
}

TEST_F(Routines, TurnByJustTheAngleOrTheShorterWay) {
    const auto angle = [&] { return object.LocalRotation(); };
    // The third argument is a speed: 309.5 degrees is -50.5 the shorter way, covered at 25 a step
    // with a last step of 0.5.
    EXPECT_THAT(Watch(RotateTowards(object, 309.5f, 100, onFinish), angle), Near({0, -25, -50, -50.5f}));
    EXPECT_EQ(finishes, 1);

    object.SetLocalPosition({2, 0});
    // The offset (1, 0) from the pivot turns to (0, 1), and the object's own angle turns along:
    // -50.5 + 90 = 39.5.
    Await(RotateAround(object, {1, 0}, 90, 1));
    EXPECT_THAT((std::vector{object.LocalPosition().X, object.LocalPosition().Y, angle()}), Near({1, 1, 39.5f}));
}

TEST_F(Routines, ZoomFromWhereTheCameraIs) {
    Camera& camera = object.Add<Camera>();
    int updates = 0;
    EXPECT_THAT(Watch(SinusCameraOrtoSize(camera, 9, 0.5f, [&] { ++updates; }), [&] { return camera.HalfHeight(); }),
                Near({5, 7, 9}));
    EXPECT_EQ(updates, 2);
}

TEST_F(Routines, GoOnInRealTimeWhileTheGameStandsStill) {
    loop.SetTimeScale(0);
    // Shares the callback with the two real-time routines, so a count of 2 also proves that this
    // one stayed silent.
    const Task<> scaled = WaitFor(1, onFinish);
    Await(WhenAll(WaitForRealtime(2, onFinish),
                  FadeRealtime(object.Add<OpacityGroup>(), FadeDirection::Out, 1, onFinish)));
    EXPECT_FALSE(scaled.IsDone());
    EXPECT_EQ(finishes, 2);
}

}  // namespace
}  // namespace Ombrel::Engine
