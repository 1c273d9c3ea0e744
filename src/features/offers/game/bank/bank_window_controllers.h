// The bank: its hall, and the shelf with the further offers.
#pragma once

#include "features/offers/game/bank/bank_offer_container.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/ease.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Engine {
class ExtraLocationsManager;
class IPurchaseManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class BankAds;
class BankAdsOfferView;
class BankOffersManager;
class BonusPurchasesManager;
class PurchaseAlertManager;

/// Tells of the purchase bonus that holds now.
class BonusViewWorker : public Component {
public:
    void Initialize(PageContentType page);

private:
    Ref<SceneObject> _bonusForFirstPay;
    Ref<SceneObject> _firstPaySoft;
    Ref<SceneObject> _firstPayHard;
    Ref<Label> _percent;
    Inject<BonusPurchasesManager> _bonus;

    RECORD_FRIEND(BonusViewWorker);
};
RECORD(BonusViewWorker, _bonusForFirstPay, _firstPaySoft, _firstPayHard, _percent)

/// Fills the containers with the cards of one currency, and again after each purchase and each bonus. Payments and
/// bonuses are booked elsewhere, whether this window is open or not.
class BaseBankWindowController : public TypedWindowController<BankWindowParams> {
protected:
    PageContentType ContentType() const { return _page; }
    std::size_t CardCount() const;

    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    virtual void ShowPage();
    virtual void ReCreateOffers();
    virtual void OnBuySuccess(const std::string& /*productId*/) { ReCreateOffers(); }
    virtual void OnBuyFail() {}

    /// The delay of the last card.
    virtual void PlayAnimationOffers();

private:
    void CreateAdsOffer();
    void DisposeOffers();
    void OnClickAdsOffer();
    /// A purchase bonus may begin or end while the window is open.
    Task<> FollowBonusAsync();
    template <class Play>
    void ForEachCard(float delay, float step, Play play) const;

    Ref<SceneObject> _softDisplay;
    Ref<SceneObject> _hardDisplay;
    std::vector<Ref<BankOfferContainer>> offerContainers;
    std::string bankAdsOfferViewToInstance;
    float waitTimeStepOffers = 0.05f;
    float waitTimeBuyButtonVfx = 0.1f;
    float waitTimeBumpIcon = 0.3f;
    Ref<BonusViewWorker> _bonusViewWorker;

    PageContentType _page{};
    Ref<BankAdsOfferView> _adsViewOffer;
    Inject<BankAds> _ads;
    Inject<IPurchaseManager> _purchases;
    Inject<PurchaseAlertManager> _alerts;
    Inject<BonusPurchasesManager> _bonus;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BaseBankWindowController);
};
RECORD_DERIVED(BaseBankWindowController, BaseWindowController, _softDisplay, _hardDisplay, offerContainers,
               bankAdsOfferViewToInstance, waitTimeStepOffers, waitTimeBuyButtonVfx, waitTimeBumpIcon, _bonusViewWorker)

/// The way to the further offers.
class MoreOffersPanelView : public Component {
public:
    Event<> onClickButton;

    void PlayVisibleAnimation(float delay);

private:
    void OnCreate() override;

    Ref<Button> _moreOffersButton;
    float _startScaleUp = 1;
    float _startIncreaseTime = 0.35f;
    Ease _startIncreaseEaseType = Ease::OutBack;

    RECORD_FRIEND(MoreOffersPanelView);
};
RECORD(MoreOffersPanelView, _moreOffersButton, _startScaleUp, _startIncreaseTime, _startIncreaseEaseType)

/// With the banker, who comments on what the player does.
class MainBankWindowController : public BaseBankWindowController {
public:
    void Initialize() override;

private:
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void ShowPage() override;
    void BeforeCloseHook() override { FadeSfx(); }
    void AfterCloseHook() override;
    void PlayAnimationOffers() override;
    void OnBuySuccess(const std::string& productId) override;
    void OnBuyFail() override;
    /// Whether there is anything on the shelf that the hall does not show.
    bool HasMoreOffers() const;
    void OnClickMoreOffers();
    void Say(std::string_view key, std::string_view emotion);

    Ref<MoreOffersPanelView> _moreOffersPanel;
    float _moreOffersWaitTimeToShow = 0.5f;
    Ref<SceneObject> _characterContainer;
    Ref<BindLocale> _speech;

    std::optional<PersonageLoaderController> _person;
    Inject<CharactersTemplatePool> _charactersPool;
    Inject<BankOffersManager> _bankOffers;

    RECORD_FRIEND(MainBankWindowController);
};
RECORD_DERIVED(MainBankWindowController, BaseBankWindowController, _moreOffersPanel, _moreOffersWaitTimeToShow,
               _characterContainer, _speech)

class ExtendedBankWindowController : public BaseBankWindowController {
private:
    void FireClose() override;

    Inject<ExtraLocationsManager> _extraLocations;
};
RECORD_DERIVED(ExtendedBankWindowController, BaseBankWindowController)

}  // namespace Ombrel::Tuppet
