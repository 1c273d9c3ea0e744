/*
 * Works out what a trader asks for an offer, by passing the soft price of the goods through a
 * formula, and what each further slot costs, by raising a first price step by step.
 */
#include "buildings/game/store/commerce_offers.h"

#include "balance/game/formulas/formulas_provider.h"
#include "core/engine/utility/raw_data_converter.h"
#include "economy/game/items/item_provider.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {

ItemPair OfferPrices::Of(const CommerceOfferScheme& offer) const {
    const auto [currency, price] = _items->GetBuySoftPrice(offer.MaterialId, offer.Count);
    return {currency, _formulas->CalculateSupermarketPrice(price)};
}

ItemPair SlotPriceSettings::SlotPriceAfter(int boughtSlots) const {
    const auto [currency, first] = RawDataConverter::ToStringIntPairs(FirstAdditionalSlotPrice).at(0);
    // Grows from the first price, not from the last rounded one: "10:bucks" with a multiplier of
    // 1.5 gives 10, 15 and 22 after 0, 1 and 2 bought slots.
    const float factor = std::pow(NextSlotMultiplier, static_cast<float>(boughtSlots));
    return {currency, FloorToInt(static_cast<float>(first) * factor)};
}

}  // namespace Ombrel::Tuppet
