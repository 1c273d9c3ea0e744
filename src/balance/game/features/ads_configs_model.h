#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// How often one feature may show rewarded advertisements, and what they pay.
struct AdsConfigItem {
    int Cap = 0;
    int Cycles = 0;
    int DelayCap = 0;
    int DelayCycles = 0;
    int CapBox = 0;
    int CapBoxMax = 0;
    std::string Reward;
    std::string RewardFree;
    std::string TypeDailyBonus;
    std::vector<int> RandomDelayCaps;
};
RECORD(AdsConfigItem, Cap, Cycles, DelayCap, DelayCycles, CapBox, CapBoxMax, Reward, RewardFree, TypeDailyBonus,
       RandomDelayCaps)

/// By the feature's mechanic key.
using AdsConfigsScheme = OrderedMap<std::string, AdsConfigItem>;
extern const Section<AdsConfigsScheme> AdsConfigsSection;

class AdsConfigsModel : public BasePublicModel<AdsConfigsScheme> {
public:
    AdsConfigsModel() : BasePublicModel(AdsConfigsSection) {}
};

}  // namespace Ombrel::Tuppet
