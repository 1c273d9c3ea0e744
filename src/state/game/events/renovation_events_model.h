#pragma once

#include "state/engine/events/staged_events_model.h"

namespace Ombrel::Tuppet {

/// A step that was bought. It is stored with the keys of an event, which it leaves as they are made.
struct RenovationStepScheme : BaseEventScheme {
    RenovationStepScheme() = default;
    RenovationStepScheme(int variant, std::vector<bool> purchasedSkins)
        : Variant(variant), PurchasedSkins(std::move(purchasedSkins)) {}

    /// The index of the chosen skin.
    int Variant = 0;
    /// For each of the step's skins, whether the player owns it.
    std::vector<bool> PurchasedSkins;
    /// The one of these that came with the step. Older records don't tell, so all of theirs count as bought.
    int FreeSkin = -1;
};
RECORD_DERIVED(RenovationStepScheme, BaseEventScheme, Variant, PurchasedSkins, FreeSkin)

/// By step id.
using RenovationSteps = OrderedMap<int, RenovationStepScheme>;

/// What a renovated building looks like. The map unit that shows a finished one keeps this.
struct RenovationInfoDataScheme {
    int EventId = 0;
    RenovationSteps CompletedSteps;
};
RECORD(RenovationInfoDataScheme, EventId, CompletedSteps)

struct RenovationEventScheme : StagedEventScheme {
    using StagedEventScheme::StagedEventScheme;

    /// A copy, which later changes do not reach.
    RenovationInfoDataScheme Info() const { return {EventId, CompletedSteps}; }

    /// The steps that can be bought now, in the order in which they opened.
    std::vector<int> CurrentSteps;
    RenovationSteps CompletedSteps;
    /// The player has got what an end before the last step gives.
    bool IsConsoled = false;
    /// What the player had bought by the end of this run, in any, by step.
    OrderedMap<int, std::vector<int>> BoughtSkins;
};
RECORD_DERIVED(RenovationEventScheme, StagedEventScheme, CurrentSteps, CompletedSteps,
               (IsConsoled, "IsConsoled", OmittedWhenFalse), (BoughtSkins, "BoughtSkins", OmittedWhenFalse))
RECORD(BasePrivateEventsScheme<RenovationEventScheme>, Events)

class RenovationEventsModel : public StagedEventsModel<RenovationEventScheme> {
public:
    std::string_view DataName() const override { return "renovationevents"; }

    int CurrentStepsCount(RunningEvent run) const;
    /// How many there are.
    int CompletedSteps(RunningEvent run) const;

    void OpenStep(RunningEvent run, int stepId);
    /// Throws `std::logic_error` for a step that is completed already.
    void CompleteStep(RunningEvent run, int stepId, int variant, std::vector<bool> purchasedSkins);
    /// Chooses a skin, which the player owns from then on. A step that is not completed starts with the default skins.
    /// Throws `std::logic_error` for a variant that the step does not have.
    void ChangeSkin(RunningEvent run, int stepId, int variant, const std::vector<bool>& defaultPurchasedSkins);

    /// By step. They stay the player's when a place begins anew.
    OrderedMap<int, std::vector<int>> BoughtSkins() const;
    /// Before the run is closed: the records of earlier ones may be forgotten from then on.
    void KeepBoughtSkins(RunningEvent run);
};

}  // namespace Ombrel::Tuppet
