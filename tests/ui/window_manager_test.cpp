/*
 * Checks the window manager from outside: tests fire open and close signals, let frames pass and
 * compare what is open, what is visible and what listeners heard. The windows are small templates
 * around a probe controller that records its hooks and can be told to fail in one of them.
 * Requests carry a behaviour, a weight or named options, and much depends on when they arrive, so
 * the number of frames between two signals is often the point of a test. The last test mixes
 * random requests and expects that nothing stays behind.
 */
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/templates/component_types.h"
#include "support/slow_content.h"
#include "support/windows_test.h"
#include "ui/windows/engine/behaviours/window_behaviours_register.h"
#include "ui/windows/engine/missing_subject.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Tests fill these fields through SpecialOptions, under the same names as here, so a renamed field
// needs its options renamed too.
struct ProbeParams : BaseWindowParams {
    int Level = 0;
    // Holds the name of the hook that shall throw, spelled as it is passed to Note: load, opening,
    // opened, closing or closed.
    std::string FailingHook;
    // Has an effect only together with FailingHook: it changes which exception the chosen hook
    // throws, from an ordinary error to MissingSubject.
    bool HasLostItsSubject = false;
};
RECORD_DERIVED(ProbeParams, BaseWindowParams, Level, FailingHook, HasLostItsSubject)

/// Notes its hooks, and counts frames as work of one opening.
struct ProbeWindow : TypedWindowController<ProbeParams> {
    using TypedWindowController::CustomParams;

    // Records the hook before it may throw, so a failing hook is in the list as well. The suffix
    // tells whether the window object was switched on at that moment.
    void Note(const std::string& hook) {
        Hooks.push_back(hook + (Object().IsActive() ? " on" : " off"));
        if (CustomParams().FailingHook != hook) return;
        if (CustomParams().HasLostItsSubject) throw MissingSubject("nothing to show");
        throw std::runtime_error("broken hook");
    }
    // Never returns by itself. The count stands still only when the tasks of the opening are ended
    // from outside, which is what the first test looks for.
    Task<> CountFrames() {
        for (;; ++FramesCounted) co_await NextFrame();
    }

    Task<> BeforeOpenHookAsync() override { co_return Note("load"); }
    void BeforeOpenHook() override {
        // Started before the note, so a failure in this hook happens while work of the opening is
        // already running.
        OpeningTasks().Start(CountFrames());
        Note("opening");
    }
    void AfterOpenHook() override { Note("opened"); }
    void BeforeCloseHook() override { Note("closing"); }
    void AfterCloseHook() override { Note("closed"); }
    std::optional<Question> WhatLeavingLoses() override {
        return HasUnsavedWork ? std::optional<Question>({.TitleKey = "lose it?"}) : std::nullopt;
    }

    void OnBackKey() override {
        // Counts first and then hands the key on, so the probe still reacts to it like an ordinary
        // window.
        ++BackKeys;
        TypedWindowController::OnBackKey();
    }

    bool HasUnsavedWork = false;
    int BackKeys = 0;
    std::vector<std::string> Hooks;
    int FramesCounted = 0;
};
RECORD_DERIVED(ProbeWindow, BaseWindowController)
COMPONENT(ProbeWindow)

class WindowManagement : public WindowsTest {
protected:
    // The slow delivery, the templates and the HUD listener are set up before Boot, so the window
    // system starts with all of them in place.
    WindowManagement() {
        container.Bind<SlowContent>().As<IContentDelivery>();
        container.Get<SlowContent>().SlowKeys = {"Windows/Slow"};
        Define("A", R"("hudState": {"enabledGroup": "Soft"})");
        Define("B", R"("hudState": {"enabledGroup": "Hard"})");
        for (const char* name : {"C", "D", "Slow", "ExitGameWindow"}) Define(name);
        Define("Released", R"("releaseWindowAfterClose": true)");
        for (const char* name : {"Still1", "Still2"})
            templates.Define(Format("Windows/{0}", name), R"({"ProbeWindow": {}})");
        signals.On<SetHudStateSignal>([this](auto& signal) { hud.push_back(signal.HudState.EnabledGroup); }).Detach();
        Boot();
    }

