#pragma once

#include <span>

#include "server/friends/friend_book.h"

namespace Ombrel::Server {

/// One of the game's own characters, who keeps a town on every server.
struct StandIn {
    /// Far above those of accounts.
    int UserId;
    const char* NameKey;
    const char* Avatar;
    /// Each has another, and with it a town of his own.
    int Level;
    /// What the open crate of the truck wants.
    const char* Wish;
    int WishCount;
};

/// The neighbours whom everybody meets come first.
std::span<const StandIn> AllStandIns();
/// Those, who are suggested as friends.
std::span<const StandIn> Neighbours();
/// Null for a real player.
const StandIn* FindStandIn(int userId);

/// Anybody's, in the language of the reader where it is one of the game's own characters.
Value::Map ProfileFor(Api& api, int readerId, int userId);

/// Plays the stand-ins, so that a player alone has neighbours. They do what players do, by the same rules, each deed
/// a while after its cause.
class StandInNeighbours {
public:
    static constexpr int SecondsToAccept = 20;
    static constexpr int SecondsToReturnGift = 2 * 60;
    static constexpr int SecondsToHelp = 10 * 60;
    /// After a friend has come, and after that friend's last help.
    static constexpr int SecondsToAsk = 5 * 60;
    static constexpr int SecondsToAskAgain = 4 * 60 * 60;
    /// Whoever has not answered by then is asked anew.
    static constexpr int SecondsToWaitForHelp = 24 * 60 * 60;

    StandInNeighbours(Api& api, FriendBook& book) : _api(api), _book(book) {}

    /// All that has become due, inside `FriendBook::Change`.
    void Act();

    /// As a visitor sees it.
    Value::Map TownOf(const StandIn& neighbour);

private:
    void AcceptRequests(int userId);
    void ReturnGifts(int userId);
    void GiveHelp(int userId);
    void AskForHelp(const StandIn& neighbour);
    const Value& PlannedTown(const StandIn& neighbour);
    HelpPlace DepotOf(const StandIn& neighbour, int friendId);

    Api& _api;
    FriendBook& _book;
    std::map<int, Value> _townsByLevel;
};

}  // namespace Ombrel::Server
