#pragma once

#include <vector>

#include "kit/base/geometry.h"

namespace Ombrel::Kit {

/// A way through points, in straight pieces. Places on it are shares of its length, so that even time gives even
/// speed; shares outside 0 to 1 mean its ends.
class Route {
public:
    /// Needs at least one point.
    explicit Route(std::vector<Vec2> points);

    /// A cubic arc that leaves towards `first` and arrives from `second`.
    static Route Arc(Vec2 start, Vec2 first, Vec2 second, Vec2 end);

    const std::vector<Vec2>& Points() const { return _points; }
    float Length() const { return _distances.back(); }
    Vec2 PointAt(float share) const;
    /// Of length 1; zero on a route without length.
    Vec2 DirectionAt(float share) const;
    float ShareNearest(Vec2 point) const;

private:
    /// The index of the point at which the piece with this distance ends.
    std::size_t PieceAt(float distance) const;

    std::vector<Vec2> _points;
    std::vector<float> _distances;
};

}  // namespace Ombrel::Kit
