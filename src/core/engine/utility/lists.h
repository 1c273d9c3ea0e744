// Small operations on lists. Those that take an element from a list throw `std::out_of_range` when it is empty.
#pragma once

#include <algorithm>
#include <vector>

#include "kit/base/random.h"

namespace Ombrel::Engine {

template <class Items, class Item>
bool Contains(const Items& items, const Item& item) {
    return std::find(std::begin(items), std::end(items), item) != std::end(items);
}

/// Whether each element of `part` is somewhere in `whole`; repeats are not counted.
template <class T>
bool ContainsSublist(const std::vector<T>& whole, const std::vector<T>& part) {
    return std::ranges::all_of(part, [&](const T& item) { return Contains(whole, item); });
}

template <class T>
bool IsReshuffle(const std::vector<T>& first, const std::vector<T>& second) {
    return first.size() == second.size() && ContainsSublist(first, second);
}

/// Null when there is no such element.
template <class T>
const T* TryGet(const std::vector<T>& items, int index) {
    return index >= 0 && index < std::ssize(items) ? &items[index] : nullptr;
}

/// An index outside the list gives the nearest element.
template <class T>
const T& GetCorrectItemFromIndex(const std::vector<T>& items, int index) {
    return items.at(std::max(0, std::min(index, static_cast<int>(items.size()) - 1)));
}

/// Takes the first element out.
template <class T>
T Dequeue(std::vector<T>& items) {
    T first = std::move(items.at(0));
    items.erase(items.begin());
    return first;
}

/// In runs of `size`, of which the last may be shorter.
template <class T>
std::vector<std::vector<T>> SplitIntoChunks(const std::vector<T>& items, int size) {
    if (size < 1) throw std::logic_error("A chunk holds at least one element");
    std::vector<std::vector<T>> chunks;
    for (const T& item : items) {
        if (chunks.empty() || std::ssize(chunks.back()) == size) chunks.emplace_back();
        chunks.back().push_back(item);
    }
    return chunks;
}

template <class T>
const T& GetRandomElement(Random& random, const std::vector<T>& items) {
    return items.at(random.Range(0, static_cast<int>(items.size())));
}

/// A copy in random order. It gives each element a random key and sorts by it; saved seeds rely on just these draws.
template <class T>
std::vector<T> ShuffleList(Random& random, const std::vector<T>& items) {
    std::vector<std::pair<float, std::size_t>> order;
    for (std::size_t index = 0; index < items.size(); ++index) order.emplace_back(random.Range(0.f, 1.f), index);
    std::ranges::sort(order);

    std::vector<T> shuffled;
    for (const auto& [key, index] : order) shuffled.push_back(items[index]);
    return shuffled;
}

/// The same order for the same seed.
template <class T>
std::vector<T> ShuffleList(const std::vector<T>& items, int seed) {
    Random random(seed);
    return ShuffleList(random, items);
}

/// So many of the elements, or all when there are fewer, in random order.
template <class T>
std::vector<T> SelectRandom(Random& random, const std::vector<T>& items, int count) {
    std::vector<T> chosen = ShuffleList(random, items);
    if (count < std::ssize(chosen)) chosen.erase(chosen.begin() + std::max(count, 0), chosen.end());
    return chosen;
}

}  // namespace Ombrel::Engine
