/*
 * Makes a sprite of a whole texture, and finds its place in the world and its alpha at a point.
 */
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

SpriteRef Sprite::Of(std::shared_ptr<const Texture> texture, std::string name) {
    // Measured before `texture` is moved from.
    const PixelArea whole{0, 0, texture->Width(), texture->Height()};
    return std::make_shared<Sprite>(Sprite{.Name = std::move(name), .Page = std::move(texture), .Area = whole});
}

float Sprite::AlphaAt(Vec2 share) const {
    if (Page->IsTarget()) return 1;
    const int column = std::clamp(static_cast<int>(share.X * Area.Width), 0, Area.Width - 1);
    // Shares rise from the bottom, rows from the top. A share of 0 would give the row past the
    // last.
    const int row = std::clamp(static_cast<int>((1 - share.Y) * Area.Height), 0, Area.Height - 1);
    return Page->Pixels().At(Area.X + column, Area.Y + row).A / 255.f;
}

Rect Sprite::BoundsAt(Vec2 position) const {
    const Vec2 size = PixelSize() / PixelsPerUnit;
    return Rect::FromSize(position - size * Pivot, size);
}

}  // namespace Ombrel::Kit
