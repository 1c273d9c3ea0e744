#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The player's progress in one mission of a quest or a task.
struct MissionScheme {
    int Value = 0;
    bool Done = false;
    bool IsCollectedReward = false;

    bool IsPossibleToCollectReward() const { return Done && !IsCollectedReward; }
};
RECORD(MissionScheme, Value, Done, IsCollectedReward)

}  // namespace Ombrel::Engine
