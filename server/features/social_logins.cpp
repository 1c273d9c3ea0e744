// The test service that stands for social networks, and the choice between two towns that are tied to one login.
//
// An identity is one of a few made-up people together with a secret word; it comes to be at its first sign-in. A town
// is shown or handed over only for an id whose token the caller holds.
#include "kit/base/records/json.h"
#include "server/secrets.h"
#include "server/server_feature.h"

namespace Ombrel::Server {
namespace {

constexpr std::array IdNames{"FacebookId", "GoogleId", "AppleId", "GameCenterId"};
constexpr std::array People{"Ann", "Bo", "Cleo", "Dov"};
constexpr std::size_t ShortestWord = 4;
constexpr int MostTokensOfAnIdentity = 16;

struct Identity {
    std::string Id;
    std::string IdName;
    std::string Name;
};

void MakeTables(Database& database) {
    database.Query("CREATE TABLE IF NOT EXISTS identity_salt (salt TEXT NOT NULL)");
    database.Query("INSERT INTO identity_salt SELECT ? WHERE NOT EXISTS (SELECT * FROM identity_salt)", {NewSecret()});
    database.Query(R"(CREATE TABLE IF NOT EXISTS identities (
        id TEXT PRIMARY KEY,
        id_name TEXT NOT NULL,
        name TEXT NOT NULL,
        digest TEXT NOT NULL UNIQUE))");
    database.Query(R"(CREATE TABLE IF NOT EXISTS identity_tokens (
        digest TEXT NOT NULL UNIQUE,
        identity TEXT NOT NULL REFERENCES identities))");
    // A player can push any social id. Only here stands which accounts have proven theirs.
    database.Query(R"(CREATE TABLE IF NOT EXISTS proven_identities (
        identity TEXT NOT NULL REFERENCES identities,
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        PRIMARY KEY (identity, account)))");
    // The answers to "Which town?". Each holds until that device signs out.
    database.Query(R"(CREATE TABLE IF NOT EXISTS town_choices (
        token TEXT NOT NULL REFERENCES identity_tokens (digest) ON DELETE CASCADE,
        chosen INTEGER NOT NULL,
        other INTEGER NOT NULL,
        PRIMARY KEY (token, chosen, other)))");
}

// ---- The identity service

/// Sixteen digits, by which clients tell such an id from the name of an avatar.
std::string NewIdentityId() {
    constexpr std::int64_t Least = 1'000'000'000'000'000;
    return std::to_string(Least + std::stoll(NewSecret().substr(0, 15), nullptr, 16) % (9 * Least));
}

std::optional<Identity> HolderOf(Api& api, const std::string& token) {
    const std::string digest = DigestOf(token);
    const auto rows = api.Storage().Query(
        "SELECT id, id_name, name FROM identities JOIN identity_tokens AS t ON identity = id WHERE t.digest = ?",
        {digest});
    if (rows.empty()) return std::nullopt;
    // Where an identity has too many tokens, the one that was used last goes last.
    api.Storage().Query(
        "UPDATE identity_tokens SET rowid = (SELECT max(rowid) FROM identity_tokens) + 1"
        " WHERE digest = ?1 AND rowid < (SELECT max(rowid) FROM identity_tokens WHERE identity = ?2)",
        {digest, rows[0][0]});
    return Identity{rows[0][0].AsText(), rows[0][1].AsText(), rows[0][2].AsText()};
}

Value::Map Describe(const Identity& identity) {
    return {{"id", identity.Id}, {"name", identity.Name}, {"picture", "identity/" + identity.Id + "/picture"}};
}

std::string IssueToken(Database& database, const std::string& id) {
    const std::string token = NewSecret();
    database.Query("INSERT INTO identity_tokens VALUES (?, ?)", {DigestOf(token), id});
    database.Query(
        "DELETE FROM identity_tokens WHERE rowid IN"
        " (SELECT rowid FROM identity_tokens WHERE identity = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?)",
        {id, MostTokensOfAnIdentity});
    return token;
}

/// Makes who tries many words wait longer before each further one. All who may begin to play at an address within a day
/// can choose theirs at once.
class WordGuesses {
public:
    explicit WordGuesses(const Budget& budget) : _budget(budget) {}

    bool MayTry(const std::string& address, std::int64_t now) const {
        const auto known = _misses.find(address);
        return known == _misses.end() || now < known->second.Time ||
               now >= known->second.Time + WaitAfter(known->second.Count);
    }

    void AddMiss(const std::string& address, std::int64_t now) {
        std::erase_if(_misses, [now](const auto& entry) { return entry.second.Time + LongestMemory < now; });
        Misses& misses = _misses[address];
        misses = {misses.Count + 1, now};
    }

private:
    static constexpr std::int64_t LongestWait = 60 * 60;
    static constexpr std::int64_t LongestMemory = 24 * LongestWait;

    struct Misses {
        int Count = 0;
        std::int64_t Time = 0;
    };

