#pragma once

#include <utility>
#include <vector>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A small table that a view template fills: `[{ "Key": [0, 1], "Value": "ui/bubble" }]`. Keys may be of any kind that
/// can be compared, and may repeat; the first counts. Look-ups walk the list.
template <class K, class V>
class SerializedDictionary {
public:
    using Pair = std::pair<K, V>;

    /// Null when the key is absent.
    const V* TryGetValue(const K& key) const {
        const auto found = std::ranges::find(_keyValues, key, &Pair::first);
        return found == _keyValues.end() ? nullptr : &found->second;
    }

    /// Never adds: an absent key throws `std::out_of_range`.
    const V& operator[](const K& key) const {
        if (const V* value = TryGetValue(key)) return *value;
        throw std::out_of_range("The table has no such key");
    }
    V& operator[](const K& key) { return const_cast<V&>(std::as_const(*this)[key]); }

    bool ContainsKey(const K& key) const { return TryGetValue(key) != nullptr; }
    bool Contains(const Pair& pair) const { return std::ranges::count(_keyValues, pair) > 0; }
    void Add(K key, V value) { _keyValues.emplace_back(std::move(key), std::move(value)); }

    std::vector<K> Keys() const { return Column(&Pair::first); }
    std::vector<V> Values() const { return Column(&Pair::second); }

    /// A repeated key throws `std::logic_error`.
    OrderedMap<K, V> GetDictionary() const {
        OrderedMap<K, V> map;
        for (const auto& [key, value] : _keyValues)
            if (!map.TryAdd(key, value)) throw std::logic_error("The table has a key twice");
        return map;
    }

    void ReadFrom(Reader& from) { Codec<std::vector<Pair>>::Read(from, _keyValues); }
    Value ToValue() const { return Kit::ToValue(_keyValues); }

private:
    template <class T>
    std::vector<T> Column(T Pair::* side) const {
        std::vector<T> column;
        for (const Pair& pair : _keyValues) column.push_back(pair.*side);
        return column;
    }

    std::vector<Pair> _keyValues;
};

}  // namespace Ombrel::Engine
