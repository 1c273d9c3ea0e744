/*
 * Checks how a timeline moves, tints, fills and switches scene objects by a clip written in JSON.
 * The tests that play a clip build the view with MakeWith, let time pass with Jump or Step and
 * compare the objects with exact figures. Arm rests at X 10, so an expected X is 10 plus the shift
 * reached by then. The last test plays nothing: it defines faulty templates and reads what the
 * check reports.
 */
#include "kit/animation/timeline.h"

#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/world/sprite_view.h"
#include "support/motion_test.h"

namespace Ombrel::Kit {
namespace {

using TimelineTest = MotionTest;

// Arm goes 8 to the right in 1 second at an even pace, so after a quarter of the clip it stands at
// 10 + 8 * 0.25 = 12 and at the end at 18.
constexpr auto Slide = R"("Timeline": {"_id": "press", "_clip": {
    "moves": [{"object": "Arm", "shift": [[0, [0, 0]], [1, [8, 0], "Linear"]]}]}})";

// The cue at 1 is listed before the cue at 0, so the expected words come out right only if cues
// run by time and not by their place in the list. No length is given, and the last cue makes one
// round 1 second long.
constexpr auto Ticking = R"("Timeline": {"_playsWhenEnabled": true, "_clip": {"loops": true, "cues": [
    {"at": 1, "do": {"call": "Note", "with": "end"}}, {"at": 0, "do": {"call": "Note", "with": "start"}}]}})";

TEST_F(TimelineTest, MovesFromTheRestAndStaysAtItsEnd) {
    auto& timeline = MakeWith<Timeline>(Slide);
    int completions = 0;
    const Subscription counting = timeline.Completed.On([&] { ++completions; });
    Timeline::PlayAll(*view, "other");
    EXPECT_FALSE(timeline.IsPlaying());

    Timeline::PlayAll(*view, "press");
    timeline.SetSpeed(2);
    // At speed 2 these 0.125 seconds are 0.25 seconds of the clip.
    Jump(0.125);
    EXPECT_EQ(arm->LocalPosition().X, 12);
    Jump(3);
    EXPECT_TRUE(IsStill());
    EXPECT_EQ(arm->LocalPosition().X, 18);
    EXPECT_EQ(completions, 1);

    timeline.Play();
    // Playing again puts Arm back at the start at once, before any frame has passed.
    EXPECT_EQ(arm->LocalPosition().X, 10);
    Jump(0.25);
    // Rewinding also halts the clip: 3 seconds later Arm is still at rest, and no second
    // completion has been counted.
    timeline.Rewind();
    Jump(3);
    EXPECT_EQ(arm->LocalPosition().X, 10);
    EXPECT_EQ(completions, 1);
}

TEST_F(TimelineTest, MovesTheLooksOfWorldAndInterface) {
    MakeWith<Timeline>(R"("change": {"Arm": {"sprite": "ui/white", "scale": [-2, 2], "children": [
        {"name": "Bar", "image": "ui/white", "OpacityGroup": {}}]}},
        "Timeline": {"_playsWhenEnabled": true, "_clip": {"seconds": 1, "moves": [
            {"object": "Arm", "scale": 2, "alpha": 0.5, "tint": "red", "frames": ["ui/glow", "ui/spark"]},
            {"object": "Bar", "alpha": [[0, 0], [1, 1, "InQuad"]], "fill": 0.25, "active": [[0, true], [0.75, false]]}]}})");
    const SpriteView& picture = *arm->Get<SpriteView>();
    EXPECT_EQ(picture.GetSprite()->Name, "glow");

    Jump(0.5);
    // The clip's scale multiplies the scale at rest, so the mirrored -2 becomes -4 and keeps its
    // sign.
    EXPECT_EQ(arm->LocalScale(), (Vec2{-4, 4}));
    EXPECT_EQ(picture.Tint(), (Color{1, 0, 0, 0.5f}));
    EXPECT_EQ(picture.GetSprite()->Name, "spark");
    // Halfway through, InQuad gives 0.5 * 0.5 = 0.25.
    EXPECT_EQ(The<OpacityGroup>("Bar").Alpha(), 0.25f);
    EXPECT_EQ(The<Image>("Bar").Fill(), 0.25f);
    EXPECT_TRUE(Named("Bar").IsActive());
    Jump(0.25);
    EXPECT_FALSE(Named("Bar").IsActive());

    // Switching the view off brings back the looks from before the clip, also for Bar, which the
    // clip itself had switched off.
    view->SetActive(false);
    EXPECT_EQ(picture.Tint(), Color{});
    EXPECT_EQ(picture.GetSprite()->Name, "white");
    EXPECT_TRUE(Named("Bar").IsActive());
}

