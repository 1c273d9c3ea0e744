#pragma once

#include "features/town_editing/game/storage/units_changes_controller.h"
#include "ui/components/engine/highlights/focused_scroll_element_component.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/components/engine/tabs/counter_display_component.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/animations/horizontal_scroll_content_bump_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class BufferStockStorageModesController;
class SpriteAtlasManager;
class TilemapGridService;
class UnitController;
class UnitPlacement;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

struct StorageStockWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "TemporaryStorageStockWindow";

    std::string ToText() const {
        return Format("[Category: {0}, FocusOnUnit: {1}]", Category ? EnumText(*Category) : "", FocusOnUnit);
    }

    std::optional<UnitType> Category;
    /// Its tab is chosen, and its card is pointed at once.
    std::string FocusOnUnit;
};
RECORD_DERIVED(StorageStockWindowParams, BaseWindowParams, Category, FocusOnUnit)

/// The edit mode: units are moved, taken off the map and put back at will, and then all of it is applied or none.
/// Whoever leaves it in another way than by the apply button is asked whether the changes may go.
class StorageStockWindowController : public TypedWindowController<StorageStockWindowParams> {
    static constexpr std::size_t MaxCountSendToStorage = 100;

    void Initialize() override;
    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void Listen();
    void ApplyParams();

    void SelectTab(UnitType type);
    void HandleOnUpdate();
    void HighlightFocusedCard();

    bool TryTakeOff(UnitController* unit);
    void Erase(UnitController* unit);
    void OnStockButton(UnitController* unit);
    UnitRecord NextOf(std::string_view unitId);
    Task<> PlaceFromBufferAsync(std::string unitId);
    void OnPlacementAccepted();
    void SetOperating(bool isOperating);

    void AskToHideGroup();
    void HideGroup();
    void ApplyAll();
    std::optional<Question> WhatLeavingLoses() override;

    Ref<UiTabController> _tabs;
    Ref<TabsCounterAdapter> _tabCounters;
    Ref<CustomizableScroll> _scroll;
    Ref<HorizontalScrollContentBumpComponent> _contentBump;
    Ref<SceneObject> _emptyHint;
    /// All that makes room for the buttons of a lifted unit.
    Ref<SceneObject> _buttonGroups;
    Ref<ToggleableComponent> _eraseToggle;
    Ref<ToggleableComponent> _applyToggle;
    Ref<Button> _eraseButton;
    Ref<Button> _applyButton;
    Ref<Button> _hideGroupButton;
    Ref<Button> _helpButton;
    Ref<Button> _cancelButton;
    /// In the order of the types.
    std::vector<SpriteRef> _categoryPictures;
    SpriteRef _discardPicture;

    MainBufferStorageController _buffer;
    UnitsChangesController _changes;
    /// Of each kind that was taken off the map. Only a unit that stands there knows its own.
    OrderedMap<std::string, Vec2Int> _footprints;
    std::optional<FocusedScrollElementComponent> _highlighter;
    /// Whose cards the row shows. It keeps its place until another tab is chosen.
    std::optional<UnitType> _shownType;
    /// A unit is lifted, or about to be.
    bool _isOperating = false;
    /// The lifted unit, if it has come from a card. It stays in its buffer until its place is accepted.
    UnitRecord _beingPlaced;

    Inject<BufferStockStorageModesController> _modes;
    Inject<UnitsManager> _units;
    Inject<UnitService> _unitService;
    Inject<UnitPlacement> _placement;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TilemapGridService> _grid;

    RECORD_FRIEND(StorageStockWindowController);
};
RECORD_DERIVED(StorageStockWindowController, BaseWindowController, _tabs, _tabCounters, _scroll, _contentBump,
               _emptyHint, _buttonGroups, _eraseToggle, _applyToggle, _eraseButton, _applyButton, _hideGroupButton,
               _helpButton, _cancelButton, _categoryPictures, _discardPicture)

}  // namespace Ombrel::Tuppet
