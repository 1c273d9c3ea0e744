/*
 * Stores points under the id of each statistic, and a flag for who may see them. Inc and AddPoints
 * change a record in place and then call Save, which marks it for the next push; the flag has its
 * own key and is marked apart from the points.
 */
#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Engine {

struct StatScheme {
    int Points = 0;
};
RECORD(StatScheme, Points)

struct StatsScheme {
    OrderedMap<int, StatScheme> Stats;
    bool Accessible = true;
};
RECORD(StatsScheme, Stats, Accessible)

/// The statistics on the player's profile.
class StatsPrivateModel : public BaseRuntimeModel<StatsScheme> {
public:
    std::string_view DataName() const override { return "stats"; }

    const auto& Stats() const { return Data().Stats; }
    int GetPoints(int statId) const { return Stats().GetOr(statId).Points; }

    /// Both give the new points.
    int Inc(int statId) { return AddPoints(statId, 1); }
    int AddPoints(int statId, int amountToAdd) {
        // Changed in place, which marks nothing by itself, hence the Save that follows. Adding 3
        // to 7 points stores and returns 10.
        const int points = AddTo(Data().Stats[statId].Points, amountToAdd);
        Save();
        return points;
    }

    void Save() { SetKeyDirty(&Scheme::Stats); }

    /// Whether friends may see them.
    bool StatsAvailable() const { return Data().Accessible; }
    bool SetStatsAccessible(bool accessible) {
        Set(&Scheme::Accessible, accessible);
        return accessible;
    }
};

}  // namespace Ombrel::Engine
