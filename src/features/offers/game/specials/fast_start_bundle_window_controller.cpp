/*
 * Sells a single bank product whose id is part of the window's own record, not of its parameters.
 * Opening looks the product up and shows its price and goods; a click fires the buy signal and
 * closes the window without waiting for the outcome.
 */
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/offer_signals.h"
#include "features/economy/game/items/materials_lists.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/store/purchase_button_component.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Tuppet {

struct FastStartBundleWindowParams : BaseWindowParams {
    /// The key of a title; empty for the window's own.
    std::string Title;
};
RECORD_DERIVED(FastStartBundleWindowParams, BaseWindowParams, Title)

/// Sells one product of the bank to a player who has just begun.
class FastStartBundleWindowController : public TypedWindowController<FastStartBundleWindowParams> {
private:
    void Initialize() override {
        _buyButton->SetOnlyListener([this] {
            // The id is read at the click, not when the listener is set.
            _signals->Fire(BuyBankOfferSignal{_productId});
            FireClose();
        });
    }

    void BeforeOpenHook() override {
        if (!CustomParams().Title.empty()) _title->Localize(CustomParams().Title);
        _price->Init(_productId);
        const IPurchaseProduct* product = _catalog->Find(_productId);
        // An id that the catalogue does not know ends the opening here, before `product` is
        // dereferenced.
        if (!product) throw std::logic_error(Format("There is no product {0}", _productId));
        // The goods are generated from the product's reward and its stored seed. If no reward
        // comes back, the list is set up empty instead of the opening failing.
        _goods->SetupRewardItems(
            _rewards->GenerateReward(product->Reward(), product->RewardSeed).value_or(ItemPairs()));
    }

    Ref<Button> _buyButton;
    Ref<PurchaseButtonComponent> _price;
    Ref<BindLocale> _title;
    Ref<RewardsListSetupBehaviour> _goods;
    // Filled through the record below, so each template of this window can name its own product.
    std::string _productId;

    Inject<IPurchaseCatalog> _catalog;
    Inject<IRewardTemplateProvider> _rewards;

    RECORD_FRIEND(FastStartBundleWindowController);
};
RECORD_DERIVED(FastStartBundleWindowController, BaseWindowController, _buyButton, _price, _title, _goods, _productId)
COMPONENT(FastStartBundleWindowController)

}  // namespace Ombrel::Tuppet
