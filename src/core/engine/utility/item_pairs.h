#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// An item's id and a count: how goods and currencies travel.
using ItemPair = std::pair<std::string, int>;
using ItemPairs = std::vector<ItemPair>;

/// Adds to the item's count, which is 0 while it is absent. The sum stops at the ends of `int`.
void SafeAdd(OrderedMap<std::string, int>& counts, std::string_view id, int count);

/// The counts of a repeated id are added up.
OrderedMap<std::string, int> ToDictionary(const ItemPairs& pairs);

}  // namespace Ombrel::Engine
