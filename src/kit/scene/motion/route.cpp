/*
 * Keeps the points of a way together with the distance of each from the start, so that a place is
 * found by binary search instead of adding up lengths. The constructor removes repeated
 * neighbours, which gives the remaining pieces a length to divide by. An arc is sampled into
 * points once and is from then on a route like others.
 */
#include "kit/scene/motion/route.h"

namespace Ombrel::Kit {

// `_distances` begins with the 0 of the first point, which `Length` needs in the first round of
// the loop. The points (0, 0), (3, 4) and (3, 10) give 0, 5 and 11.
Route::Route(std::vector<Vec2> points) : _points(std::move(points)), _distances{0} {
    if (_points.empty()) throw std::logic_error("A route needs a point");
    _points.erase(std::unique(_points.begin(), _points.end()), _points.end());
    for (std::size_t end = 1; end < _points.size(); ++end)
        _distances.push_back(Length() + (_points[end] - _points[end - 1]).Length());
}

Route Route::Arc(Vec2 start, Vec2 first, Vec2 second, Vec2 end) {
    constexpr int Pieces = 24;
    std::vector<Vec2> points;
    for (int piece = 0; piece < Pieces; ++piece) {
        const float share = static_cast<float>(piece) / Pieces;
        const Vec2 middle = Lerp(first, second, share);
        // Nested blends of the four control points give the point on the cubic curve at this
        // share.
        points.push_back(
            Lerp(Lerp(Lerp(start, first, share), middle, share), Lerp(middle, Lerp(second, end, share), share), share));
    }
    // Added as given, so the arc ends on it without rounding.
    points.push_back(end);
    return Route(std::move(points));
}

Vec2 Route::PointAt(float share) const {
    if (share >= 1 || _points.size() == 1) return _points.back();
    const float distance = std::max(share, 0.f) * Length();
    // The piece ends at the index found, so it starts one before.
    const std::size_t start = PieceAt(distance) - 1;
    return _points[start] + DirectionAt(share) * (distance - _distances[start]);
}

Vec2 Route::DirectionAt(float share) const {
    // Must come first, because `PieceAt` needs at least two points.
    if (_points.size() == 1) return {};
    const std::size_t end = PieceAt(share * Length());
    const Vec2 piece = _points[end] - _points[end - 1];
    return piece / piece.Length();
}

float Route::ShareNearest(Vec2 point) const {
    float nearestShare = 0;
    float smallestGap = std::numeric_limits<float>::infinity();
    for (std::size_t end = 1; end < _points.size(); ++end) {
        const Vec2 piece = _points[end] - _points[end - 1];
        const Vec2 offset = point - _points[end - 1];
        const float length = piece.Length();
        // Projects the point onto the piece and clamps to its ends, so a point beyond a corner is
        // measured to the corner.
        const float along = std::clamp((offset.X * piece.X + offset.Y * piece.Y) / length, 0.f, length);
        const float gap = (offset - piece * (along / length)).Length();
        // Of equally near places the first one stays.
        if (gap < smallestGap)
            std::tie(smallestGap, nearestShare) = std::pair(gap, (_distances[end - 1] + along) / Length());
    }
    return nearestShare;
}

std::size_t Route::PieceAt(float distance) const {
    // Leaving out the first and last distance keeps the result a valid end of a piece. With 0, 5
    // and 11, a distance of -1 gives 1, while 5 and 11 give 2.
    return std::upper_bound(_distances.begin() + 1, _distances.end() - 1, distance) - _distances.begin();
}

}  // namespace Ombrel::Kit
