#pragma once

#include "balance/engine/units/base_unit_public_scheme.h"

namespace Ombrel::Engine {

/// In which such a unit works, once all is built: the last state of which no behaviour says where to go on.
inline int WorkingStateOf(const BaseUnitPublicScheme& unit) {
    const auto leadsOn = [](const UnitState& state) {
        return std::ranges::any_of(state.Behaviours, [](const auto& entry) { return entry.second.Find("GoTo"); });
    };
    const auto lasting = std::ranges::find_if_not(unit.States.rbegin(), unit.States.rend(), leadsOn);
    return static_cast<int>(unit.States.rend() - lasting) - 1;
}

}  // namespace Ombrel::Engine
