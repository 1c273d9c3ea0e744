#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "kit/base/color.h"

namespace Ombrel::Kit {

/// What the tags around a piece of text ask for. Whatever is empty is left to the label.
struct TextMarks {
    std::optional<Color> Tint;
    float Alpha = 1;
    std::optional<float> Size;
    float SizeFactor = 1;
    std::string FontName;
    std::string Material;
    bool Bold = false;
    std::string Link;

    bool operator==(const TextMarks&) const = default;
};

/// A picture that stands in the text like a letter, asked for by name or else by index.
struct InlineIcon {
    std::string Sheet;
    std::string Name;
    int Index = 0;
};

/// Letters that look alike, or one icon.
struct TextRun {
    std::u32string Letters;
    std::optional<InlineIcon> Icon;
    TextMarks Marks;
};

/// Splits a text at its tags:
///
///     <color=red> <color=#RRGGBB> <color=#RRGGBBAA>     until </color>
///     <size=35> <size=80%>                              until </size>
///     <font="Heading" material="BrownEdge">             until </font>; the material is optional
///     <b>   <link="id">                                 until </b>, </link>
///     <alpha=#CC>                                       until the next alpha tag
///     <sprite name="coin"> <sprite=0> <sprite="sheet" name="coin">
///     <br>  a line break      <lt>  the sign "<"
///
/// Tags nest, and each kind closes on its own. Whatever is no valid tag is shown as it stands.
std::vector<TextRun> ParseRichText(std::string_view text);

/// Makes a text from outside, such as a player's name, safe to be put into rich text.
std::string EscapeRichText(std::string_view text);

}  // namespace Ombrel::Kit
