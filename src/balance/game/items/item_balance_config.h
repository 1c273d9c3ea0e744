#pragma once

#include "balance/engine/indexed_list.h"
#include "balance/engine/section.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// How an item is made and what it is worth.
struct ItemBalanceConfig {
    /// A currency and an amount of it, which may have a fraction.
    using Cost = std::pair<std::string, float>;

    std::string Id;
    /// The unit that produces the item.
    std::string Power;
    int Level = 0;
    /// Seconds for one production run.
    int Time = 0;
    int Tier = 0;
    int Experience = 0;
    std::string RawSellPrice;
    std::string RawBuyPrice;
    std::string RawBasePrice;
    std::string RawRecipe;
    std::string RawOut;

    Cost SellPrice;
    /// In the hard currency.
    Cost BuyPrice;
    ItemPair BasePrice;
    ItemPairs Recipe;
    /// All that one run gives.
    ItemPairs Out;
    void AfterReading();

    /// The row of an item that the balance has none for.
    static ItemBalanceConfig Default(std::string_view itemId);

    /// How many of the item itself one run gives.
    int CraftAmount() const;

    std::string ToText() const;
};
RECORD_KEYS(ItemBalanceConfig, Id, Power, Level, Time, Tier, (Experience, "xp"), (RawSellPrice, "stockCost"),
            (RawBuyPrice, "hardCost"), (RawBasePrice, "baseCost"), (RawRecipe, "receipt"), (RawOut, "out"))

using ItemsBalancePublicScheme = IndexedList<ItemBalanceConfig>;
extern const Section<ItemsBalancePublicScheme> ItemsBalanceSection;

}  // namespace Ombrel::Tuppet
