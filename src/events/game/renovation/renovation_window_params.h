// How the windows of a renovation are asked for.
#pragma once

#include "core/engine/signals/values/base_window_params.h"
#include "state/engine/events/running_event.h"
#include "state/game/events/renovation_events_model.h"

namespace Ombrel::Tuppet {

/// Only the observer opens it, behind a curtain of clouds.
struct RenovationWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view prefab) { return Format("Renovation/{0}RenovationWindow", prefab); }

    RunningEvent Run() const { return {Id, EventId}; }

    /// The run in the calendar, and the renovation in the balance.
    int Id = 0;
    int EventId = 0;
    /// The seconds until the run ends.
    int Duration = 0;
    /// The player has not been in this place before.
    bool FirstTimeOpened = false;
};
RECORD_DERIVED(RenovationWindowParams, BaseWindowParams, Id, EventId, Duration, FirstTimeOpened)

/// How a finished place was furnished.
struct RenovationInfoWindowParams : BaseWindowParams {
    static std::string WindowName(int eventId) { return Format("RenovationInfoWindow{0}", eventId); }

    RenovationInfoDataScheme RenovationInfo;
};
RECORD_DERIVED(RenovationInfoWindowParams, BaseWindowParams, RenovationInfo)

}  // namespace Ombrel::Tuppet
