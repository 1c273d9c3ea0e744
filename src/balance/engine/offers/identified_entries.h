#pragma once

#include "balance/engine/selection.h"
#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A section of the balance whose entries know their own keys: once it is read, each entry's `Setup(key)` is called.
template <class Entry, class Key = std::string>
struct IdentifiedEntries : OrderedMap<Key, Entry> {
    void ReadFrom(Reader& from) {
        Codec<OrderedMap<Key, Entry>>::Read(from, *this);
        for (auto& [key, entry] : *this) entry.Setup(key);
    }

    Value ToValue() const { return Codec<OrderedMap<Key, Entry>>::Write(*this); }

    /// The entries that pass the test, in their order.
    template <class Test>
    std::vector<const Entry*> Where(Test test) const {
        return SelectEntries(*this, test).Values();
    }

    /// Null when no entry passes the test.
    template <class Test>
    const Entry* First(Test test) const {
        for (const auto& [key, entry] : *this)
            if (std::invoke(test, entry)) return &entry;
        return nullptr;
    }

    std::vector<const Entry*> All() const {
        return Where([](const Entry&) { return true; });
    }
};

}  // namespace Ombrel::Engine
