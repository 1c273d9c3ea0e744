#pragma once

#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class IWindowManager;
class ScreenOwner;

/// A window that waits for the server before it can open:
///
///     _table.Open(FetchTable());
///
/// Meanwhile nothing comes by itself. Whoever opens another window, or closes the one from which he has asked, has gone
/// on to something else, and gets neither this one nor an excuse. One who asks again gets one window.
class AwaitedWindow {
public:
    /// None when the server has not answered.
    using Request = std::optional<OpenWindowSignal>;

    enum class Silence {
        /// The player hears the same as of a lost connection.
        IsExplained,
        /// For a window that he has not asked for.
        IsFine
    };

    void Open(Task<Request> request, Silence silence = Silence::IsExplained);
    void Forget();

private:
    /// However many requests it takes.
    static constexpr double PatienceSeconds = 30;

    Task<> OpenAsync(Task<Request> request, Silence silence);

    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Subscription _otherWindow;
    TaskScope _opening;
};

}  // namespace Ombrel::Engine
