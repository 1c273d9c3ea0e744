/*
 * Keeps accounts and the digests of their passwords in the database, and the tokens of logged-in
 * clients in memory. A client registers or logs in with a password, and later calls are traced to
 * an account through a token, which also carries the id of the game that it was issued for.
 * Whether a token still counts is decided anew at each look-up, from the account's row, so a
 * change of game or a replacement takes effect without touching the tokens. Accounts that were
 * given up point straight at their successor, and several methods rely on that link being one step
 * long.
 */
#include "server/accounts.h"

#include "server/budget.h"
#include "server/database.h"
#include "server/secrets.h"

namespace Ombrel::Server {
namespace {

constexpr std::size_t MostTokensOfAnAccount = 16;
constexpr int MostPasswordsOfAnAccount = 200;
constexpr int MostDeletedPasswords = 100'000;
constexpr std::int64_t SecondsInDay = 24 * 60 * 60;
// A letter's place is its value, and O and Z are left out. Another order or length would change
// the meaning of friend codes that players have already passed on.
constexpr std::string_view Digits = "0123456789ABCDEFGHIJKLMNPQRSTUVWXY";

}  // namespace

Accounts::Accounts(Database& database, const Budget& budget) : _database(database), _budget(budget) {
    // Ids are never used twice: other players may still know a deleted one.
    _database.Query(R"(CREATE TABLE IF NOT EXISTS accounts (
        id INTEGER PRIMARY KEY AUTOINCREMENT,
        device TEXT NOT NULL,
        is_played INTEGER NOT NULL DEFAULT 0,
        replaced_by INTEGER REFERENCES accounts ON DELETE SET NULL))");
    _database.Query("CREATE INDEX IF NOT EXISTS accounts_by_device ON accounts (device)");
    _database.Query(R"(CREATE TABLE IF NOT EXISTS passwords (
        account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
        digest TEXT NOT NULL,
        PRIMARY KEY (account, digest)))");

    // Files of earlier versions lack these.
    if (_database.Query("SELECT 1 FROM pragma_table_info('accounts') WHERE name = 'address'").empty())
        _database.InTransaction([&] {
            // Only the address is looked for above, so both columns must come together. Were the
            // first one kept without the second, the next start would take the file as complete.
            _database.Query("ALTER TABLE accounts ADD COLUMN address TEXT NOT NULL DEFAULT ''");
            _database.Query("ALTER TABLE accounts ADD COLUMN stored_bytes INTEGER NOT NULL DEFAULT 0");
        });
    // Nothing here reads this one. The version before would add all three where it is missing.
    if (_database.Query("SELECT 1 FROM pragma_table_info('accounts') WHERE name = 'made_at'").empty())
        _database.Query("ALTER TABLE accounts ADD COLUMN made_at INTEGER NOT NULL DEFAULT 0");
    if (_database.Query("SELECT 1 FROM pragma_table_info('accounts') WHERE name = 'game'").empty())
        _database.Query("ALTER TABLE accounts ADD COLUMN game TEXT");
    if (_database.Query("SELECT 1 FROM pragma_table_info('accounts') WHERE name = 'is_shared'").empty())
        _database.Query("ALTER TABLE accounts ADD COLUMN is_shared INTEGER NOT NULL DEFAULT 0");
    if (_database.Query("SELECT 1 FROM pragma_table_info('accounts') WHERE name = 'left_for'").empty())
        _database.Query("ALTER TABLE accounts ADD COLUMN left_for INTEGER");
    // Has to follow the steps above, since in an older file the address column does not exist
    // until then.
    _database.Query("CREATE INDEX IF NOT EXISTS accounts_by_address ON accounts (address)");
    // Of the last day, and also of accounts that were deleted since.
    _database.Query("CREATE TABLE IF NOT EXISTS registrations (address TEXT NOT NULL, made_at INTEGER NOT NULL)");
    // They say nothing about whom they belonged to, but let the player's other devices hear of it.
    _database.Query("CREATE TABLE IF NOT EXISTS deleted_passwords (digest TEXT PRIMARY KEY)");
}

// Registrations older than a day are dropped before counting, so the limit holds for the last 24
// hours and not for a calendar day. With NewAccounts at 3, a fourth new account within that time
// is refused, while getting an unplayed one again costs nothing. Without an address there is no
// limit.
std::optional<Credentials> Accounts::Register(const std::string& deviceId, const std::string& address,
                                              std::int64_t now) {
    const std::string device = DigestOf(deviceId);
    // Devices that send no id would all share one digest, and get each other's accounts, if they
    // were looked up.
    Value id = deviceId.empty() ? Value() : FindUnplayed(device);
    if (id.IsNull()) {
        _database.Query("DELETE FROM registrations WHERE made_at <= ?", {now - SecondsInDay});
        const Value today = _database.QueryOne("SELECT count(*) FROM registrations WHERE address = ?", {address});
        if (!address.empty() && today.AsInteger() >= _budget.NewAccounts) return std::nullopt;
        _database.Query("INSERT INTO registrations VALUES (?, ?)", {address, now});
        id = _database.QueryOne("INSERT INTO accounts (device, address) VALUES (?, ?) RETURNING id", {device, address});
    }
    return AddPassword(static_cast<int>(id.AsInteger()));
}

