#include "kit/device/pictures/font.h"

#include <SDL_ttf.h>

#include "kit/base/log.h"
#include "kit/base/text.h"
#include "kit/device/sdl_internal.h"

namespace Ombrel::Kit {
namespace {

// The library measures in whole pixels, so measures are taken from a very large face.
constexpr int MeasuringSize = 1000;
// From here on come the scripts that join or run leftwards, where a pair says nothing of kerning.
constexpr char32_t FirstUnkernedLetter = 0x0590;

using Face = std::unique_ptr<TTF_Font, decltype(&TTF_CloseFont)>;

struct GlyphMeasures {
    int Left = 0;
    int Right = 0;
    int Bottom = 0;
    int Top = 0;
    int Advance = 0;
};

Face OpenFace(const std::filesystem::path& file) {
    Face face(TTF_OpenFont(file.c_str(), MeasuringSize), TTF_CloseFont);
    if (face) TTF_SetFontHinting(face.get(), TTF_HINTING_NONE);
    return face;
}

GlyphMeasures Measure(TTF_Font* face, char32_t letter) {
    GlyphMeasures glyph;
    TTF_GlyphMetrics32(face, letter, &glyph.Left, &glyph.Right, &glyph.Bottom, &glyph.Top, &glyph.Advance);
    return glyph;
}

// The blanks keep ink that overhangs its advance out of the measure.
int WidthBetweenBlanks(TTF_Font* face, const std::u32string& letters) {
    int width = 0;
    TTF_SizeUTF8(face, EncodeUtf8(U" " + letters + U" ").c_str(), &width, nullptr);
    return width;
}

float InFontSizes(int pixels) { return static_cast<float>(pixels) / MeasuringSize; }

int AlphaAt(const SDL_Surface& surface, int x, int y) {
    const auto* row = static_cast<const std::uint8_t*>(surface.pixels) + y * surface.pitch;
    return static_cast<int>(reinterpret_cast<const std::uint32_t*>(row)[x] >> 24);
}

SDL_Rect FindInk(const SDL_Surface& surface) {
    int left = surface.w, right = 0, top = surface.h, bottom = 0;
    for (int y = 0; y < surface.h; ++y) {
        for (int x = 0; x < surface.w; ++x) {
            if (AlphaAt(surface, x, y) == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    }
    return {left, top, right - left, bottom - top};
}

int PixelOfStep(int step) { return static_cast<int>(std::floor(static_cast<float>(step) / Font::StepsPerPixel)); }

// Averages a glyph that was drawn with one pixel for each step. `left` and `bottom` place its ink.
GlyphPicture Reduce(const SDL_Surface& surface, const SDL_Rect& ink, int left, int bottom) {
    GlyphPicture picture;
    picture.Left = PixelOfStep(left);
    picture.Bottom = PixelOfStep(bottom);
    picture.Width = PixelOfStep(left + ink.w - 1) - picture.Left + 1;
    picture.Height = PixelOfStep(bottom + ink.h - 1) - picture.Bottom + 1;

    std::vector<int> sums(static_cast<std::size_t>(picture.Width * picture.Height));
    for (int y = 0; y < ink.h; ++y) {
        const int row = picture.Height - 1 - (PixelOfStep(bottom + ink.h - 1 - y) - picture.Bottom);
        for (int x = 0; x < ink.w; ++x) {
            const int column = PixelOfStep(left + x) - picture.Left;
            sums[static_cast<std::size_t>(row * picture.Width + column)] += AlphaAt(surface, ink.x + x, ink.y + y);
        }
    }
    for (const int sum : sums) {
        picture.Coverage.push_back(static_cast<std::uint8_t>(sum / (Font::StepsPerPixel * Font::StepsPerPixel)));
    }
    return picture;
}

// The library counts its users, so each font simply is one.
struct LibraryUse {
    LibraryUse() { TTF_Init(); }
    ~LibraryUse() { TTF_Quit(); }
};

}  // namespace

struct Font::Faces {
    explicit Faces(const std::filesystem::path& file) : Measuring(OpenFace(file)), Drawing(OpenFace(file)) {}

    LibraryUse Library;
    Face Measuring;
    Face Drawing;
};

std::unique_ptr<Font> Font::Load(const std::filesystem::path& file) {
    auto faces = std::make_unique<Faces>(file);
    if (!faces->Measuring || !faces->Drawing) {
        Log::Error("The font {0} can't be read: {1}", file.string(), TTF_GetError());
        return nullptr;
    }
    return std::unique_ptr<Font>(new Font(std::move(faces)));
}

Font::Font(std::unique_ptr<Faces> faces)
    : _faces(std::move(faces)), _capitalHeight(InFontSizes(Measure(_faces->Measuring.get(), U'H').Top)) {}

Font::~Font() = default;

bool Font::Has(char32_t letter) const { return TTF_GlyphIsProvided32(_faces->Measuring.get(), letter) != 0; }

float Font::Advance(char32_t letter) const {
    const auto [known, isNew] = _advances.try_emplace(letter);
    if (isNew) known->second = InFontSizes(Measure(_faces->Measuring.get(), letter).Advance);
    return known->second;
}

float Font::Kerning(char32_t left, char32_t right) const {
    if (std::min(left, right) <= U' ' || std::max(left, right) >= FirstUnkernedLetter) return 0;

    // The library's own kerning call reads only a table that newer fonts lack; its measuring reads all.
    const auto [known, isNew] = _kernings.try_emplace(std::uint64_t{left} << 32 | right);
    if (isNew) {
        TTF_Font* face = _faces->Measuring.get();
        const int apart =
            WidthBetweenBlanks(face, {left}) + WidthBetweenBlanks(face, {right}) - WidthBetweenBlanks(face, {});
        known->second = InFontSizes(WidthBetweenBlanks(face, {left, right}) - apart);
    }
    return known->second;
}

GlyphPicture Font::Draw(char32_t letter, int size, int outline, int shift) const {
    TTF_Font* face = _faces->Drawing.get();
    if (size < 1 || TTF_SetFontSize(face, size) != 0) return {};

    TTF_SetFontOutline(face, 0);
    const GlyphMeasures glyph = Measure(face, letter);
    TTF_SetFontOutline(face, outline);
    const SurfacePointer surface(TTF_RenderGlyph32_Blended(face, letter, {255, 255, 255, 255}));
    if (!surface) return {};

    const SDL_Rect ink = FindInk(*surface);
    if (ink.w <= 0) return {};
    return Reduce(*surface, ink, glyph.Left - outline + shift, glyph.Bottom - outline);
}

}  // namespace Ombrel::Kit
