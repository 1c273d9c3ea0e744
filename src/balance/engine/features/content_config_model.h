#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// Content that is downloaded once the player is far enough.
struct ConfigElement {
    int Level = 0;
    int PreloadLevel = 0;
    std::vector<std::string> Labels;
};
RECORD(ConfigElement, Level, PreloadLevel, Labels)

using ContentConfigScheme = std::vector<ConfigElement>;
extern const Section<ContentConfigScheme> ContentConfigSection;

class ContentConfigModel : public BasePublicModel<ContentConfigScheme> {
public:
    ContentConfigModel() : BasePublicModel(ContentConfigSection) {}
};

}  // namespace Ombrel::Engine
