#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Kit {

/// Carries points from one space to another by scaling, turning and shifting. The default changes nothing.
struct Affine {
    Vec2 AxisX{1, 0};
    Vec2 AxisY{0, 1};
    Vec2 Origin{0, 0};

    /// Scales, then turns anticlockwise, then shifts.
    static Affine Of(Vec2 position, Vec2 scale = {1, 1}, float degrees = 0);

    Vec2 Direction(Vec2 v) const { return {AxisX.X * v.X + AxisY.X * v.Y, AxisX.Y * v.X + AxisY.Y * v.Y}; }
    Vec2 Point(Vec2 p) const { return Direction(p) + Origin; }

    /// The smallest upright rectangle around the carried one.
    Rect Bounds(Rect area) const;

    /// `(a * b).Point(p)` is `a.Point(b.Point(p))`.
    Affine operator*(const Affine& first) const {
        return {Direction(first.AxisX), Direction(first.AxisY), Point(first.Origin)};
    }

    /// None where a scale of 0 has flattened the space.
    std::optional<Affine> Inverse() const;

    /// A mirrored space has a negative x scale.
    Vec2 Scale() const;
    float Degrees() const;
    bool IsMirrored() const { return Determinant() < 0; }
    float Determinant() const { return AxisX.X * AxisY.Y - AxisX.Y * AxisY.X; }
};

}  // namespace Ombrel::Kit
