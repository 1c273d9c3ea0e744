/*
 * Opens a window once its request is answered, provided the top window is still the same. `Open`
 * drops the earlier attempt before it starts another, and the pass held meanwhile keeps guests off
 * the screen.
 */
#include "ui/windows/engine/screen/awaited_window.h"

#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

void AwaitedWindow::Open(Task<Request> request, Silence silence) {
    Forget();
    _otherWindow = _signals->On<OpenWindowSignal>([this] { Forget(); });
    _opening.Start(OpenAsync(std::move(request), silence));
}

void AwaitedWindow::Forget() {
    _otherWindow.Reset();
    _opening.Clear();
}

Task<> AwaitedWindow::OpenAsync(Task<Request> request, Silence silence) {
    const ScreenPass pass = _screen->Hold();
    const auto hasGoneOn = [this, opener = _windows->Model().TopWindow()] {
        return _windows->Model().TopWindow() != opener;
    };
    co_await Until([&] { return request.IsDone() || hasGoneOn(); }, PatienceSeconds);
    co_await Until([&] { return _screen->IsHandFree() || hasGoneOn(); });
    // Must precede the `Fire` below, or our own signal would call `Forget` and clear the task that
    // is running.
    _otherWindow.Reset();
    if (hasGoneOn()) co_return;

    Request window;
    // A request still unfinished after 30 seconds leaves `window` empty, just like an answer of
    // none.
    if (request.IsDone()) Guarded("A window could not be prepared", [&] { window = request.TakeResult(); });
    if (window) co_return _signals->Fire(*window);
    if (silence == Silence::IsExplained) OpenSocketErrorWindow(*_signals);
}

}  // namespace Ombrel::Engine
