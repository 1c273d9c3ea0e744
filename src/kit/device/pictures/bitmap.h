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

    auto operator<=>(const PixelArea&) const = default;
};

/// A picture in main memory, row by row from the top. To draw it, make a `Texture` of it.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height, Pixel fill = {});
    Bitmap(const Bitmap& other);
    Bitmap(Bitmap&& other) noexcept { Swap(other); }
    Bitmap& operator=(Bitmap other) noexcept;

    /// Reads PNG, JPEG or WebP. Safe on a pool thread.
    static Result<Bitmap> Decode(std::string_view bytes);

    /// As `Decode`, and also a file NAME.rgba: width and height as 32-bit numbers, low byte first, then the pixels as
    /// they lie in memory. That one is mapped rather than read, so it costs neither time nor memory of its own.
    static Result<Bitmap> Load(const Path& file);

    /// A loud chequered pattern that stands in for a picture that could not be had.
    static Bitmap Placeholder();

    std::string EncodePng() const;
    Result<> SavePng(const Path& file) const;

    int Width() const { return _width; }
    int Height() const { return _height; }
    Pixel& At(int x, int y) { return Pixels()[static_cast<std::size_t>(y) * _width + x]; }
    const Pixel& At(int x, int y) const { return Pixels()[static_cast<std::size_t>(y) * _width + x]; }
    std::span<Pixel> Pixels() { return {_pixels.get(), Count()}; }
    std::span<const Pixel> Pixels() const { return {_pixels.get(), Count()}; }

    /// Half as wide and high, each pixel the mean of the four that it replaces.
    Bitmap Halved() const;

private:
    static Result<Bitmap> Map(const Path& file);

    std::size_t Count() const { return static_cast<std::size_t>(_width) * _height; }
    void Swap(Bitmap& other) noexcept;

    int _width = 0;
    int _height = 0;
    std::shared_ptr<Pixel[]> _pixels;  // never shared: this kind of pointer can own a mapped file as well
};

}  // namespace Ombrel::Kit
