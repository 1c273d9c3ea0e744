#include "server/player_states.h"

#include "kit/base/records/json.h"
#include "server/database.h"

namespace Ombrel::Server {
namespace {

void MergeKeys(Value& stored, const Value& pushed) {
    if (!stored.IsMap()) stored = Value::Map();
    for (const auto& [key, value] : pushed.AsMap()) stored.AsMap().Set(key, value);
}

void MergeUnits(Value& stored, const Value& pushed) {
    if (pushed.IsNull()) return;
    OrderedMap<std::int64_t, Value> units;
    if (stored.IsList())
        for (const Value& unit : stored.AsList()) units.Set(unit["InstanceId"].AsInteger(), unit);
    for (const Value& unit : pushed.AsList()) units.Set(unit["InstanceId"].AsInteger(), unit);
    units.RemoveIf([](const auto& entry) { return entry.second["Deleted"] == Value(true); });
    stored = units.Values();
}

}  // namespace

PlayerStates::PlayerStates(Database& database) : _database(database) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS models (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        name TEXT NOT NULL,
        json TEXT NOT NULL,
        PRIMARY KEY (account, name)))");
}

std::string PlayerStates::AllAsJson(int userId) {
    return _database.QueryOne("SELECT json_group_object(name, json(json)) FROM models WHERE account = ?", {userId})
        .AsText();
}

Value PlayerStates::Model(int userId, const std::string& dataName) {
    const Value json = _database.QueryOne("SELECT json FROM models WHERE account = ? AND name = ?", {userId, dataName});
    if (json.IsNull()) return Value::Map();
    Result<Value> model = ParseJson(json.AsText(), dataName);
    if (!model) throw std::runtime_error(model.error());
    return std::move(*model);
}

void PlayerStates::Merge(int userId, const std::string& dataName, const Value::Map& pushed) {
    if (dataName.size() > LongestDataName) throw std::logic_error("A model's name is too long");

    // An empty model must never be stored: pulled, it would reset a new player to level 0.
    if (pushed.empty()) return;

    Value model = Model(userId, dataName);
    for (const auto& [key, value] : pushed) {
        Value& stored = model.AsMap()[key];
        if (dataName == "units" && key == "Units")
            MergeUnits(stored, value);
        else if (dataName == "grid")
            MergeKeys(stored, value);
        else
            stored = value;
    }
    _database.Query("INSERT INTO models VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET json = excluded.json",
                    {userId, dataName, ToJson(model)});
    CheckLimits(userId);
}

void PlayerStates::CheckLimits(int userId) {
    const Database::Row used =
        _database.Query("SELECT count(*), sum(length(CAST(json AS BLOB))) FROM models WHERE account = ?", {userId})[0];
    if (std::cmp_greater(used[0].AsInteger(), MostModels) || used[1].AsInteger() > MostBytes)
        throw std::logic_error("The account holds too much");
}

std::vector<int> PlayerStates::NewestOthers(int userId, int most) {
    std::vector<int> others;
    for (const Database::Row& row : _database.Query(
             "SELECT account FROM models WHERE name = 'player' AND account != ? ORDER BY account DESC LIMIT ?",
             {userId, most}))
        others.push_back(static_cast<int>(row[0].AsInteger()));
    return others;
}

}  // namespace Ombrel::Server
