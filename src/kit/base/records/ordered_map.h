#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Ombrel::Kit {

/// These depend on a secret that each start draws anew. Otherwise somebody could give a town names that all collide,
/// and whoever visits it would wait for minutes.
std::uint64_t SecretHash(std::string_view text);
std::uint64_t SecretHash(std::uint64_t number);

/// A map that lists its entries in the order in which they were added, and finds them through an index.
///
/// Entries lie in a vector: adding or removing one moves the others. Never change a key in place.
template <class K, class V>
class OrderedMap {
public:
    using Entry = std::pair<K, V>;
    /// Text keys are asked for without making a string.
    using KeyView = std::conditional_t<std::same_as<K, std::string>, std::string_view, const K&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) Set(entry.first, entry.second);
    }

    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }

    /// Null when the key is absent.
    const V* Find(KeyView key) const {
        const std::size_t position = PositionOf(key);
        return position < size() ? &_entries[position].second : nullptr;
    }
    V* Find(KeyView key) { return const_cast<V*>(std::as_const(*this).Find(key)); }

    bool Contains(KeyView key) const { return PositionOf(key) < size(); }

    /// Throws `std::out_of_range`, a `logic_error`, when the key is absent.
    const V& At(KeyView key) const {
        if (const V* value = Find(key)) return *value;
        if constexpr (std::same_as<K, std::string>) throw std::out_of_range("No such key: " + std::string(key));
        throw std::out_of_range("No such key");
    }
    V& At(KeyView key) { return const_cast<V&>(std::as_const(*this).At(key)); }

    V GetOr(KeyView key, V fallback = {}) const {
        const V* value = Find(key);
        return value ? *value : fallback;
    }

    /// Adds a default value at the end when the key is absent.
    V& operator[](KeyView key) {
        V* value = Find(key);
        return value ? *value : Append(K(key));
    }

    /// A key that is there keeps its place.
    V& Set(KeyView key, V value) { return (*this)[key] = std::move(value); }

    /// Changes nothing and says no when the key is there: the first wins.
    bool TryAdd(KeyView key, V value) {
        if (Contains(key)) return false;
        Append(K(key)) = std::move(value);
        return true;
    }

    bool Remove(KeyView key) {
        const std::size_t position = PositionOf(key);
        if (position == size()) return false;
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(position));
        Reindex(size());
        return true;
    }

    /// `shouldGo` gets each `Entry`. Tells how many went.
    template <class Predicate>
    std::size_t RemoveIf(Predicate shouldGo) {
        const std::size_t count = std::erase_if(_entries, shouldGo);
        if (count > 0) Reindex(size());
        return count;
    }

    void Clear() {
        _entries.clear();
        _index.clear();
    }

    void Reserve(std::size_t count) {
        _entries.reserve(count);
        if (count > MostWithoutIndex && count * 2 > _index.size()) Reindex(count);
    }

    std::vector<K> Keys() const {
        std::vector<K> keys;
        for (const Entry& entry : _entries) keys.push_back(entry.first);
        return keys;
    }

    std::vector<V> Values() const {
        std::vector<V> values;
        for (const Entry& entry : _entries) values.push_back(entry.second);
        return values;
    }

    /// The order counts.
    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    /// Up to this size, looking at every key is quicker than hashing one.
    static constexpr std::size_t MostWithoutIndex = 8;

    std::size_t FirstSlot(KeyView key) const {
        if constexpr (std::same_as<K, std::string>)
            return SecretHash(key) & (_index.size() - 1);
        else
            return SecretHash(std::hash<K>()(key)) & (_index.size() - 1);
    }

    std::size_t NextSlot(std::size_t slot) const { return (slot + 1) & (_index.size() - 1); }

    /// `size()` when the key is absent.
    std::size_t PositionOf(KeyView key) const {
        if (_index.empty()) {
            std::size_t position = 0;
            while (position < size() && !(_entries[position].first == key)) ++position;
            return position;
        }
        for (std::size_t slot = FirstSlot(key); _index[slot] != 0; slot = NextSlot(slot))
            if (_entries[_index[slot] - 1].first == key) return _index[slot] - 1;
        return size();
    }

    V& Append(K key) {
        _entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(std::move(key)), std::tuple());
        if (_index.empty() && size() <= MostWithoutIndex) return _entries.back().second;
        if (size() * 2 > _index.size())
            Reindex(size());
        else
            AddToIndex(size() - 1);
        return _entries.back().second;
    }

    void Reindex(std::size_t room) {
        _index.assign(room > MostWithoutIndex ? std::bit_ceil(room * 2) : 0, 0);
        if (_index.empty()) return;
        for (std::size_t position = 0; position < size(); ++position) AddToIndex(position);
    }

    void AddToIndex(std::size_t position) {
        std::size_t slot = FirstSlot(_entries[position].first);
        while (_index[slot] != 0) slot = NextSlot(slot);
        _index[slot] = static_cast<std::uint32_t>(position + 1);
    }

    std::vector<Entry> _entries;
    /// Open addressing, at most half full: a position plus one, or 0 for a free slot.
    std::vector<std::uint32_t> _index;
};

}  // namespace Ombrel::Kit
