/*
 * Runs the edit mode of the town: units are lifted, moved, erased into buffers by type and placed
 * again from their cards, while a register notes the changes. Opening fills the buffers from that
 * register and then listens to the signals of the map. Taps and buttons change buffer and register
 * together, and HandleOnUpdate draws cards, counters and the apply toggle from the buffers. While
 * a unit is lifted, _isOperating bars taking off or placing another. Applying ends the register
 * before the window closes, for the close hook reverts whatever is still under way.
 */
#include "features/town_editing/game/storage/storage_stock_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/town_editing/game/storage/stored_unit_card.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/grid/nearest_cell.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/help/help_window_params.h"
#include "ui/windows/engine/message_window_params.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/placement/unit_placement.h"
#include "units/engine/relocation/i_modes_temporary_buffer_stock_storage.h"
#include "units/engine/units_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

COMPONENT(StorageStockWindowController)

// ---- Opening and closing

void StorageStockWindowController::Initialize() {
    _highlighter.emplace(*_scroll);
    // The toggle flips first and the mode then takes over its state, so the two agree after a tap.
    _eraseButton->SetOnlyListener([this] {
        _eraseToggle->RevertState();
        _modes->SetEraseMode(_eraseToggle->GetState());
    });
    _applyButton->SetOnlyListener([this] { ApplyAll(); });
    _hideGroupButton->SetOnlyListener([this] { AskToHideGroup(); });
    _cancelButton->SetOnlyListener([this] { Leave(); });
    _helpButton->SetOnlyListener([this] {
        const auto params = std::make_shared<HelpWindowParams>("unit_stock_temp");
        params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _signals->Fire(OpenWindowSignal{HelpWindowParams::PaginatedHelpWindow, params});
    });
}

// The order matters: the buffers are filled before a tab is chosen, and the tab handler is set
// before ApplyParams chooses one, since that handler draws the first cards.
void StorageStockWindowController::BeforeOpenHook() {
    _buffer.Reinit();
    // All that is stored lies beside the decorations, and so does what the player has just won.
    for (const UnitRecord& stored : _changes.Begin()) {
        _buffer.SelectUnitType(UnitType::Decor);
        _buffer.Selected().AddItemToStorage(stored);
    }
    // Clears what an earlier stay may have left: the flag, the record from a card and the hidden
    // buttons.
    SetOperating(false);
    // With no shown type, the first refresh counts as a change of tab, and the row starts at its
    // beginning.
    _shownType.reset();
    _tabs->Initialize([this](int key) {
        _buffer.SelectUnitType(static_cast<UnitType>(key));
        HandleOnUpdate();
    });
    ApplyParams();
    _signals->Fire(EndOfNewInStorage());

    // In this state a tap reaches only what lifts a unit, so a workshop that is picked does not also open.
    _signals->Fire(EnableGameInputStateSignal{InputGameState::UnitManage});
    _modes->SetBufferRelocationMode(true);
    Listen();
}

void StorageStockWindowController::Listen() {
    KeepWhileOpen(_signals->On<UnitControllerClickSignal>([this](const auto& signal) {
        if (_modes->IsEraseMode()) Erase(signal.UnitControllerRef.Get());
    }));
    // Noted as soon as it is lifted, before it is known where it will stand. HasChanges compares
    // the places later.
    KeepWhileOpen(_signals->On<RaisedUnitSignal>([this](const auto& signal) {
        _changes.RegisterMoved(signal.UnitStateMachine->Unit().Index());
        SetOperating(true);
    }));
    KeepWhileOpen(_signals->On<RelocateUnitAcceptSignal>([this] { OnPlacementAccepted(); }));
    KeepWhileOpen(_signals->On<RelocateUnitDiscardSignal>([this] { SetOperating(false); }));
    KeepWhileOpen(_signals->On<ClickOnStockUnitSignal>(
        [this](const auto& signal) { OnStockButton(signal.UnitControllerRef.Get()); }));

    // The window of a lifted unit ends that state as it closes.
    KeepWhileOpen(_signals->On<DisableGameInputStateSignal>([this](const auto& signal) {
        if (signal.State == InputGameState::UnitManage && _modes->IsTemporaryRelocationMode())
            _signals->Fire(EnableGameInputStateSignal{signal.State});
    }));
    // The register is emptied first, or the close hook would revert the old town's changes in the
    // new one.
    KeepWhileOpen(_signals->On<LocationLoadedSignal>([this] {
        _changes.Forget();
        FireClose();
    }));
    // A request for this window while it is open swaps the params and chooses the tab; buffers and
    // changes stay. One without params is ignored.
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
        if (request.WindowName != Params::WindowName || !request.CustomParams) return;
        HandleParams(request.CustomParams);
        ApplyParams();
    }));
}

