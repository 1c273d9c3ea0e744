#include "kit/canvas/text/mark_joining.h"

#include <hb.h>

#include <algorithm>

namespace Ombrel::Kit {
namespace {

constexpr char32_t FirstMark = 0x0300;
/// Of Hindi, Bengali and Tamil.
constexpr std::u32string_view VowelsInFront = U"\u093F\u09BF\u09C7\u09C8\u0BC6\u0BC7\u0BC8";

/// From India to Thailand the marks are vowels, and their fonts put them above or below the letter before.
bool IsDrawnAlone(char32_t mark) { return mark >= 0x0900 && mark < 0x0E80; }

/// Some vowels are written before the consonants after which they are spoken.
void PutVowelsInFront(std::u32string& letters, hb_unicode_funcs_t* unicode) {
    const auto isMark = [&](char32_t letter) {
        return hb_unicode_general_category(unicode, letter) == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK;
    };
    const auto joinsConsonants = [&](char32_t letter) {
        return hb_unicode_combining_class(unicode, letter) == HB_UNICODE_COMBINING_CLASS_VIRAMA;
    };
    for (std::size_t index = 1; index < letters.size(); ++index) {
        if (!VowelsInFront.contains(letters[index])) continue;
        std::size_t first = index - 1;
        while (first > 0 && (isMark(letters[first]) || joinsConsonants(letters[first - 1]))) --first;
        std::rotate(letters.begin() + first, letters.begin() + index, letters.begin() + index + 1);
    }
}

}  // namespace

void JoinMarks(std::u32string& letters) {
    if (std::ranges::all_of(letters, [](char32_t letter) { return letter < FirstMark; })) return;

    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    std::size_t base = 0;
    for (std::size_t index = 1; index < letters.size(); ++index) {
        hb_codepoint_t joined = 0;
        const bool isJoined = hb_unicode_compose(unicode, letters[base], letters[index], &joined);
        const auto category = hb_unicode_general_category(unicode, letters[index]);
        if (isJoined) letters[base] = joined;
        if (isJoined || (category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK && !IsDrawnAlone(letters[index])))
            letters[index] = JoinedLetter;
        else
            base = index;
    }
    PutVowelsInFront(letters, unicode);
}

}  // namespace Ombrel::Kit
