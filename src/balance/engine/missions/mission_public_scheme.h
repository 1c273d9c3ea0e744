#pragma once

#include "balance/engine/missions/filter_public_scheme.h"
#include "balance/engine/missions/logic_function.h"

namespace Ombrel::Engine {

/// A balance entry that a mission points the player at: a section and an id in it.
struct MissionTargetScheme {
    std::string Collection;
    std::string Item;
};
RECORD_KEYS(MissionTargetScheme, (Collection, "collection"), (Item, "item"))

/// Counts a game event up to a target. Quests, achievements, daily tasks and the tasks of events are all made of it.
struct MissionPublicScheme {
    int Id = 0;
    int Sort = 0;
    /// What it costs to skip the mission.
    std::string SkipItem;
    int SkipCount = 0;
    bool CanBeSkipped() const { return !SkipItem.empty() && SkipCount > 0; }
    std::string EventName;
    bool ProcessWhenInvisible = false;
    std::vector<FilterPublicScheme> Filter;
    /// The target: a whole number to count up to, or a text to compare with.
    std::string Value;
    std::string LocationId;
    std::string Icon;
    LogicFunction Func = LogicFunction::EQUAL;
    /// Names the event's parameter that is compared or added up.
    std::string Param;
    std::vector<MissionTargetScheme> Target;

    /// Locale keys.
    std::string Title() const { return Format("mission:title:{0}", Id); }
    std::string Hint() const { return Format("mission:hint:{0}", Id); }

    bool IsMatchingMission(std::string_view eventName) const { return EventName == eventName; }

    bool IsSatisfyingFilter(const OrderedMap<EventParams, EventValue>& parameters) const {
        return FilterExtension::Satisfy(Filter, parameters);
    }

    /// Whether a counter has reached the target. A target that is no number is never reached.
    bool IsParamCumulative(std::optional<int> counted) const {
        const std::optional<int> target = ParseInt(Value);
        return counted && target && *counted >= *target;
    }

    /// Tells `onCompleted` the mission's id when `compare(parameter, Value)` holds, and says whether it did.
    template <class Compare>
    bool HandleFunctionMission(const EventValue& parameter, FunctionRef<void(int)> onCompleted, Compare compare) const {
        if (!compare(parameter, Value)) return false;
        onCompleted(Id);
        return true;
    }
};
RECORD_KEYS(MissionPublicScheme, (Id, "id"), (Sort, "sort"), (SkipItem, "skip_item"), (SkipCount, "skip_count"),
            (EventName, "event"), (ProcessWhenInvisible, "processWhenInvisible"), (Filter, "filter"), (Value, "value"),
            (LocationId, "locationId"), (Icon, "icon"), (Func, "func"), (Param, "type"), (Target, "target"))

}  // namespace Ombrel::Engine
