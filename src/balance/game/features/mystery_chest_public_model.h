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
RECORD(MysteryChestPublicScheme, StartLevel, SpawnDelay, MaxVisiblyCount, SpawnRadius, RandomChestList)

inline constexpr Section<MysteryChestPublicScheme> MysteryChestSection{"mysterychest", SectionPlace::Config};

class MysteryChestPublicModel : public BasePublicModel<MysteryChestPublicScheme> {
public:
    MysteryChestPublicModel() : BasePublicModel(MysteryChestSection) {}
};

}  // namespace Ombrel::Tuppet
