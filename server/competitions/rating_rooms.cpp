/*
 * Seats the players of an event in rooms, fills empty seats with computed rivals and finds each
 * player's place and reward. A player is assigned to a room first; adding points, looking at the
 * room and asking for the reward all start from that membership. Points may still arrive for a
 * while after the end. Therefore a player who has been told a final place can add no more, and
 * that place stays as it was told even if others still gain points.
 */
#include "server/competitions/rating_rooms.h"

#include "kit/base/numbers.h"
#include "server/api.h"
#include "server/friends/stand_in_neighbours.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

constexpr auto Kind = "ratingevents";
constexpr int HighestLevel = 999;
/// The best rival ends with so many times the points that qualify, for a room of this level. A room keeps the factor
/// with which it was opened.
constexpr int BestRivalFactor = 36;
constexpr int LevelOfThatFactor = 10;
constexpr std::int64_t SecondsForLatePoints = 2 * 60 * 60;

int IntOf(const Value& number) { return ClampToInt(number.AsInteger()); }

// Clients know a room by this name alone. It is compared as a whole and not parsed back into an
// id.
std::string NameOf(std::int64_t roomId) { return Format("room-{0}", roomId); }

}  // namespace

RatingRooms::RatingRooms(Api& api) : _api(api), _database(api.Storage()) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS rating_rooms (
        id INTEGER PRIMARY KEY, calendar INTEGER NOT NULL, event INTEGER NOT NULL, level INTEGER NOT NULL,
        is_announced INTEGER NOT NULL DEFAULT 0))");
    _database.Query("CREATE INDEX IF NOT EXISTS rating_rooms_by_calendar ON rating_rooms (calendar)");
    _database.Query(R"(CREATE TABLE IF NOT EXISTS rating_members (
        room INTEGER NOT NULL, player INTEGER NOT NULL, points INTEGER NOT NULL DEFAULT 0,
        is_taken INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (room, player)))");
    // The primary key begins with the room, so it does not help to find the rooms of a player,
    // which FindRoom and Info need.
    _database.Query("CREATE INDEX IF NOT EXISTS rating_members_by_player ON rating_members (player)");
    _database.Query(R"(CREATE TABLE IF NOT EXISTS rating_results (
        room INTEGER NOT NULL, player INTEGER NOT NULL, place INTEGER NOT NULL, PRIMARY KEY (room, player)))");

    // Nobody is overtaken for a new version: the rooms of an earlier one keep their rivals.
    if (_database.Query("SELECT 1 FROM pragma_table_info('rating_rooms') WHERE name = 'best_rival'").empty())
        _database.Query("ALTER TABLE rating_rooms ADD COLUMN best_rival INTEGER NOT NULL DEFAULT 24");
}

// The tables would allow a player several rooms for one calendar id. It is Assign that prevents it
// by looking here first, so the first row is enough.
std::optional<RatingRooms::Room> RatingRooms::FindRoom(int userId, int calendarId) {
    const auto rows = _database.Query(
        "SELECT id, calendar, event, level, best_rival FROM rating_rooms JOIN rating_members ON room = id"
        " WHERE player = ? AND calendar = ?",
        {userId, calendarId});
    if (rows.empty()) return std::nullopt;
    const Database::Row& row = rows[0];
    return Room{row[0].AsInteger(), IntOf(row[1]), IntOf(row[2]), IntOf(row[3]), IntOf(row[4])};
}

RatingRooms::Outcome RatingRooms::Assign(int userId, int calendarId, int level) {
    // Asking again gives the same room, even when the event is over or the calendar names another
    // one by now.
    if (const std::optional<Room> room = FindRoom(userId, calendarId)) return Value(NameOf(room->Id));
    // Newcomers get the event that the calendar names now. The room stores its id, and later calls
    // pass that on, so members keep the rules under which they joined.
    const std::optional<CompetitionRun> run = _calendar.FindRun(calendarId);
    if (!run) return Refused("There is no such event");
    if (!run->Time.Contains(_api.Now())) return Refused("The event does not run");

    // The level is kept between 1 and 999, so 0 becomes 1 and 5000 becomes 999.
    const std::int64_t room =
        FreeRoom(calendarId, run->EventId, std::clamp(level, 1, HighestLevel), std::max(run->Rules->RoomSize, 1));
    _database.Query("INSERT INTO rating_members (room, player) VALUES (?, ?)", {room, userId});
    return Value(NameOf(room));
}

/// The one whose first player was nearest in level; a new one when all are full.
std::int64_t RatingRooms::FreeRoom(int calendarId, int eventId, int level, int size) {
    // For level 10, a room of level 5 comes before one of level 20, as 5 is less than 10. Between
    // equally near ones the older wins. Members are counted each time, so a seat that Forget has
    // emptied can be taken again.
    const Value free = _database.QueryOne(
        "SELECT id FROM rating_rooms WHERE calendar = ? AND event = ?"
        " AND (SELECT count(*) FROM rating_members WHERE room = id) < ? ORDER BY abs(level - ?), id LIMIT 1",
        {calendarId, eventId, size, level});
    if (!free.IsNull()) return free.AsInteger();
    // The level of the first player stays that of the room, whoever joins later, and with the
    // factor it sets the strength of the rivals.
    return _database
        .QueryOne("INSERT INTO rating_rooms (calendar, event, level, best_rival) VALUES (?, ?, ?, ?) RETURNING id",
                  {calendarId, eventId, level, BestRivalFactor})
        .AsInteger();
}

