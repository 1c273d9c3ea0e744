#include "server/neighbours.h"

#include "kit/base/date_time.h"
#include "kit/base/random.h"
#include "kit/base/record.h"
#include "server/player_states.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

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

std::int64_t LastRenewal(std::int64_t now) { return now - now % SuggestionSeconds; }

}  // namespace

Map ProfileOf(PlayerStates& states, int userId) {
    // A player can push anything, but others get only what fits.
    Profile profile{.UserId = userId};
    Reading unreported;
    ReadValue(states.Model(userId, "player"), profile, unreported);
    for (std::string* text : {&profile.PlayerName, &profile.Avatar})
        if (text->size() > LongestProfileText) text->clear();
    return ToValue(profile).AsMap();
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
