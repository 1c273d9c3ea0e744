#include "server/competitions/leaderboards.h"

#include "kit/base/numbers.h"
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

}  // namespace

Leaderboards::Leaderboards(Api& api) : _api(api), _database(api.Storage()) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS top_points (
        top TEXT NOT NULL, cycle INTEGER NOT NULL, player INTEGER NOT NULL, points INTEGER NOT NULL,
        PRIMARY KEY (top, cycle, player)))");
}

std::optional<Leaderboard> Leaderboards::FindRunning(const std::string& topId, int cycle) {
    std::optional<Leaderboard> board = _calendar.FindLeaderboard(topId);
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
    _caps.Claim(userId, topId, points, _api.Now());
    _database.Query("DELETE FROM top_points WHERE top = ? AND cycle < ?", {topId, cycle});
    _database.Query(
        "INSERT INTO top_points VALUES (?, ?, ?, ?4)"
        " ON CONFLICT DO UPDATE SET points = min(points + ?4, 2147483647)",
        {topId, cycle, userId, points});
    return Value(PointsOf(userId, topId, cycle));
}

Leaderboards::Outcome Leaderboards::GetTop(int userId, const std::string& topId, int cycle) {
    const std::optional<Leaderboard> board = FindRunning(topId, cycle);
    if (!board) return Refused("That leaderboard does not run");

    std::vector<Standing> standings;
    for (const Database::Row& row : _database.Query(
             "SELECT player, points FROM top_points WHERE top = ? AND cycle = ? ORDER BY points DESC, rowid LIMIT ?",
             {topId, cycle, board->Capacity}))
        standings.push_back({ClampToInt(row[0].AsInteger()), ClampToInt(row[1].AsInteger())});
    for (const Standing& rival : RivalsAt(cycle, board->Time, _api.Now(), LeastOfRival, MostOfRival))
        standings.push_back(rival);
    SortByPoints(standings);
    if (std::ssize(standings) > board->Capacity) standings.resize(std::max(board->Capacity, 0));

    List rows, profiles;
    for (const Standing& standing : standings) {
        Map profile = ProfileFor(_api, userId, standing.UserId);
        rows.push_back(Map{{"UserId", standing.UserId},
                           {"Points", standing.Points},
                           {"PlayerName", profile["PlayerName"]},
                           {"PlayerAvatar", profile["Avatar"]},
                           {"Level", profile["Level"]}});
        profiles.push_back(std::move(profile));
    }
    return Value(Map{{"top", Map{{"top", rows}, {"profiles", profiles}}}, {"points", PointsOf(userId, topId, cycle)}});
}

void Leaderboards::Forget(int userId) { _database.Query("DELETE FROM top_points WHERE player = ?", {userId}); }

}  // namespace Ombrel::Server
