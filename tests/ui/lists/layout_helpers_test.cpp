/*
 * Checks helpers that place and shape things on a canvas: safe areas, backdrops, the choice of
 * canvas match, alignment by visible pixels, curved text, joined texts and still copies. Fixtures
 * of different screen shapes set up the layouts. Where a rectangle would not tell enough, a
 * picture is taken and its pixels are compared or measured.
 */
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/still_copy.h"
#include "kit/canvas/text/typesetting.h"
#include "support/canvas_test.h"
#include "ui/components/engine/layout/image_align_component.h"
#include "ui/components/engine/layout/rich_text_curving_tool.h"
#include "ui/components/engine/layout/safe_area_component.h"
#include "ui/components/engine/layout/text_collections_locale_adapter.h"

namespace Ombrel::Engine {
namespace {

class WideScreen : public CanvasTest {
protected:
    WideScreen() : CanvasTest(2400, 1080) {}
};

TEST_F(WideScreen, TheSafeAreaIsMirroredAndGivesSomeMarginBack) {
    Show(R"({"name": "Panel", "margins": 0, "SafeAreaComponent": {}})");
    struct Case {
        float Left, Bottom, Right;
        Rect Pixels;
    };
    // Of a side margin of 88 the panel gives 30 back, and it keeps 58 on both sides even if only
    // one has a notch. A bottom margin of 63 leaves the height at 1080 - 63 = 1017 but moves the
    // panel down by 25. A margin of 20 is applied as it is, on its own side.
    for (const Case& screen : {Case{88, 0, 88, {{58, 0}, {2342, 1080}}},
                               {88, 0, 0, {{58, 0}, {2342, 1080}}},
                               {0, 0, 88, {{58, 0}, {2342, 1080}}},
                               {0, 63, 0, {{0, 38}, {2400, 1055}}},
                               {20, 0, 0, {{20, 0}, {2400, 1080}}},
                               {0, 0, 0, {{0, 0}, {2400, 1080}}}}) {
        display.SetUnsafeMargins(screen.Left, screen.Bottom, screen.Right, 0);
        const Rect panel = The<CanvasRect>("Panel").WorldBounds();
        // Adds up how far both corners are off, so one tolerance covers all four edges.
        EXPECT_LT((panel.Min - screen.Pixels.Min).Length() + (panel.Max - screen.Pixels.Max).Length(), 0.01)
            << testing::PrintToString(panel);
    }
}

TEST_F(WideScreen, ABackdropGrowsEvenlyUntilItCoversTheScreen) {
    Show(R"({"name": "Backdrop", "size": [200, 120], "ScreenCover": {}})");
    const auto size = [this] { return The<CanvasRect>("Backdrop").Size(); };
    // The screen is 400 units wide at six pixels each, so a width of 200 has to double, and the
    // height follows from 120 to 240.
    EXPECT_LT((size() - Vec2{400, 240}).Length(), 0.1) << testing::PrintToString(size());

    display.SetUnsafeMargins(120, 0, 0, 0);
    // The 60 pixels are 10 units, so the far side needs 210 from the middle: 420 in all, with 252
    // keeping the proportions.
    EXPECT_LT((size() - Vec2{420, 252}).Length(), 0.1) << "the middle of the safe area has moved by 60 pixels";
}

TEST_F(WideScreen, ACanvasChoosesItsMatchByTheShapeOfTheSafeArea) {
    // Against a height of 1080 these widths have ratios of 1.33, 1.45, 1.78 and 2, and the match
    // grows with them.
    for (const auto& [width, match] : {std::pair{1440.f, 0.1f}, {1566.f, 0.1f}, {1920.f, 0.5f}, {2160.f, 0.9f}}) {
        display.SetUnsafeMargins(2400 - width, 0, 0, 0);
        const SceneObject& canvas = Make(R"({"Canvas": {}, "ScaleWindowCanvasComponent": {}})");
        Step();
        EXPECT_EQ(canvas.Get<Canvas>()->Match(), match) << width;
    }
}

class TallScreen : public CanvasTest {
protected:
    TallScreen() : CanvasTest(240, 270) {}

