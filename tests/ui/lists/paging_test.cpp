/*
 * Drives lists and page carousels with simulated touches, wheel events and direct calls, then
 * checks where they come to rest. The Paging fixture loads a template onto a 1280 by 720 canvas,
 * fills Content with items and reads the scroll offset once movement has had time to end. With
 * items 120 wide, an offset divided by 120 gives the page. Carousel reuses that canvas and Swipe,
 * but builds pages that count the calls made to them. The index filter at the end needs no canvas
 * and runs as a plain table.
 */
#include "kit/canvas/controls/button.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "support/canvas_test.h"
#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"
#include "ui/components/engine/paging/ombrel_scroll_snap.h"
#include "ui/windows/engine/content/pagination_controller.h"

namespace Ombrel::Engine {
namespace {

class Paging : public CanvasTest {
protected:
    Paging() : CanvasTest(1280, 720) {}

    static constexpr Vec2 Centre{640, 360};

    void ShowOnScreen(const std::string& child) { Make(R"({"Canvas": {}, "children": [)" + child + "]}"); }

    /// Of items that are 120 wide.
    OmbrelScrollSnap& ShowList(int items, float visible, const std::string& more = "") {
        ShowOnScreen(
            Format(R"({{"use": "Common/Lists/PagedList", {0} "OmbrelScrollSnap": {{"ItemsVisibleAtOnce": {1}}}}})",
                   more, visible));
        for (int item = 0; item < items; ++item)
            Named("Content").AddChild("Item").Add<CanvasRect>().SetSize({120, 100});
        Step(2);
        return The<OmbrelScrollSnap>("List");
    }

    float RestingOffset() {
        // Gives a slide or snap three seconds to finish, since an earlier reading would catch the
        // list in motion.
        Pass(3);
        return The<ScrollView>("List").Offset().X;
    }

