/*
 * Decides when a daily bonus may be taken and gets the right calendar window onto the screen.
 * Checks begin once a location screen is complete; after that midnight, a server time update, a
 * return to the default game state and the closing of a full regular calendar each lead to
 * CheckDailyReward. It waits for the screen's turn, and CallDailyRewardWindow then picks the
 * calendar and queues the command for its window. Give moves the next moment to midnight, which
 * makes IsDue false until then.
 */
#include "flow/engine/daily_bonus/daily_bonus_manager.h"

#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "flow/engine/commands/window_commands.h"
#include "flow/engine/daily_bonus/base_gift_windows.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {
namespace {

constexpr auto RegularWindow = BaseDailyBonusWindowController::WindowName;
constexpr auto LiteWindow = BaseDailyBonusWindowController::LiteWindowName;

constexpr int ShortCalendarDays = 5;
constexpr int RegularCalendarDays = 15;
constexpr int LongAbsence = 28 * TimeManager::SecondsInDay;

}  // namespace

BootDependencies DailyBonusManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> DailyBonusManager::InitializeAsync() {
    // Read before the first minute signal is heard, so that an absence before this start can still
    // be measured.
    _lastSeen = _player->LastVisit();
    _subscriptions += _signals->On<OnMinutePassedSignal>([this] { NoteAbsence(); });
    _locationScreenComplete = _signals->On<LocationScreenCompleteSignal>([this] { OnLocationScreenComplete(); });
    return {};
}

void DailyBonusManager::OnLocationScreenComplete() {
    // Heard once: a second completion would add the subscriptions below again.
    _locationScreenComplete.Reset();
    _subscriptions += _signals->On<OnLocalMidnightSignal>([this] { CheckDailyReward(); });
    _subscriptions += _signals->On<OnServerTimeUpdatedSignal>([this] { CheckDailyReward(); });
    _subscriptions += _signals->On<GameStateChangedSignal>([this](auto& signal) {
        if (signal.GameState == GameState::Default) _tasks.Start(CheckInNextFrame());
    });
    // A full calendar that stays open over midnight has no day to offer, so the new one comes after it.
    _subscriptions += _signals->On<WindowClosedSignal>([this](const WindowClosedSignal& closed) {
        const bool isFull = _player->DailyRewardTaken() >= RegularCalendarDays;
        if (closed.WindowName == RegularWindow && isFull) _tasks.Start(CheckInNextFrame());
    });
    CheckDailyReward();
}

Task<> DailyBonusManager::CheckInNextFrame() {
    co_await NextFrame();
    CheckDailyReward();
}

bool DailyBonusManager::IsDue() const { return _time->LocalTime() >= _player->TimeMomentToNextDailyReward(); }

void DailyBonusManager::Give(RewardSignal reward) {
    _player->SetDailyRewardTaken(_player->DailyRewardTaken() + 1);
    _player->SetTimeMomentToNextDailyReward(_time->LocalNextMidnight());
    _signals->Fire(reward);
}

void DailyBonusManager::CheckDailyReward() {
    if (!IsDue() || (_debugOptions.TryGet() && _debugOptions->SkipsDailyBonus)) return;
    const int moment = _player->TimeMomentToNextDailyReward();
    // Later checks for the same bonus find the same moment and stay silent. The optional starts
    // empty, which equals no number, so the first due check fires.
    if (std::exchange(_announcedMoment, moment) != moment) _signals->Fire(GameEventSignal(BaseGameEvents::GameStarted));
    if (!IsWindowPending()) _waiting.Start(CallWindowInTurn());
}

Task<> DailyBonusManager::CallWindowInTurn() {
    co_await _screen->TurnOf(ScreenGuest::DailyBonus);
    // The bonus may have been given during the wait.
    if (IsDue()) CallDailyRewardWindow();
}

bool DailyBonusManager::IsWindowPending() const {
    const WindowManagerModel& windows = _windows->Model();
    // Covers the stages in turn: the wait for the screen, the queued command for as long as
    // something holds it, and the window itself.
    return !_waiting.IsEmpty() || !_queuedCommand.expired() || windows.AlreadyOpeningOrOpened(RegularWindow) ||
           windows.AlreadyOpeningOrOpened(LiteWindow);
}

// The player's own note of the last visit is renewed every minute, which may be just before the bonus is checked.
void DailyBonusManager::NoteAbsence() {
    // The older note counts. After 30 days away LastVisit may already say now, while _lastSeen
    // still holds the old time, and 30 days exceed the limit of 28. As _lastSeen is overwritten
    // here, the finding is kept in _hasReturned until a window is called.
    const DateTime lastVisit = std::min(std::exchange(_lastSeen, _time->CurrentDateTime()), _player->LastVisit());
    if (_time->CurrentTime() - lastVisit.UnixSeconds() >= LongAbsence) _hasReturned = true;
}

void DailyBonusManager::CallDailyRewardWindow() {
    NoteAbsence();
    if (std::exchange(_hasReturned, false)) {
        StartCalendar(ReturnType);
        // Else a visit of less than a minute would count as another absence tomorrow.
        _player->SetLastVisit(_time->CurrentDateTime());
    }
    const int days = _player->DailyRewardType() == RegularType ? RegularCalendarDays : ShortCalendarDays;
    // A short calendar with 5 of 5 taken gives way to the regular one at 0; a regular one with 15
    // taken starts over. The type may change here, so it is read again for the window's name.
    if (_player->DailyRewardTaken() >= days) StartCalendar(RegularType);

    const auto command = std::make_shared<OpenDailyBonusWindowCommand>(
        _player->DailyRewardType() == RegularType ? RegularWindow : LiteWindow);
    _queuedCommand = command;
    _signals->Fire(RegisterCommandSignal{command});
}

void DailyBonusManager::StartCalendar(const char* type) {
    _player->SetDailyRewardType(type);
    _player->SetDailyRewardTaken(0);
}

}  // namespace Ombrel::Engine
