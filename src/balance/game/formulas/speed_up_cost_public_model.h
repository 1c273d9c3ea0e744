#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct SpeedUpCostPublicScheme {
    /// Thresholds in seconds, each with its cost, in the document's order.
    OrderedMap<int, int> Data;

    /// The cost of the next threshold at or above the time, and above them all that of the highest. None for an empty
    /// table.
    std::optional<int> CostOf(int time) const;
};
RECORD_KEYS(SpeedUpCostPublicScheme, (Data, "data"))

extern const Section<SpeedUpCostPublicScheme> SpeedUpCostSection;

class SpeedUpCostPublicModel : public BasePublicModel<SpeedUpCostPublicScheme> {
public:
    SpeedUpCostPublicModel() : BasePublicModel(SpeedUpCostSection) {}
};

}  // namespace Ombrel::Tuppet
