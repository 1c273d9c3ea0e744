/*
 * Drives a horizontal list that shows many entries through a pool of seven views, together with
 * its extensions for appearing, expanding, hiding, dragging out and focusing. A test card reports
 * the calls it gets to one shared string, and the tests compare that string, the content position
 * and the bounds of cards on screen. The content position is 0 at the start and falls as the row
 * moves on, down to the viewport width minus the content width. Positions are in a canvas of 1600
 * by 900 whose units equal pixels, so they can be worked out by hand.
 */
#include "ui/components/engine/scrolling/customizable_scroll.h"

#include "kit/canvas/opacity_group.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "kit/scene/templates/component_types.h"
#include "support/canvas_test.h"
#include "ui/components/engine/dragging/item_drag_helper.h"
#include "ui/components/engine/highlights/focused_scroll_element_component.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/components/engine/scrolling/drag_items_extension.h"
#include "ui/components/engine/scrolling/expand_items_extension.h"
#include "ui/components/engine/scrolling/hide_items_extension.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;

// Shared by all cards, since the list creates them from a template; the fixture clears it before
// each test.
std::string cardsHeard;

// Takes part in every extension by implementing all their interfaces, and records what it is told
// as "entry:what ".
struct TellingCard : Item, IAppearableItem, IExpandableItem, IHideableItem, IScrollElementHighlighter {
    // A view that is not placed stays silent, so the record holds only calls to cards that show an
    // entry.
    void Tell(std::string_view what) { cardsHeard += IsPlaced() ? Format("{0}:{1} ", UserData<int>(), what) : ""; }

    void UpdateComponents() override {
        ++Fills;
        // The name follows the entry, not the view, so tests can find "card1" whichever view shows
        // it.
        Object().SetName(Format("card{0}", UserData<int>()));
        ReceivedFromPool.Fire(*this);
    }
    void ClearItemData() override {
        // The data is cleared before the pool event fires, so listeners meet a card that has
        // already let go of its entry.
        Item::ClearItemData();
        PutIntoPool.Fire(*this);
    }
    void Appear() override { Tell("appear"); }
    void Disappear() override { Tell("disappear"); }
    void Expand() override { Tell("expand"); }
    void Collapse() override { Tell("collapse"); }
    void Hide() override { Tell("hide"); }
    void SetFocus(bool value, bool, bool) override { IsFocused = value; }
    void RemoveFocus() override { IsFocused = false; }
    void HandleUnfocusedItem(float offset) override { Tell(Format("{0}", offset)); }

    int Fills = 0;
    bool IsFocused = false;
};
COMPONENT(TellingCard)

/// A viewport of 1500 pixels, from x = 50, with the usual cards of 400.
class CardRow : public CanvasTest {
protected:
    CardRow() : CanvasTest(1600, 900) { cardsHeard.clear(); }

    static constexpr Vec2 Centre{800, 450};

    // The extensions are pasted in among the fields of the row, so a non-empty string has to end
    // with a comma. Doubled braces are literal ones for Format.
    CustomizableScroll& ShowRow(int count, const std::string& extensions = "", float width = 400) {
        Make(Format(R"({{"Canvas": {{"_referenceSize": [1600, 900]}}, "children": [
            {{"use": "Common/Lists/CardRow", "size": [1500, 300], {0}
              "CustomizableScroll": {{"itemWidth": {1}, "itemsCapacity": 7}},
              "change": {{"Card": {{"size": [1, 200], "Image": {{}}, "TellingCard": {{}}, "ItemDragHelper": {{}},
                                   "ItemExpandHelper": {{}}, "ItemHideHelper": {{}} }} }} }} ]}})",
                    extensions, width));
        CustomizableScroll& row = The<CustomizableScroll>("Row");
        row.SetData(std::views::iota(0, count));
        Step();
        return row;
    }

    std::vector<int> Shown() {
        std::vector<int> shown;
        for (const Item* card : The<CustomizableScroll>("Row").GetPlacedItems()) shown.push_back(card->UserData<int>());
        // Sorted, so the tests do not depend on the order in which views were placed.
        std::ranges::sort(shown);
        return shown;
    }

    Rect BoundsOf(int entry) {
        return The<CustomizableScroll>("Row").GetItem(entry)->Object().Get<CanvasRect>()->WorldBounds();
    }

    Subscriptions listening;
};

