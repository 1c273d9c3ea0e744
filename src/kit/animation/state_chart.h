// What a `StateAnimator` follows. content/views/Effects/README.md describes how it is written.
#pragma once

#include "kit/animation/clip.h"

namespace Ombrel::Kit {

/// A question to one parameter or trigger. In data: "Work", "!Work", "Angle == 90", and likewise !=, < and >.
struct ChartCondition {
    std::string Parameter;
    std::string Comparison = "!=";
    float Number = 0;

    bool HoldsFor(float value) const;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

/// A way to another state, taken as soon as all its conditions hold.
struct ChartExit {
    std::string To;
    std::vector<ChartCondition> When;

    /// Waits for the end of the clip, or of its present round. An exit without conditions always does.
    bool AtEnd = false;

    /// Seconds in which the objects glide over to the new clip.
    float Blend = 0;
};
RECORD(ChartExit, To, When, AtEnd, Blend)

struct ChartState {
    /// By default the clip with the state's own name; empty for none, which leaves all at rest.
    std::optional<std::string> ClipName;

    /// A parameter by which the speed of the clip is multiplied.
    std::string SpeedBy;

    /// The first that is open is taken.
    std::vector<ChartExit> Exits;
};
RECORD_KEYS(ChartState, (ClipName, "clip"), SpeedBy, Exits)

struct StateChart {
    /// With their first values. A flag is 0 or 1.
    OrderedMap<std::string, float> Parameters;
    std::vector<std::string> Triggers;
    ClipsByName Clips;

    /// It starts in the first.
    OrderedMap<std::string, ChartState> States;

    /// Exits that every state has, before its own. Only one with a trigger leads to the state that it is in.
    std::vector<ChartExit> Exits;

    bool IsTrigger(std::string_view name) const { return std::ranges::find(Triggers, name) != Triggers.end(); }
    ClipRef ClipOf(const std::string& state) const;

    /// Also complains of each name that stands for nothing.
    void ReadFrom(Reader& from);
    Value ToValue() const;
};

}  // namespace Ombrel::Kit