TEST_F(TimelineTest, ALongFrameSkipsNoCue) {
    MakeWith<Timeline>(Ticking);
    Jump(2.5);
    // The one long frame crosses the times 0, 1 and 2. At 1 and 2 the end of a round comes before
    // the start of the next.
    EXPECT_EQ(cues->Words, "start end start end start ");
}

TEST_F(TimelineTest, ACueMayDestroyItsView) {
    MakeWith<Timeline>(Ticking);
    int notes = 0;
    cues->OnNote = [&] {
        ++notes;
        view->Destroy();
    };
    // Each frame would reach several cues, but the first one destroys the view, and nothing may be
    // called after that.
    Step(2, 2.5);
    EXPECT_EQ(notes, 1);
}

TEST_F(TimelineTest, OneThatCutsInOnAnotherDoesNotSpoilTheRest) {
    auto& opening = MakeWith<Timeline>(Slide + std::string(R"(, "change": {"Arm": {)") + Slide + "}}");
    opening.Play();
    Jump(0.5);
    opening.Stop();
    arm->Get<Timeline>()->Play();
    // The first clip leaves Arm at 14. The second must still count from the rest at 10, or Arm
    // would end at 22.
    Jump(1);
    EXPECT_EQ(arm->LocalPosition().X, 18);
    view->SetActive(false);
    EXPECT_EQ(arm->LocalPosition().X, 10);
}

TEST_F(TimelineTest, ACopyMovesItsOwnObjects) {
    MakeWith<Timeline>(Slide);
    SceneObject& copy = CopyOf(*view, root);
    copy.Get<Timeline>()->Play();
    Jump(0.25);
    EXPECT_EQ(copy.FindChild("Arm")->LocalPosition().X, 12);
    EXPECT_EQ(arm->LocalPosition().X, 10);
}

TEST_F(TimelineTest, AFaultInAClipNamesItsLine) {
    const std::pair<std::string, std::string> cases[] = {
        {R"({"object": "Amr", "turn": 1})", R"(:3: unknown child "Amr"; did you mean "Arm"?)"},
        {R"({"object": "Arm", "trun": 1})", R"(:3: unknown aspect "trun"; did you mean "turn"?)"},
        {R"({"object": "Arm", "alpha": 1})", R"(:3: "Arm" has no alpha to move)"},
        {R"({"turn": 1})", R"(:3: a move needs an "object")"},
        {R"({"object": "Arm", "turn": [[1, 0], [0, 1]]})", ":3: the times may not go back"},
        {R"({"object": "Arm", "turn": [[1]]})", ":3: expected [time, value]"},
        {R"({"object": "Arm", "turn": [[2, 0]]})", ":2: the clip ends before its last key or cue, at 2"}};
    for (const auto& [move, fault] : cases) {
        templates.Define("Bad",
                         "{\"children\": [{\"name\": \"Arm\"}],\n"
                         "\"Timeline\": {\"_clip\": {\"seconds\": 1, \"moves\": [\n" +
                             move + "]}}}");
        EXPECT_THAT(templates.Check("Bad"), testing::ElementsAre(testing::StartsWith("Bad.json" + fault)));
    }
}

}  // namespace
}  // namespace Ombrel::Kit
