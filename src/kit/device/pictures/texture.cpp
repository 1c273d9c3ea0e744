#include "kit/device/pictures/texture.h"

namespace Ombrel::Kit {
namespace {

PixelArea Around(PixelArea a, PixelArea b) {
    const int x = std::min(a.X, b.X), y = std::min(a.Y, b.Y);
    return {x, y, std::max(a.X + a.Width, b.X + b.Width) - x, std::max(a.Y + a.Height, b.Y + b.Height) - y};
}

Bitmap GreyOf(const Bitmap& original) {
    Bitmap grey = original;
    for (Pixel& pixel : grey.Pixels()) {
        pixel.R = pixel.G = pixel.B = static_cast<std::uint8_t>((77 * pixel.R + 151 * pixel.G + 28 * pixel.B) / 256);
    }
    return grey;
}

Bitmap SilhouetteOf(const Bitmap& original) {
    Bitmap silhouette = original;
    for (Pixel& pixel : silhouette.Pixels()) pixel.R = pixel.G = pixel.B = 255;
    return silhouette;
}

}  // namespace

Texture::Texture(Bitmap pixels)
    : _width(pixels.Width()), _height(pixels.Height()), _isTarget(false), _pixels(std::move(pixels)) {}

Texture::Texture(int width, int height) : _width(std::max(width, 1)), _height(std::max(height, 1)), _isTarget(true) {}

Bitmap& Texture::Edit(PixelArea area) {
    if (_isTarget) throw std::logic_error("A target texture has no pixels to edit");
    _edited = _edited ? Around(*_edited, area) : area;
    _grey = nullptr;
    _silhouette = nullptr;
    _halved = nullptr;
    return _pixels;
}

const Texture& Texture::Grey() const { return Derived(_grey, GreyOf); }

const Texture& Texture::Silhouette() const { return Derived(_silhouette, SilhouetteOf); }

const Texture& Texture::Halved() const {
    // An odd side would shift the pictures of a page against their coordinates.
    if (_width % 2 != 0 || _height % 2 != 0) return *this;
    return Derived(_halved, [](const Bitmap& original) { return original.Halved(); });
}

const Texture& Texture::Derived(std::unique_ptr<Texture>& look, Bitmap (*derive)(const Bitmap&)) const {
    if (_isTarget) return *this;
    if (!look) look = std::make_unique<Texture>(derive(_pixels));
    return *look;
}

}  // namespace Ombrel::Kit
