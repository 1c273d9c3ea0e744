#pragma once

#include "balance/engine/units/base_settings_scheme.h"

namespace Ombrel::Engine {

/// Who comes when a unit asks for life around it.
struct MovableActorsSettingsScheme : BaseSettingsScheme {
    /// Templates in "CarCitizen/", of which each actor draws one.
    std::vector<std::string> Actors;
    int MinCount = 0;
    int MaxCount = 0;
    /// Has no effect: actors appear on the nearest road, however far that is.
    bool NeedRoad = false;
};
RECORD_DERIVED(MovableActorsSettingsScheme, BaseSettingsScheme, Actors, MinCount, MaxCount, NeedRoad)

}  // namespace Ombrel::Engine
