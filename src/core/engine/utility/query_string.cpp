/*
 * Splits a query string into keys and their lists of values. The text is cut at "&" and "=" first
 * and decoded after, so an encoded "%26" or "%3D" ends up inside a value instead of dividing it.
 */
#include "core/engine/utility/query_string.h"

#include <charconv>

#include "kit/base/text.h"

namespace Ombrel::Engine {
namespace {

/// The byte of a "%41" at the start of the text.
std::optional<char> EscapedByte(std::string_view text) {
    if (text.size() < 3 || text.front() != '%') return std::nullopt;
    unsigned char byte = 0;
    const char* end = text.data() + 3;
    // Parsing stops at the first character that is no hex digit, so reaching `end` proves that
    // both are. "%4G" is no escape, and its "%" is kept as plain text.
    if (std::from_chars(text.data() + 1, end, byte, 16).ptr != end) return std::nullopt;
    return static_cast<char>(byte);
}

std::string PercentDecode(std::string_view text) {
    std::string plain;
    while (!text.empty()) {
        const std::optional<char> escaped = EscapedByte(text);
        plain += escaped.value_or(text.front());
        text.remove_prefix(escaped ? 3 : 1);
    }
    return plain;
}

}  // namespace

OrderedMap<std::string, std::vector<std::string>> ParseQueryString(std::string_view query) {
    while (query.starts_with('?')) query.remove_prefix(1);
    if (query.empty()) return {};

    OrderedMap<std::string, std::vector<std::string>> values;
    for (const std::string& piece : Split(query, '&')) {
        const std::size_t sign = piece.find('=');
        // Only the first "=" divides: "a=b=c" gives "a" the value "b=c".
        const std::string value = sign == std::string::npos ? "" : piece.substr(sign + 1);
        values[PercentDecode(piece.substr(0, sign))].push_back(PercentDecode(value));
    }
    return values;
}

}  // namespace Ombrel::Engine
