#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class Accounts;
class SocketEvents;
struct ServerOptions;

/// One client's side of the Socket.IO conversation, frame by frame, without knowing of connections.
class SocketSession {
public:
    SocketSession(const Accounts& accounts, SocketEvents& events, std::string token, std::string sessionId)
        : _accounts(accounts), _events(events), _token(std::move(token)), _sessionId(std::move(sessionId)) {}

    /// The frame with which the server opens.
    static std::string Greeting(const ServerOptions& options);

    /// What to send in return, if anything.
    std::optional<std::string> Receive(std::string_view frame);

    /// The frame for a push, if this client is that player's and still logged in.
    std::optional<std::string> PushFrame(int userId, const std::string& eventName, const Value& data) const;

    /// The frame that asks for a sign of life.
    std::string Ping();
    bool OwesPong() const { return _owesPong; }

    bool HasLeft() const { return _hasLeft; }

private:
    std::optional<std::string> AnswerEvent(std::string_view json);

    const Accounts& _accounts;
    SocketEvents& _events;
    std::string _token;
    std::string _sessionId;
    bool _hasJoined = false;
    bool _hasLeft = false;
    bool _owesPong = false;
};

}  // namespace Ombrel::Server
