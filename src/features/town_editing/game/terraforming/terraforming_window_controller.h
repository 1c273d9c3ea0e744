/*
 * Declares the window for laying and erasing tiles, and the button that stands for one tile in its
 * list. The window owns the flow between panels and the input states that go with it, while the
 * painter does the work on the map. Buttons of the tile list are made anew for each category and
 * report back through a callback.
 */
#pragma once

#include "features/town_editing/game/terraforming/terraforming_painter.h"
#include "hud/game/small_components.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/switches/graphics_material_switcher.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
struct DebugOptions;
class ILevelAvailable;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitService;

// One entry of the tile list. It decides nothing about levels itself: the window works out the
// lock level and passes it in.
class TerraformingTileButton : public Component {
public:
    /// With a `lockLevel` above 0 it shows that level, and cannot be pressed.
    void Initialize(int tileId, SpriteRef icon, int lockLevel, std::function<void()> onClick);

private:
    Ref<Button> _button;
    Ref<Image> _icon;
    Ref<BindLocale> _name;
    Ref<GraphicsMaterialSwitcher> _materialSwitcher;
    // Seen only on a locked tile, although `_levelText` is written in either case.
    Ref<SceneObject> _levelCounter;
    Ref<Label> _levelText;
    Inject<DebugOptions> _debugOptions;

    RECORD_FRIEND(TerraformingTileButton);
};
RECORD(TerraformingTileButton, _button, _icon, _name, _materialSwitcher, _levelCounter, _levelText)

/// Lays ground, roads and sidewalks. Its three panels follow each other: the kinds of tile, the tiles of a kind, and
/// the work with one tile. What has not been applied when it closes is undone.
class TerraformingWindowController : public TypedWindowController<BaseWindowParams> {
public:
    /// One panel back. What is being painted is declined, as by "Cancel": left pending, it would still vanish at the
    /// end.
    void OnBackKey() override;

private:
    // Names the panel in front. It also decides which buttons are obeyed and what the back key
    // does.
    enum class Step { Main, SelectTile, Operate };
    // Picks the chunk types to list, the description and which erase button is shown. `Road` also
    // covers tiles that are road and sidewalk together.
    enum class Category { Terrain, Road, Sidewalk };

    void Initialize() override;
    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    std::string_view SoundWindowOpen() const override;
    std::string_view SoundWindowClose() const override;

    void ToggleUnits();
    void UpdateStockButton();
    void OpenStock();

    void OpenTileList(Category category);
    // Roads and sidewalks come sorted by level, terrain in the order the balance gives.
    std::vector<const TilesetItem*> TilesOf(Category category) const;
    void RebuildTileButtons(const std::vector<const TilesetItem*>& tiles);
    SpriteRef IconOf(const TilesetItem& tile) const;

    void SelectTile(const TilesetItem& tile);
    void StartErasing(ChunkType type, std::string_view icon);
    void BeginOperation(std::string_view textKey, SpriteRef icon);
    // `verdict` is the painter's `Apply` or `Decline`, and runs before the step changes.
    void EndOperation(void (TerraformingPainter::*verdict)());
    void Decline();
    // An empty result means that leaving needs no question.
    std::optional<Question> WhatLeavingLoses() override;

    void Back();
    // Changes only the step and the panels. Callers must see to the input state and the painter
    // themselves.
    void GoTo(Step step);
    BaseWindowAnimationComponent& PanelOf(Step step) const;

    Ref<TerraformingPainter> _painter;
    // Handed to the terraforming session at each opening.
    Ref<SceneObject> _markerTemplate;
    std::vector<Ref<Button>> _hideUnitsButtons;
    // All are switched together on each toggle, whichever button was pressed.
    std::vector<Ref<BaseSpriteSwitcherComponent>> _hideUnitsIcons;

    Ref<BaseWindowAnimationComponent> _mainPanel;
    Ref<Button> _confirmButton;
    Ref<Button> _terrainButton;
    Ref<Button> _roadButton;
    Ref<Button> _sidewalkButton;
    Ref<Button> _stockButton;

    Ref<BaseWindowAnimationComponent> _tilePanel;
    Ref<Button> _backButton;
    // Loses all its children whenever a category is opened, so it should hold nothing but tile
    // buttons.
    Ref<SceneObject> _tilesContainer;
    // Must carry a `TerraformingTileButton`, which is fetched from each new instance.
    std::string _tileTemplate;
    Ref<Button> _destroyRoadButton;
    Ref<Button> _destroySidewalkButton;
    Ref<BindLocale> _description;

    Ref<BaseWindowAnimationComponent> _operationPanel;
    Ref<BindLocale> _operationText;
    // Its sprite also serves as the picture of the question about cancelling.
    Ref<Image> _operationIcon;
    Ref<Button> _applyButton;
    Ref<Button> _declineButton;

    Step _step = Step::Main;
    bool _areUnitsHidden = false;
    Inject<LocationManager> _locations;
    Inject<LocationsPublicModel> _balance;
    Inject<ILevelAvailable> _player;
    Inject<UnitService> _units;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(TerraformingWindowController);
};
RECORD_DERIVED(TerraformingWindowController, BaseWindowController, _painter, _markerTemplate, _hideUnitsButtons,
               _hideUnitsIcons, _mainPanel, _confirmButton, _terrainButton, _roadButton, _sidewalkButton, _stockButton,
               _tilePanel, _backButton, _tilesContainer, _tileTemplate, _destroyRoadButton, _destroySidewalkButton,
               _description, _operationPanel, _operationText, _operationIcon, _applyButton, _declineButton)

}  // namespace Ombrel::Tuppet
