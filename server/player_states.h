#pragma once

#include <optional>
#include <string>
#include <vector>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class Database;

/// What each account has pushed: an object for each data name. Beyond "units", "grid" and a few keys of "player" the
/// server does not know what is in them.
class PlayerStates {
public:
    /// For each account. A town of 3,000 units takes a third of the bytes.
    static constexpr std::size_t MostModels = 128;
    static constexpr std::int64_t MostBytes = 4 << 20;
    static constexpr std::size_t LongestDataName = 64;

    explicit PlayerStates(Database& database);

    /// The JSON text of an object with all models that have data.
    std::string AllAsJson(int userId);

    /// An empty object when nothing is stored.
    Value Model(int userId, const std::string& dataName);

    /// Each pushed key replaces the stored one; unit records go by instance id, and grid keys inside their location.
    /// Throws `std::logic_error` for data of another shape, and over a limit; the caller's transaction then undoes it.
    void Merge(int userId, const std::string& dataName, const Value::Map& pushed);

    /// The other accounts that have a "player", the newest first.
    std::vector<int> NewestOthers(int userId, int most);

private:
    void CheckLimits(int userId);

    Database& _database;
};

}  // namespace Ombrel::Server
