/*
 * Stores each player's points by leaderboard and cycle, and ranks them together with rivals that
 * are computed, not stored. New points are taken only for the present cycle and within the hourly
 * cap, which is kept in a table of its own. The ranking for a running cycle and the prizes for
 * ended ones come from the same standings. Prizes are worked out anew at each call from the points
 * that are still stored.
 */
#include "server/competitions/leaderboards.h"

#include "kit/base/date_time.h"
#include "kit/base/numbers.h"
#include "kit/base/text.h"
#include "server/api.h"
#include "server/competitions/rivals.h"
#include "server/friends/stand_in_neighbours.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

/// What the game's own characters gather in a cycle.
constexpr int LeastOfRival = 4;
constexpr int MostOfRival = 120;

/// Such as 20270104.
int DayNumber(std::int64_t time) {
    const auto day = DateTime::FromUnixSeconds(time).Calendar();
    return (static_cast<int>(day.year()) * 100 + static_cast<int>(static_cast<unsigned>(day.month()))) * 100 +
           static_cast<int>(static_cast<unsigned>(day.day()));
}

}  // namespace

Leaderboards::Leaderboards(Api& api) : _api(api), _database(api.Storage()) {
    // The key leaves the table its hidden rowid. An update keeps it, so with equal points the rows
    // come in the order in which the players first scored.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS top_points (
        top TEXT NOT NULL, cycle INTEGER NOT NULL, player INTEGER NOT NULL, points INTEGER NOT NULL,
        PRIMARY KEY (top, cycle, player)))");
}

std::optional<Leaderboard> Leaderboards::FindRunning(const std::string& topId, int cycle) {
    std::optional<Leaderboard> board = _calendar.FindLeaderboard(topId);
    // The caller names the cycle it means, so points or questions for one that has just ended are
    // refused, not moved into the next.
    return board && board->Cycle == cycle ? board : std::nullopt;
}

int Leaderboards::PointsOf(int userId, const std::string& topId, int cycle) {
    const Value points = _database.QueryOne("SELECT points FROM top_points WHERE top = ? AND cycle = ? AND player = ?",
                                            {topId, cycle, userId});
    return points.IsNull() ? 0 : ClampToInt(points.AsInteger());
}

Leaderboards::Outcome Leaderboards::AddPoints(int userId, const std::string& topId, int cycle, int points) {
    const std::optional<Leaderboard> board = FindRunning(topId, cycle);
    if (!board) return Refused("That leaderboard does not run");
    if (points < 1) return Refused("Points only grow");
    // A game hands in all its items or none.
    if (points > _caps.Left(userId, topId, board->PointsPerHour, _api.Now()))
        return Refused("Too many points for an hour");
    // Claimed only after every check has passed, so refused points use up nothing of the hour.
    _caps.Claim(userId, topId, points, _api.Now());
    // Counted, as a clock that is years ahead makes the present cycle look old.
    _database.Query(
        "DELETE FROM top_points WHERE top = ?1 AND cycle < ?2 AND cycle NOT IN"
        " (SELECT DISTINCT cycle FROM top_points WHERE top = ?1 AND cycle < ?2 ORDER BY cycle DESC LIMIT ?3)",
        {topId, cycle, CyclesToKeep});
    // The key makes a second entry of a player add to the first. The sum stops at the largest int,
    // since totals leave here as one.
    _database.Query(
        "INSERT INTO top_points VALUES (?, ?, ?, ?4)"
        " ON CONFLICT DO UPDATE SET points = min(points + ?4, 2147483647)",
        {topId, cycle, userId, points});
    return Value(PointsOf(userId, topId, cycle));
}

