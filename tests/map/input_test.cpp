/*
 * Plays scripted fingers, mouse and keys into the map's input controllers and compares what was
 * heard with an expected line of words. Signals, camera requests and the touched thing append to
 * the same string, so a test checks the order of events across all three as well as their
 * presence. A press goes through the interface first, then through the hooks, and then to a thing
 * or button under it. Nothing is heard until GameStartedSignal has been fired, so the gesture
 * tests fire it first. The last part asks two unit hooks directly which presses they let through.
 */
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/camera_signals.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/tap_shape.h"
#include "map/engine/input/input_controllers.h"
#include "map/engine/input/input_handler.h"
#include "support/stage_test.h"
#include "support/units_test.h"
#include "units/engine/pieces/small_map_components.h"
#include "units/engine/unit_input_hooks.h"

namespace Ombrel::Engine {
namespace {

// Listens to every kind of press at once and writes a word for each call. GetY gives its height in
// the world, by which the input chooses between things that lie over each other.
struct Thing : Component, ITouchable, IClickable, IDragable {
    explicit Thing(std::string& heard) : Heard(heard) {}

    float GetY() const override { return Object().WorldPosition().Y; }
    void OnTouchDown() override { Heard += "touched "; }
    void OnClick() override { Heard += "clicked "; }
    void OnStartDrag() override { Heard += "grabbed "; }
    void OnDrag() override { Heard += "pulled "; }
    void OnFinishDrag() override { Heard += "dropped "; }

    // Held by reference, so the string has to outlive the presses that reach this thing.
    std::string& Heard;
};

/// A thing fills the screen, but for a strip of interface along its left edge. An inch has 96 pixels.
class MapInput : public StageTest {
protected:
    MapInput() {
        container.Bind<InputModel>();
        container.Bind<InputGate>();
        container.Get<InputGate>().Initialize();
        Make(R"({"Camera": {}, "TouchInputController": {}, "MouseInputController": {}})");
        AddThing(heard, 0);
        // Taking the event marks it as the interface's. Scripts that press at x = 10 therefore
        // start on the interface, while those at 50 or 90 reach the map.
        input.Interface.Pointer.On([](PointerEvent& event) { event.Taken = event.Position.X < 20; }).Detach();

        Note<TouchStartSignal>("start"), Note<TouchFinishSignal>("finish"), Note<HoldFinishSignal>("hold");
        Note<DragStartSignal>("drag"), Note<DragFinishSignal>("undrag"), Note<ClickSignal>("click");
        Note<TwoFingersDragStartSignal>("pinch"), Note<TwoFingersDragFinishSignal>("unpinch");
        Note<UITouchStartSignal>("ui"), Note<UITouchFinishSignal>("unui");
        const auto noteCamera = [this](const ChangeCameraStateSignal& request) {
            // The state's number is the index: 0 is None, 1 is Move and 2 is Zoom. With at(), a
            // state beyond these throws instead of reading past the array.
            heard += std::array{"None ", "Move ", "Zoom "}.at(std::to_underlying(request.State));
        };
        signals.On<ChangeCameraStateSignal>(noteCamera).Detach();
    }

    template <class Signal>
    void Note(std::string word) {
        signals.On<Signal>([=, this] { heard += word + " "; }).Detach();
    }

    void AddThing(std::string& notes, float y) {
        SceneObject& thing = root.AddChild("Thing");
        thing.SetLocalPosition({0, y});
        thing.Add<Thing>(notes);
        // The box sits on a child, so a press has to find its way from the shape up to the Thing.
        // It covers the whole screen, which makes x matter only for the interface strip and for
        // distances.
        thing.AddChild("Shape").Add<TapBox>().SetSize({99, 99});
    }

    /// Frames are parted by "|". "a+50" puts finger a down at x = 50, "a>60" moves it, "a-60" lifts it and "a!60"
    /// cancels it; "m" is the mouse, and "C+" and "C-" are the Control key.
    std::string Play(std::string script) {
        // Only what happens during this call is returned. Words from steps made between two calls
        // are lost unless the test reads `heard` itself.
        heard.clear();
        // The added bar closes the last frame, so events after the final "|" are also processed
        // before the result is read. "a+50" alone thus takes one frame.
        std::istringstream words(script + " |");
        for (std::string word; words >> word;) {
            if (word == "|") {
                Step();
            } else if (word[0] == 'C') {
                // Keys carry no number and have to be handled before the parsing below, since
                // std::stof throws on an empty rest.
                input.Post(KeyEvent{.Code = Key::Control, .IsDown = word[1] == '+'});
            } else {
                using enum PointerPhase;
                // The number starts after the pointer's letter and the sign. Fingers keep y at 90
                // and move only sideways, while the mouse runs along the diagonal: "m>60" after
                // "m+50" moves it by 10 on both axes. A "!" becomes an Up that is marked as
                // cancelled.
                const float x = std::stof(word.substr(2));
                input.Post(PointerEvent{.Phase = word[1] == '+'   ? Down
                                                 : word[1] == '>' ? Move
                                                                  : Up,
                                        .Position = {x, word[0] == 'm' ? x : 90},
                                        .Id = word[0] == 'm' ? PointerEvent::Mouse : word[0] - 'a',
                                        .IsCancelled = word[1] == '!'});
            }
        }
        return std::string(Trim(heard));
    }

