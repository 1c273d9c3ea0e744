#pragma once

#include "balance/engine/events/numbered_public_model.h"

namespace Ombrel::Tuppet {

/// Steps of a renovation that open with one dialog and close with another.
struct RenovationStepGroupPublicScheme {
    int Id = 0;
    int OpenDialog = 0;
    int CloseDialog = 0;
};
RECORD(RenovationStepGroupPublicScheme, (Id, "id"), (OpenDialog, "open_dialog"), (CloseDialog, "close_dialog"))

using RenovationStepGroupsPublicScheme = OrderedMap<int, RenovationStepGroupPublicScheme>;
extern const Section<RenovationStepGroupsPublicScheme> RenovationStepGroupsSection;

class RenovationStepGroupPublicModel : public NumberedPublicModel<RenovationStepGroupPublicScheme> {
public:
    RenovationStepGroupPublicModel() : NumberedPublicModel(RenovationStepGroupsSection) {}
};

}  // namespace Ombrel::Tuppet
