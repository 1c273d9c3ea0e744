/*
 * Lays one sprite per cell of a footprint and lets two kinds of sheet build on that. The sheet for
 * moves tints its cells by what the map allows at the place the unit hovers over, and needs
 * `SetUnit` before it can check any. The shadow drives the alpha of all its cells through
 * `_shownAlpha`, which also lets a fade start from whatever is shown at the time.
 */
#include "units/engine/relocation/build_grid_controller.h"

#include "core/engine/game_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

COMPONENT(RelocateUnitGridController)
COMPONENT(UnitShadowController)

void BuildGridController::Build(Vec2Int size, Vec2 cellSize) {
    // A repeated size keeps the old sprites with their tint, order and alpha, so a subclass sets
    // afterwards whatever must be fresh.
    if (std::exchange(_size, size) == size) return;
    for (const Cell& cell : std::exchange(_cells, {})) cell.Sprite->Object().Destroy();

    for (int x = 0; x < size.X; ++x) {
        for (int y = 0; y < size.Y; ++y) {
            SceneObject& cell = CopyOf(TemplateFor({x, y}, size).Object(), Object(), true);
            // With cells of 2 by 1, cell (2, 1) has its lowest corner at (1, 1.5).
            cell.SetLocalPosition(ToLocal(ToVec2({x, y}), cellSize));
            _cells.push_back({{x, y}, cell.Get<SpriteView>()});
        }
    }
}

SpriteView& BuildGridController::TemplateFor(Vec2Int cell, Vec2Int size) const {
    using enum GridDirection;
    // A footprint one cell wide has `East` and `West` on the same cell.
    const GridDirection sides = (cell.X == size.X - 1 ? East : Nothing) | (cell.X == 0 ? West : Nothing) |
                                (cell.Y == 0 ? South : Nothing) | (cell.Y == size.Y - 1 ? North : Nothing);
    // The first match wins, so a corner entry such as `North | East` must stand before plain
    // `North` in the list.
    for (const GridCellBySide& entry : _cellTemplates)
        if (HasFlag(sides, entry.Direction)) return *entry.Sprite;
    // `Fallback` is -1, with all bits set, which no cell's sides can contain; hence a search of
    // its own.
    for (const GridCellBySide& entry : _cellTemplates)
        if (entry.Direction == Fallback) return *entry.Sprite;
    throw std::logic_error(Format("{0} has no picture for one of its cells", Id()));
}

// ---- The grid of a move

void RelocateUnitGridController::SetUnit(UnitController& unit) { _unit = unit; }

void RelocateUnitGridController::Build(Vec2Int size, Vec2 cellSize) {
    BuildGridController::Build(size, cellSize);
    Object().SetLocalScale({1, 1});

    // A lesson has chosen the place, and lets nobody drag the unit elsewhere.
    const bool isFreeToMove = !_game->IsTutorialState();
    constexpr Vec2 MiddlesOfSides[] = {{0.5f, 1}, {1, 0.5f}, {0.5f, 0}, {0, 0.5f}};
    // The order here must match that of `_arrows`, and `at` throws if there are fewer than four.
    for (std::size_t side = 0; side < std::size(MiddlesOfSides); ++side) {
        SceneObject& arrow = _arrows.at(side)->Object();
        arrow.SetActive(isFreeToMove);
        arrow.SetLocalPosition(ToLocal(ToVec2(size) * MiddlesOfSides[side], cellSize));
    }
}

void RelocateUnitGridController::CheckCells(Vec2Int origin) {
    constexpr Color Green{0, 1, 0, 1}, Red{1, 0, 0, 1};
    constexpr int BehindUnit = -2, BeforeUnit = 1;

    // Settled for the whole footprint before the loop, as a single blocked cell lifts all of them.
    const int order = IsCellsBlocked(origin) ? BeforeUnit : BehindUnit;
    for (const Cell& cell : Cells()) {
        cell.Sprite->SetTint(IsFree(origin + cell.Place) ? Green : Red);
        cell.Sprite->SetSortingLayer(SortingLayer::OverUnit);
        cell.Sprite->SetOrder(order);
    }
    for (const auto& arrow : _arrows) arrow->SetOrder(order);
}

bool RelocateUnitGridController::IsCellsBlocked(Vec2Int origin) const {
    return std::ranges::any_of(Cells(), [&](const Cell& cell) { return !IsFree(origin + cell.Place); });
}

bool RelocateUnitGridController::IsFree(Vec2Int cell) const {
    return _tilemapGridService->CanPlaseUnit(cell, _unit->CanPlaceOnWater(), _unit->CanPlaceOnGround()) &&
           !_tilemapGridService->IsLocked(cell);
}

// ---- The shadow

void UnitShadowController::Build(Vec2Int size, Vec2 cellSize) {
    BuildGridController::Build(size, cellSize);
    // Fresh copies come with the template's alpha and must take on the current one before a fade
    // begins.
    SetShownAlpha(_shownAlpha);
    if (!std::exchange(_faded, true)) FadeCellsTo(_alpha);
}

void UnitShadowController::Fade() { Tasks().Start(FadeAndReturnAsync()); }

Task<> UnitShadowController::FadeAndReturnAsync() {
    // Lets the next `Build`, after the pool has handed this one out again, fade in anew.
    _faded = false;
    FadeCellsTo(0);
    co_await Delay(_duration);
    // Ends on exactly 0, even if the tween's last step has not been written yet.
    SetShownAlpha(0);
    _pool->Return(*this);
}

void UnitShadowController::FadeCellsTo(float alpha) {
    const auto write = [this](float shown) { SetShownAlpha(shown); };
    Tween::To<float>(*this, [this] { return _shownAlpha; }, write, alpha, _duration).Play();
}

void UnitShadowController::SetShownAlpha(float alpha) {
    _shownAlpha = alpha;
    for (const Cell& cell : Cells()) cell.Sprite->SetAlpha(alpha);
}

}  // namespace Ombrel::Engine
