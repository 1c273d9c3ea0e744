// For windows that load large pictures at moments of their own.
#pragma once

#include "ui/components/engine/big_sprite_loader.h"

namespace Ombrel::Tuppet {

/// Loads a background whose key is only known at run time.
class BackgroundLoaderController {
public:
    explicit BackgroundLoaderController(BigSpriteLoader& backgroundImage) : _backgroundImage(backgroundImage) {}

    /// Fails while another is loaded.
    Task<> LoadBackGround(std::string path);
    void UnLoadBackGround();

private:
    Ref<BigSpriteLoader> _backgroundImage;
};

/// Has several large pictures appear together. Leave them out of the window's own `_bigSpriteLoaders`.
class BigSpriteLoaderComponent : public Component {
public:
    /// When one fails, all stay unseen.
    Task<> LoadBigSprites();
    void UnLoadBigSprites();

private:
    const std::vector<Ref<BigSpriteLoader>>& Loaders();

    std::optional<std::vector<Ref<BigSpriteLoader>>> _bigSpriteLoaders;  // unless named: all below it

    RECORD_FRIEND(BigSpriteLoaderComponent);
};
RECORD(BigSpriteLoaderComponent, _bigSpriteLoaders)

}  // namespace Ombrel::Tuppet
