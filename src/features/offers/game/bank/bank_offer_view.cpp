/*
 * Fills the bank's cards and moves them. A card gets its data in one pass of `InitializeOffer`,
 * which generates the reward once and shares it among the currency groups, the bonus badge, the
 * help button and the material cells. The purchase bonus active at that moment is remembered, and
 * a tap on the buy button counts only while it still holds. Purchases and the bundle window are
 * asked for through signals. The free bonus card reuses the button and the motions but reports its
 * tap to its owner instead.
 */
#include "features/offers/game/bank/bank_offer_view.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "offers/game/specials/bank_bundle_window_params.h"
#include "platform/engine/store/purchase_button_component.h"
#include "platform/game/store/bonus_purchases_manager.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/game/cells/material_cell_element.h"

namespace Ombrel::Tuppet {
namespace {

// The page's text form doubles as the currency's id in the reward, so one lookup serves both
// pages; a reward without that currency gives 0.
int AmountOf(const ItemPairs& reward, PageContentType page) {
    const auto found = std::ranges::find(reward, EnumText(page), &ItemPair::first);
    return found != reward.end() ? found->second : 0;
}

}  // namespace

COMPONENT(SoftHardGroup)
COMPONENT(BonusBuyView)
COMPONENT(BaseBankOfferView)
COMPONENT(BankAdsOfferView)

void SoftHardGroup::Initialize(int amount) {
    Object().SetActive(amount > 0);
    // With an amount of 100 and an extra of 50, `_count` and `_oldCount` are given 100 and
    // `_bonusCount` 150; with no extra, the plain container is the active one.
    const int extra = _bonus->Extra(amount);
    const bool hasBonus = extra > 0;
    _container->SetActive(!hasBonus);
    _bonusContainer->SetActive(hasBonus);
    _count->SetText(ConvertToCashForm(amount));
    _oldCount->SetText(ConvertToCashForm(amount));
    _bonusCount->SetText(ConvertToCashForm(amount + extra));
}

void BonusBuyView::Initialize(int amount, PageContentType page) {
    _soft->SetActive(page == PageContentType::coins);
    _hard->SetActive(page == PageContentType::bucks);
    const std::string text = "+" + ConvertToCashForm(_bonus->Extra(amount));
    _softTxt->SetText(text);
    _hardTxt->SetText(text);
}

// ---- A card

void BaseBankOfferView::OnCreate() {
    // The lambda calls a virtual method, so a derived card's own handler is reached through this
    // subscription.
    Keep(buyBttn->Clicked.On([this] { OnClickBuyButton(); }));
    if (_helpBttn) Keep(_helpBttn->Clicked.On([this] { OnClickHelpButton(); }));
}

void BaseBankOfferView::InitializeOffer(const IPurchaseProduct& product, const BankPurchasePublicScheme& entry,
                                        PageContentType page) {
    _productId = product.ProductID();
    _viewConfig = &entry;
    _shownBonus = _bonus->GetActiveBonus();
    if (_title) _title->Localize(entry.Title);
    if (_purchaseButtonComponent) _purchaseButtonComponent->Init(_productId);
    if (_discountObject) {
        _discountObject->SetActive(entry.Discount > 0);
        _discountText->SetTextKey("percent", {std::to_string(entry.Discount)});
    }
    InitializeRewards(product, page);
    for (const Ref<Image>& icon : _icons) icon->SetSprite(_atlases->Get(entry.Picture));
}

void BaseBankOfferView::InitializeRewards(const IPurchaseProduct& product, PageContentType page) {
    // When no reward is generated, an empty one stands in: both amounts are 0, the groups, the
    // help button and the material cells hide, and the card itself still appears.
    const ItemPairs reward = _rewards->GenerateReward(product.Reward(), product.RewardSeed).value_or(ItemPairs());
    const int amount = AmountOf(reward, page);
    // A pack of both lies on both pages, and is the same there.
    if (_softGroup) _softGroup->Initialize(AmountOf(reward, PageContentType::coins));
    if (_hardGroup) _hardGroup->Initialize(AmountOf(reward, PageContentType::bucks));

    const bool hasBonus = _bonus->Extra(amount) > 0;
    if (_bonusBuyView) _bonusBuyView->Object().SetActive(hasBonus);
    if (_bonusBuyView && hasBonus) _bonusBuyView->Initialize(amount, page);
    // Of a pack that holds nothing else, the card says it all.
    if (_helpBttn) _helpBttn->Object().SetActive(reward.size() > 1);
    ShowMaterials(reward);
}

// Cells fill from the front with everything but the two currencies; what finds no cell is left
// out. A reward of coins and three materials on a card with four cells fills cells 0 to 2, hides
// cell 3 and shows both rows, since 3 is above 2.
void BaseBankOfferView::ShowMaterials(const ItemPairs& reward) {
    std::size_t shown = 0;
    for (const auto& [id, count] : reward) {
        if (CurrencyName::IsCurrencySoftOrHard(id) || shown >= _materialList.size()) continue;
        MaterialCellElement& cell = *_materialList[shown];
        cell.Object().SetActive(true);
        cell.ProvideData(MaterialCellElement::Row{id, "x" + ConvertToCashForm(count)});
        ++shown;
    }
    for (std::size_t spare = shown; spare < _materialList.size(); ++spare)
        _materialList[spare]->Object().SetActive(false);
    if (_firstMaterialsRow) _firstMaterialsRow->SetActive(shown > 0);
    if (_secondMaterialsRow) _secondMaterialsRow->SetActive(shown > 2);
}

// The bonus is compared by address. A tap that lands after it changed but before the rebuild is
// dropped, as the card still shows the amounts of the earlier one.
void BaseBankOfferView::OnClickBuyButton() {
    // The window shows the cards anew in this very frame.
    if (_bonus->GetActiveBonus() != _shownBonus) return;
    _sound->PlaySound(SFX::UI().Stock.GetSpentMaterialSound(CurrencyName::Hard));
    _signals->Fire(BuyBankOfferSignal{_productId, _viewConfig->Price});
}

void BaseBankOfferView::OnClickHelpButton() {
    _signals->Fire(OpenWindowSignal{BankBundleWindowParams::WindowName,
                                    std::make_shared<BankBundleWindowParams>(*_viewConfig, _productId)});
}

// ---- Its motions

void BaseBankOfferView::PlayVisibleAnimation(float delay) {
    _appearing.Kill();
    // Not in `OnCreate`: for a card that is made while its window is hidden, that comes after the motion.
    Object().SetLocalScale({0, 0});
    // The card stays at zero scale until the delay has run out, which is what makes the cards
    // appear one by one.
    _appearing = ScaleTo(Object(), {_startScaleUp, _startScaleUp}, _startIncreaseTime)
                     .Eased(_startIncreaseEaseType)
                     .After(delay)
                     .Play();
}

void BaseBankOfferView::PlayBuyButtonVfx(float delay) {
    if (!_buyBttnVFX) return;
    // The sweep ends at the mirrored position: from -120 it goes to 120. This relies on the local
    // zero lying in the middle of the path.
    const float end = -_buyBttnVFX->LocalPosition().X;
    MoveXTo(*_buyBttnVFX, end, 0.7f).Eased(Ease::InOutSine).After(delay).Play();
}

void BaseBankOfferView::PlayBumpIcon(float delay) {
    _bumpAnimation.Kill();
    if (_icons.empty()) return;
    _bumpAnimation = Tween::Sequence().Then(Tween::Wait(delay));
    for (const Ref<Image>& icon : _icons) {
        SceneObject& object = icon->Object();
        // A bump that was killed halfway can leave an icon scaled or tilted, so each starts from
        // rest.
        object.SetLocalScale({1, 1});
        object.SetLocalRotation(0);
        // Steps are appended to one sequence, so the icons bump in turn, not together. With the
        // default times one icon takes 0.18 + 0.12 + 0.12 + 0.25 = 0.67, and the next starts after
        // that.
        _bumpAnimation =
            _bumpAnimation.Then(ScaleTo(object, {_upScale, _upScale}, _upScaleTime).Eased(_upScaleEaseType))
                .Then(RotateTo(object, _rotateAngle, _rotateTime).Eased(_rotateEaseType))
                .Then(RotateTo(object, 0, _rotateTime).Eased(_rotateEaseType))
                .Then(ScaleTo(object, {_downScale, _downScale}, _downScaleTime).Eased(_downScaleEaseType));
    }
    _bumpAnimation.Play();
}

// ---- The free bonus

void BankAdsOfferView::SetContentType(PageContentType page) {
    for (const Ref<SceneObject>& object : _softContent) object->SetActive(page == PageContentType::coins);
    for (const Ref<SceneObject>& object : _hardContent) object->SetActive(page == PageContentType::bucks);
}

void BankAdsOfferView::ChangeStateButton(StateButton state) {
    _priceTxt->Localize(state == StateButton::watch ? "watch" : "receive");
    _iconConteiner->SetActive(state == StateButton::watch);
}

}  // namespace Ombrel::Tuppet
