/*
 * Steers one window through three panels, with `_step` saying which panel is in front and whose
 * buttons are obeyed. Opening starts a terraforming session at the location manager. The panels
 * then choose a category, a tile or an erasing mode and hand that to the painter, which does the
 * work on the map. Apply and decline both go through the painter and lead back to the tile list.
 * Closing puts the tile away, declines what was not applied, ends the session and gives back the
 * input state and the units.
 */
#include "features/town_editing/game/terraforming/terraforming_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "buildings/game/shop/shop_windows.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "map/engine/terraforming/terraforming_worker.h"
#include "state/engine/player/level_available.h"
#include "state/engine/town/unit_scheme.h"
#include "ui/windows/engine/message_window_params.h"
#include "units/engine/locations/location_manager.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

COMPONENT(TerraformingTileButton)
COMPONENT(TerraformingWindowController)

void TerraformingTileButton::Initialize(int tileId, SpriteRef icon, int lockLevel, std::function<void()> onClick) {
    // A `lockLevel` of 0 means free. Good mode makes a locked tile pressable, but its material and
    // level counter still show it as locked, since they look at `isFree` alone.
    const bool isFree = lockLevel == 0;
    _icon->SetSprite(std::move(icon));
    _name->Localize(Format("terraforming:tile:{0}", tileId));
    _button->SetOnlyListener(std::move(onClick));
    _button->SetInteractable(isFree || IsGoodMode(_debugOptions));
    _materialSwitcher->SetMaterial(isFree);
    _levelCounter->SetActive(!isFree);
    _levelText->SetText(std::to_string(lockLevel));
}

// ---- Opening and closing

void TerraformingWindowController::Initialize() {
    // A panel that is sliding away can still be pressed.
    const auto wire = [this](const Ref<Button>& button, Step step, std::function<void()> action) {
        // `GoTo` changes `_step` before the old panel has closed, so a second tap on the road
        // button already finds `SelectTile` and does nothing.
        button->SetOnlyListener([this, step, action = std::move(action)] {
            if (_step == step) action();
        });
    };
    wire(_confirmButton, Step::Main, [this] { Back(); });
    wire(_terrainButton, Step::Main, [this] { OpenTileList(Category::Terrain); });
    wire(_roadButton, Step::Main, [this] { OpenTileList(Category::Road); });
    wire(_sidewalkButton, Step::Main, [this] { OpenTileList(Category::Sidewalk); });
    wire(_stockButton, Step::Main, [this] { OpenStock(); });
    wire(_backButton, Step::SelectTile, [this] { Back(); });
    wire(_destroyRoadButton, Step::SelectTile, [this] { StartErasing(ChunkType::Road, "remove_road"); });
    wire(_destroySidewalkButton, Step::SelectTile, [this] { StartErasing(ChunkType::Sidewalk, "remove_sidewalk"); });
    // Apply ends the operation at once, while the decline button goes through `Decline`, which may
    // ask first.
    wire(_applyButton, Step::Operate, [this] { EndOperation(&TerraformingPainter::Apply); });
    wire(_declineButton, Step::Operate, [this] { Decline(); });
    // These buttons are not tied to a step, so units can be shown or hidden from whichever panel
    // holds one.
    for (const Ref<Button>& button : _hideUnitsButtons) button->SetOnlyListener([this] { ToggleUnits(); });
}

void TerraformingWindowController::BeforeOpenHook() {
    _signals->Fire(EnableGameInputStateSignal{InputGameState::Terraforming});
    // The flag follows the signals and not the buttons, so it also stays right when other code
    // shows or hides the units.
    KeepWhileOpen(_signals->On<ShowUnitsSignal>([this] { _areUnitsHidden = false; }));
    KeepWhileOpen(_signals->On<HideUnitsSignal>([this] { _areUnitsHidden = true; }));
    KeepWhileOpen(_signals->On<PutOnStockUnitSignal>([this] { UpdateStockButton(); }));
    KeepWhileOpen(_signals->On<LocationLoadedSignal>([this] { FireClose(); }));
    _locations->StartTerraforming().MarkerTemplate = _markerTemplate;

    // The last closing may have happened on another panel, so the step and both later panels are
    // reset here without animation.
    _step = Step::Main;
    _tilePanel->Object().SetActive(false);
    _operationPanel->Object().SetActive(false);
    OpeningTasks().Start(_mainPanel->OpenAsync());

    // With the flag cleared, `ToggleUnits` below fires the hide signal, and the handler above
    // turns the flag to true. The window therefore opens with the units hidden. The icons are
    // initialized first, so that their first switch starts from a known look.
    _areUnitsHidden = false;
    for (const auto& icon : _hideUnitsIcons) icon->Initialize();
    UpdateStockButton();
    ToggleUnits();
}

