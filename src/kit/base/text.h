// Texts are UTF-8. Nothing here depends on the device's language.
#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Ombrel::Kit {

/// One argument of `Format`: a text, a bool or a number.
class FormatArgument {
public:
    FormatArgument(std::string_view text) : _text(text) {}
    FormatArgument(const std::string& text) : _text(text) {}
    FormatArgument(const char* text) : _text(text) {}
    FormatArgument(char letter) : _text(1, letter) {}
    FormatArgument(bool flag) : _text(flag ? "True" : "False") {}
    FormatArgument(float number);
    FormatArgument(double number);
    FormatArgument(std::integral auto number) : _text(std::to_string(number)), _isNumber(true) {}

    /// `style` is empty, or digits as in "00", "0.00" and "0.##": '0' always shows, '#' unless it is a final zero.
    std::string ToText(std::string_view style) const;

private:
    std::string _text;
    bool _isNumber = false;
};

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

/// Fills "{0}", "{1:00}" and so on; "{{" and "}}" stand for braces. Patterns also come from translations, so a place
/// without an argument is left as it stands.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
    return FormatList(pattern, std::array<FormatArgument, sizeof...(Args)>{FormatArgument(args)...});
}

/// Only the letters A to Z change: these are for ids and keys.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoringCase(std::string_view left, std::string_view right);

std::string_view Trim(std::string_view text);

/// Keeps empty pieces: "a,,b" has three, "" has one.
std::vector<std::string> Split(std::string_view text, char separator);
std::string Join(std::span<const std::string> pieces, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);

/// Broken sequences read as U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view letters);

/// The known name that `name` is most likely a misspelling of; empty when there are none.
std::string_view NearestName(std::string_view name, std::span<const std::string_view> known);

/// Lets a hashed container with text keys be asked with a `std::string_view`.
struct TextHash {
    using is_transparent = void;
    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

}  // namespace Ombrel::Kit
