/*
 * Keeps players' friendships, friend requests, gifts and calls for help in database tables, and
 * pushes events about them to the players concerned. A friendship is two rows, one for each
 * direction, which are written and deleted together. A call for help is addressed either to one
 * player or, with 0 in `asked`, to all friends of the asker. The calls that change something check
 * the tables first, write next and then tell the others, and their Outcome is the answer to the
 * caller or a refusal. Much that is asked twice is answered as a success without a second event,
 * so a client may repeat a call whose answer it lost. `RecordOf` gathers a player's whole state
 * from the same tables.
 */
#include "server/friends/friend_book.h"

#include "kit/base/date_time.h"
#include "kit/base/records/json.h"
#include "server/api.h"
#include "server/friends/stand_in_neighbours.h"
#include "server/neighbours.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;
using Rows = std::vector<Database::Row>;

// `Today` rounds the time down to a multiple of this, so days change at midnight UTC. At 200,000
// seconds the division gives 2, and the day began at 172,800.
constexpr std::int64_t SecondsInDay = 24 * 60 * 60;
constexpr std::size_t LongestLocationId = 64;
// Measured in bytes of the JSON text, as it is stored.
constexpr std::size_t LongestUnitData = 1024;

Value DateOf(std::int64_t unixSeconds) { return DateTime::FromUnixSeconds(unixSeconds).ToText(); }

// Reads the first column alone, so a query handed to this must select the id first.
std::vector<int> Ids(const Rows& rows) {
    std::vector<int> ids;
    for (const Database::Row& row : rows) ids.push_back(static_cast<int>(row[0].AsInteger()));
    return ids;
}

// The id is that of the other side: the giver for a gift that waits, the receiver for one that was
// sent.
Value Gift(const Value& otherId, std::int64_t time) { return Map{{"UserId", otherId}, {"Date", DateOf(time)}}; }

// Expects rows of an id and a time, in this order.
List Gifts(const Rows& rows) {
    List gifts;
    for (const Database::Row& row : rows) gifts.push_back(Gift(row[0], row[1].AsInteger()));
    return gifts;
}

// Friends get it wrapped in further lists. Nested deeply enough, it would make all their replies unreadable.
bool IsFlatMap(const Value& data) {
    // One level is enough to look at: a map without a map or list among its members cannot be
    // nested deeper. An empty map passes.
    const auto isNested = [](const Value& member) { return member.IsMap() || member.IsList(); };
    return data.IsMap() && std::ranges::none_of(data.AsMap().Values(), isNested);
}

}  // namespace

// The stand-in neighbours have no accounts, so no table refers to those: `Forget` does the cleaning.
FriendBook::FriendBook(Api& api) : _api(api), _database(api.Storage()) {
    // Both directions are stored, so a player's friends are found by the first column of the key
    // alone.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS friendships (
        player INTEGER NOT NULL, friend INTEGER NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (player, friend)))");
    _database.Query(R"(CREATE TABLE IF NOT EXISTS friend_requests (
        asker INTEGER NOT NULL, asked INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (asker, asked)))");
    // The primary key starts with the asker and does not help to find who has asked a given
    // player.
    _database.Query("CREATE INDEX IF NOT EXISTS friend_requests_by_asked ON friend_requests (asked)");
    // The id grows with each gift, which gives the order of arrival and lets `TakeGift` pick the
    // newest.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS waiting_gifts (
        id INTEGER PRIMARY KEY, giver INTEGER NOT NULL, receiver INTEGER NOT NULL, time INTEGER NOT NULL))");
    _database.Query("CREATE INDEX IF NOT EXISTS waiting_gifts_by_receiver ON waiting_gifts (receiver)");
    // Kept apart from the waiting gifts: a gift that was taken leaves that table but must still
    // count towards its giver's allowance for the day.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS sent_gifts (
        giver INTEGER NOT NULL, receiver INTEGER NOT NULL, time INTEGER NOT NULL))");
    _database.Query("CREATE INDEX IF NOT EXISTS sent_gifts_by_giver ON sent_gifts (giver)");
    MakeHelpRequests();
    // By these a client that has missed an answer finds out what it still has to pay or to be paid.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS friend_tallies (
        player INTEGER PRIMARY KEY, gifts_taken INTEGER NOT NULL DEFAULT 0, helps_given INTEGER NOT NULL DEFAULT 0))");
}

