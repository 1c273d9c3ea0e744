// What players see of each other, in the shapes in which the client reads it. `now` is in Unix seconds.
#pragma once

#include <cstdint>
#include <string>

#include "kit/base/value.h"

namespace Ombrel::Server {

class PlayerStates;

Value::Map ProfileOf(PlayerStates& states, int userId);

/// Other players to befriend; the choice changes every eight hours.
Value::Map SuggestionsFor(PlayerStates& states, int userId, std::int64_t now);

/// Friendships, gifts and help begin with socket events, of which the server has none yet: so far a player has
/// suggestions and a full allowance of gifts, and all other lists are empty.
Value::Map FriendsOf(PlayerStates& states, int userId, std::int64_t now);

/// A player's location as a visitor sees it.
Value::Map LocationOf(PlayerStates& states, int userId, const std::string& locationId);

}  // namespace Ombrel::Server