    // The fields become the inside of the ProbeWindow object and are written without outer braces.
    // The windows made here have an animation and a picture to load, while Still1 and Still2 have
    // neither.
    void Define(const std::string& name, const std::string& fields = "") {
        templates.Define("Windows/" + name, R"({"ProbeWindow": {)" + fields + R"(}, "children": [
            {"use": "Common/AnimatedWindow"},
            {"name": "Picture", "Image": {}, "BigSpriteLoader": {"image": ".", "spriteKey": "items/coins"}}]})");
    }

    template <class Behaviour = PopUpWindowBehaviour>
    void Show(const std::string& name, Value::Map options = {}) {
        // Fires the request with the given behaviour and lets it settle, so a test that needs a
        // window halfway through its opening uses Open and Step instead.
        OpenWindowSignal request{name};
        request.CustomParams->WindowBehaviourType = TypeOf<Behaviour>();
        request.CustomParams->SpecialOptions = std::move(options);
        signals.Fire(request);
        Settle();
    }

    ProbeWindow& Window(std::string_view name) { return *Ref(Named(name).Get<ProbeWindow>()); }

    /// What is switched on among the windows, from back to front; a fader shows as its darkness.
    std::string Screen() {
        std::vector<std::string> layers;
        for (const SceneObject* child : Windows().GUITransform().Children()) {
            // An object with an Image of its own counts as a fader. With B over A the result is "0
            // A 0.65 B": the fader of A has gone clear and the one of B is dark. A hidden window
            // drops out, but its fader may remain as a lone 0.
            const Image* fader = child->Get<Image>();
            if (child->IsActive()) layers.push_back(fader ? Format("{0:0.##}", fader->Alpha()) : child->Name());
        }
        return Join(layers, " ");
    }

    std::vector<HudGroup> hud;
};

TEST_F(WindowManagement, AWindowGoesThroughItsHooksAndItsWorkEndsWithTheOpening) {
    Open("A");
    // The second request for the same name is absorbed: the listeners hear +A just once.
    Open("A");
    Step(2);
    ProbeWindow& window = Window("A");
    const BigSpriteLoader& picture = *window.Object().FindInChildren<BigSpriteLoader>();
    EXPECT_EQ(window.State(), WindowStatesEnum::Opening);
    EXPECT_TRUE(picture.Loaded());
    // The same tap is ignored during the opening and closes the window further down, once it has
    // opened fully.
    PointerDown({5, 5});
    PointerUp({5, 5});
    Settle();
    EXPECT_EQ(Screen(), "0.65 A") << "it takes no taps while it opens";

    Tap({5, 5});
    Settle();
    EXPECT_THAT(window.Hooks, ElementsAre("load off", "opening on", "opened on", "closing on", "closed off"));
    EXPECT_THAT(heard, ElementsAre("+A", "-A"));
    EXPECT_THAT(hud, ElementsAre(HudGroup::Soft, HudGroup::All));
    EXPECT_FALSE(picture.Loaded());
    // Taken after the closing. Were the counting task still alive, five more frames would change
    // it.
    const int frames = window.FramesCounted;
    Step(5);
    EXPECT_EQ(window.FramesCounted, frames);

    Show("A");
    EXPECT_EQ(Windows().GetTopWindow(), &window);
    EXPECT_EQ(Windows().GUITransform().Children().size(), 2u) << "view and fader are used again";
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowManagement, AnIdleOpenWindowIsNotDrawnAgain) {
    Show("A");
    stage.SetDrawing(true);
    // Drawing has just been switched on, so two frames go by before the count is taken as the
    // resting value.
    Step(2);
    const auto drawn = stage.FramesDrawn();
    Step(30);
    EXPECT_EQ(stage.FramesDrawn(), drawn);
}

