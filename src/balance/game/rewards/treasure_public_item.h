#pragma once

#include "balance/engine/rewards/random_item_receipt_public_scheme.h"
#include "balance/game/items/item_public_scheme.h"
#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// A reward template.
struct TreasurePublicItem {
    std::string Id;
    std::string RawMainItems;
    std::string RawRandomItems;
    /// A factor or a frequency of 0 stands for 1.
    float DefaultScaleFactor = 1;
    std::string RawItemsScaleFactor;
    /// The player levels that make one step of scaling.
    int ScaleLevelFrequency = 1;
    /// The level for which its coins and experience are named. Beyond it they grow with the average order; 0 for never.
    int GrowsFrom = 0;
    std::string RawElementsDropRate;
    std::string RawTiers;
    std::string RawTypes;
    std::string RawCount;
    std::string RawRangeLevel;

    /// Each gives one item.
    std::vector<RandomItemReceiptPublicScheme> MainItems;
    /// Each is drawn as often as `ElementsDropRate` says at its position, and once where that says nothing.
    std::vector<RandomItemReceiptPublicScheme> RandomItems;
    std::vector<int> ElementsDropRate;
    std::vector<std::pair<std::string, float>> ItemsScaleFactor;

    /// How many dynamic items are picked from the catalogue, and which may be; see `Admits`.
    std::optional<Vec2Int> Count;
    std::optional<std::vector<int>> Tiers;
    std::optional<std::vector<std::string>> Types;
    std::optional<Vec2Int> RangeLevel;
    bool GiveCollectables = false;

    void AfterReading();

    /// What each step of scaling multiplies this item's count by.
    float ScaleFactorOf(std::string_view itemId) const;

    /// Whether the item may be a dynamic item. Unless the template says otherwise, these are the goods that opened
    /// below the player's level. The upper end of `RangeLevel` is left out too.
    bool Admits(const ItemPublicScheme& item, int playerLevel) const;

private:
    void ReadTypes();
};
RECORD_KEYS(TreasurePublicItem, Id, (RawMainItems, "mainItems"), (RawRandomItems, "customItems"), DefaultScaleFactor,
            (RawItemsScaleFactor, "itemsScaleFactor"), ScaleLevelFrequency, (GrowsFrom, "growsFrom"),
            (RawElementsDropRate, "elementsDropRate"), (RawTiers, "tier"), (RawTypes, "type"), (RawCount, "count"),
            (RawRangeLevel, "range_levels"))

}  // namespace Ombrel::Tuppet
