/*
 * Plays pointer, wheel and code-driven scrolling on a real scroll view and checks where its
 * content ends up in the world. The view covers x from 110 to 210 and y from 40 to 140, which is
 * where the expected bounds come from. Offsets count from the top of the content, while a position
 * of 1 is the top and 0 the bottom.
 */
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/canvas/scrolling/scroll_bar.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "support/canvas_test.h"

namespace Ombrel::Kit {
namespace {

class Scrolling : public CanvasTest {
protected:
    /// A view of 100 x 100 on content of this height.
    ScrollView& ShowScroll(float height) {
        Show(R"({"use": "Common/ScrollView", "size": [100, 100]})");
        The<CanvasRect>("Content").SetHeight(height);
        Step();
        listening += The<ScrollView>("Scroll").CameToRest.On([this] { ++rests; });
        return The<ScrollView>("Scroll");
    }

    /// Entries of 40 x 20 with gaps of 10, in a view of 100 x 100. Each view is named after its entry.
    RecyclingList& ShowList(const std::string& scrollFields, const std::string& listFields) {
        Show(R"({"use": "Common/ScrollView", "size": [100, 100], "ScrollView": {)" + scrollFields +
             R"(}, "RecyclingList": {"_sample": "Row", "_gap": [10, 10], )" + listFields +
             R"(}, "change": {"Content": {"children": [{"name": "Row", "size": [40, 20]}]}}})");
        RecyclingList& list = The<RecyclingList>("Scroll");
        // Naming a view after its entry lets the tests look entries up by number. The new name on
        // release keeps a spare view from being found under its old number.
        listening += list.Bound.On([](SceneObject& view, int index) { view.SetName(std::to_string(index)); });
        listening += list.Unbound.On([](SceneObject& view, int) { view.SetName("Spare"); });
        return list;
    }

    int rests = 0;
    Subscriptions listening;
};

TEST_F(Scrolling, FollowsTheFingerCoastsAndComesToRestOnce) {
    ScrollView& scroll = ShowScroll(2000);
    PointerDown({160, 50});
    PointerMove({160, 70});
    PointerMove({160, 90});
    EXPECT_EQ(The<CanvasRect>("Content").WorldBounds().Max.Y, 140 + 40);

    PointerUp({160, 90});
    const float foreseen = scroll.RestingOffset().Y;
    Pass(4);
    // The finger moved the content by only 40, so more than 100 must come from the speed at its
    // release.
    EXPECT_GT(foreseen, 100);
    EXPECT_NEAR(scroll.Offset().Y, foreseen, 5);

    const std::int64_t drawn = stage.FramesDrawn();
    // A glide to the place where the view already rests must neither announce a second rest nor
    // cause a new frame to be drawn.
    scroll.GlideTo(scroll.Offset(), 0.3f);
    Pass(1);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(stage.FramesDrawn(), drawn);
}

TEST_F(Scrolling, ResistsBeyondItsEndsAndSpringsBack) {
    ScrollView& scroll = ShowScroll(300);
    Drag({160, 130}, {160, 10});
    // The finger pulls the content 120 beyond its upper end, but it gives way by less than 40.
    EXPECT_THAT(scroll.Offset().Y, testing::AllOf(testing::Lt(-10), testing::Gt(-40)));
    Pass(2);
    EXPECT_EQ(scroll.Offset().Y, 0);
    EXPECT_EQ(rests, 1);
}

TEST_F(Scrolling, ObeysCodeWheelAndBar) {
    ScrollView& scroll = ShowScroll(500);
    scroll.SetPosition({0, 0});
    EXPECT_EQ(The<CanvasRect>("Content").WorldBounds().Min.Y, 40);

    input.Post(WheelEvent{Middle, {0, 2}});
    Pass(1);
    // Content of 500 in a view of 100 leaves 400 to scroll. From the bottom, two notches of the
    // wheel go back by 180.
    EXPECT_EQ(scroll.Offset().Y, 220);

    Drag(Named("Handle").WorldPosition(), {221, 179});
    EXPECT_EQ(scroll.Position().Y, 1);

    scroll.SetDraggable(false);
    Drag({160, 50}, {160, 130});
    EXPECT_EQ(scroll.Offset().Y, 0);

    scroll.SetPosition({0, 0});
    The<CanvasRect>("Content").SetHeight(100);
    Step();
    EXPECT_EQ(scroll.Offset().Y, 0);
    EXPECT_FALSE(The<ScrollBar>("ScrollBar").IsNeeded());
}

TEST_F(Scrolling, AGridOfAnyLengthHasViewsOnlyForWhatIsInSight) {
    RecyclingList& list = ShowList("", R"("_lanes": 0)");
    list.SetCount(100'001);
    // Two entries of 40 and a gap fill 90 of the width, so there are two lanes. Rows begin at 0,
    // 30, 60 and 90, and the fourth still shows in part, which makes 8 views.
    EXPECT_THAT(list.ShownViews(), testing::SizeIs(8));
    EXPECT_EQ(The<CanvasRect>("3").WorldBounds(), (Rect{{165, 90}, {205, 110}}));

    list.ScrollTo(100'000);
    EXPECT_EQ(The<CanvasRect>("100000").WorldBounds(), (Rect{{115, 40}, {155, 60}}));
    EXPECT_EQ(list.ViewOf(3), nullptr);
    // The children are the sample row and the same 8 views. The last row has one entry, so 7 of
    // them are in use at this end.
    EXPECT_THAT(Named("Content").Children(), testing::SizeIs(1 + 8));

    list.SetCount(3);
    EXPECT_THAT(list.ShownViews(), testing::ElementsAre(&Named("0"), &Named("1"), &Named("2")));
    EXPECT_EQ(The<CanvasRect>("0").WorldBounds().Max.Y, 140);
}

TEST_F(Scrolling, ACarouselSnapsAnEntryToItsMiddleAndMayGoWhileItMoves) {
    RecyclingList& list =
        ShowList(R"("_isHorizontal": true, "_isVertical": false)", R"("_snaps": true, "_padding": 30)");
    list.SetCount(50);
    PointerDown({200, 90});
    PointerMove({110, 90});
    Pass(1);
    PointerUp({110, 90});
    Pass(1);
    // Entries are 50 apart and the padding of 30 puts entry 0 in the middle at offset 0. A pull of
    // 90 is 1.8 entries, so entry 2 is the nearest.
    EXPECT_EQ(Named("2").WorldPosition(), Middle);

    list.ScrollTo(40, 0.5f, 1);
    Step();
    // The list goes in the middle of its glide, and the next step must cope with that. The
    // subscriptions in the fixture outlive it.
    Named("Scroll").Destroy();
    Step();
}

}  // namespace
}  // namespace Ombrel::Kit
