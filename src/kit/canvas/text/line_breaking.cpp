/*
 * Breaks measured letters into lines greedily. BreakLines asks FindEnd for one line after another,
 * each from where the last one said the next begins, then trims blanks and adds up the width. Both
 * need one advance for each letter.
 */
#include "kit/canvas/text/line_breaking.h"

#include <numeric>

namespace Ombrel::Kit {
namespace {

// A label that was made exactly as wide as its text must not break it over a rounding error.
constexpr float Tolerance = 0.01f;

bool IsBlank(char32_t letter) { return letter == U' ' || letter == U'\t' || letter == U'\u200B'; }

// The ideographic comma and full stop, U+3001 and U+3002, lie below this range, so no line breaks
// before them on its account.
bool IsIdeograph(char32_t letter) { return letter >= 0x3040 && letter <= 0x9FFF; }

bool IsDigit(char32_t letter) { return letter >= U'0' && letter <= U'9'; }

/// Between the groups of a number such as "12 000".
bool IsWithinNumber(std::u32string_view letters, std::size_t index) {
    const std::u32string_view next = letters.substr(index, 3);
    return index >= 2 && IsDigit(letters[index - 2]) && letters[index - 1] == U' ' && next.size() == 3 &&
           std::ranges::all_of(next, IsDigit);
}

// Needs an index of at least 1. A hyphen counts only after a letter that is no blank: "well-known"
// may break after it, but the minus of "-5" stays with its digit.
bool MayBreakBefore(std::u32string_view letters, std::size_t index) {
    if (IsWithinNumber(letters, index)) return false;
    const char32_t before = letters[index - 1];
    const bool isAfterHyphen = before == U'-' && index >= 2 && !IsBlank(letters[index - 2]);
    return IsBlank(before) || isAfterHyphen || IsIdeograph(letters[index]);
}

struct LineEnd {
    std::size_t End = 0;
    std::size_t NextBegin = 0;
    bool CutsWord = false;
};

// With advances of 10 and a width of 50, "abc defg" reaches 60 at "e"; the last chance was before
// "d", so the line ends there.
LineEnd FindEnd(std::u32string_view letters, std::span<const float> advances, std::size_t begin, float width) {
    std::size_t lastChance = begin;
    float used = 0;
    for (std::size_t index = begin; index < letters.size(); ++index) {
        if (letters[index] == U'\n') return {index, index + 1};
        used += advances[index];
        // The first letter is taken even if it is too wide, or the loop in BreakLines would never
        // move on. Blanks add to the width but never overflow a line themselves.
        if (index == begin || IsBlank(letters[index])) continue;
        if (MayBreakBefore(letters, index)) lastChance = index;
        if (used <= width + Tolerance) continue;
        return lastChance > begin ? LineEnd{lastChance, lastChance} : LineEnd{index, index, true};
    }
    // One past the size ends the loop in BreakLines. A final line break gives only the size, so an
    // empty last line follows it.
    return {letters.size(), letters.size() + 1};
}

}  // namespace

std::vector<LineSpan> BreakLines(std::u32string_view letters, std::span<const float> advances, float width) {
    std::vector<LineSpan> lines;
    for (std::size_t begin = 0; begin <= letters.size();) {
        auto [end, nextBegin, cutsWord] = FindEnd(letters, advances, begin, width);
        while (end > begin && IsBlank(letters[end - 1])) --end;
        const std::span<const float> own = advances.subspan(begin, end - begin);
        lines.push_back({begin, end, std::accumulate(own.begin(), own.end(), 0.0f), cutsWord});
        begin = nextBegin;
    }
    return lines;
}

}  // namespace Ombrel::Kit