// The order matters: the tile is put away first, then unapplied cells are declined while the
// session still runs, and only then is the session completed. `MapOverview` was switched off on
// leaving the main panel, so it is switched on again only when another step is current.
void TerraformingWindowController::BeforeCloseHook() {
    if (_step == Step::Operate) _painter->PutAway();
    if (_step != Step::Main) _signals->Fire(EnableGameInputStateSignal{InputGameState::MapOverview});
    _signals->Fire(DisableGameInputStateSignal{InputGameState::Terraforming});
    _painter->Decline();
    _locations->CompleteTerraforming();
    if (_areUnitsHidden) _signals->Fire<ShowUnitsSignal>();
}

std::string_view TerraformingWindowController::SoundWindowOpen() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowOpen;
}

std::string_view TerraformingWindowController::SoundWindowClose() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowClose;
}

// ---- The main panel

void TerraformingWindowController::ToggleUnits() {
    // `_areUnitsHidden` is not written here; the signal handlers from `BeforeOpenHook` do that.
    _areUnitsHidden ? _signals->Fire<ShowUnitsSignal>() : _signals->Fire<HideUnitsSignal>();
    for (const auto& icon : _hideUnitsIcons) icon->Switch();
}

void TerraformingWindowController::UpdateStockButton() {
    // One stored unit that exists and is not a skin is enough to show the button; a storage of
    // three skins keeps it hidden. Existence is checked before the type is asked for.
    _stockButton->Object().SetActive(std::ranges::any_of(_units->GetFromStorageAll(), [this](const auto& stored) {
        return _units->IsUnitExists(stored->Id) && _units->GetUnitType(stored->Id) != UnitType::Skin;
    }));
}

void TerraformingWindowController::OpenStock() {
    FireClose();
    const auto params = std::make_shared<ShopContentWindowParams>();
    params->IsStock = true;
    _signals->Fire(OpenWindowSignal{ShopContentWindowParams::WindowName, params});
}

// ---- The tiles

void TerraformingWindowController::OpenTileList(Category category) {
    // `Back` switches this state on again on the way to the main panel, and `BeforeCloseHook` does
    // so if the window closes before that.
    _signals->Fire(DisableGameInputStateSignal{InputGameState::MapOverview});
    _destroyRoadButton->Object().SetActive(category == Category::Road);
    _destroySidewalkButton->Object().SetActive(category == Category::Sidewalk);
    _description->Object().SetActive(category != Category::Sidewalk);
    // Sidewalks get the road text too, but it stays unseen because the line above hides the label.
    _description->Localize(category == Category::Terrain ? "terrain_tile_desc" : "road_tile_desc");
    RebuildTileButtons(TilesOf(category));
    GoTo(Step::SelectTile);
}

std::vector<const TilesetItem*> TerraformingWindowController::TilesOf(Category category) const {
    using enum ChunkType;
    const std::string& location = _locations->CurrentLocation();
    if (category == Category::Terrain) return _balance->GetTeraformingSet(location, {Terrain, BaseTerrain, Water});

    // Tiles that are road and sidewalk at once are asked for only in the road list.
    auto tiles = _balance->GetTeraformingSet(
        location, category == Category::Road ? std::set{Road, Road | Sidewalk} : std::set{Sidewalk});
    // Stable, so tiles of one level keep the order of the balance: levels 5, 1, 5 become 1 and
    // then both fives as they stood.
    std::ranges::stable_sort(tiles, {}, &TilesetItem::Level);
    return tiles;
}

