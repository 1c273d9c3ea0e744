#pragma once

#include "core/engine/boot/boot_needs.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "ui/windows/engine/window_manager_model.h"

namespace Ombrel::Kit {
class Canvas;
}

namespace Ombrel::Engine {

/// Tells which windows are open and which wait. To open or close one, fire the signals of window_signals.h, or wait for
/// it here:
///
///     _signals->Fire(OpenWindowSignal{"OptionsWindow"});
///     const bool isOpen = co_await _windows->OpenAsync({"OptionsWindow"});
///
/// Bootables that may open a window during the start-up depend on `IWindowsReady`. What is not found is null; `T` may
/// be a controller's class or an interface; "open" includes windows that are hidden or closing.
class IWindowManager : public IWindowsReady {
public:
    /// The canvas of all windows, and the object on it below which they hang. Both throw before the start-up made them.
    virtual Canvas& GUI() const = 0;
    virtual SceneObject& GUITransform() const = 0;

    virtual WindowManagerModel& Model() const = 0;

    /// Ends when the window is open, or when the request has come to nothing, and tells which. One that still waits
    /// after so many seconds stays in the queue.
    virtual Task<bool> OpenAsync(OpenWindowSignal request,
                                 double patienceSeconds = std::numeric_limits<double>::infinity()) = 0;

    bool HasOpenWindow() const { return !Model().OpenedWindows.empty(); }
    bool HasWindowInQueue() const { return Model().HasWindowsInQueue(); }
    /// The player has a window before him that must be answered, and nothing else can open.
    bool AwaitsAnswer() const;
    IWindowController* GetTopWindow() const;

    /// The lowest first.
    std::vector<IWindowController*> GetOpenedWindows() const;
    /// In the order of the queue, with null for a view that is still loading.
    std::vector<IWindowController*> GetAllWindowFromQueue() const;

    /// With `substring`, a part of the name is enough.
    IWindowController* GetOpenedWindow(std::string_view name, bool substring = false) const;
    bool IsWindowOpened(std::string_view name, bool substring = false) const;
    bool IsWindowOpening(std::string_view name, bool substring = false) const;

    /// The lowest one that is not `exclude`.
    template <class T>
    T* GetOpenWindow(const IWindowController* exclude = nullptr) const {
        for (const OpenedWindow& window : Model().OpenedWindows)
            if (T* found = dynamic_cast<T*>(&window.Controller()); found && &window.Controller() != exclude)
                return found;
        return nullptr;
    }
    template <class T>
    T* GetOpenWindowByInterface() const {
        return GetOpenWindow<T>();
    }
    template <class T>
    bool HasOpenWindowByInterface() const {
        return GetOpenWindow<T>() != nullptr;
    }

    // These wait until there is such a window, however long that takes.

    template <class T>
    Task<T*> GetOpenWindowByInterfaceAsync() const {
        return GetOpenedWindowByInterfaceExcludeAsync<T>(nullptr);
    }
    template <class T>
    Task<T*> GetOpenedWindowByInterfaceExcludeAsync(const IWindowController* exclude) const {
        co_await Until([&] { return GetOpenWindow<T>(exclude) != nullptr; });
        co_return GetOpenWindow<T>(exclude);
    }
    template <class T>
    Task<T*> GetWindowFromQueueAsync() const {
        co_await Until([this] { return Model().IsWindowOpening<T>(); });
        co_return dynamic_cast<T*>(Model().GetWindowFromQueue<T>()->WindowController.Get());
    }
};

}  // namespace Ombrel::Engine
