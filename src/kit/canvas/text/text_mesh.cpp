/*
 * Turns placed letters into quads once, for one scale, and then draws them any number of times.
 * The constructor works in pixels of the text box: AddLetter fetches glyphs from the atlas and
 * adds a quad for each coat, and the quads are then sorted by layer and measured. Draw takes the
 * scale out again and puts in the colours that the tags left open. Each quad holds its glyph with
 * the page, so the page outlives a change of page in the atlas.
 */
#include "kit/canvas/text/text_mesh.h"

#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/device/pictures/font.h"
#include "kit/device/pictures/sprite_drawing.h"

namespace Ombrel::Kit {
namespace {

// Larger letters are drawn at this many pixels and stretched.
constexpr float LargestGlyph = 160;
// How far an icon reaches below the baseline, in font sizes.
constexpr float IconDrop = 0.25f;

int InSteps(float pixels) { return static_cast<int>(std::lround(pixels * Font::StepsPerPixel)); }

// The path is asked at the middle of the letter, and the pen then steps back by half the width, so
// a letter 10 wide turns about a point 5 from its pen.
Affine PenOf(const PlacedLetter& letter, const LetterPath& path) {
    if (!path) return Affine::Of(letter.Pen);
    const Vec2 toMiddle{letter.Cell.Width() / 2, 0};
    return path(letter.Pen + toMiddle) * Affine::Of(-toMiddle);
}

// The weights add up to 1, so white stays white and greys keep their light.
Color Greyed(Color color) {
    const float light = 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;
    return {light, light, light, color.A};
}

}  // namespace

TextMesh::TextMesh(const ShapedText& text, const TypesetText& placed, float pixelsPerUnit, const LetterPath& path,
                   GlyphAtlas& atlas)
    : _pixelsPerUnit(pixelsPerUnit) {
    for (const PlacedLetter& letter : placed.Letters) {
        Affine penToBox = PenOf(letter, path);
        // Only the origin is scaled here; the size of the letter is scaled on its own in the call
        // below.
        penToBox.Origin = penToBox.Origin * pixelsPerUnit;
        AddLetter(text, letter.Index, text.LookOf(letter.Index).Size * placed.Scale * pixelsPerUnit, penToBox, atlas);
    }
    // Sorted over the whole text, not letter by letter, so that a coat of one letter isn't drawn
    // between the layers of another. Quads of one layer keep their order.
    std::ranges::stable_sort(_quads, {}, &Quad::Layer);
    for (const Quad& quad : _quads) _bounds = _bounds.Union(quad.PenToBox.Bounds(quad.Area));
}

void TextMesh::AddLetter(const ShapedText& text, std::size_t index, float size, Affine penToBox, GlyphAtlas& atlas) {
    const RunLook& look = text.LookOf(index);
    if (look.Icon) {
        const Vec2 extent = look.Icon->PixelSize() * (size * ShapedText::IconHeight / look.Icon->PixelSize().Y);
        // At size 20 an icon is 24 high and reaches from 5 below the baseline to 19 above it.
        const Rect area = Rect::FromSize({0, -IconDrop * size}, extent);
        // White instead of no tint, so the icon keeps its own colours and takes only the alpha of
        // the ink.
        _quads.push_back({Coat::Letter, {}, look.Icon, area, penToBox, Color{1, 1, 1, 1}, look.Marks.Alpha});
    }
    if (!text.Faces[index]) return;

    // The pen goes to a whole pixel, and the glyph is drawn shifted by the rest: sharp, and evenly spaced.
    const float drawnSize = std::min(size, LargestGlyph);
    // A letter of 400 pixels is drawn at 160 and stretched 2.5 times.
    const float stretch = size / drawnSize;
    // Rounded to steps before the floor, so the shift stays below one whole pixel; a rest of
    // nearly 1 could otherwise round up to a full one.
    const float exactX = static_cast<float>(InSteps(penToBox.Origin.X)) / Font::StepsPerPixel;
    penToBox.Origin = {std::floor(exactX), std::round(penToBox.Origin.Y)};
    const int shift = InSteps(exactX - penToBox.Origin.X);

    // Outline and drop are fractions of the font size. A missing tint is left for Draw to fill in.
    const auto add = [&](Coat coat, float outline, float drop, std::optional<Color> tint) {
        const Glyph glyph = atlas.Get(
            {text.Faces[index], text.Letters[index], InSteps(drawnSize), InSteps(outline * drawnSize), shift});
        if (!glyph.Page) return;
        const Vec2 corner{static_cast<float>(glyph.Left),
                          static_cast<float>(glyph.Bottom) - std::round(drop * drawnSize)};
        const Vec2 extent{static_cast<float>(glyph.Area.Width), static_cast<float>(glyph.Area.Height)};
        _quads.push_back({coat, glyph, nullptr, Rect::FromSize(corner * stretch, extent * stretch), penToBox, tint,
                          look.Marks.Alpha});
    };
    const TextMaterial& material = *look.Material;
    // The shadow is drawn with the outline's width, so it has the shape of the outlined letter.
    if (material.ShadowDrop != 0) add(Coat::Shadow, material.Outline, material.ShadowDrop, material.ShadowColor);
    if (material.Outline > 0) add(Coat::Outline, material.Outline, 0, material.OutlineColor);
    add(Coat::Letter, 0, 0, look.Marks.Tint);
}

void TextMesh::Draw(Painter& painter, const Affine& boxToTarget, Ink ink) const {
    Affine toTarget = boxToTarget * Affine::Of({}, Vec2{1, 1} / _pixelsPerUnit);
    // Keeps pens that were set on whole pixels there when the text is drawn at the scale it was
    // made for.
    toTarget.Origin = {std::round(toTarget.Origin.X), std::round(toTarget.Origin.Y)};
    if (!toTarget.Bounds(_bounds).Overlaps(painter.Clip())) return;

    // The alpha of the ink is taken out here because the loop applies it to every quad; plain
    // letters would get it twice. A tag alpha of 0.8 under an ink alpha of 0.5 gives 0.4 for an
    // opaque tint.
    const Color plain = ink.Tint.WithAlpha(1);
    for (const Quad& quad : _quads) {
        Color tint = quad.Tint.value_or(plain);
        tint.A *= quad.Alpha * ink.Tint.A;
        if (quad.Icon) {
            DrawSprite(painter, *quad.Icon, quad.Area, toTarget * quad.PenToBox, {.Tint = tint, .IsGrey = ink.IsGrey});
        } else {
            painter.DrawQuad(*quad.Picture.Page, quad.Picture.Area, quad.Area, toTarget * quad.PenToBox,
                             ink.IsGrey ? Greyed(tint) : tint);
        }
    }
}

}  // namespace Ombrel::Kit
