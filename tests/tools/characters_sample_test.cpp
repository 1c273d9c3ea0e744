/*
 * Each test gets the characters sample freshly opened with drawing off, taps an object at its
 * place in the world, and then reads the scene, the log or a picture.
 */
#include "kit/animation/skeleton.h"
#include "kit/scene/particles/emitter.h"
#include "support/screenshot.h"
#include "support/stage_test.h"
#include "tools/view_preview.h"

namespace Ombrel::Tuppet {
namespace {

class SampleCharacters : public StageTest {
protected:
    SampleCharacters() : StageTest(1280, 720) {
        stage.SetDrawing(false);
        EXPECT_TRUE(preview.Show("Samples/Characters"));
        Step();
    }

    ViewPreview preview;
};

TEST_F(SampleCharacters, TheGiftThrowsCoins) {
    Tap(root.FindBelow("Gift")->WorldPosition());
    // The picture below is compared with a recorded one, so changing this wait changes the moment
    // that is compared.
    Pass(0.7);
    EXPECT_TRUE(root.FindBelow("CoinBurst")->Get<Emitter>()->IsPlaying());
    EXPECT_TRUE(LooksAsRecorded(stage.TakePicture(), "characters"));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(SampleCharacters, AButtonGivesAllItsEmotion) {
    Tap(root.FindBelow("Emotions")->Children()[3]->WorldPosition());
    Step();
    const std::vector<Skeleton*> people = root.FindAllInChildren<Skeleton>();
    EXPECT_EQ(people.size(), 5u);
    for (const Skeleton* person : people) EXPECT_EQ(person->PartOn(*person->Object().FindBelow("Mouth")), "mouth_sad");
}

}  // namespace
}  // namespace Ombrel::Tuppet
