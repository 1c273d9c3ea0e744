#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"
#include "ui/windows/engine/screen/screen_guest.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class ExtraLocationsManager;
class IGameManager;
class IStockModel;
class IWindowManager;
class ScreenOwner;

class ILevelManager {
public:
    virtual ~ILevelManager() = default;

    virtual bool IsNeedLevelUp() const = 0;

    /// With `bypassLock` the window also opens during a tutorial, and while it is not allowed.
    virtual void CheckLevelUp(bool bypassLock) = 0;
};

/// Opens the level-up window once the experience suffices. The level rises only when that window closes, so a game that
/// ends before then shows it again. Each level gets a window of its own.
class BaseLevelManager : public ILevelManager, public IInitializable {
public:
    void Initialize() override;
    void CheckLevelUp(bool bypassLock) override;

protected:
    /// Takes the experience, raises the level by one and announces it.
    void ConfirmLevelUp();
    /// Gives the name of the window that it has asked for.
    virtual std::string OpenWindowLevelUp() = 0;
    virtual void TakeExperience() = 0;

    Inject<SignalBus> _signals;
    Inject<IGameManager> _gameManager;
    Inject<IWindowManager> _windowManager;
    Inject<BasePlayerModel> _player;
    Inject<IStockModel> _stock;

private:
    void InitializeManager();
    Task<> LevelUpAsync(ScreenGuest guest);
    Task<> ShowWindowAsync();

    Inject<ScreenOwner> _screen;
    Inject<ExtraLocationsManager> _extraLocationsManager;

    /// From the request for the window until it has brought the level.
    bool _isWindowDue = false;
    bool _openWindowAllowed = true;
    Subscription _gameStarted;
    Subscriptions _subscriptions;
    TaskScope _waiting;
    TaskScope _showing;
};

}  // namespace Ombrel::Engine
