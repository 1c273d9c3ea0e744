#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct LoadingTipsData {
    std::string Text;
};
RECORD_KEYS(LoadingTipsData, (Text, "text"))

using LoadingTipsPublicScheme = OrderedMap<int, LoadingTipsData>;
inline constexpr Section<LoadingTipsPublicScheme> LoadingTipsSection{"loadingtips"};
/// The document may carry this too, but no model takes it.
inline constexpr Section<LoadingTipsPublicScheme> LoadingTipsConfigSection{"loadingtips", SectionPlace::Config};

class LoadingTipsPublicModel : public BasePublicModel<LoadingTipsPublicScheme> {
public:
    LoadingTipsPublicModel() : BasePublicModel(LoadingTipsSection) {}
};

}  // namespace Ombrel::Tuppet
