/*
 * Draws a sprite, or a plain rectangle without one, tinted and placed by what the branch hands
 * down. Draw leaves early when nothing would show, and PictureArea decides how much of the
 * rectangle the picture covers.
 */
#include "kit/canvas/image.h"

#include "kit/canvas/share.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(Image)

void Image::UseNaturalSize() {
    // A sprite of 200 by 80 pixels makes a rectangle of 100 by 40 units.
    if (_sprite) OwnRect().SetSize(_sprite->PixelSize() / PixelsPerUnit);
}

void Image::SetFill(float share) { Change(_fill, AsShare(share)); }

void Image::Draw(Painter& painter, const Branch& branch) {
    const Color tint = GetColor() * Color{.A = branch.Alpha};
    const Rect area = PictureArea();
    const Affine toTarget = branch.WorldToTarget * Object().ToWorld();
    if (tint.A <= 0 || area.IsEmpty() || !toTarget.Bounds(area).Overlaps(painter.Clip())) return;

    if (!_sprite) return painter.FillRect(area, toTarget, tint);
    // HasBorder reads the sprite, so this has to stay below the return for a missing one.
    const SpriteStyle style{.Tint = tint,
                            .BorderScale = HasBorder() ? _borderScale / PixelsPerUnit : 0,
                            .Fill = _fill,
                            .FillFrom = _fillFrom,
                            .IsGrey = _isGrey || branch.IsGrey};
    if (_outlineWidth > 0) {
        const Color outline = _outlineColor * Color{.A = tint.A};
        DrawOutline(painter, *_sprite, area, toTarget, style, outline, _outlineWidth * toTarget.Scale().Y);
    }
    DrawSprite(painter, *_sprite, area, toTarget, style);
}

Rect Image::PictureArea() const {
    const Rect area = OwnRect().Area();
    if (!_sprite || !_keepsProportions || HasBorder()) return area;
    // The tighter side decides: a sprite of 200 by 100 in an area of 100 by 100 gives 0.5 and 1,
    // so it is drawn 100 by 50.
    const Vec2 room = area.Size() / _sprite->PixelSize();
    const Vec2 size = _sprite->PixelSize() * std::min(room.X, room.Y);
    return Rect::Around(area.Centre(), size);
}

}  // namespace Ombrel::Kit
