#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct LoadingTipsData {
    std::string Text;
};
RECORD_KEYS(LoadingTipsData, (Text, "text"))

using LoadingTipsPublicScheme = OrderedMap<int, LoadingTipsData>;
extern const Section<LoadingTipsPublicScheme> LoadingTipsSection;
/// The document may carry this too, but no model takes it.
extern const Section<LoadingTipsPublicScheme> LoadingTipsConfigSection;

class LoadingTipsPublicModel : public BasePublicModel<LoadingTipsPublicScheme> {
public:
    LoadingTipsPublicModel() : BasePublicModel(LoadingTipsSection) {}
};

}  // namespace Ombrel::Tuppet
