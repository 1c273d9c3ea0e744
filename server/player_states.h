#pragma once

#include <optional>
#include <string>
#include <vector>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class Database;
class Profiles;
struct Budget;

/// What each account has pushed: an object for each data name. Beyond "units", "grid" and a few keys of "player" the
/// server does not know what is in them.
class PlayerStates {
public:
    /// For each account.
    static constexpr std::size_t MostModels = 128;
    static constexpr std::size_t LongestDataName = 64;

    PlayerStates(Database& database, const Budget& budget, Profiles& profiles);

    /// The JSON text of an object with all models that have data.
    std::string AllAsJson(int userId);

    /// An empty object when nothing is stored.
    Value Model(int userId, const std::string& dataName);

    /// Each pushed key replaces the stored one; unit records go by instance id, and grid keys inside their location.
    /// Throws `WrongShape` for data of another shape, and over a limit; the caller's transaction then undoes it.
    void Merge(int userId, const Value::Map& pushedModels);

private:
    /// Returns how many values the model then has.
    std::int64_t MergeModel(int userId, const std::string& dataName, const Value::Map& pushed);
    void CheckStoredBytes(int userId);

    Database& _database;
    const Budget& _budget;
    Profiles& _profiles;
};

/// How many numbers, texts, lists and maps a JSON text has at most, by its marks alone. Maps of thousands of members
/// count for more: somebody may have chosen their names so that they take long to read.
std::int64_t CountValues(std::string_view json);

}  // namespace Ombrel::Server
