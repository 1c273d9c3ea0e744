/*
 * Turns the balance's texts into prices and weights after reading. Both steps clear their results
 * first, so a repeated reading replaces them.
 */
#include "units/engine/schemes/production_settings.h"

#include "core/engine/utility/raw_data_converter.h"
#include "kit/base/random.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

void AnimalFeedingSettingsScheme::AfterReading() {
    SlotPrices.clear();
    for (const std::vector<std::string>& ofCopy : SlotsPrice) {
        std::vector<ItemPairs>& prices = SlotPrices.emplace_back();
        for (const std::string& price : ofCopy) prices.push_back(RawDataConverter::ToStringIntPairs(price));
    }
}

const ItemPairs& AnimalFeedingSettingsScheme::GetSlotPrice(int instance, int slot) const {
    const int copies = std::max(static_cast<int>(SlotPrices.size()), 1);
    // With three copies listed, instance 5 counts as 3 and takes entry 2. With none listed,
    // `copies` is still 1, and the first `at` throws.
    return SlotPrices.at(std::clamp(instance, 1, copies) - 1).at(slot);
}

void LuckyWheelSettingsScheme::AfterReading() {
    const Inject<Random> random;
    Reward.clear();
    for (const LuckyWheelRewardConfig& sector : RawReward) {
        const std::optional<Vec2Int> range = RawDataConverter::ToIntIntVector(sector.Chance);
        // A chance that yields no range gives the weight 0.
        Reward.emplace_back(sector.Reward, range ? random->Range(range->X, range->Y) : 0);
    }
}

}  // namespace Ombrel::Engine
