#pragma once

#include "balance/engine/linked_schemes.h"
#include "balance/game/items/item_balance_config.h"
#include "balance/game/items/item_type.h"

namespace Ombrel::Tuppet {

/// Anything that the player can hold or spend.
struct ItemPublicScheme {
    std::string RawType;
    bool IsSellable = false;
    bool IsBuyable = false;
    std::string Title;
    std::string Description;
    /// Entries of other tables, such as the booster that the item switches on.
    std::vector<LinkedEntityScheme> Link;
    /// The items model attaches it, and its cache keeps it.
    ItemBalanceConfig Config;

    ItemType Type = ItemType::Common;
    void AfterReading() { Type = ParseEnum<ItemType>(RawType).value_or(ItemType::Common); }

    const std::string& Id() const { return Config.Id; }
    bool IsReal() const { return IsRealType(Type); }
    std::string ToText() const { return Format("[Id: {0}, Type: {1}]", Id(), EnumText(Type)); }
};
RECORD_KEYS(ItemPublicScheme, (RawType, "type"), (IsSellable, "issellable"), (IsBuyable, "isbuyable"), Title,
            Description, (Link, "link"), Config)

}  // namespace Ombrel::Tuppet
