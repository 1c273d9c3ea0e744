#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

struct DailyTaskPublicScheme {
    /// The player level from which the task may be drawn.
    int LevelAvailable = 0;
    std::string RawReward;
    /// The level for which its coins and experience are named. Beyond it they grow with the average order.
    int GrowsFrom = 0;
    MissionPublicScheme Mission;
    /// If there is one, this unit must stand in the town in this state.
    std::optional<std::string> UnitToUnlock;
    int StateToUnlock = 0;

    ItemPairs Reward;
    void AfterReading() { Reward = RawDataConverter::ToStringIntPairs(RawReward); }
};
RECORD_KEYS(DailyTaskPublicScheme, LevelAvailable, (RawReward, "reward"), GrowsFrom, (Mission, "mission"), UnitToUnlock,
            StateToUnlock)

using DailyTasksPublicScheme = OrderedMap<int, DailyTaskPublicScheme>;
extern const Section<DailyTasksPublicScheme> DailyTasksSection;

class DailyTasksPublicModel : public BasePublicModel<DailyTasksPublicScheme> {
public:
    DailyTasksPublicModel() : BasePublicModel(DailyTasksSection) {}

    /// Null for an unknown id.
    const DailyTaskPublicScheme* operator[](int id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Tuppet