void StorageStockWindowController::BeforeCloseHook() {
    // The lifted unit is let go before the changes are reverted, so that no relocation is still
    // running on it.
    if (const Ref lifted = _units->HoveredUnit) {
        if (auto* relocation = lifted->GetBehaviourByInterface<IRelocateUnitBehaviour>()) relocation->DiscardRelocate();
        _signals->Fire<RelocateUnitDiscardSignal>();
    }
    _placement->EndRun();
    // After applying, or after a town was loaded, Forget has already ended the register and
    // nothing is reverted here.
    if (_changes.IsUnderWay()) _changes.DiscardAndRevertAllChanges();

    // The mode ends before the signal: the listener for the end of UnitManage starts that state
    // again as long as temporary relocation is on.
    _modes->SetBufferRelocationMode(false);
    _signals->Fire(DisableGameInputStateSignal{InputGameState::UnitManage});
    _highlighter->Dispose();
}

void StorageStockWindowController::ApplyParams() {
    const Params& params = CustomParams();
    // The focused unit outranks the category, and an unknown id falls through to it. With no
    // category either, the type now selected in the buffer stays.
    if (_unitService->IsUnitExists(params.FocusOnUnit)) return SelectTab(_unitService->GetUnitType(params.FocusOnUnit));
    SelectTab(params.Category.value_or(_buffer.GetUnitType()));
}

// ---- The cards

void StorageStockWindowController::SelectTab(UnitType type) {
    // Tab keys are the numbers of the categories, so the type is mapped to its category before the
    // cast.
    _tabs->SelectTab(std::to_underlying(MainBufferStorageController::CategoryOf(type)), true);
}

void StorageStockWindowController::HandleOnUpdate() {
    // The exchange stores the new type and gives back the old one. Decor after Decor keeps the
    // place in the row; Decor after another type starts at 0.
    const bool isSameTab = std::exchange(_shownType, _buffer.GetUnitType()) == _buffer.GetUnitType();
    // Read before SetData replaces the cards, and set again after it.
    const float place = isSameTab ? _scroll->ContentX() : 0;
    std::vector<StoredUnitCard::Params> cards;
    for (const auto& [unitId, count] : _buffer.Selected().GetCollectionByGroup()) {
        StoredUnitCard::Params& card = cards.emplace_back();
        card.Id = unitId;
        card.Count = count;
        card.Sprite = _atlases->GetSprite(unitId + "_preview", "units");
        card.UnitTitleKey = _unitService->GetBasePublicData(unitId).Title;
        // The tap names only the kind; NextOf chooses which of its units comes.
        card.OnClick = [this, unitId] { OpeningTasks().Start(PlaceFromBufferAsync(unitId)); };
    }
    _scroll->SetData(cards);
    _scroll->SetTo(place);
    _emptyHint->SetActive(cards.empty());
    _contentBump->Bump([this] { HighlightFocusedCard(); });

    // Shows the same condition that ApplyAll tests when its button is tapped.
    _applyToggle->SetState(_buffer.IsValidateToApplyRelease(), true);
    // One number for each buffer, in the order of the repositories: sizes 3, 0 and 12 give {3, 0,
    // 12}.
    std::vector<int> counts;
    for (const auto& buffer : _buffer.GetBufferRepositories())
        counts.push_back(static_cast<int>(buffer.InBuffer().size()));
    _tabCounters->SetValuesCounters(counts);
}

void StorageStockWindowController::HighlightFocusedCard() {
    // The exchange empties the wish, so later refreshes do not pull the row back to this card.
    const std::string unitId = std::exchange(CustomParams().FocusOnUnit, {});
    const auto groups = _buffer.Selected().GetCollectionByGroup();
    const auto group = std::ranges::find(groups, unitId, &BufferStorageSubcontroller::Group::UnitId);
    if (group == groups.end()) return;
    // HandleOnUpdate makes one card per group in the same order, so the group's position is the
    // card's index: the fourth group gives 3.
    _scroll->SetToIndexCentred(static_cast<int>(group - groups.begin()));
    _highlighter->Highlight(unitId, _scroll->ItemsContainer().FindAllInChildren<StoredUnitCard>());
}

// ---- Off the map and onto it

bool StorageStockWindowController::TryTakeOff(UnitController* unit) {
    // Refused while a unit is lifted, so a caller that ends a lift has to call SetOperating(false)
    // first.
    if (!unit || !unit->IsUnitManagable() || _isOperating) return false;

    // What has come out of the storage may go back there, whatever it is.
    const UnitRecord record = unit->UnitScheme();
    // The selection also serves the caller: Erase opens the tab of the buffer that is selected
    // here.
    _buffer.SelectUnitType(_changes.IsFromOldStock(record) ? UnitType::Decor : _unitService->GetUnitType(record->Id));
    _buffer.Selected().AddItemToStorage(record);
    // The size is read while the unit still stands, for RegisterTakenOff removes it from the map.
    _footprints[record->Id] = unit->DefaultSize();
    _changes.RegisterTakenOff(record);
    _placement->NotePutAside(record);
    return true;
}

void StorageStockWindowController::Erase(UnitController* unit) {
    if (TryTakeOff(unit)) SelectTab(_buffer.GetUnitType());
}

