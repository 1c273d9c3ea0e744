#pragma once

#include "kit/base/function_ref.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsPool;

/// Proposes a cell for a unit that comes onto the map. Where nothing is free, that is the middle of the screen.
class PlaceFinder {
public:
    explicit PlaceFinder(const UnitController& unit) : _unit(unit) {}

    /// For a unit that has stood somewhere before: there, or as near as can be.
    Vec2Int NearItsOldPlace() const;

    /// Beside `previous`, going on in `direction` if it can; else beside a unit of its kind; else near the middle of
    /// the screen. `previous` may be null. What does not lie in rows gets a place that no building hides, with some air
    /// around it, if there is one nearby.
    Vec2Int ForNewUnit(const UnitController* previous, Vec2Int direction) const;

private:
    /// Of a cell, and of the unit beside which it lies, if any.
    using Test = FunctionRef<bool(Vec2Int, const UnitController*)>;

    bool Fits(Vec2Int cell) const;
    Vec2Int DefaultCell() const;
    std::optional<Vec2Int> Nearest(Vec2Int target, double squaredLimit = std::numeric_limits<double>::infinity()) const;
    std::optional<Vec2Int> Beside(const UnitController& neighbour, Test suits,
                                  std::optional<Vec2Int> firstSide = {}) const;
    /// The nearest first; of what does not lie in rows, only those that are on the screen.
    UnitList ItsKind(Vec2Int start) const;
    std::optional<Vec2Int> BesideItsKind(Vec2Int start, Test suits) const;
    /// For what lies in rows.
    std::optional<Vec2Int> NearestToItsKind(Vec2Int start) const;
    bool IsOnScreen(const UnitController& other) const;

    std::optional<Vec2Int> InFullView(Vec2Int start) const;
    /// No side touches another unit than the neighbour.
    bool HasAir(Vec2Int cell, const UnitController* neighbour) const;
    /// A good part of its picture would lie behind that of a building, or before it.
    bool IsCramped(Vec2Int cell) const;

    const UnitController& _unit;
    Inject<TilemapGridService> _grid;
    Inject<UnitsPool> _units;
};

}  // namespace Ombrel::Engine
