/*
 * Fills the window from a subclass's answers and turns a click into a buy signal. The window does
 * not wait for the payment: it fires the signal and closes. `HoldsWhatIsShown` is asked both by a
 * task that runs while the window is open and by the click itself.
 */
#include "features/offers/game/specials/base_bank_bundle_window_controller.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/offers/i_purchase_catalog.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/copying.h"
#include "platform/engine/store/purchase_button_component.h"

namespace Ombrel::Tuppet {

void BaseBankBundleWindowController::Initialize() {
    _buyButton->SetOnlyListener([this] { OnBuyButtonClickHandler(); });
    // Read before `ShowCurrency` can tint the label, since the original colour could not be read
    // back afterwards.
    _defaultCurrencyColor = _currencyCountTxt->GetColor();
}

void BaseBankBundleWindowController::BeforeOpenHook() {
    // Has to come first: it sets `product`, which is dereferenced below.
    GetProduct();
    ShowCurrency();
    ShowItems();
    _bundleTitle->Localize(GetBundleTitleKey());
    _packIcon->SetSprite(_pictures->Get(CustomParams().ProductView.Picture));
    _purchaseButtonComponent->Init(product->ProductID());
    OpeningTasks().Start(CloseWhenChangedAsync());
}

Task<> BaseBankBundleWindowController::CloseWhenChangedAsync() {
    // A change during the opening closes the window only once it is fully open.
    co_await Until([this] { return State() == WindowStatesEnum::Opened && !HoldsWhatIsShown(); });
    FireClose();
}

void BaseBankBundleWindowController::ShowCurrency() {
    const auto [id, amount] = GetCurrencyPair();
    _currencyIcon->SetSprite(_atlases->GetSprite(id, "items"));
    _currencyCountTxt->SetText(amount);
    _currencyCountTxt->SetColor(id.contains("bucks") ? _hardCurrencyColor : _defaultCurrencyColor);
}

void BaseBankBundleWindowController::ShowItems() {
    const ItemPairs items = GetNotCurrencyItems();
    // Rows are added but not removed. After five items, an opening with two reuses the first two
    // rows and switches the other three off.
    while (_items.size() < items.size())
        _items.emplace_back(*CopyOf(_itemTemplate->Object(), *_itemsContainer).Get<SimpleItemViewComponent>());

    for (std::size_t index = 0; index < _items.size(); ++index) {
        _items[index]->Object().SetActive(index < items.size());
        if (index >= items.size()) continue;
        const auto& [id, count] = items[index];
        const auto [title, description] = GetItemDescription(id);
        _items[index]->Setup(_atlases->GetSprite(id, "items"), "x" + ConvertToCashForm(count), title, description);
    }
}

void BaseBankBundleWindowController::OnBuyButtonClickHandler() {
    // The click may come before the waiting task has noticed the change, so the check is repeated
    // here.
    if (!HoldsWhatIsShown()) return;
    _signals->Fire(BuyBankOfferSignal{product->ProductID(), CustomParams().ProductView.Price});
    FireClose();
}

}  // namespace Ombrel::Tuppet
