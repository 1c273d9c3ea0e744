/*
 * Adds up item counts by id, so that a list with repeated ids becomes one count for each.
 */
#include "core/engine/utility/item_pairs.h"

#include "kit/base/numbers.h"

namespace Ombrel::Engine {

// The lookup creates a missing entry, so adding 0 still leaves the id in the map.
void SafeAdd(OrderedMap<std::string, int>& counts, std::string_view id, int count) { AddTo(counts[id], count); }

OrderedMap<std::string, int> ToDictionary(const ItemPairs& pairs) {
    OrderedMap<std::string, int> counts;
    for (const auto& [id, count] : pairs) SafeAdd(counts, id, count);
    return counts;
}

}  // namespace Ombrel::Engine
