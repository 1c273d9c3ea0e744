/*
 * Reads anchors from a template and writes them back as numbers. A text is looked up among the
 * stretching names first, and any other text is read as an Alignment, which gives a single point.
 */
#include "kit/canvas/layout/anchors.h"

#include "kit/canvas/layout/alignment.h"

namespace Ombrel::Kit {

void Anchors::ReadFrom(Reader& from) {
    static const std::map<std::string_view, Anchors> stretching = {{"Fill", Fill()},
                                                                   {"TopEdge", {{0, 1}, {1, 1}}},
                                                                   {"BottomEdge", {{0, 0}, {1, 0}}},
                                                                   {"LeftEdge", {{0, 0}, {0, 1}}},
                                                                   {"RightEdge", {{1, 0}, {1, 1}}}};
    if (const auto named = stretching.find(from.Text()); named != stretching.end()) {
        *this = named->second;
    } else if (from.Kind() == ValueKind::Text) {
        Alignment place = Alignment::Centre;
        Codec<Alignment>::Read(from, place);
        *this = At(FractionsOf(place));
    } else {
        std::vector<float> numbers;
        Codec<std::vector<float>>::Read(from, numbers);
        // Checked before the indexing below. With two numbers, [0.5, 1] fills both Min and Max and
        // makes a point; with four, the last two become Max.
        if (numbers.size() != 2 && numbers.size() != 4) return from.Refuse("a name, or two or four numbers");
        *this = {{numbers[0], numbers[1]}, {numbers[numbers.size() - 2], numbers.back()}};
    }
}

// A point is written as four numbers too, which ReadFrom accepts.
Value Anchors::ToValue() const { return Value::List{Min.X, Min.Y, Max.X, Max.Y}; }

}  // namespace Ombrel::Kit
