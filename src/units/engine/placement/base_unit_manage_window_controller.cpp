/*
 * Runs the window that belongs to a lifted unit. The unit in hand is the state machine in the
 * window's params; ChangeUnit swaps it, and the relocation and skin behaviours are looked up
 * through it at each use. ChangeUnit also raises _manageInProcess. Accepting, selling and storing
 * lower that flag before they close the window, and the two close hooks cancel the move wherever
 * it is still up. How the sell, stock and skin buttons look, and whether a sale succeeds, is left
 * to the derived class.
 */
#include "units/engine/placement/base_unit_manage_window_controller.h"

#include "core/engine/debug_options.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "ui/components/engine/buttons/i_till.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {

void BaseUnitManageWindowController::ListenToButtons() {
    const auto wire = [this](const Ref<Button>& button, void (BaseUnitManageWindowController::*handler)()) {
        // A template may leave a button out; its Ref is then null and gets no handler.
        if (button) KeepWhileOpen(button->Clicked.On([this, handler] { (this->*handler)(); }));
    };
    wire(_hideUnitsButton, &BaseUnitManageWindowController::HideUnits);
    wire(_cancelButton, &BaseUnitManageWindowController::FireClose);
    wire(_sellButton, &BaseUnitManageWindowController::SellHandler);
    wire(_stockButton, &BaseUnitManageWindowController::PutOnStockClickHandler);
    wire(_turnButton, &BaseUnitManageWindowController::TurnHandler);
    wire(_choiceButton, &BaseUnitManageWindowController::ChoiceHandler);
}

// ---- Opening and closing

void BaseUnitManageWindowController::BeforeOpenHook() {
    ListenToButtons();
    KeepWhileOpen(_signals->On<RaisedUnitSignal>([this](const auto& signal) { ChangeUnit(signal.UnitStateMachine); }));
    // Its unit has stayed behind in the town that was left.
    KeepWhileOpen(_signals->On<LocationLoadedSignal>([this] { FireClose(); }));
    _signals->Fire(EnableGameInputStateSignal{InputGameState::UnitManage});
    _unitsHiden = CustomParams().hiden;
    for (const auto& object : _hidenablesObjects) object->SetActive(!CustomParams().IsHideHideableObjects);

    // The player may have gone on to another unit while the window waited for its turn.
    const Ref<UnitController>& lifted = _unitsManager->HoveredUnit;
    ChangeUnit(lifted ? lifted->StateMachine() : CustomParams().StateMachine);
}

void BaseUnitManageWindowController::BeforeCloseHook() {
    if (_manageInProcess) CancelManageProcess();
    // HideUnits is a toggle. Units that were hidden from within the window are shown again here;
    // if they were hidden when it opened, they stay so.
    if (_unitsHiden && !CustomParams().hiden) HideUnits();
}

void BaseUnitManageWindowController::AfterCloseHook() {
    // A unit that was lifted while the window closed would stay in the air without any buttons.
    if (_manageInProcess) CancelManageProcess();
    _signals->Fire(DisableGameInputStateSignal{InputGameState::UnitManage});
    OnUnitReleased();
}

void BaseUnitManageWindowController::CancelManageProcess() {
    // Lowered first, so that AfterCloseHook repeats the cancelling only if ChangeUnit has raised
    // the flag again in between.
    _manageInProcess = false;
    DiscardRelocate();
    if (auto* skins = Skins()) skins->DiscardSkin();
    _signals->Fire<RelocateUnitDiscardSignal>();
}

// ---- The unit

void BaseUnitManageWindowController::ChangeUnit(Ref<UnitStateMachine> stateMachine) {
    // A skin that was only tried must not stay on the unit that the player leaves.
    if (Skins() && CustomParams().StateMachine != stateMachine) Skins()->DiscardSkin();
    _manageInProcess = true;
    // From here ManagedUnit, Relocation and Skins answer for the new unit, so the old one's skin
    // has to be discarded before this line.
    CustomParams().StateMachine = stateMachine;
    if (stateMachine) UpdateButtons();
}

// Needs a managed unit, since the search for IClumsy goes through its pointer; ChangeUnit calls
// this only with a state machine.
void BaseUnitManageWindowController::UpdateButtons() {
    UpdatePutOnStockButton();
    UpdateSellButton();
    UpdateSkinButton();
    _turnButton->Object().SetActive(!ManagedUnit()->GetBehaviourByInterface<IClumsy>());
}

UnitController* BaseUnitManageWindowController::ManagedUnit() {
    return CustomParams().StateMachine ? &CustomParams().StateMachine->Unit() : nullptr;
}

IRelocateUnitBehaviour* BaseUnitManageWindowController::Relocation() {
    return ManagedUnit() ? ManagedUnit()->GetBehaviourByInterface<IRelocateUnitBehaviour>() : nullptr;
}

