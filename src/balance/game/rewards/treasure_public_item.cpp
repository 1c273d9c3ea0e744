/*
 * Turns the raw texts of a reward template into typed lists, then tells by what factor an item
 * scales and whether it may be drawn. Admits relies on the parsed fields, so AfterReading has to
 * run before it.
 */
#include "balance/game/rewards/treasure_public_item.h"

#include "core/engine/utility/lists.h"
#include "core/engine/utility/raw_data_converter.h"
#include "kit/base/log.h"

namespace Ombrel::Tuppet {
void TreasurePublicItem::AfterReading() {
    if (ScaleLevelFrequency == 0) ScaleLevelFrequency = 1;
    MainItems = RandomItemReceiptPublicScheme::ParseList(RawMainItems);
    RandomItems = RandomItemReceiptPublicScheme::ParseList(RawRandomItems);
    ItemsScaleFactor = RawDataConverter::ToStringFloatPairs(RawItemsScaleFactor);
    ElementsDropRate = RawDataConverter::ToIntList(RawElementsDropRate);
    // Without a text the field stays unset, which Admits takes as no limit; an empty list would
    // admit nothing.
    if (!RawTiers.empty()) Tiers = RawDataConverter::ToIntList(RawTiers);
    if (!RawTypes.empty()) ReadTypes();
    Count = RawDataConverter::ToIntIntVector(RawCount);
    RangeLevel = RawDataConverter::ToIntIntVector(RawRangeLevel);
}

float TreasurePublicItem::ScaleFactorOf(std::string_view itemId) const {
    float chosen = DefaultScaleFactor;
    // The loop runs to the end, so of two entries for one id the later wins.
    for (const auto& [id, factor] : ItemsScaleFactor)
        if (id == itemId) chosen = factor;

    // Offers leave the factor out when they mean no scaling, and what is paid for must never shrink to nothing.
    return chosen == 0 ? 1 : chosen;
}

bool TreasurePublicItem::Admits(const ItemPublicScheme& item, int playerLevel) const {
    if (!(Types ? Contains(*Types, EnumText(item.Type)) : item.IsReal())) return false;
    if (Tiers && !Contains(*Tiers, item.Config.Tier)) return false;
    // With no range and a player at level 5, items of levels 1 to 4 pass and level 5 does not.
    const auto [lowest, end] = RangeLevel.value_or(Vec2Int{1, playerLevel});
    return lowest <= item.Config.Level && item.Config.Level < end;
}

void TreasurePublicItem::ReadTypes() {
    Types = RawDataConverter::ToORListString(RawTypes);
    for (const std::string& name : *Types)
        if (std::ranges::count(NamesOf<ItemType>(), name, &EnumName::Name) == 0)
            Log::Error("Parse error! Reward template {0} have wrong types list", Id);

    // The type moves from the list into a flag. A template that names nothing else keeps an empty
    // list, so Admits turns down each item.
    const auto collectables = std::ranges::find(*Types, EnumText(ItemType::Collectables));
    GiveCollectables = collectables != Types->end();
    if (GiveCollectables) Types->erase(collectables);
}

}  // namespace Ombrel::Tuppet
