/*
 * Picks players to suggest as friends and puts together what a visitor gets of somebody's
 * location. Suggestions come from the newest profiles, shuffled with a seed that holds for eight
 * hours, so nothing about the choice has to be stored. Locations are cut out of the stored "units"
 * and "grid" models.
 */
#include "server/neighbours.h"

#include "kit/base/date_time.h"
#include "kit/base/random.h"
#include "server/player_states.h"
#include "server/profiles.h"

namespace Ombrel::Server {
namespace {

using List = Value::List;
using Map = Value::Map;

constexpr std::int64_t SuggestionSeconds = 8 * 60 * 60;
constexpr int Candidates = 100;
constexpr std::size_t MostSuggestions = 10;

// Rounds down to a multiple of 28,800 seconds: 100,000 gives 86,400.
std::int64_t LastRenewal(std::int64_t now) { return now - now % SuggestionSeconds; }

}  // namespace

std::vector<int> SuggestedPlayers(Profiles& profiles, int userId, std::int64_t now) {
    std::vector<int> ids = profiles.NewestOthers(userId, LevelOfLetters, Candidates);
    // The seed is the same for a player until the next renewal, so asking again gives the same
    // order as long as the candidates stay the same.
    Random(LastRenewal(now) + userId).Shuffle(ids);
    ids.resize(std::min(ids.size(), MostSuggestions));
    return ids;
}

Value SuggestionDate(std::int64_t now) { return DateTime::FromUnixSeconds(LastRenewal(now)).ToText(); }

Map LocationOf(PlayerStates& states, int userId, const std::string& locationId) {
    const Value units = states.Model(userId, "units");
    List records = units["Units"].IsList() ? units["Units"].AsList() : List();
    // The model holds the units of all locations; those of the others are dropped here.
    std::erase_if(records, [&](const Value& unit) { return unit["LocationId"] != Value(locationId); });
    const Value version = units["GridVersion"].IsNull() ? Value(0) : units["GridVersion"];

    Map location{{"Units", Map{{"Units", std::move(records)}, {"GridVersion", version}}}};
    if (const Value grid = states.Model(userId, "grid")[locationId]; grid.IsMap()) location.Set("Grid", grid);
    return location;
}

}  // namespace Ombrel::Server
