/*
 * Tries each input twice: escaped, when it must come out letter for letter without icons or marks,
 * and as markup, when its letters are broken into lines and put in visual order.
 */
#include "kit/base/text.h"
#include "kit/canvas/text/line_breaking.h"
#include "kit/canvas/text/rich_text.h"
#include "kit/canvas/text/writing_direction.h"

using namespace Ombrel::Kit;

namespace {

void Require(bool promise) {
    // Unlike an assert, this also stops the run in builds with NDEBUG.
    if (!promise) std::abort();
}

std::u32string LettersOf(const std::vector<TextRun>& runs) {
    std::u32string letters;
    for (const TextRun& run : runs) letters += run.Letters;
    return letters;
}

void EscapedTextIsShownAsItStands(std::string_view text) {
    const std::vector<TextRun> runs = ParseRichText(EscapeRichText(text));
    Require(LettersOf(runs) == DecodeUtf8(text));
    for (const TextRun& run : runs) Require(!run.Icon && run.Marks == TextMarks{});
}

void EveryLineShowsEachOfItsLettersOnce(std::u32string letters) {
    // Built from the whole text before it is broken, because the order within a line can depend on
    // letters outside it.
    const WritingDirection direction(letters);
    // Each letter is 1 wide, so a line of width 7 has room for seven.
    const std::vector<float> advances(letters.size(), 1);
    for (const LineSpan& line : BreakLines(letters, advances, 7)) {
        std::vector<std::size_t> order = direction.VisualOrder(line.Begin, line.End);
        std::ranges::sort(order);
        // A line that begins at 7 with the order 9, 7, 8 passes once sorted, while 7, 7, 9 fails
        // at its second place.
        for (std::size_t place = 0; place < order.size(); ++place) Require(order[place] == line.Begin + place);
        Require(line.End <= letters.size() && line.Width <= 7);
    }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* bytes, std::size_t size) {
    const std::string_view text(reinterpret_cast<const char*>(bytes), size);
    EscapedTextIsShownAsItStands(text);
    EveryLineShowsEachOfItsLettersOnce(LettersOf(ParseRichText(text)));
    return 0;
}
