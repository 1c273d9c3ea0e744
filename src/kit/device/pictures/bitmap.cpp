#include "kit/device/pictures/bitmap.h"

#include <SDL_image.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <bit>
#include <fstream>

#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

/// The decoders set themselves up at their first use, which two pool threads must not do at once.
void StartDecoders() {
    [[maybe_unused]] static const int started = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP);
}

/// Pictures also come from the network, so the library's many other formats are not let in.
SurfacePointer DecodeKnownFormat(SDL_RWops* source) {
    if (IMG_isPNG(source)) return SurfacePointer(IMG_LoadPNG_RW(source));
    if (IMG_isWEBP(source)) return SurfacePointer(IMG_LoadWEBP_RW(source));
    if (IMG_isJPG(source)) return SurfacePointer(IMG_LoadJPG_RW(source));
    SDL_SetError("not a PNG, JPEG or WebP picture");
    return nullptr;
}

std::size_t AppendToString(SDL_RWops* sink, const void* bytes, std::size_t size, std::size_t count) {
    static_cast<std::string*>(sink->hidden.unknown.data1)->append(static_cast<const char*>(bytes), size * count);
    return count;
}

/// The mean of all four channels at once: the bits that both have, and half of those that only one has.
Pixel Between(Pixel first, Pixel second) {
    const auto a = std::bit_cast<std::uint32_t>(first), b = std::bit_cast<std::uint32_t>(second);
    return std::bit_cast<Pixel>((a & b) + ((a ^ b) >> 1 & 0x7F7F7F7Fu));
}

struct RawHeader {
    std::uint32_t Width;
    std::uint32_t Height;
};
static_assert(std::endian::native == std::endian::little);

/// The file as memory that may be changed without changing the file. The disk begins to read it at once.
Result<std::span<std::byte>> MapPrivately(const Path& file) {
    const int descriptor = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor < 0) return Failure(std::generic_category().message(errno));
    const auto size = static_cast<std::size_t>(lseek(descriptor, 0, SEEK_END));
    void* start = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_PRIVATE, descriptor, 0);
    const int error = errno;
    close(descriptor);
    if (start == MAP_FAILED) return Failure(std::generic_category().message(error));
    posix_madvise(start, size, POSIX_MADV_WILLNEED);
    return std::span(static_cast<std::byte*>(start), size);
}

/// Not through the mapping: one touch there brings megabytes of a picture into memory that is perhaps never drawn.
RawHeader ReadHeader(const Path& file) {
    RawHeader header{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(&header), sizeof header);
    return header;
}

bool IsWhole(const RawHeader& header, std::size_t fileSize) {
    constexpr std::uint32_t LongestSide = 1 << 14;
    return std::max(header.Width, header.Height) <= LongestSide &&
           fileSize == sizeof header + sizeof(Pixel) * header.Width * header.Height;
}

/// Very large memory comes straight from the system, which clears it bit by bit as it is first used: a page for glyphs
/// must not hold up the frame that begins it. The rest is used again, which costs less than what is new.
std::shared_ptr<Pixel[]> ClearPixels(std::size_t count) {
    constexpr std::size_t VeryLarge = 4 << 20;
    const std::size_t size = count * sizeof(Pixel);
    if (size < VeryLarge) return std::make_shared<Pixel[]>(count);
    void* const start = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (start == MAP_FAILED) throw std::bad_alloc();
    return {static_cast<Pixel*>(start), [size](Pixel* pixels) { munmap(pixels, size); }};
}

}  // namespace

Bitmap::Bitmap(int width, int height, Pixel fill) : _width(width), _height(height), _pixels(ClearPixels(Count())) {
    if (fill != Pixel()) std::ranges::fill(Pixels(), fill);
}

Bitmap::Bitmap(const Bitmap& other) : Bitmap(other._width, other._height) {
    std::ranges::copy(other.Pixels(), _pixels.get());
}

