/*
 * Runs a chart of states on one arm and reads the current state, the pose and the notes that the
 * cues leave. Flags, numbers and triggers set by a test are weighed against the exits of the
 * current state and those of the whole chart, and the exit taken decides which clip poses the arm.
 * Numbers and flags keep their value, while a trigger waits until an exit uses it up. Switching
 * the object off puts all of this back to its start.
 */
#include "kit/animation/state_animator.h"

#include "kit/scene/templates/copying.h"
#include "support/motion_test.h"

namespace Ombrel::Kit {
namespace {

class StateAnimatorTest : public MotionTest {
protected:
    // Jump names no clip and so plays the one of its own name; its exit has no condition and is
    // taken when the clip ends. Work goes to Idle at the end of a round if the flag is off, or at
    // once on Leave. The exits outside the states can be taken from Idle and Work alike.
    StateAnimator& animator = MakeWith<StateAnimator>(R"("StateAnimator": {"_chart": {
        "parameters": {"Work": 0, "Angle": 0, "Speed": 1}, "triggers": ["Jump", "Leave"],
        "clips": {
            "Turning": {"loops": true, "moves": [{"object": "Arm", "turn": [[0, 0], [1, 80, "Linear"]]}],
                        "cues": [{"at": 1, "do": {"call": "Note", "with": "round"}}]},
            "Jump": {"seconds": 1, "moves": [{"object": "Arm", "shift": [0, 8]}],
                     "cues": [{"at": 0, "do": {"call": "Note", "with": "up"}}]}},
        "states": {
            "Idle": {"clip": "", "exits": [{"to": "Work", "when": ["Work", "Angle < 90"]}]},
            "Work": {"clip": "Turning", "speedBy": "Speed", "exits": [
                {"to": "Idle", "when": ["!Work"], "atEnd": true}, {"to": "Idle", "when": ["Leave"]}]},
            "Jump": {"exits": [{"to": "Idle"}]}},
        "exits": [{"to": "Jump", "when": ["Jump"], "blend": 0.5}]}})");
};

TEST_F(StateAnimatorTest, LeavesAStateWhenAllConditionsHoldAndRestsOtherwise) {
    // Set before the flag, since with the initial Angle of 0 the flag alone would open the exit.
    // 90 is not below 90, so Idle stays.
    animator.SetNumber("Angle", 90);
    animator.SetFlag("Work", true);
    EXPECT_TRUE(IsStill());
    EXPECT_EQ(animator.State(), "Idle");

    animator.SetNumber("Angle", 45);
    Jump(0.25);
    EXPECT_EQ(animator.State(), "Work");
    EXPECT_EQ(arm->LocalRotation(), 20);
}

TEST_F(StateAnimatorTest, ACueAtTheEndOfARoundDecidesWhetherAnotherFollows) {
    int roundsLeft = 2;
    // The cue at the end of a round runs before the exit is decided. The count goes from 2 to 1,
    // which keeps the flag, then to 0, which clears it, so work stops after two rounds although
    // 5.5 seconds pass.
    cues->OnNote = [&] { animator.SetFlag("Work", --roundsLeft > 0); };
    animator.SetFlag("Work", true);
    Jump(5.5);
    EXPECT_EQ(cues->Words, "round round ");
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_EQ(arm->LocalRotation(), 0);
}

TEST_F(StateAnimatorTest, ATriggerWaitsForItsExitAndCountsOnce) {
    animator.Trigger("Jump");
    // Two calls before a frame count as one, so there is a single "up". The blend takes 0.5
    // seconds, and after 0.25 the shift of 8 has reached 4.
    animator.Trigger("Jump");
    Jump(0.25);
    EXPECT_NEAR(arm->LocalPosition().Y, 4, 0.001) << "half way through the blend";
    // Jump has no exit for this trigger, so it stays pending through Idle and takes Work back to
    // Idle as soon as that state is played.
    animator.Trigger("Leave");
    Pass(2);
    EXPECT_EQ(cues->Words, "up ");
    EXPECT_EQ(arm->LocalPosition().Y, 0);

    animator.PlayState("Work");
    Step();
    EXPECT_EQ(animator.State(), "Idle");
}

