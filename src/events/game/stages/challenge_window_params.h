#pragma once

#include "balance/game/events/challenge_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "events/game/event_observer_roles.h"
#include "kit/base/date_time.h"

namespace Ombrel::Tuppet {

class ChallengeEventObserver;

struct ChallengeEventWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view prefab) { return Format("{0}ChallengeEventWindow", prefab); }

    ChallengeEventPublicScheme EventInfo;
    RunningEvent Run;
    IChallengeEventObserver::Stage NextReward;
    IChallengeEventObserver::Stage GrandReward;
    /// The points that the player saw last.
    int LastPoints = 0;
    DateTime EndDate;
    ChallengeEventObserver* EventObserver = nullptr;
    bool FirstTimeOpened = false;
};

/// The same window ends every challenge, with a decoration for each.
struct ChallengeEventCompletedWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "ChallengeEventCompletedWindow";

    /// The event's `Prefab`.
    std::string TemplateName;
    /// The event is over before all its stages were bought; those that were in reach follow this window.
    bool IsTimeUp = false;
};
RECORD(ChallengeEventCompletedWindowParams, TemplateName, IsTimeUp)

}  // namespace Ombrel::Tuppet
