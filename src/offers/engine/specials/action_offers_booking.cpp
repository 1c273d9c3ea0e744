/*
 * Counts purchases of action offers and hands out what follows from them. Money purchases enter
 * through Book and hard currency ones through BuyForBucks; both count first and then go through
 * OnBought, which may grant the redeem reward and lets the actions manager put a bought-out action
 * away. Each offer needs a record before IsSoldOut can become true, which is why Prepare comes
 * first.
 */
#include "offers/engine/specials/action_offers_booking.h"

#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/offer_rewards.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_rules.h"
#include "offers/engine/specials/actions_manager.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/actions_private_model.h"
#include "state/engine/offers/purchase_private_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {
namespace {

/// A broken price is cut off, as on the button.
int PriceOf(const ActionOfferPublicScheme& offer) { return static_cast<int>(offer.Price); }

}  // namespace

void ActionOffersBooking::Book(const IPurchaseProduct& product) {
    const ActionOfferPublicScheme* offer = _offers->GetOffer(product.ProductID());
    if (!offer || IsOfEarlierRun(*offer, product.SoldAt())) return;
    Count(offer->Id);
    OnBought(*offer);
}

bool ActionOffersBooking::IsOfEarlierRun(const ActionOfferPublicScheme& offer, int soldAt) const {
    const ActionPublicScheme* action = _actions->GetAction(offer);
    const auto run = action && !action->RedeemReward ? _runs->GetAction(action->Id) : nullptr;
    // If the saved run starts at 1000, a sale at 900 belongs to an earlier one. A sale time of 0
    // is never taken as earlier, so such a purchase is counted.
    return run && run->Periodicity > 0 && soldAt > 0 && soldAt < run->StartDate.UnixSeconds();
}

bool ActionOffersBooking::BuyForBucks(const ActionOfferPublicScheme& offer) {
    if (!_till->Take({{_stockService->GetHardId(), std::max(PriceOf(offer), 0)}}, offer.Id)) return false;
    // Counted before the signals go out, so their handlers already find the purchase in the
    // records.
    Count(offer.Id);

    _signals->FireGuarded(GameEventSignal(BaseGameEvents::PayForHard)
                              .Add(EventParams::ID, offer.Id)
                              .Add(EventParams::Price, offer.Price));
    _signals->Fire(RewardSignal(_rewards->RewardItemsData(offer), MechanicTag).SetChest({}));
    OnBought(offer);
    return true;
}

void ActionOffersBooking::Count(const std::string& offerId) {
    _purchases->SavePurchasedOffer(_records->SetOrUpdateOffers(offerId));
}

void ActionOffersBooking::OnBought(const ActionOfferPublicScheme& offer) {
    const ActionPublicScheme* action = _actions->GetAction(offer);
    if (!action) return;
    // The gift has to come first: for a pending run TryHandlePurchasedAction resets the counts
    // that IsSoldOut relies on.
    GrantRedeemReward(*action);
    _manager->TryHandlePurchasedAction(*action);
}

void ActionOffersBooking::GrantRedeemReward(const ActionPublicScheme& action) {
    if (!action.RedeemReward || !IsSoldOut(action)) return;
    const auto record = _records->GetOffer(action.RedeemReward->Id);
    // BuyForBucks can lead back here through OnBought. The purchase it has counted by then stops a
    // second grant.
    if (!record || record->BuyCount == 0) BuyForBucks(*action.RedeemReward);
}

void ActionOffersBooking::Prepare(const ActionPublicScheme& action) {
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) {
        _rewards->TrySetItemsRewardData(offer);
        // Offers that already have a record are skipped, so preparing again leaves their buy
        // counts alone.
        if (!_records->GetOffer(offer.Id)) _records->SetOrUpdateOffers(offer.Id);
    }
    if (action.RedeemReward) _rewards->TrySetItemsRewardData(*action.RedeemReward);
}

void ActionOffersBooking::Reset(const ActionPublicScheme& action) {
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) Reset(offer.Id);
    if (action.RedeemReward) Reset(action.RedeemReward->Id);
}

void ActionOffersBooking::Reset(const std::string& offerId) {
    _purchases->ResetPurchasedOffer(offerId);
    _records->RemoveOffer(offerId);
}

void ActionOffersBooking::ForgetEarlierRuns(const ActionPublicScheme& action, const ActionRun& saved) {
    if (saved.Periodicity <= 0 || action.RedeemReward) return;
    const SavedMoment start(CurrentOrNextStart(saved, _time->CurrentDateTime()));
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) {
        const auto record = _records->GetOffer(offer.Id);
        if (!record || record->BuyCount == 0 || record->LastBuyTime.IsSince(start.Seconds(), _time->CurrentTime()))
            continue;
        Reset(offer.Id);
        // The record is put back at once, because a single offer without one keeps IsSoldOut false
        // for the whole action.
        _records->SetOrUpdateOffers(offer.Id);
    }
}

bool ActionOffersBooking::IsSoldOut(const ActionPublicScheme& action) const {
    int bought = 0, limit = 0;
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) {
        const auto record = _records->GetOffer(offer.Id);
        if (!record) return false;
        bought += record->BuyCount;
        limit += offer.PurchasesNumber;
    }
    // An OverallBuyCount of 1 or more replaces the sum of the limits. With two offers of limit 3
    // each, six purchases sell the action out, but with an OverallBuyCount of 2 any two do.
    return bought >= (action.OverallBuyCount >= 1 ? action.OverallBuyCount : limit);
}

}  // namespace Ombrel::Engine
