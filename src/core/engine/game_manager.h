#pragma once

#include <map>

#include "core/engine/game_state.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
class AppEvents;
class Display;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IMainConfig;

/// Names a started routine. The default names none.
enum class RoutineHandle {};

class IGameManager {
public:
    virtual ~IGameManager() = default;

    /// Changed by `ChangeGameStateSignal` alone.
    virtual Engine::GameState GameState() const = 0;
    bool IsTutorialState() const { return GameState() == Engine::GameState::Tutorial; }

    /// Owns a routine that has no other owner. It may run as long as the game, so it must not rely on its starter.
    virtual RoutineHandle StartRoutine(Task<> routine) = 0;
    /// Harmless for one that has ended.
    virtual void StopRoutine(RoutineHandle handle) = 0;
    virtual void StopAllRoutines() = 0;
};

/// Keeps the game's mode, sets the frame rate, and turns the application's life cycle into signals.
class GameManager : public IGameManager, public IInitializable {
public:
    void Initialize() override;

    Engine::GameState GameState() const override { return _gameState; }

    RoutineHandle StartRoutine(Task<> routine) override;
    void StopRoutine(RoutineHandle handle) override { _routines.erase(handle); }
    void StopAllRoutines() override { _routines.clear(); }

private:
    void ChangeGameState(Engine::GameState state);

    Inject<SignalBus> _signals;
    Inject<IMainConfig> _config;
    Inject<AppEvents> _app;
    Inject<Display> _display;
    Engine::GameState _gameState = Engine::GameState::Default;
    std::map<RoutineHandle, TaskScope> _routines;
    int _routinesStarted = 0;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
