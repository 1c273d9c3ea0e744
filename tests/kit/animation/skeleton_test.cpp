/*
 * Plays clips on a skeleton and reads the pose from the rotation of one arm, which depends on time
 * alone. Play starts a clip on a track and returns a take, Queue lines up the next one, and a take
 * completes when its round ends or is given up when it is replaced or destroyed. The later tests
 * draw a whole character and check its pixels, and the last one checks the faults reported for a
 * bad template.
 */
#include "kit/animation/skeleton.h"

#include "kit/scene/templates/copying.h"
#include "support/motion_test.h"

namespace Ombrel::Kit {
namespace {

class SkeletonTest : public MotionTest {
protected:
    // Both clips turn by 80 degrees a second but in separate ranges, 0 to 80 and 100 to 180, so
    // the angle alone tells which of them is playing and how far it has come.
    Skeleton& skeleton = MakeWith<Skeleton>(R"("Skeleton": {"_clips": {
        "raise": {"moves": [{"object": "Arm", "turn": [[0, 0], [1, 80, "Linear"]]}]},
        "work": {"loops": true, "moves": [{"object": "Arm", "turn": [[0, 100], [1, 180, "Linear"]]}],
                 "cues": [{"at": 0.5, "do": {"call": "Note", "with": "knock"}}]}}})");
};

TEST_F(SkeletonTest, AQueuedClipBeginsAtItsMomentWithinTheFrame) {
    // After counts seconds from the start of the first clip, and 0 means the end of its current
    // round. With 0, raise ends at 1 second, so at 1.25 work has run for 0.25 and stands at 100 +
    // 20 = 120. With 2, raise holds 80 until work begins. At double speed, or from the middle,
    // raise ends after 0.5 seconds.
    const struct {
        std::string First;
        TakeOptions OfFirst;
        float After, Seconds, Turn;
    } cases[] = {{"raise", {}, 0, 1.25f, 120},
                 {"raise", {}, 1, 1.25f, 120},
                 {"raise", {}, 0.5f, 0.75f, 120},
                 {"raise", {}, 2, 1.75f, 80},
                 {"raise", {}, 2, 2.25f, 120},
                 {"raise", {.Loops = true}, 0, 1.25f, 120},
                 {"raise", {.Loops = true}, 2.5f, 2.25f, 20},
                 {"raise", {.Loops = true}, 2.5f, 2.75f, 120},
                 {"raise", {.Speed = 2}, 0, 0.75f, 120},
                 {"raise", {.From = 0.5f}, 0, 0.75f, 120},
                 {"", {}, 0, 0.25f, 120}};
    for (const auto& row : cases) {
        // One long frame and eight short ones must give the same angle, so the time left over in a
        // frame goes to the clip that follows.
        for (const int frames : {1, 8}) {
            skeleton.Play(row.First, row.OfFirst);
            skeleton.Queue("work", {.After = row.After});
            Step(frames, row.Seconds / frames);
            EXPECT_EQ(arm->LocalRotation(), row.Turn) << "row " << &row - cases << " in " << frames << " frames";
        }
    }
}

TEST_F(SkeletonTest, ATakeCompletesAfterEachRoundUntilItIsReplaced) {
    const TakeRef work = skeleton.Play("work");
    int rounds = 0;
    const Subscription chain = work->Completed.On([&] {
        // Replaces the take from within its own completion. Of the first 3-second frame work uses
        // 2 seconds and raise the third, so there are two knocks and the arm rests at 80.
        if (++rounds == 2) skeleton.Play("raise");
    });
    Step(2, 3);
    EXPECT_EQ(rounds, 2);
    EXPECT_EQ(cues->Words, "knock knock ");
    EXPECT_EQ(arm->LocalRotation(), 80);
    EXPECT_TRUE(IsStill());
}

TEST_F(SkeletonTest, NobodyWaitsForEver) {
    EXPECT_TRUE(Await(EndOf(skeleton.Play("raise"))));
    // A clip that the skeleton does not have ends as well, so code waiting for it goes on.
    EXPECT_TRUE(Await(EndOf(root.AddChild("Bare").Add<Skeleton>().Play("absent"))));

    // Awaiting a take that was replaced, or whose skeleton was destroyed, returns false instead of
    // hanging.
    const TakeRef replaced = skeleton.Play("raise");
    const TakeRef orphaned = skeleton.Play("work");
    EXPECT_FALSE(Await(EndOf(replaced)));
    view->Destroy();
    EXPECT_FALSE(Await(EndOf(orphaned)));
}

