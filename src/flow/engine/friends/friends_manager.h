#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/time/countdown.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/device/pictures/sprite.h"
#include "units/engine/locations/friend_item_data.h"

namespace Ombrel::Kit {
class Translations;
}

namespace Ombrel::Engine {

class BasePlayerModel;
struct FriendsHttpResponse;
class FriendsPrivateModel;
class FriendsSocketRequest;
class IFacebookAdapter;
class IMainConfig;
class IPlayerIdentity;
class SocketService;

/// Keeps the `FriendsPrivateModel` in step with the server. It says nothing to the server until the town's mailbox
/// works; from then on it pulls everything at each connection of the socket, whose requests and pushes do the rest.
class FriendsManager : public BaseAsyncBootable, public IFriendsManager, public IDisposable {
public:
    FriendsManager();

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    /// Nothing is asked of the server afterwards.
    void Dispose() override;

    bool Ready() const override { return _isReady; }
    FriendsPrivateModel& FriendsModel() const { return *_model; }
    /// It is only told: the server refuses what is too much.
    int FriendsLimit() const;

    bool IsFriendInFriends(int userId) const override;
    bool IsFriendExistRequestOut(int userId) const;
    bool IsFriendExistRequestIn(int userId) const;

    /// A player without a profile goes by the friend code.
    FriendItemData GetFriendProfileSchema(int userId) const;
    std::string GetFriendAvatar(int userId) const;

    /// Accepts where either has asked, and asks otherwise.
    void AddToFriendProcedure(int userId);
    /// Ends the requests in both directions; about a friend it asks first.
    void RemoveOrRejectFriend(int userId);
    void OpenWindowDialogueForRemoveFriend(int userId, SpriteRef picture = nullptr);
    /// Makes friends of all who have asked the player and been asked.
    void ProcedureAcceptInExistsOutRequests();

    // A pull that crosses a request or a push may or may not hold its change, which would then count twice or not at
    // all. So the socket's side tells of each, and such a pull is repeated.

    void NoteRequest();
    /// After a refusal the lists were probably out of date, and are pulled.
    void NoteAnswer(bool isRefused);
    void NotePush() { ++_changes; }

    /// Until the next suggestions.
    Countdown PossibleRefreshTimer;

private:
    void Activate();
    void Refresh();
    Task<> PullDataAsync();
    Task<> PullUndisturbed();
    void Apply(FriendsHttpResponse reply);
    void StartPossibleTimer(int earliestEnd);
    Task<> UpdatePossibleFriends();
    void StartGiftsAmountRefreshTimer();

    Inject<FriendsPrivateModel> _model;
    Inject<FriendsSocketRequest> _requests;
    Inject<SocketService> _socket;
    Inject<TimeManager> _time;
    Inject<IMainConfig> _config;
    Inject<IPlayerIdentity> _identity;
    Inject<BasePlayerModel> _player;
    Inject<IFacebookAdapter> _facebook;
    Inject<Translations> _translations;

    bool _isActive = false;
    bool _isReady = false;
    bool _isPulling = false;
    int _openRequests = 0;
    int _changes = 0;
    Countdown _giftsTimer;
    Subscription _mailboxWorks, _languagePushed;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Engine
