// What quests, triggers and tasks share: a record of progress under the id of each mission or condition.
#pragma once

#include <algorithm>
#include <stdexcept>

#include "kit/base/records/ordered_map.h"
#include "kit/base/text.h"

namespace Ombrel::Engine {

/// True when there are none.
template <class Progress>
bool AreAllDone(const OrderedMap<int, Progress>& records) {
    return std::ranges::all_of(records, [](const auto& record) { return record.second.Done; });
}

/// Follows a change of the balance: records whose entry is gone go, new entries get a fresh record, and the rest keep
/// their progress. An entry is anything with an `Id`.
template <class Progress, class Entries>
void ActualizeRecords(OrderedMap<int, Progress>& records, const Entries& entries) {
    records.RemoveIf([&](const auto& record) {
        return std::ranges::none_of(entries, [&](const auto& entry) { return entry.Id == record.first; });
    });
    for (const auto& entry : entries) records.TryAdd(entry.Id, {});
}

/// A fresh record for each entry. A repeated id is an error of the balance, and throws.
template <class Progress, class Entries>
OrderedMap<int, Progress> FreshRecords(const Entries& entries) {
    OrderedMap<int, Progress> records;
    for (const auto& entry : entries)
        if (!records.TryAdd(entry.Id, {})) throw std::invalid_argument(Format("The id {0} is repeated", entry.Id));
    return records;
}

}  // namespace Ombrel::Engine
