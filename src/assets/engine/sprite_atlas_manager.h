#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {

/// Answers every request for an icon by its name and the type of its atlas: "units", "items", "crops" or "ui_icons".
/// What is missing is logged, and shows as the placeholder, so that no view stays empty.
class SpriteAtlasManager : public BaseAsyncBootable {
public:
    Task<> InitializeAsync() override;

    SpriteRef GetSprite(std::string_view name, std::string_view type) const;

    /// Null in place of the placeholder.
    SpriteRef TryGetSprite(std::string_view name, std::string_view type) const;

    /// The atlases' sprite "none", or else the kit's stand-in.
    SpriteRef GetDefaultNoneSprite() const;
    bool IsNoneSprite(const SpriteRef& sprite) const { return sprite == GetDefaultNoneSprite(); }

private:
    Inject<Atlases> _atlases;
    std::vector<std::string> _presentTypes;
    SpriteRef _noneIcon;
};

}  // namespace Ombrel::Engine
