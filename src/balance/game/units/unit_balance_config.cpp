/*
 * Parses the price, requirement and reward texts of a unit's row into item pairs.
 */
#include "balance/game/units/unit_balance_config.h"

#include "core/engine/utility/raw_data_converter.h"
#include "core/game/currency_name.h"

namespace Ombrel::Tuppet {

void UnitBalanceConfig::AfterReading() {
    Price = RawDataConverter::ToStringIntPairs(RawPrice);
    BuildRequire = RawDataConverter::ToStringIntPairs(RawRequire);
    Reward = RawDataConverter::ToStringIntPairs(RawReward);
    // Rewards of zero or less are dropped before the citizens are added, so those stay last.
    std::erase_if(Reward, [](const ItemPair& item) { return item.second <= 0; });
    if (Citizens > 0) Reward.emplace_back(CurrencyName::Citizens, Citizens);
}

UnitBalanceConfig UnitBalanceConfig::Default(std::string_view unitId) {
    // No reader fills this row, so AfterReading is called by hand to turn "100:coins" into Price.
    UnitBalanceConfig row{.Id = std::string(unitId), .Instance = 1, .BuildTime = 10, .RawPrice = "100:coins"};
    row.AfterReading();
    return row;
}

}  // namespace Ombrel::Tuppet
