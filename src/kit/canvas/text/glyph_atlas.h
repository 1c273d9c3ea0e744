#pragma once

#include "kit/device/pictures/texture.h"

namespace Ombrel::Kit {

class Font;
struct GlyphPicture;

/// One look of one letter. The lengths count steps, as in `Font::Draw`.
struct GlyphKey {
    const Font* Face = nullptr;
    char32_t Letter = 0;
    int Size = 0;
    int Outline = 0;
    int Shift = 0;

    auto operator<=>(const GlyphKey&) const = default;
};

/// A white glyph on a page, and where it stands from the pen, in pixels.
struct Glyph {
    std::shared_ptr<const Texture> Page;  ///< null for a letter without ink
    PixelArea Area;
    int Left = 0;
    int Bottom = 0;
};

/// Draws each glyph once, at the very size at which it is shown, onto a page that all labels share.
/// A full page is forgotten with its glyphs and lives on only for as long as labels show them, so
/// zooming through ever new sizes can't fill the memory.
class GlyphAtlas {
public:
    static constexpr int PageSide = 1024;

    Glyph Get(const GlyphKey& key);

private:
    Glyph Store(const GlyphPicture& picture);
    PixelArea Reserve(int width, int height);

    std::map<GlyphKey, Glyph> _glyphs;
    std::shared_ptr<Texture> _page;
    PixelArea _shelf;  ///< the used part of the row that is being filled
};

}  // namespace Ombrel::Kit
