// Toasts: short notices that slide onto the HUD, one at a time, and lead somewhere on a tap.
#pragma once

#include <deque>

#include "core/engine/boot/base_async_bootable.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

class ICommand;
class IGameManager;
class ScreenOwner;
class ToastManager;

/// The base of what a toast says. Each kind has a panel in the view.
struct BaseToastviewParams {
    virtual ~BaseToastviewParams() = default;

    /// Whether the player could not tell the two apart.
    virtual bool Equals(const BaseToastviewParams& other) const { return this == &other; }

    int Id = 0;
    /// Queued on a tap; may be null.
    std::shared_ptr<ICommand> Command;
};
using Toast = std::shared_ptr<const BaseToastviewParams>;

/// Tells the manager when it is tapped.
class IToastView : public Component {
public:
    bool IsOpened() const { return CurrentToast() != nullptr; }
    virtual const Toast& CurrentToast() const = 0;
    virtual void Show(Toast toast) = 0;
};

/// Bind one as this interface, and it gets the manager during the start-up.
class IToastObserver {
public:
    virtual ~IToastObserver() = default;

    virtual void Initialize(ToastManager& manager) = 0;
};

/// The queue. Each toast waits for its turn on the screen; the tutorial gets none.
class ToastManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    void Register(IToastView& view) { _view = view; }

    /// Drops one that equals a toast that waits or shows.
    void EnqueueToast(Toast toast);
    /// Null while none shows.
    Toast CurrentToast() const { return _view ? _view->CurrentToast() : nullptr; }

    void OnToastClick();

private:
    Task<> ShowInTurnAsync();

    Inject<Container> _container;
    Inject<IGameManager> _game;
    Inject<ScreenOwner> _screen;

    std::deque<Toast> _queue;
    Ref<IToastView> _view;
    TaskScope _showing;
};

}  // namespace Ombrel::Engine
