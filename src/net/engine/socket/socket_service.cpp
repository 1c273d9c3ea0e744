/*
 * Runs the socket channel: it opens the client, passes requests through the pending list and sorts
 * what arrives into answers and pushes. Requests leave by `Emit`, which the pending list calls
 * when a request's turn comes. A lost connection or a rejected token leads to `Reconnect`, and the
 * next connection emits the unanswered requests again.
 */
#include "net/engine/socket/socket_service.h"

#include "core/engine/boot/boot_needs.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/network/socket_io_client.h"
#include "net/engine/auth/auth_manager.h"
#include "net/engine/auth/auth_service.h"
#include "net/engine/guid.h"
#include "net/engine/http/http_service.h"
#include "net/engine/profile_deleted_signal.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
namespace {

// The pause after a login request that threw, not after a failed connection.
constexpr double SecondsAfterFailedReconnection = 5;

}  // namespace

SocketService::SocketService() : _sessionId(NewGuid()) {
    _subscriptions += _signals->On<ProfileDeletedSignal>([this] { Dispose(); });
    _subscriptions += _signals->On<OnApplicationQuitSignal>([this] { _isQuitting = true; });
    // The login that follows is refused, and ends this game.
    _subscriptions +=
        On<Value::Map>("User/TownTaken", [this](auto&) { _signals->FireGuarded<ForceReauthenticationSignal>(); });
}

SocketService::~SocketService() = default;

BootDependencies SocketService::Dependencies() const { return DependsOn<AuthManager, IWindowsReady>(); }

Task<> SocketService::InitializeAsync() {
    _client = std::make_unique<SocketIoClient>(*_socket, _config->SocketUrl(), [this] {
        // The headers come from a function, so the token can be read anew after another login.
        return HttpHeaders{{"authorization", _http->AuthToken()}, {"session-id", _sessionId}};
    });
    _subscriptions += _client->Connected.On([this](const std::string& id) { OnSocketConnected(id); });
    _subscriptions += _client->Disconnected.On([this] { OnSocketDisconnected(); });
    _subscriptions += _client->Received.On([this](auto& name, auto& argument) { OnEvent(name, argument); });
    _subscriptions += _client->Failed.On([](const Value& error) { Log::Warning("Socket error: {0}", ToJson(error)); });

    _verbose.Write("<color=orange> Open Socket {0}</color>", _config->SocketUrl());
    _client->Connect();
    return {};
}

// The subscriptions go first, so that closing the client is not taken for a lost connection, and
// the reconnection goes before the client that it uses. Requests still pending are not answered
// here but run into their time limit.
void SocketService::Dispose() {
    _subscriptions.Clear();
    _reconnection.Clear();
    _client.reset();
}

bool SocketService::Connected() const { return _client && _client->IsConnected(); }

void SocketService::ShowErrorWindow() { OpenSocketErrorWindow(*_signals); }

void SocketService::SendRawRequest(std::string eventName, Value data, PendingRequests::Callback callback,
                                   bool showErrorWindow) {
    if (Connected()) return _pending.Add(std::move(eventName), std::move(data), std::move(callback));
    if (showErrorWindow) ShowErrorWindow();
    callback({{std::move(eventName)}, SocketError::ChannelDown, "Not connected"});
}

void SocketService::Emit(const RequestData& request) {
    // Nothing is lost by returning: the request already has its id, so `EmitAgain` sends it on the
    // next connection.
    if (!Connected()) return;
    _verbose.Write("<color=orange> From: {0}, Event: {1}, Socket Emit: {2}</color>", _auth->UserId(), request.EventName,
                   ToJson(request));
    _client->Emit(request.EventName, ToValue(request));
}

void SocketService::OnSocketConnected(const std::string& socketId) {
    _verbose.Write("<color=orange> Socket сonnected. Sid: {0}</color>", socketId);
    // This must come before the event. A request that a listener sends goes out as it is added,
    // and would be emitted a second time if the repetition came later.
    _pending.EmitAgain();
    OnStatusChanged.FireGuarded(true);
}

void SocketService::OnSocketDisconnected() {
    _verbose.Write("<color=orange> Socket closed</color>");
    OnStatusChanged.FireGuarded(false);
    // Without a client the channel was disposed of, and a game that is quitting needs no new
    // login.
    if (_client && !_isQuitting) _reconnection.Start(Reconnect());
}

void SocketService::OnEvent(const std::string& name, const Value& argument) {
    if (name == "exception") return Log::Warning("Socket receive Exception {0}", ToJson(argument));
    // While a request of this name is pending, whatever comes under the name is read as its answer
    // and does not reach the push listeners.
    if (_pending.HasEvent(name)) return OnResponse(name, argument);

    // Looked up with `find`, because `[]` would add an empty entry for every name that nobody
    // listens to.
    const auto listeners = _pushes.find(name);
    if (listeners == _pushes.end()) return;
    _verbose.Write("<color=orange> Socket send: {0}</color>", ToJson(argument));
    listeners->second.FireGuarded(argument);
}

void SocketService::OnResponse(const std::string& name, const Value& argument) {
    _verbose.Write("<color=orange> Socket Responce: {0}</color>", ToJson(argument));
    Reading reading{name};
    RawResponseData response;
    ReadValue(argument, response, reading);
    reading.LogProblems();
    // An error that the server named is kept: a 404 with a malformed result stays 404, and only an
    // answer that claims success becomes `Unreadable`.
    if (!reading.Problems.empty() && response.Error == 0) response.Error = SocketError::Unreadable;

    // The request is not answered here. It stays pending with its id and is repeated after the new
    // login.
    if (response.Error == SocketError::TokenRejected) {
        _client->Close();
        return OnSocketDisconnected();
    }
    // An answer without an id ends no request; the one that waits for it is left to its time
    // limit.
    if (response.ReqId != 0 && !_pending.Answer(response))
        Log::Warning("Callback not found id: {0}, result: {1}", response.ReqId, ToJson(response.Result));
}

Task<> SocketService::Reconnect() {
    // `Fire` lets a listener's exception through to `Guarded`, which then yields false, and the
    // login is asked for again after the pause.
    while (!Guarded("The socket could not ask for a login", [this] { _signals->Fire<ForceReauthenticationSignal>(); }))
        co_await RealDelay(SecondsAfterFailedReconnection);
    co_await Until([this] { return _auth->IsAuthorized(); });
    _client->Connect();
}

}  // namespace Ombrel::Engine
