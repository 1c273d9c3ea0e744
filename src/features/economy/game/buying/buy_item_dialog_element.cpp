/*
 * Fills one row of a buying dialog from a set of parameters and wires its buttons to the callbacks
 * in them. Initialize sets what the row types share, then leaves counts and buttons to the virtual
 * ShowCounts. It can run repeatedly on the same row, so each pass replaces the listeners and sets
 * the visibility anew.
 */
#include "features/economy/game/buying/buy_item_dialog_element.h"

#include "core/engine/utility/number_helpers.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(BuyItemDialogElement)
COMPONENT(BuyNotEnoughItemDialogElement)

void BuyItemDialogElement::Initialize(const Params& params, const SearchAction& search) {
    // Reset here because ShowCounts sets a cost only for a shortfall, and the override sets none.
    Cost = 0;
    Object().SetName(params.ItemId);
    _icon->SetSprite(params.MainIcon);
    _touchArea->SetOnlyListener([this, params] {
        // Measured at the tap, so the hint fits the row's place and scale at that moment.
        const Rect icon = _icon->Object().Get<CanvasRect>()->WorldBounds();
        params.OnMaterialHint(params.ItemId, icon.PointAt({0.5f, 1}));
    });
    ShowCounts(params, search);
}

void BuyItemDialogElement::ShowCounts(const Params& params, const SearchAction& search) {
    const int missing = params.RequireCount - params.StockCount;
    // Needing 0 and holding 5 shows a bare 5 without a check mark. Needing 0 and holding 0 shows
    // 0/0 with one.
    const bool isOnlyCounted = params.RequireCount == 0 && params.StockCount != 0;
    // What goes on being offered stays as it is: a button that comes anew counts no tap for a while.
    if (missing <= 0) DisableBuyButton();
    _searchButton->Object().SetActive(missing > 0 && params.IsRealType && search);
    _checkMark->SetActive(missing <= 0 && !isOnlyCounted);
    if (isOnlyCounted) return _counter->SetText(ConvertToCashForm(params.StockCount));

    _counter->SetText(Format("<color={0}>{1}</color>/{2}", missing > 0 ? "#BA2915" : "#845743",
                             ConvertToCashForm(params.StockCount), ConvertToCashForm(params.RequireCount)));
    if (missing <= 0) return;

    // Holding 7 of 10 gives a shortfall of 3: the price covers those 3, and the tap asks for 3.
    Cost = params.ButtonCounterCount;
    _buyButton->Object().SetActive(true);
    _buyButton->ShowPrice(Bought::Shown(params.ItemId), {params.Currency, Cost},
                          [params, missing] { params.OnBuyButtonClick(params.ItemId, missing); });
    _searchButton->SetOnlyListener([search, id = params.ItemId] { search(id); });
}

void BuyNotEnoughItemDialogElement::ShowCounts(const Params& params, const SearchAction& search) {
    // With no required count, the held amount is shown instead. The buy button and check mark are
    // left untouched.
    _counter->SetText(ConvertToCashForm(params.RequireCount == 0 ? params.StockCount : params.RequireCount));
    _searchButton->Object().SetActive(params.IsRealType && search);
    _searchButton->SetOnlyListener([search, id = params.ItemId] { search(id); });
}

}  // namespace Ombrel::Tuppet
