/*
 * Opens the sample town and checks that the camera keeps world points under the pointers that hold
 * them, that enough buildings are in view, and that the balloon returns after a tap.
 */
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "kit/scene/world/sprite_view.h"
#include "support/screenshot.h"
#include "support/stage_test.h"
#include "tools/view_preview.h"

namespace Ombrel::Tuppet {
namespace {

class SampleTown : public StageTest {
protected:
    SampleTown() : StageTest(1280, 720) { stage.SetDrawing(false); }

    float PixelsFrom(Vec2 pixel, Vec2 worldPoint) { return (camera.WorldToScreen(worldPoint) - pixel).Length(); }

    ViewPreview preview;
    // Members are initialised in this order, so the town must be shown before the two references
    // below can be bound to its objects.
    Result<> shown = preview.Show("Samples/Town");
    SceneObject& town = *root.FindBelow("Town");
    Camera& camera = *stage.GetScenery().MainCamera();
};

TEST_F(SampleTown, LooksAsItShould) {
    Pass(2);
    EXPECT_TRUE(LooksAsRecorded(stage.TakePicture(), "town"));
    EXPECT_EQ(log.Problems(), "");

    const auto isInView = [&](SceneObject* building) { return camera.View().Contains(building->WorldPosition()); };
    EXPECT_GE(std::ranges::count_if(town.FindBelow("Buildings")->Children(), isInView), 40);
}

TEST_F(SampleTown, TheGroundStaysUnderMouseAndFingers) {
    // Taken before any movement: these are the world points that must stay under the pointers
    // through the drag, the pinch and the wheel.
    const Vec2 left = camera.ScreenToWorld({500, 300}), right = camera.ScreenToWorld({700, 300});
    Drag({500, 300}, {550, 340});
    EXPECT_LT(PixelsFrom({550, 340}, left), 1);

    PointerDown({550, 340}, 0);
    PointerDown({750, 340}, 1);
    input.Post(PointerEvent{PointerPhase::Move, {450, 400}, 0});
    PointerMove({850, 400}, 1);
    // The fingers go from 200 to 400 pixels apart, so both points can stay under them only if the
    // scale doubles.
    EXPECT_LT(PixelsFrom({450, 400}, left) + PixelsFrom({850, 400}, right), 1);

    const float before = camera.HalfHeight();
    input.Post(WheelEvent{{450, 400}, {0, -1}});
    Step();
    EXPECT_GT(camera.HalfHeight(), before);
    EXPECT_LT(PixelsFrom({450, 400}, left), 1);

    // A turn this large runs into the limit of zooming out, where the view's left edge stands at
    // -24.
    input.Post(WheelEvent{{450, 400}, {0, -50}});
    Step();
    EXPECT_NEAR(camera.View().Min.X, -24, 0.01);
}

TEST_F(SampleTown, ATappedBubblePopsAndComesBack) {
    SceneObject& balloon = *town.FindBelow("Balloon");
    Tap(camera.WorldToScreen(WorldBoundsOfSprites(balloon)->Centre()));
    EXPECT_FALSE(balloon.IsActive());
    Pass(5);
    EXPECT_TRUE(balloon.IsActive());
}

}  // namespace
}  // namespace Ombrel::Tuppet
