/*
 * Keeps two flags for each block, active and off for good, and allows activation only while both
 * are off.
 */
#include "state/game/complex_analysis_private_model.h"

namespace Ombrel::Tuppet {

void ComplexAnalysisPrivateModel::Activate(int id) {
    // Creates the entry when the id is new; Deactivate relies on it being there.
    ComplexAnalysisPrivateItem& block = Data().Content[id];
    if (!block.PermanentlyDeactivated) block.Activated = true;
    SetKeyDirty(&Scheme::Content, Notify::No);
}

void ComplexAnalysisPrivateModel::Deactivate(int id, bool permanent) {
    Data().Content.At(id) = {.Activated = false, .PermanentlyDeactivated = permanent};
    SetKeyDirty(&Scheme::Content, Notify::No);
}

bool ComplexAnalysisPrivateModel::CanActivate(int id) const {
    // An id without an entry reads as a default item, so it can be activated.
    const ComplexAnalysisPrivateItem block = Data().Content.GetOr(id);
    return !block.Activated && !block.PermanentlyDeactivated;
}

}  // namespace Ombrel::Tuppet
