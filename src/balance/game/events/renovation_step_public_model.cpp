/*
 * Derives a look's price and a step's child ids from their raw fields.
 */
#include "balance/game/events/renovation_step_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void RenovationStepSkinScheme::AfterReading() {
    const ItemPairs prices = RawDataConverter::ToStringIntPairs(RawPrice);
    // Only the first pair counts; without one, `Price` stays as it was.
    if (!prices.empty()) Price = prices.front();
}

void RenovationStepPublicScheme::AfterReading() {
    // Without this, a second call would double the ids.
    ChildSteps.clear();
    for (const Child& child : RawChildSteps) ChildSteps.push_back(child.StepId);
}

}  // namespace Ombrel::Tuppet
