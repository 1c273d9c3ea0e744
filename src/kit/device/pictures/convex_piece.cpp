/*
 * Clips a convex polygon by straight lines, one `Cut` for each line, which gives a new piece and
 * leaves the old one as it was.
 */
#include "kit/device/pictures/convex_piece.h"

namespace Ombrel::Kit {

ConvexPiece::ConvexPiece(std::span<const Vertex> corners) {
    for (const Vertex& corner : corners) Add(corner);
}

ConvexPiece ConvexPiece::Cut(Vec2 point, Vec2 inward) const {
    const auto depth = [&](const Vertex& vertex) {
        return (vertex.Position.X - point.X) * inward.X + (vertex.Position.Y - point.Y) * inward.Y;
    };
    ConvexPiece kept;
    for (std::size_t i = 0; i < _count; ++i) {
        const Vertex &from = _corners[i], &to = _corners[(i + 1) % _count];
        if (depth(from) >= 0) kept.Add(from);
        // A corner exactly on the line has depth 0: it is kept once above and makes no crossing
        // here. Depths of 3 and -1 cross at a share of 3 / 4.
        if (!(depth(from) * depth(to) < 0)) continue;

        // An upright cut stays exactly upright, so that a rectangle is still one.
        const float share = depth(from) / (depth(from) - depth(to));
        Vec2 crossing = Lerp(from.Position, to.Position, share);
        if (inward.X == 0) crossing.Y = point.Y;
        if (inward.Y == 0) crossing.X = point.X;
        kept.Add({crossing, from.Tint, Lerp(from.Uv, to.Uv, share)});
    }
    return kept;
}

void ConvexPiece::Add(const Vertex& corner) {
    if (_count < MostCorners) _corners[_count++] = corner;
}

}  // namespace Ombrel::Kit
