#pragma once

#include <expected>
#include <functional>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "kit/base/function_ref.h"
#include "kit/base/records/record.h"
#include "kit/base/records/value.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Server {

class Database;

/// Why a request over the socket was refused. 403 is kept for a rejected token.
struct SocketError {
    int Code;
    std::string Message;
};

/// What a handler returns for a request that the rules do not allow. It has then changed nothing.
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

/// The requests that the socket channel understands, and the envelope around them. A feature adds its own.
class SocketEvents {
public:
    /// The caller is always the token's account, never an id in the data. Each call is a `Change`.
    using Handler = std::function<std::expected<Value, SocketError>(int caller, const Value& data)>;

    explicit SocketEvents(Database& database);

    /// A deed. Clients send a request again when the connection was cut before the answer, and after a restart of the
    /// server too. It then gets the answer that it got before, and is not carried out twice.
    void On(std::string eventName, Handler handler) { Add(std::move(eventName), std::move(handler), true); }
    /// For what does no harm when it is done twice.
    void OnRepeatable(std::string eventName, Handler handler) { Add(std::move(eventName), std::move(handler), false); }

    /// The answer's envelope for a request's.
    Value Answer(std::optional<int> caller, const std::string& sessionId, const std::string& eventName,
                 const Value& request);

    /// One transaction. Players hear of it only once it is on the disk.
    void Change(FunctionRef<void()> deeds);

    /// Tells a player's connected devices. One who is away hears nothing, so what must last is stored as well.
    void Push(int userId, std::string eventName, Value data);

    /// For the connections.
    Event<int, const std::string&, const Value&> Pushed;

private:
    struct Entry {
        Handler Handle;
        bool IsDeed;
    };
    struct News {
        int UserId;
        std::string EventName;
        Value Data;
    };

    void Add(std::string eventName, Handler handler, bool isDeed);
    Value CarryOut(int caller, const std::string& sessionId, const std::string& eventName, const Value& request);
    /// Null when there is none.
    Value FindAnswer(int caller, const std::string& eventName, const std::string& requestId);
    void Remember(int caller, const std::string& eventName, const std::string& requestId, const Value& answer);

    Database& _database;
    std::unordered_map<std::string, Entry> _handlers;
    bool _isChanging = false;
    std::vector<News> _news;
};

}  // namespace Ombrel::Server
