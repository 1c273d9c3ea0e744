/*
 * Searches a box of cells in growing square rings and stops when no further ring can win. Each
 * better cell lowers `squaredLimit`, which both the comparison and the ring loop read.
 */
#include "map/engine/grid/nearest_cell.h"

namespace Ombrel::Engine {

double SquaredDistance(Vec2Int a, Vec2Int b) {
    // Converted before subtracting, as the difference of two far integers could overflow.
    const double x = static_cast<double>(a.X) - b.X, y = static_cast<double>(a.Y) - b.Y;
    return x * x + y * y;
}

std::optional<Vec2Int> FindNearestCell(Vec2Int target, Vec2Int min, Vec2Int end, FunctionRef<bool(Vec2Int)> fits,
                                       double squaredLimit) {
    if (end.X <= min.X || end.Y <= min.Y) return {};

    std::optional<Vec2Int> best;
    const auto consider = [&](Vec2Int cell) {
        if (cell.Y < min.Y || cell.Y >= end.Y) return;
        const double distance = SquaredDistance(cell, target);
        // A tie counts only against a cell already found, which keeps the caller's own limit
        // exclusive.
        const bool isBetter = distance < squaredLimit || (best && distance == squaredLimit && cell < *best);
        if (!isBetter || !fits(cell)) return;
        best = cell;
        squaredLimit = distance;
    };

    // Square rings around the box's cell next to the target: no cell of a ring is nearer than its radius.
    const Vec2Int centre{std::clamp(target.X, min.X, end.X - 1), std::clamp(target.Y, min.Y, end.Y - 1)};
    const int lastRing = std::max(end.X - min.X, end.Y - min.Y);
    // Equality lets a tie through: from (0, 0), ring 4 may find (3, 4) at 25, yet (0, 5) on ring 5
    // is as near and wins by its lower x.
    for (int ring = 0; ring < lastRing && ring * ring <= squaredLimit; ++ring) {
        for (int x = std::max(centre.X - ring, min.X); x <= std::min(centre.X + ring, end.X - 1); ++x) {
            // The outer columns are walked whole, the inner ones only at their two ends. Ring 0
            // counts as outer, which avoids a step of zero.
            const int step = std::abs(x - centre.X) == ring ? 1 : 2 * ring;
            for (int y = centre.Y - ring; y <= centre.Y + ring; y += step) consider({x, y});
        }
    }
    return best;
}

}  // namespace Ombrel::Engine
