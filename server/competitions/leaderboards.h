#pragma once

#include <expected>

#include "server/competitions/calendar.h"
#include "server/competitions/point_caps.h"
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
    void Forget(int userId);

private:
    /// None unless the leaderboard runs, in this cycle.
    std::optional<Leaderboard> FindRunning(const std::string& topId, int cycle);
    int PointsOf(int userId, const std::string& topId, int cycle);

    Api& _api;
    Database& _database;
    CompetitionCalendar _calendar{_api};
    PointCaps _caps{_database};
};

}  // namespace Ombrel::Server
