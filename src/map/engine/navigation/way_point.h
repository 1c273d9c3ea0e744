// Nobody travels through the middles of cells. A place in a cell is named by an offset, one of the four unit steps:
//
//                  (0, 1) high x, high y
//     (-1, 0) low x, high y         (1, 0) high x, low y             as they lie on the screen
//                  (0, -1) low x, low y
//
// For a car it is a quarter near the middle, for a citizen a corner. (0, 0) says that one has not moved yet.
#pragma once

#include "kit/base/geometry.h"

namespace Ombrel::Engine {

enum class WayPointType {
    Forward,
    Turn,      ///< a car takes this point and the next in one move
    TurnBack,  ///< a car takes this point and the next two in one move
    Crosswalk  ///< a citizen must reserve this point and the next
};

struct WayPoint {
    Vec2Int Cell;
    Vec2Int Offset;
    WayPointType PointType = WayPointType::Forward;

    bool operator==(const WayPoint&) const = default;
};

using WayPoints = std::vector<WayPoint>;

constexpr Vec2Int Clockwise(Vec2Int step) { return {step.Y, -step.X}; }
constexpr Vec2Int CounterClockwise(Vec2Int step) { return {-step.Y, step.X}; }
constexpr Vec2Int Reverse(Vec2Int step) { return {-step.X, -step.Y}; }

}  // namespace Ombrel::Engine
