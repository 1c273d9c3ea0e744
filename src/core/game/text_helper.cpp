/*
 * Builds rich-text mark-up by joining strings, and keeps no state.
 */
#include "core/game/text_helper.h"

#include "core/engine/utility/color_tags.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet::TextHelper {
namespace {

std::string HexOf(float channel) {
    constexpr std::string_view digits = "0123456789ABCDEF";
    // Clamped so that both digits stay within the table: 1.2 gives 306, then 255 and "FF", while
    // 0.2 gives 51 = 3 * 16 + 3 and "33".
    const int byte = std::clamp(RoundEven(channel * 255), 0, 255);
    return {digits[byte / 16], digits[byte % 16]};
}

}  // namespace

std::string WrapByColor(std::string_view text, Color color) {
    return ColorTag(text, '#' + HexOf(color.R) + HexOf(color.G) + HexOf(color.B));
}

std::string WrapByFont(std::string_view text, std::string_view font, std::string_view material) {
    return Format(R"(<font="{0}" material="{1}">{2}</font>)", font, material, text);
}

std::string InsertImage(std::string_view name) { return Format(R"(<sprite name="{0}">)", name); }

std::string InsertItems(const ItemPairs& items) {
    std::vector<std::string> pieces;
    // The count follows its picture directly; spaces stand only between items.
    for (const auto& [item, count] : items) pieces.push_back(InsertImage(item) + ConvertToCashForm(count));
    return Join(pieces, " ");
}

// Writes the enumerator's number, 0 for `ExperienceIcon`, so reordering `Emoji` changes which
// picture is named.
std::string Insert(Emoji emoji) { return Format("<sprite={0}>", std::to_underlying(emoji)); }

}  // namespace Ombrel::Tuppet::TextHelper
