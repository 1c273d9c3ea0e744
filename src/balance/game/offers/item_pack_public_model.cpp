/*
 * Turns the raw text of an item's amounts into count and price pairs once its record is read.
 */
#include "balance/game/offers/item_pack_public_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void ItemPackPublicScheme::AfterReading() {
    // Without this, a second reading would add to the first one's packs.
    Items.clear();
    for (const auto& [count, price] : RawDataConverter::ToIntIntPairs(RawItems)) Items.push_back({count, price});
}

}  // namespace Ombrel::Tuppet
