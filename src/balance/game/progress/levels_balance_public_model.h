#pragma once

#include "balance/engine/base_public_model.h"
#include "core/engine/utility/lists.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

struct LevelBalanceScheme {
    int Level = 0;
    /// The experience that it takes to leave the level.
    int Exp = 0;
    /// What an order, and a delivery order, is worth on average.
    int AverageOrder = 0;
    float DeliveriOrder = 0;
    /// How many fields a player has by now.
    int FieldCount = 0;
    std::string RawReward;

    ItemPairs Reward;
    void AfterReading() { Reward = RawDataConverter::ToStringIntPairs(RawReward); }
};
RECORD_KEYS(LevelBalanceScheme, (Level, "level"), (Exp, "exp"), (AverageOrder, "averageOrder"),
            (DeliveriOrder, "deliveriOrder"), (FieldCount, "fields"), (RawReward, "reward"))

/// A row for each player level, from the first.
using LevelsBalancePublicScheme = std::vector<LevelBalanceScheme>;
extern const Section<LevelsBalancePublicScheme> LevelsBalanceSection;

class LevelsBalancePublicModel : public BasePublicModel<LevelsBalancePublicScheme> {
public:
    LevelsBalancePublicModel() : BasePublicModel(LevelsBalanceSection) {}

    /// A level beyond the table gets its first or last row. Throws when there is no row at all.
    const LevelBalanceScheme& GetBalanceByLevel(int level) const {
        return GetCorrectItemFromIndex(Content(), std::max(level, 1) - 1);
    }

private:
    std::shared_ptr<const LevelsBalancePublicScheme> Unpack(const ISuperPublicScheme& document) const override {
        return document.HasConfigs() ? document.Require(LevelsBalanceSection) : nullptr;
    }
};

}  // namespace Ombrel::Tuppet
