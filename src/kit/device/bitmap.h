#pragma once

#include "kit/base/files.h"

namespace Ombrel::Kit {

/// One pixel with straight (not premultiplied) alpha, as it lies in memory.
struct Pixel {
    std::uint8_t R = 0, G = 0, B = 0, A = 0;

    bool operator==(const Pixel&) const = default;
};

/// Whole pixels of a bitmap, counted from its TOP left corner as picture files do.
struct PixelArea {
    int X = 0, Y = 0, Width = 0, Height = 0;

    bool operator==(const PixelArea&) const = default;
};

/// A picture in main memory, row by row from the top. To draw it, make a `Texture` of it.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height, Pixel fill = {});

    /// Reads PNG, JPEG or WebP. Safe on a pool thread.
    static Result<Bitmap> Decode(std::string_view bytes);
    static Result<Bitmap> Load(const Path& file);

    /// A loud chequered pattern that stands in for a picture that could not be had.
    static Bitmap Placeholder();

    std::string EncodePng() const;
    Result<> SavePng(const Path& file) const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Pixel& At(int x, int y) { return _pixels[static_cast<std::size_t>(y) * _width + x]; }
    const Pixel& At(int x, int y) const { return _pixels[static_cast<std::size_t>(y) * _width + x]; }
    std::span<Pixel> Pixels() { return _pixels; }
    std::span<const Pixel> Pixels() const { return _pixels; }

    /// Half as wide and high, each pixel the mean of the four that it replaces.
    Bitmap Halved() const;

private:
    int _width = 0;
    int _height = 0;
    std::vector<Pixel> _pixels;
};

}  // namespace Ombrel::Kit
