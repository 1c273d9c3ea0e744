/*
 * Gives a test a whole stage without a window and plays the user in front of it. The constructor
 * binds the display, the device and the canvas, then keeps references to what the container makes
 * of them. Pointer and key helpers post one event and run one frame for it, so that each event is
 * handled before the next is sent; Tap and Drag are built from these.
 */
#include "support/stage_test.h"

#include "kit/canvas/canvas_installer.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/controls/button.h"
#include "kit/scene/stage_installer.h"

namespace Ombrel::Kit {
namespace {

Display& InstallHeadless(Container& container, const Path& dataFolder, int width, int height) {
    container.BindFactory<Display>(
        [=] { return Display::Open({.Width = width, .Height = height, .IsHeadless = true}).value(); });
    container.Bind<DeviceInfo>(DeviceInfo{.DataFolder = dataFolder, .Platform = "Linux", .AppVersion = "1.0.0"});
    InstallStage(container);
    InstallCanvas(container);
    return container.Get<Display>();
}

}  // namespace

// The members are initialised in the order of their declaration, and display has to stay first:
// InstallHeadless makes the bindings that the others then get.
StageTest::StageTest(int width, int height)
    : display(InstallHeadless(container, folder.Root(), width, height)),
      stage(container.Get<Stage>()),
      root(stage.Root()),
      input(container.Get<Input>()),
      templates(container.Get<ViewTemplates>()) {}

SceneObject& StageTest::Make(std::string json) {
    templates.Define("Test", std::move(json));
    // EXPECT_THAT records a failure but does not stop the test, so Instantiate still runs after a
    // fault was found.
    EXPECT_THAT(templates.Check("Test"), testing::IsEmpty());
    return *templates.Instantiate("Test", root);
}

SpriteRef StageTest::Square(Pixel color) { return Sprite::Of(std::make_shared<Texture>(Bitmap(100, 100, color))); }

void StageTest::PointerDown(Vec2 position, int id) {
    input.Post(PointerEvent{PointerPhase::Down, position, id});
    Step();
}

void StageTest::PointerMove(Vec2 position, int id) {
    input.Post(PointerEvent{PointerPhase::Move, position, id});
    Step();
}

void StageTest::PointerUp(Vec2 position, int id) {
    input.Post(PointerEvent{PointerPhase::Up, position, id});
    Step();
}

void StageTest::Tap(Vec2 position) {
    // Looks up the button anew for each frame, also among the parents of what is hit. Where there
    // is no button nothing rests, and the tap goes out at once.
    const auto isResting = [&] {
        const SceneObject* hit = container.Get<CanvasPlanes>().HitAt(position).Object;
        const Button* button = hit ? hit->FindInParents<Button>() : nullptr;
        return button && button->IsResting();
    };
    constexpr int LongestLook = 60;
    // After 60 frames the tap is sent even if the button still rests, so the wait cannot hang.
    for (int frame = 0; frame < LongestLook && isResting(); ++frame) Step();
    PointerDown(position);
    PointerUp(position);
}

void StageTest::Drag(Vec2 from, Vec2 to, int moves) {
    PointerDown(from);
    // From x = 0 to x = 40 in 4 moves the pointer passes 10, 20, 30 and 40. The last move thus
    // already lies where the pointer is released.
    for (int move = 1; move <= moves; ++move) PointerMove(Lerp(from, to, static_cast<float>(move) / moves));
    PointerUp(to);
}

void StageTest::PressKey(Key key) {
    for (const bool isDown : {true, false}) {
        input.Post(KeyEvent{key, isDown});
        Step();
    }
}

Pixel StageTest::PixelAt(Vec2 position) {
    const Bitmap picture = stage.TakePicture();
    // Positions count from the bottom but the bitmap's rows from the top: at a height of 180, y =
    // 0 reads row 179 and y = 10.5 reads row 169.
    return picture.At(static_cast<int>(position.X), picture.Height() - 1 - static_cast<int>(position.Y));
}

// GoogleTest finds this overload by the argument's namespace and uses it in its failure messages.
// The unary plus widens the channels to int, so that they print as numbers and not as characters.
void PrintTo(const Pixel& pixel, std::ostream* out) {
    *out << Format("({0} {1} {2} {3})", +pixel.R, +pixel.G, +pixel.B, +pixel.A);
}

}  // namespace Ombrel::Kit