// Creates the table, or moves one without the column `asked` to the present form. A 0 in `asked`
// stands for all friends, a 0 in `helper` for nobody yet.
void FriendBook::MakeHelpRequests() {
    constexpr Database::Sql Table = R"(CREATE TABLE IF NOT EXISTS help_requests (
        asker INTEGER NOT NULL, asked INTEGER NOT NULL,
        location TEXT NOT NULL, unit INTEGER NOT NULL, slot INTEGER NOT NULL,
        data TEXT NOT NULL, time INTEGER NOT NULL,
        helper INTEGER NOT NULL DEFAULT 0, is_received INTEGER NOT NULL DEFAULT 0,
        PRIMARY KEY (asker, asked, location, unit, slot)))";
    _database.Query(Table);
    // An older table survives the statement above unchanged, so the missing column gives it away.
    // A table that was just created has the column and ends the work here.
    if (!_database.Query("SELECT 1 FROM pragma_table_info('help_requests') WHERE name = 'asked'").empty()) return;

    // In files of earlier versions each request is to all friends. The stand-ins ask theirs anew.
    _database.InTransaction([&] {
        // The old table must give up its name first, or the next statement would find it and
        // create nothing. All steps share a transaction, because a stop after the new table is
        // made would let the next start see the column, return early and leave the old rows
        // behind.
        _database.Query("ALTER TABLE help_requests RENAME TO former_help_requests");
        _database.Query(Table);
        _database.Query(
            "INSERT INTO help_requests SELECT asker, 0, location, unit, slot, data, time, helper, is_received"
            " FROM former_help_requests WHERE asker < ?",
            {AllStandIns().front().UserId});
        _database.Query("DROP TABLE former_help_requests");
    });
}

void FriendBook::Tell(int userId, std::string eventName, Value data) {
    _api.Events().Push(userId, std::move(eventName), std::move(data));
}

void FriendBook::TellFriends(int userId, const std::string& eventName, const Value& data) {
    for (const int friendId : FriendsOf(userId)) Tell(friendId, eventName, data);
}

// Tells whoever the request was addressed to, which for 0 means each friend of the asker.
void FriendBook::TellAsked(int userId, const HelpPlace& place, const std::string& eventName, const Value& request) {
    if (place.AskedFriend == 0) return TellFriends(userId, eventName, request);
    Tell(place.AskedFriend, eventName, request);
}

// ---- Friendship

bool FriendBook::AreFriends(int userId, int otherId) {
    // One direction suffices, as both rows come and go together.
    return !_database.Query("SELECT 1 FROM friendships WHERE player = ? AND friend = ?", {userId, otherId}).empty();
}

// True only if there was a request to delete, since RETURNING yields a row for each deleted one.
// Callers use this to send events for real changes alone.
bool FriendBook::DropRequest(int askerId, int askedId) {
    return !_database.Query("DELETE FROM friend_requests WHERE asker = ? AND asked = ? RETURNING 1", {askerId, askedId})
                .empty();
}

// For a request that ends without either player having cancelled or rejected it. Both are told,
// each with the event that removes it from the list on their side.
void FriendBook::WithdrawRequest(int askerId, int askedId) {
    if (!DropRequest(askerId, askedId)) return;
    Tell(askedId, "Friends/OnCancelRequest", askerId);
    Tell(askerId, "Friends/OnRejectRequest", askedId);
}

