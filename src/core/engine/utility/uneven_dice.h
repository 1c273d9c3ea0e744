#pragma once

#include <span>
#include <vector>

#include "kit/base/geometry.h"
#include "kit/base/random.h"

namespace Ombrel::Engine {

/// Weighted chance. Each throw takes one draw from `random`, so a seeded generator repeats it.
///
/// A weight of 0 or less is never chosen; where all are so, or there are none, the throw is a `std::out_of_range`.
namespace UnevenDice {

/// The index of the chosen weight.
int Throw(Random& random, std::span<const int> weights);
int Throw(Random& random, std::span<const float> weights);

/// The chosen entry of a list or map of (key, weight) pairs.
template <class Table>
    requires requires(const Table& table) { table.begin()->second; }
auto Throw(Random& random, const Table& table) {
    std::vector<decltype(table.begin()->second)> weights;
    for (const auto& entry : table) weights.push_back(entry.second);
    return *std::next(table.begin(), Throw(random, weights));
}

/// From `min` up to but without `max`.
inline int Throw(Random& random, int min, int max) { return random.Range(min, max); }
inline int Throw(Random& random, Vec2Int range) { return random.Range(range.X, range.Y); }

/// True with this probability, from 0 to 1.
inline bool Throw(Random& random, float probability) { return probability >= random.Range(0.f, 1.f); }

/// The index of the weight on which a draw from 0 to their sum falls. The sum itself belongs to the last that can win.
int IndexAt(std::span<const float> weights, float draw);

}  // namespace UnevenDice

}  // namespace Ombrel::Engine