TEST_F(SkeletonTest, TracksAddUpAndBlendBackToTheRest) {
    // At speed 0 the clips hold their poses: raise stands at 40 and work at 100, together 140.
    // Half way through the blend work counts for half, which gives 40 + 50 = 90.
    skeleton.Play("raise", {.Speed = 0, .From = 0.5f});
    skeleton.Play("work", {.Speed = 0, .OnTrack = 1});
    EXPECT_EQ(arm->LocalRotation(), 140);
    skeleton.Play("", {.Blend = 1, .OnTrack = 1});
    Jump(0.5);
    EXPECT_NEAR(arm->LocalRotation(), 90, 0.01);
    skeleton.ClearTracks();
    Step();
    EXPECT_EQ(arm->LocalRotation(), 0);
}

TEST_F(SkeletonTest, PausesWhileSwitchedOffOrAtNoSpeed) {
    // Neither the 5 seconds while switched off nor the time at speed 0 counts, so 0.25 seconds at
    // the end give 20 degrees. The clip asked for while switched off is kept.
    view->SetActive(false);
    skeleton.Play("raise");
    Jump(5);
    view->SetActive(true);
    skeleton.SetSpeed(0);
    EXPECT_TRUE(IsStill());
    skeleton.SetSpeed(1);
    Jump(0.25);
    EXPECT_EQ(arm->LocalRotation(), 20);
}

TEST_F(SkeletonTest, ACopiedPersonIsDrawnInTheWorldAndTintedAsAWhole) {
    Make(R"({"Camera": {"_halfHeight": 300, "_background": "#0000ff"}})");
    SceneObject& person = CopyOf(*templates.Instantiate("Characters/merchant", root, false), root, true);
    person.Get<Skeleton>()->SetTint({1, 0, 0, 1});
    for (const float height : {15.f, 55.f}) {
        const Pixel pixel = PixelAt(Middle + Vec2{0, height});
        EXPECT_GT(pixel.R, 60);
        // A red tint takes out green and blue, and the background is blue, so a sum of 0 shows
        // both that the figure covers the point and that it is tinted.
        EXPECT_EQ(pixel.G + pixel.B, 0);
    }
}

TEST_F(SkeletonTest, HasBoundsGreyAndAnOutlineAsASpriteHas) {
    Make(R"({"Camera": {"_halfHeight": 300, "_background": "#0000ff"}})");
    SceneObject& person = *templates.Instantiate("Characters/merchant", root);
    EXPECT_EQ(WorldBoundsOfSprites(person), person.Get<Skeleton>()->WorldBounds());

    // Walks right from the body to the first pixel of background. This has to be done before the
    // outline is drawn, which then covers that point: the steps are 2 wide and the outline 20.
    Vec2 beside = Middle + Vec2{0, 15};
    while (PixelAt(beside) != Pixel{0, 0, 255, 255}) beside.X += 2;
    SetGreyOfSprites(person, true);
    SetOutlineOfSprites(person, {0, 1, 0}, 20);
    const Pixel body = PixelAt(Middle + Vec2{0, 15});
    EXPECT_TRUE(body.R == body.G && body.G == body.B);
    EXPECT_EQ(PixelAt(beside), (Pixel{0, 255, 0, 255}));
}

TEST_F(SkeletonTest, APartThatTheSkinLacksIsAFaultWithItsLine) {
    templates.Define("Bad", R"({"children": [{"name": "Eyes"}], "Skeleton": {"_skin": "characters/merchant",
        "_clips": {"Blink": {"moves": [{"object": "Eyes", "part": "eyes_closd"}]}},
        "_parts": [{"bone": "Eyes", "part": "eyes_opn"}]}})");
    EXPECT_THAT(templates.Check("Bad"),
                testing::ElementsAre(testing::ContainsRegex("^Bad.json:2: .* mean \"characters/merchant_eyes_closed\""),
                                     testing::ContainsRegex("^Bad.json:3: .* mean \"characters/merchant_eyes_open\"")));
}

}  // namespace
}  // namespace Ombrel::Kit
