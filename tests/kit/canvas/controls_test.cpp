/*
 * Drives the canvas controls with posted pointer, text and key input on views described in JSON,
 * and checks what their listeners hear and what reaches the screen. Listeners append to one shared
 * list, so a single comparison covers which events came, how often and in what order. The second
 * fixture counts how often the listener of one deed button runs, while the pauses between taps
 * decide which of them count. Its expectations bracket the time limits from both sides rather than
 * name them.
 */
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/controls/slider.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "support/canvas_test.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;

class Controls : public CanvasTest {
protected:
    void Type(std::string text) {
        input.Post(TextEvent{std::move(text)});
        Step();
    }

    std::vector<std::string> heard;
    // Declared after the list its handlers write to, so it is destroyed first.
    Subscriptions listening;
};

TEST_F(Controls, RemovingAButtonsListenersLeavesWhatTheTemplateWired) {
    Show(
        R"({"name": "Bar", "ProgressBar": {}, "children": [{"name": "Go", "onClick": {"call": "SetShare", "with": 0.5}}]})");
    Button& button = The<Button>("Go");
    listening +=
        container.Get<CanvasPointers>().SoundWanted.On([this](const std::string& name) { heard.push_back(name); });
    button.AddListener([this] { heard.push_back("dropped"); });
    // Replaces the listener that says "dropped", but not the SetShare wired in the view, which has
    // already run when Share is read here. The listener then removes itself while being called.
    button.SetOnlyListener([&] {
        heard.push_back(Format("after {0}", The<ProgressBar>("Bar").Share()));
        button.RemoveAllListeners();
    });

    Tap(Middle);
    // With the listener gone this adds nothing, not even a second "click": clicking from code asks
    // for no sound.
    button.Click();
    EXPECT_THAT(heard, ElementsAre("click", "after 0.5"));
}

TEST_F(Controls, AButtonShowsAndKeepsItsStates) {
    Show(R"({"name": "Group", "OpacityGroup": {}, "children": [
        {"name": "Go", "size": [100, 100], "Image": {"_color": "#f00"}, "Button": {"_pressedScale": 0.5}}]})");
    Button& button = The<Button>("Go");
    button.AddListener([this] { heard.push_back("clicked"); });
    listening += button.Refused.On([this] { heard.push_back("refused"); });

    // 45 from the middle lies inside the button at full size, which reaches 50, but outside it at
    // the pressed scale of 0.5, which reaches 25. The release out there still makes the one click.
    const Vec2 edge = Middle + Vec2{45, 0};
    PointerDown(edge);
    EXPECT_EQ(PixelAt(edge).R, 0);
    PointerUp(edge);
    EXPECT_EQ(PixelAt(edge).R, 255);

    // Neither the release nor moving away ends the selection; the tap on empty canvas does.
    PointerMove({1, 1});
    EXPECT_EQ(button.State(), ControlState::Selected);
    Tap({1, 1});
    EXPECT_EQ(button.State(), ControlState::Normal);

    // One tap meets a disabled button, the other an enabled button in a disabled group. Together
    // they give no click and only one refusal.
    button.SetInteractable(false);
    Tap(Middle);
    button.SetInteractable(true);
    The<OpacityGroup>("Group").SetInteractable(false);
    Tap(Middle);
    EXPECT_THAT(heard, ElementsAre("clicked", "refused"));
}

class Deeds : public Controls {
protected:
    void SetUp() override {
        Show(R"({"name": "Group", "OpacityGroup": {}, "children": [
                {"name": "Shelf", "size": [10, 10], "children": [
                    {"name": "Pay", "size": [100, 50], "Button": {"_isDeed": true}}]}]})");
        The<Button>("Pay").AddListener([this] { ++deeds; });
        Pass(1);
    }

    /// Without a look.
    void Tap(Vec2 position) {
        PointerDown(position);
        PointerUp(position);
    }

    int Done() { return std::exchange(deeds, 0); }

    int deeds = 0;
};

