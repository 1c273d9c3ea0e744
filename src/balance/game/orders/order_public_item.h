#pragma once

#include "balance/game/orders/presetted_order_public_model.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

enum class OrderDifficulty { Easy, Medium, Hard };
ENUM_NAMES(OrderDifficulty, Easy, Medium, Hard)

/// A preset with a difficulty and a chance for each player level. No section of the document has this form yet.
struct OrderPublicItem : OrderPresetItem {
    std::string RawDifficulty;
    std::string RawChanceOnLevel;

    OrderDifficulty Difficulty = OrderDifficulty::Medium;
    OrderedMap<int, float> ChancesOnLevel;

    void AfterReading() {
        OrderPresetItem::AfterReading();
        Difficulty = ParseEnum<OrderDifficulty>(RawDifficulty).value_or(OrderDifficulty::Medium);
        ChancesOnLevel = RawDataConverter::ToIntFloatDictionary(RawChanceOnLevel);
    }
};
RECORD_DERIVED(OrderPublicItem, OrderPresetItem, (RawDifficulty, "difficulty"), (RawChanceOnLevel, "chanceOnLevel"))

using OrdersPublicScheme = std::vector<OrderPublicItem>;

}  // namespace Ombrel::Tuppet