    std::int64_t WaitAfter(int misses) const {
        const int further = misses - _budget.NewAccounts;
        return further < 0 ? 0 : std::min(std::int64_t{1} << std::min(further, 30), LongestWait);
    }

    const Budget& _budget;
    std::map<std::string, Misses> _misses;
};

/// The identity's id; null when nobody has chosen this word.
Value FindIdentity(Database& database, const std::string& digest) {
    return database.QueryOne("SELECT id FROM identities WHERE digest = ?", {digest});
}

// A member "isNew" tells whether the player believes to be the first with this word. Earlier clients do not know.
Reply SignIn(Api& api, const Call& call, WordGuesses& guesses) {
    const auto idName = call.Member<std::string>("idName");
    const auto name = call.Member<std::string>("name");
    const auto word = call.Member<std::string>("word");
    if (!std::ranges::count(IdNames, idName) || !std::ranges::count(People, name) || word.size() < ShortestWord)
        return Refusal(400, "There is no such account");
    if (!guesses.MayTry(call.Address, api.Now())) return Refusal(429, "Too many words were tried");

    Database& database = api.Storage();
    const std::string salt = database.QueryOne("SELECT salt FROM identity_salt").AsText();
    const std::string digest = SlowDigestOf(word, salt + idName + name);
    const auto isNew = call.Member<std::optional<bool>>("isNew");
    Value id = FindIdentity(database, digest);
    if (!id.IsNull() && isNew == true) return Refusal(409, "This account is taken");
    if (id.IsNull()) {
        // To somebody who guesses, each word that nobody has chosen is a miss.
        guesses.AddMiss(call.Address, api.Now());
        if (isNew == false) return Refusal(401, "There is no such account");
        id = NewIdentityId();
        database.Query("INSERT INTO identities VALUES (?, ?, ?, ?)", {id, idName, name, digest});
    }

    Value::Map reply = Describe({id.AsText(), idName, name});
    reply.Set("token", IssueToken(database, id.AsText()));
    return JsonReply(reply);
}

Reply WhoAmI(Api& api, const Call& call) {
    const std::optional<Identity> identity = HolderOf(api, call.SocialToken);
    return identity ? JsonReply(Describe(*identity)) : Refusal(401, "This token is not valid", "isRevoked");
}

Reply SignOut(Api& api, const Call& call) {
    api.Storage().Query("DELETE FROM identity_tokens WHERE digest = ?", {DigestOf(call.SocialToken)});
    return JsonReply({});
}

Reply Picture(Api& api, std::string_view rest) {
    const std::vector<std::string> steps = Split(rest, '/');
    if (steps.size() != 2 || steps[1] != "picture") return {404, ""};
    const Value name = api.Storage().QueryOne("SELECT name FROM identities WHERE id = ?", {steps[0]});
    if (name.IsNull()) return {404, ""};
    Result<std::string> png = api.Content().Read(Format("BigSprites/people/{0}.png", name.AsText()));
    return png ? Reply{200, std::move(*png), "image/png"} : Reply{404, ""};
}

// ---- The towns that are tied to an identity

bool HoldsId(Api& api, const Identity& identity, int account) {
    return api.States().Model(account, "player")[identity.IdName] == Value(identity.Id);
}

/// The accounts that have proven this identity and still hold its id. It belongs to the first, until the player chooses
/// another. One that was left goes back to whoever had signed in there. He gets it after his others, but first of all
/// where he finds the town for which it was left: that is his own device, back from somebody else.
std::vector<int> TownsOf(Api& api, const Identity& identity, int caller) {
    std::vector<int> accounts;
    for (const Database::Row& row :
         api.Storage().Query("SELECT account, left_for IS NOT NULL AS is_left FROM proven_identities AS proven"
                             " JOIN accounts ON id = account WHERE identity = ? AND replaced_by IS NULL"
                             " ORDER BY left_for IS NOT ?, is_left, proven.rowid",
                             {identity.Id, caller})) {
        const auto account = static_cast<int>(row[0].AsInteger());
        if (row[1] == Value(1) || HoldsId(api, identity, account)) accounts.push_back(account);
    }
    return accounts;
}

void Disprove(Api& api, const Identity& identity, int account) {
    api.Storage().Query("DELETE FROM proven_identities WHERE identity = ? AND account = ?", {identity.Id, account});
}

void NoteProven(Api& api, const Identity& identity, int account) {
    // One that has given the id back meanwhile goes last again.
    if (!HoldsId(api, identity, account)) Disprove(api, identity, account);
    api.Storage().Query("INSERT OR IGNORE INTO proven_identities VALUES (?, ?)", {identity.Id, account});
}

/// Whether the player has chosen the caller's town on this device, and not that one.
bool HasChosen(Api& api, const Call& call, int other) {
    return !api.Storage()
                .Query("SELECT 1 FROM town_choices WHERE token = ? AND chosen = ? AND other = ?",
                       {DigestOf(call.SocialToken), call.Caller, other})
                .empty();
}

