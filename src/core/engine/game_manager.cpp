/*
 * Passes what the device reports about pause, focus and quitting on to the signal bus, so
 * listeners need not know the device layer. It also holds the current game state and owns the
 * routines started through it.
 */
#include "core/engine/game_manager.h"

#include "core/engine/main_config.h"
#include "core/engine/signals/application_signals.h"
#include "kit/device/app_events.h"
#include "kit/device/display.h"

namespace Ombrel::Engine {

void GameManager::Initialize() {
    _display->SetFrameRate(_config->TargetFrameRate());
    _subscriptions += _signals->On<ChangeGameStateSignal>([this](auto& signal) { ChangeGameState(signal.GameState); });

    // Guarded, because this may be the last chance to save: one failing listener must not take it from the others.
    _subscriptions +=
        _app->PauseChanged.On([this](bool isPause) { _signals->FireGuarded(OnApplicationPauseSignal{isPause}); });
    _subscriptions +=
        _app->FocusChanged.On([this](bool isFocus) { _signals->FireGuarded(OnApplicationFocusSignal{isFocus}); });
    _subscriptions += _app->Quitting.On([this] { _signals->FireGuarded<OnApplicationQuitSignal>(); });
}

void GameManager::ChangeGameState(Engine::GameState state) {
    // Stored before the signal, so listeners that ask for the state get the new one.
    _gameState = state;
    _signals->Fire(GameStateChangedSignal{state});
}

RoutineHandle GameManager::StartRoutine(Task<> routine) {
    // Empty entries are cleared only here, at the next start, so the last ones stay until then.
    std::erase_if(_routines, [](const auto& entry) { return entry.second.IsEmpty(); });
    // The counter goes up before use: handles begin at 1, and that of a cleared routine is not
    // given out again.
    const RoutineHandle handle{++_routinesStarted};
    _routines[handle].Start(std::move(routine));
    return handle;
}

}  // namespace Ombrel::Engine