TEST_F(WindowManagement, TheHeaviestOpensFirstEvenWhileItsViewIsLoading) {
    Open("A", 3);
    Open("B", 5);
    Open("C", 5);
    Open("Slow", 10);
    // B and C weigh the same and keep the order in which they were asked for. Slow goes first
    // although its view arrives late, so lighter requests wait for it instead of overtaking.
    for (const char* expected : {"Slow", "B", "C", "A"}) {
        Settle();
        ASSERT_EQ(Stack(), expected);
        Close(expected);
    }
}

TEST_F(WindowManagement, OnlyTheTopWindowHasADarkFaderAndItsHud) {
    Show("A");
    Show("B");
    EXPECT_EQ(Screen(), "0 A 0.65 B");
    hud.clear();
    Close("B");
    Settle();
    EXPECT_EQ(Screen(), "0.65 A");
    // Both signals carry the group of A. What matters is that the Hard of B does not remain.
    EXPECT_THAT(hud, ElementsAre(HudGroup::Soft, HudGroup::Soft));
}

TEST_F(WindowManagement, OneFaderIsDarkAfterHiddenWindowsReturnAndAboveAWindowWithoutOne) {
    Define("Bare", R"("_disableDefaultFader": true)");
    Show("A");
    Show("B");
    Show<HideOtherWindowBehaviour>("C");
    Close("C");
    Settle();
    EXPECT_EQ(Screen(), "0 A 0.65 B");

    Show("Bare");
    Show("C");
    // Bare has no fader, so none is listed before it. When C closes, the darkness returns to the
    // nearest fader below, the one of B, and not to that of A.
    EXPECT_EQ(Screen(), "0 A 0 B Bare 0.65 C");
    Close("C");
    Settle();
    EXPECT_EQ(Screen(), "0 A 0.65 B Bare");
}

TEST_F(WindowManagement, APopUpThatFailsLeavesTheHudOfTheWindowBelow) {
    Show("A");
    Show("B", {{"FailingHook", "opening"}});
    EXPECT_EQ(Stack(), "A");
    // B asks for Hard, so the last signal must name the group of A again, even though B never got
    // as far as opening.
    EXPECT_EQ(hud.back(), HudGroup::Soft);
}

TEST_F(WindowManagement, AnEmptyListOfLoadersOrAnimationsMeansNone) {
    Define("Bare", R"("_bigSpriteLoaders": [], "_animationComponents": [])");
    Open("Bare");
    // A few frames are enough here, because with an empty list there is no animation to wait for.
    Step(3);
    EXPECT_EQ(Stack(), "Bare");
    EXPECT_FALSE(Named("Picture").Get<BigSpriteLoader>()->Loaded());
}

TEST_F(WindowManagement, EachBehaviourMakesRoomInItsOwnWay) {
    // Each row has a behaviour, the screen after C was requested over A and B, and the screen
    // after C was closed. Under NormalBehaviour C waits in the queue, so Close only withdraws it
    // and both screens are alike. LeaveLowest closes B for good and hides A, so only A returns.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"NormalBehaviour", "0 A 0.65 B", "0 A 0.65 B"},
        {"PopUpBehaviour", "0 A 0 B 0.65 C", "0 A 0.65 B"},
        {"HideOtherBehaviour", "0 0 0.65 C", "0 A 0.65 B"},
        {"CloseOtherBehaviour", "0.65 C", ""},
        {"ForcedBehaviour", "0.65 C", ""},
        {"LeaveLowestBehaviour", "0 0.65 C", "0.65 A"},
    };
    for (const auto& [key, whileOpen, afterwards] : cases) {
        SCOPED_TRACE(key);
        Show("A");
        Show("B");
        OpenWindowSignal request{"C"};
        request.CustomParams->WindowBehaviourType = WindowBehavioursRegister::GetEntry(key)->Type;
        signals.Fire(request);
        Settle();
        EXPECT_EQ(Screen(), whileOpen);
        Close("C");
        Settle();
        EXPECT_EQ(Screen(), afterwards);
        // Empties the screen for the next row. The assertion stops the test if something is left,
        // since later rows would then compare against a wrong start.
        signals.Fire<CloseAllWindowsSignal>();
        Settle();
        ASSERT_EQ(Screen() + Stack(), "");
    }
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowManagement, AHiddenWindowThatIsClosedDoesNotComeBack) {
    Show("A");
    Show("B");
    Show<HideOtherWindowBehaviour>("C");
    Close("B");
    Settle();
    // Stack still lists the hidden A, while Screen would leave it out. B was closed while hidden
    // and is gone from both.
    EXPECT_EQ(Stack(), "A C");
    Close("C");
    Settle();
    EXPECT_EQ(Screen(), "0.65 A");
    EXPECT_THAT(heard, ElementsAre("+A", "+B", "+C", "-B", "-C"));

    // Whoever takes the place of a window, or hides it, keeps hidden what that one had hidden.
    for (const bool isClosedFirst : {true, false}) {
        Show<HideOtherWindowBehaviour>("B");
        // The window B hides A and is closed either before C is asked for or after it. In both
        // orders C takes over the duty to bring A back.
        if (isClosedFirst) Close("B");
        Show<HideOtherWindowBehaviour>("C");
        if (!isClosedFirst) Close("B");
        Settle();
        EXPECT_EQ(Screen(), "0 0.65 C") << isClosedFirst;
        Close("C");
        Settle();
        EXPECT_EQ(Screen(), "0.65 A") << isClosedFirst;
    }
    Show<HideOtherWindowBehaviour>("B");
    Show<LeaveLowestWindowBehaviour>("C");
    EXPECT_EQ(Screen(), "0 0.65 C");
    Close("C");
    Settle();
    EXPECT_EQ(Screen(), "0.65 A");
}

