// What players see of each other, in the shapes in which the client reads it. `now` is in Unix seconds.
#pragma once

#include <cstdint>
#include <string>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class PlayerStates;
class Profiles;

/// Other players to befriend; the choice changes every eight hours.
std::vector<int> SuggestedPlayers(Profiles& profiles, int userId, std::int64_t now);
/// When it last changed.
Value SuggestionDate(std::int64_t now);

/// A player's location as a visitor sees it.
Value::Map LocationOf(PlayerStates& states, int userId, const std::string& locationId);

}  // namespace Ombrel::Server
