#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/numbers.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// Adds to the item's entry where there is one.
inline void MergeInto(ItemPairs& list, ItemPair entry) {
    const auto known = std::ranges::find(list, entry.first, &ItemPair::first);
    if (known == list.end())
        list.push_back(std::move(entry));
    else
        AddTo(known->second, entry.second);
}

/// Counts of items that add up by id, in the order in which the ids first came.
class ItemTally {
public:
    void Add(std::string_view id, int count) { SafeAdd(_counts, id, count); }

    /// Gives each item the count that `change(id, count)` tells.
    template <class Change>
    void Adjust(Change change) {
        for (auto& [id, count] : _counts) count = change(id, count);
    }

    ItemPairs ToPairs() const { return {_counts.begin(), _counts.end()}; }

private:
    OrderedMap<std::string, int> _counts;
};

}  // namespace Ombrel::Engine
