#pragma once

#include "map/engine/navigation/way_point.h"

namespace Ombrel::Engine {

class ICityActor;
class TilemapPathFinder;

/// Turns a route of cells into the points through which one kind of actor travels.
class TilemapNavigator {
public:
    virtual ~TilemapNavigator() = default;

    void Initialize(ICityActor& agent, TilemapPathFinder& pathFinder);
    /// Throws before `Initialize`.
    TilemapPathFinder& PathFinder() const;
    ICityActor* Agent() const { return _agent; }

    /// Begins where the actor stands: in the first cell, at its offset. A route of one cell gives that point alone.
    virtual WayPoints GetMovesToPoint(std::span<const Vec2Int> route, Vec2Int currentOffset) const = 0;

    /// The place half a cell further on.
    static Vec2Int CalculateNewOffset(Vec2Int offset, Vec2Int direction);
    /// Whether the offset lies on the side by which one leaves a cell, or on that by which one enters it.
    static bool IsWillGoOnNewCell(Vec2Int offset, Vec2Int direction);
    static bool IsWalkOnNewCell(Vec2Int newOffset, Vec2Int direction);

private:
    ICityActor* _agent = nullptr;
    TilemapPathFinder* _pathFinder = nullptr;
};

/// Keeps to the right: with the heading h, a car enters a cell at `Clockwise(h)` and leaves it at h.
class CarTilemapNavigation : public TilemapNavigator {
public:
    WayPoints GetMovesToPoint(std::span<const Vec2Int> route, Vec2Int currentOffset) const override;

private:
    static void AddPathPointsToDirection(WayPoints& points, Vec2Int cell, Vec2Int heading, Vec2Int direction);
};

/// Keeps to the side of the way on which the citizen stands, from corner to corner. The walk goes along all of the last
/// cell, and so ends just beyond it.
class CitizenTilemapNavigation : public TilemapNavigator {
public:
    WayPoints GetMovesToPoint(std::span<const Vec2Int> route, Vec2Int currentOffset) const override;

private:
    /// Returns the offset in the next cell.
    Vec2Int AddPathPointsToDirection(WayPoints& points, Vec2Int cell, Vec2Int offset, Vec2Int direction) const;
    bool IsGoThroughCrosswalk(Vec2Int cell, Vec2Int offset, Vec2Int direction) const;
};

}  // namespace Ombrel::Engine
