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
    const auto fits = [this](Vec2Int cell, const UnitController*) { return Fits(cell); };
    Vec2Int start = DefaultCell();
    if (!_unit.IsGropableUnit()) {
        if (previous) {
            if (const auto cell = Beside(*previous, fits, direction)) return *cell;
            start = previous->Data.Position;
        }
        if (const auto cell = InFullView(start)) return *cell;
    }
    if (const auto cell = BesideItsKind(start, fits)) return *cell;
    if (_unit.IsGropableUnit())
        if (const auto cell = NearestToItsKind(start)) return *cell;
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

std::optional<Vec2Int> PlaceFinder::Beside(const UnitController& neighbour, Test suits,
                                           std::optional<Vec2Int> firstSide) const {
    auto sides = UnitController::GetGroupableSides();
    std::ranges::stable_partition(sides, [&](Vec2Int side) { return side == firstSide; });
    for (const Vec2Int side : sides) {
        const Vec2Int cell = neighbour.Data.Position + Vec2Int{side.X * _unit.Size().X, side.Y * _unit.Size().Y};
        if (suits(cell, &neighbour)) return cell;
    }
    return {};
}

UnitList PlaceFinder::ItsKind(Vec2Int start) const {
    UnitList kin = _units->Instants(_unit.Id());
    std::erase_if(
        kin, [&](const auto& other) { return other == &_unit || (!_unit.IsGropableUnit() && !IsOnScreen(*other)); });
    std::ranges::stable_sort(kin, {}, [&](const auto& other) { return SquaredDistance(other->Data.Position, start); });
    return kin;
}

std::optional<Vec2Int> PlaceFinder::BesideItsKind(Vec2Int start, Test suits) const {
    for (const auto& other : ItsKind(start))
        if (const auto cell = Beside(*other, suits)) return cell;
    return {};
}

// The free cell that is nearest to any of its kind. Each search only looks for a better one than the last.
std::optional<Vec2Int> PlaceFinder::NearestToItsKind(Vec2Int start) const {
    std::optional<Vec2Int> best;
    double limit = std::numeric_limits<double>::infinity();
    for (const auto& other : ItsKind(start)) {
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

// ---- Air and view

std::optional<Vec2Int> PlaceFinder::InFullView(Vec2Int start) const {
    // In cells. Who is farther away than that would not look for the new unit there.
    constexpr double LongestWay = 12;
    const auto isGood = [&](Vec2Int cell, const UnitController* neighbour) {
        return Fits(cell) && HasAir(cell, neighbour) && !IsCramped(cell);
    };
    if (const auto cell = BesideItsKind(start, isGood)) return cell;

    const auto bounds = _grid->GetBounds();
    return FindNearestCell(
        start, bounds.Min, bounds.Max + Vec2Int{1, 1}, [&](Vec2Int cell) { return isGood(cell, nullptr); },
        LongestWay * LongestWay);
}

bool PlaceFinder::HasAir(Vec2Int cell, const UnitController* neighbour) const {
    const Vec2Int size = _unit.Size();
    const auto isFree = [&](int x, int y) {
        return std::ranges::all_of(_grid->GetUnits(cell + Vec2Int{x, y}),
                                   [&](int index) { return neighbour && index == neighbour->Index(); });
    };
    for (int x = 0; x < size.X; ++x)
        if (!isFree(x, -1) || !isFree(x, size.Y)) return false;
    for (int y = 0; y < size.Y; ++y)
        if (!isFree(-1, y) || !isFree(size.X, y)) return false;
    return true;
}

bool PlaceFinder::IsCramped(Vec2Int cell) const {
    constexpr float LargestShare = 0.4f;
    constexpr int SmallestBuilding = 4;  // in cells
    const std::optional<Rect> picture = _unit.CalculateUnitVisualBounds();
    if (!picture) return false;
    const Vec2 way = _grid->CellToWorld(cell) - _unit.Object().WorldPosition();
    const Rect there{picture->Min + way, picture->Max + way};
    const auto isSmall = [](const UnitController& other) { return other.Size().X * other.Size().Y < SmallestBuilding; };
    return std::ranges::any_of(_units->Instants(), [&](const auto& other) {
        const bool counts = other != &_unit && !isSmall(*other);
        const std::optional<Rect> theirs = counts ? other->CalculateUnitVisualBounds() : std::nullopt;
        if (!theirs || !theirs->Overlaps(there)) return false;
        const Vec2 shared = theirs->Intersection(there).Size();
        return shared.X * shared.Y > there.Width() * there.Height() * LargestShare;
    });
}

}  // namespace Ombrel::Engine
