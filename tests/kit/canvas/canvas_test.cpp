/*
 * Checks the layout, drawing order and tapping of canvases on a screen of 320 by 180 pixels. Tests
 * build objects from JSON, then compare their rectangles, single pixels of the picture or the
 * names of what a point hits. Y grows upwards, and Middle is the centre of the screen at (160,
 * 90). Canvases in the world are seen through a camera, whose half height sets how many pixels one
 * unit takes.
 */
#include "support/canvas_test.h"
#include "kit/canvas/world_canvas.h"

#include "kit/canvas/canvas.h"
#include "kit/canvas/canvas_planes.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/grey_group.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/world/sprite_view.h"

namespace Ombrel::Kit {
namespace {

using Canvases = CanvasTest;

constexpr Pixel Red{255, 0, 0, 255};
constexpr Pixel Blue{0, 0, 255, 255};
constexpr Pixel Black{0, 0, 0, 255};

TEST_F(Canvases, ScaleByTheirReferenceSizeAndCountInScreenPixels) {
    Canvas& canvas = *Make(R"({"Canvas": {"_referenceSize": [80, 180]}, "children": [
        {"name": "Corner", "size": [10, 10], "anchor": "TopRight", "pivot": [1, 1], "at": [-5, 0]}]})")
                          .Get<Canvas>();

    // The width allows a factor of 320 / 80 = 4 and the height 180 / 180 = 1. The match blends
    // them from width at 0 to height at 1, with the square root of 4 * 1 = 2 halfway. Without a
    // match the smaller one is taken.
    const std::pair<std::optional<float>, float> cases[] = {{std::nullopt, 1}, {0, 4}, {0.5f, 2}, {1, 1}};
    for (const auto& [match, factor] : cases) {
        canvas.SetMatch(match);
        EXPECT_FLOAT_EQ(canvas.ScaleFactor(), factor);
        // All lengths grow with the factor, the offset too: at factor 2 the right edge is at 320 -
        // 10 and the left one at 320 - 30.
        EXPECT_EQ(The<CanvasRect>("Corner").WorldBounds(),
                  (Rect{{320 - 15 * factor, 180 - 10 * factor}, {320 - 5 * factor, 180}}));
    }
}

TEST_F(Canvases, KeepToTheSafeAreaUnlessItIsIgnored) {
    Show(R"({"name": "Safe", "SafeArea": {}})");
    display.SetUnsafeMargins(40, 0, 0, 45);
    // The margin of 45 is taken from the top, so the area ends at 180 - 45 = 135.
    EXPECT_EQ(The<CanvasRect>("Safe").WorldBounds(), (Rect{{40, 0}, {320, 135}}));

    The<SafeArea>("Safe").SetIgnored(true);
    EXPECT_EQ(The<CanvasRect>("Safe").WorldBounds(), (Rect{{0, 0}, {320, 180}}));
}

TEST_F(Canvases, RectanglesFollowTheirParentAlsoWhileSwitchedOffOrCopied) {
    Show(R"({"name": "Panel", "size": [100, 100], "active": false, "children": [
        {"name": "Inner", "margins": [1, 2, 3, 4], "children": [{"name": "Tag", "size": [10, 10], "anchor": "Right"}]}]})");
    The<CanvasRect>("Panel").SetWidth(200);
    // The panel now reaches from (60, 40) to (260, 140). The margins are taken off left, bottom,
    // right and top in this order, which gives 60 + 1, 40 + 2, 260 - 3 and 140 - 4.
    EXPECT_EQ(The<CanvasRect>("Inner").WorldBounds(), (Rect{{61, 42}, {257, 136}}));
    // The middle of the right edge: (42 + 136) / 2 = 89.
    EXPECT_EQ(Named("Tag").WorldPosition(), (Vec2{257, 89}));

    EXPECT_EQ(CopyOf(Named("Panel"), *Named("Panel").Parent(), true).FindBelow("Tag")->WorldPosition(),
              (Vec2{257, 89}));
}