TEST_F(Deeds, CountOnceThePlayerCanHaveSeenThem) {
    Button& pay = The<Button>("Pay");
    auto& group = The<OpacityGroup>("Group");
    const std::pair<std::string_view, std::function<void(bool)>> waysToCome[] = {
        {"comes", [&](bool isThere) { pay.Object().SetActive(isThere); }},
        {"becomes usable", [&](bool isThere) { pay.SetInteractable(isThere); }},
        {"is opened with its group", [&](bool isThere) { group.SetInteractable(isThere); }},
        {"appears with its group", [&](bool isThere) { group.SetAlpha(isThere ? 1 : 0); }},
        {"glides here", [&](bool isThere) { Named("Shelf").SetLocalPosition({0, isThere ? 0.f : 60.f}); }},
        {"grows", [&](bool isThere) { Named("Shelf").SetLocalScale({1, isThere ? 1 : 0.4f}); }},
        {"stands for another deed", [&](bool isThere) {
             if (isThere) pay.Offer();
         }}};
    for (const auto& [what, setThere] : waysToCome) {
        const auto come = [&] {
            setThere(false);
            Pass(1);
            setThere(true);
        };
        come();
        // The taps fall 0.3 and 0.7 after the button came. The first is dropped and does not keep
        // the second from counting.
        Pass(0.3);
        Tap(Middle);
        EXPECT_EQ(Done(), 0) << what;
        Pass(0.4);
        Tap(Middle);
        EXPECT_EQ(Done(), 1) << what;

        // Under a finger that is down already.
        PointerDown(Middle);
        // By the release the button has been in view for a second, but the press is older than
        // that, and the press decides.
        come();
        Pass(1);
        PointerUp(Middle);
        EXPECT_EQ(Done(), 0) << what;
    }

    // On a slow machine the finger may have come down long before its frame.
    pay.Offer();
    // Time alone is not enough: three frames of 0.2 make 0.6, a wait after which a tap following
    // Offer does count further below.
    Step(3, 0.2);
    Tap(Middle);
    EXPECT_EQ(Done(), 0);
}

TEST_F(Deeds, RestAfterEachTap) {
    struct Case {
        std::string_view What;
        std::vector<double> Pauses;
        int Deeds;
    };
    // The tap before the pauses is counted too, so three pauses of 0.4 make 4 deeds. Dropped taps
    // prolong the rest, or the hammering finger's tap at 0.4 would count as well. The prolonging
    // has an end, though: 20 more taps over 4 seconds get a second deed through.
    const Case cases[] = {{"a hasty second", {0.3}, 1},
                          {"a meant second", {0.5}, 2},
                          {"two a second", {0.4, 0.4, 0.4}, 4},
                          {"a hammering finger", std::vector(5, 0.2), 1},
                          {"one that does not give up", std::vector(20, 0.2), 2}};
    for (const Case& row : cases) {
        Tap(Middle);
        for (const double pause : row.Pauses) {
            Pass(pause);
            Tap(Middle);
        }
        EXPECT_EQ(Done(), row.Deeds) << row.What;
        Pass(1);
    }
}

