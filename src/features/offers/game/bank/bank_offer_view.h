// The cards of the bank.
#pragma once

#include "balance/game/offers/bank_purchases_public_model.h"
#include "core/engine/utility/item_pairs.h"
#include "economy/engine/buying/bank_window_params.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class Atlases;
}

namespace Ombrel::Engine {
class BindLocale;
class IPurchaseProduct;
class IRewardTemplateProvider;
class ISoundAdapter;
class PurchaseButtonComponent;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BonusPurchasesManager;
struct BonusPurchasePublicItem;
class MaterialCellElement;

/// How much of one currency a card gives; hidden when that is none. While a purchase bonus holds, it shows the amount
/// with and without it.
class SoftHardGroup : public Component {
public:
    // `amount` is without the bonus; the group asks for the extra itself.
    void Initialize(int amount);

private:
    // Just one of the two containers is active at a time, by whether the bonus adds anything to
    // this amount.
    Ref<SceneObject> _container;
    Ref<SceneObject> _bonusContainer;
    Ref<Label> _count;
    Ref<Label> _bonusCount;
    Ref<Label> _oldCount;
    Inject<BonusPurchasesManager> _bonus;

    RECORD_FRIEND(SoftHardGroup);
};
RECORD(SoftHardGroup, _container, _bonusContainer, _count, _bonusCount, _oldCount)

/// The badge with what the bonus adds.
class BonusBuyView : public Component {
public:
    // `amount` is of the page's currency and without the bonus. The card calls this only when the
    // extra is above zero, and hides the badge otherwise.
    void Initialize(int amount, PageContentType page);

private:
    Ref<SceneObject> _soft;
    Ref<SceneObject> _hard;
    Ref<Label> _softTxt;
    Ref<Label> _hardTxt;
    Inject<BonusPurchasesManager> _bonus;

    RECORD_FRIEND(BonusBuyView);
};
RECORD(BonusBuyView, _soft, _hard, _softTxt, _hardTxt)

/// `PlayVisibleAnimation` brings a card in. Its templates are in `UiElements/BankWindow`; all parts but the buy button
/// are optional.
class BaseBankOfferView : public Component {
public:
    /// `entry` must outlive the card.
    void InitializeOffer(const IPurchaseProduct& product, const BankPurchasePublicScheme& entry, PageContentType page);

    void PlayVisibleAnimation(float delay);
    void PlayBuyButtonVfx(float delay);
    void PlayBumpIcon(float delay);

protected:
    void OnCreate() override;
    // Overridden where a tap is no purchase. The base version needs `InitializeOffer` to have run,
    // as it reads the price from the scheme.
    virtual void OnClickBuyButton();

    Inject<SignalBus> _signals;

private:
    void InitializeRewards(const IPurchaseProduct& product, PageContentType page);
    void ShowMaterials(const ItemPairs& reward);
    void OnClickHelpButton();

    Ref<Button> buyBttn;
    Ref<Button> _helpBttn;
    Ref<BindLocale> _title;
    Ref<PurchaseButtonComponent> _purchaseButtonComponent;
    Ref<SceneObject> _discountObject;
    // Must be set whenever `_discountObject` is.
    Ref<Label> _discountText;
    Ref<SoftHardGroup> _softGroup;
    Ref<SoftHardGroup> _hardGroup;
    // Filled in order, and its length caps how many materials a card can show. The second row
    // appears from the third material on, so the first two cells belong in the first row.
    std::vector<Ref<MaterialCellElement>> _materialList;
    Ref<SceneObject> _firstMaterialsRow;
    Ref<SceneObject> _secondMaterialsRow;
    std::vector<Ref<Image>> _icons;
    Ref<BonusBuyView> _bonusBuyView;
    Ref<SceneObject> _buyBttnVFX;  // sweeps over the button
    // The scale at which the card comes to rest, not a peak; the passing overshoot comes from the
    // back easing.
    float _startScaleUp = 1;
    float _startIncreaseTime = 0.35f;
    Ease _startIncreaseEaseType = Ease::OutBack;
    float _upScale = 1.12f;
    float _upScaleTime = 0.18f;
    Ease _upScaleEaseType = Ease::OutSine;
    // The icon tilts by this angle and then back to 0, each way in `_rotateTime`.
    float _rotateAngle = 3;
    float _rotateTime = 0.12f;
    Ease _rotateEaseType = Ease::InOutSine;
    // The icon's scale at rest after a bump. The next bump starts from 1, so another value here
    // would make the icon jump.
    float _downScale = 1;
    float _downScaleTime = 0.25f;
    Ease _downScaleEaseType = Ease::InOutSine;

    std::string _productId;
    // Not owned, and null until `InitializeOffer`.
    const BankPurchasePublicScheme* _viewConfig = nullptr;
    // Only compared, never read through; null stands for no bonus at the time the card was filled.
    const BonusPurchasePublicItem* _shownBonus = nullptr;
    Tween _appearing;
    Tween _bumpAnimation;
    Inject<Atlases> _atlases;
    Inject<IRewardTemplateProvider> _rewards;
    Inject<BonusPurchasesManager> _bonus;
    Inject<ISoundAdapter> _sound;

    RECORD_FRIEND(BaseBankOfferView);
};
RECORD(BaseBankOfferView, buyBttn, _helpBttn, _title, _purchaseButtonComponent, _discountObject, _discountText,
       _softGroup, _hardGroup, _materialList, _firstMaterialsRow, _secondMaterialsRow, _icons, _bonusBuyView,
       _buyBttnVFX, _startScaleUp, _startIncreaseTime, _startIncreaseEaseType, _upScale, _upScaleTime, _upScaleEaseType,
       _rotateAngle, _rotateTime, _rotateEaseType, _downScale, _downScaleTime, _downScaleEaseType)

/// The page's free bonus, for an advert or, while there is none, for a tap.
class BankAdsOfferView : public BaseBankOfferView {
public:
    enum class StateButton { watch, take };

    // Fires on a tap of the buy button in place of the purchase signal; the window listens and
    // takes the bonus for its page.
    Event<> onClickHandler;

    void SetContentType(PageContentType page);
    void ChangeStateButton(StateButton state);

private:
    void OnClickBuyButton() override { onClickHandler.Fire(); }

    Ref<BindLocale> _priceTxt;
    Ref<SceneObject> _iconConteiner;
    std::vector<Ref<SceneObject>> _softContent;
    std::vector<Ref<SceneObject>> _hardContent;

    RECORD_FRIEND(BankAdsOfferView);
};
RECORD_DERIVED(BankAdsOfferView, BaseBankOfferView, _priceTxt, _iconConteiner, _softContent, _hardContent)

}  // namespace Ombrel::Tuppet