    InputModel& Model() { return container.Get<InputModel>(); }

    std::string heard;
};

TEST_F(MapInput, TellsGesturesApart) {
    input.Post(WheelEvent{{50, 50}, {0, 1}});
    EXPECT_EQ(Play("a+50 | a-50"), "") << "before the game has started";
    signals.Fire<GameStartedSignal>();

    // Small moves show where the limits lie. From 50 to 55 a drag starts, yet the release still
    // counts as a click; at 90 the press has become a hold and no click follows. A cancelled
    // finger ends as a hold too. A second finger ends the single touch before the pinch begins,
    // and when one of two is lifted the other goes on as a drag. Control turns a mouse press into
    // a pinch, but not once a drag is under way.
    const std::pair<const char*, const char*> cases[] = {
        {"a+50 | a-50", "touched None start click clicked finish"},
        {"a+50 a-50", "touched None start click clicked finish"},
        {"a+50 | a-50 a+90 | a-90", "touched None start click clicked finish touched None start click clicked finish"},
        {"a+50 | | | | | | | | a-50", "touched None start hold finish"},
        {"a+50 | a!50", "touched None start hold finish"},
        {"a+50 | a>55 | a-55", "touched None start drag Move grabbed undrag finish dropped None click clicked"},
        {"a+50 | a>55 | a>90 | a-90", "touched None start drag Move grabbed pulled hold undrag finish dropped"},
        {"a+50 | a-150", "touched None start drag Move grabbed undrag finish dropped"},
        {"a+50 | b+90 | a-50 b-90", "touched None start hold finish Zoom pinch unpinch"},
        {"a+50 | a>80 | b+90 | a-80 b-90",
         "touched None start drag Move grabbed undrag finish dropped Zoom pinch unpinch"},
        {"a+50 | a>55 | b+90 | a-55 b-90",
         "touched None start drag Move grabbed undrag finish dropped hold Zoom pinch unpinch"},
        {"a+150 b+190 | a-150 | b-190", "Zoom pinch unpinch drag Move undrag finish"},
        {"a+50 | b+90 | b-90 | a-50",
         "touched None start hold finish Zoom pinch unpinch drag Move grabbed undrag finish dropped hold"},
        {"a+10 | a>90 | a-90", "ui unui"},
        {"a+10 b+90 | a-10 b-90", ""},
        {"m+50 | m-50", "touched start None click clicked finish"},
        {"m+50 | m>55 | m-90", "touched start None drag Move grabbed pulled hold undrag finish dropped"},
        {"C+ m+50 | m>60 | m-60 C-", "Zoom pinch unpinch finish"},
        {"m+50 | C+ | m>90 | C- | m-90",
         "touched start None Zoom pinch unpinch drag Move grabbed pulled hold undrag finish dropped"},
        {"m+50 | m>90 | C+ | m>99 | m-99 C-", "touched start None drag Move grabbed undrag finish dropped"},
        {"m+10 | m>90 | m-90", "ui unui"},
        {"m+50 | a+90 | a-90 | m-50", "touched start None click clicked finish"},
    };
    for (const auto& [script, expected] : cases) {
        EXPECT_EQ(Play(script), expected) << script;
        // Each script must end with its pointers lifted and Control released, because all cases
        // run on the same input and the next one starts from what this one leaves.
        EXPECT_EQ(Model().InputState, InputState::Wait) << script;
    }
}

// Time is counted up to the frame in which the release arrives, not including it, so a slow frame
// cannot turn a tap into a hold.
TEST_F(MapInput, TakesATapOverSlowFramesForATap) {
    signals.Fire<GameStartedSignal>();
    Play("a+50");
    Step(1, 0.25);
    // The finger stayed down through a whole frame of 0.25 seconds, so the release finds a hold.
    // Play clears the notes first, which shows that "hold" is told only in this next frame.
    EXPECT_EQ(Play("a-50"), "hold finish") << "the finger was still down after it";

    Play("a+50");
    // Posted before the step, so the release falls into the slow frame itself and the tap remains
    // a click.
    input.Post(PointerEvent{.Phase = PointerPhase::Up, .Position = {50, 90}, .Id = 0});
    heard.clear();
    Step(1, 0.25);
    EXPECT_EQ(heard, "click clicked finish ");

    Play("a+50");
    Step(1, 0.15);
    input.Post(PointerEvent{.Phase = PointerPhase::Up, .Position = {50, 90}, .Id = 0});
    heard.clear();
    // The two frames add up to 0.3 seconds, more than the 0.25 that made a hold above. Only the
    // first 0.15 had passed before the frame of the release, so it is still a click.
    Step(1, 0.15);
    EXPECT_EQ(heard, "click clicked finish ");
}

TEST_F(MapInput, MeasuresPinchesAndGoesOnWithoutAJump) {
    signals.Fire<GameStartedSignal>();
    Play("a+100 | b+150 | a>90 b>180");
    // The fingers were 50 apart, at 100 and 150, and are now 90 apart, at 90 and 180, which makes
    // 40.
    EXPECT_EQ(Model().ZoomDelta, 40);
    Play("a-90 b>183");
    // Only the remaining finger's own way counts, from 180 to 183. Measuring from the lifted
    // finger at 90 would make the map jump by 93.
    EXPECT_EQ(Model().DragFrameDelta, (Vec2{3, 0}));
    Play("b-183 | C+ m+50 | m>60");
    // The mouse moved by 10 on each axis and the zoom is 10, not the length of the diagonal, which
    // would be about 14.
    EXPECT_EQ(Model().ZoomDelta, 10);
}

// Three things overlap at heights 0, -1 and 1, and the one at -1 wins. The fixture's own thing
// stays silent, so "touched" and "clicked" are missing from the common line.
TEST_F(MapInput, GivesAPressToTheLowestThing) {
    std::string lower, higher;
    AddThing(lower, -1);
    AddThing(higher, 1);
    signals.Fire<GameStartedSignal>();
    EXPECT_EQ(Play("a+50 | a-50"), "None start click finish");
    EXPECT_EQ(lower + "/" + higher, "touched clicked /");
}

// Height does not count against a button: at 9 it stands far above the thing at 0 and still takes
// the press. It does so even before Click is set, when the press simply ends without effect.
TEST_F(MapInput, GivesAPressToAButtonHoweverFarBehindItStands) {
    SceneObject& sign = root.AddChild("Sign");
    sign.SetLocalPosition({0, 9});
    sign.Add<TapBox>().SetSize({99, 99});
    auto& button = sign.Add<MapButtonComponent>();
    signals.Fire<GameStartedSignal>();
    EXPECT_EQ(Play("a+50 | a-50"), "None start click finish");
    button.Click = [this] { heard += "button "; };
    EXPECT_EQ(Play("a+50 | a-50"), "None start click button finish");
}

TEST_F(MapInput, KeepsTheFlagsOfTheGame) {
    signals.Fire(EnableGameInputStateSignal{InputGameState::MapOverview});
    signals.Fire(EnableGameInputStateSignal{InputGameState::Terraforming});
    signals.Fire(DisableGameInputStateSignal{InputGameState::UnitManage});
    // The two flags have the values 1 and 2 and add up to 3. Disabling another flag leaves them
    // alone.
    EXPECT_EQ(std::to_underlying(Model().GameState), 3);
    // With true as the second value the flag replaces the others instead of joining them.
    signals.Fire(EnableGameInputStateSignal{InputGameState::MapOverview, true});
    EXPECT_EQ(Model().GameState, InputGameState::MapOverview);
}

TEST_F(MapInput, HooksRefusePressesUntilTheyAreRemoved) {
    signals.Fire<GameStartedSignal>();
    BlockTouchHook hook, twin;
    signals.Fire(AddInputHookSignal{&hook});
    // A second hook of the same kind is refused with a logged error and the first stays in force.
    signals.Fire(AddInputHookSignal{&twin});
    EXPECT_THAT(log.Errors(), testing::HasSubstr("already has current hook"));
    EXPECT_EQ(Play("a+50 | a>90 | a-90 | m+50 | m-50"), "");
    // Removing the twin, which was never accepted, still lifts the block, so removal does not go
    // by the hook's address.
    signals.Fire(RemoveInputHookSignal{&twin});
    EXPECT_NE(Play("a+50 | a-50"), "");
}

}  // namespace
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {
namespace {

using UnitHooks = UnitsTest;

TEST_F(UnitHooks, BlockTheUnitsOfTheTownOrAdmitOne) {
    Define("well", {1, 1}, R"("states": [{"state": {"View": {}}}])");
    LoadTown(R"([{"Id": "well", "InstanceId": 1, "X": 3, "Y": 3}, {"Id": "well", "InstanceId": 2, "X": 6, "Y": 3}])");
    // Asks one hook four questions: a touch on unit 1, a touch on unit 2, a touch on no unit at
    // all, and the start of a drag on unit 2.
    const auto admitted = [&](const IInputHook& hook) {
        const auto on = [&](int index) { return Unit(index).Object().FindInChildren<IInputHandler>(); };
        return std::array{hook.IsValid(InputState::TouchDown, on(1)), hook.IsValid(InputState::TouchDown, on(2)),
                          hook.IsValid(InputState::TouchDown, nullptr), hook.IsValid(InputState::DragStart, on(2))};
    };
    // The blocking hook refuses only touches that land on a unit, so the map can still be touched
    // and dragged. The second hook admits a touch on unit 2 and nothing else.
    EXPECT_EQ(admitted(BlockAllUnitsHook(Units())), (std::array{false, false, true, true}));
    EXPECT_EQ(admitted(IsValidUnitHook(2)), (std::array{false, true, false, false}));
}

}  // namespace
}  // namespace Ombrel::Tuppet
