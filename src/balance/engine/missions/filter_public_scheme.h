#pragma once

#include "core/engine/game_events/event_params.h"

namespace Ombrel::Engine {

/// A condition on a game event: its parameter of this name must have this value. Case never counts.
struct FilterPublicScheme {
    std::string Name;
    std::string Value;
};
RECORD_KEYS(FilterPublicScheme, (Name, "name"), (Value, "value"))

struct FilterExtension {
    /// Whether the parameters meet every filter.
    static bool Satisfy(std::span<const FilterPublicScheme> filters,
                        const OrderedMap<EventParams, EventValue>& parameters);

    /// Unlike the other form, it passes over a filter whose parameter is absent.
    static bool Satisfy(std::span<const FilterPublicScheme> filters,
                        const OrderedMap<std::string, std::string>& parameters);

    /// As whole numbers, or failing that as texts.
    static bool IsParamEqual(const EventValue& parameter, std::string_view target);

    /// As whole numbers; failing that, whether the parameter's text contains the target.
    static bool IsParamMoreOrEqual(const EventValue& parameter, std::string_view target);
};

}  // namespace Ombrel::Engine