// Picks the newest account first and only then asks whether it was played. If a device has account
// 5, unplayed, and 8, played, the result is null and not 5.
Value Accounts::FindUnplayed(const std::string& device) {
    return _database.QueryOne(
        "SELECT id FROM accounts WHERE id = (SELECT max(id) FROM accounts WHERE device = ?) AND NOT is_played",
        {device});
}

// The password is also stored for the account that is returned. If 7 was replaced by 9, logging in
// to 7 yields 9, and from then on the same password opens 9 directly. As account and digest form
// the key, REPLACE moves an existing row to the highest rowid and adds no duplicate.
std::optional<Credentials> Accounts::LogIn(int userId, const std::string& password) {
    const Value played = _database.QueryOne(
        "SELECT coalesce(replaced_by, id) FROM accounts JOIN passwords ON account = id WHERE id = ? AND digest = ?",
        {userId, DigestOf(password)});
    if (played.IsNull()) return std::nullopt;
    const auto playedId = static_cast<int>(played.AsInteger());
    // Where an account has too many passwords, the one that was used last goes last.
    _database.Query("REPLACE INTO passwords (rowid, account, digest) SELECT max(rowid) + 1, ?, ? FROM passwords",
                    {playedId, DigestOf(password)});
    _database.Query("UPDATE accounts SET left_for = NULL WHERE id = ?", {playedId});
    return Credentials{playedId, password, FriendCode(playedId)};
}

bool Accounts::WasDeleted(const std::string& password) const {
    return !_database.Query("SELECT 1 FROM deleted_passwords WHERE digest = ?", {DigestOf(password)}).empty();
}

// A town without a game goes to whoever asks. If game "a" holds it, "b" is refused while merely
// running, but takes it over when it has just started, and then "a" is refused. After EndAllGames
// a starting game gets TakenFromAnother as well, because the column is not null.
Accounts::Turn Accounts::TakeTurn(int userId, const std::string& game, bool isStart) {
    const Value playing = _database.QueryOne("SELECT game FROM accounts WHERE id = ?", {userId});
    if (playing == Value(game)) return Turn::Granted;
    if (!isStart && !playing.IsNull()) return Turn::Refused;
    _database.Query("UPDATE accounts SET game = ? WHERE id = ?", {game, userId});
    return playing.IsNull() ? Turn::Granted : Turn::TakenFromAnother;
}

// No game has that id, and only one that has just started takes a town over from another.
void Accounts::EndAllGames() { _database.Query("UPDATE accounts SET game = 'none'"); }

// The game comes first and the secret last, which is what lets GameOf cut them apart. A
// seventeenth token pushes out the account's oldest, so that client has to log in again.
std::string Accounts::IssueToken(int userId, const std::string& game) {
    std::deque<std::string>& tokens = _tokens[userId];
    if (tokens.size() == MostTokensOfAnAccount) {
        _owners.erase(tokens.front());
        tokens.pop_front();
    }
    _owners[tokens.emplace_back(game + NewSecret())] = userId;
    return tokens.back();
}

// Cuts the secret's fixed length off the end, so the game's id may have any length. The min keeps
// the subtraction from wrapping around when a token is shorter than a secret, which then gives an
// empty id.
std::string Accounts::GameOf(const std::string& token) {
    return token.substr(0, token.size() - std::min(token.size(), LengthOfSecret));
}

// An account whose game is still null accepts its tokens whatever game they carry. Otherwise the
// two must be equal, so a takeover silences the earlier game's tokens without removing them.
std::optional<int> Accounts::OwnerOf(const std::string& token) const {
    const auto found = _owners.find(token);
    if (found == _owners.end()) return std::nullopt;
    const bool isPlaying =
        !_database
             .Query("SELECT 1 FROM accounts WHERE id = ?1 AND replaced_by IS NULL AND coalesce(game, ?2) = ?2",
                    {found->second, GameOf(token)})
             .empty();
    return isPlaying ? std::optional(found->second) : std::nullopt;
}

bool Accounts::Exists(int userId) const {
    return !_database.Query("SELECT 1 FROM accounts WHERE id = ? AND replaced_by IS NULL", {userId}).empty();
}

bool Accounts::IsKnown(int userId) const {
    return !_database.Query("SELECT 1 FROM accounts WHERE id = ?", {userId}).empty();
}

std::optional<int> Accounts::IssuedTo(const std::string& token) const {
    const auto found = _owners.find(token);
    return found == _owners.end() ? std::nullopt : std::optional(found->second);
}