FriendBook::Outcome FriendBook::SendRequest(int userId, int otherId, const char* eventName) {
    if (userId == otherId || !(FindStandIn(otherId) || _api.AllAccounts().Exists(otherId)))
        return std::unexpected(SocketError{404, "There is no such player"});
    if (AreFriends(userId, otherId)) return Refused("You are friends already");
    // Counts the requests this player has sent, to whomever.
    if (_database.QueryOne("SELECT count(*) FROM friend_requests WHERE asker = ?", {userId}).AsInteger() >= MostFriends)
        return Refused("Too many requests are open");
    // Makes room among the requests the other player has received by withdrawing the oldest. If
    // MostFriends were 3 and A, B and C had asked in this order, the offset of 2 would skip C and
    // B, and A's would go before the new one comes in. The sender's own earlier request is left
    // out, so a repeat does not withdraw it.
    for (const int oldest : Ids(_database.Query(
             "SELECT asker FROM friend_requests WHERE asked = ? AND asker != ? ORDER BY rowid DESC LIMIT -1 OFFSET ?",
             {otherId, userId, MostFriends - 1})))
        WithdrawRequest(oldest, otherId);

    // A repeated request is ignored and returns no row, so the other player hears of it once,
    // while the sender gets the same answer again.
    const Rows added = _database.Query("INSERT OR IGNORE INTO friend_requests VALUES (?, ?, ?) RETURNING 1",
                                       {userId, otherId, _api.Now()});
    if (!added.empty()) Tell(otherId, eventName, ProfileFor(otherId, userId));
    return ProfileFor(userId, otherId);
}

// Here `otherId` is the one who has asked, and `userId` the one who accepts.
FriendBook::Outcome FriendBook::AcceptRequest(int userId, int otherId) {
    if (AreFriends(userId, otherId)) return true;
    for (const int id : {userId, otherId})
        if (!FindStandIn(id) && std::ssize(FriendsOf(id)) >= MostFriends) return Refused("The list of friends is full");
    // Comes after the check for full lists, so that a refusal there leaves the request open for a
    // later try.
    if (!DropRequest(otherId, userId)) return Refused("That player has not asked");

    // Each may have asked the other; the second request then leaves both lists as well.
    WithdrawRequest(userId, otherId);
    // Writes both directions in one statement, so neither can exist without the other.
    _database.Query("INSERT INTO friendships VALUES (?1, ?2, ?3), (?2, ?1, ?3)", {userId, otherId, _api.Now()});
    Tell(otherId, "Friends/OnAcceptRequest", userId);
    // Help that was asked for before the two became friends was not announced to the new friend,
    // so each is now told of the other's requests.
    for (const auto& [from, to] : {std::pair{userId, otherId}, {otherId, userId}})
        for (const Value& request : HelpRequestsOf(from, to)) Tell(to, "Friends/OnRequestHelp", request);
    return true;
}

// The other player is the asker. Without such a request nothing happens, and the answer is still a
// success.
FriendBook::Outcome FriendBook::RejectRequest(int userId, int otherId) {
    if (DropRequest(otherId, userId)) Tell(otherId, "Friends/OnRejectRequest", userId);
    return true;
}

// The mirror of `RejectRequest`: here the caller is the asker.
FriendBook::Outcome FriendBook::CancelRequest(int userId, int otherId) {
    if (DropRequest(userId, otherId)) Tell(otherId, "Friends/OnCancelRequest", userId);
    return true;
}

FriendBook::Outcome FriendBook::Remove(int userId, int otherId) {
    if (!AreFriends(userId, otherId)) return true;
    _database.Query("DELETE FROM friendships WHERE (player = ?1 AND friend = ?2) OR (player = ?2 AND friend = ?1)",
                    {userId, otherId});
    Tell(otherId, "Friends/OnRemove", userId);
    // Each client is told to drop the other's requests. The rows stay, since a request to all
    // friends is still open to the rest.
    for (const auto& [from, to] : {std::pair{userId, otherId}, {otherId, userId}})
        for (const Value& request : HelpRequestsOf(from, to)) Tell(to, "Friends/OnRejectHelp", request);
    return true;
}

