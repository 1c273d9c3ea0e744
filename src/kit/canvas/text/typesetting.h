#pragma once

#include "kit/canvas/layout/alignment.h"
#include "kit/device/pictures/affine.h"

namespace Ombrel::Kit {

class Curve;
struct ShapedText;

/// The room that a text gets, and how it uses it.
struct TextBox {
    Vec2 Size;
    Alignment Align = Alignment::Centre;
    bool FollowsDirection = false;  ///< left and right change places for a text that runs leftwards
    bool Wraps = false;
    float LineHeight = 1.2f;  ///< in font sizes
    float SmallestScale = 1;  ///< how far a text that does not fit may shrink; beyond that it overflows
};

struct PlacedLetter {
    std::size_t Index = 0;  ///< in the shaped text
    Vec2 Pen;               ///< the left end of its baseline
    Rect Cell;              ///< its advance by the height of its line
};

/// Where each letter stands, measured from the lower left corner of the box.
struct TypesetText {
    std::vector<PlacedLetter> Letters;  ///< line by line, from left to right
    Vec2 Size;
    float Scale = 1;
    int LineCount = 0;

    /// Where the letters begin; 0 without any.
    float Left() const;
};

/// Takes a letter off its straight line. Given the middle of the letter's baseline, it tells where that point goes and
/// how the letter is turned about it, in the same space.
using LetterPath = std::function<Affine(Vec2 middle)>;

/// A baseline that rises by `height` times a curve, whose time runs from 0 at `left` to 1 at `left + width`.
LetterPath AlongCurve(Curve curve, float height, float left, float width);

TypesetText Typeset(const ShapedText& text, const TextBox& box);

}  // namespace Ombrel::Kit
