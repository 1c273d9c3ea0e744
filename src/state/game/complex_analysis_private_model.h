#pragma once

#include "state/engine/base_runtime_model.h"

namespace Ombrel::Tuppet {

struct ComplexAnalysisPrivateItem {
    bool Activated = false;
    bool PermanentlyDeactivated = false;
};
RECORD(ComplexAnalysisPrivateItem, Activated, PermanentlyDeactivated)

struct ComplexAnalysisPrivateScheme {
    OrderedMap<int, ComplexAnalysisPrivateItem> Content;
};
RECORD(ComplexAnalysisPrivateScheme, Content)

/// Which blocks of the situation analysis are active. Changes go out with the next push.
class ComplexAnalysisPrivateModel : public BaseRuntimeModel<ComplexAnalysisPrivateScheme> {
public:
    std::string_view DataName() const override { return "csanalysis"; }

    /// A block that was deactivated for good stays off.
    void Activate(int id);
    /// The block must have been activated before.
    void Deactivate(int id, bool permanent);

    bool CanActivate(int id) const;
    bool HasId(int id) const { return Data().Content.Contains(id); }
    std::vector<std::pair<int, ComplexAnalysisPrivateItem>> ToList() const {
        return {Data().Content.begin(), Data().Content.end()};
    }
};

}  // namespace Ombrel::Tuppet
