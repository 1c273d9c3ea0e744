#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// What the balance may say to any behaviour that has settings. A behaviour's own settings derive from it.
struct BaseSettingsScheme {
    static constexpr int NextState = -1;
    static constexpr float UsualThreshold = 0.75f;

    /// The state to which the behaviour moves its unit on.
    int GoTo = NextState;
    /// What the behaviour has saved outlives a change of state.
    bool NonRemovableData = false;
    /// The unit is in view within this share of the screen, counted from the middle.
    float VisibleObserverThreshold = UsualThreshold;
    bool IsInteractableOnClosedZone = false;
};
RECORD(BaseSettingsScheme, GoTo, NonRemovableData, VisibleObserverThreshold, IsInteractableOnClosedZone)

}  // namespace Ombrel::Engine
