#pragma once

#include <cstdint>
#include <string>

namespace Ombrel::Server {

class Database;

/// What a player may still claim in this hour of the server's clock, for each competition: the server cannot see what a
/// game's points were earned with.
class PointCaps {
public:
    explicit PointCaps(Database& database);

    int Left(int userId, const std::string& competition, int pointsPerHour, std::int64_t now);
    void Claim(int userId, const std::string& competition, int points, std::int64_t now);

private:
    std::int64_t ClaimedIn(int userId, const std::string& competition, std::int64_t hour);

    Database& _database;
};

}  // namespace Ombrel::Server
