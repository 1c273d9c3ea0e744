#include "units/engine/placement/place_finder.h"

#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/nearest_cell.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {
namespace {

Rect SeenAround(const UnitController& unit) { return Ref(unit.GetStage().GetScenery().MainCamera())->View(); }

}  // namespace

Vec2Int PlaceFinder::NearItsOldPlace() const {
    const Vec2Int old = _unit.Data.Position;
    return Fits(old) ? old : Nearest(old).value_or(DefaultCell());
}

Vec2Int PlaceFinder::ForNewUnit(const UnitController* previous, Vec2Int direction) const {
    Vec2Int start = DefaultCell();
    if (previous && !_unit.IsGropableUnit()) {
        if (const auto cell = Beside(*previous, direction)) return *cell;
        start = previous->Data.Position;
    }
    if (const auto cell = NearItsKind(start)) return *cell;
    return Nearest(start).value_or(DefaultCell());
}

bool PlaceFinder::Fits(Vec2Int cell) const {
    return _grid->CanPlaseUnit(cell, _unit.Size(), _unit.CanPlaceOnWater(), _unit.CanPlaceOnGround());
}

Vec2Int PlaceFinder::DefaultCell() const {
    return _grid->WorldToCell(SeenAround(_unit).Centre()) - Vec2Int{_unit.Size().X / 2, _unit.Size().Y / 2};
}

std::optional<Vec2Int> PlaceFinder::Nearest(Vec2Int target, double squaredLimit) const {
    const auto bounds = _grid->GetBounds();
    return FindNearestCell(
        target, bounds.Min, bounds.Max + Vec2Int{1, 1}, [this](Vec2Int cell) { return Fits(cell); }, squaredLimit);
}

std::optional<Vec2Int> PlaceFinder::Beside(const UnitController& neighbour, std::optional<Vec2Int> firstSide) const {
    auto sides = UnitController::GetGroupableSides();
    std::ranges::stable_partition(sides, [&](Vec2Int side) { return side == firstSide; });
    for (const Vec2Int side : sides) {
        const Vec2Int cell = neighbour.Data.Position + Vec2Int{side.X * _unit.Size().X, side.Y * _unit.Size().Y};
        if (Fits(cell)) return cell;
    }
    return {};
}

std::optional<Vec2Int> PlaceFinder::NearItsKind(Vec2Int start) const {
    UnitList kin = _units->Instants(_unit.Id());
    std::erase(kin, &_unit);
    std::ranges::stable_sort(kin, {}, [&](const auto& other) { return SquaredDistance(other->Data.Position, start); });
    for (const auto& other : kin) {
        if (!_unit.IsGropableUnit() && !IsOnScreen(*other)) continue;
        if (const auto cell = Beside(*other)) return cell;
    }
    if (!_unit.IsGropableUnit()) return {};

    // The free cell that is nearest to any of its kind. Each search only looks for a better one than the last.
    std::optional<Vec2Int> best;
    double limit = std::numeric_limits<double>::infinity();
    for (const auto& other : kin) {
        if (const auto cell = Nearest(other->Data.Position, limit)) {
            best = cell;
            limit = SquaredDistance(*cell, other->Data.Position);
        }
        if (!best) break;
    }
    return best;
}

bool PlaceFinder::IsOnScreen(const UnitController& other) const {
    const Rect view = SeenAround(_unit);
    return std::ranges::any_of(other.GetUnitBaseCornerPoints(), [&](Vec2 corner) { return view.Contains(corner); });
}

}  // namespace Ombrel::Engine
