/*
 * Fills the window of a special offer from its scheme: title, timer, character, cards and a bar
 * that counts purchases towards a reward for buying everything. The parameters are stored first,
 * and each later step reads them from there. The cards' buy callbacks pass through this window,
 * which moves the bar and then hands the purchase on to the owner.
 */
#include "features/offers/game/specials/action_info_window_controller.h"

#include "balance/engine/offers/action_public_scheme.h"
#include "balance/engine/offers/offer_rewards.h"
#include "core/engine/time/time_convert_util.h"
#include "features/event_windows/game/reward_tips.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/game/characters/dialog_character.h"

namespace Ombrel::Tuppet {
namespace {

// With more cards than this the character gives up its place to them.
constexpr std::size_t MostCardsBesideCharacter = 2;

}  // namespace

COMPONENT(ActionLayoutController)
COMPONENT(ActionInfoWindowController)

void ActionLayoutController::InitOffers(const std::vector<OfferView::Params>& params) {
    Object().SetActive(true);
    // Stops at the shorter of the two lists, so neither is read past its end.
    for (std::size_t index = 0; index < std::min(Size(), params.size()); ++index) _offers[index]->Init(params[index]);
}

void ActionInfoWindowController::Init(Params params) {
    _params = std::move(params);
    _title->Localize(_params.Scheme->Title.empty() ? "actions:ttl:Special_Offer" : _params.Scheme->Title);
    _tripleOffer->SetActive(_params.Scheme->RedeemReward.has_value());
    _tripleOfferButton->SetOnlyListener([this] { ShowRedeemReward(); });
    _rewardTip->Object().SetActive(false);
    // No purchase is pending yet, so the bar shows just what the records hold.
    SetTripleOfferBar(0);
    StartTimer();
    ShowCharacter();
    SetupCards();
}

void ActionInfoWindowController::StartTimer() {
    const ActionPrivateScheme& run = *_params.Action;
    _timer.Start(
        static_cast<int>(run.StartDate.UnixSeconds()), run.Duration,
        [this](int left) { _timerText->SetText(_timeConvert->SecondsToStringLocalized(left, true)); },
        [this](float progress) { _timerBar->SetShare(1 - progress); }, nullptr);
}

void ActionInfoWindowController::ShowCharacter() {
    // A template may come without a place for a character.
    if (!_characterContainer) return;
    // Removes the character of an earlier Init() before deciding whether this one has any.
    _characterParent->DestroyChildren();
    const std::string& id = _params.Scheme->Character;
    const bool hasRoom = _params.Scheme->ActionOffers.size() <= MostCardsBesideCharacter;
    _characterContainer->SetActive(hasRoom && !id.empty());
    if (!_characterContainer->IsActive()) return;

    SceneObject* view = _templates->Instantiate("DialogCharacters/" + id, *_characterParent);
    // A view that is missing, or has no DialogCharacter, just goes without the animation.
    if (auto* character = view ? view->Get<DialogCharacter>() : nullptr) character->PlayAnimation("Happy");
}

// ---- The cards

void ActionInfoWindowController::SetupCards() {
    const auto& offers = _params.Scheme->ActionOffers;
    // All are hidden first, since InitOffers() shows only the layout it is called on and an
    // earlier one could stay visible.
    for (const auto& layout : _layouts) layout->Object().SetActive(false);
    // The size must match exactly. Three offers don't go into a layout for four, and with no match
    // the window logs an error and shows no cards.
    const auto layout = std::ranges::find(_layouts, offers.size(), [](const auto& each) { return each->Size(); });
    if (layout == _layouts.end())
        return Log::Error("{0} doesn't contain a layout for {1} offers", _params.Scheme->WindowPath, offers.size());

    // The bar moves at the tap, before the outcome is known.
    const auto movingTheBar = [this](const OfferView::BuyCallback& buy) {
        // The purchase callback is copied into the new one, as the cards call it long after this
        // method has returned.
        return [this, buy](const ActionOfferPublicScheme& offer) {
            SetTripleOfferBar(1);
            buy(offer);
        };
    };
    std::vector<OfferView::Params> cards;
    // Each card gets a pointer to the offer in the scheme, not a copy of it.
    for (const ActionOfferPublicScheme& offer : offers)
        cards.push_back({&offer, movingTheBar(_params.OnBuyClick), movingTheBar(_params.OnBuyForHardClick)});
    (*layout)->InitOffers(cards);
}

// ---- The reward for buying all

void ActionInfoWindowController::SetTripleOfferBar(int offset) {
    if (!_params.Scheme->RedeemReward) return;
    // The offset stands for a purchase that the records don't have yet. With three offers of one
    // purchase each and one of them bought, the bar is at 1/3, and a tap on another moves it to
    // 2/3.
    int bought = offset, limit = 0;
    for (const ActionOfferPublicScheme& offer : _params.Scheme->ActionOffers) {
        const auto record = _records->GetOffer(offer.Id);
        // An offer without a record counts as never bought.
        bought += record ? record->BuyCount : 0;
        limit += offer.PurchasesNumber;
    }
    // Limits that add up to zero would otherwise mean a division by zero.
    const float share = limit > 0 ? static_cast<float>(bought) / static_cast<float>(limit) : 0;
    TweenOf(*_tripleOfferBar, &ProgressBar::Share, &ProgressBar::SetShare, share, 0.5f).Play();
}

void ActionInfoWindowController::ShowRedeemReward() {
    const ItemPairs items = _rewards->RewardItemsData(*_params.Scheme->RedeemReward);
    if (!items.empty()) _rewardTip->Show(items, _tripleOfferButton->Object().WorldPosition());
}

}  // namespace Ombrel::Tuppet
