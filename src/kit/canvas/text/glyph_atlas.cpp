/*
 * Keeps drawn glyphs in a map and packs their pictures into rows, called shelves, on one shared
 * page. A key that is not yet known is drawn, given room by Reserve, and copied in with its rim.
 * When no room is left, a new page begins and the map is emptied.
 */
#include "kit/canvas/text/glyph_atlas.h"

#include "kit/device/pictures/font.h"

namespace Ombrel::Kit {
namespace {

// An empty rim keeps the edges soft, and the neighbours out, when a glyph is stretched or turned.
constexpr int Rim = 1;

}  // namespace

Glyph GlyphAtlas::Get(const GlyphKey& key) {
    if (const auto known = _glyphs.find(key); known != _glyphs.end()) return known->second;
    // Store may empty the map, so the glyph is added only afterwards. Empty glyphs are kept too,
    // and not drawn again.
    const Glyph glyph = Store(key.Face->Draw(key.Letter, key.Size, key.Outline, key.Shift));
    _glyphs.emplace(key, glyph);
    return glyph;
}

Glyph GlyphAtlas::Store(const GlyphPicture& picture) {
    if (picture.Coverage.empty() || std::max(picture.Width, picture.Height) + 2 * Rim > PageSide) return {};

    const PixelArea area = Reserve(picture.Width + 2 * Rim, picture.Height + 2 * Rim);
    Bitmap& pixels = _page->Edit(area);
    for (int y = 0; y < area.Height; ++y)
        std::fill_n(&pixels.At(area.X, area.Y + y), area.Width, Pixel{255, 255, 255, 0});
    auto coverage = picture.Coverage.begin();
    for (int y = 0; y < picture.Height; ++y) {
        for (int x = 0; x < picture.Width; ++x) pixels.At(area.X + Rim + x, area.Y + Rim + y).A = *coverage++;
    }
    return {_page, area, picture.Left - Rim, picture.Bottom - Rim};
}

PixelArea GlyphAtlas::Reserve(int width, int height) {
    // With 1010 pixels used, a glyph 20 wide would reach 1030, past 1024, so a new row starts
    // below the tallest glyph of this one.
    if (_shelf.Width + width > PageSide) _shelf = {.Y = _shelf.Y + _shelf.Height};
    if (!_page || _shelf.Y + height > PageSide) {
        _page = std::make_shared<Texture>(Bitmap(PageSide, PageSide));
        _glyphs.clear();
        _shelf = {};
    }
    const PixelArea area{_shelf.Width, _shelf.Y, width, height};
    _shelf.Width += width;
    _shelf.Height = std::max(_shelf.Height, height);
    return area;
}

}  // namespace Ombrel::Kit