    Bitmap PictureOf(const std::string& backdrop) {
        SceneObject& canvas = Show(
            R"({"size": [320, 180], "image": "items/carrot", "Image": {"_keepsProportions": false})" + backdrop + "}");
        Bitmap picture = stage.TakePicture();
        canvas.Destroy();
        // Lets the destroyed canvas go before the next picture is taken.
        Step();
        return picture;
    }
};

TEST_F(TallScreen, OnlyTheEdgesOfABackdropStretchSoThatAllKeepsItsPlaceBeforeIt) {
    const Bitmap plain = PictureOf("");
    const Bitmap covering = PictureOf(R"(, "ScreenCover": {})");
    int covered = 0;
    for (int x = 0; x < 240; ++x) {
        // These rows are the middle of the picture and must agree pixel by pixel, so things placed
        // before the backdrop still fit it.
        for (int y = 82; y < 188; ++y) ASSERT_EQ(covering.At(x, y), plain.At(x, y)) << x << ", " << y;
        // These rows lie by the screen's edge, where the plain picture does not reach; a
        // difference shows that the backdrop does.
        for (int y = 0; y < 60; ++y) covered += covering.At(x, y) != plain.At(x, y);
    }
    EXPECT_GT(covered, 0);
}

class LayoutHelpers : public CanvasTest {
protected:
    /// Around all that differs from the screen's corner.
    Rect Inked() {
        const Bitmap picture = stage.TakePicture();
        std::optional<Rect> inked;
        for (int y = 0; y < 180; ++y) {
            for (int x = 0; x < 320; ++x) {
                // Bitmap rows count down from the top while canvas heights count up, so row 0
                // becomes y = 179.
                const Rect spot = Rect::FromSize(ToVec2({x, 179 - y}), {1, 1});
                if (picture.At(x, y) != picture.At(0, 0)) inked = spot.Union(inked.value_or(spot));
            }
        }
        // A picture of one colour gives an empty rectangle.
        return inked.value_or(Rect{});
    }
};

TEST_F(LayoutHelpers, APictureIsAlignedByWhatCanBeSeenOfIt) {
    Show(
        R"({"size": [200, 140], "children": [{"name": "Glow", "size": [100, 100], "image": "items/carrot", "ImageAlignComponent": {}}]})");
    The<ImageAlignComponent>("Glow").Align(Alignment::TopRight);
    // The parent is 200 by 140 around the middle of the screen, so its top right corner is at
    // (260, 160).
    EXPECT_LT((Inked().Max - Vec2{260, 160}).Length(), 2.5);
    // The image's own rectangle must miss that corner, which shows that its transparent margin was
    // left out of the alignment.
    EXPECT_GT((The<CanvasRect>("Glow").WorldBounds().Max - Vec2{260, 160}).Length(), 2.5);
    The<ImageAlignComponent>("Glow").Align(Alignment::BottomLeft);
    EXPECT_LT((Inked().Min - Vec2{60, 20}).Length(), 2.5);
}

TEST_F(LayoutHelpers, AFlatCurveOnlyRaisesATextAndHoldsForTheNextOne) {
    Show(R"({"name": "Title", "size": [200, 40], "literal": "HELLO",
             "RichTextCurvingTool": {"enabled": false, "VertexCurve": [{"Value": 2}], "CurveScale": 15}})");
    // Measured while the curving is off, as the reference for the raised text.
    const Rect straight = Inked();
    The<Label>("Title").SetText("BYE");
    // Switched on while another text is shown, so the curve has to be applied afresh when "HELLO"
    // returns.
    The<RichTextCurvingTool>("Title").SetEnabled(true);
    The<Label>("Title").SetText("HELLO");
    // The curve is 2 throughout and is multiplied by the scale of 15, so each letter rises by 30
    // and none is distorted.
    EXPECT_EQ(Inked(), Rect::FromSize(straight.Min + Vec2{0, 30}, straight.Size()));
}

TEST_F(LayoutHelpers, LettersStandOnAnArcAroundThePivot) {
    Show(R"({"name": "Title", "size": [200, 40], "literal": "H", "RichTextCurvingToolByRadius": {"m_radius": 50}})");
    // A single letter stands at the top of the circle, its foot one radius above the pivot.
    EXPECT_NEAR(Inked().Min.Y, Middle.Y + 50, 1);
    EXPECT_NEAR(Inked().Centre().X, Middle.X, 1);

    // The outer letters of five stand 36 degrees from the top.
    The<Label>("Title").SetText("HHHHH");
    // The cosine of 36 degrees is 0.81, and the tilt lowers a corner of the outer letters by about
    // 3 more.
    EXPECT_NEAR(Inked().Min.Y, Middle.Y + 50 * 0.81 - 3, 2.5);
    EXPECT_NEAR(Inked().Centre().X, Middle.X, 1.5);
}

TEST_F(LayoutHelpers, TextsAreJoinedByAFormat) {
    Show(R"({"name": "A", "literal": "Mode"}, {"name": "B", "literal": "On"}, {"name": "Both", "literal": ""})");
    TextCollectionsLocaleAdapter adapter{{&The<Label>("A"), &The<Label>("B")}, &The<Label>("Both")};
    adapter.CallUpdate();
    EXPECT_EQ(The<Label>("Both").Text(), "Mode: On");
    adapter.FormatString = "{0} {2}";
    // There are two source labels, so "{2}" has nothing to refer to and must not pass silently.
    EXPECT_THROW(adapter.CallUpdate(), std::logic_error);
}

TEST_F(LayoutHelpers, AStillCopyLooksTheSameUnderAnotherParentAndDoesNothing) {
    Show(R"({"name": "Frame", "size": [300, 120], "scale": 0.5, "at": [30, 20], "children": [
              {"name": "Buy", "use": "Common/GreenButton", "margins": 10, "literal": "Buy",
               "children": [{"name": "Mark", "at": [0, 100], "Image": {}}]}]},
            {"name": "Layer", "at": [-50, 0], "scale": 2})");
    // Hidden for the measurement, because the copy is made without it.
    Named("Mark").SetActive(false);
    const Rect original = Inked();
    // Shown again before copying, so that it is missing from the copy on account of the list and
    // not because it was inactive.
    Named("Mark").SetActive(true);

    const std::vector<Ref<SceneObject>> leftOut{&Named("Mark")};
    // The frame is scaled by 0.5 and the new parent by 2, so the copy has to make up for both
    // scale and position.
    SceneObject& copy = StillCopyOf(Named("Buy"), Named("Layer"), leftOut);
    EXPECT_EQ(copy.FindInChildren<Button>(), nullptr);

    bool isClicked = false;
    Named("Frame").FindInChildren<Button>()->AddListener([&] { isClicked = true; });
    // The copy lies over the original and has to let the tap through to it.
    Tap(copy.WorldPosition());
    EXPECT_TRUE(isClicked);
    // With the original gone from the screen, only the copy is left to be measured.
    Named("Frame").SetActive(false);
    EXPECT_EQ(Inked(), original);
}

}  // namespace
}  // namespace Ombrel::Engine