    // Covers the whole way in one jump and then holds the finger still, so the holding time alone
    // separates a flick from a slow drag. The frame count is cut to a whole number: 0.28 s at 15
    // frames a second is 4.2, so 4 frames or about 0.267 s.
    void Swipe(Vec2 way, double seconds, int rate) {
        PointerDown(Centre);
        PointerMove(Centre + way);
        Step(static_cast<int>(seconds * rate), 1.0 / rate);
        PointerUp(Centre + way);
    }
};

TEST_F(Paging, ArrowsStepAScreenUpToTheLastPage) {
    OmbrelScrollSnap& snap = ShowList(5, 2);
    EXPECT_EQ(The<CanvasRect>("List").Size().X, 240);
    EXPECT_FALSE(The<Button>("Previous").IsInteractable());
    // Five items take 600 and the window shows 240, so the offset can reach 360. The first tap
    // moves a full screen to 240, the second is cut short at 360 and the third changes nothing.
    for (const float offset : {240, 360, 360}) {
        Tap(Named("Next").WorldPosition());
        EXPECT_EQ(RestingOffset(), offset);
    }
    EXPECT_FALSE(The<Button>("Next").IsInteractable());

    // Steps by one item instead of a screen. Two calls with no frame between them must add up: 360
    // - 2 * 120 = 120.
    snap.PreviousItem();
    snap.PreviousItem();
    EXPECT_EQ(RestingOffset(), 120);

    // With a single item left the list shrinks to 120, and Next is hidden altogether instead of
    // just disabled.
    for (int item = 0; item < 4; ++item) Named("Content").Children().back()->Destroy();
    EXPECT_EQ(RestingOffset(), 0);
    EXPECT_EQ(The<CanvasRect>("List").Size().X, 120);
    EXPECT_FALSE(Named("Next").IsActive());
}

TEST_F(Paging, AListThatWasSwitchedOffUnderTheFingerComesBackOnItsPage) {
    OmbrelScrollSnap& snap = ShowList(20, 4);
    snap.ChangePage(2);
    Pass(3);
    PointerDown(Centre);
    PointerMove(Centre + Vec2{-50, 0});
    Step(2);
    // Makes sure the drag really left page 2, whose offset is 240; otherwise the final check would
    // pass without proving a return.
    ASSERT_GT(snap.ScrollRect().Offset().X, 240);
    snap.Object().SetActive(false);
    PointerUp(Centre);
    snap.Object().SetActive(true);
    EXPECT_EQ(RestingOffset(), 240);
}

TEST_F(Paging, AFlickTurnsAScreenAndASlowDragSnapsAtEveryFrameRate) {
    OmbrelScrollSnap& snap = ShowList(20, 4);
    struct Case {
        int From;
        float Way;
        double Seconds;
        int Page;
    };
    for (const int rate : {15, 30, 144}) {
        // Negative ways lead forward. Four items are in sight, so a flick turns four pages: 150 in
        // 0.28 s goes from 0 to 4, and the opposite flick from 6 to 2. Held for 0.45 s, the same
        // 150 is a drag of 1.25 items and snaps to 1; 100 in 0.1 s is too short for a flick. Both
        // halves land on the even page: 300 / 120 = 2.5 gives 2, and 420 / 120 = 3.5 gives 4.
        for (const Case& swipe : {Case{0, -150, 0.28, 4},
                                  {0, -150, 0.45, 1},
                                  {0, -100, 0.1, 1},
                                  {6, 150, 0.1, 2},
                                  {0, 150, 0.1, 0},
                                  {0, -300, 1, 2},
                                  {0, -420, 1, 4}}) {
            snap.ChangePage(swipe.From);
            Pass(3);
            Swipe({swipe.Way, 0}, swipe.Seconds, rate);
            EXPECT_EQ(RestingOffset(), swipe.Page * 120) << rate << " " << swipe.Way << " " << swipe.Seconds;
        }
    }
}

TEST_F(Paging, TheWalkToAnItemEndsWithThatItemInSight) {
    OmbrelScrollSnap& snap = ShowList(20, 4);
    // Twenty items with four in sight make 16 the last page, so item 19 and index 20, one past the
    // end, both rest there. The cases share one list, so item 5 is reached from either side.
    for (const auto& [item, page] : {std::pair{5, 5}, {8, 8}, {5, 5}, {19, 16}, {20, 16}, {0, 0}}) {
        snap.SpecificScreenCommand(item);
        EXPECT_EQ(RestingOffset(), page * 120) << item;
    }
}

TEST_F(Paging, TheLastPageCountsAlsoWhenItIsHalfAnItemAway) {
    // Seven items take 840 and the window 4.5 * 120 = 540, which puts the end at 300, or 2.5
    // pages. That end must count as page 3, with Next disabled.
    OmbrelScrollSnap& snap = ShowList(7, 4.5f);
    snap.NextScreen();
    EXPECT_EQ(RestingOffset(), 300);
    EXPECT_EQ(snap.CurrentPage(), 3);
    EXPECT_FALSE(The<Button>("Next").IsInteractable());
}

TEST_F(Paging, AVerticalListSnapsAfterAFlickAndAfterItsScrollBar) {
    ShowOnScreen(
        R"({"name": "List", "use": "Common/ScrollView", "change": {"Content": {"layout": "column", "fit": "Height"}},
                     "OmbrelScrollSnap": {"direction": "Vertical", "ItemsVisibleAtOnce": 3, "speed": 500}})");
    // The items keep their default size. A flick turns one screen of three and ends at 300, so
    // each is 100 high.
    for (int item = 0; item < 12; ++item) Named("Content").AddChild("Item").Add<CanvasRect>();
    Step(2);
    Swipe({0, 120}, 0.1, 30);
    Pass(2);
    EXPECT_EQ(The<ScrollView>("List").Offset().Y, 300);

