#pragma once

#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/device/pictures/sprite.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/view_templates.h"
#include "support/kit_test.h"

namespace Ombrel::Kit {

/// `KitTest` with all of `InstallStage` and `InstallCanvas` on a screen in memory, the game's real content and a data
/// folder of its own.
class StageTest : public KitTest {
protected:
    explicit StageTest(int width = 320, int height = 180);

    /// Makes a view of a template's text below the root. A fault in the text fails the test.
    SceneObject& Make(std::string json);

    /// A plain picture of one world unit, its pivot in the middle.
    static SpriteRef Square(Pixel color);

    /// Each posts its events and runs a frame for each of them.
    void PointerDown(Vec2 position, int id = PointerEvent::Mouse);
    void PointerMove(Vec2 position, int id = PointerEvent::Mouse);
    void PointerUp(Vec2 position, int id = PointerEvent::Mouse);
    /// As one who looks first: where a button is a deed, once that counts.
    void Tap(Vec2 position);
    void Drag(Vec2 from, Vec2 to, int moves = 4);
    void PressKey(Key key);

    /// The screen's pixel at a position (origin at the lower left), as the stage stands now.
    Pixel PixelAt(Vec2 position);

    Display& display;
    Stage& stage;
    SceneObject& root;
    Input& input;
    ViewTemplates& templates;
};

void PrintTo(const Pixel& pixel, std::ostream* out);

}  // namespace Ombrel::Kit
