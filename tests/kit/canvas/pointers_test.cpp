/*
 * Checks who receives a pointer and what becomes of it on the way: tap, drag, sweep or nothing.
 * Areas write their name and event into one string, which is read and emptied after each step, so
 * both order and absence can be compared. Several tests cover a quick second tap after the view
 * under the finger has changed, where the pause, the distance and what was visible before decide
 * whether it counts. The last one follows an item from a scrolling strip to its drop area and
 * back.
 */
#include "kit/canvas/controls/button.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/pointer/drag_item.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "support/canvas_test.h"

namespace Ombrel::Kit {
namespace {

class CanvasPointing : public CanvasTest {
protected:
    /// Notes all that the area of this name hears, but for drags unless asked.
    void Listen(const std::string& name, bool toDrags = false) {
        PointerArea& area = The<PointerArea>(name);
        // The inner handler copies the name, because it is called long after Listen has returned.
        // An exclamation mark notes a gesture that was cancelled.
        const auto note = [&](Event<const Gesture&>& event, const char* what) {
            listening += event.On(
                [=, this](const Gesture& gesture) { heard += name + what + (gesture.IsCancelled ? "! " : " "); });
        };
        note(area.Pressed, ":press");
        note(area.Released, ":release");
        note(area.Tapped, ":tap");
        // Left out by default because an area that listens to drags also receives them; one that
        // does not lets them go on to its parent.
        if (!toDrags) return;
        note(area.DragStarted, ":start");
        note(area.DragMoved, ":move");
        note(area.DragFinished, ":finish");
    }

    std::string Heard() { return std::exchange(heard, {}); }