    const Vec2 handle = Named("Handle").WorldPosition();
    // Moving the handle instead of the content must also end on a whole item, here 5 * 100.
    Drag(handle, handle - Vec2{0, 55});
    Pass(2);
    EXPECT_EQ(The<ScrollView>("List").Offset().Y, 500);
}

struct CountingPage : Component, IHorisontalScrollWithDotsElement {
    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override { ++Turns; }
    int Turns = 0;
};

class Carousel : public Paging {
protected:
    HorizontalScrollWithDots& ShowPages(int count, int first) {
        // Like a window that is about to pop up.
        ShowOnScreen(R"({"use": "Common/Lists/Carousel", "scale": 0})");
        auto& carousel = The<HorizontalScrollWithDots>("Carousel");
        HorizontalScrollWithDots::Params params;
        // Params holds plain pointers to components in the scene, so the pages have to exist
        // before SetupContent receives the list.
        for (int page = 0; page < count; ++page)
            params.List.push_back(&carousel.PagesParent().AddChild(Format("Page{0}", page)).Add<CountingPage>());
        carousel.Initialize();
        carousel.SetupContent(params, first);
        carousel.SelectElement(first, true);
        carousel.Object().SetLocalScale({1, 1});
        Step();
        return carousel;
    }
};

TEST_F(Carousel, ComesRoundAndObeysOnlyInstantChangesWhileItSlides) {
    HorizontalScrollWithDots& carousel = ShowPages(3, 2);
    carousel.OnNextButtonClick();
    // After the last page comes page 0, which must enter from Right as if the row simply went on.
    EXPECT_EQ(Named("Page0").WorldPosition(), Named("Right").WorldPosition());
    // The slide is still running, so this tap is ignored and the index ends at 0, not 1.
    Tap(Named("Dot1").WorldPosition());
    Pass(1);
    EXPECT_EQ(carousel.GetCurrentIndex(), 0);
    EXPECT_EQ(Named("Page0").WorldPosition(), Named("Focus").WorldPosition());
    EXPECT_FALSE(Named("Page2").IsActive());
    EXPECT_FALSE(The<Button>("Dot0").IsInteractable());

    carousel.OnPrevButtonClick();
    EXPECT_EQ(Named("Page2").WorldPosition(), Named("Left").WorldPosition());
    Step(2);
    // An instant change does cut into a slide: page 0 returns to Focus and page 2, already on its
    // way in, is switched off.
    carousel.SelectElement(0, true);
    Pass(1);
    EXPECT_TRUE(Named("Page0").IsActive());
    EXPECT_FALSE(Named("Page2").IsActive());
    EXPECT_EQ(Named("Page0").WorldPosition(), Named("Focus").WorldPosition());
    EXPECT_EQ(The<CountingPage>("Page0").Turns, 2);
}

TEST_F(Carousel, TurnsOnASwipeOfMoreThanAHundredPixelsAlsoOverAScrollingPage) {
    HorizontalScrollWithDots& carousel = ShowPages(3, 0);
    templates.Instantiate("Common/ScrollView", Named("Page0"));
    // With a full second per swipe only the distance matters: 100 is not enough, 101 is. The index
    // carries over, so the last case returns from 1 to 0.
    for (const auto& [way, page] : {std::pair{-100.f, 0}, {-101.f, 1}, {101.f, 0}}) {
        Swipe({way, 0}, 1, 30);
        Pass(1);
        EXPECT_EQ(carousel.GetCurrentIndex(), page) << way;
    }
}

TEST_F(Carousel, TurnsOnePageWithANotchOfTheWheelAndWithAWholeStrokeOfATouchpad) {
    HorizontalScrollWithDots& carousel = ShowPages(5, 0);
    // A stroke turns one page however much it adds up to: 40 events of -0.3 make -12, yet the
    // index goes only from 1 to 2. Three events of -0.1 make -0.3 and turn none. The pause after
    // each case separates the strokes.
    for (const auto& [notches, events, page] :
         {std::tuple{-1.f, 1, 1}, {-0.3f, 40, 2}, {-1.7f, 40, 3}, {-0.1f, 3, 3}, {0.2f, 40, 2}, {1.f, 1, 1}}) {
        for (int event = 0; event < events; ++event) {
            input.Post(WheelEvent{Centre, {0, notches}});
            Step();
        }
        Pass(1);
        EXPECT_EQ(carousel.GetCurrentIndex(), page) << notches;
    }
}

TEST_F(Carousel, OfOnePageHasNeitherDotsNorArrows) {
    ShowPages(1, 0);
    for (const auto* part : {"Dots", "Next", "Previous"}) EXPECT_FALSE(Named(part).IsActive()) << part;
    EXPECT_TRUE(Named("Page0").IsActive());
}

TEST(PaginationController, FiltersAnIndexByItsMode) {
    using enum PaginationBehaviourMode;
    // Each index asked for lies outside its list. A loop wraps it, so -11 of 5 becomes -11 + 15 =
    // 4; Clamped moves it to the nearest end, and Nothing hands it back as it is. Both of the
    // first two modes give 0 for an empty list.
    for (const auto& [mode, count, asked, index] : {std::tuple{CycledLoop, 5, 5, 0},
                                                    {CycledLoop, 5, -1, 4},
                                                    {CycledLoop, 5, -11, 4},
                                                    {CycledLoop, 0, 3, 0},
                                                    {Clamped, 5, 5, 4},
                                                    {Clamped, 5, -1, 0},
                                                    {Clamped, 0, 3, 0},
                                                    {Nothing, 5, 7, 7}}) {
        PaginationController<char> pages;
        pages.BuildPagination(std::vector<char>(count), mode);
        EXPECT_EQ(pages.NavigateIncrement(asked), index);
        EXPECT_EQ(pages.IsPossibleIndex(asked), mode != Clamped);
    }
}

}  // namespace
}  // namespace Ombrel::Engine
