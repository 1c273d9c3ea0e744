/*
 * Posts pointer and key events and checks who hears them after delivery, the interface or the map
 * behind it. The map's handler writes a short log of a letter, the pointer's number and, for
 * moves, the distance in x. A frame hands over that log and empties it, so an expectation covers
 * what was heard since the last one.
 */
#include "kit/device/input.h"

#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

using enum PointerPhase;

/// An interface that covers the screen left of x = 100, and a map that writes down what it hears.
class Inputs : public testing::Test {
protected:
    Inputs() {
        input.Interface.Pointer.On([](PointerEvent& event) { event.Taken = event.Position.X < 100; }).Detach();
        input.Map.Pointer
            .On([this](const PointerEvent& event) {
                // The lookup needs Down, Move and Up to be numbered 0, 1 and 2.
                const char phase = event.IsCancelled ? 'C' : "DMU"[std::to_underlying(event.Phase)];
                heard +=
                    Format("{0}{1}{2} ", phase, event.Id, event.Phase == Move ? Format(":{0}", event.Delta.X) : "");
            })
            .Detach();
    }

    std::string Frame(std::initializer_list<PointerEvent> events) {
        for (const PointerEvent& event : events) input.Post(event);
        input.Deliver();
        return std::exchange(heard, {});
    }

    Input input;
    std::string heard;
};

TEST_F(Inputs, APressStaysWithTheSideOnWhichItBegan) {
    EXPECT_EQ(Frame({{Down, {50, 0}, 0}, {Down, {150, 0}, 1}}), "D1 ");
    // Pointer 0 has left the interface's area but stays with it, while pointer 1 is heard by the
    // map even at x = 20.
    EXPECT_EQ(Frame({{Move, {200, 0}, 0}, {Move, {20, 0}, 1}, {Up, {20, 0}, 1}}), "M1:-130 U1 ");
    input.HandToMap(0);
    // The map gets no press for the pointer handed over. The first thing it hears is the move from
    // 200 to 210.
    EXPECT_EQ(Frame({{Move, {210, 0}, 0}, {Up, {210, 0}, 0}}), "M0:10 U0 ");
}

TEST_F(Inputs, MovesOfAFrameBecomeOneAndAQuickTapIsNotLost) {
    EXPECT_EQ(Frame({{Down, {100, 0}, 0}, {Move, {110, 0}, 0}, {Move, {130, 0}, 0}, {Up, {130, 0}, 0}}),
              "D0 M0:30 U0 ");
    // The tap began and ended within one delivery, so it stays listed for this frame with both
    // marks set.
    ASSERT_EQ(input.Presses().size(), 1u);
    EXPECT_TRUE(input.Presses()[0].BeganThisFrame && input.Presses()[0].EndedThisFrame);
    Frame({});
    EXPECT_TRUE(input.Presses().empty());
}

TEST_F(Inputs, ASecondFingerIsNeverHeardWhileAnybodyKeepsToOne) {
    const auto playTwoFingers = [this] {
        return Frame(
            {{Down, {150, 0}, 0}, {Down, {160, 0}, 1}, {Up, {150, 0}, 0}, {Move, {170, 0}, 1}, {Up, {170, 0}, 1}});
    };
    Subscription lesson = input.KeepToOneFinger();
    Subscription window = input.KeepToOneFinger();
    // Two holds are in force, and letting go of one must not lift the other.
    lesson.Reset();
    // The second finger stays unheard even after the first has gone up.
    EXPECT_EQ(playTwoFingers(), "D0 U0 ");
    window.Reset();
    EXPECT_EQ(playTwoFingers(), "D0 D1 U0 M1:10 U1 ");
}

TEST_F(Inputs, LosingFocusReleasesEverything) {
    input.Post(KeyEvent{Key::Control});
    Frame({{Down, {150, 0}, 0}});
    input.ReleaseAll();
    // The press was cancelled already, so the real release that comes later is not heard.
    EXPECT_EQ(Frame({{Up, {150, 0}, 0}}), "C0 ");
    EXPECT_FALSE(input.IsHeld(Key::Control));
}

TEST_F(Inputs, LosingFocusAlsoReleasesWhatWentDownInTheSameFrame) {
    input.Post(KeyEvent{Key::Alt});
    input.Post(PointerEvent{Down, {150, 0}, 0});
    input.ReleaseAll();
    // The press had not been delivered yet. It is still announced before it is cancelled, so
    // listeners get a matching pair.
    EXPECT_EQ(Frame({}), "D0 C0 ");
    EXPECT_FALSE(input.IsHeld(Key::Alt));
}

TEST_F(Inputs, OneKeyPressActsOnce) {
    input.Post(KeyEvent{Key::Back});
    Frame({});
    EXPECT_TRUE(input.TakePress(Key::Back));
    EXPECT_FALSE(input.TakePress(Key::Back));

    input.Post(KeyEvent{.Code = Key::Back, .IsRepeat = true});
    Frame({});
    // A repeat shows that the key is down but does not count as a new press.
    EXPECT_TRUE(input.IsHeld(Key::Back) && !input.WasPressed(Key::Back));
}

}  // namespace
}  // namespace Ombrel::Kit
