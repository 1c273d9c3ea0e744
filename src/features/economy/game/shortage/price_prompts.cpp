/*
 * Checks a price against the stock and, when it falls short, opens a window that points to a way
 * out. CanPay picks the prompt, and both prompts fill a params object and fire an OpenWindowSignal
 * with it.
 */
#include "features/economy/game/shortage/price_prompts.h"

#include "core/game/currency_name.h"
#include "economy/engine/buying/bank_window_params.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/universal_information_window.h"

namespace Ombrel::Tuppet {

bool PricePrompts::CanPay(const ItemPairs& price, std::function<void()> retry) const {
    if (_stock->HasItems(price)) return true;
    const auto& [firstId, count] = price.front();
    // Soft currency alone leads to the bank, and retry is dropped. Soft currency together with a
    // material goes to the dialog, which keeps retry for its button.
    if (price.size() == 1 && CurrencyName::IsCurrencySoftOrHard(firstId))
        PointToBank(firstId);
    else
        OfferMissingItems(price, std::move(retry));
    return false;
}

void PricePrompts::PointToBank(std::string_view currency) const {
    const bool isHard = currency == CurrencyName::Hard;
    const auto params = std::make_shared<UniversalInformationWindowParams>();
    params->Title = isHard ? "not_enough_bucks" : "not_enough_cash";
    params->Description = Format("notenoughmoney_window:description:{0}", currency);
    params->BttnInfo = "to_the_bank";
    params->SpriteName = currency;
    params->IconAtlasType = params->ButtonAtlasType = "items";

    const auto bank = std::make_shared<BankWindowParams>(isHard ? PageContentType::bucks : PageContentType::coins);
    bank->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
    // This signal is only stored in the params of the information window. The one fired below
    // opens that window, not the bank.
    params->Signal = OpenWindowSignal{BankWindowParams::WindowName, bank};
    _signals->Fire(OpenWindowSignal{UniversalInformationWindowParams::WindowName, params});
}

void PricePrompts::OfferMissingItems(const ItemPairs& price, std::function<void()> retry) const {
    const auto params = std::make_shared<BuyItemDialogParams>();
    params->TitleKey = "required";
    params->ButtonMainLableKey = "spent";
    params->OnButtonClick = std::move(retry);
    for (const auto& [id, count] : price)
        if (const int missing = count - _stock->Count(id); missing > 0)
            params->RequiredMaterials.emplace_back(id, missing);
    _signals->Fire(OpenWindowSignal{BuyItemDialogParams::BuyNotEnoughItemsWindow, params});
}

}  // namespace Ombrel::Tuppet
