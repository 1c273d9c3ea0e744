// What the store and the ships sell, and at what prices.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/record.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Tuppet {

class FormulasProvider;
class ItemProvider;

struct CommerceOfferScheme {
    std::string MaterialId;
    int Count = 0;
    bool IsSold = false;
    /// It is paid by watching an advert.
    bool IsAdvertising = false;

    ItemPair Pair() const { return {MaterialId, Count}; }
    std::string ToText() const { return Format("[MaterialId: {0}, IsAdvertising: {1}]", MaterialId, IsAdvertising); }
};
RECORD(CommerceOfferScheme, MaterialId, Count, IsSold, IsAdvertising)

/// A trader asks more for goods than the warehouse pays for them.
class OfferPrices {
public:
    ItemPair Of(const CommerceOfferScheme& offer) const;

private:
    Inject<ItemProvider> _items;
    Inject<FormulasProvider> _formulas;
};

/// The settings of a place whose further slots cost more and more.
struct SlotPriceSettings {
    /// As "10:bucks"; of several pairs only the first counts.
    std::string FirstAdditionalSlotPrice;
    float NextSlotMultiplier = 0;

    ItemPair SlotPriceAfter(int boughtSlots) const;
};

}  // namespace Ombrel::Tuppet
