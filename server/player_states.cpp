/*
 * Keeps what accounts push as one JSON text for each account and model name, and merges later
 * pushes into it. Merge goes through a push model by model: the stored one is read, joined with
 * the pushed keys and written back whole, and "player" also renews the profile. The limits on
 * stored bytes are checked after all that, on what the tables then hold. A push that is refused
 * has thus already written, so Merge needs a transaction around it that the caller rolls back on
 * an exception.
 */
#include "server/player_states.h"

#include "kit/base/records/json.h"
#include "server/budget.h"
#include "server/database.h"
#include "server/profiles.h"
#include "server/wrong_shape.h"

namespace Ombrel::Server {
namespace {

// Keys that were not pushed stay. A stored value that is no map, such as the null of a new
// location, gives way to an empty one first.
void MergeKeys(Value& stored, const Value& pushed) {
    if (!stored.IsMap()) stored = Value::Map();
    for (const auto& [key, value] : Expect(pushed, ValueKind::Map).AsMap()) stored.AsMap().Set(key, value);
}

// Joins two lists by "InstanceId". With 5 and 7 stored, a push of 7 and 9 gives 5, the new 7 and
// 9: a known unit keeps its place and new ones go to the end. Null leaves the stored list alone.
void MergeUnits(Value& stored, const Value& pushed) {
    if (pushed.IsNull()) return;
    Value::List units;
    // A tree: in a table of hashes, ids that were chosen to collide would stop the server for a minute.
    std::map<std::int64_t, std::size_t> places;
    const auto set = [&](const Value& unit) {
        // Gives the place that the id already has, or else the next free one, which equals the
        // size and so tells that the list must grow.
        const std::size_t place =
            places.try_emplace(Expect(unit["InstanceId"], ValueKind::Integer).AsInteger(), units.size()).first->second;
        if (place == units.size()) units.emplace_back();
        units[place] = unit;
    };
    // The stored units go first, so that pushed ones overwrite them. Of two pushed with the same
    // id, the later one stays.
    if (stored.IsList()) std::ranges::for_each(stored.AsList(), set);
    std::ranges::for_each(Expect(pushed, ValueKind::List).AsList(), set);
    // Only now, since the mark of a deleted unit must first take the place of the stored unit.
    std::erase_if(units, [](const Value& unit) { return unit["Deleted"] == Value(true); });
    stored = std::move(units);
}

/// Units whose ids have changed since the first version, as they stand in the models' JSON texts.
constexpr std::pair<std::string_view, std::string_view> RenamedUnits[] = {
    {R"("s_museum")", R"("museum")"}, {R"("c_snack_bar")", R"("eatery")"}, {R"("c_kitchen")", R"("field_kitchen")"}};

/// To read one value takes as long as so many steps through a table of hashes.
constexpr std::int64_t StepsOfAValue = 250;

/// Those that it takes to read a map of which all names were chosen to collide.
std::int64_t StepsAmongNames(std::int64_t members) { return members * members / 2; }

}  // namespace

// `profiles` must be constructed first, because its table is read here.
PlayerStates::PlayerStates(Database& database, const Budget& budget, Profiles& profiles)
    : _database(database), _budget(budget), _profiles(profiles) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS models (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        name TEXT NOT NULL,
        json TEXT NOT NULL,
        PRIMARY KEY (account, name)))");

    // Files of earlier versions lack the profiles.
    for (const Database::Row& row : _database.Query(
             "SELECT account FROM models WHERE name = 'player' AND account NOT IN (SELECT account FROM profiles)")) {
        const auto userId = static_cast<int>(row[0].AsInteger());
        _profiles.Write(userId, Model(userId, "player"));
    }
    // The quotes in the patterns keep longer ids that merely contain a former one unchanged. Once
    // renamed, a text no longer matches, so running this at each start does no harm.
    for (const auto& [former, id] : RenamedUnits)
        _database.Query(
            "UPDATE models SET json = replace(json, ?1, ?2) WHERE name IN ('units', 'stockunit') AND instr(json, ?1)",
            {former, id});
}

// The stored texts are joined without parsing them. A size above 1 means that a member stands
// behind the brace, so a comma is due.
std::string PlayerStates::AllAsJson(int userId) {
    std::string all = "{";
    for (const Database::Row& model :
         _database.Query("SELECT name, json FROM models WHERE account = ? ORDER BY name", {userId})) {
        if (all.size() > 1) all += ',';
        all += ToJson(model[0]) + ':' + model[1].AsText();
    }
    return all + '}';
}

