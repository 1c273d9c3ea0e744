/*
 * Cuts a line into words once, in the constructor, and then hands them out from front to back. The
 * readers of numbers, times and amounts take a word through `Next` and must use up all of it, or
 * they throw `std::invalid_argument`. The position is part of the object, so a copy remembers a
 * place to return to.
 */
#include "stories/runner/words.h"

#include <charconv>

#include "kit/base/text.h"

namespace Ombrel::Tuppet {
namespace {

[[noreturn]] void Refuse(std::string_view wanted, std::string_view found) {
    throw std::invalid_argument(found.empty() ? Format("{0} is missing", wanted)
                                              : Format("expected {0}, found \"{1}\"", wanted, found));
}

/// Takes a number off the front of the text.
template <class T>
std::optional<T> TakeNumber(std::string_view& text) {
    // `std::from_chars` accepts a minus but no plus.
    if (text.starts_with('+')) text.remove_prefix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // A number too large for its type ends here as well.
    if (error != std::errc()) return std::nullopt;
    text.remove_prefix(end - text.data());
    return number;
}

template <class T>
T WholeWordAs(std::string_view word, std::string_view what) {
    std::string_view rest = word;
    const std::optional<T> number = TakeNumber<T>(rest);
    if (!number || !rest.empty()) Refuse(what, word);
    return *number;
}

}  // namespace

bool Comparison::Holds(std::int64_t actual, std::int64_t earlier) const {
    const std::int64_t wanted = Amount + (IsRelative ? earlier : 0);
    // The sign lists the outcomes that are accepted. For ">=5", 6 gives '>' and 5 gives '=', which
    // are both in it; 4 gives '<', which is not. For "+2" after 10, 12 is wanted.
    return Sign.contains(actual < wanted ? '<' : actual > wanted ? '>' : '=');
}

Words::Words(std::string_view line) {
    char quote = 0;
    bool isInWord = false;
    for (const char letter : line) {
        if (!quote && std::isspace(static_cast<unsigned char>(letter))) {
            isInWord = false;
            continue;
        }
        // Within a word, as in a#b, or inside quotes the sign is an ordinary letter.
        if (!isInWord && letter == '#') break;
        // An opening quote begins a word too, so empty quotes make an empty one, and quotes inside
        // a word do not part it.
        if (!std::exchange(isInWord, true)) _words.emplace_back();

        if (quote ? letter == quote : letter == '"' || letter == '\'')
            quote = quote ? 0 : letter;
        else
            _words.back() += letter;
    }
    if (quote) Refuse("the closing quote", "");
}

bool Words::NextIsNumber() const {
    const std::string word = Peek();
    std::string_view rest = word;
    return TakeNumber<double>(rest) && rest.empty();
}

bool Words::Take(std::string_view word) {
    if (AtEnd() || _words[_next] != word) return false;
    ++_next;
    return true;
}

void Words::Require(std::string_view word) {
    if (!Take(word)) Refuse(Format("\"{0}\"", word), Peek());
}

void Words::RequireEnd() const {
    if (!AtEnd()) Refuse("the end of the line", Peek());
}

std::string Words::Next(std::string_view what) {
    if (AtEnd()) Refuse(what, "");
    return _words[_next++];
}

int Words::Integer() { return WholeWordAs<int>(Next("a whole number"), "a whole number"); }

float Words::Number() { return WholeWordAs<float>(Next("a number"), "a number"); }

double Words::Seconds() {
    constexpr auto What = "a time such as 90s, 2m, 1h30m or 1d";
    constexpr std::string_view Units = "smhd";
    constexpr double SecondsOfUnit[] = {1, 60, 3600, 86400};

    const std::string word = Next(What);
    double seconds = 0;
    for (std::string_view rest = word; !rest.empty(); rest.remove_prefix(1)) {
        const std::optional<double> count = TakeNumber<double>(rest);
        // "1h30m" gives 3600 and then 30 * 60, so 5400. A number without a unit is refused, and
        // the negated comparison also turns away a NaN.
        if (!count || !(*count >= 0) || rest.empty() || !Units.contains(rest[0])) Refuse(What, word);
        seconds += *count * SecondsOfUnit[Units.find(rest[0])];
    }
    return seconds;
}

Comparison Words::Compared() {
    constexpr auto What = "an amount such as 5, >=5 or +2";
    const std::string word = Next(What);
    // A word of signs alone has no other letter to find; the minimum then leaves the amount empty,
    // which is refused below.
    const std::size_t signs = std::min(word.find_first_not_of("<=>"), word.size());
    const std::string amount = word.substr(signs);
    // A sign before the number makes it relative, so "-1" means one less than the earlier amount,
    // or minus one where the caller of `Holds` gives none.
    return {signs ? word.substr(0, signs) : "=", WholeWordAs<int>(amount, What),
            amount.starts_with('+') || amount.starts_with('-')};
}

}  // namespace Ombrel::Tuppet
