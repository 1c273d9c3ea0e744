#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <unordered_map>
#include <vector>

namespace Ombrel::Kit {

/// How much of each pixel a glyph covers, rows from the top.
struct GlyphPicture {
    int Width = 0;
    int Height = 0;
    int Left = 0;    ///< Pixels from the pen to the first column.
    int Bottom = 0;  ///< Pixels from the baseline up to the lower edge.
    std::vector<std::uint8_t> Coverage;
};

/// One typeface. Its measures are fractions of the font size, so a text breaks into the same lines
/// on every screen; only `Draw` knows of pixels.
class Font {
public:
    /// A glyph can be drawn at this many places within one pixel, and sized to such a part of it.
    static constexpr int StepsPerPixel = 4;

    /// Null, and logged, when the file holds no font.
    static std::unique_ptr<Font> Load(const std::filesystem::path& file);
    ~Font();

    float CapitalHeight() const { return _capitalHeight; }

    bool Has(char32_t letter) const;
    float Advance(char32_t letter) const;
    /// What to add to the advance of `left` when `right` follows it.
    float Kerning(char32_t left, char32_t right) const;

    /// `size`, `outline` and `shift` (to the right) count steps. With an outline, the picture is
    /// the band of that reach around the glyph's edge, to be laid under the glyph itself.
    GlyphPicture Draw(char32_t letter, int size, int outline, int shift) const;

private:
    struct Faces;

    explicit Font(std::unique_ptr<Faces> faces);

    std::unique_ptr<Faces> _faces;
    float _capitalHeight = 0;
    mutable std::unordered_map<char32_t, float> _advances;
    mutable std::unordered_map<std::uint64_t, float> _kernings;
};

}  // namespace Ombrel::Kit
