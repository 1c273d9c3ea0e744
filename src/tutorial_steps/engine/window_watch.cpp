/*
 * Remembers the openings and closings of a window from signals, and asks the window manager for
 * its present state; the waits combine both, first making sure that there is a window to wait for.
 */
#include "tutorial_steps/engine/window_watch.h"

#include "core/engine/signals/window_signals.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

WindowWatch::WindowWatch(std::string name, Match match) : _name(std::move(name)) {
    // The handlers keep the address of the watch and of one of its flags, so a watch has to stay
    // where it was made.
    const auto noteIn = [this, match](bool& flag) {
        return [this, match, &flag](const WindowStateSignal& signal) {
            flag |= match == Match::WholeName ? signal.WindowName == _name : signal.WindowName.contains(_name);
        };
    };
    const Inject<SignalBus> signals;
    _subscriptions += signals->On<WindowOpenedSignal>(noteIn(_hasOpened));
    _subscriptions += signals->On<WindowClosedSignal>(noteIn(_hasClosed));
}

bool WindowWatch::IsOpen() const { return _windows->IsWindowOpened(_name, true); }

bool WindowWatch::IsQueued() const { return _windows->IsWindowOpening(_name, true); }

bool WindowWatch::IsClosing() const {
    const IWindowController* window = _windows->GetOpenedWindow(_name, true);
    return window && window->State() == WindowStatesEnum::Closing;
}

Task<> WindowWatch::ExpectedAsync(int frames, std::string complaint) const {
    co_await Frames(frames);
    // A window that has come and gone within these frames is not missing, so a noted closing comes
    // first.
    if (!_hasClosed && !IsOpenOrQueued()) throw std::runtime_error(complaint);
}

Task<> WindowWatch::ClosedAsync(int frames, std::string complaint) const {
    co_await ExpectedAsync(frames, std::move(complaint));
    co_await Until([this] { return _hasClosed; });
}

Task<> WindowWatch::ClosingAsync(int frames, std::string complaint) const {
    co_await ExpectedAsync(frames, std::move(complaint));
    // The noted closing also counts, since a window already gone can't be seen in its closing
    // state.
    co_await Until([this] { return _hasClosed || IsClosing(); });
}

}  // namespace Ombrel::Engine
