#pragma once

#include "kit/device/pictures/sprite_drawing.h"
#include "kit/scene/world/drawable.h"

namespace Ombrel::Kit {

/// An upright box around its object that hides or uncovers the sprites that name it as their mask.
class MaskBox : public Component {
public:
    void SetSize(Vec2 size) { Change(_size, size); }
    Rect LocalBounds() const { return Rect::Around({}, _size); }

private:
    Vec2 _size{1, 1};

    RECORD_FRIEND(MaskBox);
};
RECORD(MaskBox, _size)

/// Where a masked sprite shows.
enum class Masking { Inside, Outside };
ENUM_NAMES(Masking, Inside, Outside)

/// A picture in the world, its pivot on the object. In a template: `"sprite": "units/barn"` for short.
class SpriteView : public Drawable {
public:
    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite);

    /// Stretches the picture to a size in world units, keeping its border; none is the sprite's own size.
    void SetSize(std::optional<Vec2> size);

    Color Tint() const { return _tint; }
    void SetTint(Color tint) { Change(_tint, tint); }
    void SetAlpha(float alpha) { Change(_tint.A, alpha); }
    void SetGrey(bool isGrey) { Change(_isGrey, isGrey); }

    /// Mirrors the picture around its pivot, and nothing else on the object.
    bool IsMirrored() const { return _isMirrored; }
    void SetMirrored(bool isMirrored);

    /// The share that shows, from 0 to 1. The bounds stay those of the whole picture.
    float Fill() const { return _fill; }
    void SetFill(float fill) { Change(_fill, fill); }
    void SetFillOrigin(FillOrigin origin) { Change(_fillOrigin, origin); }

    /// The width is in world units; 0 is no outline.
    void SetOutline(Color color, float width);

    /// A mask that is gone or switched off covers nothing.
    void SetMask(MaskBox& mask, Masking masking);
    void ClearMask();

    /// Whether the picture is at least half opaque at a point of the object's space, whatever its tint, fill and mask.
    bool IsSolidAt(Vec2 point) const;

    Rect LocalBounds() const override;
    void Draw(Painter& painter, const Affine& toTarget) override;
    void DrawBehind(Painter& painter, const Affine& toTarget) override;

private:
    SpriteStyle Style() const;

    /// Calls `draw` within each of the clips that the mask leaves.
    void DrawMasked(Painter& painter, const Affine& toTarget, const std::invocable auto& draw) const;

    SpriteRef _sprite;
    std::optional<Vec2> _size;
    Color _tint{1, 1, 1, 1};
    bool _isGrey = false;
    bool _isMirrored = false;
    Blend _blend = Blend::Normal;
    float _fill = 1;
    FillOrigin _fillOrigin = FillOrigin::Left;
    Color _outlineColor{1, 1, 1, 1};
    float _outlineWidth = 0;
    Ref<MaskBox> _mask;
    std::optional<Masking> _masking;

    RECORD_FRIEND(SpriteView);
};
RECORD_DERIVED(SpriteView, Drawable, _sprite, _size, _tint, _isGrey, _isMirrored, _blend, _fill, _fillOrigin,
               _outlineColor, _outlineWidth, _mask, _masking)

/// The box around the running sprites on and below an object; none when there are none.
std::optional<Rect> WorldBoundsOfSprites(SceneObject& object);

// These three set the sprites that are on and below an object now, also those that are switched off.
void SetTintOfSprites(SceneObject& object, Color tint);
/// Each keeps its own colour.
void SetAlphaOfSprites(SceneObject& object, float alpha);
/// Below a `DrawGroup` they get one outline together.
void SetOutlineOfSprites(SceneObject& object, Color color, float width);

}  // namespace Ombrel::Kit