// Passes on only what `ShownFields` lets through. If nothing is left, nothing is stored or sent.
FriendBook::Outcome FriendBook::Notify(int userId, const Value& changes) {
    Map profile = ShownFields(changes);
    if (profile.empty()) return true;
    // The push that brings the whole profile may be a while off.
    _api.AllProfiles().Change(userId, profile);
    // Set after the profile was changed, so the id goes into the event and not into the stored
    // fields.
    profile.Set("UserId", userId);
    // Players with an open request in either direction hear it too, not friends alone.
    for (const int otherId : AcquaintancesOf(userId)) Tell(otherId, "Broadcast/OnNotifyFriends", profile);
    return true;
}

// Cuts all ties of a player. The list is read in full before the loop changes the tables behind
// it. For each acquaintance all three endings are tried, because each does nothing where its kind
// of tie is absent, and the others are told as usual.
void FriendBook::Forget(int userId) {
    for (const int otherId : AcquaintancesOf(userId))
        for (const auto end : {&FriendBook::Remove, &FriendBook::RejectRequest, &FriendBook::CancelRequest})
            (void)(this->*end)(userId, otherId);
    _database.Query("DELETE FROM waiting_gifts WHERE receiver = ?", {userId});
    // Rows in which this player is the receiver stay, so the givers do not get back a gift of
    // today's allowance.
    _database.Query("DELETE FROM sent_gifts WHERE giver = ?", {userId});
    // Must follow the loop, where `Remove` still reads these requests to tell the former friends
    // to drop them.
    _database.Query("DELETE FROM help_requests WHERE ? IN (asker, asked)", {userId});
    _database.Query("DELETE FROM friend_tallies WHERE player = ?", {userId});
    // What the player has given stays given, from nobody.
    _database.Query("UPDATE waiting_gifts SET giver = 0 WHERE giver = ?", {userId});
}

// ---- Gifts

std::int64_t FriendBook::Today() const { return _api.Now() / SecondsInDay * SecondsInDay; }

List FriendBook::GiftsSentToday(int userId) {
    return Gifts(
        _database.Query("SELECT receiver, time FROM sent_gifts WHERE giver = ? AND time >= ?", {userId, Today()}));
}

// Allows a friend one gift a day, and the giver GiftAllowance gifts in all. The day's rows in
// `sent_gifts` serve both checks.
FriendBook::Outcome FriendBook::SendGift(int userId, int friendId) {
    if (!AreFriends(userId, friendId)) return Refused("That player is no friend");
    const List sent = GiftsSentToday(userId);
    if (std::ssize(sent) >= GiftAllowance) return Refused("No gifts are left for today");
    if (std::ranges::any_of(sent, [&](const Value& gift) { return gift["UserId"] == Value(friendId); }))
        return Refused("That friend has had a gift today");

    // Rows of earlier days no longer count for anything, so the giver's are cleared away here and
    // the table stays small.
    _database.Query("DELETE FROM sent_gifts WHERE giver = ? AND time < ?", {userId, Today()});
    _database.Query("INSERT INTO sent_gifts VALUES (?, ?, ?)", {userId, friendId, _api.Now()});
    DeliverGift(userId, friendId);
    return true;
}

// Checks neither friendship nor allowance and does not count the gift as sent; that is up to the
// caller.
void FriendBook::DeliverGift(int userId, int friendId) {
    const std::int64_t now = _api.Now();
    _database.Query("INSERT INTO waiting_gifts (giver, receiver, time) VALUES (?, ?, ?)", {userId, friendId, now});
    Tell(friendId, "Friends/OnSendGift", Gift(userId, now));
}

FriendBook::Outcome FriendBook::TakeGift(int userId, int giverId) {
    // Takes the newest gift from that giver. With the player's own id as `giverId`, each waiting
    // gift matches through its receiver, so the newest from anybody is taken. Without a match, max
    // gives one row with null, not an empty result.
    const Value gift = _database.QueryOne(
        "SELECT max(id) FROM waiting_gifts WHERE receiver = ?1 AND ?2 IN (giver, receiver)", {userId, giverId});
    if (gift.IsNull()) return Refused("There is no such gift");
    _database.Query("DELETE FROM waiting_gifts WHERE id = ?", {gift});
    // The first gift creates the row with 1 taken and 0 helps; later ones add to it.
    _database.Query(
        "INSERT INTO friend_tallies VALUES (?, 1, 0) ON CONFLICT DO UPDATE SET gifts_taken = gifts_taken + 1",
        {userId});
    return true;
}

