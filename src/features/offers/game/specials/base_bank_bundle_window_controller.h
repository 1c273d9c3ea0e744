#pragma once

#include "core/engine/utility/item_pairs.h"
#include "offers/game/specials/bank_bundle_window_params.h"
#include "ui/components/engine/items/simple_item_view_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {
class IPurchaseProduct;
class PurchaseButtonComponent;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Lays out one product of the bank, currency first, and sells it. What is in it is a subclass's business.
class BaseBankBundleWindowController : public TypedWindowController<BankBundleWindowParams> {
public:
    void Initialize() override;

protected:
    virtual std::string GetBundleTitleKey() = 0;
    /// Sets `product`.
    virtual void GetProduct() = 0;
    /// The currency's item id, and the amount as text.
    virtual std::pair<std::string, std::string> GetCurrencyPair() = 0;
    virtual ItemPairs GetNotCurrencyItems() = 0;
    /// The keys of its title and of its description.
    virtual std::pair<std::string, std::string> GetItemDescription(const std::string& itemId) = 0;
    /// A payment would still bring what stands here. Otherwise the window closes.
    virtual bool HoldsWhatIsShown() const = 0;

    void BeforeOpenHook() override;

    Ref<Label> _currencyCountTxt;
    const IPurchaseProduct* product = nullptr;

private:
    void ShowCurrency();
    void ShowItems();
    Task<> CloseWhenChangedAsync();
    void OnBuyButtonClickHandler();

    Ref<Button> _buyButton;
    Ref<PurchaseButtonComponent> _purchaseButtonComponent;
    Ref<Image> _packIcon;
    Ref<Image> _currencyIcon;
    Ref<BindLocale> _bundleTitle;
    Ref<SimpleItemViewComponent> _itemTemplate;  // switched off
    Ref<SceneObject> _itemsContainer;
    Color _hardCurrencyColor;

    Color _defaultCurrencyColor;
    std::vector<Ref<SimpleItemViewComponent>> _items;
    Inject<Atlases> _pictures;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(BaseBankBundleWindowController);
};
RECORD_DERIVED(BaseBankBundleWindowController, BaseWindowController, _currencyCountTxt, _buyButton,
               _purchaseButtonComponent, _packIcon, _currencyIcon, _bundleTitle, _itemTemplate, _itemsContainer,
               _hardCurrencyColor)

}  // namespace Ombrel::Tuppet
