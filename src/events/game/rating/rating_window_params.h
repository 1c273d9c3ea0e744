// What the windows of a competition show.
#pragma once

#include "balance/engine/events/rating_events_public_model.h"
#include "core/engine/signals/values/base_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "events/game/rating/rating_room.h"
#include "kit/base/date_time.h"
#include "state/engine/events/running_event.h"

namespace Ombrel::Engine {
class PopUpWindowBehaviour;
}

namespace Ombrel::Tuppet {

/// The room that the player competes in.
struct RatingEventWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view prefab) { return Format("{0}RatingEventWindow", prefab); }

    RatingEventWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    RunningEvent Run;
    RatingEventPublicScheme PublicScheme;
    /// As it was when the player asked for the window.
    RatingRoom EventInfo;
    DateTime EndDate;
    std::string Title;
    std::string Description;
};

/// The way to a room.
struct RatingEventQualificationWindowParams : BaseWindowParams {
    static std::string WindowName(std::string_view prefab) {
        return Format("{0}RatingEventQualificationWindow", prefab);
    }

    RunningEvent Run;
    std::string TitleWindowTxt;
    std::string DescriptionTxt;
    /// A key of the help.
    std::string Onboarding;
    /// The points at the last look, now, and those that qualify.
    int PrevCount = 0;
    int CurrentCount = 0;
    int NeedCount = 0;
    DateTime EndDate;
    std::string IconCurrencyKey;
    std::string RewardTemplate;
    bool FirstTimeOpened = false;
    /// Gives that reward, and takes the player in.
    std::function<void()> Qualify;
};

/// The result. The reward has been credited before.
struct RatingEventRewardWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "RatingEventRewardWindow";

    int Place = 0;
    ItemPairs Reward;
    /// The picture of the event.
    std::string BigSpriteBgPictureKey;
};
RECORD_DERIVED(RatingEventRewardWindowParams, BaseWindowParams, Place, Reward, BigSpriteBgPictureKey)

}  // namespace Ombrel::Tuppet
