/*
 * Searches the map for a cell where the unit can go. Find tries the home cell, then a cell beside
 * the previous unit of the same kind, then the old place or the rules for a new unit. Those rules
 * go from the narrow to the wide: beside a neighbour, on in a row, the nearest good cell, and last
 * the cheapest one by PlaceJudge's cost. Fits asks only the grid, and Suits adds the rules on
 * pavement and sight. If nothing fits, the result is the default cell, which may be occupied.
 */
#include "units/engine/placement/place_finder.h"

#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/nearest_cell.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/placement/place_judge.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {
namespace {

/// First the one that goes on in that direction.
std::array<Vec2Int, 4> SidesFrom(Vec2Int direction) {
    // {3, 0} becomes {1, 0}, and that side moves to the front while the others keep their order. A
    // direction that matches no side, such as {0, 0}, changes nothing.
    const Vec2Int ahead{std::clamp(direction.X, -1, 1), std::clamp(direction.Y, -1, 1)};
    auto sides = UnitController::GetGroupableSides();
    std::ranges::stable_partition(sides, [&](Vec2Int side) { return side == ahead; });
    return sides;
}

}  // namespace

Vec2Int PlaceFinder::Find(const UnitController* previous, Vec2Int direction, bool goesHome) const {
    const Vec2Int old = _unit.Data.Position;
    if (goesHome && old != NoPosition && Fits(old)) return old;
    if (_unit.IsGropableUnit() && previous && previous->Id() == _unit.Id())
        if (const auto cell = Beside(*previous, direction)) return *cell;
    // An old place that is out of view counts for nothing here, even if it is free.
    return old == NoPosition || !IsInView(_unit) ? ForNewUnit(previous, direction) : AtOldPlace();
}

Vec2Int PlaceFinder::AtOldPlace() const {
    const Vec2Int old = _unit.Data.Position;
    return Fits(old) ? old : NearestOrBest(old);
}

bool PlaceFinder::IsInView(const UnitController& unit) const {
    const Vec2Int cell = unit.Data.Position, size = unit.Size();
    const Vec2 middle = _grid->CellToWorld(cell + Vec2Int{size.X / 2, size.Y / 2});
    return Ref(unit.GetStage().GetScenery().MainCamera())->View().Contains(middle);
}

Vec2Int PlaceFinder::ForNewUnit(const UnitController* previous, Vec2Int direction) const {
    const Vec2Int middle = DefaultCell();
    if (_unit.IsGropableUnit()) {
        // All fields belong together. A fence begins anew where the player looks.
        const auto beside = BesideItsKind(middle);
        if (beside && (IsField() || _judge.IsInMiddleOfView(*beside))) return *beside;
        if (const auto cell = IsField() ? NearestToItsKind(middle) : std::nullopt) return *cell;
        return NearestOrBest(middle);
    }
    if (previous)
        if (const auto cell = Beside(*previous, direction)) return *cell;
    if (const auto cell = NextInRow()) return *cell;
    return Best(previous ? previous->Data.Position : middle).value_or(middle);
}

Vec2Int PlaceFinder::NearestOrBest(Vec2Int target) const {
    const auto nearest = Nearest(target);
    return nearest ? *nearest : Best(target).value_or(DefaultCell());
}

std::optional<Vec2Int> PlaceFinder::Best(Vec2Int start) const {
    std::optional<Vec2Int> best;
    float lowest = std::numeric_limits<float>::infinity();
    const int zone = _grid->GameZonesSize();
    for (const Vec2Int opened : _grid->OpenedGameZones()) {
        for (int index = 0; index < zone * zone; ++index) {
            // Row by row through one zone: with a size of 10, index 23 in zone {2, 1} is cell {22,
            // 13}.
            const Vec2Int cell{opened.X * zone + index / zone, opened.Y * zone + index % zone};
            if (!Fits(cell)) continue;
            const float cost = _judge.CostOf(cell, start);
            if (cost >= lowest) continue;
            lowest = cost;
            best = cell;
        }
    }
    return best;
}

bool PlaceFinder::Fits(Vec2Int cell) const {
    return _grid->CanPlaseUnit(cell, _unit.Size(), _unit.CanPlaceOnWater(), _unit.CanPlaceOnGround());
}

bool PlaceFinder::IsField() const { return _unit.IsGropableUnit() && _unit.Type() != "Decor"; }

bool PlaceFinder::IsPaved(Vec2Int cell) const { return HasFlag(_grid->GetChunk(cell), ChunkType::Sidewalk); }

bool PlaceFinder::Suits(Vec2Int cell) const {
    return Fits(cell) && !(_unit.IsGropableUnit() && IsPaved(cell)) && (!IsField() || _judge.IsInSight(cell));
}

