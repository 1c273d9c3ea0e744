#pragma once

#include "balance/engine/base_public_model.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

/// When the player is invited to the game's social group, and what joining pays.
struct JoinToGroupPublicScheme {
    bool Enabled = false;
    std::vector<int> Levels;
    std::string Reward;

    ItemPairs Rewards;
    void AfterReading() { Rewards = RawDataConverter::ToStringIntPairs(Reward); }
};
RECORD(JoinToGroupPublicScheme, Enabled, Levels, Reward)

extern const Section<JoinToGroupPublicScheme> JoinToGroupSection;

class JoinToGroupPublicModel : public BasePublicModel<JoinToGroupPublicScheme> {
public:
    JoinToGroupPublicModel() : BasePublicModel(JoinToGroupSection) {}
};

}  // namespace Ombrel::Tuppet