TEST_F(Deeds, AreNotPaidForByASteadyFingerUnderWhichTheyCome) {
    struct Case {
        std::string_view What;
        Button::Price Next;
        std::vector<double> Pauses;
        int Deeds;
    };
    // Deeds leaves out the tap for the slot, which tapForSlot has already taken off the count. For
    // the egg, taps at 0.8, 1.6 and 2.4 fail and the one at 3.2 counts, while a lone tap at 1.6
    // counts at once: it takes a pause in the tapping or a long time in view. The same thing for
    // no more, or one that costs nothing, needs neither.
    const Case cases[] = {{"another thing", {"egg", 5}, {0.8, 0.8, 0.8}, 0},
                          {"a dearer one", {"slot", 10}, {0.5, 0.5, 0.5, 0.5}, 0},
                          {"after a pause", {"egg", 5}, {1.6}, 1},
                          {"once it has long been in view", {"egg", 5}, {0.8, 0.8, 0.8, 0.8}, 1},
                          {"the same again", {"slot", 5}, {0.5, 0.5}, 2},
                          {"the same for less", {"slot", 4}, {0.5}, 1},
                          {"what takes nothing", {"gift", 0}, {0.5}, 1}};
    Button& pay = The<Button>("Pay");
    const auto tapForSlot = [&] {
        pay.SetPrice({"slot", 5});
        Pass(2);
        Tap(Middle);
        EXPECT_EQ(Done(), 1);
    };
    for (const Case& row : cases) {
        tapForSlot();
        pay.SetPrice(row.Next);
        pay.Offer();
        for (const double pause : row.Pauses) {
            Pass(pause);
            Tap(Middle);
        }
        EXPECT_EQ(Done(), row.Deeds) << row.What;
    }

    // A tap that only took away what lay beside the price was aimed at that all the same.
    pay.SetPrice({"slot", 5});
    Pass(2);
    PointerDown(Middle);
    // Called between press and release, so it concerns the tap under way. Only one of the two taps
    // may count, although an unchanged price otherwise allows a second deed after 0.5.
    pay.PassOver();
    PointerUp(Middle);
    pay.Offer();
    Pass(0.6);
    Tap(Middle);
    EXPECT_EQ(Done(), 1);

    // Whoever taps elsewhere meanwhile has looked up, unless that was another finger.
    for (const double pause : {0.1, 0.5}) {
        tapForSlot();
        pay.SetPrice({"egg", 5});
        Pass(pause);
        Tap({20, 20});
        Pass(0.6);
        Tap(Middle);
        EXPECT_EQ(Done(), pause < 0.3 ? 0 : 1) << pause;
    }
}

TEST_F(Deeds, AreNotDoneAgainByWhoeverTapsOnToTakeWhatTheyBrought) {
    Show(R"({"name": "Prize", "active": false, "size": [100, 50], "Button": {}})");
    Button& pay = The<Button>("Pay");
    Button& prize = The<Button>("Prize");
    pay.SetPrice({"chest", 5});
    pay.AddListener([&prize] { prize.Object().SetActive(true); });
    prize.AddListener([&pay, &prize] {
        prize.Object().SetActive(false);
        pay.Offer();
    });
    // Some screens report one thumb as two touches.
    for (const std::size_t touches : {1, 2}) {
        Pass(2);
        const std::vector<Vec2> thumb{Middle, Middle + Vec2{15, 0}};
        // The first tap pays and brings the prize, the second takes it and uncovers Pay, and the
        // third lands on Pay 0.8 later. It must be dropped although the price is unchanged, or the
        // prize would be showing at the end.
        for (int tap = 0; tap < 3; ++tap) {
            for (std::size_t id = 0; id < touches; ++id) PointerDown(thumb[id], static_cast<int>(id));
            for (std::size_t id = 0; id < touches; ++id) PointerUp(thumb[id], static_cast<int>(id));
            Pass(0.8);
        }
        EXPECT_EQ(Done(), 1) << touches;
        EXPECT_FALSE(prize.Object().IsActive());
    }
}

TEST_F(Deeds, AreMeantOnBothButtonsOfOnePurchase) {
    Show(R"({"name": "Confirm", "active": false, "size": [100, 50], "Button": {"_isDeed": true}})");
    Button& pay = The<Button>("Pay");
    Button& confirm = The<Button>("Confirm");
    int confirmed = 0;
    pay.SetPrice({"oak", 5});
    pay.AddListener([&confirm] { confirm.Object().SetActive(true); });
    confirm.AddListener([&confirmed] { ++confirmed; });
    // Pay asks 5 for the oak. A Confirm with the same price continues that purchase and accepts a
    // tap after 0.8; one that asks 6, or is for the elm, is a new deed and drops it.
    const std::pair<Button::Price, int> cases[] = {{{"oak", 5}, 1}, {{"oak", 6}, 0}, {{"elm", 5}, 0}};
    for (const auto& [price, count] : cases) {
        // Hidden first, or the opening tap would land on Confirm instead of Pay.
        confirm.Object().SetActive(false);
        confirm.SetPrice(price);
        Pass(2);
        Tap(Middle);
        Pass(0.8);
        Tap(Middle);
        EXPECT_EQ(std::exchange(confirmed, 0), count) << price.For << price.Amount;
    }
}