TEST_F(CardRow, GivesItsFewViewsToTheEntriesInSightAlsoWhenOneStartsOnTheEdge) {
    CustomizableScroll& row = ShowRow(10);
    // Cards start at x = 50, 450, 850 and 1250; the next would start at 1650, beyond the
    // viewport's end at 1550.
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(BoundsOf(1), (Rect{{450, 350}, {850, 550}}));

    row.SetTo(-150);
    // A small move keeps card 1 on its view without filling it again.
    EXPECT_EQ(static_cast<TellingCard*>(row.GetItem(1))->Fills, 1);

    row.SetToIndex(9);
    // The position is set as asked, 9 times 400, even though that is past the end. The row then
    // springs back to 1500 - 4000 = -2500.
    EXPECT_EQ(row.ContentX(), -3600);
    Pass(2);
    EXPECT_EQ(row.ContentX(), -2500);
    EXPECT_THAT(Shown(), ElementsAre(6, 7, 8, 9));
    EXPECT_EQ(row.GetFirstIndex(), 6);
    // At -2500 card 8 spans 750 to 1150 and so covers the middle at 800.
    EXPECT_EQ(row.GetCenterItem()->UserData<int>(), 8);
    EXPECT_EQ(row.GetItems().size(), 7u);
}

TEST_F(CardRow, LeavesEntriesBlankWhenThePoolRunsOut) {
    ShowRow(10, "", 100);
    // Fifteen cards of 100 would fit, but there are seven views, and they go to the first entries.
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6));
}

TEST_F(CardRow, StartsNewDataAtRestAndCentresAShortRow) {
    CustomizableScroll& row = ShowRow(10);
    std::string heard;
    listening += row.OnDataChange.On([&] { heard += "data "; });
    listening += row.OnFirstIndexChange.On([&](int index) { heard += Format("{0} ", index); });
    row.SetToIndex(3);
    row.SetData(std::vector{7, 8, 9});
    // Three cards take 1200 of 1500, and half of the remaining 300 goes on each side.
    EXPECT_EQ(row.ContentX(), 150);
    EXPECT_THAT(Shown(), ElementsAre(7, 8, 9));

    Drag(Centre, Centre - Vec2{100, 0});
    Pass(2);
    EXPECT_EQ(row.ContentX(), 150);

    row.SetData(std::vector<int>{});
    EXPECT_THAT(Shown(), testing::IsEmpty());
    EXPECT_EQ(row.ContentWidth(), 0);
    // The data event comes before the new first index, and an empty list reports -1.
    EXPECT_EQ(heard, "3 data 0 data -1 ");
}

TEST_F(CardRow, ResistsMoreTheFurtherItIsPulledPastItsStart) {
    CustomizableScroll& row = ShowRow(10);
    PointerDown({100, 450});
    // The pull follows 400 * (1 - e^(-d / 400)), so a finger that has moved 400 * ln 2, about 277,
    // shifts the row by 200. There the slope is one half, which is why 2 more pixels add 1.
    PointerMove({100 + 400 * std::log(2.f), 450});
    EXPECT_NEAR(row.ContentX(), 200, 0.1);
    PointerMove({102 + 400 * std::log(2.f), 450});
    EXPECT_NEAR(row.ContentX(), 201, 0.1);

    // Ends the drag under the finger: the later move is ignored and the row returns to its start.
    row.SetInteractable(false);
    PointerMove({1500, 450});
    Pass(2);
    EXPECT_EQ(row.ContentX(), 0);
}

