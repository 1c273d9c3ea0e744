#include "kit/canvas/text/mark_joining.h"

#include <hb.h>

#include <algorithm>

namespace Ombrel::Kit {
namespace {

constexpr char32_t FirstMark = 0x0300;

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
        if (isJoined || category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK)
            letters[index] = JoinedLetter;
        else
            base = index;
    }
}

}  // namespace Ombrel::Kit