// ---- Help

List FriendBook::HelpOf(int userId, int readerId, bool isReceived) {
    List requests;
    // Finds requests to all friends and those to this reader alone. The columns are read by
    // position below, so their order matters.
    for (const Database::Row& row : _database.Query("SELECT helper, unit, location, slot, data FROM help_requests"
                                                    " WHERE asker = ? AND asked IN (0, ?) AND is_received = ?",
                                                    {userId, readerId, isReceived ? 1 : 0}))
        requests.push_back(Map{{"RequestingUserId", userId},
                               {"SendingUserId", row[0]},
                               {"InstanceId", row[1]},
                               {"LocationId", row[2]},
                               {"Index", row[3]},
                               {"UnitData", ParseJson(row[4].AsText()).value_or(Map())}});
    return requests;
}

// Null when nothing is asked for at that place.
Value FriendBook::FindHelp(int userId, const HelpPlace& place) {
    for (const Value& request : HelpRequestsOf(userId, place.AskedFriend))
        if (request["LocationId"] == Value(place.LocationId) && request["InstanceId"] == Value(place.InstanceId) &&
            request["Index"] == Value(place.Index))
            return request;
    return {};
}

FriendBook::Outcome FriendBook::RequestHelp(int userId, const HelpPlace& place, const Value& unitData) {
    const std::string data = ToJson(unitData);
    if (!IsFlatMap(unitData) || data.size() > LongestUnitData || place.LocationId.size() > LongestLocationId)
        return Refused("That is no request for help");
    // The same request with the same data counts as a repeat: it succeeds, and nobody is told
    // again. Other data for an open place is refused, so a request cannot change under a friend
    // who is about to help.
    if (const Value open = FindHelp(userId, place); !open.IsNull())
        return open["UnitData"] == unitData ? Outcome(true) : Refused("Help has been asked for there already");

    // The place itself is left out, because its row would be replaced and not added.
    const Value others = _database.QueryOne(
        "SELECT count(*) FROM help_requests"
        " WHERE (asker, asked) = (?, ?) AND (location, unit, slot) != (?, ?, ?)",
        {userId, place.AskedFriend, place.LocationId, place.InstanceId, place.Index});
    if (others.AsInteger() >= MostHelpRequests) return Refused("Too many requests are open");

    // Overwrites the row that received help has left at this place, and sets helper and receipt
    // back to 0.
    _database.Query("REPLACE INTO help_requests VALUES (?, ?, ?, ?, ?, ?, ?, 0, 0)",
                    {userId, place.AskedFriend, place.LocationId, place.InstanceId, place.Index, data, _api.Now()});
    // Read back from the table, so the event has the same form as the entries in the lists.
    TellAsked(userId, place, "Friends/OnRequestHelp", FindHelp(userId, place));
    return true;
}

FriendBook::Outcome FriendBook::RejectHelp(int userId, const HelpPlace& place) {
    // Fetched before the row is deleted, because the event has to carry it.
    const Value request = FindHelp(userId, place);
    if (request.IsNull()) return true;
    _database.Query("DELETE FROM help_requests WHERE (asker, asked, location, unit, slot) = (?, ?, ?, ?, ?)",
                    {userId, place.AskedFriend, place.LocationId, place.InstanceId, place.Index});
    TellAsked(userId, place, "Friends/OnRejectHelp", request);
    return true;
}

