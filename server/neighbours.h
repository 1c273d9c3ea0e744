// What players see of each other, in the shapes in which the client reads it. `now` is in Unix seconds.
#pragma once

#include <cstdint>
#include <string>

#include "kit/base/records/value.h"

namespace Ombrel::Server {

class PlayerStates;
class Profiles;

/// The level at which the balance opens the mailbox, and with it all that friends send each other.
constexpr int LevelOfLetters = 4;

/// Other players to befriend, who can read the request; the choice changes every eight hours.
std::vector<int> SuggestedPlayers(Profiles& profiles, int userId, std::int64_t now);
/// When it last changed.
Value SuggestionDate(std::int64_t now);

/// A player's location as a visitor sees it.
Value::Map LocationOf(PlayerStates& states, int userId, const std::string& locationId);

}  // namespace Ombrel::Server