TEST_F(Controls, AGroupKeepsExactlyOneToggleOn) {
    Show(
        R"({"ToggleGroup": {}, "children": [{"name": "A", "use": "Common/Tab", "Toggle": {"_isOn": true}, "at": [0, 60]},
                                            {"name": "B", "use": "Common/Tab"}]})");
    for (const std::string name : {"A", "B"}) {
        listening +=
            The<Toggle>(name).Changed.On([=, this](bool isOn) { heard.push_back(name + (isOn ? " on" : " off")); });
    }
    Tap(Middle);
    // A second tap on B must not switch it off, as that would leave none on. Setting it on again
    // is silent as well.
    Tap(Middle);
    EXPECT_FALSE(Named("A").FindChild("On")->IsActive());
    The<Toggle>("B").SetOn(true);
    The<Toggle>("A").SetOn(true);
    EXPECT_THAT(heard, ElementsAre("A off", "B on", "B off", "A on"));
}

TEST_F(Controls, ASliderFollowsThePointerAndSurvivesOddRanges) {
    Show(R"({"use": "Common/Slider", "size": [236, 44], "Slider": {"_maximum": 10, "_isWhole": true}})");
    Slider& slider = The<Slider>("Slider");
    listening += slider.Changed.On([this](float value) { heard.push_back(Format("{0}", value)); });

    PointerDown(Middle + Vec2{23, 0});
    EXPECT_NEAR(Named("Knob").WorldPosition().X, 180, 0.01);
    PointerMove({319, 0});
    PointerUp({319, 0});
    // Told to nobody, so 3 is missing from the list. The value that is no number becomes 0, and
    // the range from 4 to 4 then pulls it up to 4, which is told.
    slider.SetValue(3, Tell::Nobody);
    slider.SetValue(std::nanf(""));
    slider.SetRange(4, 4);
    EXPECT_THAT(heard, ElementsAre("6", "10", "0", "4"));
    EXPECT_FALSE(Named("Fill").IsActive());
}

TEST_F(Controls, AFieldEditsLettersOfAnyScriptUpToItsLimit) {
    Show(R"({"use": "Common/InputField", "InputField": {"_limit": 5}})");
    InputField& field = The<InputField>("Input");
    Type("unheard");
    Tap(Middle);
    // The line break is left out, giving Ёжик. Left and Backspace then remove the и, and only two
    // letters of <b>! still fit the limit of 5. The limit counts letters, not bytes, and < is
    // plain text.
    Type("Ёж\nик");
    PressKey(Key::Left);
    PressKey(Key::Backspace);
    Type("<b>!");
    EXPECT_EQ(field.Text(), "Ёж<bк");

    // Puts the caret before the first letter, so Delete takes the Ё. After End nothing follows the
    // caret, and Delete does nothing.
    Tap({26, 90});
    PressKey(Key::Delete);
    PressKey(Key::End);
    PressKey(Key::Delete);
    EXPECT_EQ(field.Text(), "ж<bк");

    input.Post(KeyEvent{Key::Back});
    Step();
    EXPECT_FALSE(field.IsEditing());
    EXPECT_FALSE(input.WasPressed(Key::Back));
}

