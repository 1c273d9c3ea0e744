#pragma once

#include "kit/base/text.h"
#include "server/accounts.h"
#include "server/database.h"
#include "server/exchange.h"
#include "server/local_server.h"
#include "server/player_states.h"
#include "server/profiles.h"
#include "server/published_content.h"
#include "server/socket_events.h"
#include "server/wrong_shape.h"

namespace Ombrel::Server {

/// Who may make a call.
enum class Access {
    Player,
    /// For calls that must be safe to repeat after they have ended the account.
    PlayerEvenIfGivenUp,
    PlayerEvenIfDeleted,
    Anyone,
};

/// A request that has passed the checks of its route.
struct Call {
    /// The token's account; 0 in the calls that need none.
    int Caller;
    const std::string& Token;
    Value Body;
    /// Not checked yet.
    const std::string& SocialToken;
    const std::string& Address;
    int PushNumber;

    /// Found without regard to case; the type's default when it is absent or does not fit.
    template <class T>
    T Member(std::string_view key) const {
        T member{};
        Reading unreported;
        for (const auto& [name, value] : Expect(Body, ValueKind::Map).AsMap())
            if (EqualsIgnoringCase(name, key)) ReadValue(value, member, unreported);
        return member;
    }
};

Reply JsonReply(const Value::Map& members);
/// `word` names a member that says true. Clients go by it where a status alone, which may also come from a proxy or
/// from whoever has this address tomorrow, must not decide.
Reply Refusal(int status, std::string_view reason, std::string_view word = "");

class ServerFeature;

/// Answers everything that is asked, without knowing of connections; each `ServerFeature` adds its share. Each call is
/// one transaction, and must be safe to repeat after a lost reply.
class Api {
public:
    using Handler = std::function<Reply(Api& api, const Call& call)>;
    /// `rest` comes from the caller, so it must be checked before it becomes part of a file's path.
    using FileHandler = std::function<Reply(Api& api, std::string_view rest)>;

    explicit Api(const ServerOptions& options);
    ~Api();

    /// A handler throws `WrongShape` for what the caller should not have sent.
    void On(std::string method, std::string path, Handler handler, Access access = Access::Player);
    /// Anyone's GET of a path that begins with `prefix`.
    void OnFiles(std::string prefix, FileHandler handler);

    /// Never throws: a request of the wrong shape gets 400, a full disk 507. All else that fails gets 500, and is
    /// logged.
    Reply Answer(const Request& request);

    /// Unix seconds, for the header from which clients set their clocks.
    std::int64_t Now() const;

    /// A text of the game in the language that this player's game has pushed, or else in English; without any, the key.
    std::string TextFor(int userId, const std::string& key);

    const ServerOptions& Options() const { return _options; }
    /// Reads it when first asked, which the server does at its start.
    const PublishedContent& Content();
    Database& Storage() { return _database; }
    Accounts& AllAccounts() { return _accounts; }
    Profiles& AllProfiles() { return _profiles; }
    PlayerStates& States() { return _states; }
    SocketEvents& Events() { return _events; }

    /// For what the server does unasked. It comes outside any transaction, at no fixed pace: go by `Now`.
    Event<> TimePassed;

private:
    struct RouteEntry {
        std::string Method;
        Handler Handle;
        Access Open;
    };

    void GatherChangesNowAndThen();
    Reply Route(const Request& request);
    Reply ServeFile(std::string_view path);
    const Value* TextsIn(const std::string& language);
    std::optional<int> Identify(const std::string& token, Access access) const;

    ServerOptions _options;
    std::optional<PublishedContent> _content;
    Database _database;
    std::int64_t _gatheredAt = 0;
    Accounts _accounts{_database, _options.Limits};
    Profiles _profiles{_database};
    PlayerStates _states{_database, _options.Limits, _profiles};
    SocketEvents _events{_database};
    /// By language, as they are first needed.
    std::unordered_map<std::string, Value> _texts;
    std::unordered_map<std::string, RouteEntry> _routes;
    std::vector<std::pair<std::string, FileHandler>> _fileRoutes;
    std::vector<std::unique_ptr<ServerFeature>> _features;
};

}  // namespace Ombrel::Server
