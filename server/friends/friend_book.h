#pragma once

#include <expected>

#include "server/socket_events.h"

namespace Ombrel::Server {

class Api;
class Database;

/// The crate, or whatever else, with which a player wants help.
struct HelpPlace {
    std::string LocationId;
    int InstanceId = 0;
    int Index = 0;
    /// Players ask all of their friends at once, which is 0. The game's own characters ask each by himself, so that
    /// nobody takes another's request.
    int AskedFriend = 0;
};

/// Who is whose friend, and the gifts and help between them: the rules, their tables, and whom to tell.
///
/// The first id of each deed is the one who does it, and has been checked by the caller; all others come from outside.
/// Deeds belong inside `SocketEvents::Change`. A refused one has changed nothing.
class FriendBook {
public:
    using Outcome = std::expected<Value, SocketError>;

    /// For each day of the server's clock, and at most one to each friend.
    static constexpr int GiftAllowance = 5;
    static constexpr int MostFriends = 150;
    static constexpr int MostHelpRequests = 16;

    explicit FriendBook(Api& api);

    // ---- Friendship

    /// The other player hears of it as `eventName`; where too many wait there, the oldest gives way. The outcome is
    /// that player's profile.
    Outcome SendRequest(int userId, int otherId, const char* eventName);
    Outcome AcceptRequest(int userId, int otherId);
    Outcome RejectRequest(int userId, int otherId);
    Outcome CancelRequest(int userId, int otherId);
    Outcome Remove(int userId, int otherId);
    /// Records a changed name, picture or level, and passes it on.
    Outcome Notify(int userId, const Value& changes);
    /// For an account that is deleted or given up, inside that transaction.
    void Forget(int userId);

    // ---- Gifts

    Outcome SendGift(int userId, int friendId);
    /// Past the allowance.
    void DeliverGift(int userId, int friendId);
    /// The newest of that giver; with the player's own id, the newest of all.
    Outcome TakeGift(int userId, int giverId);

    // ---- Help

    Outcome RequestHelp(int userId, const HelpPlace& place, const Value& unitData);
    Outcome RejectHelp(int userId, const HelpPlace& place);
    Outcome SendHelp(int userId, int friendId, HelpPlace place);
    Outcome ReceiveHelp(int userId, const HelpPlace& place);

    // ---- Reading

    std::vector<int> FriendsOf(int userId);
    /// All that the client keeps of the player's friends, but for suggestions, profiles and the friends' requests.
    Value::Map RecordOf(int userId);
    /// The friends, and those with a request in either direction.
    std::vector<int> AcquaintancesOf(int userId);
    /// Those that the reader may know, and whose goods have not been taken in yet.
    Value::List HelpRequestsOf(int userId, int readerId) { return HelpOf(userId, readerId, false); }
    /// In the language of the reader, where it is one of the game's own characters.
    Value::Map ProfileFor(int readerId, int userId);

private:
    void MakeHelpRequests();
    bool AreFriends(int userId, int otherId);
    bool DropRequest(int askerId, int askedId);
    /// As if both had ended it.
    void WithdrawRequest(int askerId, int askedId);
    std::int64_t Today() const;
    Value::List GiftsSentToday(int userId);
    Value::List HelpOf(int userId, int readerId, bool isReceived);
    /// Null when there is no open request for the place.
    Value FindHelp(int userId, const HelpPlace& place);
    void Tell(int userId, std::string eventName, Value data);
    void TellFriends(int userId, const std::string& eventName, const Value& data);
    void TellAsked(int userId, const HelpPlace& place, const std::string& eventName, const Value& request);

    Api& _api;
    Database& _database;
};

}  // namespace Ombrel::Server