TEST_F(CardRow, CoastsAsFarAtEveryFrameRateAndReportsOnce) {
    CustomizableScroll& row = ShowRow(50);
    int rests = 0;
    listening += row.OnScrollComplete.On([&] { ++rests; });
    for (const int rate : {10, 30, 60, 240}) {
        SCOPED_TRACE(rate);
        row.SetTo(0);
        Step(2);
        rests = 0;

        // 2000 units a second for 0.4 s, then the way down to 100 a second at a friction of 5.
        Gesture finger{.Delta = {-2000.f / static_cast<float>(rate), 0}};
        row.View().OnDragStart(finger);
        // The same 0.4 s at each rate, from 4 frames at 10 a second to 96 at 240, which moves the
        // row by 800.
        for (int frame = 0; frame < rate * 4 / 10; ++frame) {
            row.View().OnDragMove(finger);
            Step(1, 1.0 / rate);
        }
        row.View().OnDragFinish(finger);
        // Slowing from 2000 to 100 at a friction of 5 takes ln(20) / 5, about 0.6 s, so after half
        // a second the row must still be moving.
        Step(rate / 2, 1.0 / rate);
        EXPECT_EQ(rests, 0);
        Step(rate, 1.0 / rate);
        EXPECT_NEAR(row.ContentX(), -800 - (2000 - 100) / 5, 1);
        EXPECT_EQ(rests, 1);
    }
}

TEST_F(CardRow, TheWheelBringsTheNextCardAndATouchpadsStrokeNoMoreOfThoseThatFillTheView) {
    CustomizableScroll& row = ShowRow(10, "", 1000);
    int rests = 0;
    listening += row.OnScrollComplete.On([&] { ++rests; });
    // Each case goes on from where the last one ended. Two whole notches bring two cards, while
    // forty small events, 16 notches in sum, count as one stroke and bring one.
    for (const auto& [notches, events, x] : {std::tuple{-2.f, 1, -2000.f}, {-0.4f, 40, -3000.f}, {1.f, 1, -2000.f}}) {
        rests = 0;
        for (int event = 0; event < events; ++event) {
            input.Post(WheelEvent{Centre, {0, notches}});
            Step();
        }
        Pass(1);
        EXPECT_EQ(row.ContentX(), x) << notches;
        EXPECT_EQ(rests, 1) << notches;
    }
}

TEST_F(CardRow, OfNarrowCardsFollowsATouchpadAsFarAsAnyList) {
    CustomizableScroll& row = ShowRow(10);
    // A whole notch still moves by a card of 400, but fractions add up at 90 a notch: eight times
    // 0.25 gives 180, from -400 to -580. The last case adds two cards, to -1380.
    for (const auto& [notches, events, x] : {std::tuple{-1.f, 1, -400.f}, {-0.25f, 8, -580.f}, {-2.f, 1, -1380.f}}) {
        for (int event = 0; event < events; ++event) {
            input.Post(WheelEvent{Centre, {0, notches}});
            Step();
        }
        Pass(1);
        EXPECT_EQ(row.ContentX(), x) << notches;
    }
}

TEST_F(CardRow, CentresAnEntryWithinItsEndsUntilAFingerTakesOver) {
    CustomizableScroll& row = ShowRow(10);
    // Entry 5 has its middle at 2200, and 750 - 2200 = -1450. Entry 10 does not exist and leaves
    // the row alone; entries 0 and 9 would need 550 and -3050 and are held at the ends.
    for (const auto& [index, x] : {std::pair{5, -1450}, {10, -1450}, {0, 0}, {9, -2500}}) {
        row.SetToIndexCentred(index);
        EXPECT_EQ(row.ContentX(), x) << index;
    }

    int arrivals = 0;
    row.ScrollToIndexCentred(5, [&] { ++arrivals; });
    EXPECT_EQ(row.DestContentX(), -1450);
    Pass(0.5);
    EXPECT_EQ(row.ContentX(), -1450);
    row.ScrollToIndexCentred(10, [&] { ++arrivals; });
    row.ScrollToIndexCentred(0, [&] { ++arrivals; });
    Drag(Centre, Centre - Vec2{40, 0}, 2);
    Pass(1);
    // Only the first scroll arrived: entry 10 does not exist, and the finger broke off the way to
    // entry 0.
    EXPECT_EQ(arrivals, 1);

    row.SetData(std::vector{1});
    row.ScrollToIndexCentred(0, [&] { ++arrivals; });
    // The single card is already centred, so the callback runs at once, without a frame.
    EXPECT_EQ(arrivals, 2);
    // Waiting for an entry that does not exist must finish immediately, or the awaiting coroutine
    // would hang.
    EXPECT_TRUE([](CustomizableScroll& list) -> Task<> { co_await list.ScrollToIndex(5); }(row).IsDone());
}

