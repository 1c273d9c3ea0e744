#include "kit/device/pictures/font.h"

#include <SDL_ttf.h>
#include <ft2build.h>
#include FT_GLYPH_H
#include FT_STROKER_H

#include "kit/base/log.h"
#include "kit/base/text.h"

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

// ---- Drawing

template <auto Free>
struct FreedBy {
    void operator()(auto* owned) const { Free(owned); }
};
using Drawing = std::unique_ptr<std::remove_pointer_t<FT_Library>, FreedBy<FT_Done_FreeType>>;
using Outlines = std::unique_ptr<std::remove_pointer_t<FT_Face>, FreedBy<FT_Done_Face>>;
using Stroker = std::unique_ptr<std::remove_pointer_t<FT_Stroker>, FreedBy<FT_Stroker_Done>>;
using Shape = std::unique_ptr<std::remove_pointer_t<FT_Glyph>, FreedBy<FT_Done_Glyph>>;

constexpr int PartsPerStep = 64 / Font::StepsPerPixel;  // the library counts 64th parts of a pixel

struct ShapeKey {
    char32_t Letter;
    int Size, Outline;

    auto operator<=>(const ShapeKey&) const = default;
};

Drawing StartDrawing() {
    FT_Library library = nullptr;
    FT_Init_FreeType(&library);
    return Drawing(library);
}

/// All outlines are taken at the measuring size.
Outlines OpenOutlines(FT_Library library, const std::filesystem::path& file) {
    FT_Face face = nullptr;
    if (FT_New_Face(library, file.c_str(), 0, &face) == 0) FT_Set_Pixel_Sizes(face, 0, MeasuringSize);
    return Outlines(face);
}

Stroker MakeStroker(FT_Library library) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(library, &stroker);
    return Stroker(stroker);
}

/// A letter at its size, or the band along its edge.
Shape MakeShape(FT_Face face, FT_Stroker band, const ShapeKey& key) {
    constexpr FT_Fixed Whole = 0x10000;
    FT_Glyph shape = nullptr;
    if (FT_Load_Char(face, key.Letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return nullptr;
    if (FT_Get_Glyph(face->glyph, &shape) != 0) return nullptr;

    const FT_Fixed scale = Whole * key.Size / (Font::StepsPerPixel * MeasuringSize);
    const FT_Matrix toSize{scale, 0, 0, scale};
    FT_Glyph_Transform(shape, &toSize, nullptr);
    if (key.Outline > 0) {
        FT_Stroker_Set(band, key.Outline * PartsPerStep, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_Stroke(&shape, band, true);
    }
    return Shape(shape);
}

GlyphPicture PictureOf(const FT_BitmapGlyphRec& drawn) {
    const FT_Bitmap& pixels = drawn.bitmap;
    const int width = static_cast<int>(pixels.width), height = static_cast<int>(pixels.rows);
    GlyphPicture picture{.Width = width, .Height = height, .Left = drawn.left, .Bottom = drawn.top - height};
    for (int row = 0; row < height; ++row) {
        const std::uint8_t* const start = pixels.buffer + static_cast<std::ptrdiff_t>(row) * pixels.pitch;
        picture.Coverage.insert(picture.Coverage.end(), start, start + width);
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
    explicit Faces(const std::filesystem::path& file)
        : Measuring(OpenFace(file)), Letters(OpenOutlines(Pen.get(), file)) {}

    /// Kept for a while, as a text soon asks for the same letter at another place within a pixel. It can be null.
    FT_Glyph ShapeOf(const ShapeKey& key) {
        constexpr std::size_t Most = 500;
        const auto known = Shapes.find(key);
        if (known != Shapes.end()) return known->second.get();
        if (Shapes.size() == Most) Shapes.clear();
        return (Shapes[key] = MakeShape(Letters.get(), Band.get(), key)).get();
    }

    LibraryUse Library;
    Face Measuring;
    Drawing Pen = StartDrawing();
    Stroker Band = MakeStroker(Pen.get());
    Outlines Letters;
    std::map<ShapeKey, Shape> Shapes;
};

std::unique_ptr<Font> Font::Load(const std::filesystem::path& file) {
    auto faces = std::make_unique<Faces>(file);
    if (!faces->Measuring || !faces->Letters) {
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
    FT_Glyph drawn = size > 0 ? _faces->ShapeOf({letter, size, outline}) : nullptr;
    FT_Vector place{shift * PartsPerStep, 0};
    if (!drawn || FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, &place, false) != 0) return {};
    return PictureOf(*reinterpret_cast<FT_BitmapGlyph>(Shape(drawn).get()));
}

}  // namespace Ombrel::Kit
