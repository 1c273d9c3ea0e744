// Which game events become toasts, and what those say.
#pragma once

#include "hud/engine/toasts/toast_manager.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Tuppet {

/// A title with a picture.
struct SimpleToast : BaseToastviewParams {
    bool Equals(const BaseToastviewParams& other) const override;

    std::string TitleKey;
    std::vector<std::string> TitleParameters;
    std::string SpriteKey;
    std::string AtlasKey;
};

/// A construction can be completed.
struct BuildingToast : BaseToastviewParams {
    bool Equals(const BaseToastviewParams& other) const override;

    /// A key, whose text may tell what is still to be paid.
    std::string Text;
    std::string Required;
    SpriteRef Icon;
    /// It needs no materials.
    bool IsFree = false;
};

struct AchievementToast : BaseToastviewParams {
    bool Equals(const BaseToastviewParams& other) const override;

    std::string TitleKey;
    /// The index of the last stage that is reached.
    int Progress = -1;
    SpriteRef Icon;
};

void InstallToastObservers(Container& container);

}  // namespace Ombrel::Tuppet