std::vector<Standing> Leaderboards::StandingsOf(const std::string& topId, const Leaderboard& board) {
    std::vector<Standing> standings;
    // To SQLite a negative limit means no limit, so the cut further down has to handle such a
    // capacity as well.
    for (const Database::Row& row : _database.Query(
             "SELECT player, points FROM top_points WHERE top = ? AND cycle = ? ORDER BY points DESC, rowid LIMIT ?",
             {topId, board.Cycle, board.Capacity}))
        standings.push_back({ClampToInt(row[0].AsInteger()), ClampToInt(row[1].AsInteger())});
    // The rivals compete for the same places: they can push a player with fewer points off the end
    // of a full board.
    for (const Standing& rival : RivalsAt(board.Cycle, board.Time, _api.Now(), LeastOfRival, MostOfRival))
        standings.push_back(rival);
    SortByPoints(standings);
    // A capacity below zero is raised to 0 here, as a negative size would turn into a huge one.
    if (std::ssize(standings) > board.Capacity) standings.resize(std::max(board.Capacity, 0));
    return standings;
}

Leaderboards::Outcome Leaderboards::GetTop(int userId, const std::string& topId, int cycle) {
    const std::optional<Leaderboard> board = FindRunning(topId, cycle);
    if (!board) return Refused("That leaderboard does not run");

    List rows, profiles;
    for (const Standing& standing : StandingsOf(topId, *board)) {
        Map profile = ProfileFor(_api, userId, standing.UserId);
        rows.push_back(Map{{"UserId", standing.UserId},
                           {"Points", standing.Points},
                           {"PlayerName", profile["PlayerName"]},
                           {"PlayerAvatar", profile["Avatar"]},
                           {"Level", profile["Level"]}});
        // Moved last, because the row above still reads from it.
        profiles.push_back(std::move(profile));
    }
    // The player's own points go along separately, as someone beyond the capacity has no row in
    // the list.
    return Value(Map{{"top", Map{{"top", rows}, {"profiles", profiles}}}, {"points", PointsOf(userId, topId, cycle)}});
}

std::string Leaderboards::PlayersAt(const std::vector<Standing>& standings, const PrizeBand& places) {
    std::vector<std::string> players;
    for (int place = 1; const Standing& standing : standings) {
        // Rivals take up places but get no gift. If a rival leads players 7 and 9, the band from 1
        // to 2 gives "7".
        const bool isAmongThem = places.StartPlace <= place && place <= places.EndPlace;
        if (isAmongThem && !FindStandIn(standing.UserId)) players.push_back(std::to_string(standing.UserId));
        ++place;
    }
    return Join(players, ",");
}

Map Leaderboards::Prizes() {
    Map gifts;
    std::map<int, int> giftsOfDay;
    for (const std::string& topId : _calendar.LeaderboardIds()) {
        const std::optional<Leaderboard> present = _calendar.FindLeaderboard(topId);
        // In cycle 3 this visits the cycles 0, 1 and 2; in cycle 20 it visits 8 to 19. AddPoints
        // keeps the points of at least these.
        for (int ago = present ? std::min(present->Cycle, CyclesToKeep) : 0; ago > 0; --ago) {
            const Leaderboard board = present->Earlier(ago);
            const std::vector<Standing> standings = StandingsOf(topId, board);
            for (const PrizeBand& band : *board.Prizes) {
                // The end is the first second after the cycle, so one that ends at midnight bears
                // the date of the new day.
                const int day = DayNumber(board.Time.End);
                // All leaderboards share the count for a day: after two bands of one, the next
                // that ended that day goes on with 02. A band without players uses up its number
                // too, so ids do not depend on who reached which place.
                const int id = day * 100 + giftsOfDay[day]++;
                // A gift for nobody in particular would be everybody's.
                const std::string players = PlayersAt(standings, band);
                if (players.empty()) continue;
                gifts.Set(std::to_string(id), Map{{"id", id},
                                                  {"type", 0},
                                                  {"gift", band.Reward},
                                                  {"header_title_key", band.Title},
                                                  {"textkey", "top:prize:thanks"},
                                                  {"targets", players}});
            }
        }
    }
    return gifts;
}

// These rows have no reference to an account that could remove them with it, unlike the claimed
// points.
void Leaderboards::Forget(int userId) { _database.Query("DELETE FROM top_points WHERE player = ?", {userId}); }

}  // namespace Ombrel::Server
