#pragma once

#include <map>
#include <memory>

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/log.h"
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
            if (!callback) return;
            if (raw.Error != 0) return callback({raw, raw.Error, raw.ErrorMessage});
            if (std::optional<T> result = TryRead<T>(raw.Result, raw.EventName))
                return callback({raw, 0, raw.ErrorMessage, std::move(*result)});
            callback({raw, SocketError::Unreadable, "The answer cannot be read"});
        };
        SendRawRequest(std::move(eventName), std::move(data), std::move(convert), showErrorWindow);
    }

    /// Listens to what the server pushes under this name, over all reconnections. What is no `T` is dropped.
    template <class T>
    Subscription On(const std::string& eventName, std::function<void(const T&)> callback) {
        return _pushes[eventName].On([eventName, callback = std::move(callback)](const Value& pushed) {
            if (pushed.IsNull()) return Log::Error("{0} came without its data", eventName);
            if (const std::optional<T> data = TryRead<T>(pushed, eventName)) callback(*data);
        });
    }

    /// Removes every listener of this name.
    void Off(const std::string& eventName) { _pushes.erase(eventName); }

    void ShowErrorWindow();

    /// True on connecting, false on disconnecting.
    Event<bool> OnStatusChanged;

private:
    /// None, with the problems in the log, for what is no `T`.
    template <class T>
    static std::optional<T> TryRead(const Value& value, const std::string& source) {
        Reading reading{source};
        T target{};
        ReadValue(value, target, reading);
        reading.LogProblems();
        return reading.Problems.empty() ? std::optional(std::move(target)) : std::nullopt;
    }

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
