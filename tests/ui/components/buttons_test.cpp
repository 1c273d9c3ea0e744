/*
 * Drives the button, switch and scroll components with simulated pointers on a test canvas.
 * Listeners append words to one shared string, so a single comparison checks which callbacks ran,
 * how often and in what order. Waiting between pointer events separates presses, long presses and
 * finished animations.
 */
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/text/translations.h"
#include "support/canvas_test.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/buttons/ombrel_bump_button.h"
#include "ui/components/engine/buttons/ombrel_long_press_button.h"
#include "ui/components/engine/buttons/ombrel_toggle.h"
#include "ui/components/engine/buttons/slide_toggle.h"
#include "ui/components/engine/buttons/two_button_switch.h"
#include "ui/components/engine/ombrel_syncronizible_scroll_rect.h"

namespace Ombrel::Tuppet {
namespace {

class Buttons : public CanvasTest {
protected:
    // The returned listener writes into the fixture through `this`. The trailing space keeps the
    // words apart, so expected strings end with a space too.
    std::function<void()> Note(std::string word) {
        return [this, word] { heard += word + " "; };
    }

    std::string heard;
};

TEST_F(Buttons, BumpOnceForTwoQuickTapsThatBothClick) {
    Show(R"({"name": "Ok", "size": [80, 40], "OmbrelBumpButton": {"_container": "Face"},
             "children": [{"name": "Face", "scale": [2, 1]}]})");
    const Subscription sounds = container.Get<CanvasPointers>().SoundWanted.On(Note("sound"));
    The<Button>("Ok").AddListener(Note("click"));

    PointerDown(Middle);
    Pass(1);
    // The press squashes to 0.93 of the object's own scale, not of 1: 2 * 0.93 = 1.86 across and 1
    // * 0.93 upwards.
    EXPECT_NEAR(Named("Face").LocalScale().X, 1.86, 0.01);
    EXPECT_NEAR(Named("Face").LocalScale().Y, 0.93, 0.01);
    PointerUp(Middle);
    Tap(Middle);
    Pass(1);
    // Two clicks but one sound: the second tap falls into the bump of the first and still has to
    // click.
    EXPECT_EQ(heard, "sound click click ");

    Tap(Middle);
    // The release of a tap comes at once, while the squash is still running; half a second later
    // the face must be back at its own scale.
    Pass(0.5);
    EXPECT_EQ(Named("Face").LocalScale(), (Vec2{2, 1})) << "a release during the press is not lost";
}

TEST_F(Buttons, OfTheSharedKindAreTutorialTargetsAndRestWhenShownAgain) {
    Show(R"({"name": "Ok", "use": "Common/GreenButton", "Button": {"_sound": ""}})");
    // The "Button" entry has to change the button that the template brings along. Adding another
    // one would make two here.
    EXPECT_EQ(Named("Ok").GetAll<Button>().size(), 1u);
    auto& button = The<OmbrelBumpButton>("Ok");
    button.AddListener(Note("click"));
    // The tutorial's way to click goes through the target and must reach the same listeners as a
    // pointer does.
    FindTutorialTarget(root, std::vector<std::string>{"Ok"})->OnClick()();
    EXPECT_EQ(heard, "click ");

    Pass(1);
    PointerDown(Middle);
    Pass(1);
    EXPECT_LT(button.Squash().X, 0.95);
    // Switched off in mid-press, the button gets no chance to play its release, so the squash has
    // to be reset at once.
    Named("Ok").SetActive(false);
    EXPECT_EQ(button.Squash(), (Vec2{1, 1}));
}

TEST_F(Buttons, TellALongPressFromAClick) {
    Show(R"({"name": "Ok", "size": [80, 40], "OmbrelLongPressButton": {}})");
    auto& button = The<OmbrelLongPressButton>("Ok");
    button.AddListener(Note("click"));
    const Subscription held = button.OnLongPress.On(Note("long"));

    // Held for 2 seconds it is a long press and no click, for 0.5 seconds a click; a pointer that
    // moves away to (5, 5) gives neither, however long it stays.
    const std::tuple<Vec2, double, const char*> cases[] = {
        {Middle, 2, "long "}, {Middle, 0.5, "click "}, {{5, 5}, 2, ""}};
    for (const auto& [place, seconds, expected] : cases) {
        PointerDown(Middle);
        PointerMove(place);
        Pass(seconds);
        PointerUp(place);
        Pass(1);
        // Reading the string also empties it, so each case starts with nothing heard.
        EXPECT_EQ(std::exchange(heard, ""), expected);
    }
}

TEST_F(Buttons, ThatAreGreyedSayWhyButNotForTheClickThatGreyedThem) {
    Show(R"({"name": "Ok", "use": "Common/GreenButton",
             "DisabledButtonComponent": {"enabled": false, "_showBlocked": true}})");
    auto& look = The<DisabledButtonComponent>("Ok");
    look.SetActionOnClick(Note("refused"));
    look.Button()->AddListener(Note("click"));
    // Here "enabled" means that the greyed look is on. This listener greys the button during its
    // own click, and that click must not be refused as well.
    look.Button()->AddListener([&] { look.SetEnabled(true); });
    Tap(Middle);
    Tap(Middle);
    const Pixel face = PixelAt(Middle);
    // The face is green by nature, so nearly equal green and red show that it has turned grey.
    EXPECT_NEAR(face.G, face.R, 12);
    look.SetEnabled(false);
    Tap(Middle);
    EXPECT_EQ(heard, "click refused click ");
}

