#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {

struct AvatarPublicItem {
    /// 0 for none.
    int AchievementId() const { return ParseInt(Achievement).value_or(0); }

    std::string Id;
    /// What unlocks it: a player level, and all stages of an achievement unless that is empty. Any other text there is
    /// only shown, and the avatar stays locked.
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
