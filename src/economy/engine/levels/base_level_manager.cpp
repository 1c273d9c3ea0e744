#include "economy/engine/levels/base_level_manager.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "flow/engine/commands/command_manager.h"
#include "flow/engine/tutorial/tutorial_manager.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "map/engine/locations/location_manager.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/progress/tutorials_model.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

void BaseLevelManager::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { InitializeManager(); });
}

void BaseLevelManager::InitializeManager() {
    _gameStarted.Reset();
    _subscriptions += _signals->On<StockChangedSignal>([this] { CheckLevelUp(false); });
    _subscriptions +=
        _signals->On<SetAllowedLevelUpWindowSignal>([this](auto& signal) { _openWindowAllowed = signal.Value; });
    _subscriptions += _signals->On<GameStateChangedSignal>([this](auto& signal) {
        if (signal.GameState != GameState::Tutorial && !_extraLocationsManager->HasAnActiveLocation())
            _openWindowAllowed = true;
    });
    _subscriptions += _signals->On<GameEventSignal>([this](auto& event) {
        if (event.Eventname == BaseGameEvents::TutorialCompleted ||
            event.Eventname == BaseGameEvents::LoadingScreenClosed)
            CheckLevelUp(false);
    });
}

void BaseLevelManager::CheckLevelUp(bool bypassLock) {
    if (!IsNeedLevelUp()) return;
    if (!bypassLock && (_gameManager->IsTutorialState() || !_openWindowAllowed)) return;
    if (!IsAtHome()) return;

    // A lesson may ask for the very window that waits for its end.
    _bypassesLesson |= bypassLock;
    if (!std::exchange(_waitWhileWillClosedWindow, true)) _tasks.Start(LevelUpAsync());
}

bool BaseLevelManager::IsAtHome() const { return _locationManager->Mode() == LocationMode::Home; }

// One that was asked for just now has yet to change the game's state.
bool BaseLevelManager::IsInLesson() const {
    return _gameManager->IsTutorialState() ||
           (_tutorialsModel->IsRunning() && _tutorials->TutorialState == TutorialManager::TutorialStates::None);
}

Task<> BaseLevelManager::LevelUpAsync() {
    // Under a lesson's shade the player could not close the window, and neither would go on.
    const auto isQuiet = [this] {
        return !_windowManager->HasOpenWindow() && !_commandManager->Working() && IsAtHome() &&
               (_bypassesLesson || !IsInLesson());
    };
    if (!isQuiet()) co_await Until(isQuiet);

    // A pull may have taken the experience away meanwhile.
    const int level = _player->Level();
    if (IsNeedLevelUp()) {
        const std::string window = OpenWindowLevelUp();
        co_await Until(
            [&] { return !_windowManager->IsWindowOpening(window) && !_windowManager->IsWindowOpened(window); });
    }

    // Without a new level the request was dropped from the queue of windows, and the next check has to ask again.
    if (_player->Level() == level) _waitWhileWillClosedWindow = _bypassesLesson = false;
}

void BaseLevelManager::ConfirmLevelUp() {
    _waitWhileWillClosedWindow = _bypassesLesson = false;
    TakeExperience();
    const int level = _player->Level() + 1;
    _player->SetLevel(level);
    _signals->FireGuarded(LevelUpSignal{level});
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::LevelUp).Add(EventParams::Level, level));
}

}  // namespace Ombrel::Engine
