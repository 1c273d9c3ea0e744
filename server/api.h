#pragma once

#include "server/accounts.h"
#include "server/database.h"
#include "server/exchange.h"
#include "server/local_server.h"
#include "server/player_states.h"

namespace Ombrel::Server {

/// Answers everything that is asked over HTTP, without knowing of connections. Each call is one transaction, and is
/// safe to repeat after a lost reply.
class Api {
public:
    explicit Api(const ServerOptions& options);

    /// Never throws: a request of the wrong shape gets 400, a failing disk 500.
    Reply Answer(const Request& request);

    /// Unix seconds, for the header from which clients set their clocks.
    std::int64_t Now() const;

    Accounts& AllAccounts() { return _accounts; }

private:
    struct Call {
        /// The token's account; 0 in the calls that need none.
        int Caller;
        const std::string& Token;
        Value Body;
    };

    Reply Route(const Request& request);

    Reply Register(const Call& call);
    Reply LogIn(const Call& call);
    Reply LogOut(const Call& call);

    Reply ServerTime(const Call& call);
    Reply Pull(const Call& call);
    Reply Push(const Call& call);
    Reply Restore(const Call& call);
    Reply Progress(const Call& call);
    Reply ReplaceProgress(const Call& call);
    Reply Delete(const Call& call);

    Reply Friends(const Call& call);
    Reply PossibleFriends(const Call& call);
    Reply FriendLocation(const Call& call);

    ServerOptions _options;
    Database _database;
    Accounts _accounts{_database};
    PlayerStates _states{_database};
};

}  // namespace Ombrel::Server
