/*
 * Moves a lifted unit from cell to cell and settles where it ends. A drag, followed on each update
 * while `_isDragging` is set, and a tap, taken up one frame later, both lead to `MoveTo`, which
 * changes `_currentPosition` and shows the unit there. Accepting and discarding share
 * `_isDecided`, so the first of them wins, and both end in `PutDown`, which tells the others that
 * the unit is down. `Release` decides if nobody has, and only then gives the grid and the shadow
 * away.
 */
#include "units/engine/relocation/relocate_unit_behaviour.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/world/camera.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "map/engine/input/input_model.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/relocation/build_dust_controller.h"
#include "units/engine/relocation/build_grid_controller.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {
namespace {

constexpr auto GridKey = "RelocateUnitGrid";
constexpr auto DustKey = "BuildDust";
constexpr auto ShadowKey = "UnitShadow";

/// The dust lies in the world and not on the unit, which may be sold or stored the next moment.
Task<> RaiseDust(UnitComponentsPool& pool, Vec2 place, Vec2Int size, Vec2 cellSize) {
    // Place and sizes come by value, since the coroutine goes on after its caller has returned.
    auto* dust = co_await pool.GetFreeUnit<BuildDustController>(DustKey);
    if (!dust) co_return;
    dust->Object().SetWorldPosition(place);
    dust->Build(size, cellSize);
}

}  // namespace

UNIT_BEHAVIOUR(RelocateUnitBehaviour, "Relocate", Home)

Task<> RelocateUnitBehaviour::InitAsync() {
    // All start at the saved cell, so before any move a tap on the unit itself changes nothing.
    _startPosition = _currentPosition = _positionBeforeDrag = Unit().Data.Position;
    _wasFlipped = Unit().Data.Flipped;
    BringToFront();
    // Input is listened to before the waits below, so the unit can already move while the grid and
    // the shadow are on their way. Hence the null checks on both.
    Tasks().Start(ListenToInputAsync());
    TellObservers(&IRelocationObserver::OnRelocationStarted);

    _grid = co_await _componentsPool->Attach<RelocateUnitGridController>(GridKey, Unit().Object());
    if (_grid) _grid->SetUnit(Unit());
    _shadow = co_await _componentsPool->Attach<UnitShadowController>(ShadowKey, Unit().Object());
    BuildUnderlay();
    // The unit may have moved during the two waits, so the current cell is checked and not the
    // starting one.
    if (_grid) _grid->CheckCells(_currentPosition);
}

// Not before the next frame, or the tap that lifted the unit would also move it.
Task<> RelocateUnitBehaviour::ListenToInputAsync() {
    co_await NextFrame();
    // A tap on the unit itself does not mean the cell behind its walls, and may have slipped into the next one.
    On<ClickSignal>([this] {
        // The touch that ends in this click may have dragged the unit a cell further; going back
        // to where that drag began undoes it.
        if (IsUnderFinger()) return MoveTo(_positionBeforeDrag);
        Tasks().Start(MoveToClickAsync());
    });
    On<TouchFinishSignal>([this] { SetDragging(false); });

    // A finger that has drifted a little during its long press counts as dragging, and still holds the unit.
    const bool hasDrifted = _input->InputState == InputState::Drag && IsUnderFinger();
    if (_input->InputState == InputState::TouchHold || hasDrifted) SetDragging(true);
}

bool RelocateUnitBehaviour::IsUnderFinger() const {
    const Ref<Component>& pressed = _input->LastMouseDownInputHandler;
    // What was pressed may be a child of the unit, so the controller is looked for among its
    // parents.
    return pressed && pressed->Object().FindInParents<UnitController>() == &Unit();
}

void RelocateUnitBehaviour::Release() {
    // The decision comes before the cleaning up, because both the check and the undoing use
    // `_grid`. Accepting sets `_isDecided`, so the next line acts only on a bad place.
    if (!_isDecided && CanBePlacedHere()) AcceptRelocate();
    if (!_isDecided) DiscardRelocate();
    SetDragging(false);
    TellObservers(&IRelocationObserver::OnRelocationEnded);

    for (const Ref<Sorted>& part : _inFront)
        if (part) part->SetSortingLayer(SortingLayer::Unit);
    _componentsPool->Return(_grid);
    if (_shadow) _shadow->Fade();
}

// ---- Following the finger

void RelocateUnitBehaviour::OnUpdate() {
    // Tested before the move, so a pointer that is no longer down does not pull the unit one step
    // more.
    if (_input->InputState == InputState::Wait) SetDragging(false);
    if (_isDragging) MoveUnitToTouchPosition();
}

void RelocateUnitBehaviour::SetDragging(bool isDragging) {
    // Only a change goes further. A repeated start would overwrite the cell to go back to and
    // measure the offset anew in the middle of a drag.
    if (std::exchange(_isDragging, isDragging) == isDragging) return;
    if (isDragging) {
        _positionBeforeDrag = _currentPosition;
        // The offset keeps the unit from jumping to the finger. With the middle at (5, 2) and the
        // finger at (4, 4) it is (1, -2), so a finger moved to (6, 4) points at (7, 2).
        const Vec2 middleOfCell = Unit().Object().WorldPosition() + Vec2{0, _tilemapService->TilemapCellSize().Y / 2};
        _dragOffset = middleOfCell - PointerInWorld();
        _signals->Fire(ChangeCameraStateSignal().SetTrackBorderState(true));
    } else {
        _dragOffset = {};
        _signals->Fire(ChangeCameraStateSignal().SetForcedNoneState());
    }
}