Vec2Int PlaceFinder::DefaultCell() const {
    return _grid->WorldToCell(Ref(_unit.GetStage().GetScenery().MainCamera())->View().Centre()) -
           Vec2Int{_unit.Size().X / 2, _unit.Size().Y / 2};
}

std::optional<Vec2Int> PlaceFinder::Nearest(Vec2Int target, double squaredLimit) const {
    const auto bounds = _grid->GetBounds();
    const auto isGood = [this](Vec2Int cell) {
        // Suits tests the sight only for fields, so it is asked here for fences as well.
        return Suits(cell) && (!_unit.IsGropableUnit() || (_judge.IsInSight(cell) && HasRoomBeside(cell)));
    };
    return FindNearestCell(target, bounds.Min, bounds.Max + Vec2Int{1, 1}, isGood, squaredLimit);
}

// For at least two more, so that single fields do not fill the gaps between houses.
bool PlaceFinder::HasRoomBeside(Vec2Int cell) const {
    return std::ranges::count_if(SidesFrom({}), [&](Vec2Int side) { return Suits(cell + side); }) >= 2;
}

std::optional<Vec2Int> PlaceFinder::Beside(const UnitController& neighbour, Vec2Int direction) const {
    for (const Vec2Int side : SidesFrom(direction)) {
        // Steps by the unit's own size: beside a neighbour at {10, 10}, a unit of 2 by 2 on side
        // {1, 0} goes to {12, 10}.
        const Vec2Int cell = neighbour.Data.Position + Vec2Int{side.X * _unit.Size().X, side.Y * _unit.Size().Y};
        // A fence may cross a pavement, but does not follow it.
        const bool isCrossing = !IsField() && cell == neighbour.Data.Position + direction;
        // Only the cell straight ahead gets the weaker test. A fence of one cell that goes from
        // {4, 5} in direction {1, 0} may take a paved {5, 5}, but no paved cell to the side.
        if (isCrossing ? Fits(cell) : Suits(cell)) return cell;
    }
    return {};
}

UnitList PlaceFinder::ItsKind(Vec2Int start) const {
    UnitList kin = _units->Instants(_unit.Id());
    // The pool may list the unit itself, which must not become its own neighbour.
    std::erase(kin, &_unit);
    std::ranges::stable_sort(kin, {}, [&](const auto& other) { return SquaredDistance(other->Data.Position, start); });
    return kin;
}

std::optional<Vec2Int> PlaceFinder::BesideItsKind(Vec2Int start) const {
    for (const auto& other : ItsKind(start))
        if (const auto cell = Beside(*other)) return cell;
    return {};
}

// The free cell that is nearest to any of its kind. Each search only looks for a better one than the last.
std::optional<Vec2Int> PlaceFinder::NearestToItsKind(Vec2Int start) const {
    std::optional<Vec2Int> best;
    double limit = std::numeric_limits<double>::infinity();
    for (const auto& other : ItsKind(start)) {
        if (const auto cell = Nearest(other->Data.Position, limit)) {
            best = cell;
            // A cell 3 away from its neighbour makes 9 the limit for the next search.
            limit = SquaredDistance(*cell, other->Data.Position);
        }
        // The first search has no limit, so if it finds nothing, no cell is good and the others
        // would fail too.
        if (!best) break;
    }
    return best;
}

// Trees and lamps go on as far apart as the last two, and turn where something, or a pavement's edge, is in the way.
std::optional<Vec2Int> PlaceFinder::NextInRow() const {
    constexpr int Farthest = 4;
    UnitList kin = _units->Instants(_unit.Id());
    std::erase(kin, &_unit);
    if (_unit.Type() != "Decor" || _unit.Size() != Vec2Int{1, 1} || kin.empty()) return {};

    // The pool's order is kept here, unlike in ItsKind, so the row goes on from the unit listed
    // last.
    const Vec2Int last = kin.back()->Data.Position;
    const Vec2Int step = kin.size() > 1 ? last - kin[kin.size() - 2]->Data.Position : Vec2Int();
    const int way = std::abs(step.X) + std::abs(step.Y);
    // With the last two at {4, 7} and {7, 7}, step is {3, 0} and way is 3, so {10, 7} comes first
    // and then the cells 3 away on the other sides. A slanted step, or one longer than 4, gives
    // the cells right beside the last.
    const bool isRow = (step.X == 0 || step.Y == 0) && way > 0 && way <= Farthest;
    for (const Vec2Int side : SidesFrom(step)) {
        const Vec2Int cell = last + (isRow ? Vec2Int{side.X * way, side.Y * way} : side);
        if (Fits(cell) && IsPaved(cell) == IsPaved(last) && _judge.IsInMiddleOfView(cell) && _judge.IsInSight(cell))
            return cell;
    }
    return {};
}

}  // namespace Ombrel::Engine
