/*
 * Reads texts, enumerations and flags from a `Reader`, accepting more than one form of each.
 * `ReadFlags` splits at commas and otherwise leaves the work to `ReadEnum`, which tries names and
 * then numbers through `ParseEnum` and refuses a text that is neither.
 */
#include "kit/base/records/codec.h"

namespace Ombrel::Kit {

void Codec<std::string>::Read(Reader& from, std::string& target) {
    if (from.Kind() == ValueKind::Text || from.IsNull()) {
        // Clearing and appending lets the target reuse the memory it already has.
        target.clear();
        target.append(from.Text());
    } else if (std::optional<std::string> text = from.ToText()) {
        target = std::move(*text);
    }
}

std::optional<std::int64_t> Detail::ParseEnum(std::string_view text, std::span<const EnumName> names) {
    for (const EnumName& known : names)
        if (EqualsIgnoringCase(known.Name, Trim(text))) return known.Number;
    // A text such as "7" passes as a number even when no name stands for 7.
    return ParseInt(text);
}

std::string Detail::EnumText(std::int64_t number, std::span<const EnumName> names) {
    const auto known = std::ranges::find(names, number, &EnumName::Number);
    return known == names.end() ? std::to_string(number) : std::string(known->Name);
}

std::optional<std::int64_t> Detail::ReadFlags(Reader& from, std::span<const EnumName> names) {
    if (!from.Text().contains(',')) return ReadEnum(from, names);
    std::int64_t flags = 0;
    for (const std::string& name : Split(from.Text(), ',')) {
        const auto flag = ParseEnum(name, names);
        // One unknown part sends the whole text to `ReadEnum`, so the complaint is made in one
        // place.
        if (!flag) return ReadEnum(from, names);
        // With Open as 1 and Close as 2, "Open, Close" gives 3.
        flags |= *flag;
    }
    return flags;
}

std::optional<std::int64_t> Detail::ReadEnum(Reader& from, std::span<const EnumName> names) {
    if (from.Kind() != ValueKind::Text || names.empty()) return from.ToInteger(INT32_MIN, INT32_MAX);
    if (const auto number = ParseEnum(from.Text(), names)) return number;

    std::vector<std::string_view> known;
    for (const EnumName& name : names) known.push_back(name.Name);
    from.Refuse(Format("a name such as \"{0}\"", NearestName(from.Text(), known)));
    return std::nullopt;
}

}  // namespace Ombrel::Kit
