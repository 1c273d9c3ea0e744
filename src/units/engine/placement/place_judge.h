#pragma once

#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Engine {

class TilemapGridService;
class UnitController;

/// Tells which free cell suits a unit that does not lie in rows. A good place is near, hides nothing and is not hidden,
/// and makes the town look planned: buildings stand along the streets, in line with others of their type, and small
/// things in the corners between them.
class PlaceJudge {
public:
    /// The unit's neighbours are taken as they stand now.
    explicit PlaceJudge(const UnitController& unit);

    /// What speaks against a cell for a unit that is wanted near `start`, as so many cells of way: a place without
    /// faults is worth going that far for.
    float CostOf(Vec2Int cell, Vec2Int start) const;

    /// There the unit lies behind buildings, where hardly a finger reaches it.
    bool IsHidden(Vec2Int cell) const;
    /// A good part of it would be seen there, and of what is of another type behind it. Those of its own kind may stand
    /// close, as in a row of trees.
    bool IsInSight(Vec2Int cell) const;
    /// So the camera hardly moves, if the unit comes there.
    bool IsInMiddleOfView(Vec2Int cell) const;

private:
    struct Plot {
        /// From one corner up to, but without, the other.
        Vec2Int Min, End;
        /// The part of the picture that is filled: on either side are lawns and fences, and above it the roof's tip.
        Rect Walls;
    };
    struct Neighbour : Plot {
        bool IsBuilding;
        bool IsOfItsType;
        bool IsOfItsKind;
        bool IsSameHouse;
    };

    static Plot PlotOf(const UnitController& unit);
    static float HiddenShare(const Plot& back, const Plot& front);

    Plot PlotAt(Vec2Int cell) const;
    float CostOfWay(const Plot& plot, Vec2Int start) const;
    float CostOfGround(const Plot& plot) const;
    float CostOfNeighbours(const Plot& plot) const;
    bool HasStreet(Vec2Int min, Vec2Int end) const;
    int CountFreeCells(Vec2Int min, Vec2Int end) const;

    Inject<TilemapGridService> _grid;
    Rect _view;
    bool _isBuilding;
    /// The unit as it would stand on the cell (0, 0).
    Plot _plot;
    std::vector<Neighbour> _neighbours;
};

}  // namespace Ombrel::Engine
