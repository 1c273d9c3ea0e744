#pragma once

#include "units/engine/placement/place_judge.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

class UnitsPool;

/// Proposes a cell for a unit that comes onto the map. Where nothing is free, that is the middle of the screen.
class PlaceFinder {
public:
    /// Of a unit that has never stood anywhere.
    static constexpr Vec2Int NoPosition{0, 0};

    explicit PlaceFinder(const UnitController& unit) : _unit(unit), _judge(unit) {}

    /// A unit returns to its old place if that is free and in view, or if it `goesHome` with others that it was put
    /// aside with. What comes in runs lies beside `previous`, if that is of its kind, and goes on in `direction` if it
    /// can. All else comes as a new one does. `previous` may be null.
    Vec2Int Find(const UnitController* previous, Vec2Int direction, bool goesHome) const;

    /// Or near that, if something else stands there.
    Vec2Int AtOldPlace() const;

    /// What comes in runs lies beside others of its kind. All else lies beside `previous`, goes on with the last row of
    /// its kind, or gets the best free place, near `previous` or the middle of the screen.
    Vec2Int ForNewUnit(const UnitController* previous, Vec2Int direction) const;

    /// The middle of its ground, where it stands or has stood.
    bool IsInView(const UnitController& unit) const;

private:
    bool IsField() const;
    bool Fits(Vec2Int cell) const;
    bool IsPaved(Vec2Int cell) const;
    /// Fits, and is no fence or field on a pavement, and no field behind a house, where no finger reaches it.
    bool Suits(Vec2Int cell) const;
    bool HasRoomBeside(Vec2Int cell) const;
    Vec2Int DefaultCell() const;
    Vec2Int NearestOrBest(Vec2Int target) const;
    std::optional<Vec2Int> Best(Vec2Int start) const;
    std::optional<Vec2Int> Nearest(Vec2Int target, double squaredLimit = std::numeric_limits<double>::infinity()) const;

    std::optional<Vec2Int> Beside(const UnitController& neighbour, Vec2Int direction = {}) const;
    /// The nearest first.
    UnitList ItsKind(Vec2Int start) const;
    std::optional<Vec2Int> BesideItsKind(Vec2Int start) const;
    std::optional<Vec2Int> NearestToItsKind(Vec2Int start) const;
    std::optional<Vec2Int> NextInRow() const;

    const UnitController& _unit;
    PlaceJudge _judge;
    Inject<TilemapGridService> _grid;
    Inject<UnitsPool> _units;
};

}  // namespace Ombrel::Engine
