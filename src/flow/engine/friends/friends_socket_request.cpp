/*
 * Carries the friends feature over the socket in three parts: the player's requests, the pushes
 * about what others did, and the news of the player's own profile to friends. Requests go through
 * Send, which reports start and answer to the friends manager, and change the model mostly after
 * the server has accepted. Pushes go through Receive, which reports each one before it touches the
 * model. These reports let the manager repeat a pull that crossed a change, so a new request or
 * push should take the same two paths.
 */
#include "flow/engine/friends/friends_socket_request.h"

#include "core/engine/time/time_manager.h"
#include "flow/engine/friends/friends_manager.h"
#include "net/engine/socket/socket_service.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/player_identity.h"

namespace Ombrel::Engine {
namespace {

// Adds the place to whatever the caller has begun: SendHelp passes a map with FriendId and gets
// back four entries, RejectHelp passes an empty one and gets three.
Value::Map WithPlace(Value::Map data, const ProfileHelpSchema& request) {
    data.Set("LocationId", request.LocationId);
    data.Set("InstanceId", request.InstanceId);
    data.Set("Index", request.Index);
    return data;
}

}  // namespace

// ---- Requests

template <class T, class Listener>
void FriendsSocketRequest::Send(const char* eventName, Value::Map data, Listener onAnswer) {
    // Noted before sending, so that a pull already on its way counts as crossed.
    _manager->NoteRequest();
    const auto hear = [this, onAnswer = std::move(onAnswer)](const ResponseData<T>& answer) {
        // Told before the listener runs, so a refusal may already have started a new pull when
        // onAnswer is called. Each request needs its answer here, failures included, to bring the
        // manager's open count back down.
        _manager->NoteAnswer(answer.Error != 0);
        onAnswer(answer);
    };
    _socket->SendRequest<T>(eventName, std::move(data), hear, true);
}

void FriendsSocketRequest::SendAbout(const char* eventName, int playerId, std::function<void()> onAccepted) {
    Send<bool>(eventName, {{"FriendId", playerId}}, [onAccepted = std::move(onAccepted)](const auto& answer) {
        // A refusal needs nothing more here: NoteAnswer has already asked for fresh lists.
        if (answer.Error == 0) onAccepted();
    });
}

void FriendsSocketRequest::SendRequestByHash(const std::string& hash) {
    Send<ProfileSchema>("Friends/AddByHash", {{"Hash", hash}}, [this](const ResponseData<ProfileSchema>& answer) {
        // The window about the connection has said all there is to say.
        if (answer.Error == SocketError::ChannelDown) return;
        if (answer.Error == 0) {
            // The player id comes from the answer, as the caller knows just the hash.
            _model->AddOutRequest(answer.Result.UserId);
            _model->UpdateProfile(answer.Result);
        }
        _model->OnAddResponseReceived(answer.Error == 0);
    });
}

void FriendsSocketRequest::SendRequest(int playerId) {
    Send<ProfileSchema>("Friends/SendRequest", {{"FriendId", playerId}}, [=, this](const auto& answer) {
        // Told apart from other refusals so that listeners can react to this player being gone;
        // the other errors end quietly on the next line.
        if (answer.Error == SocketError::NoSuchPlayer) return _model->OnPlayerGone.Fire(playerId);
        if (answer.Error != 0) return;
        _model->AddOutRequest(playerId);
        // One who is asked during a visit may be in none of the lists.
        _model->UpdateProfile(answer.Result);
    });
}

void FriendsSocketRequest::AcceptRequest(int playerId) {
    SendAbout("Friends/AcceptRequest", playerId, [=, this] {
        // The request leaves one list and the friend enters the other in the same answer, so the
        // player does not stay in both.
        _model->RemoveInRequest(playerId);
        _model->AddFriend(playerId);
    });
}

void FriendsSocketRequest::RejectRequest(int playerId) {
    SendAbout("Friends/RejectRequest", playerId, [=, this] { _model->RemoveInRequest(playerId); });
}

void FriendsSocketRequest::CancelRequest(int playerId) {
    SendAbout("Friends/CancelRequest", playerId, [=, this] { _model->RemoveOutRequest(playerId); });
}

void FriendsSocketRequest::RemoveFriend(int playerId) {
    SendAbout("Friends/Remove", playerId, [=, this] { _model->RemoveFriend(playerId); });
}

void FriendsSocketRequest::SendGift(int playerId) {
    if (_model->GiftsAmount() < 1) return Log::Error("Попытка отправить подарок при исчерпаном лимите");
    // The insert fails while a gift to the same player awaits its answer, so a double click sends
    // one gift.
    if (!_gifted.insert(playerId).second) return;
    // Taken off before the answer, so that quick gifts to several friends cannot exceed the limit.
    // With 1 left, the first gift makes it 0 and a second friend's is stopped by the check above;
    // a refusal puts the 1 back.
    _model->SetGiftsAmount(_model->GiftsAmount() - 1);
    Send<bool>("Friends/SendGift", {{"FriendId", playerId}}, [=, this](const auto& answer) {
        // Released on either answer, or this friend could get no further gift through this object.
        _gifted.erase(playerId);
        if (answer.Error != 0) return _model->SetGiftsAmount(_model->GiftsAmount() + 1);
        _model->AddSendedGift(playerId, _time->CurrentDateTime());
    });
}

void FriendsSocketRequest::TakeGift(int playerId, Answer answer) {
    Send<bool>("Friends/TakeGift", {{"UserId", playerId}}, [this, answer](const auto& reply) {
        if (reply.Error == 0) _model->TakeGift();
        answer(reply.Error == 0);
    });
}

void FriendsSocketRequest::RequestHelp(const ProfileHelpSchema& request, Answer answer) {
    Value::Map data = WithPlace({}, request);
    data.Set("UnitData", request.UnitData);
    Send<bool>("Friends/RequestHelp", std::move(data), [answer](const auto& reply) { answer(reply.Error == 0); });
    // Whoever comes to help sees the town as it was last pushed.
    _signals->Fire<PushDataSignal>();
}

void FriendsSocketRequest::RejectHelp(const ProfileHelpSchema& request) {
    // The listener does nothing, but Send still reports the answer, so a refusal leads to a pull.
    Send<bool>("Friends/RejectHelp", WithPlace({}, request), [](const auto&) {});
}

void FriendsSocketRequest::ReceiveHelp(const ProfileHelpSchema& request, Answer answer) {
    Send<bool>("Friends/ReceiveHelp", WithPlace({}, request), [=, this](const auto& reply) {
        // The model is changed first, so the caller finds the help noted when its answer comes.
        if (reply.Error == 0) _model->NoteHelpReceived(request);
        answer(reply.Error == 0);
    });
}

void FriendsSocketRequest::SendHelp(const ProfileHelpSchema& request, Answer answer) {
    const Value::Map data = WithPlace({{"FriendId", request.RequestingUserId}}, request);
    Send<bool>("Friends/SendHelp", data, [=, this](const auto& reply) {
        // Here the caller hears first and the model changes after, the reverse of ReceiveHelp: an
        // answer must not count on the model's change.
        answer(reply.Error == 0);
        if (reply.Error == 0) _model->SendHelp(request);
    });
}

// ---- Pushes

BootDependencies SocketMessageReceiverManager::Dependencies() const { return DependsOn<SocketService, SyncManager>(); }

// Sets up one receiver for several events. A receiver is either a function taking the model and
// the data or a member function of the model; std::invoke calls both alike.
template <class T, class Receiver>
void SocketMessageReceiverManager::Receive(std::initializer_list<const char*> eventNames, Receiver receiver) {
    for (const char* eventName : eventNames)
        _receivers += _socket->On<T>(eventName, [this, receiver](const T& pushed) {
            // Counted before the model changes, so a pull under way, whose reply may lack this
            // push, is repeated.
            _manager->NotePush();
            std::invoke(receiver, *_model, pushed);
        });
}

Task<> SocketMessageReceiverManager::InitializeAsync() {
    using Model = FriendsPrivateModel;
    Receive<ProfileSchema>({"Friends/OnSendRequest", "Friends/OnAddByHash"}, [](Model& model, const auto& sender) {
        model.UpdateProfile(sender);
        model.AddInRequest(sender.UserId);
    });
    // Pushes mirror the requests: when the other side accepts, it is the player's outgoing request
    // that ends. So a rejection below removes an outgoing request, and a cancellation an incoming
    // one.
    Receive<int>({"Friends/OnAcceptRequest"}, [](Model& model, int userId) {
        model.RemoveOutRequest(userId);
        model.AddFriend(userId);
    });
    Receive<int>({"Friends/OnRejectRequest"}, &Model::RemoveOutRequest);
    Receive<int>({"Friends/OnCancelRequest"}, &Model::RemoveInRequest);
    Receive<int>({"Friends/OnRemove"}, &Model::RemoveFriend);
    Receive<FriendGiftSchema>({"Friends/OnSendGift"}, &Model::AddGift);
    Receive<ProfileHelpSchema>({"Friends/OnRequestHelp"}, &Model::AddHelpRequest);
    Receive<ProfileHelpSchema>({"Friends/OnRejectHelp", "Friends/OnReceiveHelp"},
                               [](Model& model, const auto& request) { model.RemoveHelpRequest(request, false); });
    Receive<ProfileHelpSchema>({"Friends/OnSendHelp"}, &Model::OnSendHelp);
    Receive<ProfileSchema>({"Broadcast/OnNotifyFriends"}, &Model::UpdateProfile);
    return {};
}

// ---- Telling the friends

BootDependencies BroadcastSocketRequest::Dependencies() const { return DependsOn<SocketService, SyncManager>(); }

Task<> BroadcastSocketRequest::InitializeAsync() {
    _playerChanged = _signals->On<PrivateModelChangedSignal>([this](const PrivateModelChangedSignal& change) {
        // Until the first pull has been applied, changes to the player model are not passed on.
        if (change.ModelName == "player" && _manager->Ready()) OnPlayerChanged(change.Key);
    });
    return {};
}

void BroadcastSocketRequest::OnPlayerChanged(const std::string& key) {
    // Three keys are passed on; any other gives a null value and ends on the next line. A rise to
    // level 7 sends Level 7 with the player's own id.
    const Value changed = key == "PlayerName" ? Value(_player->PlayerName())
                          : key == "Avatar"   ? Value(_player->Avatar())
                          : key == "Level"    ? Value(_player->Level())
                                              : Value();
    if (changed.IsNull()) return;
    const Value::Map data{{key, changed}, {"UserId", _identity->UserId()}};
    // Sent past Send on purpose of the counters: this alters none of the player's own friends
    // lists, so no pull has to wait for it or be repeated.
    _socket->SendRequest<Value>("Broadcast/NotifyFriends", data, nullptr, false);
}

}  // namespace Ombrel::Engine