Value PlayerStates::Model(int userId, const std::string& dataName) {
    const Value json = _database.QueryOne("SELECT json FROM models WHERE account = ? AND name = ?", {userId, dataName});
    if (json.IsNull()) return Value::Map();
    Result<Value> model = ParseJson(json.AsText(), dataName);
    // Taking a broken text for an empty model would let the next push overwrite it; the exception
    // comes before MergeModel writes.
    if (!model) throw std::runtime_error(model.error());
    return std::move(*model);
}

void PlayerStates::Merge(int userId, const Value::Map& pushedModels) {
    std::int64_t values = 0;
    for (const auto& [dataName, pushed] : pushedModels) {
        if (dataName.size() > LongestDataName) throw WrongShape("A model's name is too long");
        // An empty model must never be stored: pulled, it would reset a new player to level 0.
        const Value::Map& model = Expect(pushed, ValueKind::Map).AsMap();
        if (!model.empty()) values += MergeModel(userId, dataName, model);
        // Checked after each model, so that an oversized push stops early. The sum counts the
        // merged models as a whole, and not just the pushed keys.
        if (values > _budget.ValuesOfPush) throw WrongShape("The models hold too many values");
    }
    CheckStoredBytes(userId);
}

std::int64_t PlayerStates::MergeModel(int userId, const std::string& dataName, const Value::Map& pushed) {
    Value model = Model(userId, dataName);
    for (const auto& [key, value] : pushed) {
        // A key that is not there yet is made as null, which the merge functions can take.
        Value& stored = model.AsMap()[key];
        if (dataName == "units" && key == "Units")
            MergeUnits(stored, value);
        else if (dataName == "grid")
            MergeKeys(stored, value);
        else
            stored = value;
    }
    const std::string json = ToJson(model);
    _database.Query("INSERT INTO models VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET json = excluded.json",
                    {userId, dataName, json});
    // The profile is written from the merged model, because a push may bring only some of its
    // keys.
    if (dataName == "player") _profiles.Write(userId, model);
    return CountValues(json);
}

void PlayerStates::CheckStoredBytes(int userId) {
    // length() of a text counts letters; as a blob it counts bytes. Without rows sum() is null,
    // hence the coalesce.
    const Database::Row own = _database.Query(
        "SELECT count(*), coalesce(sum(length(CAST(json AS BLOB))), 0) FROM models WHERE account = ?", {userId})[0];
    const std::int64_t bytes = own[1].AsInteger();
    if (std::cmp_greater(own[0].AsInteger(), MostModels) || bytes > Megabytes(_budget.StoredMegabytes))
        throw WrongShape("The account holds too much");

    // Written before the sum below, which has to include this push, and kept so that the sum need
    // not measure the models of other accounts.
    _database.Query("UPDATE accounts SET stored_bytes = ? WHERE id = ?", {bytes, userId});
    const Database::Row all = _database.Query(
        "SELECT count(*), coalesce(sum(stored_bytes), 0) FROM accounts WHERE stored_bytes > 0 AND address != ''"
        " AND address = (SELECT address FROM accounts WHERE id = ?)",
        {userId})[0];
    // Who takes no more than an equal share goes on, whatever the others there have stored.
    const std::int64_t most = Megabytes(_budget.StoredMegabytesOfAddress);
    // Compares with an equal share without dividing. With 64 MB and 20 accounts that store
    // something, 3 MB passes, as 60 is not above 64, while 3.5 MB makes 70 and is refused.
    if (all[1].AsInteger() > most && bytes * all[0].AsInteger() > most)
        throw WrongShape("The accounts of this address hold too much");
}

// Starts at 1 and adds one for each opening bracket and comma outside of texts. {"a":[1,2],"b":3}
// has two brackets and two commas, which gives 5: the map, the list and three numbers. An empty
// list or map counts one too many.
std::int64_t CountValues(std::string_view json) {
    std::int64_t count = 1;
    std::vector<int> members;
    bool isInText = false;
    for (std::size_t index = 0; index < json.size(); ++index) {
        const char letter = json[index];
        if (letter == '"') isInText = !isInText;
        // Skips the escaped letter, so that \" does not end the text.
        if (isInText && letter == '\\') ++index;
        if (isInText) continue;

        const bool begins = letter == '[' || letter == '{';
        if (begins || letter == ',') ++count;
        if (begins) members.push_back(1);
        // Outside of all brackets there is nothing to count members for, and back() or pop_back()
        // on an empty vector would be undefined.
        if (members.empty()) continue;
        if (letter == ',') ++members.back();
        // A map of 22 members adds nothing, as 242 / 250 is 0; one of 5,000 adds 50,000.
        if (letter == '}') count += StepsAmongNames(members.back()) / StepsOfAValue;
        if (letter == ']' || letter == '}') members.pop_back();
    }
    return count;
}

}  // namespace Ombrel::Server
