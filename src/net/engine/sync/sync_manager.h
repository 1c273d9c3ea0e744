#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/sync_signals.h"
#include "net/engine/sync/state_pusher.h"

namespace Ombrel::Engine {

class AuthService;
class ILockitsReceiver;
class PublicModelProvider;

/// Keeps the player's state and the server's copy in step. In the start-up it pulls texts, balance and state, so a
/// bootable that needs any of them depends on it. In play it pushes what has changed: a while after a change, and at
/// once when the player leaves. It also lets the player choose between two towns, and deletes the profile.
///
/// When a pull or a push cannot be used, or the account changes under the town that is in memory, the game is stopped
/// behind the forced-exit window.
class SyncManager : public BaseAsyncBootable, public ITickable, public IDisposable {
public:
    SyncManager();

    BootDependencies Dependencies() const override;
    float LoadingWeight() const override { return 100; }
    Task<> InitializeAsync() override;
    /// Whether the server held no warehouse for this player when the game started.
    bool IsNewGame() const { return _isNewGame; }

    void Tick() override { _pusher.Tick(); }

    /// Nothing is pulled or pushed afterwards.
    void Dispose() override;

private:
    void ListenToPlay();
    Task<> PullData();
    Task<> ConfirmLockitsOnceCached(int updateTime);
    void OnPresenceChanged(bool isPresent);
    void StopForOtherAccount();

    void LookForOtherProgress(const SocialConnectedSignal& social);
    Task<> OfferOtherProgress(SocialConnectedSignal social);
    Task<> ReplaceProgress(SocialConnectedSignal social, int oldUserId, int newUserId);
    Task<> DeleteProfile(std::function<void(bool)> report);

    Inject<RuntimeModelProvider> _privateModels;
    Inject<PublicModelProvider> _publicModels;
    Inject<AuthService> _auth;
    Inject<ILockitsReceiver> _lockits;
    Inject<ISyncService> _sync;

    StatePusher _pusher;
    bool _isNewGame = false;
    bool _isGameStarted = false;
    bool _isDisposed = false;
    /// On this device, for another.
    bool _hasGivenTownUp = false;

    Subscriptions _subscriptions;
    TaskScope _pulls;
    /// Ends when the player signs out: by then there is nothing to choose.
    TaskScope _search;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