TEST_F(StateAnimatorTest, StandsStillAtNoSpeedAndGoesOnLater) {
    animator.SetFlag("Work", true);
    animator.SetSpeed(0);
    // The pose is applied at once, even at speed 0: a quarter of the round is 20 degrees.
    animator.PlayFrom("Work", 0.25f);
    EXPECT_EQ(arm->LocalRotation(), 20);
    EXPECT_TRUE(IsStill());

    animator.SetSpeed(0.5f);
    // The two speeds multiply: 0.5 times 4 is 2, so 0.25 seconds move the clip by 0.5, which adds
    // 40 degrees to the 20.
    animator.SetNumber("Speed", 4);
    Jump(0.25);
    EXPECT_EQ(arm->LocalRotation(), 60);
}

TEST_F(StateAnimatorTest, ForgetsAllWhenSwitchedOffAndHearsNothingMeanwhile) {
    // Switches the object off from within a cue, in the middle of the second frame, where the
    // round ends. The rest of that frame must leave the arm at 0.
    cues->OnNote = [&] { view->SetActive(false); };
    animator.SetFlag("Work", true);
    Step(2, 0.75);
    EXPECT_EQ(arm->LocalRotation(), 0);

    // What is asked for while switched off is dropped, so no "up" follows and the chart starts
    // again in Idle with the flag cleared.
    animator.Trigger("Jump");
    animator.PlayState("Work");
    view->SetActive(true);
    Pass(1);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_FALSE(animator.Flag("Work"));
    EXPECT_EQ(cues->Words, "round ");
}

TEST_F(StateAnimatorTest, HearsAnOwnerThatIsEnabledBeforeIt) {
    struct Owner : Component {
        void OnEnable() override { Object().FindInChildren<StateAnimator>()->Trigger("Jump"); }
    };
    // Made inactive, so that the owner and the copy are both in place before anything is enabled.
    // The owner's trigger then comes before the animator's own start and must survive it.
    SceneObject& farm = root.AddChild("Farm", false);
    farm.Add<Owner>();
    SceneObject& copy = CopyOf(*view, farm);
    farm.SetActive(true);
    Step();
    EXPECT_EQ(copy.Get<StateAnimator>()->State(), "Jump");
}

TEST_F(StateAnimatorTest, TakesOtherClipsUnderTheSameNames) {
    const Channel raised{Aspect::Find("turn"), {{0, 0.f}, {4, -80.f, Ease::Linear}}};
    const auto slow = std::make_shared<Clip>(Clip{.Seconds = 4, .Moves = {{arm, {raised}}}});
    // The place in the round is kept as a share when clips are replaced: half of the new 4-second
    // clip is -40.
    animator.PlayFrom("Work", 0.5f);
    // A null clip leaves the old one in use, so Jump still shifts by 8, and a name that the chart
    // lacks is passed over.
    animator.ReplaceClips({{"Turning", slow}, {"Jump", nullptr}, {"Stranger", slow}});
    EXPECT_EQ(arm->LocalRotation(), -40);
    animator.PlayState("Jump");
    EXPECT_EQ(arm->LocalPosition().Y, 8);
}

TEST_F(StateAnimatorTest, ANameThatStandsForNothingIsAFaultWithItsLine) {
    templates.Define("Bad", R"({"StateAnimator": {"_chart": {"parameters": {"Work": 0}, "clips": {"Idle": {}},
        "states": {"Idle": {"exits": [
            {"to": "Idel"},
            {"to": "Idle", "when": ["Wrok"]},
            {"to": "Idle", "when": ["Work = 1"]}]},
        "Sleep": {}}}}})");
    // The faults name lines of the raw string, so its line breaks must stay. A state without a
    // clip needs one of its own name, which Idle has and Sleep does not. The order of the faults
    // is left open.
    EXPECT_THAT(templates.Check("Bad"),
                testing::UnorderedElementsAre(R"(Bad.json:3: unknown state "Idel"; did you mean "Idle"?)",
                                              R"(Bad.json:4: unknown parameter "Wrok"; did you mean "Work"?)",
                                              testing::StartsWith("Bad.json:5: expected a condition"),
                                              testing::StartsWith(R"(Bad.json:6: unknown clip "Sleep")")));
}

TEST_F(StateAnimatorTest, EmptyStatesInARingDoNotHangTheFrame) {
    auto& ring = MakeWith<StateAnimator>(R"("StateAnimator": {"_chart": {"states": {
        "A": {"clip": "", "exits": [{"to": "B"}]}, "B": {"clip": "", "exits": [{"to": "A"}]}}}})");
    // Neither state takes time or sets a condition, so the exits could be followed round without
    // end within a frame. Which of the two is reached is left open.
    Step(2);
    EXPECT_FALSE(ring.State().empty());
}

}  // namespace
}  // namespace Ombrel::Kit
