// Picks rows out of balance tables, in their order and without copying them.
#pragma once

#include <utility>
#include <vector>

#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

template <class Rows, class Test>
auto SelectRows(const Rows& rows, Test passes) {
    std::vector<decltype(&*rows.begin())> selected;
    for (const auto& row : rows)
        if (passes(row)) selected.push_back(&row);
    return selected;
}

/// Some entries of a keyed table.
template <class Key, class Entry>
using Selection = OrderedMap<Key, const Entry*>;

/// `passes` gets each entry without its key.
template <class Key, class Entry, class Test>
Selection<Key, Entry> SelectEntries(const OrderedMap<Key, Entry>& table, Test passes) {
    Selection<Key, Entry> selected;
    for (const auto& [key, entry] : table)
        if (std::invoke(passes, entry)) selected.Set(key, &entry);
    return selected;
}

}  // namespace Ombrel::Engine
