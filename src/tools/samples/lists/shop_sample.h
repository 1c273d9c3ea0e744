/*
 * Declares a shop window and the card of its row. A `Ware` carries the data between them: the
 * window makes it, the card draws it, and a card dragged out gives it back for display.
 */
#pragma once

#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/highlights/focused_scroll_element_component.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class ItemsPublicModel;

class ShopCardSample : public Item, public IScrollElementHighlighter {
public:
    // `ShowShelf` fills it by position, so the order of the fields matters: swapping the two
    // strings would still compile.
    struct Ware {
        std::string Title;
        std::string Id;
        SpriteRef Icon;
        bool IsSoldOut = false;
    };

    void UpdateComponents() override;
    void ClearItemData() override;

    void SetFocus(bool value, bool withBump, bool isStayAnchorPosition) override;
    // Goes through `SetFocus`, so a motion still running is completed here too.
    void RemoveFocus() override { SetFocus(false, false, false); }
    void HandleUnfocusedItem(float offset) override;

private:
    Ref<SceneObject> _body;
    Ref<Image> _icon;
    Ref<Label> _title;
    Ref<SceneObject> _focus;
    // Shared by the bump and the sideways shift, so only one of them runs at a time.
    Tween _motion;

    RECORD_FRIEND(ShopCardSample);
};
RECORD(ShopCardSample, _body, _icon, _title, _focus)

/// Windows/Samples/Shop: tabs with counters over a row whose cards can be dragged out, one of them pointed at.
class ShopSample : public BaseWindowController {
public:
    void Initialize() override;

protected:
    void BeforeOpenHook() override;
    // The optional keeps its value, so the next opening can highlight again without another
    // `Initialize`.
    void AfterCloseHook() override { _focus->Dispose(); }

private:
    void ShowShelf(int shelf);
    void Take(const ShopCardSample::Ware& ware);

    Ref<UiTabController> _tabs;
    Ref<CustomizableScroll> _row;
    Ref<Image> _bought;
    Ref<Label> _caption;
    // Item keys, one list for each tab, in the order of the tabs.
    std::vector<std::vector<std::string>> _shelves;
    // Item keys; a ware named here is sold out on whichever shelf it stands.
    std::vector<std::string> _soldOut;
    std::string _recommended;

    // Empty until `Initialize`, because it is built from the row.
    std::optional<FocusedScrollElementComponent> _focus;
    Inject<ItemsPublicModel> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(ShopSample);
};
RECORD_DERIVED(ShopSample, BaseWindowController, _tabs, _row, _bought, _caption, _shelves, _soldOut, _recommended)

}  // namespace Ombrel::Tuppet