RatingRooms::Outcome RatingRooms::AddPoints(int userId, const std::string& roomId, int calendarId, int points) {
    const std::optional<Room> room = FindRoom(userId, calendarId);
    // The calendar id alone would find the room; the name must match too, so points meant for
    // another room are not counted in this one.
    if (!room || NameOf(room->Id) != roomId) return Refused("That is not your room");
    if (points < 1) return Refused("Points only grow");
    const std::optional<CompetitionRun> run = _calendar.FindRun(calendarId, room->EventId);
    if (!run || _api.Now() < run->Time.Start) return Refused("The event does not run");
    // A device that slept over the end sends its last points in good faith.
    if (_api.Now() >= run->Time.End + SecondsForLatePoints || ToldPlace(userId, *room, *run)) return Value(false);

    // Unlike on a leaderboard, a part may count: of 50 points with 30 left in the hour, 30 are
    // added and the answer is false. With none left, nothing is added.
    const int counted = std::min(points, _caps.Left(userId, roomId, run->Rules->PointsPerHour, _api.Now()));
    // Claimed under the name of the room, so each room has an allowance of its own.
    _caps.Claim(userId, roomId, counted, _api.Now());
    _database.Query("UPDATE rating_members SET points = min(points + ?, 2147483647) WHERE room = ? AND player = ?",
                    {counted, room->Id, userId});
    return Value(counted == points);
}

std::vector<Standing> RatingRooms::StandingsOf(const Room& room, const CompetitionRun& run) {
    std::vector<Standing> standings;
    for (const Database::Row& row :
         _database.Query("SELECT player, points FROM rating_members WHERE room = ? ORDER BY rowid", {room.Id}))
        standings.push_back({IntOf(row[0]), IntOf(row[1])});

    // At least 1, or without qualifying points all rivals would end with nothing.
    const int least = std::max(run.Rules->QualityPoints, 1);
    // With 100 qualifying points and a factor of 36, a room of level 25 gets 100 * 36 * 25 / 10 =
    // 9000. Levels below 10 count as 10, which gives 3600. Dividing last keeps the fraction: 25 /
    // 10 alone would be 2. The product is built in 64 bits and then cut to an int.
    const int most =
        ClampToInt(std::int64_t{least} * room.BestRival * std::max(room.Level, LevelOfThatFactor) / LevelOfThatFactor);
    // Real players come first: three of them in a room for ten leave seats for at most seven
    // rivals, and each newcomer takes the seat of one. Members stay even if the room size has
    // shrunk since.
    for (const Standing& rival : RivalsAt(room.Id, run.Time, _api.Now(), least, most))
        if (std::ssize(standings) < run.Rules->RoomSize) standings.push_back(rival);
    SortByPoints(standings);
    return standings;
}

RatingRooms::Outcome RatingRooms::Info(int userId, const std::string& roomId) {
    for (const Database::Row& row :
         _database.Query("SELECT calendar FROM rating_rooms JOIN rating_members ON room = id WHERE player = ?"
                         " ORDER BY id DESC",
                         {userId})) {
        // There is a room, since the row comes from the same join for the same player.
        const Room room = *FindRoom(userId, IntOf(row[0]));
        const std::optional<CompetitionRun> run = _calendar.FindRun(room.CalendarId, room.EventId);
        if (NameOf(room.Id) != roomId || !run) continue;

        // Whoever saw the others' last points could still claim a few more.
        const bool isSecret = _api.Now() >= run->Time.End && !ToldPlace(userId, room, *run);
        List relations, profiles;
        for (const Standing& standing : StandingsOf(room, *run)) {
            // Between the end and the moment when the player is told a place, they see only
            // themselves.
            if (isSecret && standing.UserId != userId) continue;
            relations.push_back(Map{{"Points", standing.Points}, {"UserId", standing.UserId}});
            profiles.push_back(ProfileFor(_api, userId, standing.UserId));
        }
        const Map about{
            {"EventId", room.EventId}, {"Level", room.Level}, {"Rank", 0}, {"Capacity", run->Rules->RoomSize}};
        return Value(Map{{"room", about}, {"relations", relations}, {"profiles", profiles}});
    }
    return Refused("That is not your room");
}

