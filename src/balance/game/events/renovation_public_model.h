#pragma once

#include "balance/engine/events/base_competition_event_public_scheme.h"
#include "balance/engine/events/numbered_public_model.h"

namespace Ombrel::Tuppet {

/// During the last `TimeBeforeEnd` seconds of a run, points are multiplied by `ScaleFactor`.
struct ScaleFactorEventTimeBeforeEnd {
    float TimeBeforeEnd = 0;
    float ScaleFactor = 0;
};
RECORD(ScaleFactorEventTimeBeforeEnd, TimeBeforeEnd, ScaleFactor)

/// An event whose points buy, step by step, the renovation of a building.
struct RenovationEventPublicScheme : BaseCompetitionEventPublicScheme {
    struct Stage {
        /// So many completed steps reach it.
        int Steps = 0;
        std::string Reward;
    };

    bool IsComingSoon = false;
    /// The event id of a renovation that must have come before; 0 or less for none.
    int RequiredEvent = 0;
    std::string Character;
    int FirstStep = 0;
    /// The renovation is complete when the highest of them is reached.
    std::vector<Stage> Stages;
    std::string Onboarding;
    int OpeningDialog = 0;
    /// A reward template.
    std::string ConsolationReward;
    /// The renovated building, which the player gets to keep.
    std::string Unit;
    /// The content to fetch before its window opens; empty for none.
    std::string AddressableLabel;
    std::optional<ScaleFactorEventTimeBeforeEnd> ScaleFactorTime;
};
RECORD(RenovationEventPublicScheme::Stage, (Steps, "steps"), (Reward, "reward"))
RECORD_DERIVED(RenovationEventPublicScheme, BaseCompetitionEventPublicScheme, (IsComingSoon, "iscomingsoon"),
               (RequiredEvent, "required_event"), (Character, "character"), (FirstStep, "first_step"),
               (Stages, "stages"), (Onboarding, "onboarding"), (OpeningDialog, "openingDialog"),
               (ConsolationReward, "consolation_reward"), (Unit, "unit"), (AddressableLabel, "addressable_label"),
               (ScaleFactorTime, "scalefactortime"))

using RenovationEventsPublicScheme = OrderedMap<int, RenovationEventPublicScheme>;
extern const Section<RenovationEventsPublicScheme> RenovationEventsSection;

class RenovationPublicModel : public NumberedPublicModel<RenovationEventPublicScheme> {
public:
    RenovationPublicModel() : NumberedPublicModel(RenovationEventsSection) {}
};

}  // namespace Ombrel::Tuppet
