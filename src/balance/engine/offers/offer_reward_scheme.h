#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What an offer, a step of a chain or a roulette prize gives. A reward template is made from each of them.
struct OfferRewardScheme {
    /// The template's main items.
    std::string Reward;
    std::string RewardItemsScaleFactor;
    /// Where this or the frequency is 0, the reward does not grow with the player's level.
    float RewardDefaultScaleFactor = 0;
    int RewardScaleLevelFrequency = 0;
    /// The level for which its coins and experience are named. Beyond it they grow with the average order; 0 for never.
    int RewardGrowsFrom = 0;
};
RECORD(OfferRewardScheme, Reward, RewardItemsScaleFactor, RewardDefaultScaleFactor, RewardScaleLevelFrequency,
       RewardGrowsFrom)

}  // namespace Ombrel::Engine
