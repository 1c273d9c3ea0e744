#pragma once

#include "buildings/game/shop/shop_windows.h"
#include "features/town_editing/game/shop/shop_window_scroll_element.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {
class AlertsManager;
class DragItemsExtension;
class ItemDragHelper;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ShopUnitService;
class UnitService;

/// The cards of one category of the shop, or of the storage. A card that is pressed, or dragged up out of the row,
/// closes the window and brings its unit onto the map, lifted; the price is asked when its place is accepted. A request
/// for the window while it is open changes what it shows.
class ShopContentWindowController : public TypedWindowController<ShopContentWindowParams> {
public:
    void Initialize() override;
    /// Leads where "Back" on the screen does.
    void OnBackKey() override;

    /// -1 when the unit has no card in the row.
    int ScrollIndexOfUnit(std::string_view unitId) const;
    CustomizableScroll& Scroll() const { return *_scroll; }
    void ResetHilightedItem() { _focusedElementHighlighter->TryKillHighlight(); }

private:
    using CardData = ShopWindowScrollElement::Params;
    using Units = std::vector<const UnitPublicScheme*>;

    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    void GoToCategories();
    void ApplyParams();
    void ShowCards(const Units& units);
    Units StoredUnits() const;
    CardData PrepareCard(const UnitPublicScheme& unit);
    bool IsNew(const UnitPublicScheme& unit);
    void ScrollToFocus(bool isFocusNew);
    Task<> TrySetFocusOnUnitAsync();

    /// Each tells whether a unit is now coming.
    bool Take(const std::string& unitId, int instance);
    bool OnShopItemClick(const std::string& unitId, int instance);
    bool OnStockItemClick(const std::string& unitId, int instance);

    void OnScrollElementFlip(ShopWindowScrollElement& card);
    void OnItemDraggedOut(const ItemDragHelper& card);

    Ref<Label> _title;
    Ref<Image> _categoryIcon;
    Ref<CustomizableScroll> _scroll;
    Ref<DragItemsExtension> _dragExtension;
    Ref<Button> _prevButton;
    Ref<SceneObject> _emptyHint;
    Ref<SceneObject> _dragHint;

    std::vector<CardData> _scrollElementsParams;
    std::optional<FocusedCustomizableScrollElementComponent> _focusedElementHighlighter;
    Ref<ShopWindowScrollElement> _flippedScrollElement;
    /// Only the decorations are many enough for the row to remember where it stood.
    std::optional<float> _savedDecorPosition;
    Subscription _requests;
    Subscription _raisedUnit;

    Inject<ShopUnitService> _shop;
    Inject<UnitService> _storage;
    Inject<SpriteAtlasManager> _atlases;
    Inject<AlertsManager> _alerts;
    Inject<Input> _input;

    RECORD_FRIEND(ShopContentWindowController);
};
RECORD_DERIVED(ShopContentWindowController, BaseWindowController, _title, _categoryIcon, _scroll, _dragExtension,
               _prevButton, _emptyHint, _dragHint)

}  // namespace Ombrel::Tuppet
