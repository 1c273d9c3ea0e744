// The steps that open any window, the help, a unit's speed-up and the level-up.
#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/countdown.h"
#include "economy/engine/levels/base_level_manager.h"
#include "economy/engine/levels/level_windows.h"
#include "flow/engine/tutorial/layer/tutorial_focus_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/controls/button.h"
#include "kit/device/input.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/behaviours/window_behaviours_register.h"
#include "ui/windows/engine/help/help_window_params.h"
#include "ui/windows/engine/i_window_manager.h"
#include "units/engine/behaviours/i_speed_up_unit.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

// Shared by the two commands below, which open a window by name and may then wait for it.
struct WindowToOpen {
    std::string Window;
    /// Counts only together with `CustomParams`.
    std::string Behaviour;
    bool WaitClose = false;
    // Only CheckAndOpenWindowCommand acts on it.
    bool WaitOpen = false;
    std::optional<Value::Map> CustomParams;

    // The behaviour is looked up before CustomParams is considered, so a misspelt name throws even
    // where it would have had no effect. Without CustomParams the request carries the window's
    // name alone; with them but no Behaviour, the signal keeps the behaviour type it was built
    // with.
    OpenWindowSignal Request() const {
        OpenWindowSignal request{Window};
        const auto* behaviour = Behaviour.empty() ? nullptr : WindowBehavioursRegister::GetEntry(Behaviour);
        if (!behaviour && !Behaviour.empty()) throw std::runtime_error("No window behaviour is called " + Behaviour);
        if (!CustomParams) return request;
        request.CustomParams->SpecialOptions = *CustomParams;
        if (behaviour) request.CustomParams->WindowBehaviourType = behaviour->Type;
        return request;
    }
};
RECORD(WindowToOpen, Window, Behaviour, WaitClose, WaitOpen, CustomParams)

/// Always goes on with the next line, whatever the flow says.
class OpenWindowTutorialCommand : public BaseTutorialCommand {
    void Configure() override {
        _params = ConfigAs<WindowToOpen>();
        Log::Message("Params: [Window: {0}, Behaviour: {1}, WaitClose: {2}]", _params.Window, _params.Behaviour,
                     _params.WaitClose);
    }

    Task<int> RunAsync() override {
        // Signals have to match the whole name here: when the script waits for "Shop", the closing
        // of "ShopOffer" does not end the wait.
        const WindowWatch watch(_params.Window, WindowWatch::Match::WholeName);
        _signals->Fire(_params.Request());
        // Without WaitClose the step ends right after the request, whether or not the window has
        // appeared.
        if (_params.WaitClose)
            co_await watch.ClosedAsync(1, "Awaiting for window close while it is not queued or opened");
        co_return 1;
    }

    WindowToOpen _params;
};
REGISTER_TYPE(ICommand, OpenWindowTutorialCommand, "OpenWindowCommand")

/// Opens a window unless it is open already.
class CheckAndOpenWindowCommand : public BaseTutorialCommand {
    // The time a requested window has to open or join the queue before its absence counts as an
    // error.
    static constexpr int FramesToAppear = 3;

    void Configure() override { _params = ConfigAs<WindowToOpen>(); }

    Task<int> RunAsync() override {
        // Built even if it will not be sent, so a wrong Behaviour shows up whether or not the
        // window is open.
        OpenWindowSignal request = _params.Request();
        const WindowWatch watch(_params.Window, WindowWatch::Match::WholeName);
        // This exit is needed because the watch notes only openings after its making. For a window
        // already open, the wait below would last until it closed and then throw.
        if (watch.IsOpen() && _params.WaitOpen) co_return SuccessExit();
        if (!watch.IsOpen()) _signals->Fire(request);

        if (_params.WaitOpen) {
            co_await Frames(FramesToAppear);
            // A queued window is waited for without a time limit; the wait ends when it opens or
            // is neither open nor queued any more.
            co_await Until([&] { return watch.HasOpened() || !watch.IsOpenOrQueued(); });
            // Asks what the watch has noted and not what is open now, so a window that opened and
            // closed again within these frames counts as success.
            if (!watch.HasOpened())
                throw std::runtime_error("Awaiting for window to open while it is not opened or queued");
        }
        if (_params.WaitClose)
            co_await watch.ClosedAsync(FramesToAppear, "Awaiting for window to close while it is not opened or queued");
        co_return SuccessExit();
    }

    WindowToOpen _params;
};
REGISTER_TYPE(ICommand, CheckAndOpenWindowCommand, "CheckAndOpenWindow")

/// Waits until a new level is due, shows its window, and lets the player confirm it with a tap. The fail exit is for a
/// level that does not come.
class OpenLevelUpWindowCommand : public BaseTutorialCommand {
    /// Experience may still be flying to the HUD, and a window may be closing.
    static constexpr double LongestDelay = 10;

