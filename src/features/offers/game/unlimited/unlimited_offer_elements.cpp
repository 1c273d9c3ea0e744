/*
 * Shows one step of a gift chain and plays it from greyed preview through unlocking to its escape.
 * `UpdateContent` is the way in: it compares the new parameters with the stored ones, rebuilds the
 * card for another step, and otherwise lets just a change of state through. A tap switches the
 * button off and hands the step's id to `OnClick`; `AllowClick` gives the button back if nothing
 * came of it. The window drives the entrance and escape, and the subclasses add arrows or a size
 * that depends on distance.
 */
#include "features/offers/game/unlimited/unlimited_offer_elements.h"

#include "core/engine/utility/number_helpers.h"
#include "features/offers/game/specials/offer_view.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "platform/engine/store/purchase_button_component.h"
#include "ui/components/engine/buttons/disabled_button_component.h"

namespace Ombrel::Tuppet {
namespace {

using enum UnlimitedOfferPurchasingMethod;

constexpr float CardSeconds = 0.65f;

}  // namespace

COMPONENT(UnlimitedOfferScrollElement)
COMPONENT(Arrow)
COMPONENT(MiniUnlimitedOfferElement)
COMPONENT(MicroUnlimitedOfferElement)

// ---- Every card

const std::string& BaseUnlimitedOfferElement::Id() const {
    // The result is a reference, so the empty answer has to outlive the call.
    static const std::string None;
    return _params ? _params->Step->Id : None;
}

void BaseUnlimitedOfferElement::UpdateContent(const Params& params) {
    // These three compare with the old parameters, so they come before the assignment. A preview
    // of the same step that is now shown gives `wasPreview` true and `isSameState` false: the card
    // keeps its look and just plays the unlock. The old `Step` pointer is read here too, so its
    // scheme must still exist.
    const bool isSameStep = _params && Id() == params.Step->Id;
    const bool wasPreview = isSameStep && !IsShown();
    const bool isSameState = isSameStep && _params->ShowState == params.ShowState;
    _params = params;
    if (!isSameStep) {
        Object().SetName(Id());
        SetupCard();
        SetupButton();
        ShowLook();
    }
    // Also a card that has shown this step when the window was open before.
    if (params.ShouldAppear) _appearContainer->SetLocalScale({});
    // Another step counts as another state, so the state is set up again after `SetupCard` has
    // reset the lock.
    if (!isSameState) SetupState(wasPreview);
}

void BaseUnlimitedOfferElement::SetupCard() {
    // Remembered before any rise. Read later, it could be the raised place, and the lock would
    // climb with each reuse.
    if (_lockPlace == Vec2()) _lockPlace = _buttonLock->Object().LocalPosition();
    // Both are stopped before the lock is put back, or the unlock of the former step would go on
    // to lift and hide it.
    _unlocking.Clear();
    _raising.Kill();
    _buttonLock->SetAlpha(1);
    _buttonLock->Object().SetLocalPosition(_lockPlace);
    _buttonLock->Object().SetActive(true);
    _goldenBackground->SetAlpha(1);
    _goldenBackground->Object().SetActive(false);
    // An escape leaves the container at zero size, so a reused card would stay invisible.
    // `UpdateContent` shrinks it again afterwards if the card has yet to appear.
    _appearContainer->SetLocalScale({1, 1});
}

void BaseUnlimitedOfferElement::SetupButton() {
    const UnlimitedOfferRewardsPublicScheme& step = *_params->Step;
    contentPurchase->SetActive(step.PurchasingMethod == RealPayment);
    contentAds->SetActive(step.PurchasingMethod == WatchingAds);
    contentBucks->SetActive(step.PurchasingMethod == BuyForBucks);
    contentFree->SetActive(step.PurchasingMethod == GetItFree);
    if (step.PurchasingMethod == RealPayment) offerPurchaseComponent->Init(step.Id);
    const int price = static_cast<int>(step.Price);
    hardPrice->SetText(ConvertToCashForm(price));
    offerPurchaseButton->SetDeed(step.PurchasingMethod != GetItFree);
    // For bucks the button gets the real price, say 250; for the other ways to pay it gets 0.
    offerPurchaseButton->SetPrice({step.Id, step.PurchasingMethod == BuyForBucks ? price : 0});

    offerPurchaseButton->SetOnlyListener([this] {
        // Switched off before the call, so that a second tap cannot take the step again, and so
        // that a refusal arriving within the call is not overwritten.
        offerPurchaseButton->SetInteractable(false);
        _params->OnClick(Id());
    });
}

void BaseUnlimitedOfferElement::AllowClick() {
    // A preview stays locked even if a refusal names it.
    if (IsShown()) offerPurchaseButton->SetInteractable(true);
}

void BaseUnlimitedOfferElement::ShowLook() {
    // A step is drawn under its own id, as an offer of an action is, so the same looks serve both.
    const UnlimitedOfferRewardsPublicScheme& step = *_params->Step;
    ActionOfferPublicScheme offer;
    offer.Id = step.Id;
    offer.CoinsIconPath = step.CoinsIconPath;
    offer.BucksIconPath = step.BucksIconPath;
    for (const auto& [id, amount] : step.RewardItemsData) offer.RewardItemsData.push_back({id, amount});

    // Asked before the old look is destroyed, since just the first look in an empty container
    // fades in.
    const bool wasEmpty = offerLookContainer->Children().empty();
    offerLookContainer->DestroyChildren();
    SceneObject* view = _templates->Instantiate(step.Look, *offerLookContainer);
    auto* look = view ? view->Get<ActionLookController>() : nullptr;
    if (!look) return Log::Error("\"{0}\" is no look of an offer", step.Look);
    look->Init(offer);
    if (wasEmpty) look->FadeIn();

    // The tighter side sets one scale for both, so proportions hold. A look of 300 x 100 in a room
    // of 200 x 200 gives 1.5 and shrinks to 2/3; one of 100 x 50 gives 0.5 and doubles. A look
    // without size keeps its scale, which avoids a division by zero.
    const Vec2 size = look->TargetSize(), room = offerLookContainer->Get<CanvasRect>()->Size();
    const float excess = std::max(size.X / room.X, size.Y / room.Y);
    if (excess > 0) view->SetLocalScale({1 / excess, 1 / excess});
}

std::vector<Vec2> BaseUnlimitedOfferElement::ItemPlaces() const {
    std::vector<Vec2> places;
    for (const SceneObject* look : offerLookContainer->Children())
        for (const SceneObject* slot : look->Children()) places.push_back(slot->WorldPosition());
    return places;
}

void BaseUnlimitedOfferElement::SetupState(bool wasPreview) {
    if (!IsShown()) {
        offerDisabledButtonComponent->SetEnabled(true);
        return;
    }
    SetShowState(wasPreview);
    // Else it becomes usable as its padlock rises.
    if (!wasPreview) offerPurchaseButton->SetInteractable(true);
}

void BaseUnlimitedOfferElement::SetShowState(bool wasPreview) { _unlocking.Start(PlayUnlock(wasPreview)); }

void BaseUnlimitedOfferElement::Unlock() {
    offerDisabledButtonComponent->SetEnabled(false);
    _goldenBackground->Object().SetActive(true);
    _buttonLock->Object().SetActive(false);
}

// From a preview, the lock shakes, starts to rise at 0.4 s, the grey goes at 0.8 s and `Unlock`
// follows at 1 s, when the lock has long faded. Otherwise the grey goes at once and `Unlock` comes
// after 0.2 s.
Task<> BaseUnlimitedOfferElement::PlayUnlock(bool wasPreview) {
    if (wasPreview) {
        SceneObject& lock = _buttonLock->Object();
        PunchScale(lock, {0.2f, 0.2f}, 0.4f, 5).Play();
        PunchRotation(lock, -15, 1, 5).Play();
        co_await Delay(0.4f);
        RaiseLock(0.3f);
    }
    offerDisabledButtonComponent->SetEnabled(false);
    if (wasPreview) co_await Delay(0.4f);
    PunchScale(Object(), {0.05f, 0.05f}, 0.5f, 6).Play();
    co_await Delay(0.2f);
    Unlock();
}

void BaseUnlimitedOfferElement::RaiseLock(float fadeSeconds) {
    // The goal is counted from the remembered place, not the present one, so a repeated rise ends
    // at the same height. The tween is kept for `SetupCard` to kill.
    _raising = Tween::Sequence()
                   .Then(MoveYTo(_buttonLock->Object(), _lockPlace.Y + 40, CardSeconds))
                   .With(FadeTo(*_buttonLock, 0, fadeSeconds))
                   .Play();
}

Task<> BaseUnlimitedOfferElement::InAnimation() {
    // Made transparent before it is activated, or the gold would flash up in full.
    _goldenBackground->SetAlpha(0);
    _goldenBackground->Object().SetActive(true);
    co_await FadeTo(*_goldenBackground, 1, CardSeconds).Play();
}

Task<> BaseUnlimitedOfferElement::EscapeAnimation() {
    // Escape and entrance scale the inner container, while the unlock punches the card itself, so
    // the two do not fight over one scale.
    co_await ScaleTo(*_appearContainer, {}, CardSeconds).Eased(Ease::InBack).Play();
}

void BaseUnlimitedOfferElement::Appear() {
    _appearContainer->SetLocalScale({});
    ScaleTo(*_appearContainer, {1, 1}, CardSeconds).Eased(Ease::OutBack).Play();
}

// ---- In the long row

void UnlimitedOfferScrollElement::SetupCard() {
    BaseUnlimitedOfferElement::SetupCard();
    _arrow->SetActive(!CustomParams().IsLast);
}

Task<> UnlimitedOfferScrollElement::InAnimation() {
    // The lock fades over the same time as the gold comes in, and nobody waits for it separately.
    RaiseLock(CardSeconds);
    return BaseUnlimitedOfferElement::InAnimation();
}

Task<> UnlimitedOfferScrollElement::EscapeAnimation() {
    _arrow->SetActive(false);
    return BaseUnlimitedOfferElement::EscapeAnimation();
}

void UnlimitedOfferScrollElement::SetDistance(float distance) {
    constexpr float Near = 500;
    // Full size up to 500 from the middle, then falling with the square of the distance: 1000
    // gives 0.25. At 500 both branches give 1, so nothing jumps, and the division never meets
    // zero.
    const float factor = std::abs(distance) < Near ? 1 : Near * Near / (distance * distance);
    _sizeContainer->SetLocalScale({factor, factor});
    _canvasGroup->SetAlpha(factor);
}

// ---- On the board

void MiniUnlimitedOfferElement::ChangeArrow(Vec2 direction) {
    for (const Ref<Arrow>& arrow : _arrows) {
        // Compared exactly, so an arrow's recorded direction must equal one that the window
        // passes.
        const bool points = arrow->Direction == direction;
        arrow->Default->SetActive(points && !IsShown());
        arrow->Activated->SetActive(points && IsShown());
    }
}

void MiniUnlimitedOfferElement::SetArrowVisibility(bool isVisible) {
    FadeTo(*_arrowsGroup, isVisible ? 1 : 0, isVisible ? CardSeconds : CardSeconds / 2).Play();
}

// ---- In the short row

void MicroUnlimitedOfferElement::SetArrows(bool areShown) {
    for (const Ref<SceneObject>& arrow : _arrows) arrow->SetActive(areShown);
}

}  // namespace Ombrel::Tuppet
