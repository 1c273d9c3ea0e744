#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/screen/screen_guest.h"

namespace Ombrel::Kit {
class Container;
class Input;
struct PointerEvent;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IGameManager;
class IWindowManager;
struct OpenWindowSignal;

/// Keeps the next guest waiting for as long as it lives.
class ScreenPass {
public:
    explicit ScreenPass(std::shared_ptr<const bool> hold) : _hold(std::move(hold)) {}

private:
    std::shared_ptr<const bool> _hold;
};

/// Who may take the screen. Whatever comes by itself asks here, and never works out by itself whether the player is
/// free:
///
///     const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::Offer);
///     _signals->Fire(OpenWindowSignal{...});
///
/// A window keeps the next guest waiting from its request on, so the pass may go then. Keep it for what has no window.
/// After the wait, look whether what you came for still holds.
class ScreenOwner {
public:
    /// A press that closes a window often opens another within so many seconds.
    static constexpr double Breath = 0.3;

    ScreenOwner();

    /// Waits until the town is shown, nothing else has the screen, no finger is down, and no earlier guest waits. With
    /// `isWelcome` the guest also comes as soon as that holds, whoever has the screen.
    Task<ScreenPass> TurnOf(ScreenGuest guest, std::function<bool()> isWelcome = nullptr);

    /// For a window that is shown in any case.
    Task<> OpenInTurn(ScreenGuest guest, OpenWindowSignal window);

    /// Keeps guests away while the window that the player has asked for is on its way, or while the town shows what has
    /// come of a deed. Take it in the task that shows this, so that it ends with that.
    ScreenPass Hold() const { return ScreenPass(_hold); }

    /// A lesson has the next turn, and only lets the player take breath.
    bool IsLessonNext() const;

    /// For guests that don't wait.
    bool IsFreeFor(ScreenGuest guest) const;

    /// No finger is down, or the player would lose what he drags. Hands that never all lift keep nobody waiting for
    /// ever: one may rest on the screen, and the release of another may have been lost.
    bool IsHandFree() const;

    /// Closes the windows whose templates say that a lesson closes them.
    void MakeRoomForLesson() const;

private:
    class Place;

    static constexpr double LongestDrag = 20;

    void NoteHand(const PointerEvent& pointer);
    bool IsNext(const Place& place) const;
    bool CanCome(ScreenGuest guest) const;
    bool IsKeptOut(ScreenGuest guest) const;

    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windows;
    Inject<IGameManager> _game;
    Inject<Container> _container;
    Inject<Input> _input;  // may be missing

    std::vector<const Place*> _line;
    /// Every pass shares it.
    std::shared_ptr<const bool> _hold = std::make_shared<bool>();
    bool _isTownShown = false;
    /// Since then, some finger has always been down, if one is down now.
    double _handTaken = 0;
    double _lastWindowClosed = -std::numeric_limits<double>::infinity();
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