TEST_F(Controls, TypingReplacesTheTextOfAFieldUntilASecondTapPlacesTheCaret) {
    Show(R"({"use": "Common/InputField", "InputField": {"_text": "Old mill", "_limit": 9, "_room": "Room"},
             "children": [{"name": "Room", "Label": {}}]})");
    InputField& field = The<InputField>("Input");
    Tap(Middle);
    Type("Green vale");
    EXPECT_EQ(field.Text(), "Green val");
    EXPECT_EQ(The<Label>("Room").Text(), "9/9");

    field.EndEditing();
    EXPECT_FALSE(Named("Room").IsActive());
    Tap(Middle);
    // The tap before this one selected the whole text; this one places the caret in front, so
    // Delete takes only the G.
    Tap({26, 90});
    PressKey(Key::Delete);
    EXPECT_EQ(field.Text(), "reen val");

    field.EndEditing();
    Tap(Middle);
    PressKey(Key::Backspace);
    EXPECT_EQ(field.Text(), "");
}

TEST_F(Controls, OnlyWhatIsSelectedInAFieldIsCut) {
    Show(R"({"use": "Common/InputField", "InputField": {"_text": "Old mill"}})");
    InputField& field = The<InputField>("Input");
    Tap(Middle);
    // End leaves a caret without a selection, so Cut has nothing to take.
    PressKey(Key::End);
    PressKey(Key::Cut);
    EXPECT_EQ(field.Text(), "Old mill");
    PressKey(Key::SelectAll);
    PressKey(Key::Cut);
    EXPECT_EQ(field.Text(), "");
}

TEST_F(Controls, AFieldsCaretBlinksOverItsBackground) {
    Show(R"({"use": "Common/InputField"})");
    const Vec2 caret{24, 90};
    const Pixel background = PixelAt(caret);
    Tap(Middle);
    EXPECT_NE(PixelAt(caret), background);
    Pass(0.7);
    EXPECT_EQ(PixelAt(caret), background);
}

TEST_F(Controls, AFieldCanBeCleanedByItsListenerAndEndsBeforeThePressElsewhere) {
    Show(R"({"use": "Common/InputField"}, {"name": "Close", "size": [20, 20], "at": [0, 70], "Button": {}})");
    InputField& field = The<InputField>("Input");
    // Sets the text from within its own change. The single dot in the result shows that this does
    // not call the listener again, which would never end.
    listening += field.Changed.On([&](const std::string& text) { field.SetText(ToUpper(text) + "."); });
    listening += field.EditingEnded.On([this](const std::string& text) { heard.push_back(text); });
    The<Button>("Close").AddListener([this] { heard.push_back("closed"); });

    field.BeginEditing();
    Type("elm");
    Tap(Middle + Vec2{0, 70});
    EXPECT_THAT(heard, ElementsAre("ELM.", "closed"));
}

TEST_F(Controls, AToggleThatIsOverruledDoesNotClaimToBeOn) {
    Show(R"({"ToggleGroup": {}, "children": [{"name": "A", "Toggle": {"_isOn": true}}, {"name": "B", "Toggle": {}}]})");
    bool isToldOn = false;
    // When B switches A off, this puts A back on and thereby B off, all inside B's SetOn. What B
    // tells last must agree with that outcome.
    listening += The<Toggle>("A").Changed.On([this] { The<Toggle>("A").SetOn(true); });
    listening += The<Toggle>("B").Changed.On([&](bool isOn) { isToldOn = isOn; });
    The<Toggle>("B").SetOn(true);
    EXPECT_FALSE(The<Toggle>("B").IsOn());
    EXPECT_FALSE(isToldOn);
}

TEST_F(Controls, AFieldThatIsHiddenAsItTakesOverLeavesTheKeysAlone) {
    Show(R"({"name": "A", "use": "Common/InputField"}, {"name": "B", "use": "Common/InputField"})");
    listening += The<InputField>("A").EditingEnded.On([this] { Named("B").SetActive(false); });
    The<InputField>("A").BeginEditing();
    // Starting B ends A, whose listener hides B in the middle of the takeover. No field is left
    // editing, so Back must remain unused, whereas an editing field would take it.
    The<InputField>("B").BeginEditing();
    input.Post(KeyEvent{Key::Back});
    Step();
    EXPECT_TRUE(input.WasPressed(Key::Back));
}

}  // namespace
}  // namespace Ombrel::Kit