Task<> RelocateUnitBehaviour::MoveToClickAsync() {
    // Ending the drag clears `_dragOffset`, so the unit goes to the tapped cell itself.
    SetDragging(false);
    co_await NextFrame();
    MoveTo(_tilemapService->WorldToCell(MapCamera().ScreenToWorld(_input->TouchPosition) + _dragOffset));
}

void RelocateUnitBehaviour::MoveUnitToTouchPosition() {
    MoveTo(_tilemapService->WorldToCell(PointerInWorld() + _dragOffset));
}

void RelocateUnitBehaviour::MoveTo(Vec2Int cell) {
    // A drag calls this on every update. Without the early return the check and both sounds would
    // repeat while the finger rests on one cell.
    if (std::exchange(_currentPosition, cell) == cell) return;
    Refresh();
    _sound->PlaySound(BaseSFX::BaseWorld().BaseUnits.MoveFinished);
}

// A mouse may be dragged out of the window, and the unit stays in sight.
Vec2 RelocateUnitBehaviour::PointerInWorld() const {
    const Vec2 place = _input->TouchPosition, screen = GetStage().ScreenSize();
    // On a screen 1080 wide, an X of -40 counts as 0 and one of 1200 as 1080.
    return MapCamera().ScreenToWorld({std::clamp(place.X, 0.0f, screen.X), std::clamp(place.Y, 0.0f, screen.Y)});
}

// ---- Showing the place

void RelocateUnitBehaviour::BringToFront() {
    for (Sorted* part : StateMachine().Object().FindAllInChildren<Sorted>(Search::InactiveToo)) {
        // Parts of other layers are neither raised nor remembered, so `Release` puts back just
        // those that were on the unit layer.
        if (part->GetSortingLayer() != SortingLayer::Unit) continue;
        part->SetSortingLayer(SortingLayer::OverUnit);
        _inFront.emplace_back(part);
    }
}

void RelocateUnitBehaviour::BuildUnderlay() {
    if (_grid) _grid->Build(Unit().Size(), _tilemapService->TilemapCellSize());
    if (_shadow) _shadow->Build(Unit().Size(), _tilemapService->TilemapCellSize());
}

// Asked anew each time, since something may have come there after the last step.
bool RelocateUnitBehaviour::CanBePlacedHere() const {
    // While there is no grid, the map alone decides.
    const UnitController& unit = Unit();
    return _tilemapService->CanPlaseUnit(_currentPosition, unit.Size(), unit.CanPlaceOnWater(),
                                         unit.CanPlaceOnGround()) &&
           !(_grid && _grid->IsCellsBlocked(_currentPosition));
}

void RelocateUnitBehaviour::Refresh() {
    if (_grid) _grid->CheckCells(_currentPosition);
    Unit().PositionOnCell(_currentPosition);
    _sound->PlaySound(BaseSFX::BaseWorld().BaseUnits.RoadForm);
}

void RelocateUnitBehaviour::RotateUnit() {
    // The flip comes first, as the underlay and the check are to go by the turned unit.
    SetFlip(!Unit().Data.Flipped);
    BuildUnderlay();
    Refresh();
}

void RelocateUnitBehaviour::SetFlip(bool isFlipped) {
    // Unlike the cell, the flip is written to the unit's data at once, so discarding has to write
    // the old one back.
    Unit().Data.Flipped = isFlipped;
    Unit().SetFliped(isFlipped);
}

Vec2 RelocateUnitBehaviour::GetUnitCenterPosition() const {
    const Vec2Int size = Unit().Size();
    // The halves are whole numbers: a unit of 3 by 2 cells is centred one cell on in both
    // directions.
    return _tilemapService->CellToWorld(_currentPosition + Vec2Int{size.X / 2, size.Y / 2});
}

Vec2 RelocateUnitBehaviour::GetUnitUpPosition() const { return Unit().GetUnitBaseUpPosition(); }

void RelocateUnitBehaviour::TellObservers(void (IRelocationObserver::*news)()) {
    for (auto* observer : StateMachine().Object().FindAllInChildren<IRelocationObserver>(Search::InactiveToo))
        (observer->*news)();
}

// ---- Deciding

void RelocateUnitBehaviour::AcceptRelocate() {
    if (std::exchange(_isDecided, true)) return;
    // A unit that is back at its old cell with its old flip is put down without saving. In the
    // edit mode the data still takes the new cell, and only the saving is left out.
    if (_currentPosition != _startPosition || Unit().Data.Flipped != _wasFlipped) {
        Unit().Data.Position = _currentPosition;
        const auto* modes = _editModes.TryGet();
        if (!modes || !modes->IsTemporaryRelocationMode()) Unit().SaveBaseData();
    }
    PutDown();
}

void RelocateUnitBehaviour::DiscardRelocate() {
    if (std::exchange(_isDecided, true)) return;
    Unit().PositionOnCell(_startPosition);
    SetFlip(_wasFlipped);
    BuildUnderlay();
    // Last, so that the dust rises at the restored place and not at the rejected one.
    PutDown();
}

void RelocateUnitBehaviour::PutDown() {
    // The dust is a task of the unit, because the signal fired next can end this behaviour while
    // the dust is still awaited.
    Unit().Tasks().Start(RaiseDust(*_componentsPool, Unit().Object().WorldPosition(), Unit().Size(),
                                   _tilemapService->TilemapCellSize()));
    _signals->Fire(GotDownUnitSignal{StateMachine()});
}

}  // namespace Ombrel::Engine
