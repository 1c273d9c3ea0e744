/*
 * Runs the bidirectional algorithm of FriBidi once over the whole text and keeps a level for each
 * letter, from which any line can later be put in visual order. The constructor must see the text
 * before it is broken into lines, since levels and joined forms depend on neighbours. Without
 * levels, the order stays as it was read.
 */
#include "kit/canvas/text/writing_direction.h"

#include <fribidi.h>

#include <numeric>

namespace Ombrel::Kit {
namespace {

// Hebrew begins here. The test is coarse: Chinese letters lie above it too and merely take the
// longer way.
constexpr char32_t FirstRightToLeftLetter = 0x0590;

}  // namespace

WritingDirection::WritingDirection(std::u32string& letters) {
    if (std::ranges::all_of(letters, [](char32_t letter) { return letter < FirstRightToLeftLetter; })) return;

    const auto count = static_cast<FriBidiStrIndex>(letters.size());
    std::vector<FriBidiChar> text(letters.begin(), letters.end());
    std::vector<FriBidiCharType> types(text.size());
    std::vector<FriBidiBracketType> brackets(text.size());
    fribidi_get_bidi_types(text.data(), count, types.data());
    fribidi_get_bracket_types(text.data(), count, types.data(), brackets.data());

    // Neutral, so the library decides from the text and writes its answer back here.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    _levels.resize(text.size());
    // Zero means failure. Without levels the text is treated as running rightwards, and its
    // letters are left as they were.
    if (fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, _levels.data()) == 0) {
        _levels.clear();
        return;
    }
    _isRightToLeft = FRIBIDI_IS_RTL(direction);

    std::vector<FriBidiArabicProp> joins(text.size());
    fribidi_get_joining_types(text.data(), count, joins.data());
    fribidi_join_arabic(types.data(), count, _levels.data(), joins.data());
    // Needs the levels and the joins, so it comes last. Where two letters merge into one, a filler
    // takes the freed place, which keeps the indexes valid.
    fribidi_shape(FRIBIDI_FLAGS_DEFAULT | FRIBIDI_FLAGS_ARABIC, _levels.data(), count, joins.data(), text.data());
    letters.assign(text.begin(), text.end());
}

std::vector<std::size_t> WritingDirection::VisualOrder(std::size_t begin, std::size_t end) const {
    std::vector<std::size_t> order(end - begin);
    std::iota(order.begin(), order.end(), begin);
    if (_levels.empty() || order.empty()) return order;

    // From the deepest level outwards, every stretch at that level or deeper is turned round.
    for (int level = std::ranges::max(std::span(_levels).subspan(begin, order.size())); level > 0; --level) {
        // Looks through the order as turned so far. Levels 1 1 2 2 give 0 1 3 2 after level 2 and
        // 2 3 1 0 after level 1, so a number within Hebrew still reads rightwards.
        const auto isDeep = [&](std::size_t index) { return _levels[index] >= level; };
        for (auto first = order.begin(); first != order.end();) {
            first = std::find_if(first, order.end(), isDeep);
            const auto last = std::find_if_not(first, order.end(), isDeep);
            std::reverse(first, last);
            first = last;
        }
    }
    return order;
}

}  // namespace Ombrel::Kit