ISkinableUnitBehaviour* BaseUnitManageWindowController::Skins() {
    return ManagedUnit() ? ManagedUnit()->GetBehaviourByInterface<ISkinableUnitBehaviour>() : nullptr;
}

// A unit that cannot be moved is lifted without a relocation behaviour, and has to come down all the same.
void BaseUnitManageWindowController::DiscardRelocate() {
    if (auto* relocation = Relocation()) return relocation->DiscardRelocate();
    // On this path a unit that is no longer the hovered one gets no signal, as it is already down.
    if (ManagedUnit() && _unitsManager->HoveredUnit == ManagedUnit())
        _signals->Fire(GotDownUnitSignal{CustomParams().StateMachine});
}

// ---- The buttons

void BaseUnitManageWindowController::ChoiceHandler() {
    const IRelocateUnitBehaviour* relocation = Relocation();
    // In good mode a unit may be accepted on a place that is not free, unless KeepsCellsFree is
    // set. It still needs a relocation behaviour.
    const bool isAnyPlaceGood = IsGoodMode(_debugOptions) && !_debugOptions->KeepsCellsFree;
    if (!relocation || !(relocation->CanBePlacedHere() || isAnyPlaceGood)) return ShowWarning();
    // For Accept to call later. The whole handler then runs again, the check of the place
    // included, and nothing happens if the window is gone.
    const auto acceptLater = [self = Ref(this)] {
        if (self) self->ChoiceHandler();
    };
    if (!_placement->Accept(*ManagedUnit(), acceptLater)) return;
    // The next one of a row.
    if (const auto& next = _unitsManager->HoveredUnit) return ChangeUnit(next->StateMachine());
    // Must be lowered before FireClose, or BeforeCloseHook would take the accepted move back.
    _manageInProcess = false;
    FireClose();
}

void BaseUnitManageWindowController::ShowWarning() {
    const UnitController* unit = ManagedUnit();
    if (!unit) return;
    const Vec2 place = Relocation() ? Relocation()->GetUnitCenterPosition() : unit->GetUnitBaseCenterPosition();
    const Vec2 onScreen = Ref(GetStage().GetScenery().MainCamera())->WorldToScreen(place);
    _signals->Fire(ShotFlyTextSignal{ReasonOfRefusal(*unit), onScreen});
}

// The first reason that applies wins, so a closed zone is named even over water. Only the cell
// under the centre of the base is asked: a land unit with that cell on Water gets
// cant_place_on_water, while one that is merely blocked by a neighbour gets the general answer.
std::string BaseUnitManageWindowController::ReasonOfRefusal(const UnitController& unit) const {
    const Vec2Int cell = _tilemapGridService->WorldToCell(unit.GetUnitBaseCenterPosition());
    const ChunkType chunk = _tilemapGridService->GetChunk(cell);
    if (!_tilemapGridService->IsGameZoneOpened(cell)) return "smpl_msg:zone_closed_for_construction";
    if (HasFlag(chunk, ChunkType::Terrain) && !unit.CanPlaceOnGround()) return "smpl_msg:cant_place_on_ground";
    if (HasFlag(chunk, ChunkType::Water) && !unit.CanPlaceOnWater()) return "smpl_msg:cant_place_on_water";
    return "smpl_msg:cant_place_here";
}

void BaseUnitManageWindowController::SellHandler() {
    if (!_unitsManager->HoveredUnit) return;
    // A refused sale takes the move back, but the window stays open and the flag up.
    if (!SellUnit()) return DiscardRelocate();
    _manageInProcess = false;
    FireClose();
}

void BaseUnitManageWindowController::PutOnStockClickHandler() {
    const Ref unit = ManagedUnit();
    if (!unit) return;
    DiscardRelocate();
    // With IsModeBufferRelocation nothing goes on stock here; ClickOnStockUnitSignal carries the
    // unit in both cases.
    if (!CustomParams().IsModeBufferRelocation) {
        _unitsManager->PutOnStockUnit(unit->Index(), true);
        _signals->Fire<PutOnStockUnitSignal>();
    }
    _manageInProcess = false;
    _signals->Fire(ClickOnStockUnitSignal{unit});
    FireClose();
}

void BaseUnitManageWindowController::TurnHandler() {
    if (auto* relocation = Relocation()) relocation->RotateUnit();
}

void BaseUnitManageWindowController::SkinHandler() {
    DiscardRelocate();
    _signals->Fire<SkinUnitSignal>();
    FireClose();
}

void BaseUnitManageWindowController::OnClickSkinButton(int index) {
    if (auto* skins = Skins()) skins->SetSkin(index);
}

void BaseUnitManageWindowController::HideUnits() {
    _unitsHiden = !_unitsHiden;
    if (_unitsHiden)
        _signals->Fire<HideUnitsSignal>();
    else
        _signals->Fire<ShowUnitsSignal>();
}

}  // namespace Ombrel::Engine
