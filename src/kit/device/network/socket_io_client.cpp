/*
 * Keeps a Socket.IO session over a web socket. Connect starts a timer task that opens the socket,
 * after a pause if one is due; the server's greeting, this side's request and the server's
 * confirmation then lead from Opening through Greeted to Connected. The single timer holds the
 * pause, then the limit on the handshake, then the watch for silence. A loss before the greeting
 * leads to another attempt, whereas a later one is reported through Disconnected.
 */
#include "kit/device/network/socket_io_client.h"

#include "kit/base/tasks/waits.h"
#include "kit/device/network/socket_io_packet.h"
#include "kit/device/network/web_socket.h"

namespace Ombrel::Kit {
namespace {

using Kind = SocketIoPacket::Kind;

constexpr double HandshakeSeconds = 20;
constexpr double ShortestPause = 0.5;
constexpr double LongestPause = 5;
/// An attempt so long after the last one starts afresh, without a pause.
constexpr double CalmSeconds = 10;

double SecondsOf(const Value& milliseconds, double fallback) {
    return milliseconds.IsNumber() && milliseconds.AsDouble() > 0 ? milliseconds.AsDouble() / 1000 : fallback;
}

}  // namespace

SocketIoClient::SocketIoClient(IWebSocket& socket, const std::string& server, HeaderSource headers)
    : _socket(socket), _address(server + "/socket.io/?EIO=4&transport=websocket"), _headers(std::move(headers)) {
    _subscriptions += _socket.Received.On([this](const std::string& text) { OnText(text); });
    _subscriptions += _socket.Lost.On([this](const std::string& reason) { OnLost(reason); });
}

SocketIoClient::~SocketIoClient() { Close(); }

void SocketIoClient::Connect() {
    Close();
    if (FrameLoop::Current().RealTime() - _lastAttemptTime >= CalmSeconds) _pause = 0;
    // The stored pause is used and the next one takes its place: 0, then 0.5, 1, 2, 4, and 5
    // seconds from there on.
    _timer.Start(OpenAfter(std::exchange(_pause, std::clamp(_pause * 2, ShortestPause, LongestPause))));
}

void SocketIoClient::Close() {
    _timer.Clear();
    if (IsConnected()) _socket.Send(SocketIoPacket{Kind::Disconnect}.ToText());
    // The state changes before the socket closes, so a loss that it reports from here on is
    // ignored.
    if (std::exchange(_state, State::Closed) != State::Closed) _socket.Close();
}

void SocketIoClient::Emit(std::string name, Value argument) {
    if (IsConnected()) _socket.Send(SocketIoPacket{Kind::Event, std::move(name), std::move(argument)}.ToText());
}

Task<> SocketIoClient::OpenAfter(double seconds) {
    if (seconds > 0) co_await RealDelay(seconds);
    _lastAttemptTime = FrameLoop::Current().RealTime();
    _state = State::Opening;
    _socket.Open(_address, _headers());
    // This limit covers greeting and confirmation together, until OnConnected replaces it.
    co_await GiveUpAfter(HandshakeSeconds);
}

Task<> SocketIoClient::GiveUpAfter(double seconds) {
    co_await RealDelay(seconds);
    OnLost("The server stays silent");
}

void SocketIoClient::ExpectNewsWithin(double seconds) {
    _timer.Clear();
    _timer.Start(GiveUpAfter(seconds));
}

void SocketIoClient::OnText(const std::string& text) {
    if (_state == State::Closed) return;
    const Result<SocketIoPacket> packet = SocketIoPacket::Parse(text);
    if (!packet) return Failed.FireGuarded(packet.error());
    // Any readable packet renews the watch, not just a ping. During the handshake the first limit
    // stands.
    if (IsConnected()) ExpectNewsWithin(_longestSilence);
    OnPacket(*packet);
}

void SocketIoClient::OnPacket(const SocketIoPacket& packet) {
    switch (packet.Type) {
        case Kind::Open: return OnGreeting(packet.Payload);
        case Kind::Ping: return _socket.Send(SocketIoPacket{Kind::Pong}.ToText());
        case Kind::Connect: return OnConnected(packet.Payload);
        // A refusal during the handshake leads to another attempt; on a standing connection it is
        // only reported.
        case Kind::ConnectError: return IsConnected() ? Failed.FireGuarded(packet.Payload) : TryAgain(packet.Payload);
        case Kind::Close:
        case Kind::Disconnect: return OnLost("Closed by the server");
        case Kind::Event:
            if (IsConnected()) Received.FireGuarded(packet.Name, packet.Payload);
            return;
        case Kind::Pong:
        case Kind::Other: return;
    }
}

void SocketIoClient::OnGreeting(const Value& greeting) {
    if (_state != State::Opening) return;
    _state = State::Greeted;
    // The greeting counts in milliseconds: 25000 and 20000 allow 45 seconds of silence.
    _longestSilence = SecondsOf(greeting["pingInterval"], 25) + SecondsOf(greeting["pingTimeout"], 20);
    _socket.Send(SocketIoPacket{Kind::Connect}.ToText());
}

void SocketIoClient::OnConnected(const Value& confirmation) {
    if (_state != State::Greeted) return;
    _state = State::Connected;
    ExpectNewsWithin(_longestSilence);
    const Value& id = confirmation["sid"];
    Connected.FireGuarded(id.IsText() ? id.AsText() : "");
}

void SocketIoClient::OnLost(const std::string& reason) {
    if (_state == State::Closed) return;
    if (_state == State::Opening) return TryAgain(reason);
    // This comes before the event, so that a handler may call Connect at once without its attempt
    // being ended here.
    Close();
    Disconnected.FireGuarded();
}

void SocketIoClient::TryAgain(const Value& reason) {
    // This comes before the event, so that a handler of Failed can still stop the attempts with
    // Close.
    Connect();
    Failed.FireGuarded(reason);
}

}  // namespace Ombrel::Kit
