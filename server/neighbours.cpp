#include "server/neighbours.h"

#include "kit/base/date_time.h"
#include "kit/base/random.h"
#include "kit/base/records/record.h"
#include "kit/base/text.h"
#include "server/player_states.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

constexpr std::int64_t SuggestionSeconds = 8 * 60 * 60;
constexpr int Candidates = 100;
constexpr std::size_t MostSuggestions = 10;
/// In letters, as in the game's field for it.
constexpr std::size_t LongestName = 20;
constexpr std::size_t LongestAvatar = 256;
constexpr int HighestLevel = 999;

template <class T>
std::optional<T> Fitting(const Value& value) {
    T read{};
    Reading reading;
    ReadValue(value, read, reading);
    return value.IsNull() || !reading.Problems.empty() ? std::nullopt : std::optional(read);
}

std::string OneShortLine(std::string_view name) {
    std::u32string letters = DecodeUtf8(name).substr(0, LongestName);
    std::ranges::replace_if(letters, [](char32_t letter) { return letter < U' '; }, U' ');
    return EncodeUtf8(letters);
}

std::int64_t LastRenewal(std::int64_t now) { return now - now % SuggestionSeconds; }

}  // namespace

Map ShownFields(const Value& said) {
    Map shown;
    if (const auto name = Fitting<std::string>(said["PlayerName"])) shown.Set("PlayerName", OneShortLine(*name));
    if (const auto avatar = Fitting<std::string>(said["Avatar"]); avatar && avatar->size() <= LongestAvatar)
        shown.Set("Avatar", *avatar);
    if (const auto level = Fitting<int>(said["Level"])) shown.Set("Level", std::clamp(*level, 0, HighestLevel));
    return shown;
}

Map ProfileOf(PlayerStates& states, int userId) {
    const Value player = states.Model(userId, "player");
    Map profile{{"UserId", userId}, {"PlayerName", ""}, {"Avatar", ""}, {"Level", 0}};
    for (const auto& [key, value] : ShownFields(player)) profile.Set(key, value);
    profile.Set("LastVisit", ToValue(Fitting<DateTime>(player["LastVisit"]).value_or(DateTime())));
    return profile;
}

std::vector<int> SuggestedPlayers(PlayerStates& states, int userId, std::int64_t now) {
    std::vector<int> ids = states.NewestOthers(userId, Candidates);
    Random(LastRenewal(now) + userId).Shuffle(ids);
    ids.resize(std::min(ids.size(), MostSuggestions));
    return ids;
}

Value SuggestionDate(std::int64_t now) { return DateTime::FromUnixSeconds(LastRenewal(now)).ToText(); }

Map LocationOf(PlayerStates& states, int userId, const std::string& locationId) {
    const Value units = states.Model(userId, "units");
    List records = units["Units"].IsList() ? units["Units"].AsList() : List();
    std::erase_if(records, [&](const Value& unit) { return unit["LocationId"] != Value(locationId); });
    const Value version = units["GridVersion"].IsNull() ? Value(0) : units["GridVersion"];

    Map location{{"Units", Map{{"Units", std::move(records)}, {"GridVersion", version}}}};
    if (const Value grid = states.Model(userId, "grid")[locationId]; grid.IsMap()) location.Set("Grid", grid);
    return location;
}

}  // namespace Ombrel::Server
