#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "balance/engine/selection.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

struct AchievementStageScheme {
    int Points = 0;
    std::string RawReward;

    ItemPairs Reward;
    void AfterReading();
};
RECORD_KEYS(AchievementStageScheme, (Points, "points"), (RawReward, "reward"))

struct AchievementPublicScheme {
    std::string Title;
    /// "ach" for an achievement with stages, "stat" for a plain counter.
    std::string Type;
    MissionPublicScheme Mission;
    /// By rising points.
    std::vector<AchievementStageScheme> Stages;

    void AfterReading();

    bool IsActiveAchievement() const { return Type == "ach"; }

    /// Both are 0 for a plain counter.
    int GetMaxPoints() const;
    /// How many stages these points have reached.
    int GetMaxStageUnderPoints(int points) const;
};
RECORD_KEYS(AchievementPublicScheme, (Title, "title"), (Type, "type"), (Mission, "mission"), (Stages, "stages"))

using AchievementsPublicScheme = OrderedMap<int, AchievementPublicScheme>;
extern const Section<AchievementsPublicScheme> AchievementsSection;

class AchievementsPublicModel : public BasePublicModel<AchievementsPublicScheme> {
public:
    AchievementsPublicModel() : BasePublicModel(AchievementsSection) {}

    /// Null for an unknown id.
    const AchievementPublicScheme* operator[](int id) const { return Content().Find(id); }

    Selection<int, AchievementPublicScheme> GetAchievementsActive() const {
        return SelectEntries(Content(), std::mem_fn(&AchievementPublicScheme::IsActiveAchievement));
    }
};

}  // namespace Ombrel::Engine
