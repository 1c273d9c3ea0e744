// The friends' side of the socket channel: what the player asks, what the server pushes, and what friends are told.
#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/base/records/value.h"

namespace Ombrel::Engine {

class BasePlayerModel;
class FriendsManager;
class FriendsPrivateModel;
class IPlayerIdentity;
class SocketService;
class TimeManager;

/// Each request changes the `FriendsPrivateModel` once the server has accepted it. While the channel is down it shows
/// the window that says so, and ends as a refused one does.
class FriendsSocketRequest : public IFriendsHelpRequests {
public:
    /// The outcome is told by the model's `OnAddRepsonseReceived`.
    void SendRequestByHash(const std::string& hash);
    void SendRequest(int playerId);
    void AcceptRequest(int playerId);
    void RejectRequest(int playerId);
    void CancelRequest(int playerId);
    void RemoveFriend(int playerId);

    /// The allowance is lowered at once, and comes back if the gift is not sent.
    void SendGift(int playerId);
    /// With the player's own id, the gift that came last.
    void TakeGift(int playerId, Answer answer);

    void RequestHelp(const ProfileHelpSchema& request, Answer answer) override;
    void RejectHelp(const ProfileHelpSchema& request) override;
    void ReceiveHelp(const ProfileHelpSchema& request, Answer answer) override;
    void SendHelp(const ProfileHelpSchema& request, Answer answer) override;

private:
    template <class T, class Listener>
    void Send(const char* eventName, Value::Map data, Listener onAnswer);
    void SendAbout(const char* eventName, int playerId, std::function<void()> onAccepted);

    /// Those to whom a gift is on its way.
    std::set<int> _gifted;
    Inject<SocketService> _socket;
    Inject<FriendsManager> _manager;
    Inject<FriendsPrivateModel> _model;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
};

/// Applies what the server pushes about friends to the `FriendsPrivateModel`.
class SocketMessageReceiverManager : public BaseAsyncBootable, public IDisposable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _receivers.Clear(); }

private:
    template <class T, class Receiver>
    void Receive(std::initializer_list<const char*> eventNames, Receiver receiver);

    Inject<SocketService> _socket;
    Inject<FriendsManager> _manager;
    Inject<FriendsPrivateModel> _model;
    Subscriptions _receivers;
};

/// Tells the player's friends, and those with an open request, of a new name, picture or level. So whoever is asked
/// next reads it too.
class BroadcastSocketRequest : public BaseAsyncBootable, public IDisposable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _playerChanged.Reset(); }

private:
    void OnPlayerChanged(const std::string& key);

    Inject<SocketService> _socket;
    Inject<FriendsManager> _manager;
    Inject<BasePlayerModel> _player;
    Inject<IPlayerIdentity> _identity;
    Subscription _playerChanged;
};

}  // namespace Ombrel::Engine
