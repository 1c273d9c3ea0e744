#pragma once

#include <set>

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/game_state.h"
#include "core/engine/signals/window_signals.h"
#include "ui/windows/engine/fader_pool.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Kit {
class AppEvents;
class CanvasPointers;
class Input;
class Stage;
struct KeyEvent;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class ScreenOwner;

/// Answers the window signals. It queues each request, loads the window's view once, and opens one window after the
/// other as their behaviours allow. It keeps the HUD in step, handles the back key, and tells the player when the
/// start-up has failed.
///
/// A request for a window that waits or is open is dropped, unless others have hidden it and it is to open over them.
/// One that comes before the start-up has made the canvas waits. One that is cancelled, or whose window can't be loaded
/// or opened, is answered with `WindowClosedSignal`.
class WindowManager : public BaseAsyncBootable, public IWindowManager, public IDisposable {
public:
    WindowManager();

    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 500; }
    Task<> InitializeAsync() override;
    void Dispose() override;

    Canvas& GUI() const override { return *_gui; }
    SceneObject& GUITransform() const override { return *_windowsParent; }
    WindowManagerModel& Model() const override;
    Task<bool> OpenAsync(OpenWindowSignal request, double patienceSeconds) override;

protected:
    virtual std::unique_ptr<WindowManagerModel> CreateModel() const;

private:
    void OnOpenWindow(OpenWindowSignal signal);
    /// Whether the request is for a window that waits or is open, and yet counts.
    bool TakesThePlace(const OpenWindowSignal& request) const;
    Task<> OpenInsteadAsync(OpenWindowSignal request);
    Task<> ServeRequestAsync(std::string name);
    Task<> LoadViewAsync(std::string name);

    Task<> TryOpenWindowFromQueueAsync();
    std::shared_ptr<QueueItem> NextToOpen() const;
    bool IsHeldBack(const QueueItem& item) const;
    Task<> OpenItemAsync(QueueItem& item);
    Ref<Image> PlaceView(const QueueItem& item);

    void OnCloseWindow(const CloseWindowSignal& signal);
    void OnCloseLastOpenedWindow(const CloseWindowSignal& signal);
    void OnCloseAllWindows(const CloseAllWindowsSignal& signal);
    Task<> CloseAsync(CloseWindowSignal signal);
    void CloseDialogsOf(const BaseWindowBehaviour& opener);

    Task<> OnGameStateChanged(GameState state);
    Task<> OnBootFailed();
    void OnKey(KeyEvent& event);
    bool MayQuit() const;
    HudState TopHudState() const;
    void CallHudState(const HudState& state);

    Inject<IAssetService> _assetService;
    Inject<IGameManager> _gameManager;
    Inject<AppEvents> _app;
    Inject<CanvasPointers> _pointers;
    Inject<Input> _input;
    Inject<Stage> _stage;
    Inject<ScreenOwner> _screen;  // may be missing

    mutable std::unique_ptr<WindowManagerModel> _model;
    Ref<Canvas> _gui;
    Ref<SceneObject> _windowsParent;
    FaderPool _faderPool;

    /// Only one pass over the queue runs at a time; it sees whatever is queued meanwhile.
    bool _openingInProcess = false;
    const QueueItem* _itemBeingOpened = nullptr;
    std::set<std::string> _viewsBeingLoaded;
    /// In real time.
    double _lastOpening = 0;

    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
