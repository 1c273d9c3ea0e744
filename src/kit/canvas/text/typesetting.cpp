/*
 * Breaks a shaped text into lines and gives each letter its place in a box. A paragraph measures
 * the text at one scale; typesetting tries several of them until it has found about the largest
 * that fits, and places the letters of that one alone. A separate function makes the path that
 * bends a straight baseline along a curve.
 */
#include "kit/canvas/text/typesetting.h"

#include "kit/canvas/text/line_breaking.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/device/pictures/font.h"
#include "kit/scene/motion/curve.h"

namespace Ombrel::Kit {
namespace {

// Each step halves the range: between 0.5 and 1, seven of them leave a gap of 0.5 / 128, about
// 0.004.
constexpr int ShrinkingSteps = 7;
// Keeps rounding in the summed widths and heights from rejecting a text that just fills its box.
constexpr float Tolerance = 0.01f;

/// The lines of a text at one scale.
class Paragraph {
public:
    Paragraph(const ShapedText& text, const TextBox& box, float scale) : _text(&text), _box(&box), _scale(scale) {
        // The advances are unscaled, so the box is scaled the other way: 100 units at scale 0.5
        // have room for 200 units of advances.
        const float width = box.Wraps ? box.Size.X / scale : std::numeric_limits<float>::infinity();
        _lines = BreakLines(text.Letters, text.Advances, width);
        for (const LineSpan& line : _lines) {
            _size.X = std::max(_size.X, line.Width * scale);
            _size.Y += HeightOf(line);
        }
    }

    // A single line is never too high: boxes are often cut closely around the letters.
    bool Fits() const {
        // A word cut in two counts as not fitting, so a text shrinks before it breaks a word.
        if (_size.X > _box->Size.X + Tolerance || std::ranges::any_of(_lines, &LineSpan::CutsWord)) return false;
        return _lines.size() == 1 || _size.Y <= _box->Size.Y + Tolerance;
    }

    TypesetText Place() const {
        TypesetText placed{.Letters = {}, .Size = _size, .Scale = _scale, .LineCount = static_cast<int>(_lines.size())};
        Vec2 align = FractionsOf(_box->Align);
        if (_box->FollowsDirection && _text->Direction.IsRightToLeft()) align.X = 1 - align.X;

        // Heights grow upwards, so this starts at the top edge of the text and each line steps
        // down by its own height. A text 40 high, centred in a box of 100, starts at 40 + 60 * 0.5
        // = 70 and ends at 30.
        float bottom = _size.Y + (_box->Size.Y - _size.Y) * align.Y;
        for (const LineSpan& line : _lines) {
            bottom -= HeightOf(line);
            PlaceLine(line, {(_box->Size.X - line.Width * _scale) * align.X, bottom}, placed.Letters);
        }
        return placed;
    }

private:
    // Null for a line without letters.
    const RunLook* LargestLook(const LineSpan& line) const {
        const RunLook* largest = nullptr;
        for (std::size_t index = line.Begin; index < line.End; ++index) {
            if (!largest || _text->LookOf(index).Size > largest->Size) largest = &_text->LookOf(index);
        }
        return largest;
    }

    // The largest letter sets the height of its line. An empty line takes the size of the text, so
    // it still leaves a gap.
    float HeightOf(const LineSpan& line) const {
        const RunLook* look = LargestLook(line);
        return (look ? look->Size : _text->Size) * _scale * _box->LineHeight;
    }

    // Capitals and digits sit in the middle of their line, so a centred text looks centred in any font.
    void PlaceLine(const LineSpan& line, Vec2 corner, std::vector<PlacedLetter>& letters) const {
        const RunLook* look = LargestLook(line);
        if (!look) return;
        const float height = HeightOf(line);
        const float capitals = look->Face ? look->Face->CapitalHeight() * look->Size * _scale : 0;
        // The letters are placed as seen, but each keeps its index in the shaped text, by which
        // its advance is found.
        for (const std::size_t index : _text->Direction.VisualOrder(line.Begin, line.End)) {
            const float advance = _text->Advances[index] * _scale;
            letters.push_back(
                {index, corner + Vec2{0, (height - capitals) / 2}, Rect::FromSize(corner, {advance, height})});
            corner.X += advance;
        }
    }

    const ShapedText* _text;
    const TextBox* _box;
    float _scale;
    std::vector<LineSpan> _lines;
    Vec2 _size;
};

}  // namespace

float TypesetText::Left() const {
    // The first letter need not be the leftmost, since centred lines begin at different places.
    if (Letters.empty()) return 0;
    return std::ranges::min(Letters, {}, [](const PlacedLetter& letter) { return letter.Pen.X; }).Pen.X;
}

LetterPath AlongCurve(Curve curve, float height, float left, float width) {
    // The curve is captured by value, so the path may outlive this call.
    return [=](Vec2 middle) {
        const auto riseAt = [&](float x) { return curve.Evaluate((x - left) / width) * height; };
        // Measured across one unit, the difference is the slope itself: a rise of 1 turns the
        // letter by 45 degrees.
        const float slope = riseAt(middle.X + 0.5f) - riseAt(middle.X - 0.5f);
        const float degrees = std::atan(slope) * 180 / std::numbers::pi_v<float>;
        return Affine::Of(middle + Vec2{0, riseAt(middle.X)}, {1, 1}, degrees);
    };
}

TypesetText Typeset(const ShapedText& text, const TextBox& box) {
    const Paragraph whole(text, box, 1);
    if (box.SmallestScale >= 1 || whole.Fits()) return whole.Place();

    // The lower bound keeps the division by the scale away from zero.
    float fitting = std::max(box.SmallestScale, 0.1f);
    float tooLarge = 1;
    // What is known to be too large stays above, and the best scale so far below. The smallest
    // scale is never tested: if nothing fits, it is used as it is. From 0.5, the first try is
    // 0.75; if that fits, the next is 0.875.
    for (int step = 0; step < ShrinkingSteps; ++step) {
        const float scale = (fitting + tooLarge) / 2;
        (Paragraph(text, box, scale).Fits() ? fitting : tooLarge) = scale;
    }
    return Paragraph(text, box, fitting).Place();
}

}  // namespace Ombrel::Kit
