#include "server/neighbours.h"

#include "kit/base/date_time.h"
#include "kit/base/random.h"
#include "kit/base/record.h"
#include "server/player_states.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

constexpr int GiftAllowance = 5;
constexpr std::int64_t SuggestionSeconds = 8 * 60 * 60;
constexpr int Candidates = 100;
constexpr std::size_t MostSuggestions = 10;

struct Profile {
    int UserId = 0;
    std::string PlayerName;
    std::string Avatar;
    int Level = 0;
    DateTime LastVisit;
};
RECORD_KEYS(Profile, (UserId, "UserId", WriteOnly), PlayerName, Avatar, Level, LastVisit)

Value DateOf(std::int64_t unixSeconds) { return DateTime::FromUnixSeconds(unixSeconds).ToText(); }

std::int64_t LastRenewal(std::int64_t now) { return now - now % SuggestionSeconds; }

std::vector<int> SuggestedIds(PlayerStates& states, int userId, std::int64_t now) {
    std::vector<int> ids = states.NewestOthers(userId, Candidates);
    Random(LastRenewal(now) + userId).Shuffle(ids);
    ids.resize(std::min(ids.size(), MostSuggestions));
    return ids;
}

List ProfilesOf(PlayerStates& states, const std::vector<int>& ids) {
    List profiles;
    for (const int id : ids) profiles.push_back(ProfileOf(states, id));
    return profiles;
}

}  // namespace

Map ProfileOf(PlayerStates& states, int userId) {
    // A player can push anything, but others get only what fits.
    Profile profile{.UserId = userId};
    Reading unreported;
    ReadValue(states.Model(userId, "player"), profile, unreported);
    return ToValue(profile).AsMap();
}

Map SuggestionsFor(PlayerStates& states, int userId, std::int64_t now) {
    return {{"PossibleTime", DateOf(LastRenewal(now))},
            {"Possible", ProfilesOf(states, SuggestedIds(states, userId, now))}};
}

Map FriendsOf(PlayerStates& states, int userId, std::int64_t now) {
    const std::vector<int> suggested = SuggestedIds(states, userId, now);
    Map friends{{"Possible", ToValue(suggested)},
                {"PossibleTime", DateOf(LastRenewal(now))},
                {"GiftsAmount", GiftAllowance},
                {"GiftsTime", DateOf(now)}};
    for (const char* list : {"Friends", "In", "Out", "GiftsSent", "Gifts", "Help"}) friends.Set(list, List());
    return {{"Friends", friends}, {"Profiles", ProfilesOf(states, suggested)}, {"Help", List()}};
}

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
