/*
 * Decides when the player is offered a new level. Stock changes and two game events lead to
 * CheckLevelUp, which waits for a turn on the screen and then has the subclass open the window.
 * The _isWindowDue flag and the _waiting scope keep repeated checks from asking for a second
 * window, until ConfirmLevelUp or a dropped request clears the way.
 */
#include "economy/engine/levels/base_level_manager.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

void BaseLevelManager::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this] { InitializeManager(); });
}

void BaseLevelManager::InitializeManager() {
    // Dropped at once, so a second start signal cannot subscribe everything below twice.
    _gameStarted.Reset();
    _subscriptions += _signals->On<StockChangedSignal>([this] { CheckLevelUp(false); });
    _subscriptions +=
        _signals->On<SetAllowedLevelUpWindowSignal>([this](auto& signal) { _openWindowAllowed = signal.Value; });
    // Leaving the tutorial only lifts the ban; the window waits for the next check, which a stock
    // change or an event brings.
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

    // A lesson may ask for the very window that waits for its end.
    if (_isWindowDue || (!bypassLock && !_waiting.IsEmpty())) return;
    // Only a bypassing call can find a wait here, and it replaces that wait.
    _waiting.Clear();
    _waiting.Start(LevelUpAsync(bypassLock ? ScreenGuest::LessonLevelUp : ScreenGuest::LevelUp));
}

Task<> BaseLevelManager::LevelUpAsync(ScreenGuest guest) {
    const ScreenPass pass = co_await _screen->TurnOf(guest);
    // A pull may have taken the experience away meanwhile.
    if (IsNeedLevelUp()) _showing.Start(ShowWindowAsync());
}

Task<> BaseLevelManager::ShowWindowAsync() {
    _isWindowDue = true;
    // Kept for the comparison below: a confirmed level has already cleared the flag, and the next
    // window may have set it again, so this task must then leave it alone.
    const int level = _player->Level();
    const std::string window = OpenWindowLevelUp();
    co_await Until([&] { return !_windowManager->IsWindowOpening(window) && !_windowManager->IsWindowOpened(window); });

    // Without a new level the request was dropped from the queue of windows, and the next check has to ask again.
    if (_player->Level() == level) _isWindowDue = false;
}

void BaseLevelManager::ConfirmLevelUp() {
    // Cleared before the signals go out, or a check made by a listener would be turned away.
    _isWindowDue = false;
    TakeExperience();
    const int level = _player->Level() + 1;
    _player->SetLevel(level);
    _signals->FireGuarded(LevelUpSignal{level});
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::LevelUp).Add(EventParams::Level, level));
}

}  // namespace Ombrel::Engine
