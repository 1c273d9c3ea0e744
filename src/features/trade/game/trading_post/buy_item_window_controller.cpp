/*
 * Shows one thing for sale with its price, its goods and a note of the money that is missing.
 * SetView fills the window and subscribes to changes of the stock, so the note and the button stay
 * current while it is open. OnBuyClick checks the stock again and either shakes the note or lets
 * the base class go on with the purchase. The subscription ends at closing or just before a
 * purchase, whichever comes first.
 */
#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/switches/toggleable_component.h"
#include "ui/windows/engine/controllers/purchase_windows.h"

namespace Ombrel::Tuppet {

/// Sells a cart or a destination. When the money is short it says by how much, and a press only shakes that note.
class BuyItemWindowController : public BuyObjectWindowController {
    void SetView() override {
        BuyObjectWindowController::SetView();
        const Params& offer = CustomParams();
        _currencyImage->SetSprite(_atlases->GetSprite(offer.CurrencyName, "items"));
        _itemImage->SetSprite(_atlases->GetSprite(offer.ObjectToBuy, offer.ObjectToBuyAtlasKey));
        // The number of images is fixed: with three images and two goods the third is hidden, and
        // goods beyond the last image are not shown.
        for (std::size_t i = 0; i < _goods.size(); ++i) {
            _goods[i]->Object().SetActive(i < offer.Goods.size());
            if (i < offer.Goods.size()) _goods[i]->SetSprite(_atlases->GetSprite(offer.Goods[i], "items"));
        }
        _buttonLeftText->SetTextKey(offer.LeftButtonTextLocale);
        _titleText->SetTextKey(offer.TitleLocale);
        _descriptionText->SetTextKey(offer.DescriptionLocale);
        ShowShortage();
        // Assigning replaces an earlier subscription, so filling the window again doesn't leave
        // two.
        _stockChanged = _signals->On<StockChangedSignal>([this] { ShowShortage(); });
    }

    void BeforeCloseHook() override { _stockChanged.Reset(); }

    void ShowShortage() {
        // With a price of 100 and 70 in stock it is 30, and the note shows. With 120 in stock it
        // is -20, so the note is hidden and the button turned on.
        const int missing = CustomParams().Price - _stock->TotalCount(CustomParams().CurrencyName);
        _shortageText->Object().SetActive(missing > 0);
        _buyButton->Object().Get<ToggleableComponent>()->SetState(missing <= 0, true);
        _shortageText->SetTextKey("trading_post:short_by", {ConvertToCashForm(missing)});
    }

    bool CanBuy() override { return _stock->HasItem(CustomParams().CurrencyName, CustomParams().Price); }

    // The seller takes the price and hands over the thing in one deed.
    void RemoveRequiredItems() override {
        // Without a callback nothing is taken or handed over here.
        if (CustomParams().OnItemBought) CustomParams().OnItemBought(CustomParams().ObjectToBuy);
    }

    void OnBuyClick() override {
        // Brings the note up to date before the check, so that a refusal shakes a note that is
        // visible and right.
        ShowShortage();
        if (!CanBuy()) {
            // A shake still running is finished first, so that quick presses don't start the next
            // one from a tilted note.
            _refusal.Complete();
            _refusal = PunchRotation(_shortageText->Object(), 4, 0.4f).Play();
            return;
        }
        // What has just been paid is not missing.
        _stockChanged.Reset();
        BuyObjectWindowController::OnBuyClick();
    }

    Ref<Image> _currencyImage, _itemImage;
    std::vector<Ref<Image>> _goods;
    Ref<Label> _buttonLeftText, _titleText, _descriptionText, _shortageText;

    Tween _refusal;
    Subscription _stockChanged;
    Inject<SpriteAtlasManager> _atlases;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(BuyItemWindowController);
};
RECORD_DERIVED(BuyItemWindowController, BuyObjectWindowController, _currencyImage, _itemImage, _goods, _buttonLeftText,
               _titleText, _descriptionText, _shortageText)
COMPONENT(BuyItemWindowController)

}  // namespace Ombrel::Tuppet