TEST_F(Buttons, OfARadioGroupReportTheirKeysAndSpareOnesHide) {
    Show(R"({"name": "Group", "OmbrelRadioButtonGroup": {}, "children": [{"use": "Common/Switches/RadioButton"},
             {"use": "Common/Switches/RadioButton"}, {"name": "Third", "use": "Common/Switches/RadioButton"}]})");
    auto& group = The<OmbrelRadioButtonGroup>("Group");
    // The second setup has to replace this one completely: "stale" must not be heard, and the key
    // "de" is no longer known.
    group.Intitialize({"x", "y", "de"}, {"", "", ""}, [this](auto&) { heard += "stale "; });
    group.Intitialize({"en", "ru"}, {"english", "russian"}, [this](const std::string& key) { heard += key + " "; });
    // "ru" and "en" report themselves, while "de" has no button now and is passed over. Two keys
    // for three buttons leave the third one hidden.
    for (const char* key : {"ru", "de", "en"}) group.SetOn(key);
    EXPECT_EQ(heard, "ru en ");
    EXPECT_FALSE(Named("Third").IsActive());
}

TEST_F(Buttons, OfASwitchOnlyAskForTheOtherValue) {
    Show(R"({"use": "Common/Switches/TwoButtonSwitch"})");
    auto& control = The<TwoButtonSwitch>("Switch");
    const Subscription pressed = control.OnSocialButtonPressed.On(Note("pressed"));
    control.Initialize(false, [this](bool value) { heard += value ? "on " : "off "; });
    const auto press = [this] {
        Pass(1);
        Tap(Middle);
    };
    // Both presses ask for "on", because the switch does not change its own value; that is left to
    // whoever calls SetValue. After that a press asks for "off", and an inactive switch gives
    // nothing.
    press();
    press();
    control.SetValue(true);
    press();
    control.SetActive(false);
    press();
    EXPECT_EQ(heard, "pressed on pressed on pressed off ");
}

TEST_F(Buttons, ASlideToggleFlipsWhereverItIsPressed) {
    Show(R"({"use": "Common/Switches/SlideToggle"})");
    The<SlideToggle>("SlideToggle").Initialize(true, [this](bool value) { heard += value ? "on " : "off "; });
    // The side does not matter: starting from true, four taps give off, on, off, on.
    for (const float side : {20.f, 20.f, -20.f, -20.f}) Tap(Middle + Vec2{side, 0});
    EXPECT_EQ(heard, "off on off on ");
}

TEST_F(Buttons, AScrollViewTakesItsFollowerAlong) {
    const auto scroll = [](std::string name, std::string links) {
        // Doubled braces come out of Format as single ones; only {0} and {1} are filled in.
        return Format(R"({{"name": "{0}", "size": [50, 50], "children": [{{"name": "Content", "size": [50, 250]}}],
                          "OmbrelSyncronizibleScrollRect": {{"_content": "Content", "_syncronizers": [{1}]}} }})",
                      name, links);
    };
    Show(scroll("Leader", R"({"_scrollRect": "Follower", "_factor": -2, "_offset": 1})") + "," +
         scroll("Follower", ""));
    // The follower gets position * factor + offset: 0.25 * -2 + 1 = 0.5. For 0.9 that would be
    // -0.8, which is held at 0.
    for (const auto& [set, followed] : {std::pair(0.25f, 0.5f), {0.9f, 0.f}}) {
        The<ScrollView>("Leader").SetPosition({0, set});
        EXPECT_NEAR(The<ScrollView>("Follower").Position().Y, followed, 1e-4);
    }
}

}  // namespace

}  // namespace Ombrel::Tuppet
