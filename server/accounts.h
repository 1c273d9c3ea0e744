#pragma once

#include <deque>
#include <optional>
#include <string>
#include <unordered_map>

#include "kit/base/records/record.h"
#include "kit/base/wiring/event.h"

namespace Ombrel::Server {

class Database;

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
class Accounts {
public:
    explicit Accounts(Database& database);

    /// A device whose newest account has never been played gets that one again, so the call is safe to repeat.
    Credentials Register(const std::string& deviceId);

    /// The account to play: the one asked for, or the one that replaced it. None for a wrong id or password.
    std::optional<Credentials> LogIn(int userId, const std::string& password);

    std::string IssueToken(int userId);
    /// None for an unknown token, and for one whose account has been deleted.
    std::optional<int> OwnerOf(const std::string& token) const;
    /// The same, whether the account is still there or not.
    std::optional<int> IssuedTo(const std::string& token) const;
    void RevokeToken(const std::string& token);
    void RevokeAllTokens();

    bool Exists(int userId) const;
    void MarkPlayed(int userId);

    /// From now on, logging in to the old account leads to the new one.
    Credentials Replace(int oldUserId, int newUserId);
    bool IsReplacedBy(int oldUserId, int newUserId);

    /// Also removes all that is stored for it, and the accounts that were given up for it, which their player can no
    /// longer reach. `IssuedTo` still knows its tokens, so that the call can be repeated after a lost reply.
    void Delete(int userId);
    /// Raised by `Delete` first, for features whose data does not go with the account by itself.
    Event<int> Deleting;

private:
    Credentials AddPassword(int userId);

    Database& _database;
    std::unordered_map<std::string, int> _owners;
    /// Each account's tokens, the oldest first.
    std::unordered_map<int, std::deque<std::string>> _tokens;
};

/// "#" and the id in base 34: 34 gives "#10".
std::string FriendCode(int userId);
/// The way back, with or without the "#". Whether that player exists is not checked.
std::optional<int> UserOfFriendCode(std::string_view code);

}  // namespace Ombrel::Server