TEST_F(WindowManagement, AHiddenWindowComesToTheTopForWhoeverAsksForItOverTheOthers) {
    Show("A");
    Show<HideOtherWindowBehaviour>("B");
    // A normal request for a window that is only hidden leaves the screen alone. The pop-up
    // request that follows lifts it above B.
    Show<NormalWindowBehaviour>("A");
    EXPECT_EQ(Screen(), "0 0.65 B") << "it comes back by itself";
    Show("A");
    EXPECT_EQ(Screen(), "0 B 0.65 A");
    Close("A");
    Close("B");
    Settle();
    EXPECT_EQ(Screen() + Stack(), "");
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowManagement, ADialogGoesWithTheWindowFromWhichItWasOpened) {
    Show("A");
    Show("B");
    Show("C");
    Close("A");
    Settle();
    EXPECT_EQ(Stack(), "");

    // A guest stays, with what was opened from it.
    Show("A");
    // A guest does not belong to the window below it, so closing A leaves B open, and C stays
    // because it was opened from B.
    Show<GuestWindowBehaviour>("B");
    Show("C");
    Close("A");
    Settle();
    EXPECT_EQ(Stack(), "B C");
    Close("B");
    Close("C");
    Settle();

    // What is on its way goes too, unless its opener has handed over to it.
    for (const bool handsOver : {false, true}) {
        Show("A");
        Open<PopUpWindowBehaviour>("B");
        // The number of frames decides the outcome. Closed two frames after the request, A leaves
        // B to open by itself; closed after five, it takes B along.
        Step(handsOver ? 2 : 5);
        Close("A");
        Settle();
        EXPECT_EQ(Stack(), handsOver ? "B" : "");
    }
    Close("B");
    Settle();

    // Then it belongs to the window below.
    Show("A");
    Show("B");
    Open<PopUpWindowBehaviour>("C");
    Step(2);
    // B goes while C is still on its way, so C passes to A. The closing of A at the end proves it,
    // as C disappears with it.
    Close("B");
    Settle();
    EXPECT_EQ(Stack(), "A C");
    Close("A");
    Settle();
    EXPECT_EQ(Stack(), "");
}

TEST_F(WindowManagement, NothingOpensOverAForcedWindow) {
    // Even a weight of 1000 does not bring A over the forced window. The request is kept, not
    // dropped, and A opens once B has closed.
    Open<PopUpWindowBehaviour>("A", 1000);
    Show<ForcedWindowBehaviour>("B");
    EXPECT_EQ(Stack(), "B");
    Close("B");
    Settle();
    EXPECT_EQ(Stack(), "A");
}

