/*
 * Turns a route of neighbouring cells into the points an actor passes, each a cell with an offset
 * in it. Cars and citizens build their lists separately, but both go through the route once and
 * carry along the offset at which the next cell is entered. Citizens also ask the path finder
 * about crossroads, so they need `Initialize` first.
 */
#include "map/engine/navigation/tilemap_navigator.h"

#include "kit/base/log.h"
#include "map/engine/paths/tilemap_path_finder.h"

namespace Ombrel::Engine {
namespace {

bool IsUnitStep(Vec2Int step) { return std::abs(step.X) + std::abs(step.Y) == 1; }
std::string TextOf(Vec2Int pair) { return Format("({0}, {1})", pair.X, pair.Y); }

}  // namespace

void TilemapNavigator::Initialize(ICityActor& agent, TilemapPathFinder& pathFinder) {
    _agent = &agent;
    _pathFinder = &pathFinder;
}

TilemapPathFinder& TilemapNavigator::PathFinder() const {
    if (!_pathFinder) throw std::logic_error("The navigator has no path finder yet");
    return *_pathFinder;
}

// Swaps low and high along the axis of travel and keeps the other axis: going (1, 0), the corner
// (0, 1) becomes (-1, 0). A second call with the same direction gives the first offset back.
Vec2Int TilemapNavigator::CalculateNewOffset(Vec2Int offset, Vec2Int direction) {
    return direction.X != 0 ? Vec2Int{-offset.Y, -offset.X} : Vec2Int{offset.Y, offset.X};
}

bool TilemapNavigator::IsWillGoOnNewCell(Vec2Int offset, Vec2Int direction) {
    return offset == direction || offset == CounterClockwise(direction);
}

bool TilemapNavigator::IsWalkOnNewCell(Vec2Int newOffset, Vec2Int direction) {
    return IsWillGoOnNewCell(newOffset, Reverse(direction));
}

// ---- Cars

WayPoints CarTilemapNavigation::GetMovesToPoint(std::span<const Vec2Int> route, Vec2Int currentOffset) const {
    if (route.empty()) return {};
    // A car that has not moved yet starts where it would have entered the cell: bound for (1, 0)
    // that is (0, -1), from which the loop gets the heading (1, 0) again.
    if (currentOffset == Vec2Int{} && route.size() > 1) currentOffset = Clockwise(route[1] - route[0]);

    WayPoints points{{route[0], currentOffset}};
    for (std::size_t next = 1; next < route.size(); ++next) {
        const Vec2Int cell = route[next - 1];
        AddPathPointsToDirection(points, cell, CounterClockwise(points.back().Offset), route[next] - cell);
    }
    return points;
}

void CarTilemapNavigation::AddPathPointsToDirection(WayPoints& points, Vec2Int cell, Vec2Int heading,
                                                    Vec2Int direction) {
    // In a right turn the entry point is also the exit. With the heading (1, 0) and the direction
    // (0, -1), the car is at (0, -1) already, so that point only changes its type.
    if (direction == Clockwise(heading)) {
        points.back().PointType = WayPointType::Turn;
    } else {
        if (direction == CounterClockwise(heading)) points.push_back({cell, heading, WayPointType::Turn});
        if (direction == Reverse(heading)) {
            points.push_back({cell, heading, WayPointType::TurnBack});
            points.push_back({cell, CounterClockwise(heading), WayPointType::TurnBack});
        }
        points.push_back({cell, direction});
    }
    points.push_back({cell + direction, Clockwise(direction)});
}

// ---- Citizens

WayPoints CitizenTilemapNavigation::GetMovesToPoint(std::span<const Vec2Int> route, Vec2Int currentOffset) const {
    if (route.empty()) return {};
    if (route.size() == 1) return {{route[0], currentOffset}};
    if (!IsUnitStep(currentOffset)) {
        Log::Error("Some strange move {0} {1} {2}", TextOf(route[0]), TextOf(currentOffset),
                   TextOf(route[1] - route[0]));
        return {{route[0], currentOffset}};
    }

    WayPoints points;
    Vec2Int direction;
    for (std::size_t index = 0; index < route.size(); ++index) {
        // The last cell has no successor and keeps the direction of the step into it, which also
        // places the final point beyond the route.
        if (index + 1 < route.size()) direction = route[index + 1] - route[index];
        currentOffset = AddPathPointsToDirection(points, route[index], currentOffset, direction);
    }
    points.push_back({route.back() + direction, currentOffset});
    return points;
}

Vec2Int CitizenTilemapNavigation::AddPathPointsToDirection(WayPoints& points, Vec2Int cell, Vec2Int offset,
                                                           Vec2Int direction) const {
    if (!IsWillGoOnNewCell(offset, direction)) {
        const bool crosses = IsGoThroughCrosswalk(cell, offset, direction);
        points.push_back({cell, offset, crosses ? WayPointType::Crosswalk : WayPointType::Forward});
        offset = CalculateNewOffset(offset, direction);
    }
    points.push_back({cell, offset});
    return CalculateNewOffset(offset, direction);
}

// Walking along an edge of a crossroad, one crosses the way that leaves by that edge.
bool CitizenTilemapNavigation::IsGoThroughCrosswalk(Vec2Int cell, Vec2Int offset, Vec2Int direction) const {
    // The caller asks only about corners on the entering side, so an offset other than
    // `Clockwise(direction)` is `Reverse(direction)`, on the counterclockwise edge.
    const Vec2Int side = offset == Clockwise(direction) ? Clockwise(direction) : CounterClockwise(direction);
    return PathFinder().IsCrossRoad(cell) && PathFinder().CanMove(cell, side);
}

}  // namespace Ombrel::Engine
