#include "balance/game/items/item_balance_config.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {
namespace {

// An absent price becomes an empty currency name with the amount 0. Of several pairs only the
// first counts.
template <class Pair>
Pair FirstOf(const std::vector<Pair>& pairs) {
    return pairs.empty() ? Pair() : pairs.front();
}

}  // namespace

void ItemBalanceConfig::AfterReading() {
    SellPrice = FirstOf(RawDataConverter::ToStringFloatPairs(RawSellPrice));
    BuyPrice = FirstOf(RawDataConverter::ToStringFloatPairs(RawBuyPrice));
    BasePrice = FirstOf(RawDataConverter::ToStringIntPairs(RawBasePrice));
    Recipe = RawDataConverter::ToStringIntPairs(RawRecipe);
    Out = RawDataConverter::ToStringIntPairs(RawOut);
}

ItemBalanceConfig ItemBalanceConfig::Default(std::string_view itemId) {
    ItemBalanceConfig row{.Id = std::string(itemId), .RawSellPrice = "1:coins", .RawBuyPrice = "1:bucks"};
    // This row is not read from a document, so the parsing has to be started by hand; without it
    // both prices would stay empty.
    row.AfterReading();
    return row;
}

// One run may also give other items, so the output is searched for the row's own id. For an item
// "egg" with the output egg 2 and feather 1 the result is 2; if the item is not in its own output,
// it is 0.
int ItemBalanceConfig::CraftAmount() const {
    for (const auto& [id, count] : Out)
        if (id == Id) return count;
    return 0;
}

// A recipe of two wheat and one egg is written as "wheat=>2,egg=>1".
std::string ItemBalanceConfig::ToText() const {
    std::vector<std::string> ingredients;
    for (const auto& [id, count] : Recipe) ingredients.push_back(Format("{0}=>{1}", id, count));
    return Format("[Time: {0}, Power: {1}, Receipt: {2}]", Time, Power, Join(ingredients, ","));
}

}  // namespace Ombrel::Tuppet