TEST_F(WindowManagement, AWindowThatMustBeAnsweredIsClosedByItsAnswerAlone) {
    // The last two entries ask for B and C while the window refuses to leave. Those requests stay
    // in the queue and open at the very end, which explains the final stack.
    const std::pair<const char*, std::function<void()>> waysOut[] = {
        {"by name", [&] { Close("Asking"); }},
        {"with all", [&] { signals.Fire(CloseAllWindowsSignal{.CloseInQueue = true}); }},
        {"by the back key", [&] { PressKey(Key::Back); }},
        {"by a tap beside it", [&] { Tap({5, 5}); }},
        {"for another", [&] { Show<CloseOtherWindowBehaviour>("B"); }},
        {"for one that hides it", [&] { Show<HideOtherWindowBehaviour>("C"); }},
    };
    // Cancelled before anybody can know what it is.
    Define("Asking", R"("mustBeAnswered": true)");
    // Closed at once, before its view could be loaded, so the ordinary cancelling still works on
    // it. The next loop therefore needs the window to open from a request that remains, which
    // makes this pair of calls part of the check.
    Open<GuestWindowBehaviour>("Asking");
    Close("Asking");
    Settle();
    for (const auto& [way, leave] : waysOut) {
        leave();
        Settle();
        EXPECT_EQ(Stack(), "Asking") << way;
    }

    // Only another such window comes over it. The rest has waited.
    Define("Asking too", R"("mustBeAnswered": true)");
    Show<ForcedWindowBehaviour>("Asking too");
    EXPECT_EQ(Stack(), "Asking Asking too");
    for (const char* name : {"Asking too", "Asking"}) {
        // Only a close signal marked as answered gets through. The upper window is answered first,
        // then the one below it.
        signals.Fire(CloseWindowSignal{.WindowName = name, .IsAnswered = true});
        Settle();
    }
    EXPECT_EQ(Stack(), "B C");
}

TEST_F(WindowManagement, TheBackKeyAnswersOnlyWhatCanHaveBeenRead) {
    Define("Asking", R"("mustBeAnswered": true)");
    Open("Asking");
    while (!Windows().IsWindowOpened("Asking")) Step();
    // Pressed in the first frame in which the window counts as open. The probe counts calls that
    // reach it, so zero means the key was held back before its controller. Half a second later the
    // same key arrives.
    PressKey(Key::Back);
    EXPECT_EQ(Window("Asking").BackKeys, 0);
    Pass(0.5);
    PressKey(Key::Back);
    EXPECT_EQ(Window("Asking").BackKeys, 1);
}

TEST_F(WindowManagement, ARequestThatMustBeAnsweredOutlastsAllThatWouldCancelIt) {
    for (const bool isOfAScript : {false, true}) {
        Show("A");
        OpenWindowSignal request{"B"};
        // The same demand is made in two ways, once through the typed field and once through a
        // named option as a script would give it.
        request.CustomParams->Force = !isOfAScript;
        if (isOfAScript) request.CustomParams->SpecialOptions = {{"Force", true}};
        signals.Fire(request);
        Settle();
        // B still waits behind A here, so this tries to cancel a waiting request. The next signal
        // closes A and tries to clear the queue, and the second Close meets B when it is open.
        Close("B");
        signals.Fire(CloseAllWindowsSignal{.CloseInQueue = true});
        Settle();
        Close("B");
        Settle();
        EXPECT_EQ(Stack(), "B") << isOfAScript;

        signals.Fire(CloseWindowSignal{.WindowName = "B", .IsAnswered = true});
        Settle();
        Show("B");
        Close("B");
        Settle();
        EXPECT_EQ(Stack(), "") << "the next request is an ordinary one";

        // Neither an open window of that name nor a request that could be sent away stands in for one.
        for (const bool isOpen : {true, false}) {
            // With A on the screen the plain request for B has to wait, so the demanding one meets
            // a waiting request. Otherwise B is already open when the demanding one arrives.
            if (!isOpen) Show("A");
            signals.Fire(OpenWindowSignal{"B"});
            if (isOpen) Settle();
            signals.Fire(request);
            Settle();
            Close("A");
            Close("B");
            Settle();
            EXPECT_EQ(Stack(), "B") << isOpen;
            signals.Fire(CloseWindowSignal{.WindowName = "B", .IsAnswered = true});
            Settle();
        }
    }
}

