#pragma once

#include <map>
#include <memory>

#include "core/engine/boot/base_async_bootable.h"
#include "net/engine/socket/pending_requests.h"
#include "net/engine/verbose_log.h"

namespace Ombrel::Kit {
class IWebSocket;
class SocketIoClient;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class AuthService;
class HttpService;
class IMainConfig;

/// The lasting channel to the server, for friends and competitions: requests with answers, and what the server
/// pushes. When the connection drops or the token is rejected it logs in again, reconnects and repeats what is
/// pending. The start-up does not wait for the connection.
class SocketService : public BaseAsyncBootable, public IDisposable {
public:
    SocketService();
    ~SocketService() override;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    /// Closes the channel for good.
    void Dispose() override;

    bool Connected() const;

    /// Requests with one event name go out one after another. The callback, which may be empty, is called once, also
    /// with errors: what it captures must live until then. While the channel is down the request is dropped, and the
    /// callback hears `SocketError::ChannelDown` inside this call.
    template <class T>
    void SendRequest(std::string eventName, Value data, std::function<void(const ResponseData<T>&)> callback,
                     bool showErrorWindow) {
        auto convert = [callback = std::move(callback)](const RawResponseData& raw) {
            if (callback) callback({raw, raw.Error, raw.ErrorMessage, FromValue<T>(raw.Result, raw.EventName)});
        };
        SendRawRequest(std::move(eventName), std::move(data), std::move(convert), showErrorWindow);
    }

    /// Listens to what the server pushes under this name, over all reconnections.
    template <class T>
    Subscription On(const std::string& eventName, std::function<void(const T&)> callback) {
        return _pushes[eventName].On([eventName, callback = std::move(callback)](const Value& pushed) {
            callback(FromValue<T>(pushed, eventName));
        });
    }

    /// Removes every listener of this name.
    void Off(const std::string& eventName) { _pushes.erase(eventName); }

    void ShowErrorWindow();

    /// True on connecting, false on disconnecting.
    Event<bool> OnStatusChanged;

private:
    void SendRawRequest(std::string eventName, Value data, PendingRequests::Callback callback, bool showErrorWindow);
    void Emit(const RequestData& request);

    void OnSocketConnected(const std::string& socketId);
    void OnSocketDisconnected();
    void OnEvent(const std::string& name, const Value& argument);
    void OnResponse(const std::string& name, const Value& argument);
    Task<> Reconnect();

    Inject<IWebSocket> _socket;
    Inject<HttpService> _http;
    Inject<IMainConfig> _config;
    Inject<AuthService> _auth;
    VerboseLog _verbose;

    /// Lets the server recognise a repeated request of this run.
    std::string _sessionId;
    std::unique_ptr<SocketIoClient> _client;
    PendingRequests _pending{[this](const RequestData& request) { Emit(request); }};
    std::map<std::string, Event<const Value&>> _pushes;
    bool _isQuitting = false;

    Subscriptions _subscriptions;
    TaskScope _reconnection;
};

}  // namespace Ombrel::Engine
