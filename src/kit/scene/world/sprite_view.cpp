/*
 * Places a sprite around its pivot and hands it, with its current look, to the sprite drawing. The
 * picture, its outline and the test for solid points all start from the same local bounds, so they
 * agree on where the picture lies.
 */
#include "kit/scene/world/sprite_view.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
COMPONENT(SpriteView)

bool SpriteView::IsSolidAt(Vec2 point) const {
    const Rect bounds = LocalBounds();
    if (bounds.IsEmpty() || !bounds.Contains(point)) return false;
    const Vec2 share = (point - bounds.Min) / bounds.Size();
    // The bounds are mirrored already, but the sprite's pixels are not, so the share across is
    // turned back before the lookup.
    return _sprite->AlphaAt({_isMirrored ? 1 - share.X : share.X, share.Y}) >= 0.5f;
}

Rect SpriteView::LocalBounds() const {
    if (!_sprite) return {};
    const Vec2 size = _size.value_or(_sprite->PixelSize() / _sprite->PixelsPerUnit);
    // With a pivot of 0.25 and a width of 4 the picture runs from -1 to 3, and mirrored from -3 to
    // 1.
    const float pivotX = _isMirrored ? 1 - _sprite->Pivot.X : _sprite->Pivot.X;
    return Rect::FromSize(-size * Vec2{pivotX, _sprite->Pivot.Y}, size);
}

void SpriteView::Draw(Painter& painter, const Affine& toTarget) {
    if (!_sprite) return;
    DrawSprite(painter, *_sprite, LocalBounds(), toTarget, Style());
}

void SpriteView::DrawBehind(Painter& painter, const Affine& toTarget) {
    const float width = OutlinePixels(toTarget);
    if (width == 0) return;
    DrawOutline(painter, *_sprite, LocalBounds(), toTarget, Style(), OutlineColor(), width);
}

SpriteStyle SpriteView::Style() const {
    return {.Tint = Tint(),
            .BorderScale = _size ? 1 / _sprite->PixelsPerUnit : 0,
            .Fill = _fill,
            .FillFrom = _fillOrigin,
            .FlipX = _isMirrored,
            .IsGrey = IsGrey(),
            .Blending = _blend};
}

}  // namespace Ombrel::Kit
