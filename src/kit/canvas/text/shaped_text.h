#pragma once

#include "kit/canvas/text/rich_text.h"
#include "kit/canvas/text/writing_direction.h"
#include "kit/device/pictures/sprite.h"

namespace Ombrel::Kit {

class Font;
class TextStyles;
struct TextMaterial;

/// How a text looks where no tag says otherwise.
struct TextFormat {
    std::string FontName;
    float Size = 20;
    std::string Material;
    bool IsRich = true;
};

/// The looks of a run of letters, with all names looked up.
struct RunLook {
    const Font* Face = nullptr;
    const TextMaterial* Material = nullptr;
    float Size = 0;
    SpriteRef Icon;
    TextMarks Marks;
};

/// A text as measured letters in reading order, before it is broken into lines. An icon is one letter.
struct ShapedText {
    /// The height of an inline icon, as a fraction of the font size.
    static constexpr float IconHeight = 1.2f;

    static ShapedText Of(std::string_view text, const TextFormat& format, TextStyles& styles);

    const RunLook& LookOf(std::size_t letter) const { return Looks[LookIndexes[letter]]; }

    /// False for a text whose letters no font has.
    bool HasInk() const {
        return std::ranges::any_of(Advances, [](float advance) { return advance > 0; });
    }

    float Size = 0;  ///< that of the format
    std::vector<RunLook> Looks;
    WritingDirection Direction;

    // One entry for each letter.
    std::u32string Letters;
    std::vector<std::size_t> LookIndexes;
    std::vector<const Font*> Faces;  ///< null for a letter that leaves no ink
    std::vector<float> Advances;
};

}  // namespace Ombrel::Kit
