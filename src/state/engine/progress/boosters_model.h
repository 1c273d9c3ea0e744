#pragma once

#include <optional>

#include "state/engine/base_runtime_model.h"
#include "state/engine/stored_forms.h"

namespace Ombrel::Engine {

/// One activation of a booster.
struct BoosterTimestamps {
    int ActivateTime = 0;
    /// None while it runs.
    std::optional<int> DeactivateTime;
    /// Only in a town of an earlier version: the time of others, which came while this one ran.
    int AddedTime = 0;

    /// When it runs out, unless it is switched off before.
    int NaturalEnd(int duration) const;
    /// Up to when it has worked so far: when it was switched off, or else the present, kept within its time.
    int GetClampedDurationDeactivatedTime(int currentTime, int duration) const;

    std::string ToText() const;
};
RECORD(BoosterTimestamps, ActivateTime, DeactivateTime, (AddedTime, "AddedTime", OmittedWhenFalse))

struct BoosterScheme {
    /// The item with which it was first switched on.
    std::string ItemId;
    /// The last few, the oldest first.
    std::vector<BoosterTimestamps> ActivatedTimes;

    /// The newest activation that was not switched off; it may have run out. Null when there is none.
    const BoosterTimestamps* LatestUnended() const;
};
RECORD(BoosterScheme, ItemId, ActivatedTimes)

struct BoostersScheme {
    PairListMap<std::string, BoosterScheme> Boosters;
};
RECORD(BoostersScheme, Boosters)

/// When each booster that the player has used was on.
class BoostersModel : public BaseRuntimeModel<BoostersScheme> {
public:
    static constexpr std::size_t KeptActivations = 5;

    std::string_view DataName() const override { return "boosters"; }

    const OrderedMap<std::string, BoosterScheme>& Boosters() const { return Data().Boosters; }

    void Activate(std::string itemId, std::string_view boosterId, BoosterTimestamps timestamps);

    /// Ends `LatestUnended`, if there is one. The booster must have been activated.
    void Deactivate(std::string_view boosterId, int time);
};

}  // namespace Ombrel::Engine
