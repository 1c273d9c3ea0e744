/*
 * Opens and closes windows and dialogs as commands. Those that wait follow the window manager's
 * state until the window has gone or the dialog is over; the daily bonus and the hints only send
 * their request and end.
 */
#include "flow/engine/commands/window_commands.h"

#include <charconv>

#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/behaviours/base_window_behaviour.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

namespace {

bool IsIn(const IWindowManager& windows, std::string_view name, WindowStatesEnum state) {
    const IWindowController* window = windows.GetOpenedWindow(name);
    return window && window->State() == state;
}

// A window that is no longer open gives no behaviour and so counts as not closing, which is what
// ends the wait in CloseWindowCommand.
bool IsClosing(const IWindowManager& windows, std::string_view name) {
    const auto behaviour = windows.Model().GetOpenedWindow(name);
    return behaviour && behaviour->HasBegunToClose();
}

}  // namespace

Task<> CloseWindowCommand::LaunchAsync() {
    // The manager passes over a request for a window that is just coming back from hiding.
    while (IsIn(*_windows, _name, WindowStatesEnum::Showing)) co_await NextFrame();

    // A window that is only awaited must be asked to close too, or it would still open later.
    if (!_windows->IsWindowOpened(_name) && !_windows->Model().IsAwaited(_name)) co_return;
    _signals->Fire(CloseWindowSignal{_name});
    co_await Until([this] { return !IsClosing(*_windows, _name); });
}

Task<> OpenWindowCommand::LaunchAsync() { co_await _windows->OpenAsync(_request); }

Task<> OpenDailyBonusWindowCommand::LaunchAsync() {
    _signals->Fire(OpenWindowSignal{_windowName});
    return {};
}

OpenDialogCommand::OpenDialogCommand(const Value::Map& parameters) {
    const Value& id = parameters.At("dialogId");
    // Numbers go through text as well, so one check serves both forms, including the range of
    // _dialogId.
    const std::string text = id.IsText() ? id.AsText() : std::to_string(id.AsInteger());
    const char* end = text.data() + text.size();
    // The whole text must be used up without an error: "12" passes, while "12a", an empty text and
    // a number too large are refused.
    if (std::from_chars(text.data(), end, _dialogId) != std::from_chars_result{end, {}})
        throw std::runtime_error(Format("\"{0}\" is no id of a dialog", text));
}

Task<> OpenDialogCommand::LaunchAsync() {
    constexpr auto Name = "DialogWindow";
    // Must be read before the signal; afterwards this dialog's own request could not be told from
    // an earlier one.
    const bool isAnotherShown = _windows->Model().IsWindowOpened(Name) || _windows->Model().IsAwaited(Name);
    _signals->Fire(OpenDialogSignal{_dialogId});
    if (isAnotherShown || !_windows->Model().IsAwaited(Name))
        co_return Log::Warning("The dialog {0} did not start", _dialogId);

    // A dialog that follows at once asks for the window again, so its being open says nothing about this one.
    co_await Until([&] { return !_windows->Model().IsAwaited(Name); });
    const auto opening = _windows->Model().GetOpenedWindow(Name);
    // Compares the behaviour itself, so a window opened anew for the next dialog also ends the
    // wait. If the awaited window never opened, there is nothing to wait for.
    if (opening) co_await Until([&] { return _windows->Model().GetOpenedWindow(Name) != opening; });
}

Task<> ShowHintsCommand::LaunchAsync() {
    _signals->Fire(_request);
    return {};
}

}  // namespace Ombrel::Engine
