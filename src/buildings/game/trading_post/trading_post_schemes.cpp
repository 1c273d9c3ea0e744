/*
 * Turns the raw texts of the balance into lists of pairs, picks a list by boost type, and reads
 * the cargo out of an order. Places in the lists matter, since a good's amounts are found by its
 * place among the chances.
 */
#include "buildings/game/trading_post/trading_post_schemes.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {
namespace {

// Returns one of its arguments by reference, so they must outlive the result. Types outside 1 to
// 3, such as 0 or 4, get the first list.
template <class List>
const List& ByBoost(int boostType, const List& empty, const List& iron, const List& silver, const List& golden) {
    switch (boostType) {
        case 1: return iron;
        case 2: return silver;
        case 3: return golden;
        default: return empty;
    }
}

}  // namespace

const GoodsChances& TradingPostPublicScheme::Orders::Of(int boostType) const {
    return ByBoost(boostType, EmptyChance, IronChance, SilverChance, GoldenChance);
}

void TradingPostPublicScheme::Orders::AfterReading() {
    EmptyChance = RawDataConverter::ToStringFloatPairs(RawEmpty);
    IronChance = RawDataConverter::ToStringFloatPairs(RawIron);
    SilverChance = RawDataConverter::ToStringFloatPairs(RawSilver);
    GoldenChance = RawDataConverter::ToStringFloatPairs(RawGolden);
}

const GoodsAmounts& TradingPostPublicScheme::TradingPostRewardAmounts::Of(int boostType) const {
    return ByBoost(boostType, EmptyAmount, IronAmount, SilverAmount, GoldenAmount);
}

void TradingPostPublicScheme::TradingPostRewardAmounts::AfterReading() {
    EmptyAmount = RawDataConverter::ToIntIntPairs(RawEmpty);
    IronAmount = RawDataConverter::ToIntIntPairs(RawIron);
    SilverAmount = RawDataConverter::ToIntIntPairs(RawSilver);
    GoldenAmount = RawDataConverter::ToIntIntPairs(RawGolden);
}

ItemPairs TradingPostOrder::Cargo() const {
    return RewardItems ? ItemPairs(RewardItems->begin(), RewardItems->end()) : ItemPairs();
}

bool TradingPostOrder::HasCargo() const {
    // Unloaded goods stay listed with a count of 0, so a cargo that is not empty may still hold
    // nothing.
    return std::ranges::any_of(Cargo(), [](const ItemPair& good) { return good.second > 0; });
}

}  // namespace Ombrel::Tuppet