void StorageStockWindowController::OnStockButton(UnitController* unit) {
    // One that has come from a card has never left its buffer.
    if (_beingPlaced) return _signals->Fire<RelocateUnitDiscardSignal>();
    // Without this, TryTakeOff would refuse the very unit whose button was tapped.
    SetOperating(false);
    Erase(unit);
}

// First those come whose old place is free, and of them the one that stood nearest to where the player looks.
UnitRecord StorageStockWindowController::NextOf(std::string_view unitId) {
    const Vec2Int middle = _grid->WorldToCell(Ref(GetStage().GetScenery().MainCamera())->View().Centre());
    std::vector<UnitRecord> kin = _buffer.Selected().InBuffer();
    std::erase_if(kin, [&](const UnitRecord& unit) { return unit->Id != unitId; });
    // A kind with no noted footprint counts as one cell. For a noted size of 2 by 3, a flipped
    // unit is tested as 3 by 2.
    const Vec2Int size = _footprints.GetOr(unitId, {1, 1}), turned{size.Y, size.X};
    const auto first = std::ranges::min_element(kin, {}, [&](const UnitRecord& unit) {
        const bool isFree = _grid->IsFree(unit->Position, unit->Flipped ? turned : size);
        // Pairs compare by their first part, and false comes before true: a free place at squared
        // distance 25 wins over a taken one at 4.
        return std::pair(!isFree, SquaredDistance(unit->Position, middle));
    });
    // Null when the selected buffer holds no unit of this kind.
    return first == kin.end() ? nullptr : *first;
}

// The id comes by value, so the coroutine's frame has its own copy and does not depend on the card
// that was tapped.
Task<> StorageStockWindowController::PlaceFromBufferAsync(std::string unitId) {
    const UnitRecord record = NextOf(unitId);
    // A second tap may come while a unit is already lifted, or when the window is not fully open.
    if (!record || _isOperating || State() != WindowStatesEnum::Opened) co_return;

    SetOperating(true);
    // Set before the wait, for it tells OnPlacementAccepted and OnStockButton that the unit came
    // from a card.
    _beingPlaced = record;
    // The record has not left its buffer yet, so after a failed spawn only the lifted state has to
    // end.
    if (!co_await _placement->SpawnFromUnitScheme(record)) SetOperating(false);
}

void StorageStockWindowController::OnPlacementAccepted() {
    // Kept aside, because SetOperating(false) clears the field.
    const UnitRecord placed = _beingPlaced;
    SetOperating(false);
    // A unit that was only moved on the map is in no buffer, and was noted when it was lifted.
    if (!placed) return;
    _buffer.Selected().RemoveFromStorage(placed);
    _changes.RegisterPlaced(placed);
    HandleOnUpdate();
}

// Only the end of the state clears _beingPlaced; its start leaves the field to
// PlaceFromBufferAsync.
void StorageStockWindowController::SetOperating(bool isOperating) {
    _isOperating = isOperating;
    _buttonGroups->SetActive(!isOperating);
    if (!isOperating) _beingPlaced = nullptr;
}

// ---- All at once

void StorageStockWindowController::AskToHideGroup() {
    // The type's number is the index into _categoryPictures, and at throws if there is no such
    // entry.
    Ask(*_signals, {.TitleKey = "stroragestock:hidegroup_title",
                    .MessageKey = "stroragestock:hidegroup_message",
                    .Picture = _categoryPictures.at(std::to_underlying(_buffer.GetUnitType())),
                    .YesKey = "yes",
                    .NoKey = "no",
                    .OnYes = [self = Ref(this)] {
                        // The answer may come when the window is gone or the edit has ended, so
                        // both are tested.
                        if (self && self->_changes.IsUnderWay()) self->HideGroup();
                    }});
}

void StorageStockWindowController::HideGroup() {
    // Only units that are really taken off count. Of 130 that could go, 100 go and 30 stay on the
    // map.
    std::size_t taken = 0;
    for (const UnitRecord& record : _buffer.Selected().AllExist)
        if (taken < MaxCountSendToStorage && TryTakeOff(_units->Get(record->Index))) ++taken;
    // Drawn once after the loop, not for each unit.
    HandleOnUpdate();
}

void StorageStockWindowController::ApplyAll() {
    if (!_buffer.IsValidateToApplyRelease())
        return _signals->Fire(ShotFlyTextSignal{"smpl_msg:cant_move_unit", _applyButton->Object().WorldPosition()});
    // Accepting ends the register, so the close that follows finds nothing to revert.
    _changes.AcceptAndSaveAllChanges();
    FireClose();
}

// Empty means that nothing would be lost. It is so after applying too, since the register is empty
// by then.
std::optional<Question> StorageStockWindowController::WhatLeavingLoses() {
    if (!_changes.HasChanges()) return {};
    return Question{.TitleKey = "stroragestock:cancel_all_title",
                    .MessageKey = "stroragestock:cancel_all_messg",
                    .Picture = _discardPicture};
}

}  // namespace Ombrel::Tuppet
