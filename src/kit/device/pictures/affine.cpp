/*
 * Builds a transform from scale, turn and shift, and reads those parts back from its axes; a flip
 * in y comes back as a flip in x with half a turn.
 */
#include "kit/device/pictures/affine.h"

namespace Ombrel::Kit {
namespace {

constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180;

}  // namespace

Affine Affine::Of(Vec2 position, Vec2 scale, float degrees) {
    if (degrees == 0) return {{scale.X, 0}, {0, scale.Y}, position};
    const float cos = std::cos(degrees * RadiansPerDegree), sin = std::sin(degrees * RadiansPerDegree);
    return {Vec2{cos, sin} * scale.X, Vec2{-sin, cos} * scale.Y, position};
}

Rect Affine::Bounds(Rect area) const {
    const Vec2 centre = Point(area.Centre());
    // The absolute shares of both sides add up to the farthest reach: a 4 by 2 area turned by 90
    // degrees comes out 2 wide and 4 high.
    const float width = std::abs(AxisX.X * area.Width()) + std::abs(AxisY.X * area.Height());
    const float height = std::abs(AxisX.Y * area.Width()) + std::abs(AxisY.Y * area.Height());
    return Rect::Around(centre, {width, height});
}

std::optional<Affine> Affine::Inverse() const {
    const float determinant = Determinant();
    // Also refuses subnormal, infinite and NaN determinants.
    if (!std::isnormal(determinant)) return std::nullopt;
    Affine inverse{Vec2{AxisY.Y, -AxisX.Y} / determinant, Vec2{-AxisY.X, AxisX.X} / determinant};
    inverse.Origin = -inverse.Direction(Origin);
    return inverse;
}

Vec2 Affine::Scale() const { return {IsMirrored() ? -AxisX.Length() : AxisX.Length(), AxisY.Length()}; }

float Affine::Degrees() const { return std::atan2(-AxisY.X, AxisY.Y) / RadiansPerDegree; }

}  // namespace Ombrel::Kit
