#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// Watches for one situation in the town, such as a full warehouse.
struct ComplexAnalysisBlockScheme {
    /// Names the block that does the watching.
    std::string AnalysBlockKey;
    bool ActivatedByDefault = false;
    bool PermanentDeactivation = false;
    Value::Map AnalysParams;
};
RECORD(ComplexAnalysisBlockScheme, AnalysBlockKey, ActivatedByDefault, PermanentDeactivation, AnalysParams)

using ComplexAnalysisPublicScheme = OrderedMap<int, ComplexAnalysisBlockScheme>;
extern const Section<ComplexAnalysisPublicScheme> ComplexAnalysisSection;

class ComplexAnalysisPublicModel : public BasePublicModel<ComplexAnalysisPublicScheme> {
public:
    ComplexAnalysisPublicModel() : BasePublicModel(ComplexAnalysisSection) {}
};

}  // namespace Ombrel::Engine
