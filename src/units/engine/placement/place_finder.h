#pragma once

#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsPool;

/// Proposes a cell for a unit that comes onto the map. Where nothing is free, that is the middle of the screen.
class PlaceFinder {
public:
    explicit PlaceFinder(const UnitController& unit) : _unit(unit) {}

    /// For a unit that has stood somewhere before: there, or as near as can be.
    Vec2Int NearItsOldPlace() const;

    /// What comes in runs lies beside `previous`, going on in `direction` if it can, or beside others of its kind. All
    /// else gets the best free place, near `previous` or the middle of the screen. `previous` may be null.
    Vec2Int ForNewUnit(const UnitController* previous, Vec2Int direction) const;

private:
    bool Fits(Vec2Int cell) const;
    Vec2Int DefaultCell() const;
    std::optional<Vec2Int> Best(Vec2Int start) const;
    std::optional<Vec2Int> Nearest(Vec2Int target, double squaredLimit = std::numeric_limits<double>::infinity()) const;

    std::optional<Vec2Int> Beside(const UnitController& neighbour, std::optional<Vec2Int> firstSide = {}) const;
    /// The nearest first.
    UnitList ItsKind(Vec2Int start) const;
    std::optional<Vec2Int> BesideItsKind(Vec2Int start) const;
    std::optional<Vec2Int> NearestToItsKind(Vec2Int start) const;

    const UnitController& _unit;
    Inject<TilemapGridService> _grid;
    Inject<UnitsPool> _units;
};

}  // namespace Ombrel::Engine
