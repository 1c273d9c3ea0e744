#pragma once

#include "kit/canvas/tinted_widget.h"
#include "kit/device/pictures/sprite_drawing.h"

namespace Ombrel::Kit {

/// A picture over the object's rectangle; without a sprite, plain colour. A sprite that has a border is cut in nine
/// and stretched; any other keeps its proportions, unless told otherwise.
class Image : public TintedWidget {
public:
    /// Pictures for the interface are made with this many pixels for each canvas unit.
    static constexpr float PixelsPerUnit = 2;

    Image() : TintedWidget(true) {}

    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite) { Change(_sprite, sprite); }

    /// Gives the rectangle the size that the sprite was made for.
    void UseNaturalSize();

    /// Above 1, the border of a sprite that is cut in nine is drawn thicker.
    void SetBorderScale(float scale) { Change(_borderScale, scale); }

    /// The share of the sprite that shows, kept from 0 to 1.
    float Fill() const { return _fill; }
    void SetFill(float share);

    bool IsGrey() const { return _isGrey; }
    void SetGrey(bool isGrey) { Change(_isGrey, isGrey); }

    /// Around the shape of the sprite. The width is in canvas units; 0 is no outline.
    Color OutlineColor() const { return _outlineColor; }
    void SetOutlineColor(Color color) { Change(_outlineColor, color); }
    void SetOutlineWidth(float width) { Change(_outlineWidth, width); }

    void Draw(Painter& painter, const Branch& branch) override;

private:
    bool HasBorder() const { return _sprite->Border != SpriteBorder{}; }
    Rect PictureArea() const;

    SpriteRef _sprite;
    bool _keepsProportions = true;
    float _borderScale = 1;
    float _fill = 1;
    FillOrigin _fillFrom = FillOrigin::Left;
    bool _isGrey = false;
    Color _outlineColor{1, 1, 1, 1};
    float _outlineWidth = 0;

    RECORD_FRIEND(Image);
};
RECORD_DERIVED(Image, TintedWidget, _sprite, _keepsProportions, _borderScale, _fill, _fillFrom, _isGrey, _outlineColor,
               _outlineWidth)

}  // namespace Ombrel::Kit
