/*
 * Converts between numbers and text, and narrows wide numbers to `int` without overflow. The
 * rounding functions round as doubles and then share the clamp in `TruncateToInt`; the parsers
 * share `Parse` and both `NumberText` overloads share `ShortestText`, which use `<charconv>` and
 * so ignore the locale.
 */
#include "kit/base/numbers.h"

#include <charconv>

#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

using IntLimits = std::numeric_limits<int>;

template <class Number>
std::optional<Number> Parse(std::string_view text) {
    text = Trim(text);
    // from_chars takes no plus sign, so one is dropped: "+5" reads as 5, while "+-5" keeps its
    // plus and fails.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Refuses leftovers, as in "12x", and also "inf" and "nan", which from_chars accepts for
    // floating-point types.
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number)) return std::nullopt;
    return number;
}

template <class Number>
std::string ShortestText(Number number) {
    const Number size = std::abs(number);
    // The bounds also keep fixed notation within the buffer: 1e300 would need 301 digits.
    const bool isPlain = size == 0 || (size >= Number(1e-5) && size < Number(1e15));
    std::array<char, 64> buffer;
    const auto style = isPlain ? std::chars_format::fixed : std::chars_format::scientific;
    return {buffer.data(), std::to_chars(buffer.begin(), buffer.end(), number, style).ptr};
}

}  // namespace

int RoundEven(double number) { return TruncateToInt(std::nearbyint(number)); }
int FloorToInt(double number) { return TruncateToInt(std::floor(number)); }
int CeilToInt(double number) { return TruncateToInt(std::ceil(number)); }

int TruncateToInt(double number) {
    // The clamp would let NaN through, and casting that to `int` is undefined.
    if (std::isnan(number)) return 0;
    return static_cast<int>(std::clamp<double>(number, IntLimits::min(), IntLimits::max()));
}

int ClampToInt(std::int64_t number) {
    return static_cast<int>(std::clamp<std::int64_t>(number, IntLimits::min(), IntLimits::max()));
}

std::optional<int> ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<std::int64_t> ParseLong(std::string_view text) { return Parse<std::int64_t>(text); }
std::optional<float> ParseFloat(std::string_view text) { return Parse<float>(text); }
std::optional<double> ParseDouble(std::string_view text) { return Parse<double>(text); }

std::string NumberText(float number) { return ShortestText(number); }
std::string NumberText(double number) { return ShortestText(number); }

std::string GroupDigits(std::int64_t number, std::string_view separator) {
    std::string text = std::to_string(number);
    const int firstDigit = number < 0 ? 1 : 0;
    // Works from the right, so positions still to come stay valid: 1234567 is split at 4, then at
    // 1. The minus sign is no digit, so -123456 is split once.
    for (int at = static_cast<int>(text.size()) - 3; at > firstDigit; at -= 3) text.insert(at, separator);
    return text;
}

}  // namespace Ombrel::Kit
