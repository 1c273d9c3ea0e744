#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"

namespace Ombrel::Tuppet {

struct AvatarPublicItem {
    std::string Id;
    /// What unlocks it: a player level, and an achievement unless that is empty.
    int Level = 0;
    std::string Achievement;
};
RECORD(AvatarPublicItem, Id, Level, Achievement)

using AvatarsPublicScheme = IndexedList<AvatarPublicItem>;
extern const Section<AvatarsPublicScheme> AvatarsSection;

class AvatarsPublicModel : public BasePublicModel<AvatarsPublicScheme> {
public:
    AvatarsPublicModel() : BasePublicModel(AvatarsSection) {}

    /// Null for an unknown id.
    const AvatarPublicItem* GetItem(std::string_view id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Tuppet
