/*
 * Turns a text and its format into letters with a look, a font and an advance each. The runs are
 * first put end to end, then marks are joined over the whole text, and only then are fonts chosen
 * and widths measured. The lists for letters share one index, so every step must keep their
 * lengths equal.
 */
#include "kit/canvas/text/shaped_text.h"

#include "kit/base/text.h"
#include "kit/canvas/text/mark_joining.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/device/pictures/font.h"

namespace Ombrel::Kit {
namespace {

constexpr char32_t IconLetter = U'\uFFFC';

// Controls, joiners, marks of direction, variation selectors, what has gone into another letter, shades of skin, tags.
bool IsInvisible(char32_t letter) {
    return letter < U' ' || (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x202A && letter <= 0x202E) ||
           (letter >= 0x2060 && letter <= 0x206F) || (letter >= 0xFE00 && letter <= 0xFE0F) || letter == JoinedLetter ||
           (letter >= 0x1F3FB && letter <= 0x1F3FF) || (letter >= 0xE0000 && letter <= 0xE0FFF);
}

std::vector<TextRun> SplitIntoRuns(std::string_view text, bool isRich) {
    if (isRich) return ParseRichText(text);
    return {TextRun{.Letters = DecodeUtf8(text), .Icon = {}, .Marks = {}}};
}

// Marks win over the format, and bold wins over a font name. A format size of 20 under
// `<size=80%>` gives 16.
RunLook LookUp(const TextRun& run, const TextFormat& format, TextStyles& styles) {
    const TextMarks& marks = run.Marks;
    const std::string& fontName = marks.FontName.empty() ? format.FontName : marks.FontName;
    return {.Face = marks.Bold ? styles.BoldFont() : styles.GetFont(fontName),
            .Material = &styles.GetMaterial(marks.Material.empty() ? format.Material : marks.Material),
            .Size = marks.Size.value_or(format.Size) * marks.SizeFactor,
            .Icon = run.Icon ? styles.GetIcon(*run.Icon) : nullptr,
            .Marks = marks};
}

float AdvanceOf(const ShapedText& text, std::size_t index) {
    const RunLook& look = text.LookOf(index);
    // The width follows from the height and the shape of the picture: 60 by 40 pixels at size 20
    // gives 20 * 1.2 * 60 / 40 = 36.
    if (look.Icon) return look.Size * ShapedText::IconHeight * look.Icon->PixelSize().X / look.Icon->PixelSize().Y;

    const Font* face = text.Faces[index];
    if (!face) return 0;
    // Kerning applies only between letters of one font, so none is added next to an icon or an
    // invisible letter.
    const bool hasNeighbour = index + 1 < text.Letters.size() && text.Faces[index + 1] == face;
    const float kerning = hasNeighbour ? face->Kerning(text.Letters[index], text.Letters[index + 1]) : 0;
    return (face->Advance(text.Letters[index]) + kerning) * look.Size;
}

}  // namespace

ShapedText ShapedText::Of(std::string_view text, const TextFormat& format, TextStyles& styles) {
    ShapedText shaped;
    shaped.Size = format.Size;
    for (const TextRun& run : SplitIntoRuns(text, format.IsRich)) {
        shaped.Letters += run.Icon ? std::u32string{IconLetter} : run.Letters;
        // Gives the new letters the index of the look that is added on the next line, so the two
        // lines can't change places.
        shaped.LookIndexes.resize(shaped.Letters.size(), shaped.Looks.size());
        shaped.Looks.push_back(LookUp(run, format, styles));
    }
    // Must come before the fonts are chosen, as it changes letters. It keeps their count, so
    // LookIndexes still fits.
    JoinMarks(shaped.Letters);
    shaped.Direction = WritingDirection(shaped.Letters);

    for (std::size_t index = 0; index < shaped.Letters.size(); ++index) {
        const RunLook& look = shaped.LookOf(index);
        const char32_t letter = shaped.Letters[index];
        shaped.Faces.push_back(look.Icon || IsInvisible(letter) ? nullptr : styles.FontFor(letter, look.Face));
    }
    // A loop of its own, because AdvanceOf also looks at the font of the next letter.
    for (std::size_t index = 0; index < shaped.Letters.size(); ++index) {
        shaped.Advances.push_back(AdvanceOf(shaped, index));
    }
    return shaped;
}

}  // namespace Ombrel::Kit
