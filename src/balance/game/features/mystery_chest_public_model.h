/*
 * Describes the settings for chests around the town and the model that reads them from their
 * section. The model adds no getters or checks of its own.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// How chests turn up around the town.
struct MysteryChestPublicScheme {
    int StartLevel = 0;
    int SpawnDelay = 0;
    int MaxVisiblyCount = 0;
    int SpawnRadius = 0;
    std::vector<std::string> RandomChestList;
};
// The members are listed without separate keys, so renaming one also changes the key it is read
// by.
RECORD(MysteryChestPublicScheme, StartLevel, SpawnDelay, MaxVisiblyCount, SpawnRadius, RandomChestList)

extern const Section<MysteryChestPublicScheme> MysteryChestSection;

class MysteryChestPublicModel : public BasePublicModel<MysteryChestPublicScheme> {
public:
    MysteryChestPublicModel() : BasePublicModel(MysteryChestSection) {}
};

}  // namespace Ombrel::Tuppet
