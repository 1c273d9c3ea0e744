/*
 * Turns colour texts into four channels, and reads and writes colours as data. A name is first
 * replaced by its code, and short codes are widened until all have eight hex digits. Data that is
 * not text goes through the record instead, as does all writing.
 */
#include "kit/base/color.h"

#include <charconv>

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Kit {

RECORD(Color, (R, "r"), (G, "g"), (B, "b"), (A, "a"))

namespace {

// Each code starts with "#" and matches no name, so `Parse` calls itself only once.
constexpr std::pair<std::string_view, std::string_view> Named[] = {
    {"red", "#f00"},   {"blue", "#00f"},   {"orange", "#ff8000"}, {"green", "#0f0"},
    {"white", "#fff"}, {"yellow", "#ff0"}, {"black", "#000"},     {"clear", "#00000000"}};

}  // namespace

std::optional<Color> Color::Parse(std::string_view text) {
    for (const auto& [name, code] : Named)
        if (EqualsIgnoringCase(name, text)) return Parse(code);
    if (!text.starts_with('#')) return std::nullopt;

    std::string digits(text.substr(1));
    // "#f80" becomes "ff8800".
    if (digits.size() == 3) digits = {digits[0], digits[0], digits[1], digits[1], digits[2], digits[2]};
    if (digits.size() == 6) digits += "ff";
    std::uint32_t bits = 0;
    const char* const end = digits.data() + digits.size();
    // Parsing stops at the first character that is not a hex digit, so the end is reached only if
    // all eight are. They fill the 32 bits exactly.
    if (digits.size() != 8 || std::from_chars(digits.data(), end, bits, 16).ptr != end) return std::nullopt;

    // "#ff8000" gives 1, 128 / 255 or about 0.5, 0 and 1.
    const auto channel = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

void Color::ReadFrom(Reader& from) {
    if (from.Kind() != ValueKind::Text)
        RecordTypeOf<Color>().Read(from, this);
    else if (const std::optional<Color> color = Parse(from.Text()))
        *this = *color;
    else
        from.Refuse("a colour such as \"#ffb13b\"");
}

Value Color::ToValue() const { return RecordTypeOf<Color>().Write(this); }

// The share is not clamped, so channels can leave the range from 0 to 1.
Color Lerp(Color from, Color to, float share) {
    return {Lerp(from.R, to.R, share), Lerp(from.G, to.G, share), Lerp(from.B, to.B, share), Lerp(from.A, to.A, share)};
}

}  // namespace Ombrel::Kit
