#pragma once

#include <deque>
#include <expected>
#include <functional>
#include <optional>
#include <string>
#include <unordered_map>

#include "kit/base/records/record.h"
#include "kit/base/records/value.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Server {

/// Why a request over the socket was refused. 403 is kept for a rejected token.
struct SocketError {
    int Code;
    std::string Message;
};

/// What a handler returns for a request that the rules do not allow.
inline std::unexpected<SocketError> Refused(std::string reason) {
    return std::unexpected(SocketError{409, std::move(reason)});
}

/// A member of a request's data; the type's default where it is absent or does not fit. No player, event or room has
/// the id 0 or an empty one.
template <class T>
T Member(const Value& data, const char* key) {
    T member{};
    Reading unreported;
    ReadValue(data[key], member, unreported);
    return member;
}

/// The requests that the socket channel understands, and the envelope around them. A feature adds its own with `On`.
class SocketEvents {
public:
    /// The caller is always the token's account, never an id in the data.
    using Handler = std::function<std::expected<Value, SocketError>(int caller, const Value& data)>;

    void On(std::string eventName, Handler handler) { _handlers[std::move(eventName)] = std::move(handler); }

    /// The answer's envelope for a request's. Clients send a request again after a reconnection: it then gets the
    /// answer that it got before, and is not carried out twice.
    Value Answer(std::optional<int> caller, const std::string& sessionId, const std::string& eventName,
                 const Value& request);

    /// Tells a player's connected devices. One who is away hears nothing, so what must last is stored as well.
    void Push(int userId, const std::string& eventName, const Value& data) { Pushed.Fire(userId, eventName, data); }

    /// For the connections.
    Event<int, const std::string&, const Value&> Pushed;

private:
    std::expected<Value, SocketError> CarryOut(int caller, const std::string& eventName, const Value& data) const;
    void Remember(std::string key, const Value& answer);

    std::unordered_map<std::string, Handler> _handlers;
    std::unordered_map<std::string, Value> _answers;
    std::deque<std::string> _oldestFirst;
};

}  // namespace Ombrel::Server
