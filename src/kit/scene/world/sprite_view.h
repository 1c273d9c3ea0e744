#pragma once

#include "kit/device/pictures/sprite_drawing.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

/// A picture in the world, its pivot on the object. In a template: `"sprite": "units/barn"` for short.
class SpriteView : public Drawable {
public:
    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite) { ChangeLook(_sprite, sprite); }

    /// Stretches the picture to a size in world units, keeping its border; none is the sprite's own size.
    void SetSize(std::optional<Vec2> size) { ChangeLook(_size, size); }

    /// Mirrors the picture around its pivot, and nothing else on the object.
    bool IsMirrored() const { return _isMirrored; }
    void SetMirrored(bool isMirrored) { ChangeLook(_isMirrored, isMirrored); }

    /// The share that shows, from 0 to 1. The bounds stay those of the whole picture.
    float Fill() const { return _fill; }
    void SetFill(float fill) { ChangeLook(_fill, fill); }
    void SetFillOrigin(FillOrigin origin) { Change(_fillOrigin, origin); }

    /// Whether the picture is at least half opaque at a point of the object's space, whatever its tint and fill.
    bool IsSolidAt(Vec2 point) const;

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;
    void DrawBehind(Painter& painter, const Affine& toTarget) override;

private:
    bool HasPictures() const override { return _sprite != nullptr; }
    SpriteStyle Style() const;

    SpriteRef _sprite;
    std::optional<Vec2> _size;
    bool _isMirrored = false;
    Blend _blend = Blend::Normal;
    float _fill = 1;
    FillOrigin _fillOrigin = FillOrigin::Left;

    RECORD_FRIEND(SpriteView);
};
RECORD_DERIVED(SpriteView, Drawable, _sprite, _size, _isMirrored, _blend, _fill, _fillOrigin)

}  // namespace Ombrel::Kit
