/*
 * Runs the bank's two windows over one shared base. Opening subscribes to adverts, midnight,
 * purchases and requests for another page, then shows the page. A page turn, a finished advert and
 * a changed bonus all end in `ReCreateOffers`, which destroys the cards, makes them anew and
 * replays their motions. The main window adds a character who comments on the page and on
 * purchases, and a button to the extended window when offers are left over. Closing destroys the
 * cards again.
 */
#include "features/offers/game/bank/bank_window_controllers.h"

#include "assets/game/sfx.h"
#include "balance/game/offers/bonus_purchases_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "features/offers/game/bank/bank_offer_view.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "offers/game/bank/bank_ads.h"
#include "offers/game/bank/bank_offers_manager.h"
#include "offers/game/bank/purchase_alert_manager.h"
#include "platform/engine/store/i_purchase_manager.h"
#include "platform/game/store/bonus_purchases_manager.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/game/characters/characters_template_pool.h"

namespace Ombrel::Tuppet {

COMPONENT(BonusViewWorker)
COMPONENT(MoreOffersPanelView)
COMPONENT(MainBankWindowController)
COMPONENT(ExtendedBankWindowController)

void BonusViewWorker::Initialize(PageContentType page) {
    const BonusPurchasePublicItem* bonus = _bonus->GetActiveBonus();
    _bonusForFirstPay->SetActive(bonus != nullptr);
    _firstPaySoft->SetActive(page == PageContentType::coins);
    _firstPayHard->SetActive(page == PageContentType::bucks);
    if (bonus) _percent->SetTextKey("percent", {Format("+{0}", bonus->Bonus)});
}

// ---- Both windows

void BaseBankWindowController::BeforeOpenHook() {
    KeepWhileOpen(_ads->OnAdsSuccess.On([this](PageContentType page) {
        ReCreateOffers();
        _alerts->HandleAdsComplete(page);
    }));
    // The new day has a free gift again.
    KeepWhileOpen(_signals->On<OnMidnightSignal>([this] {
        // A gift still on display needs no refresh, and the cards need not play their entrance
        // again.
        if (!_adsViewOffer) ReCreateOffers();
    }));
    KeepWhileOpen(_purchases->OnComplete.On([this](const std::string& productId) { OnBuySuccess(productId); }));
    KeepWhileOpen(_purchases->OnFail.On([this] { OnBuyFail(); }));
    // The window is open already when the HUD's buttons ask for it, so it turns to their page.
    KeepWhileOpen(_signals->On<OpenWindowSignal>([this](const OpenWindowSignal& request) {
        // Signals for other windows fail the cast or the name test, and a request for the page
        // already on display is dropped, so a repeated tap doesn't rebuild the cards.
        const auto* params = dynamic_cast<const BankWindowParams*>(request.CustomParams.get());
        if (!params || request.WindowName != Object().Name() || params->Page == ContentType()) return;
        _page = params->Page;
        ShowPage();
    }));
    _page = CustomParams().Page;
    ShowPage();
    OpeningTasks().Start(FollowBonusAsync());
}

// Never returns by itself, so it has to run in a scope that ends it, here `OpeningTasks()`. The
// bonus is read anew after each rebuild with no wait in between; a start, an end and a switch from
// one bonus to another each cause one rebuild.
Task<> BaseBankWindowController::FollowBonusAsync() {
    while (true) {
        const BonusPurchasePublicItem* shown = _bonus->GetActiveBonus();
        co_await Until([&] { return _bonus->GetActiveBonus() != shown; });
        ReCreateOffers();
    }
}

void BaseBankWindowController::ShowPage() {
    _softDisplay->SetActive(ContentType() == PageContentType::coins);
    _hardDisplay->SetActive(ContentType() == PageContentType::bucks);
    ReCreateOffers();
    _alerts->OnPageOpened(ContentType());
}

void BaseBankWindowController::AfterCloseHook() { DisposeOffers(); }

void BaseBankWindowController::ReCreateOffers() {
    DisposeOffers();
    // Has to come before the containers are filled: the card becomes a child of the first one and
    // counts there. With a limit of 6 and no other children, 5 places stay for products.
    if (_ads->IsAvailable(ContentType()) && !bankAdsOfferViewToInstance.empty()) CreateAdsOffer();
    for (const Ref<BankOfferContainer>& container : offerContainers) container->InitAndCreateContent(ContentType());
    // Moved only now that its siblings exist; when it was made, the product cards were not there
    // yet.
    if (_adsViewOffer) _adsViewOffer->Object().SetSiblingIndex(1);
    if (_bonusViewWorker) _bonusViewWorker->Initialize(ContentType());

    PlayAnimationOffers();
    _signals->Fire(ChangePurchaseSignal());
}

std::size_t BaseBankWindowController::CardCount() const {
    std::size_t count = 0;
    for (const Ref<BankOfferContainer>& container : offerContainers) count += container->OfferList().size();
    return count;
}

void BaseBankWindowController::DisposeOffers() {
    if (_adsViewOffer) _adsViewOffer->Object().Destroy();
    _adsViewOffer = nullptr;
    for (const Ref<BankOfferContainer>& container : offerContainers) container->Dispose();
}

void BaseBankWindowController::CreateAdsOffer() {
    SceneObject* object = _templates->Instantiate(bankAdsOfferViewToInstance, offerContainers.front()->Object());
    _adsViewOffer = object->Get<BankAdsOfferView>();
    _adsViewOffer->SetContentType(ContentType());
    _adsViewOffer->ChangeStateButton(_ads->CanShowAd(ContentType()) ? BankAdsOfferView::StateButton::watch
                                                                    : BankAdsOfferView::StateButton::take);
    KeepWhileOpen(_adsViewOffer->onClickHandler.On([this] { OnClickAdsOffer(); }));
}

void BaseBankWindowController::OnClickAdsOffer() { _ads->Take(ContentType()); }

// Steps the delay before each call and carries it on across the containers, so the cards form one
// wave. From 0 with a step of 0.1 they get 0.1, 0.2, 0.3.
template <class Play>
void BaseBankWindowController::ForEachCard(float delay, float step, Play play) const {
    for (const Ref<BankOfferContainer>& container : offerContainers)
        for (const Ref<BaseBankOfferView>& card : container->OfferList()) play(*card, delay += step);
}

void BaseBankWindowController::PlayAnimationOffers() {
    if (_adsViewOffer) {
        _adsViewOffer->PlayVisibleAnimation(0);
        _adsViewOffer->PlayBuyButtonVfx(0);
    }
    const bool hasAds = static_cast<bool>(_adsViewOffer);
    // With a step of 0.1 the free bonus card starts at 0 and the products at 0.2, 0.3 and on;
    // without it the products start at 0.1.
    ForEachCard(hasAds ? waitTimeStepOffers : 0, waitTimeStepOffers,
                [](BaseBankOfferView& card, float delay) { card.PlayVisibleAnimation(delay); });
    ForEachCard(hasAds ? waitTimeBuyButtonVfx : 0, waitTimeBuyButtonVfx,
                [](BaseBankOfferView& card, float delay) { card.PlayBuyButtonVfx(delay); });
    // Starting one step below zero gives the first product card a delay of 0. The free bonus card
    // takes no part.
    ForEachCard(-waitTimeBumpIcon, waitTimeBumpIcon,
                [](BaseBankOfferView& card, float delay) { card.PlayBumpIcon(delay); });
}

// ---- The hall

void MoreOffersPanelView::OnCreate() {
    Keep(_moreOffersButton->Clicked.On([this] { onClickButton.Fire(); }));
}

void MoreOffersPanelView::PlayVisibleAnimation(float delay) {
    Object().SetLocalScale({0, 0});
    ScaleTo(Object(), {_startScaleUp, _startScaleUp}, _startIncreaseTime)
        .Eased(_startIncreaseEaseType)
        .After(delay)
        .Play();
}

// `_person` is empty until this runs, so it must come before the opening and closing hooks.
void MainBankWindowController::Initialize() { _person.emplace(*_charactersPool, *_characterContainer); }

Task<> MainBankWindowController::BeforeOpenHookAsync() {
    return _person->LoadPersonage("accountant", "Tutorial", false);
}

void MainBankWindowController::BeforeOpenHook() {
    // The base hook already calls this class's `ShowPage`, so the speech and the offers panel are
    // set up by the time it returns.
    BaseBankWindowController::BeforeOpenHook();
    KeepWhileOpen(_moreOffersPanel->onClickButton.On([this] { OnClickMoreOffers(); }));
    PlayWindowSound(SFX::UI().Bank.BankOpen);
}

void MainBankWindowController::ShowPage() {
    BaseBankWindowController::ShowPage();
    _speech->Localize(ContentType() == PageContentType::coins ? "bank:speech:coins" : "bank:speech:bucks");
}

void MainBankWindowController::AfterCloseHook() {
    BaseBankWindowController::AfterCloseHook();
    Tasks().Start(_person->ReleaseCharacter());
}

void MainBankWindowController::PlayAnimationOffers() {
    BaseBankWindowController::PlayAnimationOffers();
    // The number of cards is final only after the containers were filled, so this is decided anew
    // on each rebuild.
    _moreOffersPanel->Object().SetActive(HasMoreOffers());
    _moreOffersPanel->PlayVisibleAnimation(_moreOffersWaitTimeToShow);
}

void MainBankWindowController::OnBuySuccess(const std::string& productId) {
    BaseBankWindowController::OnBuySuccess(productId);
    Say("bank:speech:thanks", "Happy");
}

void MainBankWindowController::OnBuyFail() { Say("bank:speech:next_time", "Normal"); }

void MainBankWindowController::Say(std::string_view key, std::string_view emotion) {
    _speech->Localize(key);
    _person->ShowAnimation(emotion);
    PunchScale(*_speech->Object().Parent(), {0.06f, 0.06f}, 0.4f, 5).Play();
}

// True when an offer of the page has no card here, be it for its look, the limit or an unusable
// template: 8 offers and 6 cards give true. `CardCount` leaves the free bonus out.
bool MainBankWindowController::HasMoreOffers() const {
    return _bankOffers->GetAvailableOffers(EnumText(ContentType())).size() > CardCount();
}

void MainBankWindowController::OnClickMoreOffers() {
    const auto params = std::make_shared<BankWindowParams>(ContentType());
    params->WindowBehaviourType = TypeOf<LeaveLowestWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{"Bank/ExtendedBankWindow", params});
}

// ---- The shelf

void ExtendedBankWindowController::FireClose() {
    // No current extra location is taken to mean the town.
    const bool isInTown = _extraLocations->GetCurrent() == nullptr;
    _signals->Fire(CloseWindowSignal{Object().Name(), false, true, isInTown});
}

}  // namespace Ombrel::Tuppet