TEST_F(WindowManagement, ACowardlyWindowGivesWayToTheNextRequest) {
    Show<CowardlyWindowBehaviour>("A");
    Show<NormalWindowBehaviour>("B");
    // A normal request usually waits for the open window to close. Here its arrival alone makes A
    // leave.
    EXPECT_THAT(heard, ElementsAre("+A", "-A", "+B"));
}

TEST_F(WindowManagement, AWindowClosesItselfInTimeButNeverItsNextOpening) {
    Show<AutoCloseWindowBehaviour>("A", {{"DelayClose", 3}});
    // The delay outlasts the settling inside Show, and the next Settle outlasts the delay.
    EXPECT_EQ(Stack(), "A");
    Settle();
    EXPECT_EQ(Stack(), "");

    Show<AutoCloseWindowBehaviour>("A", {{"DelayClose", 3}});
    // Closed by hand while its delay is still pending. That delay must not reach the opening that
    // follows.
    Close("A");
    Show("A");
    EXPECT_EQ(Stack(), "A");
}

TEST_F(WindowManagement, AWindowThatIsClosedWhileItOpensOpensFullyAndThenCloses) {
    Open("A");
    Step(2);
    Close("A");
    Settle();
    // The early close is announced before the window has opened. The opening still runs to its end
    // and is followed by the real closing.
    EXPECT_THAT(heard, ElementsAre("-A", "+A", "-A"));
}

TEST_F(WindowManagement, ACancelledRequestOpensNothingAndSwallowsNoNewOne) {
    Show("A");
    for (const char* name : {"B", "C"}) {
        Open(name);
        Close(name);
    }
    // Asks for C again after it was cancelled. The cancelling must strike only the earlier
    // request, so C opens when A has made room.
    Open("C");
    Close("A");
    Settle();
    EXPECT_THAT(heard, ElementsAre("+A", "-B", "-C", "-A", "+C"));
}

TEST_F(WindowManagement, ARequestDuringAClosingWithReleaseGetsANewView) {
    Show("Released");
    // This reference turns empty when the view is destroyed. The new request comes without a pause
    // after Close, so it meets the old view while it is still closing.
    const Ref<ProbeWindow> first = Window("Released");
    Close("Released");
    Show("Released");
    EXPECT_FALSE(first);
    EXPECT_THAT(heard, ElementsAre("+Released", "-Released", "+Released"));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowManagement, ABrokenHookLeavesEverythingAsItWasAndTheWindowUsable) {
    Show("A");
    for (const char* hook : {"load", "opening", "opened", "closing", "closed"}) {
        SCOPED_TRACE(hook);
        log.Clear();
        Show<HideOtherWindowBehaviour>("B", {{"FailingHook", hook}});
        // Hooks up to the opening may already have ended B, while the closing hooks run only
        // because of this call. Either way A, which B had hidden, must be back.
        Close("B");
        Settle();
        EXPECT_THAT(log.Errors(), HasSubstr("broken hook"));
        EXPECT_EQ(Screen(), "0.65 A");
        EXPECT_EQ(heard.back(), "-B");

        // No options are given this time, so the probe does not throw, and the same name must work
        // normally after each failure.
        Show("B");
        EXPECT_EQ(Stack(), "A B");
        Close("B");
        Settle();
    }
}