std::optional<int> RatingRooms::ToldPlace(int userId, const Room& room, const CompetitionRun& run) {
    if (_api.Now() < run.Time.End) {
        // A place is stored only when the event is over. If it now runs, the clock was set back or
        // the end was moved, and the old place must not stop the player from adding points.
        _database.Query("DELETE FROM rating_results WHERE room = ? AND player = ?", {room.Id, userId});
        return std::nullopt;
    }
    const Value place =
        _database.QueryOne("SELECT place FROM rating_results WHERE room = ? AND player = ?", {room.Id, userId});
    return place.IsNull() ? std::nullopt : std::optional(IntOf(place));
}

Value RatingRooms::RewardOf(int userId, const Room& room, const CompetitionRun& run, bool tellsPlace) {
    const std::vector<Standing> standings = StandingsOf(room, run);
    // This finds the player in any case: the room came from their membership, and StandingsOf
    // drops no members.
    const auto own = std::ranges::find(standings, userId, &Standing::UserId);
    const int present = tellsPlace ? static_cast<int>(own - standings.begin()) + 1 : 0;
    // A place that was told before wins over the present one: whoever was told 2 stays second when
    // late points of another would make them third. If nothing was told and nothing may be, it is
    // 0.
    const int place = ToldPlace(userId, room, run).value_or(present);
    // The first band that holds the place decides. Places begin at 1, so the 0 of an untold place
    // finds no reward in bands that do so too.
    const auto band = std::ranges::find_if(run.Rules->Groups, [place](const PrizeBand& each) {
        return each.StartPlace <= place && place <= each.EndPlace;
    });
    return Map{{"RoomId", NameOf(room.Id)},
               {"UserId", std::to_string(userId)},
               {"EventId", std::to_string(room.EventId)},
               {"Type", Kind},
               {"Points", own->Points},
               {"Rewards", band == run.Rules->Groups.end() ? Value() : Value(band->Reward)},
               {"Place", place}};
}

RatingRooms::Outcome RatingRooms::Reward(int userId, int calendarId) {
    const std::optional<Room> room = FindRoom(userId, calendarId);
    const std::optional<CompetitionRun> run = room ? _calendar.FindRun(calendarId, room->EventId) : std::nullopt;
    if (!room || !run) return Refused("You had no room in that event");
    // After the end, asking is what settles the place. From then on AddPoints refuses this
    // player's late points.
    const Value reward = RewardOf(userId, *room, *run, run->Time.End <= _api.Now());
    // Place 0 means that nothing was told, so nothing is stored and late points stay possible. A
    // place that is already there is not overwritten.
    if (const int place = IntOf(reward["Place"]))
        _database.Query("INSERT OR IGNORE INTO rating_results VALUES (?, ?, ?)", {room->Id, userId, place});
    return reward;
}

RatingRooms::Outcome RatingRooms::TakeReward(int userId, int calendarId) {
    const std::optional<Room> room = FindRoom(userId, calendarId);
    const std::optional<CompetitionRun> run = room ? _calendar.FindRun(calendarId, room->EventId) : std::nullopt;
    if (!room || !run || _api.Now() < run->Time.End) return Refused("There is no reward to take");
    // This only notes that the reward was taken, so that AnnounceResults leaves the player out.
    // Taking it again changes nothing and succeeds too.
    _database.Query("UPDATE rating_members SET is_taken = 1 WHERE room = ? AND player = ?", {room->Id, userId});
    return Value(true);
}

void RatingRooms::AnnounceResults() {
    for (const Database::Row& row :
         _database.Query("SELECT DISTINCT calendar, event FROM rating_rooms WHERE NOT is_announced")) {
        const std::optional<CompetitionRun> run = _calendar.FindRun(IntOf(row[0]), IntOf(row[1]));
        // An event that is gone from the balance does not wait here: its rooms are marked below,
        // but nobody gets a message.
        if (run && _api.Now() < run->Time.End) continue;

        // Marked first: a member who misses this asks at the next start. It tells no place, since who knows it may
        // claim no more points, and some are still on their way.
        const auto members = _database.Query(
            "SELECT player FROM rating_members JOIN rating_rooms ON room = id"
            " WHERE calendar = ? AND event = ? AND NOT is_announced AND NOT is_taken",
            {row[0], row[1]});
        // The members have to be read before this, as the mark would hide them from that query.
        _database.Query("UPDATE rating_rooms SET is_announced = 1 WHERE calendar = ? AND event = ?", {row[0], row[1]});
        // The message carries place 0 and stores no result, unless the player has already asked
        // and been told.
        for (const Database::Row& member : members)
            if (const std::optional<Room> room = FindRoom(IntOf(member[0]), IntOf(row[0])); room && run)
                _api.Events().Push(IntOf(member[0]), "RatingEvent/OnRewardReady",
                                   RewardOf(IntOf(member[0]), *room, *run, false));
    }
}

// The room itself stays. Its free seat goes to a rival or a new player, and the others may move
// up.
void RatingRooms::Forget(int userId) {
    _database.Query("DELETE FROM rating_members WHERE player = ?", {userId});
    _database.Query("DELETE FROM rating_results WHERE player = ?", {userId});
}

}  // namespace Ombrel::Server
