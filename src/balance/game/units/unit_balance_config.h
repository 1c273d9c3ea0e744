#pragma once

#include "balance/engine/section.h"
#include "core/engine/utility/item_pairs.h"
#include "kit/base/records/record.h"

namespace Ombrel::Tuppet {

/// What one copy of a unit costs and gives at one upgrade level.
struct UnitBalanceConfig {
    std::string Id;
    /// Which copy of the building: 1, 2 and so on.
    int Instance = 0;
    /// How many copies may stand while this row applies; 0 for any number.
    int CountOnLevel = 0;
    int BuildingLevel = 0;
    int RequiredLevel = 0;
    int BuildTime = 0;
    std::string RawPrice;
    std::string RawReward;
    std::string RawRequire;
    int Citizens = 0;
    int CitizensRequire = 0;
    int CitizensMax = 0;

    ItemPairs Price;
    /// Ends with the citizens that the building gives.
    ItemPairs Reward;
    ItemPairs BuildRequire;
    void AfterReading();

    /// The row of a unit that the balance has none for.
    static UnitBalanceConfig Default(std::string_view unitId);

    std::string ToText() const { return Format("[Id: {0}, Instance: {1}]", Id, Instance); }
};
RECORD_KEYS(UnitBalanceConfig, Id, Instance, (CountOnLevel, "totalCount"), (BuildingLevel, "building_level"),
            (RequiredLevel, "level"), (BuildTime, "time"), (RawPrice, "price"), (RawReward, "reward"),
            (RawRequire, "require"), (Citizens, "citizens"), (CitizensRequire, "requireCitizens"),
            (CitizensMax, "maxCitizens"))

using UnitsBalancePublicScheme = std::vector<UnitBalanceConfig>;
extern const Section<UnitsBalancePublicScheme> UnitsBalanceSection;

}  // namespace Ombrel::Tuppet