    std::string heard;
    Subscriptions listening;
};

TEST_F(CanvasPointing, TheForemostThatTakesPointersIsHitAndTheMapGetsTheRest) {
    Show(
        R"({"name": "Back", "size": [100, 100], "PointerArea": {}, "children": [{"size": [10, 10], "at": [-30, 0], "Image": {}}]},
            {"name": "Glass", "size": [20, 20], "Image": {"_color": "clear"}, "OpacityGroup": {}},
            {"size": [10, 10], "at": [30, 30], "ClipArea": {}, "children": [{"size": [999, 999], "Image": {}}]})");
    Listen("Back");
    listening += input.Map.Pointer.On([this] { heard += "map "; });

    // Glass is fully clear but still takes the tap, and neither Back nor the map hears of it. The
    // next tap hits an image without an area of its own and goes to its parent. The last one gets
    // past the huge image, which is clipped to 10 by 10, and reaches the map as press and release.
    Tap(Middle);
    EXPECT_EQ(Heard(), "");
    Tap(Middle - Vec2{30, 0});
    EXPECT_EQ(Heard(), "Back:press Back:release Back:tap ");
    Tap({5, 5});
    EXPECT_EQ(Heard(), "map map ");

    The<OpacityGroup>("Glass").SetTakesPointers(false);
    // Now Back gets the press through Glass. The finger is lifted outside Back, so no tap follows.
    Drag(Middle, {5, 5});
    EXPECT_EQ(Heard(), "Back:press Back:release ");
}

TEST_F(CanvasPointing, AControlThatCanBeMadeOutIsNeverTappedThrough) {
    Show(R"({"name": "Back", "size": [100, 100], "PointerArea": {}},
            {"name": "Leaving", "size": [90, 90], "Image": {}, "OpacityGroup": {"_takesPointers": false, "_isInteractable": false},
             "children": [{"size": [40, 40], "Button": {}}]})");
    Listen("Back");
    // The group takes no pointers, yet its button, still visible, stops the tap. 35 to the side
    // there is only the group's image, which lets it through, and at an alpha of 0.2 the button
    // does so too.
    Tap(Middle);
    EXPECT_EQ(Heard(), "");
    Tap(Middle + Vec2{35, 0});
    EXPECT_EQ(Heard(), "Back:press Back:release Back:tap ");

    Pass(1);
    The<OpacityGroup>("Leaving").SetAlpha(0.2f);
    Tap(Middle);
    EXPECT_EQ(Heard(), "Back:press Back:release Back:tap ");
}

TEST_F(CanvasPointing, ADragGoesToWhoeverTakesItAndCanBeHandedOn) {
    Show(
        R"({"name": "List", "size": [300, 100], "PointerArea": {}, "children": [{"name": "Card", "size": [50, 50], "PointerArea": {}}]},
            {"name": "Copy", "size": [1, 1], "at": [0, 80], "PointerArea": {}})");
    Listen("Card");
    Listen("List", true);
    Listen("Copy", true);

    PointerDown(Middle, 0);
    PointerMove(Middle + Vec2{3, 0}, 0);
    EXPECT_EQ(Heard(), "Card:press ");
    // A move of 3 was still part of the press. At 20 it becomes a drag, which Card does not listen
    // to, so its press is cancelled and List takes over.
    PointerMove(Middle + Vec2{20, 0}, 0);
    EXPECT_EQ(Heard(), "Card:release! List:start List:move ");

    // Copy is 1 by 1 and lies 80 away, so a drag that is handed on need not be over its new owner.
    container.Get<CanvasPointers>().HandDragTo(0, Named("Copy"));
    PointerMove(Middle, 0);
    PointerUp(Middle, 0);
    EXPECT_EQ(Heard(), "List:finish! Copy:start Copy:move Copy:finish ");
}

TEST_F(CanvasPointing, TheSecondOfTwoQuickTapsIsNotForWhatLayBehind) {
    Show(
        R"({"name": "Behind", "size": [100, 100], "PointerArea": {}}, {"name": "Front", "size": [60, 60], "PointerArea": {}})");
    Listen("Behind");
    const auto tapAfterFrontHasGone = [&](double pause, Vec2 place) {
        Pass(1);
        Named("Front").SetActive(true);
        const Subscription tapped = The<PointerArea>("Front").Tapped.On([this] { Named("Front").SetActive(false); });
        Tap(Middle);
        Pass(pause);
        Tap(place);
        return Heard() == "Behind:press Behind:release Behind:tap ";
    };
    // Only the tap that is both soon and near is withheld from Behind. One 40 to the side, or one
    // 0.4 later in the same place, goes through.
    EXPECT_FALSE(tapAfterFrontHasGone(0.2, Middle + Vec2{9, 9}));
    EXPECT_TRUE(tapAfterFrontHasGone(0.2, Middle + Vec2{40, 0}));
    EXPECT_TRUE(tapAfterFrontHasGone(0.4, Middle));
}

TEST_F(CanvasPointing, TheSecondOfTwoQuickTapsIsForANeighbourButNotForACover) {
    Show(
        R"({"name": "One", "size": [20, 40], "at": [-10, 0], "PointerArea": {}}, {"name": "Next", "size": [20, 40], "at": [10, 0], "PointerArea": {}},
            {"name": "Cover", "size": [100, 100], "active": false, "PointerArea": {}})");
    Listen("Next");
    Listen("Cover");
    Tap(Middle - Vec2{6, 0});
    // Only 12 from the first tap and right after it, but Next was in plain view before, so the tap
    // is meant for it. Cover has just appeared, and gets press and release without the tap.
    Tap(Middle + Vec2{6, 0});
    EXPECT_EQ(Heard(), "Next:press Next:release Next:tap ");

    Pass(1);
    Tap(Middle - Vec2{6, 0});
    Named("Cover").SetActive(true);
    Tap(Middle + Vec2{6, 0});
    EXPECT_EQ(Heard(), "Cover:press Cover:release ");
}

TEST_F(CanvasPointing, OneTapTooManyOnTheLastWindowIsNotForWhatComesBack) {
    Show(
        R"({"name": "Hud", "size": [100, 100], "PointerArea": {}}, {"name": "Window", "size": [60, 60], "PointerArea": {}})");
    Listen("Hud");
    // Tells whether a tap got through to Hud, whatever presses and releases it heard. The
    // subscription ends with each call, so only one closes the window.
    const auto reachesHudAt = [&](std::initializer_list<double> pauses, Vec2 place = Middle) {
        Pass(2);
        Named("Window").SetActive(true);
        const Subscription closing = The<PointerArea>("Window").Tapped.On([this] {
            Named("Window").SetActive(false);
            container.Get<CanvasPointers>().RememberReturn(Named("Hud"));
        });
        Tap(Middle);
        for (const double pause : pauses) {
            Pass(pause);
            Tap(place);
        }
        return Heard().contains(":tap");
    };
    // RememberReturn lengthens the wait: a tap after 0.5 is still withheld here, where 0.4 was
    // enough for a view uncovered without it. Distance still excuses a tap, and so does a wait of
    // 0.8.
    EXPECT_FALSE(reachesHudAt({0.5}));
    EXPECT_TRUE(reachesHudAt({0.5}, Middle + Vec2{40, 0}));
    EXPECT_TRUE(reachesHudAt({0.8}));
    // Nobody who taps on and on is kept out for good.
    EXPECT_FALSE(reachesHudAt({0.3, 0.3}));
    EXPECT_TRUE(reachesHudAt({0.3, 0.3, 0.3, 0.3}));
}

TEST_F(CanvasPointing, AHeldFingerEntersOtherControlsEvenIdleOnes) {
    Show(R"({"size": [40, 40], "at": [-50, 0], "Button": {}},
            {"name": "Box", "size": [40, 40], "Button": {"_isInteractable": false}, "PointerArea": {}})");
    listening += The<PointerArea>("Box").Entered.On(
        [this](const Gesture& gesture) { heard += gesture.IsPressed ? "in " : "hover "; });
    listening += The<PointerArea>("Box").Left.On([this] { heard += "out "; });

    PointerDown(Middle - Vec2{50, 0}, 0);
    PointerMove(Middle, 0);
    // Lifting the finger also ends its stay over Box, hence "out" without any further move.
    PointerUp(Middle, 0);
    EXPECT_EQ(Heard(), "in out ");
}

TEST_F(CanvasPointing, AQuickStrokeEntersAllThatItCrossesUnlessItCarriesSomething) {
    Show(R"({"name": "Seed", "size": [20, 20], "at": [-140, 0], "DragItem": {}},
            {"name": "One", "size": [30, 30], "at": [-60, 0], "PointerArea": {}},
            {"name": "Two", "size": [30, 30], "at": [10, 0], "PointerArea": {}},
            {"name": "Aside", "size": [30, 30], "at": [60, 60], "PointerArea": {}},
            {"name": "Start", "size": [20, 20], "at": [-110, 0], "PointerArea": {}})");
    for (const std::string name : {"One", "Two", "Aside"})
        listening += The<PointerArea>(name).Entered.On([=, this](const Gesture& gesture) {
            heard += container.Get<CanvasPointers>().IsSweep(gesture) ? name : "";
        });
    // The stroke runs from -110 to 100 and crosses One, from -75 to -45, before Two, from -5 to
    // 25. Aside begins 45 above it. The second stroke starts on Seed and carries it, so it is no
    // sweep.
    Drag(Middle - Vec2{110, 0}, Middle + Vec2{100, 0}, 1);
    EXPECT_EQ(Heard(), "OneTwo");
    Drag(Middle - Vec2{140, 0}, Middle + Vec2{100, 0}, 1);
    EXPECT_EQ(Heard(), "");
}

TEST_F(CanvasPointing, LosingTheFocusOrTheObjectEndsAPressWithoutATap) {
    Show(R"({"name": "Area", "size": [40, 40], "PointerArea": {}})");
    Listen("Area");
    PointerDown(Middle);
    input.ReleaseAll();
    Step();
    EXPECT_EQ(Heard(), "Area:press Area:release! ");

    // Runs after the handler from Listen, so the press is noted before the area goes. Nothing may
    // be heard from it afterwards, not even a cancelled release.
    listening += The<PointerArea>("Area").Pressed.On([this] { Named("Area").Destroy(); });
    Tap(Middle);
    EXPECT_EQ(Heard(), "Area:press ");
}

TEST_F(CanvasPointing, AnItemIsCarriedOutOfItsStripOrScrollsItAndFliesBack) {
    Show(R"({"name": "Strip", "size": [100, 40], "ClipArea": {},
             "ScrollView": {"_content": "Items", "_isHorizontal": true, "_isVertical": false}, "children": [
              {"name": "Items", "size": [300, 40], "children": [{"name": "Seed", "size": [30, 30], "at": [-100, 0],
               "Image": {"_color": "#f00"}, "DragItem": {"_directions": "UpAndDown", "_kind": "seed"}}]}]},
            {"name": "Field", "size": [40, 40], "at": [0, 60], "Image": {}, "DropArea": {"_kind": "seed"}},
            {"name": "Trough", "size": [40, 40], "at": [0, 60], "DropArea": {"_kind": "feed"}})");
    listening += The<DropArea>("Field").Dropped.On([this] { heard += "sown "; });
    listening += The<DropArea>("Trough").Dropped.On([this] { heard += "fed "; });
    listening += The<DragItem>("Seed").Returned.On([this] { heard += "back "; });

    const Vec2 field = Middle + Vec2{0, 60};
    // The content is 200 wider than the strip and starts at its left end, which brings the seed at
    // -100 to the middle. Moving up carries it out, drawn over Field and no longer clipped. Trough
    // lies in front at the same place but is of another kind, so Field gets the drop.
    PointerDown(Middle);
    PointerMove(field);
    EXPECT_EQ(Named("Seed").WorldPosition(), field);
    EXPECT_EQ(PixelAt(field), (Pixel{255, 0, 0, 255}));
    PointerUp(field);
    Pass(0.5);
    EXPECT_EQ(Heard(), "sown back ");
    EXPECT_EQ(Named("Seed").WorldPosition(), Middle);

    // Mostly sideways, while the item only answers to up and down, so the strip scrolls and
    // nothing is dropped or returned.
    Drag(Middle, Middle - Vec2{30, 5});
    EXPECT_GE(The<ScrollView>("Strip").Offset().X, 30);
    EXPECT_EQ(Heard(), "");
}

}  // namespace
}  // namespace Ombrel::Kit
