/*
 * Formats numbers by style, fills patterns and does small jobs on strings and UTF-8. `FormatList`
 * cuts out a place, `FillPlace` finds its argument and style, and `ToText` has `WithDecimals`
 * round before it pads and groups the whole part. Bad input is no error here: a place that cannot
 * be filled stays as text, and broken UTF-8 decodes to a replacement letter.
 */
#include "kit/base/text.h"

#include <charconv>

#include "kit/base/numbers.h"

namespace Ombrel::Kit {
namespace {

constexpr char32_t Replacement = 0xFFFD;

// Changes ASCII letters only, so UTF-8 sequences survive and the length stays the same.
char Lower(char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter; }
char Upper(char letter) { return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - 'a' + 'A') : letter; }

std::string WithDecimals(const std::string& number, std::string_view decimals) {
    const bool isWhole = number.find_first_not_of("-0123456789") == std::string::npos;
    // A whole number without decimals skips the detour through `double`, which would blur long
    // integers.
    if (isWhole && decimals.empty()) return number;

    // Shown numbers round their halves away from zero, as people do.
    const int places = static_cast<int>(std::min<std::size_t>(decimals.size(), 15));
    const double scale = std::pow(10.0, places);
    // Adding 0.0 turns negative zero into zero: -0.4 without decimals gives "0", not "-0".
    const double rounded = std::round(ParseDouble(number).value_or(0) * scale) / scale + 0.0;
    // Room for the largest double: a sign, 309 digits, a point and 15 places make 326.
    std::array<char, 340> buffer;
    std::string text(buffer.data(),
                     std::to_chars(buffer.begin(), buffer.end(), rounded, std::chars_format::fixed, places).ptr);
    // A '#' lets a trailing zero go: 2.5 with "0#" shrinks from "2.50" to "2.5", and 3 with "##"
    // ends as "3.", which then loses its point.
    for (int place = places; place > 0 && decimals[place - 1] == '#' && text.ends_with('0'); --place) text.pop_back();
    if (text.ends_with('.')) text.pop_back();
    return text;
}

/// What stands between the braces: "0" or "0:00".
std::optional<std::string> FillPlace(std::string_view place, std::span<const FormatArgument> arguments) {
    const std::size_t colon = place.find(':');
    const std::optional<int> index = ParseInt(place.substr(0, colon));
    if (!index || *index < 0 || *index >= std::ssize(arguments)) return std::nullopt;
    return arguments[*index].ToText(colon == std::string_view::npos ? "" : place.substr(colon + 1));
}

// Takes one letter off the front of `text`, which must not be empty. In E2 82 AC the first byte
// has three leading ones, so two bytes follow, and the value grows from 0x2 to 0x82 to 0x20AC.
char32_t TakeLetter(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;

    const int following = std::countl_one(first) - 1;
    if (following < 1 || following > 3) return Replacement;
    char32_t letter = first & (0x3F >> following);
    for (int count = 0; count < following; ++count) {
        // The wrong byte stays in `text`, so it can begin the next letter: C3 41 gives a
        // replacement and then 'A'.
        if (text.empty() || (text.front() & 0xC0) != 0x80) return Replacement;
        letter = letter << 6 | (text.front() & 0x3F);
        text.remove_prefix(1);
    }
    // Rejects letters written with more bytes than they need, such as C0 80 for 0.
    static constexpr std::array<char32_t, 4> Smallest{0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = letter >= 0xD800 && letter <= 0xDFFF;
    return letter < Smallest[following] || letter > 0x10FFFF || isSurrogate ? Replacement : letter;
}

std::size_t EditDistance(std::string_view from, std::string_view to) {
    // One row of the table is enough: `row[column]` is the cost of turning the part of `from` seen
    // so far into the first `column` bytes of `to`, and `diagonal` keeps the value just
    // overwritten. "Hart" to "heat" costs 2.
    std::vector<std::size_t> row(to.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (const char letter : from) {
        std::size_t diagonal = row[0]++;
        for (std::size_t column = 1; column < row.size(); ++column) {
            const std::size_t replaced = diagonal + (Lower(letter) != Lower(to[column - 1]));
            diagonal = row[column];
            row[column] = std::min({replaced, row[column] + 1, row[column - 1] + 1});
        }
    }
    return row.back();
}

}  // namespace

FormatArgument::FormatArgument(float number) : _text(NumberText(number)), _isNumber(std::isfinite(number)) {}
FormatArgument::FormatArgument(double number) : _text(NumberText(number)), _isNumber(std::isfinite(number)) {}

std::string FormatArgument::ToText(std::string_view style) const {
    // The arguments of a translation are all texts, and those that read as numbers take a style too.
    if (style.empty() || !(_isNumber || ParseDouble(_text))) return _text;

    const std::size_t point = std::min(style.find('.'), style.size());
    std::string text = WithDecimals(_text, style.substr(std::min(point + 1, style.size())));
    const std::size_t start = text.starts_with('-') ? 1 : 0;
    const std::size_t digits = std::min(text.find('.'), text.size()) - start;
    const auto wanted = static_cast<std::size_t>(std::ranges::count(style.substr(0, point), '0'));
    // "-5" with "000" has one digit and wants three, so two zeros go in behind the sign: "-005".
    if (digits < wanted) text.insert(start, wanted - digits, '0');
    if (style.substr(0, point).contains(',')) {
        // Goes from right to left, so an insertion does not shift the places still to come:
        // 1234567 is split at 4, then at 1.
        for (std::size_t left = std::max(digits, wanted); left > 3;) text.insert(start + (left -= 3), "\u00A0");
    }
    return text;
}

// "{{0}}" becomes "{0}", while "{0}/{1}" with 3 as its only argument becomes "3/{1}".
std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments) {
    std::string text;
    while (!pattern.empty()) {
        const std::size_t close = pattern.starts_with('{') ? pattern.find('}') : std::string_view::npos;
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern.front();
            pattern.remove_prefix(2);
        } else if (auto filled = close == std::string_view::npos ? std::nullopt
                                                                 : FillPlace(pattern.substr(1, close - 1), arguments)) {
            text += *filled;
            pattern.remove_prefix(close + 1);
        } else {
            text += pattern.front();
            pattern.remove_prefix(1);
        }
    }
    return text;
}

