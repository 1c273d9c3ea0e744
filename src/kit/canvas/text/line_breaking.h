#pragma once

#include <span>
#include <string_view>
#include <vector>

namespace Ombrel::Kit {

/// The letters of one line, without the blanks and the line break at its end.
struct LineSpan {
    std::size_t Begin = 0;
    std::size_t End = 0;
    float Width = 0;
    bool CutsWord = false;
};

/// Fills lines of at most `width`, given the advance of each letter. A line ends at a line break,
/// after blanks or a hyphen, or between ideographs, but not within "12 000"; a word too long for any line is cut.
/// There is always at least one line.
std::vector<LineSpan> BreakLines(std::u32string_view letters, std::span<const float> advances, float width);

}  // namespace Ombrel::Kit
