/*
 * Rates cells for one unit by how it would look there. The constructor takes a snapshot: the part
 * of the world on the screen, the unit's own outline, and a Plot for each other unit that is not
 * invisible. Later moves do not reach it. CostOf adds up distance, ground and neighbours, and the
 * lowest sum is best; the sight tests answer yes or no by how much of a picture is covered. Lower
 * X or Y is nearer to the viewer, which decides what hides what.
 */
#include "units/engine/placement/place_judge.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {
namespace {

bool IsBuilding(const UnitController& unit) { return unit.Type() != "Decor" && !unit.IsGropableUnit(); }

Rect Moved(Rect rect, Vec2 way) { return {rect.Min + way, rect.Max + way}; }

float AreaOf(Rect rect) { return rect.IsEmpty() ? 0 : rect.Width() * rect.Height(); }

}  // namespace

// The unit's own walls are kept relative to its object's position, with the plot at cell {0, 0},
// so that PlotAt can lay them on any cell.
PlaceJudge::PlaceJudge(const UnitController& unit)
    : _view(Ref(unit.GetStage().GetScenery().MainCamera())->View()),
      _isBuilding(IsBuilding(unit)),
      _plot{{}, unit.Size(), Moved(PlotOf(unit).Walls, -unit.Object().WorldPosition())} {
    const Inject<UnitsPool> units;
    for (const auto& other : units->Instants()) {
        if (other == &unit || other->UnitPublicData().IsInvisible()) continue;
        _neighbours.push_back({PlotOf(*other), IsBuilding(*other), other->Type() == unit.Type(),
                               other->Id() == unit.Id(), other->Id() == unit.Id() && unit.Type() == "Living"});
    }
}

PlaceJudge::Plot PlaceJudge::PlotOf(const UnitController& unit) {
    const Rect picture = unit.CalculateUnitVisualBounds().value_or(Rect());
    // Walls are the picture without an eighth on each side and the top 15 percent: a picture 8
    // wide and 10 high at {0, 0} gives {1, 0} to {7, 8.5}.
    return {unit.Data.Position,
            unit.Data.Position + unit.Size(),
            {picture.PointAt({0.125f, 0}), picture.PointAt({0.875f, 0.85f})}};
}

PlaceJudge::Plot PlaceJudge::PlotAt(Vec2Int cell) const {
    return {cell, cell + _plot.End, Moved(_plot.Walls, _grid->CellToWorld(cell))};
}

float PlaceJudge::CostOf(Vec2Int cell, Vec2Int start) const {
    const Plot plot = PlotAt(cell);
    return CostOfWay(plot, start) + CostOfGround(plot) + CostOfNeighbours(plot);
}

bool PlaceJudge::IsHidden(Vec2Int cell) const {
    constexpr float OutOfReach = 0.65f;
    const Plot plot = PlotAt(cell);
    float hidden = 0;
    for (const Neighbour& other : _neighbours) hidden += other.IsBuilding ? HiddenShare(plot, other) : 0;
    return hidden > OutOfReach;
}

bool PlaceJudge::IsInSight(Vec2Int cell) const {
    constexpr float MostHidden = 0.35f;
    const Plot plot = PlotAt(cell);
    float hidden = 0;
    // A copy, as its walls are raised below. Shares add up: two houses that each cover 0.2 make
    // 0.4, which is over the limit.
    for (Neighbour other : _neighbours) {
        if (!other.IsOfItsType && HiddenShare(other, plot) > MostHidden) return false;
        // What lies flat is hidden by the ridge of a roof as well.
        other.Walls.Max.Y += other.Walls.Height() * 0.06f;
        hidden += other.IsOfItsKind ? 0 : HiddenShare(plot, other);
    }
    return hidden <= MostHidden;
}

bool PlaceJudge::IsInMiddleOfView(Vec2Int cell) const {
    return Rect::Around(_view.Centre(), _view.Size() * 0.6f).Contains(_grid->CellToWorld(cell));
}

