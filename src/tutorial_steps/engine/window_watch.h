#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class IWindowManager;

/// Notes from its making on that a window has opened or closed. Make it before asking for the window, since the answer
/// may come inside the request.
class WindowWatch {
public:
    enum class Match { WholeName, PartOfName };

    WindowWatch(std::string name, Match match);
    WindowWatch(const WindowWatch&) = delete;

    bool HasOpened() const { return _hasOpened; }
    bool HasClosed() const { return _hasClosed; }

    /// These always take a part of the name.
    bool IsOpen() const;
    bool IsQueued() const;
    bool IsOpenOrQueued() const { return IsOpen() || IsQueued(); }
    /// It still shows, but has begun to close.
    bool IsClosing() const;

    /// Throws `complaint` when after so many frames there is no such window to wait for.
    Task<> ClosedAsync(int frames, std::string complaint) const;
    /// The same, but does not wait for the end of its animation.
    Task<> ClosingAsync(int frames, std::string complaint) const;

private:
    Task<> ExpectedAsync(int frames, std::string complaint) const;

    std::string _name;
    bool _hasOpened = false;
    bool _hasClosed = false;
    Inject<IWindowManager> _windows;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
