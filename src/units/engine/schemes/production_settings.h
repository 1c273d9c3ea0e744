// What the balance tells the behaviours that build, craft, feed and spin.
#pragma once

#include "balance/engine/units/base_settings_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

struct CraftSettingsScheme : BaseSettingsScheme {
    /// A queue has one slot at least, whatever this says.
    int StartSlotCount = 0;
};
RECORD_DERIVED(CraftSettingsScheme, BaseSettingsScheme, StartSlotCount)

struct BuildSettingsScheme : BaseSettingsScheme {
    /// Both name templates.
    std::string ConstructionSitePrefabName;
    std::string UnitBoxPrefabName;
};
// A balance that was published before has the two later names.
RECORD_DERIVED(BuildSettingsScheme, BaseSettingsScheme, ConstructionSitePrefabName, UnitBoxPrefabName,
               (ConstructionSitePrefabName, "ConstructionSiteViewName", ReadOnly),
               (UnitBoxPrefabName, "UnitBoxViewName", ReadOnly))

struct AnimalFeedingSettingsScheme : BaseSettingsScheme {
    std::string FeedingWindowName;
    int StartSlotCount = 0;
    int MaxSlotCount = 0;
    /// For each slot.
    int NeedFeed = 0;
    /// By copy of the building, then by slot.
    std::vector<std::vector<std::string>> SlotsPrice;

    std::vector<std::vector<ItemPairs>> SlotPrices;
    void AfterReading();

    /// Copies count from 1, and those beyond the list pay as the last. Throws for a slot that has no price.
    const ItemPairs& GetSlotPrice(int instance, int slot) const;
};
RECORD_DERIVED(AnimalFeedingSettingsScheme, BaseSettingsScheme, FeedingWindowName, StartSlotCount, MaxSlotCount,
               NeedFeed, SlotsPrice)

struct LuckyWheelRewardConfig {
    std::string Reward;
    /// A weight, or a range as in "3-7" from which it is drawn.
    std::string Chance;
};
RECORD(LuckyWheelRewardConfig, Reward, Chance)

struct LuckyWheelSettingsScheme : BaseSettingsScheme {
    std::string TicketID;
    /// Tickets for one spin.
    int GameCost = 0;
    std::vector<LuckyWheelRewardConfig> RawReward;

    /// Each sector's reward and weight. The weights are drawn once, as the settings are read.
    std::vector<std::pair<std::string, int>> Reward;
    void AfterReading();
};
RECORD_DERIVED(LuckyWheelSettingsScheme, BaseSettingsScheme, TicketID, GameCost, (RawReward, "Reward"))

}  // namespace Ombrel::Engine
