// Places and sizes, with y pointing up. In data, a vector is [x, y] and a rectangle [x, y, width, height].
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>

namespace Ombrel::Kit {

// The declarations below need no more than the names, so this header does without the records.
class Reader;
class Value;

struct Vec2 {
    float X = 0;
    float Y = 0;

    // `hypot` avoids overflow in the squares of large numbers.
    float Length() const { return std::hypot(X, Y); }

    Vec2 operator-() const { return {-X, -Y}; }
    Vec2 operator+(Vec2 other) const { return {X + other.X, Y + other.Y}; }
    Vec2 operator-(Vec2 other) const { return {X - other.X, Y - other.Y}; }
    Vec2 operator*(float factor) const { return {X * factor, Y * factor}; }
    // A divisor of 0 is not caught and gives infinity or NaN.
    Vec2 operator/(float divisor) const { return {X / divisor, Y / divisor}; }
    /// Axis by axis.
    Vec2 operator*(Vec2 other) const { return {X * other.X, Y * other.Y}; }
    Vec2 operator/(Vec2 other) const { return {X / other.X, Y / other.Y}; }
    Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    bool operator==(const Vec2&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

/// A cell of a grid, or a size in pixels.
struct Vec2Int {
    int X = 0;
    int Y = 0;

    Vec2Int operator+(Vec2Int other) const { return {X + other.X, Y + other.Y}; }
    Vec2Int operator-(Vec2Int other) const { return {X - other.X, Y - other.Y}; }
    // Orders by `X` first and by `Y` where those are equal.
    auto operator<=>(const Vec2Int&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

inline Vec2 ToVec2(Vec2Int whole) { return {static_cast<float>(whole.X), static_cast<float>(whole.Y)}; }

/// `from` at share 0, `to` at 1, and beyond them outside.
inline float Lerp(float from, float to, float share) { return from + (to - from) * share; }
inline Vec2 Lerp(Vec2 from, Vec2 to, float share) { return from + (to - from) * share; }

// Nothing keeps `Min` below `Max`. A rectangle with the two swapped has a negative size and counts
// as empty.
struct Rect {
    Vec2 Min;
    Vec2 Max;

    static Rect FromSize(Vec2 min, Vec2 size) { return {min, min + size}; }
    // A size of (4, 2) around (0, 0) goes from (-2, -1) to (2, 1).
    static Rect Around(Vec2 centre, Vec2 size) { return FromSize(centre - size / 2, size); }

    Vec2 Size() const { return Max - Min; }
    float Width() const { return Max.X - Min.X; }
    float Height() const { return Max.Y - Min.Y; }
    Vec2 Centre() const { return (Min + Max) / 2; }
    /// `Min` at (0, 0), `Max` at (1, 1).
    Vec2 PointAt(Vec2 fractions) const { return Min + Size() * fractions; }
    bool IsEmpty() const { return Max.X <= Min.X || Max.Y <= Min.Y; }

    // The lower edges belong to the rectangle and the upper ones do not, so a point on the border
    // of two neighbours is in only one of them.
    bool Contains(Vec2 point) const {
        return point.X >= Min.X && point.X < Max.X && point.Y >= Min.Y && point.Y < Max.Y;
    }
    // Rectangles that merely touch do not overlap, as their intersection has no width or no
    // height.
    bool Overlaps(const Rect& other) const { return !Intersection(other).IsEmpty(); }

    // For rectangles that lie apart, the result is inside out: 0 to 2 and 5 to 8 give a `Min` of 5
    // and a `Max` of 2. Check `IsEmpty` before using its size.
    Rect Intersection(const Rect& other) const {
        return {{std::max(Min.X, other.Min.X), std::max(Min.Y, other.Min.Y)},
                {std::min(Max.X, other.Max.X), std::min(Max.Y, other.Max.Y)}};
    }

    /// The smallest rectangle around both.
    Rect Union(const Rect& other) const {
        // Empty rectangles count as well: a default one stretches the result to (0, 0).
        return {{std::min(Min.X, other.Min.X), std::min(Min.Y, other.Min.Y)},
                {std::max(Max.X, other.Max.X), std::max(Max.Y, other.Max.Y)}};
    }

    // Compares the floats exactly, without tolerance.
    bool operator==(const Rect&) const = default;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

}  // namespace Ombrel::Kit

// Lets cells be keys in unordered containers.
template <>
struct std::hash<Ombrel::Kit::Vec2Int> {
    std::size_t operator()(Ombrel::Kit::Vec2Int cell) const {
        // `X` fills the upper 32 bits and `Y` the lower. Without the cast to unsigned, a negative
        // `Y` would be widened with ones and wipe out `X`.
        return std::uint64_t{static_cast<std::uint32_t>(cell.X)} << 32 | static_cast<std::uint32_t>(cell.Y);
    }
};
