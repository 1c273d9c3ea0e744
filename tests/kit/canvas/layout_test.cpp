/*
 * Checks layout in two stages: first the bare arithmetic that turns claims into rectangles, then
 * whole views, where sizes pass between parents and children. The view tests also fix when layout
 * runs, either at once on request or with the next frame, and that untouched groups are left
 * alone.
 */
#include "kit/canvas/label.h"
#include "kit/canvas/layout/layout_group.h"
#include "support/canvas_test.h"

namespace Ombrel::Kit {
namespace {

using Layout = CanvasTest;

TEST(Arrangement, PlacesItems) {
    struct Case {
        const char* Name;
        Arrangement Plan;
        std::vector<Claim> Claims;
        std::vector<Rect> Places;
    };
    const Claim item{{20, 10}};
    // Y grows upwards. In the centred row 20 + 10 + 20 leaves 50 free, so it starts at 25. In the
    // growing row the 80 beside the fixed item are shared 1 to 3 as 20 and 60, whatever widths the
    // growing items claim. In the grid 20 + 60 + 20 just fills 100, so the third item starts a new
    // row.
    const Case cases[] = {
        {"centred row", {.Gap = {10, 0}}, {item, item}, {{{25, 45}, {45, 55}}, {{55, 45}, {75, 55}}}},
        {"stretched column",
         {.Direction = Flow::Column, .Gap = {0, 4}, .Padding = {5, 2}, .Align = Alignment::Top, .Stretches = true},
         {item, item},
         {{{5, 88}, {95, 98}}, {{5, 74}, {95, 84}}}},
        {"growing",
         {.Align = Alignment::Bottom},
         {{{99, 10}, 1}, item, {{0, 10}, 3}},
         {{{0, 0}, {20, 10}}, {{20, 0}, {40, 10}}, {{40, 0}, {100, 10}}}},
        {"a size of minus the gap leaves no trace",
         {.Gap = {10, 0}, .Align = Alignment::BottomLeft},
         {{{-10, 10}}, item},
         {{{0, 0}, {-10, 10}}, {{0, 0}, {20, 10}}}},
        {"grid of as many as fit",
         {.Direction = Flow::Grid, .Gap = {60, 5}, .Align = Alignment::TopLeft},
         {item, item, item},
         {{{0, 90}, {20, 100}}, {{80, 90}, {100, 100}}, {{0, 75}, {20, 85}}}},
    };
    for (const Case& test : cases)
        EXPECT_EQ(test.Plan.Arrange(test.Claims, {{0, 0}, {100, 100}}), test.Places) << test.Name;
}

TEST_F(Layout, CountsOnlyChildrenThatTakePartAndCanBeReadAtOnceOnAHiddenView) {
    Show(R"({"name": "Row", "active": false, "layout": "row", "gap": 5, "fit": "Both", "children": [
        {"size": [10, 10]}, {"name": "Doomed", "size": [20, 10]}, {"size": [40, 10], "active": false},
        {"size": [80, 80], "LayoutItem": {"_isIgnored": true}},
        {"name": "Inner", "layout": "column", "fit": "Both", "children": [{"size": [7, 8]}, {"size": [3, 8]}]}]})");
    Named("Doomed").Destroy();
    LayoutRule::ApplyNow(Named("Row"));

    // Only the first item and Inner count: 10 + 5 + 7 is 22 wide, and the two eights in Inner make
    // 16. Inner's centre lies at 11 - 3.5 = 7.5 from the middle of the row.
    EXPECT_EQ(The<CanvasRect>("Row").Size(), (Vec2{22, 16}));
    EXPECT_EQ(Named("Inner").LocalPosition(), (Vec2{7.5f, 0}));
}

TEST_F(Layout, CarriesWidthsDownAndHeightsUpWithinOneFrame) {
    Show(
        R"({"name": "Column", "size": [101.3, 0], "layout": "column", "fit": "Height", "LayoutGroup": {"_stretches": true},
        "children": [{"name": "Text", "literal": "one", "fit": "Height", "Label": {"_wraps": true}}, {"size": [1, 6]}]})");
    EXPECT_NEAR(The<CanvasRect>("Column").Size().Y, 30, 0.1);

    The<Label>("Text").SetText("harvest harvest harvest");
    Step();
    // Three lines of 24 and the item of 6 make 78, where one line made 30. The text can only wrap
    // once it has its width from the column, and the column needs the resulting height in the same
    // frame.
    EXPECT_NEAR(The<CanvasRect>("Column").Size().Y, 78, 0.1);
}

TEST_F(Layout, RedoesOnlyWhatChanged) {
    Show(R"({"layout": "row", "children": [{"name": "Still", "size": [10, 10]}]},
            {"layout": "row", "children": [{"name": "First", "size": [10, 10]}, {"name": "Second", "size": [10, 10]}]})");
    Named("Still").SetLocalPosition({7, 7});
    Named("First").SetActive(false);
    Step();

    EXPECT_EQ(Named("Second").LocalPosition(), Vec2{});
    // Nothing in this row changed its claim, so the position set by hand stays. A pass over all
    // groups would have put it back.
    EXPECT_EQ(Named("Still").LocalPosition(), (Vec2{7, 7}));
}

}  // namespace
}  // namespace Ombrel::Kit
