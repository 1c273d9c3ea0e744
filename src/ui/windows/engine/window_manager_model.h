#pragma once

#include "kit/base/records/ordered_map.h"
#include "kit/base/wiring/inject.h"
#include "ui/windows/engine/i_window_controller.h"

namespace Ombrel::Engine {

class BaseWindowBehaviour;
class IAssetService;
class IGameManager;
class ViewTemplate;
struct OpenWindowSignal;

/// A request that waits for its turn, or whose window is just opening.
struct QueueItem {
    std::string WindowName;
    /// Null while the view is loading.
    Ref<IWindowController> WindowController;
    std::optional<WindowMissClickEffect> MissClickBehaviour;
    std::optional<Engine::HudState> HudState;
    int Weight = 0;
    std::shared_ptr<BaseWindowBehaviour> WindowBehaviour;
    std::shared_ptr<BaseWindowParams> CustomParams;
    bool QueuedWhileTutorial = false;
    /// It will be dropped in place of being opened.
    bool CancelOpening = false;
    bool IsAnswered = false;
};

struct OpenedWindow {
    std::string Name;
    std::shared_ptr<BaseWindowBehaviour> Behaviour;

    IWindowController& Controller() const;
};

/// What the window manager knows: the views made so far, the requests that wait, and the open windows. Only the manager
/// and the behaviours change it. Walk a copy of a list when the loop waits or fires signals.
class WindowManagerModel {
public:
    virtual ~WindowManagerModel() = default;

    /// By window name. A view stays while its window is closed, unless it is released.
    OrderedMap<std::string, Ref<IWindowController>> WindowInstances;
    /// The heaviest first, and of equal ones the earliest. A name is here at most once.
    std::vector<std::shared_ptr<QueueItem>> WindowQueue;
    /// The top window last. A window is here from the end of its opening to the end of its closing.
    std::vector<OpenedWindow> OpenedWindows;

    // ---- Views

    static std::string GetTemplateName(std::string_view name) { return "Windows/" + std::string(name); }

    /// Throws when there is no such template, or when it is no window.
    Task<> InstantiateWindowAsync(std::string name, SceneObject& parent);
    bool HasInstance(std::string_view name) const { return static_cast<bool>(WindowInstances.GetOr(name)); }
    virtual void ReleaseWindowInstance(const std::string& name);

    // ---- The queue

    /// Throws unless `CreateBehaviour` knows the behaviour that the request names.
    virtual void AddWindowToQueue(const OpenWindowSignal& signal);

    /// The normal one for no type, and null for a type that is no behaviour.
    std::shared_ptr<BaseWindowBehaviour> CreateBehaviour(TypeId type) const;
    /// A request that was cancelled before its view was there lives again if the window must be answered.
    void SetInstanceToQueueItem(std::string_view name);
    bool RemoveWindowFromQueue(std::string_view name);

    /// With `tutorialMode`, only what was asked for during the tutorial counts.
    bool HasWindowsInQueue(bool tutorialMode = false) const;

    /// Null when there is none.
    QueueItem* GetWindowFromQueue(std::string_view name) const;
    template <class T>
    QueueItem* GetWindowFromQueue() const {
        for (const auto& item : WindowQueue)
            if (dynamic_cast<T*>(item->WindowController.Get())) return item.get();
        return nullptr;
    }

    bool IsWindowOpening(std::string_view name) const { return GetWindowFromQueue(name) != nullptr; }
    /// On its way, and not cancelled.
    bool IsAwaited(std::string_view name) const;
    template <class T>
    bool IsWindowOpening() const {
        return GetWindowFromQueue<T>() != nullptr;
    }

    // ---- Open windows

    /// Of those that have not begun to close. Null when there is none.
    std::shared_ptr<BaseWindowBehaviour> TopWindow() const;

    /// Null when there is none.
    std::shared_ptr<BaseWindowBehaviour> GetOpenedWindow(std::string_view name) const;

    /// False once it has begun to close.
    bool IsWindowOpened(std::string_view name) const;
    bool AlreadyOpeningOrOpened(std::string_view name) const { return IsWindowOpening(name) || IsWindowOpened(name); }
    /// As its request or its template says; the latter is known once there is a view.
    bool MustBeAnswered(std::string_view name) const;

protected:
    /// Null when it can't be loaded.
    virtual Task<std::shared_ptr<const ViewTemplate>> GetWindowTemplate(std::string name);

private:
    Inject<IAssetService> _assetService;
    Inject<IGameManager> _gameManager;
};

}  // namespace Ombrel::Engine
