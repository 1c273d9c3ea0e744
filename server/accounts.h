#pragma once

#include <deque>
#include <optional>
#include <string>
#include <unordered_map>

#include "kit/base/records/record.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Server {

class Database;
struct Budget;

struct Credentials {
    int UserId = 0;
    std::string Password;
    /// The friend code.
    std::string Hash;
};
RECORD_KEYS(Credentials, UserId, (Password, "password"), (Hash, "hash"))

/// Who may play which town.
///
/// Only digests of passwords are kept, so the server cannot tell one again: where it has to hand out an account a
/// second time, it adds a further password. Tokens live in memory; after a restart clients log in anew.
///
/// A town is played by one game at a time: the one that was started last.
class Accounts {
public:
    Accounts(Database& database, const Budget& budget);

    /// A device whose newest account has never been played gets that one again, so the call is safe to repeat. None
    /// when the budget allows that address no further account today. `now` is in Unix seconds.
    std::optional<Credentials> Register(const std::string& deviceId, const std::string& address = "",
                                        std::int64_t now = 0);

    /// The account to play: the one asked for, or the one that replaced it. None for a wrong id or password.
    std::optional<Credentials> LogIn(int userId, const std::string& password);

    /// Whether an account that this password once opened has been deleted.
    bool WasDeleted(const std::string& password) const;

    enum class Turn { Granted, TakenFromAnother, Refused };
    /// Asks for the town on behalf of a running game. `game` is the id of this run. One that has just started always
    /// gets the town.
    Turn TakeTurn(int userId, const std::string& game, bool isStart);
    /// Whoever plays now has to start the game again.
    void EndAllGames();

    std::string IssueToken(int userId, const std::string& game = "");
    /// The id with which that token was issued, whether or not this server still knows it.
    static std::string GameOf(const std::string& token);
    /// None for an unknown token, for one whose account has been deleted or given up, and for one of a game whose town
    /// is played by another.
    std::optional<int> OwnerOf(const std::string& token) const;
    /// The same, whatever has become of the account.
    std::optional<int> IssuedTo(const std::string& token) const;
    void RevokeToken(const std::string& token);
    void RevokeAllTokens();

    /// Not for one that was given up for another.
    bool Exists(int userId) const;
    /// Until it is deleted.
    bool IsKnown(int userId) const;
    void MarkPlayed(int userId);

    /// From now on, logging in to the old account leads to the new one, and nobody plays the old one any more.
    Credentials Replace(int oldUserId, int newUserId);

    /// Whether a further device has ever come to this town. Nobody tells when one leaves, so it stays shared.
    bool IsShared(int userId);
    /// Lets a device of the old town play the new one. Nobody may be left in the old one, which stays all the same, and
    /// counts as left until somebody logs in there.
    Credentials Leave(int oldUserId, int newUserId);

    /// Also removes all that is kept for it, and the accounts that were given up for it, which their player can no
    /// longer reach. `IssuedTo` still knows `token`, so that the call can be repeated after a lost reply.
    void Delete(int userId, const std::string& token = "");
    /// Raised before an account is deleted or given up, for features in which other players meet it.
    Event<int> Leaving;

private:
    Value FindUnplayed(const std::string& device);
    Credentials AddPassword(int userId);

    Database& _database;
    const Budget& _budget;
    std::unordered_map<std::string, int> _owners;
    /// Each account's tokens, the oldest first.
    std::unordered_map<int, std::deque<std::string>> _tokens;
};

/// "#" and the id in base 34: 34 gives "#10".
std::string FriendCode(int userId);
/// The way back, with or without the "#". Whether that player exists is not checked.
std::optional<int> UserOfFriendCode(std::string_view code);

}  // namespace Ombrel::Server
