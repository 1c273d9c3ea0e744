#pragma once

#include "kit/scene/motion/tween.h"
#include "ui/windows/engine/window_manager_model.h"

namespace Ombrel::Kit {
class Image;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

/// What the manager hands a behaviour when its window's turn has come.
struct WindowOpening {
    SignalBus* Signals = nullptr;
    WindowManagerModel* Model = nullptr;
    /// Null for a window without one.
    Ref<Image> Fader;
    std::shared_ptr<BaseWindowParams> CustomParams;
    std::optional<WindowMissClickEffect> MissClickBehaviour;
    std::optional<Engine::HudState> HudState;
    std::function<void(const Engine::HudState&)> SetHudState;
};

/// Decides how one opening of one window fits among the others: its place in the queue, what becomes of the windows
/// below it, and how faders and HUD follow. Each request gets a new one. Only the top window's fader is dark.
///
/// It also knows the window from which its own was opened: the top one at the time of the request.
class BaseWindowBehaviour : public std::enable_shared_from_this<BaseWindowBehaviour> {
public:
    virtual ~BaseWindowBehaviour() = default;

    /// Null until the view is there.
    Ref<IWindowController> WindowController;

    virtual bool CanOpenOverOtherWindows() const { return false; }
    virtual bool AllowOpenWindowsOver() const { return true; }
    /// Whether the window closes with the one from which it was opened.
    virtual bool GoesWithOpener() const { return false; }
    /// Whether what is opened from the window may close with it.
    virtual bool TakesDialogsAlong() const { return true; }

    virtual void AddWindowToQueue(WindowManagerModel& model, const OpenWindowSignal& signal, bool tutorialActive);
    virtual Task<> OpenWindowAsync(WindowOpening opening);
    virtual Task<> CloseWindowAsync(bool isPlayCloseAnimation, bool showHud);

    /// Whether the window closes now that its opener does. One to which the opener has just handed over stays, and
    /// takes its place: it belongs to the window from which that one was opened.
    bool GoesWith(const BaseWindowBehaviour& opener);

    /// After `OpenWindowAsync` has thrown: frees the fader and brings back the windows below.
    Task<> UndoOpeningAsync();

    virtual Task<> HideAsync();
    /// Does nothing unless the window is hidden.
    virtual Task<> ShowAsync();

    /// Heard by open windows, for a request that went to the end of the queue.
    virtual void OtherWindowAddedToQueue() {}
    /// Heard when a window with a fader of its own has come above this one, and when the last such has gone.
    virtual void WindowOpenedOver();
    virtual void TopWindowClosed();

    bool HasBegunToClose() const;
    /// Or on its way there.
    bool IsHidden() const;

    /// What the HUD shows while this window is the top one.
    const HudState& GetHudState() const { return _hudState; }

protected:
    /// Gets the windows that are open out of the way, before this one opens.
    virtual Task<> MakeRoomAsync() { return {}; }

    /// Hides another window until this one has closed. Does nothing for one that is hidden, closes or must be answered.
    Task<> HideUntilClosedAsync(std::shared_ptr<BaseWindowBehaviour> other);
    /// What the windows that are just closing have hidden stays so until this one has closed.
    void KeepHiddenWhatClosingWindowsHid();
    /// Nobody brings the others back.
    void ForgetAllHidden();

    /// A copy, the lowest first.
    std::vector<OpenedWindow> OpenedWindows() const { return _opening.Model->OpenedWindows; }

    void RequestClose() const;

    WindowOpening _opening;

private:
    WindowStatesEnum State() const;
    Task<> CloseUnseenAsync();
    void Inherit(BaseWindowBehaviour& other);
    Task<> ShowHiddenWindowsAsync();
    void UncoverBelow() const;
    void ShowFader();
    void HideFader(bool releaseFader);

    std::string _windowName;
    std::weak_ptr<BaseWindowBehaviour> _opener;
    std::int64_t _frameOfRequest = 0;
    HudState _hudState;
    bool _isCovered = false;
    Tween _faderTween;
    std::vector<std::shared_ptr<BaseWindowBehaviour>> _hiddenWindows;
    std::weak_ptr<BaseWindowBehaviour> _hiddenBy;
};

}  // namespace Ombrel::Engine
