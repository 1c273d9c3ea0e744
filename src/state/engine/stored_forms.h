// Collections of the player's state that are stored in a form of their own.
#pragma once

#include <memory>
#include <vector>

#include "kit/base/geometry.h"
#include "kit/base/records/json.h"

namespace Ombrel::Engine {

/// A map that is stored as a list of objects with the members "Key" and "Value". Of a repeated key the first counts.
template <class K, class V>
struct PairListMap : OrderedMap<K, V> {
    using OrderedMap<K, V>::OrderedMap;

    void ReadFrom(Reader& from) {
        std::vector<std::pair<K, V>> pairs;
        Codec<decltype(pairs)>::Read(from, pairs);
        this->Clear();
        for (auto& [key, value] : pairs) this->TryAdd(key, std::move(value));
    }

    Value ToValue() const {
        Value::List list;
        for (const auto& pair : *this) list.push_back(Kit::ToValue(pair));
        return list;
    }
};

/// A list of records that others keep hold of while the list changes. A null in the data is passed over.
template <class T>
struct SharedList : std::vector<std::shared_ptr<T>> {
    using Items = std::vector<std::shared_ptr<T>>;
    using Items::Items;

    /// The first record for which `matches` holds; null when there is none.
    template <class Predicate>
    std::shared_ptr<T> First(Predicate matches) const {
        for (const std::shared_ptr<T>& item : *this)
            if (matches(*item)) return item;
        return nullptr;
    }

    template <class Predicate>
    SharedList Where(Predicate matches) const {
        SharedList found;
        for (const std::shared_ptr<T>& item : *this)
            if (matches(*item)) found.push_back(item);
        return found;
    }

    /// Removes this very record, and tells whether it was there.
    bool Remove(const T* record) {
        return std::erase_if(*this, [record](const auto& item) { return item.get() == record; }) > 0;
    }

    void ReadFrom(Reader& from) {
        Codec<Items>::Read(from, *this);
        Remove(nullptr);
    }

    Value ToValue() const { return Codec<Items>::Write(*this); }
};

}  // namespace Ombrel::Engine

/// A cell as the key of a map: its own JSON text, "[3,-1]".
template <>
struct Ombrel::Kit::KeyCodec<Ombrel::Kit::Vec2Int> {
    static Result<Vec2Int> Read(std::string_view key) { return ParseJson<Vec2Int>(key); }
    static std::string Write(Vec2Int cell) { return ToJson(cell); }
};
