#pragma once

#include "kit/base/geometry.h"
#include "kit/base/records/record.h"

namespace Ombrel::Kit {

/// One of the nine places in a rectangle.
enum class Alignment { BottomLeft, Bottom, BottomRight, Left, Centre, Right, TopLeft, Top, TopRight };
ENUM_NAMES(Alignment, BottomLeft, Bottom, BottomRight, Left, Centre, Right, TopLeft, Top, TopRight)

/// The place as fractions of the size, from the lower left.
constexpr Vec2 FractionsOf(Alignment alignment) {
    const int column = static_cast<int>(alignment) % 3;
    const int row = static_cast<int>(alignment) / 3;
    return {static_cast<float>(column) / 2, static_cast<float>(row) / 2};
}

}  // namespace Ombrel::Kit