FriendBook::Outcome FriendBook::SendHelp(int userId, int friendId, HelpPlace place) {
    place.AskedFriend = FindStandIn(friendId) ? userId : 0;
    // Who is no friend gets the same refusal as one who names a place without a request.
    Value request = AreFriends(userId, friendId) ? FindHelp(friendId, place) : Value();
    if (request.IsNull()) return Refused("No friend has asked for that");
    // The first helper wins; 0 means that nobody has helped so far.
    if (request["SendingUserId"] != Value(0)) return Refused("Somebody has helped already");

    _database.Query(
        "UPDATE help_requests SET helper = ?, time = ? WHERE (asker, asked, location, unit, slot) = (?, ?, ?, ?, ?)",
        {userId, _api.Now(), friendId, place.AskedFriend, place.LocationId, place.InstanceId, place.Index});
    _database.Query(
        "INSERT INTO friend_tallies VALUES (?, 0, 1) ON CONFLICT DO UPDATE SET helps_given = helps_given + 1",
        {userId});
    // Brings the copy in line with the updated row, so that the events name the helper.
    request.AsMap().Set("SendingUserId", userId);
    Tell(friendId, "Friends/OnSendHelp", request);
    // The helper hears it by the answer, and has to find the request still open until then.
    for (const int otherId : place.AskedFriend == 0 ? FriendsOf(friendId) : std::vector<int>())
        if (otherId != userId) Tell(otherId, "Friends/OnSendHelp", request);
    return true;
}

// The row stays until the next request for its place, for a client that does not hear the answer.
FriendBook::Outcome FriendBook::ReceiveHelp(int userId, const HelpPlace& place) {
    const Value request = FindHelp(userId, place);
    if (request.IsNull() || request["SendingUserId"] == Value(0)) return Refused("No help has come");
    // Marks the row and keeps it, so that `RecordOf` can list it under "HelpReceived".
    _database.Query(
        "UPDATE help_requests SET is_received = 1 WHERE (asker, asked, location, unit, slot) = (?, ?, ?, ?, ?)",
        {userId, place.AskedFriend, place.LocationId, place.InstanceId, place.Index});
    TellAsked(userId, place, "Friends/OnReceiveHelp", request);
    return true;
}

// ---- Reading

std::vector<int> FriendBook::FriendsOf(int userId) {
    // In the order in which the friendships were made.
    return Ids(_database.Query("SELECT friend FROM friendships WHERE player = ? ORDER BY rowid", {userId}));
}

// UNION drops duplicates, so two players who have asked each other appear to one another once.
std::vector<int> FriendBook::AcquaintancesOf(int userId) {
    return Ids(_database.Query(R"(SELECT friend FROM friendships WHERE player = ?1
        UNION SELECT asker FROM friend_requests WHERE asked = ?1
        UNION SELECT asked FROM friend_requests WHERE asker = ?1)",
                               {userId}));
}

Map FriendBook::RecordOf(int userId) {
    // Each query must take the player as its one parameter and select one column of ids.
    const auto ids = [&](Database::Sql query) { return ToValue(Ids(_database.Query(query, {userId}))); };
    const List sent = GiftsSentToday(userId);
    // A sum without GROUP BY yields a row even for a player without tallies, so taking the first
    // is always possible; coalesce turns its nulls into 0.
    const Database::Row tally = _database.Query(
        "SELECT coalesce(sum(gifts_taken), 0), coalesce(sum(helps_given), 0) FROM friend_tallies WHERE player = ?",
        {userId})[0];
    return {{"Friends", ToValue(FriendsOf(userId))},
            {"In", ids("SELECT asker FROM friend_requests WHERE asked = ? ORDER BY rowid")},
            {"Out", ids("SELECT asked FROM friend_requests WHERE asker = ? ORDER BY rowid")},
            {"GiftsSent", sent},
            {"GiftsAmount", GiftAllowance - static_cast<int>(sent.size())},
            {"GiftsTime", DateOf(Today())},
            {"Gifts",
             Gifts(_database.Query("SELECT giver, time FROM waiting_gifts WHERE receiver = ? ORDER BY id", {userId}))},
            {"Help", HelpRequestsOf(userId, userId)},
            {"HelpReceived", HelpOf(userId, userId, true)},
            {"GiftsTaken", tally[0]},
            {"HelpsGiven", tally[1]}};
}

// The qualifier is needed: within the class the bare name finds this member, which hides the free
// function.
Map FriendBook::ProfileFor(int readerId, int userId) { return Server::ProfileFor(_api, readerId, userId); }

}  // namespace Ombrel::Server
