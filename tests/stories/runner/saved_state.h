#pragma once

#include "kit/base/records/value.h"

namespace Ombrel::Tuppet {

class GameDriver;

/// All of the player's state as it is in memory, by data name. What is on its way to the stock counts as held.
Value StateOf(GameDriver& game);

/// A line for each place at which two states differ: "stock.Items.wheat: 3 became 12". The order of keys is ignored.
std::vector<std::string> Differences(const Value& before, const Value& after, const std::string& place = "");

}  // namespace Ombrel::Tuppet