// An id without its token reads as one that has no town: a refusal would make the client log in and ask for ever.
Reply Progress(Api& api, const Call& call) {
    const std::optional<Identity> identity = HolderOf(api, call.SocialToken);
    if (!identity || call.Member<std::string>(identity->IdName) != identity->Id) return JsonReply({});

    const std::vector<int> towns = TownsOf(api, *identity, call.Caller);
    if (towns.empty() || HasChosen(api, call, towns.front())) {
        NoteProven(api, *identity, call.Caller);
        return JsonReply({});
    }
    // Whoever has not yet chosen on a second device must not be asked at home: there, the new town looks like a copy.
    if (towns.front() == call.Caller) return JsonReply({});
    // The id is his once he has chosen. He may as well sign out again, and his town is then offered to nobody.
    Disprove(api, *identity, call.Caller);
    return JsonReply({{"profile", api.AllProfiles().Read(towns.front())},
                      {"stock", Value::Map{{"Items", api.States().Model(towns.front(), "stock")["Items"]}}}});
}

/// Leaves it as if that player had signed out there. Somebody else may have signed in since.
void Untie(Api& api, const Identity& identity, int account) {
    const std::string service = identity.IdName.substr(0, identity.IdName.size() - std::string_view("Id").size());
    if (HoldsId(api, identity, account))
        api.States().Merge(account, {{"player", Value::Map{{identity.IdName, nullptr}, {service + "Logged", false}}}});
}

Reply ReplaceProgress(Api& api, const Call& call) {
    const int oldUserId = call.Member<int>("oldUserId");
    const int newUserId = call.Member<int>("newUserId");
    if (oldUserId == newUserId) return Refusal(400, "Nothing to replace");

    const std::optional<Identity> identity = HolderOf(api, call.SocialToken);
    const bool isProven = identity && identity->Id == call.Member<std::string>("externalId") &&
                          EqualsIgnoringCase(identity->IdName, call.Member<std::string>("externalIdType"));
    // The caller is one of the two; the other is the identity's. One that is given up was so until this very call a
    // moment ago, but such an answer must never open it later: it may be somebody else's by then.
    const bool isMove = call.Caller == oldUserId;
    const int other = isMove ? newUserId : oldUserId;
    if (!isProven || !(isMove || call.Caller == newUserId) ||
        !(std::ranges::count(TownsOf(api, *identity, call.Caller), other) || (!isMove && HasChosen(api, call, other))))
        return Refusal(403, "This is not your account", "isUntied");

    Database& database = api.Storage();
    database.Query("INSERT OR IGNORE INTO town_choices VALUES (?, ?, ?)",
                   {DigestOf(call.SocialToken), newUserId, oldUserId});
    // The identity's other towns come after this one.
    database.Query(
        "REPLACE INTO proven_identities (rowid, identity, account) SELECT min(rowid) - 1, ?, ? FROM proven_identities",
        {identity->Id, newUserId});
    Untie(api, *identity, oldUserId);
    api.States().Merge(newUserId, {{"player", Value::Map{{identity->IdName, identity->Id}}}});

    // The towns may be two people's, as after a laptop was lent. So the choice moves this device alone, and each of the
    // others is asked for itself.
    if (!isMove) return JsonReply({{"uid", newUserId}, {"hash", ""}, {"password", ""}});
    Disprove(api, *identity, oldUserId);
    const bool isAnothers = !database.Query("SELECT 1 FROM proven_identities WHERE account = ?", {oldUserId}).empty();
    Accounts& accounts = api.AllAccounts();
    const Credentials kept = isAnothers || accounts.IsShared(oldUserId) ? accounts.Leave(oldUserId, newUserId)
                                                                        : accounts.Replace(oldUserId, newUserId);
    return JsonReply({{"uid", kept.UserId}, {"hash", kept.Hash}, {"password", kept.Password}});
}

class SocialLogins : public ServerFeature {
    void Install(Api& api) override {
        MakeTables(api.Storage());
        if (api.Options().HasTestLogins) InstallIdentityService(api);
        api.On("POST", "/syncer/progress", Progress);
        api.On("PATCH", "/syncer/replace-user-progress", ReplaceProgress, Access::PlayerEvenIfGivenUp);
    }

    void InstallIdentityService(Api& api) {
        _guesses.emplace(api.Options().Limits);
        const auto signIn = [this](Api& server, const Call& call) { return SignIn(server, call, *_guesses); };
        api.On("POST", "/identity/login", signIn, Access::Anyone);
        api.On("GET", "/identity/me", WhoAmI, Access::Anyone);
        api.On("POST", "/identity/logout", SignOut, Access::Anyone);
        api.OnFiles("/identity/", Picture);
    }

    std::optional<WordGuesses> _guesses;
};
REGISTER_TYPE(ServerFeature, SocialLogins, "social logins")

}  // namespace
}  // namespace Ombrel::Server
