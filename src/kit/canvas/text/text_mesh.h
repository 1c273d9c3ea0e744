#pragma once

#include "kit/base/color.h"
#include "kit/canvas/text/glyph_atlas.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/device/pictures/affine.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

class Painter;
struct ShapedText;

/// The quads of a typeset text, made for one scale at which each pixel of a glyph meets one pixel of the screen.
class TextMesh {
public:
    struct Ink {
        Color Tint;  ///< of the letters that no tag colours; its alpha fades all
        bool IsGrey = false;
    };

    /// Without a path the letters stay where they were placed.
    TextMesh(const ShapedText& text, const TypesetText& placed, float pixelsPerUnit, const LetterPath& path,
             GlyphAtlas& atlas);

    float PixelsPerUnit() const { return _pixelsPerUnit; }

    /// `boxToTarget` carries the space of the text's box to the painter's pixels.
    void Draw(Painter& painter, const Affine& boxToTarget, Ink ink) const;

private:
    /// From back to front, so that no letter's outline covers its neighbour.
    enum class Coat { Shadow, Outline, Letter };

    struct Quad {
        Coat Layer = Coat::Letter;
        Glyph Picture;
        SpriteRef Icon;
        Rect Area;  // in pixels from the pen
        Affine PenToBox;
        std::optional<Color> Tint;
        float Alpha = 1;
    };

    void AddLetter(const ShapedText& text, std::size_t index, float size, Affine penToBox, GlyphAtlas& atlas);

    float _pixelsPerUnit;
    std::vector<Quad> _quads;
    Rect _bounds;
};

}  // namespace Ombrel::Kit
