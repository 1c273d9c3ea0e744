#include "net/engine/sync/sync_manager.h"

#include "balance/engine/public_model_provider.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/auth/auth_manager.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/profile_deleted_signal.h"
#include "net/engine/sync/i_sync_service.h"
#include "net/engine/sync/no_other_town_signal.h"
#include "net/engine/town_taken_signal.h"
#include "state/engine/runtime_model_provider.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {

SyncManager::SyncManager() {
    _subscriptions +=
        _signals->On<DeleteProfileSignal>([this](auto& signal) { _tasks.Start(DeleteProfile(signal.Result)); });
    _subscriptions += _signals->On<SocialConnectedSignal>([this](auto& signal) {
        LookForOtherProgress(signal);
        // The player may sign in on the device beside this one next, and looks for this town there.
        _pusher.Hurry();
    });
    _subscriptions += _signals->On<SocialDisconnectedSignal>([this] {
        _search.Clear();
        // The device has forgotten the sign-in already. After a crash, the town must not pass for signed in.
        _pusher.Hurry();
    });
    _subscriptions += _signals->On<GameStartedSignal>([this] { _isGameStarted = true; });
    _subscriptions += _signals->On<ProfileDeletedSignal>([this] { Dispose(); });
    _subscriptions += _signals->On<TownTakenSignal>([this] { Dispose(); });
}

BootDependencies SyncManager::Dependencies() const {
    return DependsOn<RuntimeModelProvider, PublicModelProvider, AuthManager>();
}

Task<> SyncManager::InitializeAsync() {
    co_await _sync->SyncTime();

    // From the pull on, what is in memory belongs to one account.
    _subscriptions += _signals->On<PlayerAuthUpdateSignal>([this](const PlayerAuthUpdateSignal& signal) {
        if (signal.AuthUpdate == AuthUpdateType::Replaced) StopForOtherAccount();
    });
    co_await PullData();
    if (!_isDisposed) ListenToPlay();
}

void SyncManager::Dispose() {
    _isDisposed = true;
    _subscriptions.Clear();
    _pusher.Cancel();
    _pulls.Clear();
}

void SyncManager::ListenToPlay() {
    _subscriptions += _signals->On<PushDataSignal>([this](auto& signal) { _pusher.Schedule(signal.Filter); });
    _subscriptions += _signals->On<PullDataSignal>([this] { _pulls.Start(PullData()); });
    _subscriptions += _signals->On<OnApplicationQuitSignal>([this] { _pusher.PushOnQuitting(); });
    _subscriptions +=
        _signals->On<OnApplicationFocusSignal>([this](auto& signal) { OnPresenceChanged(signal.IsFocus); });
    _subscriptions +=
        _signals->On<OnApplicationPauseSignal>([this](auto& signal) { OnPresenceChanged(!signal.IsPause); });
}

Task<> SyncManager::PullData() {
    try {
        SyncPullHttpResponse pulled = co_await _sync->PullAsync();
        _lockits->MergeDataFromPull(std::move(pulled.Lockits));
        _tasks.Start(ConfirmLockitsOnceCached(pulled.LockitUpdateTime));
        _publicModels->MergeDataFromPull(*pulled.Public);
        if (!IsInitialised()) _isNewGame = !pulled.Private->Contains("stock");
        // A first game that was killed before its first push has left nothing, and begins again.
        if (pulled.Private->empty() && !IsInitialised() && !_auth->IsNewUser()) _privateModels->SetupAll();
        co_await _privateModels->MergeDataFromPull(Value(std::move(*pulled.Private)));
        _signals->FireGuarded<PushDataSuccessSignal>();
        co_return;
    } catch (const std::exception& error) {
        Log::Error("Pull data fail with: {0}", error.what());
    }
    // State that is half merged must not reach the server, and the start-up must not go on with it.
    Dispose();
    TellStartFailed(*_signals);
    co_await Completion<>();
}

// A game that is killed, or whose disk is full, before the tables are written must fetch them again at its next start.
Task<> SyncManager::ConfirmLockitsOnceCached(int updateTime) {
    if (co_await _lockits->WaitUntilCachedAsync()) _sync->ConfirmLockits(updateTime);
}

void SyncManager::OnPresenceChanged(bool isPresent) {
    if (!isPresent) return _pusher.PushOnLeaving();
    _tasks.Start(_sync->SyncTime());
    _pusher.Rearm();
}

// The town in memory is the old account's: pushed with the next token, it would spoil the new one's.
void SyncManager::StopForOtherAccount() {
    Dispose();
    OpenForceExitGameWindow(*_signals, _hasGivenTownUp ? ExitReason::TownChosen : ExitReason::TownGivenUp);
}

void SyncManager::LookForOtherProgress(const SocialConnectedSignal& social) {
    _search.Clear();
    _search.Start(OfferOtherProgress(social));
}

Task<> SyncManager::OfferOtherProgress(SocialConnectedSignal social) {
    const ProgressHttpResponse other = co_await _sync->FindProgressAsync(Value::Map{{social.IdName, social.Id}});
    if (!other.Profile || !other.Stock) co_return _signals->FireGuarded<NoOtherTownSignal>();

    // Whichever town the player gives up, it is left complete.
    co_await Until([this] { return _isGameStarted && !_pusher.IsBusy(); });
    if (_isDisposed) co_return;

    const int otherId = other.Profile->UserId;
    auto params = std::make_shared<ReplaceProgressWindowParams>();
    params->RemoteProfile = *other.Profile;
    params->RemoteStock = other.Stock->Items;
    params->OnSelectCurrent = [=, this] { _tasks.Start(ReplaceProgress(social, otherId, _auth->UserId())); };
    params->OnSelectRemote = [=, this] { _tasks.Start(ReplaceProgress(social, _auth->UserId(), otherId)); };
    params->OnKeepBoth = social.SignOut;
    _signals->Fire(OpenWindowSignal{ReplaceProgressWindowParams::WindowName, std::move(params)});
}

Task<> SyncManager::ReplaceProgress(SocialConnectedSignal social, int oldUserId, int newUserId) {
    // Another request may hear of it before this one is answered.
    _hasGivenTownUp = oldUserId == _auth->UserId();
    const auto kept = co_await _sync->ReplaceProgress(social.IdName, social.Id, oldUserId, newUserId);
    if (kept.UserId == _auth->UserId()) co_return;
    // While the question stood open, the player has signed out on another device, deleted the account or chosen there.
    if (kept.UserId == 0) {
        _hasGivenTownUp = false;
        co_return LookForOtherProgress(social);
    }
    Guarded("The other account could not be stored",
            [&] { _auth->UpdateUserId(kept.UserId, kept.Password, kept.Hash); });
    StopForOtherAccount();
}

Task<> SyncManager::DeleteProfile(std::function<void(bool)> report) {
    const bool isDeleted = (co_await _sync->DeleteProfile(_auth->UserId())).Result;
    if (isDeleted) {
        Dispose();
        _signals->FireGuarded<ProfileDeletedSignal>();
    }
    if (report) report(isDeleted);
}

}  // namespace Ombrel::Engine
