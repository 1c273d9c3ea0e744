#pragma once

#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsPool;

/// Proposes a cell for a unit that comes onto the map. Where nothing is free, that is the middle of the screen.
class PlaceFinder {
public:
    /// Of a unit that has never stood anywhere.
    static constexpr Vec2Int NoPosition{0, 0};

    explicit PlaceFinder(const UnitController& unit) : _unit(unit) {}

    /// What comes in runs lies beside `previous`, if that is of its kind, and goes on in `direction` if it can. A unit
    /// whose old place is in view returns there, or as near as can be. All else comes as a new one does. `previous` may
    /// be null.
    Vec2Int Find(const UnitController* previous, Vec2Int direction) const;

    /// What comes in runs lies beside others of its kind. All else lies beside `previous`, or gets the best free place,
    /// near that or the middle of the screen.
    Vec2Int ForNewUnit(const UnitController* previous, Vec2Int direction) const;

private:
    bool HasStoodInView() const;
    bool Fits(Vec2Int cell) const;
    Vec2Int DefaultCell() const;
    std::optional<Vec2Int> Best(Vec2Int start) const;
    std::optional<Vec2Int> Nearest(Vec2Int target, double squaredLimit = std::numeric_limits<double>::infinity()) const;

    std::optional<Vec2Int> Beside(const UnitController& neighbour, Vec2Int direction = {}) const;
    /// The nearest first.
    UnitList ItsKind(Vec2Int start) const;
    std::optional<Vec2Int> BesideItsKind(Vec2Int start) const;
    std::optional<Vec2Int> NearestToItsKind(Vec2Int start) const;

    const UnitController& _unit;
    Inject<TilemapGridService> _grid;
    Inject<UnitsPool> _units;
};

}  // namespace Ombrel::Engine
