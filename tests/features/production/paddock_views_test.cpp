/*
 * Steps the animation controllers of a fed animal and of a sawmill through time and looks at what
 * shows on screen: the clip that plays, the place of the blade and the sawdust left. The objects
 * are made from JSON with short, known durations, and time moves only when a test passes it. The
 * moments of the checks are therefore chosen to fall inside a given clip, and changing a duration
 * means choosing them anew.
 */
#include "features/production/game/feeding/entity_being_fed_animations_controller.h"
#include "features/production/game/feeding/sawmill_views.h"
#include "support/windows_test.h"

namespace Ombrel::Tuppet {
namespace {

class PaddockViews : public WindowsTest {
protected:
    PaddockViews() { Boot(); }
    // Makes each test here fail on a problem that was logged, even if its own checks hold.
    void TearDown() override { EXPECT_EQ(log.Problems(), ""); }
};

TEST_F(PaddockViews, AFedAnimalFinishesEatingBeforeItIdles) {
    SceneObject& cow = Make(R"({ "Skeleton": { "_clips": { "doze": { "seconds": 1 }, "bend": { "seconds": 0.5 },
            "chew": { "seconds": 1 }, "rise": { "seconds": 1 }, "wait": { "seconds": 1 } } },
        "EntityBeingFedAnimationsController": { "_sleepAnimations": ["doze"], "_eatStartAnimation": "bend",
            "_eatAnimations": ["chew"], "_eatFinishAnimation": "rise", "_idleAnimations": ["wait"] } })");
    auto& animal = *cow.Get<EntityBeingFedAnimationsController>();
    // Waits first and reads afterwards, so the times add up: 0.2 and then 3 look at the animal 3.2
    // seconds after PlayEat.
    const auto clipAfter = [&](double seconds) {
        Pass(seconds);
        return cow.Get<Skeleton>()->Present()->ClipName();
    };
    animal.PlaySleep(true);
    EXPECT_EQ(clipAfter(4), "doze");
    animal.PlayEat(true);
    // The bend lasts 0.5 seconds, so 0.2 is still inside it. By the next check it is over and the
    // chewing repeats.
    EXPECT_EQ(clipAfter(0.2), "bend");
    EXPECT_EQ(clipAfter(3), "chew");
    animal.PlayIdle(true);
    // The rise lasts 1 second and must come between chewing and waiting. A direct jump to "wait"
    // would show here.
    EXPECT_EQ(clipAfter(0.6), "rise");
    EXPECT_EQ(clipAfter(4), "wait");
}

TEST_F(PaddockViews, AStoppedSawComesToRestAndItsSawdustLingers) {
    SceneObject& mill = Make(R"({ "StateAnimator": { "_chart": { "parameters": { "TurnOn": 0 },
            "states": { "Log": { "clip": "" } } } },
        "SawmillAnimationController": { "_sawdust": "Effects/Smoke", "_cutterParts": ["Blade"], "_logAnimator": ".",
            "_sawdustContainer": "Dust", "cutterAnimDuration": 0.1 },
        "children": [ { "name": "Blade" }, { "name": "Dust" } ] })");
    auto& saw = *mill.Get<SawmillAnimationController>();
    saw.StartAnimation();
    saw.OnParticleStart();
    // 0.63 is no whole multiple of the 0.1 in cutterAnimDuration, so that the blade is caught away
    // from its place of rest.
    Pass(0.63);
    EXPECT_GT(Named("Blade").LocalPosition().Length(), 0);
    saw.StopAnimation();
    // Right after the stop the dust is still there. It goes within the next second, by which time
    // the blade is back at zero.
    EXPECT_EQ(Named("Dust").Children().size(), 1u);
    Pass(1);
    EXPECT_EQ(Named("Blade").LocalPosition().Length(), 0);
    EXPECT_TRUE(Named("Dust").Children().empty());

    // Under another window nothing goes on, and no dust stays behind.
    saw.StartAnimation();
    saw.OnParticleStart();
    // Hiding the mill leaves no time to linger: the dust has to be gone after 0.1 seconds, without
    // a call to StopAnimation.
    mill.SetActive(false);
    Pass(0.1);
    EXPECT_TRUE(Named("Dust").Children().empty());
}

}  // namespace
}  // namespace Ombrel::Tuppet