TEST_F(Canvases, ANewParentOrPivotKeepsEitherTheOffsetOrThePlace) {
    SceneObject& canvas = Show(R"({"name": "Panel", "size": [100, 100]},
        {"name": "Card", "size": [20, 10], "anchor": "Left", "at": [30, 0], "active": false})");
    CanvasRect& card = The<CanvasRect>("Card");

    card.Object().SetParent(Named("Panel"));
    // By default the offset is kept, so the card jumps to 30 from the panel's left edge at 110.
    EXPECT_EQ(card.Object().WorldPosition(), (Vec2{140, 90}));
    card.Object().SetParent(canvas, Keeping::WorldPlace);
    card.Object().SetActive(true);
    // Here the place is kept instead, so the offset becomes the distance of 140 from the left edge
    // of the canvas.
    EXPECT_EQ(card.Offset(), (Vec2{140, 0}));

    // MovePivot leaves the rectangle where it is and adapts the offset, which now leads to the
    // corner (130, 85). SetPivot below keeps that offset and moves the rectangle, so its upper
    // right corner lands there.
    card.MovePivot({0, 0});
    EXPECT_THAT(card.WorldCorners(), testing::ElementsAre(Vec2{130, 85}, Vec2{130, 95}, Vec2{150, 95}, Vec2{150, 85}));
    card.SetPivot({1, 1});
    EXPECT_EQ(card.WorldBounds().Max, (Vec2{130, 85}));
}

TEST_F(Canvases, APlaneLeavesItsPlaceAndClipButKeepsItsOpacity) {
    Show(R"({"name": "Clip", "size": [20, 20], "ClipArea": {}, "OpacityGroup": {}, "children": [
              {"name": "Lifted", "size": [60, 60], "Image": {"_color": "#f00"}, "CanvasPlane": {"_order": 1}}]},
            {"size": [10, 10], "Image": {"_color": "#00f"}})");
    // 20 from the middle is outside the clip area, which ends at 10, but inside the lifted
    // picture, which ends at 30.
    const Vec2 outsideClip = Middle + Vec2{20, 0};
    EXPECT_EQ(PixelAt(Middle), Red);
    EXPECT_EQ(PixelAt(outsideClip), Red);

    The<OpacityGroup>("Clip").SetAlpha(0.5f);
    EXPECT_NEAR(PixelAt(outsideClip).R, 128, 2);

    The<CanvasPlane>("Lifted").SetEnabled(false);
    // Without its plane the picture returns to its place below the blue one and is clipped again.
    EXPECT_EQ(PixelAt(Middle), Blue);
    EXPECT_EQ(PixelAt(outsideClip), Black);
}

TEST_F(Canvases, ThroughAPictureOnlyWhatTakesNothingIsTapped) {
    // With a half height of 90 one unit of the world is one pixel, so the bubble at 100 lies right
    // under the third place.
    Make(R"({"Camera": {"_halfHeight": 90}})");
    Make(
        R"({"name": "Bubble", "WorldCanvas": {"_takesPointers": true}, "size": [40, 40], "at": [100, 0], "Button": {}})");
    Show(R"({"name": "Cross", "size": [40, 40], "at": [-100, 0], "Button": {}},
            {"name": "Sale", "size": [40, 40], "Button": {"_isDeed": true}},
            {"name": "Counter", "size": [300, 20], "CanvasPlane": {"_order": 1}, "Button": {}})");
    const std::array places{Middle - Vec2{100, 0}, Middle, Middle + Vec2{100, 0}};
    const auto hits = [&] {
        std::vector<std::string> names;
        for (const Vec2 place : places) names.push_back(container.Get<CanvasPlanes>().HitAt(place).Object->Name());
        return names;
    };
    const std::string canvas = Named("Counter").Parent()->Name();

    EXPECT_THAT(hits(), testing::ElementsAre("Counter", "Counter", "Counter"));
    The<CanvasPlane>("Counter").SetPicture(true);
    // As a picture the counter lets the plain button below it be hit. Neither the button marked as
    // a deed nor the one in the world can be reached through it, and the canvas itself is hit
    // instead.
    EXPECT_THAT(hits(), testing::ElementsAre("Cross", canvas, canvas));
}

