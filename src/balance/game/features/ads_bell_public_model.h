/*
 * Describes the settings of the advertisement bell and the model that reads them from their
 * section. The getters return single fields of the current content, with no checks or conversion
 * on the way.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// The bell that offers a reward for watching an advertisement.
struct AdsBellPublicScheme {
    int Level = 0;
    int StartupDelay = 0;
    int ShowDelay = 0;
    std::string WorkMode;
};
// The keys begin in lower case, unlike the members, so each is spelled out.
RECORD_KEYS(AdsBellPublicScheme, (Level, "level"), (StartupDelay, "startupDelay"), (ShowDelay, "showDelay"),
            (WorkMode, "workMode"))

extern const Section<AdsBellPublicScheme> AdsBellSection;

class AdsBellPublicModel : public BasePublicModel<AdsBellPublicScheme> {
public:
    AdsBellPublicModel() : BasePublicModel(AdsBellSection) {}

    int AvailableLevel() const { return Content().Level; }
    int StartupDelay() const { return Content().StartupDelay; }
    int ShowDelay() const { return Content().ShowDelay; }
    // Refers to the text inside the content; copy it to keep it longer.
    const std::string& GetMode() const { return Content().WorkMode; }
};

}  // namespace Ombrel::Tuppet
