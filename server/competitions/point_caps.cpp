/*
 * Counts what a player has claimed in a competition during the present hour, and so how much is
 * left. The two steps are separate: a caller asks for the rest first and then claims no more than
 * that.
 */
#include "server/competitions/point_caps.h"

#include "kit/base/numbers.h"
#include "server/database.h"

namespace Ombrel::Server {
namespace {

// Hours are fixed, not sliding: 7199 is in hour 1 and 7200 in hour 2, where the full allowance is
// back.
std::int64_t HourOf(std::int64_t now) { return now / (60 * 60); }

}  // namespace

PointCaps::PointCaps(Database& database) : _database(database) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS claimed_points (
        player INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        competition TEXT NOT NULL, hour INTEGER NOT NULL, points INTEGER NOT NULL,
        PRIMARY KEY (player, competition)))");
}

std::int64_t PointCaps::ClaimedIn(int userId, const std::string& competition, std::int64_t hour) {
    const Value points =
        _database.QueryOne("SELECT points FROM claimed_points WHERE player = ? AND competition = ? AND hour = ?",
                           {userId, competition, hour});
    return points.IsNull() ? 0 : points.AsInteger();
}

int PointCaps::Left(int userId, const std::string& competition, int pointsPerHour, std::int64_t now) {
    // More may be claimed than a cap that was lowered since; then 0 is left.
    return ClampToInt(std::max<std::int64_t>(pointsPerHour - ClaimedIn(userId, competition, HourOf(now)), 0));
}

void PointCaps::Claim(int userId, const std::string& competition, int points, std::int64_t now) {
    const std::int64_t hour = HourOf(now);
    // The key has no hour, so a new hour overwrites the old row: 40 points in hour 10 and 5 in
    // hour 11 leave 5.
    _database.Query("REPLACE INTO claimed_points VALUES (?, ?, ?, ?)",
                    {userId, competition, hour, ClaimedIn(userId, competition, hour) + points});
}

}  // namespace Ombrel::Server
