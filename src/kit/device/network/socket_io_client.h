#pragma once

#include <string>

#include "kit/base/records/value.h"
#include "kit/base/tasks/task.h"
#include "kit/base/wiring/event.h"
#include "kit/device/network/http_headers.h"

namespace Ombrel::Kit {

class IWebSocket;
struct SocketIoPacket;

/// Speaks Socket.IO 3 over a web socket, in the default namespace. It answers pings and notices a silent server.
///
/// An attempt that fails is repeated until one succeeds. When a connection that stood is lost, it is for the owner to
/// `Connect` again, since it may want to renew its headers first. Attempts in quick succession get growing pauses.
class SocketIoClient {
public:
    /// Asked at every attempt.
    using HeaderSource = std::function<HttpHeaders()>;

    /// `server` is an address without a path, as "wss://example.com". The socket must outlive the client.
    SocketIoClient(IWebSocket& socket, const std::string& server, HeaderSource headers);
    ~SocketIoClient();

    /// Closes the connection before, if there is one.
    void Connect();

    /// Ends the connection or the attempts, without an event.
    void Close();

    bool IsConnected() const { return _state == State::Connected; }

    /// Dropped while not connected.
    void Emit(std::string name, Value argument);

    /// With the id that the server gave to this connection.
    Event<const std::string&> Connected;
    /// The server had greeted, and now the connection is over.
    Event<> Disconnected;
    /// An attempt failed, or a message made no sense.
    Event<const Value&> Failed;
    /// An event's name and first argument.
    Event<const std::string&, const Value&> Received;

private:
    enum class State { Closed, Opening, Greeted, Connected };

    Task<> OpenAfter(double seconds);
    Task<> GiveUpAfter(double seconds);
    void ExpectNewsWithin(double seconds);

    void OnText(const std::string& text);
    void OnPacket(const SocketIoPacket& packet);
    void OnGreeting(const Value& greeting);
    void OnConnected(const Value& confirmation);
    void OnLost(const std::string& reason);
    void TryAgain(const Value& reason);

    IWebSocket& _socket;
    std::string _address;
    HeaderSource _headers;

    State _state = State::Closed;
    double _pause = 0;
    double _lastAttemptTime = 0;
    double _longestSilence = 0;

    Subscriptions _subscriptions;
    /// Either the pause before an attempt or the watch for silence.
    TaskScope _timer;
};

}  // namespace Ombrel::Kit
