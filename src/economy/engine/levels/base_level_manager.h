#pragma once

#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class CommandManager;
class ExtraLocationsManager;
class IGameManager;
class IStockModel;
class IWindowManager;
class LocationManager;
class TutorialManager;
class TutorialsModel;

class ILevelManager {
public:
    virtual ~ILevelManager() = default;

    virtual bool IsNeedLevelUp() const = 0;

    /// With `bypassLock` the window also opens during a tutorial, and while it is not allowed.
    virtual void CheckLevelUp(bool bypassLock) = 0;
};

/// Opens the level-up window once the experience suffices and nothing else is going on at home. The level rises only
/// when that window closes, so a game that ends before then shows it again. Each level gets a window of its own.
class BaseLevelManager : public ILevelManager, public IInitializable {
public:
    void Initialize() override;
    void CheckLevelUp(bool bypassLock) override;

    /// Takes the experience, raises the level by one and announces it.
    void ConfirmLevelUp();

protected:
    /// Gives the name of the window that it has asked for.
    virtual std::string OpenWindowLevelUp() = 0;
    virtual void TakeExperience() = 0;

    Inject<SignalBus> _signals;
    Inject<IWindowManager> _windowManager;
    Inject<BasePlayerModel> _player;
    Inject<IStockModel> _stock;

private:
    void InitializeManager();
    bool IsAtHome() const;
    bool IsInLesson() const;
    Task<> LevelUpAsync();

    Inject<IGameManager> _gameManager;
    Inject<LocationManager> _locationManager;
    Inject<ExtraLocationsManager> _extraLocationsManager;
    Inject<CommandManager> _commandManager;
    Inject<TutorialManager> _tutorials;
    Inject<TutorialsModel> _tutorialsModel;

    bool _waitWhileWillClosedWindow = false;
    bool _bypassesLesson = false;
    bool _openWindowAllowed = true;
    Subscription _gameStarted;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
