#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Engine {

/// Where the actors of a location reserve the places that they are about to enter, so that cars queue up and wait for
/// those who cross. Its points are a grid twice as fine as the cells: one for each offset (see way_point.h).
class TrafficAjuster : public Referable {
public:
    /// False when it is taken.
    bool AllocatePoint(Vec2Int point) { return _reserved.insert(point).second; }

    /// All of them, or none.
    bool AllocatePoints(std::span<const Vec2Int> points) {
        if (std::ranges::any_of(points, [this](Vec2Int point) { return _reserved.contains(point); })) return false;
        _reserved.insert(points.begin(), points.end());
        return true;
    }

    void FreePoint(Vec2Int point) { _reserved.erase(point); }
    void FreeAllPoints() { _reserved.clear(); }
    const std::unordered_set<Vec2Int>& ReservedPoints() const { return _reserved; }

    static Vec2Int CalculateWaypointCell(Vec2Int cell, Vec2Int offset) { return cell + cell + OffsetToVector(offset); }

    static Vec2Int OffsetToVector(Vec2Int offset) {
        if (offset == Vec2Int{0, 1}) return {1, 1};
        if (offset == Vec2Int{0, -1}) return {0, 0};
        return offset == Vec2Int{1, 0} ? Vec2Int{1, 0} : Vec2Int{0, 1};
    }

private:
    std::unordered_set<Vec2Int> _reserved;
};

}  // namespace Ombrel::Engine
