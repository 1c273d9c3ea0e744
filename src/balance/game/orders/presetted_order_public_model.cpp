/*
 * Parses a preset's receipt and reward after reading, and draws the goods of an order from the
 * receipt on demand.
 */
#include "balance/game/orders/presetted_order_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void OrderPresetItem::AfterReading() {
    Receipt = RandomItemReceiptPublicScheme::ParseList(RawReceipt);
    Reward = RawDataConverter::ToStringIntPairs(RawReward);
}

ItemPairs OrderPresetItem::GetRequirement(int seed) const {
    // A fresh generator for each call keeps earlier draws from changing what this seed gives.
    Random random(seed);
    return RandomItemReceiptPublicScheme::GenerateItems(Receipt, random).ToPairs();
}

}  // namespace Ombrel::Tuppet
