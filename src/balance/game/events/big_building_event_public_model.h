#pragma once

#include "balance/engine/events/base_event_public_scheme.h"
#include "balance/engine/events/numbered_public_model.h"
#include "balance/engine/units/base_shop_item.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

struct BigBuildingEventStageItem {
    void AfterReading();

    /// BASE_N in the formula of the points that reach it.
    int Points = 0;
    bool IsUnit = false;
    std::string RawReward;

    ItemPairs Reward;
};
RECORD(BigBuildingEventStageItem, Points, IsUnit, (RawReward, "Reward"))

/// How many items of one type an order asks for.
struct BigBuildingEventOrderItemSettings {
    /// One of the codes of `ItemTypeChance`.
    std::string ItemType;
    /// Production times in seconds, rising.
    std::vector<int> TimeValues;
    /// A range such as "3-6" for the items that take at least each of those times.
    std::vector<std::string> PosibleCounts;
};
RECORD(BigBuildingEventOrderItemSettings, ItemType, TimeValues, PosibleCounts)

struct BigBuildingEventConfig {
    /// In the atlas "ui_icons".
    std::string HudIcon;
    /// Postfix formulas: the points that an order gives, and those that a stage needs.
    std::string PointsFormula;
    std::string StagesFormula;
    /// The preset orders that are handed out first.
    std::vector<int> StartOrderIds;
    OrderedMap<int, int> ItemTierToCount;
    std::vector<BigBuildingEventOrderItemSettings> ItemCountSettings;
    /// The types of an order's items are drawn from these codes: "P", "Y", "E" and "C".
    std::vector<std::string> ItemTypeChance;
    /// Seconds for which the place of a skipped order stays empty.
    int OrderHoldTime = 0;
    /// What the building looks like at each stage.
    std::vector<std::string> BuildStages;
    /// What the event's shop sells.
    std::vector<BaseShopItem> Offers;
};
RECORD(BigBuildingEventConfig, HudIcon, PointsFormula, StagesFormula, StartOrderIds, ItemTierToCount, ItemCountSettings,
       ItemTypeChance, OrderHoldTime, BuildStages, Offers)

/// An event whose special orders raise a big building, stage by stage.
struct BigBuildingEventPublicScheme : BaseEventPublicScheme {
    std::vector<BigBuildingEventStageItem> Stages;
    BigBuildingEventConfig Config;
};
RECORD_DERIVED(BigBuildingEventPublicScheme, BaseEventPublicScheme, (Stages, "stages"), (Config, "config"))

using BigBuildingEventsPublicScheme = OrderedMap<int, BigBuildingEventPublicScheme>;
extern const Section<BigBuildingEventsPublicScheme> BigBuildingEventsSection;

class BigBuildingEventPublicModel : public NumberedPublicModel<BigBuildingEventPublicScheme> {
public:
    BigBuildingEventPublicModel() : NumberedPublicModel(BigBuildingEventsSection, "bigbuildingevents") {}
};

}  // namespace Ombrel::Tuppet
