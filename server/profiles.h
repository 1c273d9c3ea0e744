#pragma once

#include <string>
#include <vector>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class Database;

/// Of what a player says of themselves, the name, picture and level, as far as they are there and fit to be shown. A
/// blank name is none: clients then show the friend code.
Value::Map ShownFields(const Value& said);

/// What players see of each other. It is written at each push, so that a table of many players costs no look at what
/// else they have stored. A change that is told earlier counts at once.
class Profiles {
public:
    explicit Profiles(Database& database);

    /// `player` is the whole model of that name.
    void Write(int userId, const Value& player);
    /// Of the `ShownFields`, those that are there.
    void Change(int userId, const Value::Map& shown);
    /// In the client's shape.
    Value::Map Read(int userId);
    /// As the player's game has pushed it; may be empty.
    std::string LanguageOf(int userId);

    /// The other players from that level on, the newest first.
    std::vector<int> NewestOthers(int userId, int leastLevel, int most);

private:
    Database& _database;
};

}  // namespace Ombrel::Server
