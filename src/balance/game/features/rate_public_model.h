#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// When the player is asked to rate the game.
struct RatePublicScheme {
    bool Enabled = false;
    std::vector<int> Levels;
};
RECORD(RatePublicScheme, Enabled, Levels)

extern const Section<RatePublicScheme> RateSection;

class RatePublicModel : public BasePublicModel<RatePublicScheme> {
public:
    RatePublicModel() : BasePublicModel(RateSection) {}
};

}  // namespace Ombrel::Tuppet
