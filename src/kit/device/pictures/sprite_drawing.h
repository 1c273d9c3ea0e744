#pragma once

#include "kit/base/records/record.h"
#include "kit/device/pictures/painter.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

/// Where a partly filled picture begins. The two round fills begin at twelve o'clock.
enum class FillOrigin { Left, Right, Bottom, Top, Clockwise, Anticlockwise };
ENUM_NAMES(Blend, Normal, Additive)
ENUM_NAMES(FillOrigin, Left, Right, Bottom, Top, Clockwise, Anticlockwise)

/// How a sprite is drawn, in the town and on the interface alike.
struct SpriteStyle {
    Color Tint;

    /// Above 0 the picture is cut in nine and its border keeps its size: this many units of the area for each pixel.
    /// A border that does not fit shrinks.
    float BorderScale = 0;

    float Fill = 1;  ///< the share that shows, from 0 to 1
    FillOrigin FillFrom = FillOrigin::Left;
    bool FlipX = false;  ///< within the area
    bool FlipY = false;
    bool IsGrey = false;
    Blend Blending = Blend::Normal;
};

/// Stretches a sprite over `area`, which `toTarget` carries to the painter's target.
void DrawSprite(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget,
                const SpriteStyle& style = {});

/// Draws the sprite's shape in one colour, `width` target pixels larger all round. Draw the sprite over it.
void DrawOutline(Painter& painter, const Sprite& sprite, Rect area, const Affine& toTarget, SpriteStyle style,
                 Color color, float width);

}  // namespace Ombrel::Kit
