// The steps that clear the screen.
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/window_watch.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Tuppet {
namespace {

constexpr double LongestWait = 5;

/// A window that is not there yet is closed when it is asked for, even after the step, but only in this tutorial.
class CloseWindowTutorialCommand : public BaseTutorialCommand {
    void Configure() override {
        if (!Setting("window")) Log::Error("Required parameter 'window' not specified");
        _awaits = Optional("await", false);
    }

    Task<int> RunAsync() override {
        _windowName = RequiredText("window");
        Subscriptions& handlers = _awaits ? _subscriptions : _untilTutorialEnds;
        handlers += _signals->On<WindowClosedSignal>([this, &handlers](auto& signal) {
            if (signal.WindowName != _windowName) return;
            isCompleted = true;
            handlers.Clear();
        });
        handlers += _signals->On<OpenWindowSignal>([this](auto& signal) {
            if (signal.WindowName == _windowName) _signals->Fire(CloseWindowSignal{_windowName});
        });

        _signals->Fire(CloseWindowSignal{_windowName});
        if (_awaits) co_await CompletionAsync(LongestWait, Format("Attempt to close {0} timed out", _windowName));
        co_return SuccessExit();
    }

    std::string _windowName;
    bool _awaits = false;
    /// The step itself is kept that long.
    Subscriptions _untilTutorialEnds;
};
REGISTER_TYPE(ICommand, CloseWindowTutorialCommand, "CloseWindowTutorialCommand")

class CloseTutorialDialogWindowCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const WindowWatch watch(TutorialDialogParams::WindowName, WindowWatch::Match::WholeName);
        if (!watch.IsOpenOrQueued())
            throw std::runtime_error(
                "There is no tutorial dialog windows to close with CloseTutorialDialogWindowCommand");
        _signals->Fire(CloseWindowSignal{TutorialDialogParams::WindowName});
        co_await Until([&] { return watch.HasClosed(); });
        co_return SuccessExit();
    }
};
REGISTER_TYPE(ICommand, CloseTutorialDialogWindowCommand, "CloseTutorialDialogWindowCommand")

/// The player closes them, unless they would not let him. What was queued before the tutorial began does not count,
/// since it waits for its end.
class WaitCloseAllWindowTutorialCommand : public BaseTutorialCommand {
    Task<int> RunAsync() override {
        const auto isStalled = [this] {
            return !_windows->HasOpenWindow() && _windows->Model().HasWindowsInQueue(true);
        };
        _blocker->ToggleBlocker(false);
        do {
            co_await Until([this] {
                _screen->MakeRoomForLesson();
                return !IsScreenTaken();
            });
            if (isStalled() && !co_await Until(std::not_fn(isStalled), LongestWait))
                throw std::runtime_error(
                    "Window managers queue stuck while tutorial was waiting for all windows to close");
        } while (IsScreenTaken());
        co_return SuccessExit();
    }

    void CleanUp() override { _blocker->ToggleBlocker(true); }

    /// The trading post's map stays for a moment after its window has closed.
    bool IsScreenTaken() const { return _windows->HasOpenWindow() || _extraLocations->HasAnActiveLocation(); }

    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<ExtraLocationsManager> _extraLocations;
    Inject<ICentralClickBlokerService> _blocker;
};
REGISTER_TYPE(ICommand, WaitCloseAllWindowTutorialCommand, "WaitCloseAllWindow")

}  // namespace
}  // namespace Ombrel::Tuppet
