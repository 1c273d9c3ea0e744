/*
 * Writes whole numbers as text for display, either in grouped digits or in base 34.
 */
#include "core/engine/utility/number_helpers.h"

#include "kit/base/numbers.h"

namespace Ombrel::Engine {

std::string ConvertToCashForm(int number) { return GroupDigits(number, " "); }

std::string DecimalTo34Base(std::int64_t value) {
    constexpr std::string_view digits = "0123456789ABCDEFGHIJKLMNPQRSTUVWXY";
    if (value == 0) return "0";

    std::string text;
    // Remainders come lowest digit first, so each goes in front: 35 gives "1", then 1 gives
    // another, hence "11".
    for (; value > 0; value /= std::ssize(digits)) text.insert(text.begin(), digits[value % digits.size()]);
    return text;
}

}  // namespace Ombrel::Engine
