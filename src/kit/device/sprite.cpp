/*
 * Makes sprites that show a whole texture, and measures a sprite's bounds around its pivot.
 */
#include "kit/device/sprite.h"

namespace Ombrel::Kit {

SpriteRef Sprite::Of(std::shared_ptr<const Texture> texture, std::string name) {
    // Measured before the texture is moved into `Page`.
    const PixelArea whole{0, 0, texture->Width(), texture->Height()};
    return std::make_shared<Sprite>(Sprite{.Name = std::move(name), .Page = std::move(texture), .Area = whole});
}

Rect Sprite::BoundsAt(Vec2 position) const {
    const Vec2 size = PixelSize() / PixelsPerUnit;
    return Rect::FromSize(position - size * Pivot, size);
}

}  // namespace Ombrel::Kit
