/*
 * Samples looping animations at chosen moments and compares the poses with expected curves. Time
 * advances in small fixed steps and values are rounded to a tenth, so the lists read like points
 * on a graph. The waits add up, as each sample goes on from the one before.
 */
#include "support/canvas_test.h"
#include "ui/components/engine/motion/pointer_animation_components.h"

namespace Ombrel::Tuppet {
namespace {

class LoopingMotion : public CanvasTest {
protected:
    /// What `look` gives after each of these waits, to a tenth.
    std::vector<float> After(std::initializer_list<double> waits, const std::function<float(SceneObject&)>& look) {
        std::vector<float> seen;
        for (const double seconds : waits) {
            // A wait of 0.3 seconds becomes 12 steps of 0.025; rounding the quotient keeps
            // floating-point error from costing a step.
            Step(RoundEven(seconds / 0.025), 0.025);
            // The object is looked up by name for every sample, so a test has to destroy one
            // "Thing" before it makes the next.
            seen.push_back(std::round(look(*root.FindBelow("Thing")) * 10) / 10);
        }
        return seen;
    }

    static float X(SceneObject& object) { return object.LocalPosition().X; }
    static float Y(SceneObject& object) { return object.LocalPosition().Y; }
};

using testing::ElementsAre;

TEST_F(LoopingMotion, ShakesRestsAndSnapsBackWhenSwitchedOff) {
    SceneObject& thing = Make(R"({"name": "Thing", "at": [100, 0], "PeriodicDisplacementComponent": {}})");
    // The thing swings by 10 around its place at 100 and is at rest after 2.1 seconds. It still
    // rests at 11.4 seconds, and by 11.825 it is shaking again.
    EXPECT_THAT(After({0.3, 0.6, 0.6, 0.6, 9.3, 0.425}, X), ElementsAre(90, 110, 90, 100, 100, testing::Le(90.2)));
    thing.SetActive(false);
    // Switched off in mid-shake, it is put back to 100 at once and stays there.
    EXPECT_THAT(After({0, 20}, X), ElementsAre(100, 100));
}

TEST_F(LoopingMotion, HopsAndWigglesBackToItsPose) {
    SceneObject& thing = Make(R"({"name": "Thing", "PeriodicJumpingComponent": {"_jumpDuration": 0.5}})");
    // The hop peaks 0.5 seconds after the start and lands at 1; the next peak comes at 2.5, so
    // hops begin two seconds apart.
    EXPECT_THAT(After({0.5, 0.5, 1.5, 0.5, 1}, Y), ElementsAre(20, 0, 20, 0, 0));
    EXPECT_EQ(thing.LocalScale(), (Vec2{1, 1}));
    thing.Destroy();

    SceneObject& bell = Make(R"({"name": "Thing", "scale": 2, "PeriodicWiggleComponent": {}})");
    // The turns go to 15 degrees on either side and end at 0 after 0.825 seconds. The scale of 2
    // must survive them.
    EXPECT_THAT(After({0.075, 0.15, 0.45, 0.15}, &SceneObject::LocalRotation), ElementsAre(15, -15, 15, 0));
    EXPECT_EQ(bell.LocalScale(), (Vec2{2, 2}));
}

TEST_F(LoopingMotion, ABadgeLetsItsIconHopWhileItIsShown) {
    SceneObject& icon = Make(R"({"children": [{"name": "Thing"}, {"name": "Badge", "active": false,
        "PeriodicJumpingComponent": {"_body": "Thing", "_jumpDuration": 0.5}}]})");
    // The badge starts inactive and moves the icon named as its body, not itself; until it is
    // shown the icon stays down.
    EXPECT_THAT(After({0.5}, Y), ElementsAre(0));
    icon.FindBelow("Badge")->SetActive(true);
    EXPECT_THAT(After({0.5}, Y), ElementsAre(20));
    icon.FindBelow("Badge")->SetActive(false);
    EXPECT_THAT(After({0, 0.5}, Y), ElementsAre(0, 0));
}

TEST_F(LoopingMotion, ASwingStopsWhenSwitchedOffAndATapDoesNot) {
    const auto pointer = [this](std::string kind) -> SceneObject& {
        return Make(R"({"children": [{"name": "Thing"}], ")" + kind + R"(": {"_movableBody": "Thing",
                       "_scalebleBody": "Thing", "_offset": [0, 40], "_playOnEnable": true}})");
    };
    SceneObject& arrow = pointer("PointerSwingAnimationComponent");
    // The swing starts at its offset of 40, reaches 0 after half a second and is back after one;
    // 20 is halfway down again.
    EXPECT_THAT(After({0, 0.5, 0.5, 0.25}, Y), ElementsAre(40, 0, 40, 20));
    arrow.SetActive(false);
    // It stops where it is and, unlike the shake, does not return to its start.
    EXPECT_THAT(After({0.25}, Y), ElementsAre(20));
    arrow.Destroy();

    SceneObject& finger = pointer("PointerTapAnimationComponent");
    finger.SetActive(false);
    // The tap animation goes on although its object is inactive; only the call to Stop below holds
    // it, again at 20.
    EXPECT_THAT(After({0.5, 0.5, 0.5, 0.6, 0.25}, Y), ElementsAre(0, 0, 40, 40, 20));
    finger.Get<IAnimationComponent>()->Stop();
    EXPECT_THAT(After({0.25}, Y), ElementsAre(20));
}

}  // namespace

}  // namespace Ombrel::Tuppet
