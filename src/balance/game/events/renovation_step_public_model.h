#pragma once

#include "balance/engine/events/numbered_public_model.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Tuppet {

/// One of the looks that a step can take.
struct RenovationStepSkinScheme {
    void AfterReading();

    std::string RawPrice;

    /// None for a look that is free.
    std::optional<ItemPair> Price;
};
RECORD(RenovationStepSkinScheme, (RawPrice, "Price"))

struct RenovationStepPublicScheme {
    struct Child {
        int StepId = 0;
    };

    struct Looks {
        std::vector<RenovationStepSkinScheme> Skins;
    };

    void AfterReading();

    int Group = 0;
    std::string Title;
    /// BASE_N in the formula of its cost.
    int Points = 0;
    /// Shown once its look is chosen; 0 for none.
    int Dialog = 0;
    std::string Icon;
    std::vector<Child> RawChildSteps;
    Looks Config;

    /// The steps that depend on this one.
    std::vector<int> ChildSteps;
};
RECORD(RenovationStepPublicScheme::Child, (StepId, "related_renovationstep_id"))
RECORD(RenovationStepPublicScheme::Looks, Skins)
RECORD(RenovationStepPublicScheme, (Group, "group"), (Title, "title"), (Points, "points"), (Dialog, "dialog"),
       (Icon, "icon"), (RawChildSteps, "child_steps"), (Config, "config"))

using RenovationStepsPublicScheme = OrderedMap<int, RenovationStepPublicScheme>;
extern const Section<RenovationStepsPublicScheme> RenovationStepsSection;

class RenovationStepPublicModel : public NumberedPublicModel<RenovationStepPublicScheme> {
public:
    RenovationStepPublicModel() : NumberedPublicModel(RenovationStepsSection) {}
};

}  // namespace Ombrel::Tuppet
