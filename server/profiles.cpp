/*
 * Keeps a small public row for each player, apart from the full models, and cleans what goes into
 * it. Data from a player passes through ShownFields, which leaves out what does not fit and trims
 * the rest. Write replaces the whole row from a "player" model, while Change touches only the
 * fields it is given. Read and LanguageOf give blank values for an account without a row.
 */
#include "server/profiles.h"

#include <algorithm>

#include "kit/base/date_time.h"
#include "kit/base/records/record.h"
#include "kit/base/text.h"
#include "server/database.h"

namespace Ombrel::Server {
namespace {

/// In letters, as in the game's field for it.
constexpr std::size_t LongestName = 20;
// In bytes. A longer avatar is left out and not cut, since a part of it would name something else.
constexpr std::size_t LongestAvatar = 256;
constexpr std::size_t LongestLanguage = 8;
constexpr int HighestLevel = 999;

// Gives nothing for null and for a value of another type. The problems stay in `reading`, so a
// wrong field costs just that field and not the whole push.
template <class T>
std::optional<T> Fitting(const Value& value) {
    T read{};
    Reading reading;
    ReadValue(value, read, reading);
    return value.IsNull() || !reading.Problems.empty() ? std::nullopt : std::optional(read);
}

/// Marks that turn the direction of the text around them, what else takes no ink, and private letters, which fonts
/// lack.
bool IsInvisible(char32_t letter) {
    // Both ends of a range belong to it.
    constexpr std::pair<char32_t, char32_t> Ranges[] = {
        {0x7F, 0x9F},     {0xAD, 0xAD},     {0x34F, 0x34F},     {0x61C, 0x61C},     {0x115F, 0x1160},
        {0x17B4, 0x17B5}, {0x180B, 0x180F}, {0x200B, 0x200F},   {0x2028, 0x202E},   {0x2060, 0x206F},
        {0x2800, 0x2800}, {0x3164, 0x3164}, {0xE000, 0xF8FF},   {0xFE00, 0xFE0F},   {0xFEFF, 0xFEFF},
        {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB}, {0x1D173, 0x1D17A}, {0xE0000, 0x10FFFF}};
    return std::ranges::any_of(Ranges,
                               [letter](auto range) { return range.first <= letter && letter <= range.second; });
}

/// Those of every width, and line breaks.
bool IsSpace(char32_t letter) {
    // The first comparison also takes in tabs, line feeds and the other control letters below the
    // space.
    return letter <= U' ' || letter == 0xA0 || letter == 0x1680 || (0x2000 <= letter && letter <= 0x200A) ||
           letter == 0x202F || letter == 0x205F || letter == 0x3000;
}

// Invisible letters go first, so that they don't use up the 20. The cut is made on decoded
// letters, as one on bytes could split a letter. Trimming comes last, because the cut may leave a
// space at the end.
std::string OneShortLine(std::string_view name) {
    std::u32string letters = DecodeUtf8(name);
    std::erase_if(letters, IsInvisible);
    std::ranges::replace_if(letters, IsSpace, U' ');
    return std::string(Trim(EncodeUtf8(letters.substr(0, LongestName))));
}

}  // namespace

// A field that is missing or unfit is absent from the result, whereas a blank name is there as an
// empty text. Change relies on the difference: the first keeps the stored name, the second clears
// it.
Value::Map ShownFields(const Value& said) {
    Value::Map shown;
    if (const auto name = Fitting<std::string>(said["PlayerName"])) shown.Set("PlayerName", OneShortLine(*name));
    if (const auto avatar = Fitting<std::string>(said["Avatar"]); avatar && avatar->size() <= LongestAvatar)
        shown.Set("Avatar", *avatar);
    // A level out of range is moved to the nearest end: 5000 becomes 999 and -3 becomes 0.
    if (const auto level = Fitting<int>(said["Level"])) shown.Set("Level", std::clamp(*level, 0, HighestLevel));
    return shown;
}

Profiles::Profiles(Database& database) : _database(database) {
    _database.Query(R"(CREATE TABLE IF NOT EXISTS profiles (
        account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
        name TEXT NOT NULL, avatar TEXT NOT NULL, level INTEGER NOT NULL, last_visit TEXT NOT NULL,
        language TEXT NOT NULL))");
}

void Profiles::Write(int userId, const Value& player) {
    // These blanks stand for what the model lacks, so a field that has gone from it is also
    // cleared in the row.
    Value::Map shown{{"PlayerName", ""}, {"Avatar", ""}, {"Level", 0}};
    for (const auto& [key, value] : ShownFields(player)) shown.Set(key, value);
    const std::string language = Fitting<std::string>(player["CurrentLanguage"]).value_or("");
    _database.Query(
        "REPLACE INTO profiles VALUES (?, ?, ?, ?, ?, ?)",
        {userId, shown["PlayerName"], shown["Avatar"], shown["Level"],
         ToValue(Fitting<DateTime>(player["LastVisit"]).value_or(DateTime())), language.substr(0, LongestLanguage)});
}

// A field that is not in `shown` is bound as null, and coalesce then keeps the stored value.
// Without a row for the account nothing is changed or added.
void Profiles::Change(int userId, const Value::Map& shown) {
    _database.Query(
        "UPDATE profiles SET name = coalesce(?, name), avatar = coalesce(?, avatar), level = coalesce(?, level)"
        " WHERE account = ?",
        {shown.GetOr("PlayerName"), shown.GetOr("Avatar"), shown.GetOr("Level"), userId});
}

Value::Map Profiles::Read(int userId) {
    const auto rows =
        _database.Query("SELECT name, avatar, level, last_visit FROM profiles WHERE account = ?", {userId});
    // In the order of the SELECT, so that both cases can be read by the same indices.
    const Database::Row row = rows.empty() ? Database::Row{"", "", 0, ToValue(DateTime())} : rows[0];
    return {{"UserId", userId}, {"PlayerName", row[0]}, {"Avatar", row[1]}, {"Level", row[2]}, {"LastVisit", row[3]}};
}

std::string Profiles::LanguageOf(int userId) {
    const Value language = _database.QueryOne("SELECT language FROM profiles WHERE account = ?", {userId});
    return language.IsNull() ? "" : language.AsText();
}

// The highest account numbers count as the newest. Accounts that another one has replaced are left
// out.
std::vector<int> Profiles::NewestOthers(int userId, int leastLevel, int most) {
    std::vector<int> others;
    for (const Database::Row& row :
         _database.Query("SELECT account FROM profiles JOIN accounts ON id = account"
                         " WHERE account != ? AND level >= ? AND replaced_by IS NULL ORDER BY account DESC LIMIT ?",
                         {userId, leastLevel, most}))
        others.push_back(static_cast<int>(row[0].AsInteger()));
    return others;
}

}  // namespace Ombrel::Server