float PlaceJudge::CostOfWay(const Plot& plot, Vec2Int start) const {
    constexpr float OutOfSight = 7;
    return ToVec2(plot.Min - start).Length() + (_view.Contains(plot.Walls.Centre()) ? 0 : OutOfSight);
}

// Anything but a building pays 2 for each free cell in its own ground and the ring around it: one
// cell in the open has 9 of them and costs 18, so corners come cheaper.
float PlaceJudge::CostOfGround(const Plot& plot) const {
    constexpr float OnSidewalk = 12, NoStreet = 10, StreetOnlyBehind = 6, FreeCellBeside = 2;
    const auto [min, end, walls] = plot;
    const float onStreet = HasStreet(min, end) ? OnSidewalk : 0;
    // In the open, a single tree would take the room of a house.
    if (!_isBuilding) return onStreet + FreeCellBeside * CountFreeCells(min - Vec2Int{1, 1}, end + Vec2Int{1, 1});
    if (onStreet > 0) return onStreet;
    // The two front sides are tried first. A street there costs nothing, one only behind costs 6,
    // and none at all 10.
    if (HasStreet({min.X, min.Y - 1}, {end.X, min.Y}) || HasStreet({min.X - 1, min.Y}, {min.X, end.Y})) return 0;
    const bool isBehind =
        HasStreet({min.X, end.Y}, {end.X, end.Y + 1}) || HasStreet({end.X, min.Y}, {end.X + 1, end.Y});
    return isBehind ? StreetOnlyBehind : NoStreet;
}

bool PlaceJudge::HasStreet(Vec2Int min, Vec2Int end) const {
    for (int x = min.X; x < end.X; ++x)
        for (int y = min.Y; y < end.Y; ++y)
            if ((_grid->GetChunk({x, y}) & (ChunkType::Road | ChunkType::Sidewalk)) != ChunkType::None) return true;
    return false;
}

int PlaceJudge::CountFreeCells(Vec2Int min, Vec2Int end) const {
    int count = 0;
    for (int x = min.X; x < end.X; ++x)
        for (int y = min.Y; y < end.Y; ++y) count += _grid->CanPlaseUnit({x, y}, false, true);
    return count;
}

float PlaceJudge::CostOfNeighbours(const Plot& plot) const {
    constexpr float HiddenWalls = 120, OutOfLine = 6, Touching = 2;
    constexpr int FarthestInLine = 2, FarthestOfItsType = 8;
    int toItsType = FarthestOfItsType;
    bool isInLine = !_isBuilding;
    float cost = 0;
    for (const Neighbour& other : _neighbours) {
        cost += HiddenWalls * (HiddenShare(plot, other) + HiddenShare(other, plot));
        // The wider of the gaps on the two axes, or 0 if the plots touch or overlap: X from 10 to
        // 12 against 14 to 16 gives 2, unless Y is further apart.
        const int gap = std::max({plot.Min.X - other.End.X, other.Min.X - plot.End.X, plot.Min.Y - other.End.Y,
                                  other.Min.Y - plot.End.Y, 0});
        if (other.IsOfItsType) toItsType = std::min(toItsType, gap);
        if (!_isBuilding || !other.IsBuilding || gap > FarthestInLine) continue;
        isInLine |= plot.Min.X == other.Min.X || plot.Min.Y == other.Min.Y;
        // Only houses of the same kind stand wall to wall.
        if (gap == 0 && !other.IsSameHouse) cost += Touching;
    }
    // toItsType starts at 8, so being farther than that from its type costs no more.
    return cost + toItsType + (isInLine ? 0 : OutOfLine);
}

float PlaceJudge::HiddenShare(const Plot& back, const Plot& front) {
    const bool isInFront = front.End.X <= back.Min.X || front.End.Y <= back.Min.Y;
    const float hidden = isInFront ? AreaOf(back.Walls.Intersection(front.Walls)) : 0;
    // Covering 10 of 40 gives 0.25, which CostOfNeighbours charges as 30. An overlap above 0 means
    // that the back has an area, so this never divides by zero.
    return hidden > 0 ? hidden / AreaOf(back.Walls) : 0;
}

}  // namespace Ombrel::Engine