Bitmap& Bitmap::operator=(Bitmap other) noexcept {
    Swap(other);
    return *this;
}

void Bitmap::Swap(Bitmap& other) noexcept {
    std::swap(_width, other._width);
    std::swap(_height, other._height);
    std::swap(_pixels, other._pixels);
}

Result<Bitmap> Bitmap::Decode(std::string_view bytes) {
    if (bytes.empty()) return Failure("the picture is empty");
    StartDecoders();
    CleanUpWhenThreadEnds();
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    SurfacePointer surface = DecodeKnownFormat(source);
    SDL_RWclose(source);
    if (surface && surface->format->format != PixelFormat)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), PixelFormat, 0));
    if (!surface) return Failure(SDL_GetError());

    Bitmap bitmap(surface->w, surface->h);
    SDL_ConvertPixels(surface->w, surface->h, PixelFormat, surface->pixels, surface->pitch, PixelFormat,
                      bitmap._pixels.get(), BytesPerRow(bitmap));
    return bitmap;
}

Result<Bitmap> Bitmap::Load(const Path& file) {
    if (file.extension() == ".rgba") return Map(file);
    const Result<std::string> bytes = Files().Read(file);
    if (!bytes) return Failure(bytes.error());
    Result<Bitmap> bitmap = Decode(*bytes);
    if (!bitmap) return Failure(file.string() + ": " + bitmap.error());
    return bitmap;
}

Result<Bitmap> Bitmap::Map(const Path& file) {
    const Result<std::span<std::byte>> bytes = MapPrivately(file);
    if (!bytes) return Failure(file.string() + ": " + bytes.error());
    const std::shared_ptr<void> mapping(bytes->data(), [size = bytes->size()](void* start) { munmap(start, size); });
    const RawHeader header = ReadHeader(file);
    if (!IsWhole(header, bytes->size()))
        return Failure(file.string() + ": its length does not fit its width and height");

    Bitmap bitmap;
    bitmap._width = static_cast<int>(header.Width);
    bitmap._height = static_cast<int>(header.Height);
    bitmap._pixels = {mapping, reinterpret_cast<Pixel*>(bytes->data() + sizeof(RawHeader))};
    return bitmap;
}

Bitmap Bitmap::Placeholder() {
    constexpr int Side = 64, Square = 16;
    Bitmap pattern(Side, Side, {255, 0, 255, 255});
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            if ((x / Square + y / Square) % 2 == 1) pattern.At(x, y) = {40, 0, 40, 255};
        }
    }
    return pattern;
}

std::string Bitmap::EncodePng() const {
    StartDecoders();
    CleanUpWhenThreadEnds();
    const SurfacePointer surface(
        SDL_CreateRGBSurfaceWithFormatFrom(_pixels.get(), _width, _height, 32, BytesPerRow(*this), PixelFormat));
    std::string bytes;
    SDL_RWops sink{};
    sink.write = AppendToString;
    sink.hidden.unknown.data1 = &bytes;
    return surface && IMG_SavePNG_RW(surface.get(), &sink, 0) == 0 ? bytes : std::string();
}

Result<> Bitmap::SavePng(const Path& file) const {
    const std::string bytes = EncodePng();
    if (bytes.empty()) return Failure(file.string() + ": " + SDL_GetError());
    return Files().Write(file, bytes);
}

Bitmap Bitmap::Halved() const {
    Bitmap half(_width / 2, _height / 2);
    for (int y = 0; y < half._height; ++y) {
        const Pixel *const upper = &At(0, 2 * y), *const lower = &At(0, 2 * y + 1);
        Pixel* const row = &half.At(0, y);
        for (int x = 0; x < half._width; ++x)
            row[x] = Between(Between(upper[2 * x], upper[2 * x + 1]), Between(lower[2 * x], lower[2 * x + 1]));
    }
    return half;
}

}  // namespace Ombrel::Kit
