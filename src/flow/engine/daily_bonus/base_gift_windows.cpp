/*
 * Drives the countdown to the next daily bonus, and handles the gift window, which takes its texts
 * when its parameters arrive and pays out its items on the way to closing.
 */
#include "flow/engine/daily_bonus/base_gift_windows.h"

#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/player/base_player_model.h"

namespace Ombrel::Engine {

COMPONENT(BaseGiftFromAdminWindowController)

void BaseDailyBonusWindowController::StartTimer() {
    if (_timer.IsPlaying()) return;
    // Both moments are local time: with the next bonus at 86400 and 86100 now, the countdown gets
    // 300 seconds.
    const int secondsLeft = _player->TimeMomentToNextDailyReward() - _timeManager->LocalTime();
    _timer.Start(
        _timeManager->CurrentTime(), secondsLeft, [this](int left) { OnTimerTick(left); }, nullptr,
        [this] { UpdateView(); });
}

void BaseGiftFromAdminWindowController::OnParams() {
    if (!CustomParams().Header.empty()) _header->Localize(CustomParams().Header);
    if (!CustomParams().Message.empty()) _message->Localize(CustomParams().Message);
}

void BaseGiftFromAdminWindowController::BeforeCloseHook() {
    // Fired before the close, as the start position is read from an object of this window.
    _signals->Fire(RewardSignal(CustomParams().Items, Params::WindowName)
                       .SetChest({.BackgroundWindowType = ChestRewardParam::BackgroundWindow::Fader})
                       .AddPosition(_rewardOrigin->WorldPosition()));
    if (CustomParams().OnGranted) CustomParams().OnGranted();
}

}  // namespace Ombrel::Engine