TEST_F(WindowManagement, AWindowWhoseSubjectHasGoneStaysClosedInSilence) {
    Show("B", {{"FailingHook", "opening"}, {"HasLostItsSubject", true}});
    EXPECT_THAT(heard, ElementsAre("-B"));
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(WindowManagement, BadRequestsHoldNothingBack) {
    templates.Define("Windows/NoController", "{}");
    Open("Missing", 9);
    Open("NoController", 9);
    // ProbeParams is no behaviour, so this request is turned down with an error and, unlike the
    // other two, without a closing signal.
    Open<ProbeParams>("B");
    Show("A");
    EXPECT_THAT(heard, ElementsAre("-Missing", "-NoController", "+A"));
    EXPECT_THAT(log.Errors(), HasSubstr("WindowBehaviourType must be subclass of"));
    EXPECT_FALSE(Windows().HasWindowInQueue());
}

TEST_F(WindowManagement, OnePressOfTheBackKeyDoesOneThing) {
    Show("Still1");
    Show("Still2");
    for (const char* expected : {"Still1", "", "ExitGameWindow"}) {
        PressKey(Key::Back);
        Settle();
        EXPECT_EQ(Stack(), expected);
    }
}

TEST_F(WindowManagement, ATutorialHoldsEarlierRequestsBackAndKeepsHudAndBackKeyToItself) {
    // No frame passes before the tutorial begins, so A is still waiting then and stays in the
    // queue until the tutorial is over.
    Open("A");
    signals.Fire(ChangeGameStateSignal{GameState::Tutorial});
    Show("B");
    PressKey(Key::Back);
    Settle();
    EXPECT_EQ(Stack(), "B");
    Close("B");
    Settle();
    EXPECT_EQ(Stack(), "");
    // B would ask for Hard, but the tutorial keeps its own group, so None is the only signal heard
    // so far.
    EXPECT_THAT(hud, ElementsAre(HudGroup::None));

    signals.Fire(ChangeGameStateSignal{GameState::Default});
    Settle();
    EXPECT_EQ(Stack(), "A");
    EXPECT_EQ(hud.back(), HudGroup::Soft);
}

TEST_F(WindowManagement, AWindowThatOpensAsALessonEndsKeepsItsHud) {
    // The number tells how many frames before the end of the lesson A is requested; -1 means just
    // after it. With -1 the max below turns the wait into zero frames.
    for (const int framesBefore : {-1, 0, 1, 2, 5}) {
        signals.Fire(ChangeGameStateSignal{GameState::Tutorial});
        Step();
        if (framesBefore >= 0) Open("A");
        Step(std::max(framesBefore, 0));
        signals.Fire(ChangeGameStateSignal{GameState::Default});
        if (framesBefore < 0) Open("A");
        Settle();
        EXPECT_EQ(Stack(), "A");
        EXPECT_EQ(hud.back(), HudGroup::Soft) << framesBefore;
        Close("A");
        Settle();
    }
}

TEST_F(WindowManagement, AClickBesideAWindowFollowsTheRequestsEffect) {
    using enum WindowMissClickEffect;
    for (const WindowMissClickEffect effect : {None, Block, CloseWindow}) {
        OpenWindowSignal request{"A"};
        request.CustomParams->MissClickBehaviour = effect;
        signals.Fire(request);
        Settle();
        EXPECT_EQ(container.Get<CanvasPointers>().IsOverInterface({5, 5}), effect == Block);
        Tap({5, 5});
        // Sent in addition to the tap, so that neither kind of touch closes the window under None
        // or Block.
        signals.Fire<TouchStartSignal>();
        Settle();
        EXPECT_EQ(Stack(), effect == CloseWindow ? "" : "A");
        Close("A");
        Settle();
    }
}

TEST_F(WindowManagement, EveryWayOutAsksForAsLongAsSomethingWouldBeLost) {
    Define("A", R"("closeButtons": ["Close"])");
    Open("A");
    Settle();
    ProbeWindow& window = Window("A");
    window.HasUnsavedWork = true;
    std::vector<std::shared_ptr<MessageWindowParams>> questions;
    const Subscription listening = signals.On<OpenWindowSignal>([&](OpenWindowSignal& request) {
        // The listener sees every open request, and the cast picks out those that carry a
        // question.
        if (const auto question = std::dynamic_pointer_cast<MessageWindowParams>(request.CustomParams))
            questions.push_back(question);
    });
    const std::function<void()> waysOut[] = {[&] { PressKey(Key::Back); }, [&] { Tap({5, 5}); },
                                             [&] { window.Object().FindBelow("Close")->Get<Button>()->Click(); }};
    for (std::size_t asked = 0; const auto& leave : waysOut) {
        leave();
        Settle();
        EXPECT_EQ(questions.size(), ++asked);
        EXPECT_TRUE(Windows().IsWindowOpened("A"));
        // Puts the question away without an answer. The work is still unsaved, so the next way out
        // must ask again and the count goes up by one each time.
        Close(MessageWindowParams::WindowName);
        Settle();
    }
    // Calls the agreeing action of the last question directly, which closes A although its work is
    // still marked as unsaved.
    questions.back()->OnGreenButtonClick();
    Settle();
    EXPECT_EQ(Stack(), "");
}

TEST_F(WindowManagement, NamedOptionsBecomeTypedParameters) {
    int closings = 0;
    OpenWindowSignal request{"A"};
    request.CustomParams->SpecialOptions = {{"Level", 5}, {"IsForciblyOpen", true}, {"Unknown", 1}};
    request.CustomParams->OnClose = [&] { ++closings; };
    signals.Fire(request);
    // One frame is enough, because the option to open forcibly skips the animation.
    Step();
    EXPECT_EQ(Stack(), "A") << "without its animation";
    EXPECT_EQ(Window("A").CustomParams().Level, 5);
    Close("A");
    Settle();
    EXPECT_EQ(closings, 1);

    // A text cannot fill the whole number, so the request fails with an error, whereas the unknown
    // option above was simply passed over.
    Show("A", {{"Level", "high"}});
    EXPECT_THAT(log.Errors(), HasSubstr("Windows manager queue break on: A"));
    EXPECT_EQ(Screen(), "");
}

TEST_F(WindowManagement, QueriesFindWindowsByClassAndByPartOfTheName) {
    // Asked before any window is open. The query waits and is answered by the first window of that
    // class.
    auto found = Windows().GetOpenWindowByInterfaceAsync<ProbeWindow>();
    Show("Still1");
    EXPECT_EQ(Await(std::move(found)), &Window("Still1"));
    EXPECT_TRUE(Windows().IsWindowOpened("Still", true));
    EXPECT_FALSE(Windows().IsWindowOpened("Still"));

    // The open window is excluded, so this one waits for A.
    auto other = Windows().GetOpenedWindowByInterfaceExcludeAsync<ProbeWindow>(&Window("Still1"));
    Show("A");
    EXPECT_EQ(Await(std::move(other)), &Window("A"));
}

TEST_F(WindowManagement, NoOrderOfRequestsLeavesAWindowOrAFaderStuck) {
    const std::vector<std::string> names{"A", "B", "C", "Slow", "Released", "Still1"};
    const std::vector<std::string> keys{"Normal",    "PopUp",      "Cowardly", "AutoClose",
                                        "HideOther", "CloseOther", "Forced",   "LeaveLowest"};
    for (int round = 0; round < 60; ++round) {
        for (int action = 0; action < 25; ++action) {
            OpenWindowSignal request{GetRandomElement(random, names)};
            const std::string key = GetRandomElement(random, keys) + "Behaviour";
            request.CustomParams->WindowBehaviourType = WindowBehavioursRegister::GetEntry(key)->Type;
            signals.Fire(request);
            Step(random.Range(0, 8));
            Close(GetRandomElement(random, names));
            Step(random.Range(0, 8));
        }
        // Closing everything lets waiting requests open in their turn, so one signal does not
        // empty the queue and the pair is repeated.
        for (int window = 0; window < 12; ++window) {
            signals.Fire<CloseAllWindowsSignal>();
            Settle();
        }
        ASSERT_EQ(Screen() + Stack(), "") << "in round " << round;
        ASSERT_FALSE(Windows().HasWindowInQueue());
    }
    // One expected message may appear under random requests. It is cut out, and anything else in
    // the log fails the test.
    EXPECT_EQ(ReplaceAll(log.Problems(), "Так лучше не делать\n", ""), "");
}

}  // namespace

}  // namespace Ombrel::Tuppet
