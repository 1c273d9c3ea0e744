#pragma once

#include <expected>

#include "server/competitions/calendar.h"
#include "server/competitions/point_caps.h"
#include "server/competitions/rivals.h"
#include "server/socket_events.h"

namespace Ombrel::Server {

class Database;

/// The tables of the best players by one item, which begin anew with each cycle. The ids come from outside.
class Leaderboards {
public:
    using Outcome = std::expected<Value, SocketError>;

    explicit Leaderboards(Api& api);

    /// The outcome is the player's new total.
    Outcome AddPoints(int userId, const std::string& topId, int cycle, int points);
    Outcome GetTop(int userId, const std::string& topId, int cycle);

    /// Gifts for the best of the cycles that have ended, in the form and by the ids in which the game gets all its
    /// gifts. A gift's id is the day on which the cycle ended and two digits, such as 2027010400.
    Value::Map Prizes();
    void Forget(int userId);

private:
    /// How long a prize waits for a player who stays away.
    static constexpr int CyclesToKeep = 12;

    /// None unless the leaderboard runs, in this cycle.
    std::optional<Leaderboard> FindRunning(const std::string& topId, int cycle);
    int PointsOf(int userId, const std::string& topId, int cycle);
    std::vector<Standing> StandingsOf(const std::string& topId, const Leaderboard& board);
    /// The ids of the real players at these places, with commas between them.
    static std::string PlayersAt(const std::vector<Standing>& standings, const PrizeBand& places);

    Api& _api;
    Database& _database;
    CompetitionCalendar _calendar{_api};
    PointCaps _caps{_database};
};

}  // namespace Ombrel::Server