TEST_F(Canvases, DrawASpriteOfTheWorldAmongTheirPicturesAndNowhereElse) {
    // One unit is a tenth of a pixel for this camera, so the figure would be tiny if the camera
    // drew it instead of the canvas.
    Make(R"({"Camera": {"_halfHeight": 900}})");
    Show(
        R"({"size": [60, 60], "Image": {"_color": "#00f"}}, {"name": "Figure", "scale": 40, "SpriteView": {}, "OpacityGroup": {}},
            {"size": [10, 10], "Image": {"_color": "#00f"}})");
    The<SpriteView>("Figure").SetSprite(Square(Red));
    EXPECT_EQ(PixelAt(Middle), Blue);
    // The figure covers 20 pixels to each side. It lies above the large blue square and below the
    // small one, which covers only 5.
    EXPECT_EQ(PixelAt(Middle + Vec2{15, 0}), Red);

    The<OpacityGroup>("Figure").SetAlpha(0.5f);
    EXPECT_NEAR(PixelAt(Middle + Vec2{15, 0}).R, 128, 2);

    Named("Figure").SetWorldPosition({1000, 0});
    // Seen through the camera the figure would now appear exactly here, as 1000 units are 100
    // pixels.
    EXPECT_EQ(PixelAt(Middle + Vec2{100, 0}), Black);
}

TEST_F(Canvases, InTheWorldAreDrawnAndTappedThroughTheCamera) {
    // 180 pixels for 18 units make 10 pixels a unit. The bubble is 40 * 0.1 = 4 units wide around
    // x = 5, so it covers the pixels from 190 to 230.
    Make(R"({"children": [{"Camera": {"_halfHeight": 9}},
        {"name": "Bubble", "WorldCanvas": {}, "size": [40, 40], "at": [5, 0], "scale": 0.1,
         "Image": {"_color": "#f00"}, "Button": {}}]})");
    int clicks = 0;
    The<Button>("Bubble").AddListener([&] { ++clicks; });

    EXPECT_EQ(PixelAt({225, 90}), Red);
    Tap({225, 90});
    EXPECT_EQ(clicks, 0) << "presses are the map's unless the canvas asks for them";
    The<WorldCanvas>("Bubble").SetTakesPointers(true);
    Tap({225, 90});
    // Beyond the edge at 230, so this tap must not count.
    Tap({235, 90});
    EXPECT_EQ(clicks, 1);
}

TEST_F(Canvases, AListenerMayAddComponentsWhileANewParentResizesTheirObject) {
    Show(R"({"name": "Small", "size": [10, 10]}, {"name": "Panel", "margins": 0, "CanvasRect": {}, "Image": {}})");
    // The listener runs in the middle of SetParent, when the panel shrinks to its new parent. The
    // component added there must be started like any other.
    const Subscription resized = The<CanvasRect>("Panel").Resized.On([this] { Named("Panel").Add<CanvasPlane>(); });
    Named("Panel").SetParent(Named("Small"));
    EXPECT_TRUE(The<CanvasPlane>("Panel").IsRunning());
}

TEST_F(Canvases, OutlineAPictureAndGreyAWholeBranch) {
    Show(R"({"name": "Card", "GreyGroup": {}, "children": [
        {"name": "Icon", "size": [20, 20], "Image": {"_outlineColor": "#00f", "_outlineWidth": 4}}]})");
    The<Image>("Icon").SetSprite(Square({255, 0, 0, 255}));
    // Red counts for about 0.299 of the brightness, and 255 * 0.299 is about 76.
    EXPECT_EQ(PixelAt(Middle), (Pixel{76, 76, 76, 255}));
    The<GreyGroup>("Card").SetEnabled(false);
    EXPECT_EQ(PixelAt(Middle), (Pixel{255, 0, 0, 255}));
    // The icon ends 10 pixels from the middle and its outline at 14, so 12 is blue and 16 no
    // longer is.
    EXPECT_EQ(PixelAt(Middle + Vec2{12, 0}), (Pixel{0, 0, 255, 255}));
    EXPECT_EQ(PixelAt(Middle + Vec2{16, 0}).B, 0);
}

}  // namespace
}  // namespace Ombrel::Kit
