/*
 * Compares the running version with the one in the store and with the one stored for the player,
 * and decides from this whether to hold the start-up, pay the reward, or let the player through.
 * CheckVersion does not finish while the update window is open, and that is what holds the
 * start-up. A failed start takes another path, which fetches the config afresh and ends in a
 * forced update or an exit.
 */
#include "features/account/game/prompts/update_game_manager.h"

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/device_info.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/connection_windows.h"
#include "ui/windows/engine/controllers/prompt_windows.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

UpdateGameManager::UpdateGameManager() {
    // Subscribing in the constructor, not in InitializeAsync, also catches a start that fails
    // before this manager has had its turn.
    _startFailed = _signals->On<StartFailedSignal>([this](StartFailedSignal& failure) {
        failure.IsTakenOver = true;
        _cure.Start(OfferCure());
    });
}

BootDependencies UpdateGameManager::Dependencies() const {
    return DependsOn<SyncManager, IWindowsReady, IRemoteConfig, IRewardTemplateProvider>();
}

Task<> UpdateGameManager::InitializeAsync() {
    return CheckVersion(_remoteConfig->GetVersion(IRemoteConfig::MinAppVersionKey),
                        _remoteConfig->GetVersion(IRemoteConfig::MarketAppVersionKey));
}

Task<> UpdateGameManager::CheckVersion(AppVersion least, AppVersion inStore) {
    // A running version that cannot be read is taken for the one in the store, so it never holds
    // the player up.
    const AppVersion current = AppVersion::Parse(_device->AppVersion).value_or(inStore);
    // Shown before the update, and paid by the next version.
    constexpr int Seed = 1;
    _reward = _rewards->GenerateReward(UpdateRewardKey, Seed).value_or(ItemPairs());

    // A stored version that cannot be read counts as none, or it would switch the check off for good.
    if (const std::optional<AppVersion> settled = AppVersion::Parse(_player->AppVersion()); !settled)
        _player->SetAppVersion(_device->AppVersion);
    else if (current > *settled && inStore > *settled)
        _loadingScreenClosed = _signals->On<OnLoadingScreenClosedSignal>([this] { PayReward(); });
    // With 1.2 running and stored and 1.3 in the store, nothing is paid and the window opens,
    // forced only if the least version is above 1.2. After the update 1.3 is running while 1.2 is
    // still stored, so the reward waits for the loading screen to close and the start-up goes on
    // here.
    if (inStore <= current) co_return;

    const auto params = std::make_shared<UpdateGameWindowParams>();
    params->Reward = _reward;
    params->Force = least > current;
    params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    co_await _windows->OpenAsync({UpdateGameWindowParams::WindowName, params});
    co_await Until([this] { return !_windows->IsWindowOpened(UpdateGameWindowParams::WindowName); });
}

Task<> UpdateGameManager::OfferCure() {
    co_await _remoteConfig->FetchAsync();
    const AppVersion inStore = _remoteConfig->GetVersion(IRemoteConfig::MarketAppVersionKey);
    // Nothing newer is in the store, or the running version cannot be read, so an update would be
    // no cure and the player is offered the exit.
    if (inStore <= AppVersion::Parse(_device->AppVersion).value_or(inStore))
        co_return OpenForceExitGameWindow(*_signals);

    // The balance, which would tell the reward, may be what is missing. It is paid all the same.
    const auto params = std::make_shared<UpdateGameWindowParams>();
    params->Force = true;
    params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{UpdateGameWindowParams::WindowName, params});
}

void UpdateGameManager::PayReward() {
    // Dropping the subscription keeps a later loading screen from paying again.
    _loadingScreenClosed = {};
    // Storing the running version is what marks the reward as paid: at the next start it is no
    // longer newer than the stored one.
    _player->SetAppVersion(_device->AppVersion);
    _signals->Fire(RewardSignal(_reward, "UpdateGame").SetChest({}));
}

}  // namespace Ombrel::Tuppet
