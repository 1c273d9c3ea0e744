/*
 * Decides whether a price can be taken, and leads the player on when it can't. A price passes two
 * gates: it must match what the button showed, and the stock must cover it. Only then does a
 * signal announce the spending; the till itself takes nothing from the stock. A shortage opens the
 * bank for money, or a dialog for goods.
 */
#include "economy/game/buying/till.h"

#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "economy/game/stock/not_enough_money_window_params.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Tuppet {

// The promise is checked first, so a changed price opens no dialog and spends nothing. Once a
// price is taken the promise is dropped, and further prices within the same deed are not held to
// it.
bool Till::Take(const ItemPairs& price, const std::string& tag, const Deed& goOn, const GoodsOffer& offer) {
    if (BreaksPromise(price) || !CanPay(price, goOn, offer)) return false;
    _promise = nullptr;
    _signals->Fire(SpentSignal(price, tag));
    return true;
}

// Empty when the shown price held or the deed took none; otherwise the price that was asked
// instead. The promise lives in this call's frame, so the pointer has to be cleared before
// returning.
std::optional<ItemPair> Till::DoAtPrice(const ItemPair& shown, const std::function<void()>& deed) {
    Promise promise{shown, {}};
    _promise = &promise;
    Guarded("A deed with a price has failed", deed);
    _promise = nullptr;
    return promise.Asked;
}

// Compares only the entry for the shown item. If the button showed 5 and the deed asks 7, or 3,
// the promise is broken; a price without that item passes.
bool Till::BreaksPromise(const ItemPairs& price) {
    if (!_promise) return false;
    const auto asked = std::ranges::find(price, _promise->Shown.first, &ItemPair::first);
    if (asked == price.end() || *asked == _promise->Shown) return false;
    _promise->Asked = *asked;
    return true;
}

bool Till::CanPay(const ItemPairs& price, const Deed& goOn, const GoodsOffer& offer) {
    if (_stock->HasItems(price)) return true;
    // No dialog sells money.
    const auto isShortMoney = [this](const ItemPair& item) {
        return CurrencyName::IsCurrencySoftOrHard(item.first) && !_stock->HasItem(item.first, item.second);
    };
    // Money goes before goods: when both coins and planks are short, only the bank opens. The
    // answer is false either way, and goOn carries the deed on from the goods dialog.
    const auto money = std::ranges::find_if(price, isShortMoney);
    money != price.end() ? LeadToBank(money->first) : OfferGoods(price, goOn, offer);
    return false;
}

HudGroup Till::CounterOf(std::string_view itemId) const {
    return itemId == CurrencyName::Hard   ? HudGroup::Hard
           : itemId == CurrencyName::Soft ? HudGroup::Soft
                                          : HudGroup::None;
}

void Till::LeadToBank(std::string_view currency) {
    const auto params = std::make_shared<NotEnoughMoneyWindowParams>();
    params->PageContentType = currency == CurrencyName::Hard ? PageContentType::bucks : PageContentType::coins;
    _signals->Fire(OpenWindowSignal{NotEnoughMoneyWindowParams::WindowName, params});
}

void Till::OfferGoods(const ItemPairs& required, const Deed& goOn, const GoodsOffer& offer) {
    const auto params = std::make_shared<BuyItemDialogParams>();
    params->TitleKey = offer.TitleKey;
    params->ButtonMainLableKey = "spent";
    params->TicketKey = offer.TicketKey;
    params->OnButtonClick = goOn.Do;
    params->OnTicketClick = offer.OnTicket;
    params->OnSearchButtonClick = offer.OnSearch;
    params->IsPossible = goOn.IsPossible;
    if (!offer.ListsOnlyMissing) {
        params->RequiredMaterials = required;
        return _signals->Fire(OpenWindowSignal{BuyItemDialogParams::WindowName, params});
    }
    // With 2 held of 5 required, the dialog lists 3; an item held in full is left out.
    for (const auto& [id, count] : required)
        if (const int missing = count - _stock->TotalCount(id); missing > 0)
            params->RequiredMaterials.emplace_back(id, missing);
    _signals->Fire(OpenWindowSignal{BuyItemDialogParams::BuyNotEnoughItemsWindow, params});
}

}  // namespace Ombrel::Tuppet
