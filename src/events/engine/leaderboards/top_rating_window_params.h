#pragma once

#include "balance/engine/events/rating_events_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "state/engine/friends/tops_model.h"

namespace Ombrel::Engine {

class PopUpWindowBehaviour;

/// A leaderboard, as its window shows it.
struct TopRatingWindowParams : BaseWindowParams {
    TopRatingWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    std::string TopId;
    TopSchema TopScheme;
    /// Of the present cycle.
    DateTime EndDate;
    /// Text keys.
    std::string Title;
    std::string Description;
    /// The item that counts.
    std::string Icon;
    std::vector<EventRewardGroupScheme> Prizes;
};

}  // namespace Ombrel::Engine
