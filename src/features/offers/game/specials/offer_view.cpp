/*
 * Draws one offer as a card: its goods, discount, remaining purchases and one of two buy buttons.
 * `OfferView::Init` decides between sold and available, then `Setup` fills the card and `ShowLook`
 * puts in a look, whose slots show the goods. The look is measured and scaled to its container. An
 * exception on the way turns the card into a sold one, so the error does not reach the caller.
 */
#include "features/offers/game/specials/offer_view.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/engine/offers/offer_rewards.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "core/game/sprite_name_helper.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "platform/engine/store/purchase_button_component.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "units/game/unit_service.h"

namespace Ombrel::Tuppet {

COMPONENT(ActionItemSlot)
COMPONENT(ActionLookController)
COMPONENT(OfferView)

// ---- The goods

void ActionItemSlot::Init(const std::string& itemId, int amount, const ActionOfferPublicScheme& offer,
                          std::string_view itemType) {
    SetupMaterial(itemId, itemType);
    // The offer's own pictures for the two currencies replace what `SetupMaterial` has just set,
    // so these lines must follow it.
    if (itemId == CurrencyName::Soft) SetPicture(offer.CoinsIconPath, itemType);
    if (itemId == CurrencyName::Hard) SetPicture(offer.BucksIconPath, itemType);
    SetupCountWithX(amount);
}

void ActionItemSlot::FadeIn() {
    _group->SetAlpha(0);
    FadeTo(*_group, 1, 0.5f).Play();
}

void ActionLookController::Init(const ActionOfferPublicScheme& offer) {
    const ItemPairs goods = _rewards->RewardItemsData(offer);
    if (goods.empty()) return Log::Error("Reward template for the action {0} is not defined", offer.Id);
    // The counts must be equal, because the loop below indexes `_slots` by the goods without a
    // check of its own.
    if (goods.size() != _slots.size()) {
        Object().SetActive(false);
        return Log::Error("The number of slots does not match the number of items set in the admin panel");
    }

    for (std::size_t index = 0; const auto& [id, amount] : goods)
        _slots[index++]->Init(id, amount, offer, _units->IsUnitExists(id) ? "units" : "items");
}

void ActionLookController::FadeIn() {
    for (const Ref<ActionItemSlot>& slot : _slots) slot->FadeIn();
}

// Measures a box centred on the look's origin, so the farther side counts twice. Slots 80 wide at
// -100 and 150 reach 140 and 190, which gives a width of 380. Without slots the size is zero.
Vec2 ActionLookController::TargetSize() const {
    Vec2 half;
    for (const Ref<ActionItemSlot>& slot : _slots) {
        const Vec2 place = slot->Object().LocalPosition(), size = slot->Object().Get<CanvasRect>()->Size();
        half.X = std::max(half.X, std::abs(place.X) + size.X / 2);
        half.Y = std::max(half.Y, std::abs(place.Y) + size.Y / 2);
    }
    return half * 2;
}

// ---- The card

void OfferView::Init(const Params& params) {
    const auto record = _records->GetOffer(params.Offer->Id);
    // With no record nothing has been bought: 3 allowed and 1 bought leave 2. A count above the
    // limit gives a negative number, which also means sold.
    const int left = params.Offer->PurchasesNumber - (record ? record->BuyCount : 0);
    ShowAs(left <= 0);
    if (left <= 0) return;
    try {
        Setup(params, left);
    } catch (...) {
        // `Setup` may have stopped halfway, so every part is switched again and no buy button
        // stays on a half-filled card.
        ShowAs(true);
        Log::Exception("A card of an offer failed", std::current_exception());
    }
}

// For an available card this switches on both buttons and the badge; `Setup` then switches off
// what the offer does not use.
void OfferView::ShowAs(bool isSold) {
    _soldImage->SetActive(isSold);
    _lookContainer->SetActive(!isSold);
    _discountBadge->SetActive(!isSold);
    _availableText->Object().SetActive(!isSold);
    _purchaseButton->Object().SetActive(!isSold);
    _bucksButton->Object().SetActive(!isSold);
}

void OfferView::Setup(const Params& params, int left) {
    const ActionOfferPublicScheme& offer = *params.Offer;
    _discountBadge->SetActive(offer.Discount > 0);
    // The cast cuts off the fraction: 33.9 is shown as 33.
    _discountText->Localize("offer:discount", {std::to_string(static_cast<int>(offer.Discount))});
    _availableText->Localize("available", {std::to_string(left), std::to_string(offer.PurchasesNumber)});

    const bool isForBucks = offer.PurchsingMethod == ActionOfferPurchasingMethod::BuyForBucks;
    _bucksButton->Object().SetActive(isForBucks);
    _purchaseButton->Object().SetActive(!isForBucks);
    if (isForBucks) {
        // The callback is copied into the listener, but the offer is held by reference and so must
        // outlive the button's listener.
        _bucksButton->ShowPrice(Bought::Shown(offer.Id), {CurrencyName::Hard, static_cast<int>(offer.Price)},
                                [&offer, buy = params.BuyForHardButtonCallback] { buy(offer); });
    } else {
        _purchaseButton->Init(offer.Id);
        _purchaseButton->Object().Get<Button>()->SetOnlyListener(
            [&offer, buy = params.BuyButtonCallback] { buy(offer); });
    }
    ShowLook(offer);
}

void OfferView::ShowLook(const ActionOfferPublicScheme& offer) {
    // Asked before the children are destroyed. Only the first look fades in; a refreshed card
    // swaps its look without fading.
    const bool wasEmpty = _lookContainer->Children().empty();
    _lookContainer->DestroyChildren();
    SceneObject* view = _templates->Instantiate(offer.Look, *_lookContainer);
    auto* look = view ? view->Get<ActionLookController>() : nullptr;
    // `Init` catches this and shows the card as sold.
    if (!look) throw std::runtime_error(Format("\"{0}\" is no look of an offer", offer.Look));
    look->Init(offer);
    if (wasEmpty) look->FadeIn();

    const Vec2 size = look->TargetSize(), room = _lookContainer->Get<CanvasRect>()->Size();
    // The tighter direction decides. A look of 380 by 200 in a room of 190 by 200 gives 2 and is
    // halved; one of 95 by 50 gives 0.5 and is doubled.
    const float excess = std::max(size.X / room.X, size.Y / room.Y);
    // A look of zero size keeps its scale, which avoids a division by zero.
    if (excess > 0) view->SetLocalScale({1 / excess, 1 / excess});
}

}  // namespace Ombrel::Tuppet
