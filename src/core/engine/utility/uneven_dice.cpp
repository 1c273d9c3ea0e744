/*
 * Sums the positive weights, draws a number up to that sum and walks the weights to the one it
 * falls on.
 */
#include "core/engine/utility/uneven_dice.h"

#include "kit/base/numbers.h"

namespace Ombrel::Engine::UnevenDice {
namespace {

template <class Sum, class Weight>
Sum TotalOf(std::span<const Weight> weights) {
    Sum total = 0;
    for (const Weight weight : weights) total += std::max<Weight>(weight, 0);
    return total;
}

// Weights of 2, 0 and 3 end at 2, 2 and 5: a draw of 1 gives index 0, and 2 gives index 2. A draw
// of 5 ends the loop without a break and keeps the last positive weight, index 2.
template <class Sum, class Weight>
int Land(std::span<const Weight> weights, Sum draw) {
    std::optional<int> chosen;
    Sum end = 0;
    for (int index = 0; index < std::ssize(weights); ++index) {
        if (weights[index] <= 0) continue;
        chosen = index;
        end += weights[index];
        if (draw < end) break;
    }
    if (!chosen) throw std::out_of_range("Random number is not included in any segment.");
    return *chosen;
}

}  // namespace

int Throw(Random& random, std::span<const int> weights) {
    return Land<std::int64_t>(weights, random.Range(0, ClampToInt(TotalOf<std::int64_t>(weights))));
}

int Throw(Random& random, std::span<const float> weights) {
    return IndexAt(weights, random.Range(0.f, TotalOf<float>(weights)));
}

int IndexAt(std::span<const float> weights, float draw) { return Land(weights, draw); }

}  // namespace Ombrel::Engine::UnevenDice