TEST_F(CardRow, ComesToRestAtTheEndOfTenThousandCards) {
    CustomizableScroll& row = ShowRow(10'000);
    row.SetToIndex(9'999);
    // The content is 4,000,000 wide, where neighbouring 32-bit floats lie 0.25 apart. At 240
    // frames a second the last steps of a spring can be smaller than that, and the row must come
    // to rest all the same.
    Step(600, 1.0 / 240);
    EXPECT_FALSE(row.View().IsMoving());
    EXPECT_EQ(Shown().back(), 9'999);
}

TEST_F(CardRow, HasItsCardsAppearFromLeftToRight) {
    CustomizableScroll& row = ShowRow(20, R"("AppearExtension": {"appearOnStart": false, "appearItemsDelay": 0.2},)");
    row.SetToIndex(2);
    The<AppearExtension>("Row").Disappear();
    The<AppearExtension>("Row").Appear();
    Pass(0.4);
    // At -800 card 1 ends exactly on the viewport's left edge at x = 50 and still counts as
    // placed, so it comes first.
    EXPECT_EQ(cardsHeard, "1:appear 2:appear ");
    Pass(1);
    EXPECT_EQ(cardsHeard, "1:appear 2:appear 3:appear 4:appear 5:appear ");
}

TEST_F(CardRow, ExpandsOneCardInTheMiddleAndHandsThatOnAfterADrag) {
    CustomizableScroll& row = ShowRow(8, R"("ExpandItemsExtension": {},)");
    auto& expansion = The<ExpandItemsExtension>("Row");
    expansion.Expand(0);
    Pass(0.5);
    row.GetItem(1)->Object().Get<ItemExpandHelper>()->Expand();
    Pass(0.5);
    // Expanding through the card's own helper goes through the extension too, which collapses the
    // card that was open.
    EXPECT_EQ(cardsHeard, "0:expand 1:expand 0:collapse ");
    EXPECT_EQ(BoundsOf(1), Rect::Around(Centre, {1140, 200}));
    EXPECT_EQ(BoundsOf(0).Width(), 400);

    PointerDown({1400, 450});
    // Card 1 spans 230 to 1370, so card 2 starts at 1370. Moved by 800 it spans 570 to 970, covers
    // the middle at 800 and takes over the expansion.
    PointerMove({600, 450});
    Pass(0.5);
    PointerUp({600, 450});
    Pass(1);
    EXPECT_THAT(expansion.GetExpandedItemIndexes(), ElementsAre(2));
    EXPECT_EQ(BoundsOf(2).Centre(), Centre);

    // New data in the middle of a change.
    expansion.Collapse(2);
    Step(2);
    row.SetData(std::vector{1, 2});
    Pass(1);
    // Two plain cards of 400; the interrupted collapse must leave no extra width behind.
    EXPECT_EQ(row.ContentWidth(), 800);
}

TEST_F(CardRow, ClosesTheGapOfHiddenCards) {
    CustomizableScroll& row = ShowRow(8, R"("HideItemsExtension": {}, "ExpandItemsExtension": {},)");
    auto& hiding = The<HideItemsExtension>("Row");
    // Eight entries share seven views, so card 7 has to be brought into sight before its helper
    // can be reached.
    row.SetToIndexCentred(7);
    row.GetItem(7)->Object().Get<ItemHideHelper>()->Hide();
    hiding.Hide(6);
    hiding.Hide(6);
    // Card 7 is already hidden, so this must not expand it; the record below has no "7:expand".
    The<ExpandItemsExtension>("Row").Expand(7);
    Pass(0.45);

    EXPECT_EQ(cardsHeard, "7:hide 6:hide ");
    EXPECT_THAT(hiding.GetShownItemIndexes(), ElementsAre(0, 1, 2, 3, 4, 5));
    EXPECT_EQ(Shown().back(), 5);
    // The six cards left are 2400 wide, and the row has followed its new end, so card 5 closes
    // flush with the viewport.
    EXPECT_EQ(BoundsOf(5).Max.X, 1550);
}

TEST_F(CardRow, LetsACopyOfACardBeDraggedOutAndScrollsOtherwise) {
    struct AllButOne : IDraggableInfoProvider {
        bool CheckIfDraggable(const ItemDragHelper& card) const override { return card.Object().Name() != "card2"; }
    };
    // Starts empty, so the provider is in place before any card is filled.
    CustomizableScroll& row =
        ShowRow(0, R"("DragItemsExtension": {"_scrollBorderRect": ".", "_shouldDragDirectionBeLimited": true},)");
    auto& dragging = The<DragItemsExtension>("Row");
    dragging.SetDraggableInfoProvider(std::make_shared<AllButOne>());
    listening += dragging.OnItemDraggedOut.On([&](const ItemDragHelper& card) {
        cardsHeard += card.Object().Name();
        // Destroys the copy from inside the event that reports it, which the extension has to
        // withstand.
        dragging.DestroyAllClones();
    });
    row.SetData(std::views::iota(0, 10));
    Step();

    const Vec2 card{650, 450};
    // The first way rises at about 50 degrees and takes a copy, the second at about 30 and
    // scrolls. The third is almost straight up, but the provider refuses card 2, so the row
    // scrolls instead.
    for (const auto& [from, way, isCopied] :
         {std::tuple{card, Vec2{-64, 77}, true}, {card, {-87, 50}, false}, {{1050, 450}, {-10, 100}, false}}) {
        PointerDown(from);
        PointerMove(from + way);
        const SceneObject* copy = root.FindBelow("DraggedCard");
        EXPECT_EQ(copy != nullptr, isCopied);
        EXPECT_EQ(row.ContentX() == 0, isCopied);
        if (copy) {
            EXPECT_EQ(copy->Get<CanvasRect>()->WorldBounds().Centre(), from + way);
            // The copy is drawn at 1.2 times the card's 400.
            EXPECT_NEAR(copy->Get<CanvasRect>()->WorldBounds().Width(), 480, 0.1);
            // Without an Item the copy cannot be taken for one of the list's views, while the
            // original stays in its place, invisible.
            EXPECT_EQ(copy->Get<Item>(), nullptr);
            EXPECT_EQ(The<OpacityGroup>("card1").Alpha(), 0);
        }
        PointerUp(from + way);
        Pass(1);
        EXPECT_EQ(root.FindBelow("DraggedCard"), nullptr);
        row.SetTo(0);
        Step();
    }

    Drag(card, card + Vec2{0, 400});
    // The row's rectangle reaches from y = 300 to 600. Only this drag, up to 850, leaves it, so
    // the earlier drops reported nothing.
    EXPECT_EQ(cardsHeard, "card1");
    EXPECT_EQ(The<OpacityGroup>("card1").Alpha(), 1);
}

TEST_F(CardRow, KeepsAFocusOnItsEntryWhicheverViewShowsIt) {
    CustomizableScroll& row = ShowRow(20);
    const auto focused = [&] {
        std::string names;
        for (const TellingCard* card : root.FindAllInChildren<TellingCard>())
            names += card->IsFocused ? card->Object().Name() : "";
        return names;
    };
    FocusedScrollElementComponent focus(row);
    focus.Highlight("card1", root.FindAllInChildren<TellingCard>());
    Step(7);
    EXPECT_EQ(focused(), "card1");
    // Neighbours are pushed away from the focused card, to the left with a negative offset, and
    // less the further off they are.
    EXPECT_EQ(cardsHeard, "0:-20 2:10 3:6 ");

    row.SetToIndex(10);
    // Card 1 is out of sight, and the view that showed it must not carry the focus to another
    // entry.
    EXPECT_EQ(focused(), "");
    row.SetToIndex(2);
    EXPECT_EQ(focused(), "card1");
    focus.TryKillHighlight();
    EXPECT_EQ(focused(), "");

    focus.Highlight("card2", root.FindAllInChildren<TellingCard>());
    // Disposed before a frame has passed, so nothing that the highlight had still to do may focus
    // a card later.
    focus.Dispose();
    Step(7);
    EXPECT_EQ(focused(), "");
}

}  // namespace
}  // namespace Ombrel::Engine
