#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/events/rating_events_public_model.h"
#include "balance/engine/selection.h"
#include "kit/base/date_time.h"
#include "kit/base/numbers.h"

namespace Ombrel::Engine {

/// A leaderboard.
struct TopPublicScheme {
    DateTime DateStart;
    int Duration = 0;
    int CacheLifetime = 0;
    /// Runs without end.
    bool Cyclic = false;
    int Capacity = 0;
    /// The server counts no more than these.
    int PointsPerHour = 0;
    std::string Item;
    std::string Prefab;
    /// What the best of each cycle win, as lists of items.
    std::vector<EventRewardGroupScheme> Groups;

    /// The first and the last moment both count.
    bool IsActive(DateTime moment) const {
        return DateStart <= moment && (Cyclic || moment <= DateStart + std::chrono::seconds(Duration));
    }

    /// From 0. Each cycle begins without points.
    int CycleAt(DateTime moment) const {
        return Duration == 0 ? 0 : TruncateToInt(std::trunc(TotalSeconds(moment - DateStart)) / Duration);
    }
    DateTime EndOfCycle(int cycle) const {
        return DateStart + std::chrono::seconds(Duration) * (std::int64_t{cycle} + 1);
    }
};
RECORD_KEYS(TopPublicScheme, (DateStart, "datestart"), (Duration, "duration"), (CacheLifetime, "cachelifetime"),
            (Cyclic, "cyclic"), (Capacity, "capacity"), (PointsPerHour, "pointsperhour"), (Item, "item"),
            (Prefab, "prefab"), Groups)

using TopsPublicScheme = OrderedMap<std::string, TopPublicScheme>;
extern const Section<TopsPublicScheme> TopsSection;

class TopsPublicModel : public BasePublicModel<TopsPublicScheme> {
public:
    TopsPublicModel() : BasePublicModel(TopsSection) {}

    Selection<std::string, TopPublicScheme> GetActive(DateTime moment) const {
        return SelectEntries(Content(), [&](const auto& top) { return top.IsActive(moment); });
    }
};

}  // namespace Ombrel::Engine
