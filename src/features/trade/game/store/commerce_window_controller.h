#pragma once

#include "features/trade/game/store/base_store_window_controller.h"
#include "features/trade/game/store/shopping_center_cell.h"
#include "kit/canvas/scrolling/recycling_list.h"
#include "kit/canvas/scrolling/scroll_view.h"

namespace Ombrel::Tuppet {

/// A second view of the store's offers, which no building opens: the merchant beside one row of boxes. He takes no
/// tickets, gives no discount, and always has one more slot to sell.
class CommerceWindowController : public BaseStoreWindowController {
public:
    static constexpr auto PrefabName = "CommerceWindow";

    CommerceWindowController() : BaseStoreWindowController(PrefabName) {}

private:
    void Initialize() override;
    void ShowStore() override;
    void OnOfferSold(int index) override { _boxes->Refresh(index); }
    void OnOffersRenewed() override;

    ShoppingCellParams GetBoxForOffer(int index, ShoppingCenterCell& box);
    void OnBuyOfferHandler(int index, Vec2 icon);
    void OnBuyNewSlotHandler();
    void OnBuySlot();

    void ScrollBy(int boxes);
    void SetScrollIndex(int index);

    Ref<RecyclingList> _boxes;
    Ref<ScrollView> _scroll;
    Ref<Button> _arrowPrevios, _arrowNext;
    /// An arrow scrolls by `_scrollStep` boxes, which should be as many as are in view, in 1 / `scrollSpeed` seconds.
    float scrollSpeed = 1;
    int _scrollStep = 8;

    int _currentScrollIndex = 0;

    RECORD_FRIEND(CommerceWindowController);
};
RECORD_DERIVED(CommerceWindowController, BaseStoreWindowController, _boxes, _scroll, _arrowPrevios, _arrowNext,
               scrollSpeed, _scrollStep)

}  // namespace Ombrel::Tuppet
