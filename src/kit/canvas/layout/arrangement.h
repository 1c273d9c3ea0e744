#pragma once

#include "kit/canvas/layout/alignment.h"

namespace Ombrel::Kit {

/// Rows run to the right, columns downwards; a grid fills row after row with cells as large as its largest item.
enum class Flow { Row, Column, Grid };
ENUM_NAMES(Flow, Row, Column, Grid)

/// The room that one item asks for. A size below 0 swallows the gap beside it.
struct Claim {
    Vec2 Size;
    float Grow = 0;  ///< above 0: in place of a length of its own, the item takes this many shares of what is left
};

/// The arithmetic of a layout group.
struct Arrangement {
    Flow Direction = Flow::Row;
    Vec2 Gap;
    Vec2 Padding;  ///< on each side
    Alignment Align = Alignment::Centre;
    bool Stretches = false;  ///< items are as high as their row, or as wide as their column
    int Columns = 0;         ///< of a grid; 0 is as many as fit

    /// The size that holds all items, with the padding. Only a grid looks at `width`.
    Vec2 Measure(std::span<const Claim> claims, float width) const;

    /// The place of each item within `area`.
    std::vector<Rect> Arrange(std::span<const Claim> claims, Rect area) const;
};

}  // namespace Ombrel::Kit
