#pragma once

#include "kit/base/geometry.h"
#include "kit/device/pictures/texture.h"

namespace Ombrel::Kit {

/// The frame of a picture that keeps its size when the picture is stretched, in pixels of the picture.
struct SpriteBorder {
    float Left = 0, Bottom = 0, Right = 0, Top = 0;

    bool operator==(const SpriteBorder&) const = default;
};

/// A named part of a texture, with the point that it stands on and its size in the world.
struct Sprite {
    std::string Name;  ///< without the atlas; "none" for the stand-in of a missing sprite
    std::string Key;   ///< "atlas/name"; empty for one that is in no atlas
    std::shared_ptr<const Texture> Page;
    PixelArea Area;
    Vec2 Pivot{0.5f, 0.5f};  ///< fractions of the size, from the lower left
    float PixelsPerUnit = 100;
    SpriteBorder Border;
    Vec2 Footprint;  ///< cells that a building covers; zero for other pictures

    /// A whole texture, pivot in the centre: a downloaded picture, or what a camera drew.
    static std::shared_ptr<const Sprite> Of(std::shared_ptr<const Texture> texture, std::string name = {});

    Vec2 PixelSize() const { return {static_cast<float>(Area.Width), static_cast<float>(Area.Height)}; }

    /// In world units, with the pivot at `position`.
    Rect BoundsAt(Vec2 position) const;

    /// From 0 to 1, at fractions of the size from the lower left. What a camera drew counts as opaque.
    float AlphaAt(Vec2 share) const;
};

/// How sprites are held and passed. Null is "no picture"; equal look-ups give the same pointer.
using SpriteRef = std::shared_ptr<const Sprite>;

}  // namespace Ombrel::Kit
