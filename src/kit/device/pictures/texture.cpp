/*
 * Keeps a picture's pixels together with smaller or recoloured versions, made when first asked for
 * and cached behind const methods. `Edit` drops these and notes the changed area, so they are made
 * again from the new pixels. Targets have no such versions: `Halved` answers with the texture
 * itself, and the others throw.
 */
#include "kit/device/pictures/texture.h"

namespace Ombrel::Kit {
namespace {

PixelArea Around(PixelArea a, PixelArea b) {
    const int x = std::min(a.X, b.X), y = std::min(a.Y, b.Y);
    return {x, y, std::max(a.X + a.Width, b.X + b.Width) - x, std::max(a.Y + a.Height, b.Y + b.Height) - y};
}

Pixel GreyOf(Pixel pixel) {
    // The weights add up to 256, so white stays at 255.
    const auto level = static_cast<std::uint8_t>((77 * pixel.R + 151 * pixel.G + 28 * pixel.B) / 256);
    return {level, level, level, pixel.A};
}

Pixel SilhouetteOf(Pixel pixel) { return {255, 255, 255, pixel.A}; }

}  // namespace

Texture::Texture(Bitmap pixels, std::optional<Bitmap> halved)
    : _width(pixels.Width()), _height(pixels.Height()), _isTarget(false), _pixels(std::move(pixels)) {
    if (halved) _halved = std::make_unique<Texture>(std::move(*halved));
}

Texture::Texture(int width, int height) : _width(std::max(width, 1)), _height(std::max(height, 1)), _isTarget(true) {}

// References got earlier from `Grey`, `Silhouette` or `Halved` end here; ask for them again after
// an edit.
Bitmap& Texture::Edit(PixelArea area) {
    if (_isTarget) throw std::logic_error("A target texture has no pixels to edit");
    // Edits that are still noted merge into one rectangle around them all: columns 0 to 10 and 30
    // to 40 become 0 to 40.
    _edited = _edited ? Around(*_edited, area) : area;
    _grey.clear();
    _silhouette.clear();
    _halved = nullptr;
    return _pixels;
}

// Each caller gets a loop of its own for its `derive`, which is several times as fast.
[[gnu::always_inline]] inline const Texture& Texture::Derived(Looks& looks, PixelArea area,
                                                              Pixel (*derive)(Pixel)) const {
    if (_isTarget) throw std::logic_error("A target texture has no pixels to derive a look from");
    // Makes an empty slot for a new area, which the last line fills. Map entries stay in place as
    // others are added.
    std::unique_ptr<Texture>& look = looks[area];
    if (look) return *look;

    // Even sides, with the last pixels repeated, so that it can be halved.
    Bitmap pixels(area.Width + area.Width % 2, area.Height + area.Height % 2);
    for (int y = 0; y < pixels.Height(); ++y) {
        const Pixel* const row = &_pixels.At(area.X, area.Y + std::min(y, area.Height - 1));
        std::transform(row, row + area.Width, &pixels.At(0, y), derive);
        // Fills the extra column of an odd width; with an even one it writes the same pixel again.
        pixels.At(pixels.Width() - 1, y) = derive(row[area.Width - 1]);
    }
    return *(look = std::make_unique<Texture>(std::move(pixels)));
}

const Texture& Texture::Grey(PixelArea area) const { return Derived(_grey, area, GreyOf); }

const Texture& Texture::Silhouette(PixelArea area) const { return Derived(_silhouette, area, SilhouetteOf); }

const Texture& Texture::Halved() const {
    // An odd side would shift the pictures of a page against their coordinates.
    if (_isTarget || _width % 2 != 0 || _height % 2 != 0) return *this;
    if (!_halved) _halved = std::make_unique<Texture>(_pixels.Halved());
    return *_halved;
}

}  // namespace Ombrel::Kit
