/*
 * Filters a typed name code point by code point, so that a letter of several bytes is kept or
 * dropped whole.
 */
#include "core/engine/utility/string_validator.h"

#include <locale.h>
#include <wctype.h>

#include "kit/base/text.h"

namespace Ombrel::Engine::StringValidator {
namespace {

/// The system's own table of Unicode, whatever language the device is set to.
locale_t Unicode() {
    static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    if (!unicode) throw std::runtime_error("The system has no locale C.UTF-8");
    return unicode;
}

bool IsBlank(char32_t letter) { return iswspace_l(letter, Unicode()) || letter == U'\u00A0'; }

bool IsAllowed(char32_t letter) {
    return iswalnum_l(letter, Unicode()) || std::u32string_view(U" _,=-.").contains(letter);
}

}  // namespace

std::string FormatName(std::string_view input) {
    std::u32string typed = DecodeUtf8(input);
    typed.erase(typed.begin(), std::ranges::find_if_not(typed, IsBlank));

    std::u32string name;
    // Looks at the last letter kept, not typed: in "a # b" the "#" is dropped and the second space
    // with it, which gives "a b".
    for (const char32_t letter : typed)
        if (IsAllowed(letter) && !(letter == U' ' && name.ends_with(U' '))) name += letter;
    return EncodeUtf8(name);
}

}  // namespace Ombrel::Engine::StringValidator