    Task<int> RunAsync() override {
        // This wait and the one for the window have a limit of 10 seconds each, so the fail exit
        // may take up to about 20.
        if (!co_await ComesTrueAsync([this] { return _levels->IsNeedLevelUp(); }, LongestDelay)) co_return FailExit();
        // Subscribed before CheckLevelUp, so that a signal fired inside that call is caught.
        _subscriptions += _signals->On<LevelUpSignal>([this] { isCompleted = true; });
        _levels->CheckLevelUp(true);
        // The level may be gained before the window is ever seen open, so either sign ends the
        // wait.
        const auto hasCome = [this] {
            return isCompleted || _windows->IsWindowOpened(LevelUpWindowParams::WindowName);
        };
        if (!co_await ComesTrueAsync(hasCome, LongestDelay)) co_return FailExit();
        // If the level is not yet confirmed, hasCome can only have been true because the window is
        // open, which is why the pointer is used unchecked. If it is confirmed, there may be no
        // window left to focus on.
        if (!isCompleted) FocusOn(_windows->GetOpenedWindow(LevelUpWindowParams::WindowName)->Object());
        co_await CompletionAsync();
        co_return SuccessExit();
    }

    void FocusOn(SceneObject& window) {
        auto* target = window.FindInChildren<IUITutorialTarget>(Search::InactiveToo);
        if (!target) throw std::runtime_error("The level-up window has no target for the tutorial");
        // The target's own handler is taken now and kept in the closure. A tap goes to a button
        // under the finger if there is one, otherwise to that handler, and does nothing once the
        // level is confirmed. The window is held by reference, so the focus must not outlast it.
        const auto onClick = [this, &window, realClick = target->OnClick()] {
            if (isCompleted) return;
            if (Button* asked = ButtonUnderFinger(window)) return asked->Click();
            if (realClick) realClick();
        };
        const auto hole = std::make_shared<TutorialUITargetFocusParams>(*target, TutorialFocusActions{onClick});
        hole->Intencity = 0;
        _focus->Focus(hole, target->UpdatePosition());
    }

    /// The hole spans the window, whose own buttons tell about the things that the level opens.
    Button* ButtonUnderFinger(SceneObject& window) const {
        // Where buttons overlap, the one found last wins: with the finger over the first and the
        // third, the third is clicked. Buttons without a CanvasRect are passed over, and null
        // means that the finger is on none.
        Button* last = nullptr;
        for (Button* button : window.FindAllInChildren<Button>()) {
            const auto* rect = button->Object().Get<CanvasRect>();
            if (rect && rect->WorldBounds().Contains(_input->PointerPosition())) last = button;
        }
        return last;
    }

    // Runs for the fail exits too, where no focus may have been set.
    void CleanUp() override { _focus->Disable(); }

    Inject<Input> _input;
    Inject<ILevelManager> _levels;
    Inject<IWindowManager> _windows;
    Inject<ITutorialFocusService> _focus;
};
REGISTER_TYPE(ICommand, OpenLevelUpWindowCommand, "OpenLevelUpWindowCommand")

class ShowHelpWindowTutorialCommand : public BaseTutorialCommand {
    // Only asks for the window: the script goes on without waiting for it to open or close.
    Task<int> RunAsync() override {
        const auto params = std::make_shared<HelpWindowParams>(RequiredText("windowKey"));
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{HelpWindowParams::TutorialHelpWindow, params});
        co_return SuccessExit();
    }
};
REGISTER_TYPE(ICommand, ShowHelpWindowTutorialCommand, "ShowHelpWindow")

/// The fail exit is for a unit that has nothing to speed up.
class TryOpenSpeedUpWindowTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        // An open speed-up window is enough, whichever unit it belongs to.
        if (_windows->IsWindowOpened(SpeedUpWindowParams::WindowName, true)) co_return SuccessExit();
        UnitController& unit = _units->FindUnitForTutor(Optional("instanceId", 0), TextSetting("unitId").value_or(""));
        ISpeedUpUnit* behaviour = unit.GetBehaviourByInterface<ISpeedUpUnit>();
        // A unit without this behaviour is a mistake in the script and throws, while one whose
        // timer is not running is an ordinary case and takes the fail exit.
        if (!behaviour) throw std::runtime_error(Format("The unit {0} can't be sped up", unit.Data.Id));
        if (!behaviour->Timer().IsPlaying()) co_return FailExit();

        const auto params = std::make_shared<SpeedUpWindowParams>();
        // Holds the same behaviour twice, as the interface and as the base class. The cast goes
        // across the hierarchy, and being to a reference it throws std::bad_cast if the object is
        // not a BaseUnitBehaviour.
        params->Unit = {*behaviour, dynamic_cast<BaseUnitBehaviour&>(*behaviour)};
        params->titleKey = behaviour->UnitPublicData().Title;
        params->unitId = behaviour->UnitId();
        params->WindowBehaviourType = TypeOf<NormalWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{SpeedUpWindowParams::WindowName, params});
        co_return SuccessExit();
    }

    Inject<IWindowManager> _windows;
    Inject<UnitsManager> _units;
};
REGISTER_TYPE(ICommand, TryOpenSpeedUpWindowTutorialCommand, "TryOpenSpeedUpWindow")

}  // namespace
}  // namespace Ombrel::Engine