std::string ToLower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), Lower);
    return lower;
}

std::string ToUpper(std::string_view text) {
    std::string upper(text);
    std::ranges::transform(upper, upper.begin(), Upper);
    return upper;
}

bool EqualsIgnoringCase(std::string_view left, std::string_view right) {
    return std::ranges::equal(left, right, {}, Lower, Lower);
}

std::string_view Trim(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r\n";
    const std::size_t first = text.find_first_not_of(Blanks);
    if (first == std::string_view::npos) return "";
    return text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

// Gives one piece more than there are separators: "a,,b" has an empty one in the middle, and empty
// text gives one empty piece.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (std::size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    pieces.emplace_back(text);
    return pieces;
}

std::string Join(std::span<const std::string> pieces, std::string_view separator) {
    std::string text;
    for (const std::string& piece : pieces) {
        // Compares addresses, so a later piece with the same text as the first still gets its
        // separator.
        if (&piece != &pieces.front()) text += separator;
        text += piece;
    }
    return text;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
    // An empty `from` would be found at 0 forever. Text already replaced is not searched again:
    // "aaa" with "aa" to "b" gives "ba".
    if (from.empty()) return std::string(text);
    std::string replaced;
    for (std::size_t found; (found = text.find(from)) != std::string_view::npos;
         text.remove_prefix(found + from.size()))
        replaced.append(text.substr(0, found)).append(to);
    return replaced.append(text);
}

std::u32string DecodeUtf8(std::string_view text) {
    std::u32string letters;
    while (!text.empty()) letters += TakeLetter(text);
    return letters;
}

std::string EncodeUtf8(std::u32string_view letters) {
    static constexpr std::array<char32_t, 4> Lead{0, 0xC0, 0xE0, 0xF0};
    std::string text;
    for (const char32_t letter : letters) {
        // Counts the bytes after the first: 0x20AC reaches two of the three limits, so it becomes
        // E2 82 AC.
        const int following = (letter >= 0x80) + (letter >= 0x800) + (letter >= 0x10000);
        text += static_cast<char>(Lead[following] | letter >> 6 * following);
        for (int rest = following - 1; rest >= 0; --rest) text += static_cast<char>(0x80 | (letter >> 6 * rest & 0x3F));
    }
    return text;
}

std::string_view NearestName(std::string_view name, std::span<const std::string_view> known) {
    if (known.empty()) return "";
    // On a tie the first wins, and even a distant name is returned. The result views the text
    // behind `known`.
    return std::ranges::min(known, {}, [&](std::string_view candidate) { return EditDistance(name, candidate); });
}

}  // namespace Ombrel::Kit
