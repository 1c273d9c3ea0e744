/*
 * Speaks one client's side of the protocol as text: a frame is a short numeric kind, followed by
 * JSON where it has content. `Receive` keeps the flags for joining, leaving and pongs, and gives
 * events to `AnswerEvent`, which asks `SocketEvents`. Nothing is sent from here; the caller gets
 * the frames to send.
 */
#include "server/socket_session.h"

#include "kit/base/records/json.h"
#include "server/accounts.h"
#include "server/local_server.h"
#include "server/secrets.h"
#include "server/socket_events.h"

namespace Ombrel::Server {
namespace {

namespace Frame {
constexpr std::string_view Open = "0";
constexpr std::string_view Close = "1";
constexpr std::string_view Ping = "2";
constexpr std::string_view Pong = "3";
// The 4 is Engine.IO's message type, and the digit after it is Socket.IO's own packet type.
constexpr std::string_view Connect = "40";
constexpr std::string_view Disconnect = "41";
constexpr std::string_view Event = "42";
}  // namespace Frame

std::string FrameOf(std::string_view kind, const Value& content) { return std::string(kind) + ToJson(content); }

}  // namespace

std::string SocketSession::Greeting(const ServerOptions& options) {
    return FrameOf(Frame::Open, Value::Map{{"sid", NewSecret()},
                                           {"upgrades", Value::List()},
                                           {"pingInterval", options.PingInterval.count()},
                                           {"pingTimeout", options.PingTimeout.count()}});
}

std::optional<std::string> SocketSession::Receive(std::string_view frame) {
    if (frame == Frame::Pong) _owesPong = false;
    if (frame == Frame::Close || frame.starts_with(Frame::Disconnect)) _hasLeft = true;
    // An event sent before joining matches nothing below either, and gets no answer.
    if (_hasJoined && frame.starts_with(Frame::Event)) return AnswerEvent(frame.substr(Frame::Event.size()));
    if (!frame.starts_with(Frame::Connect)) return std::nullopt;

    // An unknown token may connect too: only the 403 on its first request makes the client log in again.
    _hasJoined = true;
    // This new id is only told to the client. Remembered answers go by `_sessionId`, which stays
    // the same.
    return FrameOf(Frame::Connect, Value::Map{{"sid", NewSecret()}});
}

std::optional<std::string> SocketSession::PushFrame(int userId, const std::string& eventName, const Value& data) const {
    // The token is looked up for each push, so one that no longer stands for this player gets
    // nothing, even on an open connection.
    if (!_hasJoined || _accounts.IssuedTo(_token) != userId) return std::nullopt;
    return FrameOf(Frame::Event, Value::List{eventName, data});
}

std::string SocketSession::Ping() {
    // This is set even if the last ping is still unanswered, so `OwesPong` has to be asked before
    // the next ping.
    _owesPong = true;
    return std::string(Frame::Ping);
}

std::optional<std::string> SocketSession::AnswerEvent(std::string_view json) {
    const Result<Value::List> event = ParseJson<Value::List>(json);
    // The size is checked before `front` is touched, which an empty list does not have. A
    // malformed event is dropped without an answer.
    if (!event || event->size() != 2 || !event->front().IsText()) return std::nullopt;

    const std::string& name = event->front().AsText();
    // The owner is looked up anew for each request; a token without one gets the 403 envelope.
    return FrameOf(Frame::Event,
                   Value::List{name, _events.Answer(_accounts.OwnerOf(_token), _sessionId, name, event->back())});
}

}  // namespace Ombrel::Server
