/*
 * Plays out gestures on a list whose items can be lifted and dropped on a target, and checks the
 * order of the callbacks, the list's offset and the place of the item. Each item adds a word to
 * one string: "down" and "up" for the finger, "out" for being lifted, one word for how the drag
 * ended and "back" once it is home. The same press can turn into a scroll or a lift, so most tests
 * compare the whole string. The last test concerns a highlight that hops and needs no list.
 */
#include "ui/components/engine/dragging/hover_component.h"

#include "kit/canvas/scrolling/scroll_view.h"
#include "support/canvas_test.h"
#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"

namespace Ombrel::Engine {
namespace {

/// Twelve items in a list that shows five, 70 pixels up and down from y = 100, and a target above it.
class DragList : public CanvasTest {
protected:
    DragList() : CanvasTest(1280, 720) {}

    static constexpr Vec2 Third{640, 100};
    static constexpr Vec2 Target{900, 500};

    void Fill(const std::string& fields = R"("_dragBorderRect": "Target")", int count = 12) {
        Make(R"({"Canvas": {}, "children": [{"name": "Target", "size": [100, 100], "at": [260, 140]},
                 {"use": "Common/Lists/DragList", "at": [0, -260], "DraggableScrollView": {"_tipsController": null, )" +
             fields + "}}]}");
        for (int index = 0; index < count; ++index) {
            const auto finish = [this](HoverComponent& item, bool isForced) {
                // A forced end is told apart first, since the item may be over the target at that
                // moment as well.
                heard += isForced ? "taken " : item.InDroptargetRect ? "hit " : "missed ";
            };
            List()
                .AddItemToScroll(index != 3, {.OnTouchDown = [this] { heard += "down "; },
                                              .OnTouchUp = [this] { heard += "up "; },
                                              .OnDragStart = [this](bool) { heard += "out "; },
                                              .OnDragFinish = finish,
                                              .OnBackToPosition = [this](HoverComponent&) { heard += "back "; }})
                .SetName(std::to_string(index));
        }
        Step(2);
    }

    DraggableScrollView& List() { return The<DraggableScrollView>("List"); }
    Vec2 PlaceOf(std::string_view id) { return List().GetItemObject(id)->Object().WorldPosition(); }
    float Offset() { return The<ScrollView>("List").Offset().X; }

    std::string heard;
};

TEST_F(DragList, TellsADropFromAScrollHoweverFewMovesAGestureHas) {
    struct Case {
        Vec2 From, To;
        std::string Heard;
        float Offset;
    };
    Fill();
    // With one move the finger jumps straight to its goal, so the outcome must not depend on
    // passing through places in between.
    for (const int moves : {1, 3, 40}) {
        // Items stand 120 apart, with item 2 at x = 640. Going 50 up stays within the list's 70
        // and lifts nothing, 200 up lifts but misses, and 240 sideways scrolls by two items. The
        // last case presses item 3 at x = 760.
        for (const Case& drag : {Case{Third, Target, "down out up hit back ", 0},
                                 {Third, {640, 300}, "down out up missed back ", 0},
                                 {Third, {640, 150}, "down up missed back ", 0},
                                 {Third, {400, 200}, "down missed back up ", 240},
                                 {{760, 100}, {760, 500}, "down up ", 0}}) {
            SCOPED_TRACE(Format("{0} moves to {1}, {2}", moves, drag.To.X, drag.To.Y));
            List().SetScrollValue("0");
            Pass(2);
            // Cleared after the list has settled, so the record holds only this gesture.
            heard.clear();
            PointerDown(drag.From);
            for (int move = 1; move <= moves; ++move)
                PointerMove(Lerp(drag.From, drag.To, static_cast<float>(move) / static_cast<float>(moves)));
            Pass(0.5);
            PointerUp(drag.To);
            Pass(2);
            EXPECT_EQ(heard, drag.Heard);
            EXPECT_EQ(Offset(), drag.Offset);
            EXPECT_EQ(PlaceOf("2"), Third - Vec2(drag.Offset, 0));
        }
    }
}

TEST_F(DragList, ALiftedItemStaysUnderTheFingerWhileItsListSettles) {
    Fill();
    PointerDown(Third);
    PointerMove(Third + Vec2{-50, 20});
    EXPECT_EQ(Offset(), 50);
    // The gesture has begun as a scroll of 50 and now becomes a lift, while the list below still
    // moves to its resting place.
    PointerMove({500, 400});
    for (int frame = 0; frame < 10; ++frame) {
        Step();
        EXPECT_LT((PlaceOf("2") - Vec2{500, 400}).Length(), 0.01);
    }

    // Quick and far sideways, but no flick.
    PointerUp({500, 400});
    Pass(2);
    // One item's step: the list rests on an item and is not thrown further by the fast sideways
    // move.
    EXPECT_EQ(Offset(), 120);
}

TEST_F(DragList, AnItemIgnoresASecondFingerAndAPressDuringItsFlight) {
    // With no border rectangle a drop counts as a hit even far from the target, as the record
    // below shows.
    Fill(R"("_dragBorderRect": null)");
    PointerDown(Third, 1);
    PointerDown(Third, 2);
    PointerUp(Third, 2);
    PointerMove({640, 200}, 1);
    PointerUp({640, 200}, 1);
    // The item is still flying home, so this tap must add no second "down".
    Tap(PlaceOf("2"));
    Pass(1);
    EXPECT_EQ(heard, "down out up hit back ");
}

TEST_F(DragList, AClosingWindowTakesAnItemFromTheTargetOnce) {
    Fill();
    // Nothing is lifted yet, so this call reports nothing, and items still answer to a press
    // afterwards.
    List().SetActive(false);
    PointerDown(Third);
    PointerMove(Target);
    // Takes the lifted item away and ends its drag as "taken". The release that follows adds "up"
    // but no second ending.
    List().SetActive(false);
    PointerMove(Target + Vec2{5, 5});
    PointerUp(Target);
    Pass(1);
    EXPECT_EQ(heard, "down out taken up back ");
    EXPECT_EQ(PlaceOf("2"), Third);

    heard.clear();
    List().SetActive(true);
    HoverComponent& item = *List().GetItemObject("2");
    // Listens in addition to the handlers from Fill and closes the list from within the end of a
    // drag, which must not report another "taken".
    item.Listen({.OnDragFinish = [this](HoverComponent&, bool) { List().SetActive(false); }});
    Drag(Third, Target);
    Pass(1);
    EXPECT_EQ(heard, "down out up hit back ");
}

TEST_F(DragList, MayBeEmptiedInTheMiddleOfAGesture) {
    Fill();
    PointerDown(Third);
    PointerMove(Third + Vec2{-50, 20});
    List().RemoveAllItems();
    // The finger is still down, but the item it held is gone, so the rest of the gesture has
    // nothing to act on.
    PointerMove(Target);
    PointerUp(Target);
    Pass(2);
    EXPECT_FALSE(The<ScrollView>("List").IsMoving());
    EXPECT_EQ(List().GetItemObject("2"), nullptr);
}

TEST_F(DragList, ScrollsOnlyWithEnoughItems) {
    // Five items fill the view exactly; a sixth gives the list something to scroll.
    Fill(R"("_isTurningScrollFrom": true)", 5);
    EXPECT_FALSE(The<ScrollView>("List").IsDraggable());
    List().AddItemToScroll(true);
    EXPECT_TRUE(The<ScrollView>("List").IsDraggable());
    List().SetScrollValue("none of them");
    Pass(1);
    // An id that no item has brings the list to its end, one step of 120 for six items with five
    // in view.
    EXPECT_EQ(Offset(), 120);
}

TEST_F(DragList, APressedItemRisesAndComesDownAgain) {
    Fill();
    const SceneObject& icon = *List().GetItemObject("2")->Object().FindChild("Icon");
    PointerDown(Third);
    Pass(0.2);
    // Only the icon is checked: it rises by 20 and grows by 1.15 while the finger stays down.
    EXPECT_EQ(icon.WorldPosition(), Third + Vec2(0, 20));
    EXPECT_EQ(icon.LocalScale().X, 1.15f);
    PointerUp(Third);
    Pass(0.2);
    EXPECT_EQ(icon.WorldPosition(), Third);
}

TEST_F(CanvasTest, AHoppingHighlightLeavesNoTrace) {
    Show(
        R"({"name": "Seed", "at": [5, 10], "JumpingHighlightBehaviour": {"_oneJumpDuration": 0.2, "_offsetDistance": 40,
             "_scaleCurve": [{"Value": 1}, {"Time": 1, "Value": 2}]}})");
    auto& hop = The<JumpingHighlightBehaviour>("Seed");
    hop.Highlight(true);
    Step(3);
    // Asked for again in mid-hop, it must not take the raised position for the one to return to.
    hop.Highlight(true);
    Step(15);
    // The top of the hop is 40 itself, not 40 above the starting height of 10.
    EXPECT_NEAR(Named("Seed").LocalPosition().Y, 40, 1);
    EXPECT_NEAR(Named("Seed").LocalScale().X, 2, 0.1);
    hop.Highlight(false);
    Step(2);
    EXPECT_EQ(Named("Seed").LocalPosition(), Vec2(5, 10));
    EXPECT_EQ(Named("Seed").LocalScale(), Vec2(1, 1));
}

}  // namespace
}  // namespace Ombrel::Engine
