#include "features/town_editing/game/city_name/city_name_rules.h"

#include <locale.h>
#include <wctype.h>

#include "kit/base/text.h"

namespace Ombrel::Tuppet {
namespace {

/// By the C library's table of all Unicode, which is the same whatever the device's language.
bool IsLetterOrDigit(char32_t letter) {
    static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    return unicode ? iswalnum_l(letter, unicode) : iswalnum(letter);
}

}  // namespace

std::string CleanCityName(std::string_view typed) {
    std::u32string name;
    for (const char32_t letter : DecodeUtf8(typed)) {
        const bool isFreshSpace = letter == U' ' && !name.empty() && name.back() != U' ';
        if (isFreshSpace || IsLetterOrDigit(letter) || std::u32string_view(U"_,=-.").contains(letter)) name += letter;
    }
    return EncodeUtf8(name);
}

}  // namespace Ombrel::Tuppet