void TerraformingWindowController::RebuildTileButtons(const std::vector<const TilesetItem*>& tiles) {
    _tilesContainer->DestroyChildren();
    for (const TilesetItem* tile : tiles) {
        auto* button = _templates->Instantiate(_tileTemplate, *_tilesContainer)->Get<TerraformingTileButton>();
        // At player level 4 a tile of level 6 gets lock level 6; from level 6 on it gets 0. The
        // click handler holds its own copy of the tile and does not depend on the list.
        button->Initialize(tile->ID, IconOf(*tile), _player->Level() < tile->Level ? tile->Level : 0,
                           [this, tile = *tile] { SelectTile(tile); });
    }
}

SpriteRef TerraformingWindowController::IconOf(const TilesetItem& tile) const {
    return _atlases->GetSprite(Format("tile_{0}_icon", tile.ID), "ui_icons");
}

// ---- The work

void TerraformingWindowController::SelectTile(const TilesetItem& tile) {
    // Tile buttons are not set up through `wire`, so the check against a tap on a panel sliding
    // away is made here.
    if (_step != Step::SelectTile) return;
    _painter->PaintWith(tile);
    BeginOperation("Plase_tile_operation", IconOf(tile));
}

void TerraformingWindowController::StartErasing(ChunkType type, std::string_view icon) {
    _painter->Erase(type);
    BeginOperation("Destroy_tile_operation", _atlases->GetSprite(icon, "ui_icons"));
}

void TerraformingWindowController::BeginOperation(std::string_view textKey, SpriteRef icon) {
    _operationText->Localize(textKey);
    _operationIcon->SetSprite(std::move(icon));
    GoTo(Step::Operate);
}

// The verdict comes first, while the painter still has its tile. `Back` then puts the tile away
// and returns to the list, but settles nothing itself.
void TerraformingWindowController::EndOperation(void (TerraformingPainter::*verdict)()) {
    std::invoke(verdict, *_painter);
    Back();
}

// If no question is needed, the work is declined right here; otherwise that is left to the
// callback.
void TerraformingWindowController::Decline() {
    const auto decline = [this] { EndOperation(&TerraformingPainter::Decline); };
    if (!AsksBeforeLeaving(decline)) decline();
}

// Whoever has drawn much may mean the last stroke alone.
std::optional<Question> TerraformingWindowController::WhatLeavingLoses() {
    constexpr int MuchWork = 10;
    const TerraformingWorker* worker = _locations->Terraforming();
    // With 9 changed cells leaving goes ahead without a question, with 10 it asks. Without a
    // session there is nothing to lose.
    if (!worker || worker->ChangedCells() < MuchWork) return {};
    return Question{.TitleKey = "stroragestock:cancel_all_title",
                    .MessageKey = "stroragestock:cancel_all_messg",
                    .Picture = _operationIcon->GetSprite()};
}

// ---- From panel to panel

void TerraformingWindowController::OnBackKey() { _step == Step::Operate ? Decline() : Back(); }

void TerraformingWindowController::Back() {
    switch (_step) {
        case Step::Main: return FireClose();
        case Step::SelectTile:
            _signals->Fire(EnableGameInputStateSignal{InputGameState::MapOverview});
            return GoTo(Step::Main);
        case Step::Operate: _painter->PutAway(); return GoTo(Step::SelectTile);
    }
}

// `std::exchange` hands the old step to `PanelOf` and stores the new one before either animation
// starts. Closing and opening are started one after the other without waiting in between.
void TerraformingWindowController::GoTo(Step step) {
    OpeningTasks().Start(PanelOf(std::exchange(_step, step)).CloseAsync(true));
    OpeningTasks().Start(PanelOf(step).OpenAsync());
}

BaseWindowAnimationComponent& TerraformingWindowController::PanelOf(Step step) const {
    return step == Step::Main ? *_mainPanel : step == Step::SelectTile ? *_tilePanel : *_operationPanel;
}

}  // namespace Ombrel::Tuppet
