/*
 * Reads and writes vectors and rectangles as lists of numbers, and also reads a vector from a map
 * by way of `Axes`.
 */
#include "kit/base/geometry.h"

#include "kit/base/records/record.h"

namespace Ombrel::Kit {
namespace {

/// Scripts and saved data also write a vector as an object.
template <class Number>
struct Axes {
    Number X;
    Number Y;
};
// `ReadAxes` is used with both number types, and each needs its own record.
RECORD(Axes<float>, X, Y)
RECORD(Axes<int>, X, Y)

template <class Number>
void ReadAxes(Reader& from, Number& x, Number& y) {
    if (from.Kind() == ValueKind::Map) {
        Axes<Number> axes{x, y};
        Codec<Axes<Number>>::Read(from, axes);
        std::tie(x, y) = std::pair(axes.X, axes.Y);
    } else {
        // Anything but a map is left to the array's codec, which also deals with wrong kinds.
        std::array axes{x, y};
        Codec<decltype(axes)>::Read(from, axes);
        std::tie(x, y) = std::pair(axes[0], axes[1]);
    }
}

}  // namespace

void Vec2::ReadFrom(Reader& from) { ReadAxes(from, X, Y); }
Value Vec2::ToValue() const { return Value::List{X, Y}; }

void Vec2Int::ReadFrom(Reader& from) { ReadAxes(from, X, Y); }
Value Vec2Int::ToValue() const { return Value::List{X, Y}; }

void Rect::ReadFrom(Reader& from) {
    // Data holds a size where `Rect` holds a corner: [10, 20, 30, 40] has its `Max` at (40, 60).
    std::array numbers{Min.X, Min.Y, Width(), Height()};
    Codec<decltype(numbers)>::Read(from, numbers);
    *this = FromSize({numbers[0], numbers[1]}, {numbers[2], numbers[3]});
}

Value Rect::ToValue() const { return Value::List{Min.X, Min.Y, Width(), Height()}; }

}  // namespace Ombrel::Kit
