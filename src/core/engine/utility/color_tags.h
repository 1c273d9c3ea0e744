// Rich text in a colour. Text from outside must have been through `EscapeRichText`.
#pragma once

#include <string>

#include "kit/base/text.h"

namespace Ombrel::Engine {

/// `text` may be a number; `color` is a name or "#rrggbb".
inline std::string ColorTag(const FormatArgument& text, std::string_view color) {
    return Format("<color={0}>{1}</color>", color, text);
}

inline std::string ToRed(const FormatArgument& text) { return ColorTag(text, "red"); }
inline std::string ToBlue(const FormatArgument& text) { return ColorTag(text, "blue"); }
inline std::string ToYellow(const FormatArgument& text) { return ColorTag(text, "#e49600"); }
inline std::string ToOrange(const FormatArgument& text) { return ColorTag(text, "orange"); }
inline std::string ToGreen(const FormatArgument& text) { return ColorTag(text, "#0AA22E"); }
inline std::string ToLightRed(const FormatArgument& text) { return ColorTag(text, "#FF7766"); }
inline std::string ToWhite(const FormatArgument& text) { return ColorTag(text, "white"); }
inline std::string ToGreenPrice(const FormatArgument& text) { return ColorTag(text, "#78D056"); }
inline std::string ToRedPrice(const FormatArgument& text) { return ColorTag(text, "#FF7058"); }

}  // namespace Ombrel::Engine
