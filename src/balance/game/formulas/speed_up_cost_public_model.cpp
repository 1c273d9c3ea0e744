/*
 * Looks up the cost of a waiting time in a table of thresholds, first by the gap the time falls
 * into, then by exact match, and last by the highest threshold.
 */
#include "balance/game/formulas/speed_up_cost_public_model.h"

namespace Ombrel::Tuppet {

std::optional<int> SpeedUpCostPublicScheme::CostOf(int time) const {
    // The highest entry is worked out below even when it is not needed, and an empty table has
    // none.
    if (Data.empty()) return std::nullopt;

    std::optional<int> previous;
    for (const auto& [threshold, cost] : Data) {
        // True when the time lies strictly between the previous threshold and this one, or below
        // the first. With 60 costing 1 and 300 costing 2, a time of 100 passes over 60 and returns
        // 2, while 0 returns 1.
        if (time < threshold && (!previous || *previous < time)) return cost;
        previous = threshold;
    }
    // A time equal to a threshold fails both strict comparisons and ends up here: 60 finds its own
    // cost, 1. A time of 500 finds nothing and takes the cost of the largest entry; pairs compare
    // by threshold first, so that is 2, the cost of 300.
    return Data.GetOr(time, std::ranges::max(Data).second);
}

}  // namespace Ombrel::Tuppet
