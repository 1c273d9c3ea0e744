/*
 * Plays a fixed table of made-up players who befriend, give and help like real ones. Nothing here
 * keeps a timer: each call of `Act` asks the database, for one character after another, which rows
 * have grown old enough, and answers them through the `FriendBook`, so a missed pass is made good
 * by the next. The towns are read from content files when first needed and kept by level. The same
 * depot serves twice: its place goes into the requests for help, and a visitor finds a truck there
 * whose open crate is the one asked for.
 */
#include "server/friends/stand_in_neighbours.h"

#include "kit/base/date_time.h"
#include "kit/base/records/json.h"
#include "server/api.h"
#include "server/neighbours.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

// A new row needs a file `locations/neighbours/<Level>.json` with an `s_delivery` unit in it, or
// asking for help throws. The ids must stay below 2'147'483'647, the limit of a 32-bit int.
constexpr std::array StandIns{
    StandIn{2'000'000'001, "neighbour:farmer_bram", "farmer_bram", 8, "wheat", 4},
    StandIn{2'000'000'002, "neighbour:baker_junie", "baker_junie", 14, "egg", 2},
    StandIn{2'000'000'003, "neighbour:captain_isko", "captain_isko", 20, "bread", 2},
    StandIn{2'000'000'004, "neighbour:clover_hill", "avatar_cow", 12, "corn", 4},
    StandIn{2'000'000'005, "neighbour:rosas_garden", "avatar_sunflower", 15, "carrot", 3},
    StandIn{2'000'000'006, "neighbour:old_mill", "avatar_owl", 18, "wheat", 6},
    StandIn{2'000'000'007, "neighbour:foxgrove", "avatar_fox", 11, "egg", 2},
    StandIn{2'000'000'008, "neighbour:honeybrook", "avatar_bee", 21, "corn", 5},
    StandIn{2'000'000'009, "neighbour:uncle_pim", "avatar_farmer", 13, "egg", 3},
    StandIn{2'000'000'010, "neighbour:woolly_downs", "avatar_sheep", 16, "wheat", 5},
    StandIn{2'000'000'011, "neighbour:chef_lorenz", "avatar_cook", 19, "bread", 2},
    StandIn{2'000'000'012, "neighbour:pebble_bay", "avatar_cat", 9, "carrot", 4},
    StandIn{2'000'000'013, "neighbour:barkley", "avatar_dog", 10, "corn", 3},
    StandIn{2'000'000'014, "neighbour:henrietta", "avatar_hen", 17, "egg", 4},
    StandIn{2'000'000'015, "neighbour:teddington", "avatar_teddy", 22, "bread", 3},
};
// Counts rows from the top of the table, so moving a row changes who is suggested. It must not
// exceed the length of the table.
constexpr std::size_t NeighbourCount = 3;

constexpr auto HomeLocation = "Main";
constexpr auto DepotId = "s_delivery";

int IntOf(const Value& number) { return static_cast<int>(number.AsInteger()); }

Value Items(const char* id, int count) { return Map{{"Key", id}, {"Value", count}}; }

/// A depot as the client saves it: one truck, of whose three crates the first is open.
Value DepotWithTruck(const StandIn& neighbour) {
    // The two equal values belong to different fields: `WaitForSend` is a state of the truck,
    // `WaitLoad` and `Loaded` are states of a crate.
    constexpr int WaitForSend = 1, WaitLoad = 1, Loaded = 5;
    const Value reward = List{Items("xp", 10)};
    // The three lists run side by side, one entry for each crate. For `farmer_bram` crate 0 wants
    // 4 wheat and is open, while crates 1 and 2 are loaded. `DepotOf` asks for index 0, so the
    // open crate must stay first.
    const Value order =
        Map{{"Required", List{Items(neighbour.Wish, neighbour.WishCount), Items("corn", 3), Items("carrot", 2)}},
            {"PrepareReward", List{reward, reward, reward}},
            {"State", List{WaitLoad, Loaded, Loaded}}};
    return Map{{"Delivery", Map{{"ActorsData", List{Value(Map{{"State", WaitForSend}, {"OrderData", order}})}}}}};
}

}  // namespace

std::span<const StandIn> AllStandIns() { return StandIns; }

std::span<const StandIn> Neighbours() { return AllStandIns().first(NeighbourCount); }

const StandIn* FindStandIn(int userId) {
    const auto found = std::ranges::find(StandIns, userId, &StandIn::UserId);
    return found == StandIns.end() ? nullptr : &*found;
}

// `LastVisit` is the present moment, so one of these characters seems to have just been there
// whenever somebody looks.
Map ProfileFor(Api& api, int readerId, int userId) {
    const StandIn* neighbour = FindStandIn(userId);
    if (!neighbour) return api.AllProfiles().Read(userId);
    return {{"UserId", userId},
            {"PlayerName", api.TextFor(readerId, neighbour->NameKey)},
            {"Avatar", neighbour->Avatar},
            {"Level", neighbour->Level},
            {"LastVisit", DateTime::FromUnixSeconds(api.Now()).ToText()}};
}

void StandInNeighbours::Act() {
    for (const StandIn& neighbour : StandIns) {
        AcceptRequests(neighbour.UserId);
        ReturnGifts(neighbour.UserId);
        GiveHelp(neighbour.UserId);
        AskForHelp(neighbour);
    }
}

void StandInNeighbours::AcceptRequests(int userId) {
    // Where the book refuses the friendship the request is turned down, rather than left to be
    // tried again at each pass. At time 1000 this takes the requests made at 980 or before.
    for (const Database::Row& row : _api.Storage().Query(
             "SELECT asker FROM friend_requests WHERE asked = ? AND time <= ?", {userId, _api.Now() - SecondsToAccept}))
        if (!_book.AcceptRequest(userId, IntOf(row[0]))) (void)_book.RejectRequest(userId, IntOf(row[0]));
}

void StandInNeighbours::ReturnGifts(int userId) {
    // Deleting and reading in one statement takes each gift once, so it cannot be repaid twice.
    // The gift of an account that is gone is cleared away too, but nothing is sent back.
    for (const Database::Row& row :
         _api.Storage().Query("DELETE FROM waiting_gifts WHERE receiver = ? AND time <= ? RETURNING giver",
                              {userId, _api.Now() - SecondsToReturnGift}))
        if (_api.AllAccounts().Exists(IntOf(row[0]))) _book.DeliverGift(userId, IntOf(row[0]));
}

// Real friends have until then to be the first.
void StandInNeighbours::GiveHelp(int userId) {
    // Each character queries anew, so a crate that an earlier one has filled in this pass is no
    // longer found with `helper = 0`. `AskedFriend` stays 0, as players ask all friends at once.
    for (const Database::Row& row :
         _api.Storage().Query("SELECT asker, location, unit, slot FROM help_requests JOIN friendships ON player = asker"
                              " WHERE friend = ? AND helper = 0 AND time <= ?",
                              {userId, _api.Now() - SecondsToHelp}))
        (void)_book.SendHelp(userId, IntOf(row[0]), {row[1].AsText(), IntOf(row[2]), IntOf(row[3])});
}

void StandInNeighbours::AskForHelp(const StandIn& neighbour) {
    Database& database = _api.Storage();
    // The order of the three steps matters: taking in old help and dropping unanswered requests
    // both clear the way for the last query, which can then ask the same friend again in this very
    // pass.
    for (const Database::Row& row : database.Query(
             "SELECT asked FROM help_requests WHERE asker = ? AND helper != 0 AND NOT is_received AND time <= ?",
             {neighbour.UserId, _api.Now() - SecondsToAskAgain}))
        (void)_book.ReceiveHelp(neighbour.UserId, DepotOf(neighbour, IntOf(row[0])));
    // Nobody is told: the new request takes the place of the old one, also for a friend who is just filling that crate.
    database.Query("DELETE FROM help_requests WHERE asker = ? AND helper = 0 AND time <= ?",
                   {neighbour.UserId, _api.Now() - SecondsToWaitForHelp});

    // A friend with a request that is open, or filled but not taken in, is passed over, so each
    // has at most one pending from this neighbour.
    for (const Database::Row& row :
         database.Query("SELECT friend FROM friendships WHERE player = ? AND since <= ? AND NOT EXISTS"
                        " (SELECT 1 FROM help_requests WHERE asker = player AND asked = friend AND NOT is_received)",
                        {neighbour.UserId, _api.Now() - SecondsToAsk}))
        (void)_book.RequestHelp(neighbour.UserId, DepotOf(neighbour, IntOf(row[0])),
                                Map{{"BoxId", 0}, {"OrderId", _api.Now()}});
}

// The reference stays valid while other levels are added, as a `std::map` does not move its
// entries. A failed read leaves the entry null, and the next call tries again.
const Value& StandInNeighbours::PlannedTown(const StandIn& neighbour) {
    Value& town = _townsByLevel[neighbour.Level];
    if (!town.IsNull()) return town;

    const std::string file = Format("locations/neighbours/{0}.json", neighbour.Level);
    const Result<std::string> json = _api.Content().Read(file);
    Result<Value> read = json ? ParseJson(*json, file) : Failure(json.error());
    if (!read) throw std::runtime_error(read.error());
    return town = std::move(*read);
}

HelpPlace StandInNeighbours::DepotOf(const StandIn& neighbour, int friendId) {
    for (const Value& unit : PlannedTown(neighbour)["Units"]["Units"].AsList())
        if (unit["Id"] == Value(DepotId)) return {HomeLocation, IntOf(unit["InstanceId"]), 0, friendId};
    throw std::runtime_error("A neighbour's town has no depot");
}

Map StandInNeighbours::TownOf(const StandIn& neighbour) {
    Map town = PlannedTown(neighbour).AsMap();
    // The data is filed under the unit's own state written as JSON, so a state of 2 gives the key
    // "2".
    for (Value& unit : town["Units"].AsMap()["Units"].AsList())
        if (unit["Id"] == Value(DepotId))
            unit.AsMap().Set("BehaviourData", Map{{ToJson(unit["State"]), DepotWithTruck(neighbour)}});
    return town;
}

}  // namespace Ombrel::Server