// The token stays in its account's queue and still counts towards the limit there. Only _owners
// decides whether it is known, and erasing it there again later does no harm.
void Accounts::RevokeToken(const std::string& token) { _owners.erase(token); }

void Accounts::RevokeAllTokens() {
    _owners.clear();
    _tokens.clear();
}

void Accounts::MarkPlayed(int userId) {
    _database.Query("UPDATE accounts SET is_played = 1 WHERE id = ? AND NOT is_played", {userId});
}

Credentials Accounts::Replace(int oldUserId, int newUserId) {
    // On a repeated call the old account is already replaced, so the event is not raised twice.
    if (Exists(oldUserId)) Leaving.Fire(oldUserId);
    // Also redirects accounts that were given up for the old one, as LogIn follows a single link.
    // If 3 leads to 5 and 5 is replaced by 9, both 3 and 5 then lead to 9. The nullif keeps 9 from
    // pointing at itself, and is_played keeps Register from handing any of them out again.
    _database.Query(
        "UPDATE accounts SET replaced_by = nullif(?2, id), is_played = 1 WHERE id IN (?1, ?2) OR replaced_by = ?1",
        {oldUserId, newUserId});
    return AddPassword(newUserId);
}

bool Accounts::IsShared(int userId) {
    return !_database.Query("SELECT 1 FROM accounts WHERE replaced_by = ?1 OR (id = ?1 AND is_shared)", {userId})
                .empty();
}

Credentials Accounts::Leave(int oldUserId, int newUserId) {
    _database.Query("UPDATE accounts SET left_for = ? WHERE id = ?", {newUserId, oldUserId});
    // Leave sets no replaced_by, so IsShared could not tell without this mark.
    _database.Query("UPDATE accounts SET is_shared = 1 WHERE id = ?", {newUserId});
    return AddPassword(newUserId);
}

// Accounts given up for this one go first: once its row is gone, ON DELETE SET NULL would turn
// them back into accounts of their own. The inner calls pass no token, so all tokens of those
// accounts are forgotten.
void Accounts::Delete(int userId, const std::string& token) {
    for (const Database::Row& givenUp : _database.Query("SELECT id FROM accounts WHERE replaced_by = ?", {userId}))
        Delete(static_cast<int>(givenUp[0].AsInteger()));
    Leaving.Fire(userId);
    // Must come before the account is deleted, since its passwords go with it.
    _database.Query("INSERT OR IGNORE INTO deleted_passwords SELECT digest FROM passwords WHERE account = ?", {userId});
    // Keeps the newest by rowid: when the highest is 100,005, rows 1 to 5 go.
    _database.Query("DELETE FROM deleted_passwords WHERE rowid <= (SELECT max(rowid) FROM deleted_passwords) - ?",
                    {MostDeletedPasswords});
    _database.Query("DELETE FROM accounts WHERE id = ?", {userId});
    for (const std::string& known : _tokens[userId])
        if (known != token) _owners.erase(known);
    _tokens.erase(userId);
}

// The only moment at which the plain password exists here. The OFFSET skips the newest 200, so a
// 201st removes the one with the lowest rowid, and LogIn raises the rowid of each password that is
// used.
Credentials Accounts::AddPassword(int userId) {
    Credentials credentials{userId, NewSecret(), FriendCode(userId)};
    _database.Query("INSERT INTO passwords VALUES (?, ?)", {userId, DigestOf(credentials.Password)});
    // Each device only knows the newest that it got. On a bad line, many answers can be lost before that, and must not
    // lock the player's other devices out.
    _database.Query(
        "DELETE FROM passwords WHERE rowid IN"
        " (SELECT rowid FROM passwords WHERE account = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?)",
        {userId, MostPasswordsOfAnAccount});
    return credentials;
}

// Takes the digits from the last to the first, each put in front. 1000 is 29 * 34 + 14, which
// gives "#UE". The test for an empty code makes 0 "#0" instead of a bare "#".
std::string FriendCode(int userId) {
    std::string code;
    for (auto rest = static_cast<std::size_t>(userId); rest > 0 || code.empty(); rest /= Digits.size())
        code.insert(code.begin(), Digits[rest % Digits.size()]);
    return "#" + code;
}

// Small letters, O and Z are not digits here and give none. A code without digits gives 0.
std::optional<int> UserOfFriendCode(std::string_view code) {
    if (code.starts_with('#')) code.remove_prefix(1);
    std::int64_t userId = 0;
    for (const char letter : code) {
        const std::size_t digit = Digits.find(letter);
        if (digit == Digits.npos) return std::nullopt;
        userId = userId * std::ssize(Digits) + static_cast<int>(digit);
        // Tested after each digit, so the next multiplication starts from a number that fits an
        // int, and the 64-bit sum cannot overflow however long the code is.
        if (!std::in_range<int>(userId)) return std::nullopt;
    }
    return static_cast<int>(userId);
}

}  // namespace Ombrel::Server
