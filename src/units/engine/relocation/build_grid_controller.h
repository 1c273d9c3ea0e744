// Sheets of cells that lie under a unit.
#pragma once

#include "core/engine/utility/flags.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/world/sprite_view.h"
#include "units/engine/pooled_unit_component.h"

namespace Ombrel::Engine {

class IGameManager;
class TilemapGridService;
class UnitComponentsPool;
class UnitController;

/// The borders of a footprint on which a cell lies.
enum class GridDirection { Fallback = -1, Nothing = 0, North = 1, South = 2, West = 4, East = 8 };
FLAG_OPERATORS(GridDirection)
ENUM_NAMES(GridDirection, Fallback, Nothing, North, South, West, East)

struct GridCellBySide {
    GridDirection Direction = GridDirection::Nothing;
    /// Switched off; its origin is the cell's lowest corner.
    Ref<SpriteView> Sprite;
};
RECORD(GridCellBySide, Direction, Sprite)

/// Covers a footprint with copies of its cell templates. A cell takes the first whose sides it has all.
class BuildGridController : public PooledUnitComponent {
public:
    /// The size that was built last costs nothing.
    virtual void Build(Vec2Int size, Vec2 cellSize);

protected:
    /// From the footprint's origin to a point that is given in cells.
    static Vec2 ToLocal(Vec2 cells, Vec2 cellSize) { return Vec2{cells.X - cells.Y, cells.X + cells.Y} * cellSize / 2; }

    struct Cell {
        Vec2Int Place;
        Ref<SpriteView> Sprite;
    };
    const std::vector<Cell>& Cells() const { return _cells; }

private:
    SpriteView& TemplateFor(Vec2Int cell, Vec2Int size) const;

    std::vector<GridCellBySide> _cellTemplates;
    Vec2Int _size;
    std::vector<Cell> _cells;

    RECORD_FRIEND(BuildGridController);
};
RECORD(BuildGridController, _cellTemplates)

/// Green where a lifted unit may stand and red where it may not, with an arrow on each side.
class RelocateUnitGridController : public BuildGridController {
public:
    void SetUnit(UnitController& unit);
    void Build(Vec2Int size, Vec2 cellSize) override;

    /// Colours the cells for the unit standing at `origin`. With a red one among them, all come in front of the unit.
    void CheckCells(Vec2Int origin);
    bool IsCellsBlocked(Vec2Int origin) const;

private:
    bool IsFree(Vec2Int cell) const;

    /// Upper left, upper right, lower right, lower left.
    std::vector<Ref<SpriteView>> _arrows;
    Inject<TilemapGridService> _tilemapGridService;
    Inject<IGameManager> _game;
    Ref<UnitController> _unit;

    RECORD_FRIEND(RelocateUnitGridController);
};
RECORD_DERIVED(RelocateUnitGridController, BuildGridController, _arrows)

/// Darkens the ground under a lifted unit.
class UnitShadowController : public BuildGridController {
public:
    /// Fades in the first time.
    void Build(Vec2Int size, Vec2 cellSize) override;

    /// Fades out, then goes back to its pool.
    void Fade();

private:
    Task<> FadeAndReturnAsync();
    void FadeCellsTo(float alpha);
    void SetShownAlpha(float alpha);

    float _alpha = 0.5f;
    float _duration = 0.2f;
    bool _faded = false;
    float _shownAlpha = 0;
    Inject<UnitComponentsPool> _pool;

    RECORD_FRIEND(UnitShadowController);
};
RECORD_DERIVED(UnitShadowController, BuildGridController, _alpha, _duration)

}  // namespace Ombrel::Engine
