#include "offers/engine/specials/action_offers_booking.h"

#include "balance/engine/offers/action_offers_public_model.h"
#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/offer_rewards.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/actions_manager.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "state/engine/offers/purchase_private_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {
namespace {

/// A broken price is cut off, as on the button.
int PriceOf(const ActionOfferPublicScheme& offer) { return static_cast<int>(offer.Price); }

}  // namespace

void ActionOffersBooking::Book(const IPurchaseProduct& product) {
    const ActionOfferPublicScheme* offer = _offers->GetOffer(product.ProductID());
    if (!offer) return;
    Count(offer->Id);
    OnBought(*offer);
}

bool ActionOffersBooking::BuyForBucks(const ActionOfferPublicScheme& offer) {
    if (!_till->Take({{_stockService->GetHardId(), std::max(PriceOf(offer), 0)}}, offer.Id)) return false;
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
    GrantRedeemReward(*action);
    _manager->TryHandlePurchasedAction(*action);
}

void ActionOffersBooking::GrantRedeemReward(const ActionPublicScheme& action) {
    if (!action.RedeemReward || !IsSoldOut(action)) return;
    const auto record = _records->GetOffer(action.RedeemReward->Id);
    if (!record || record->BuyCount == 0) BuyForBucks(*action.RedeemReward);
}

void ActionOffersBooking::Prepare(const ActionPublicScheme& action) {
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) {
        _rewards->TrySetItemsRewardData(offer);
        if (!_records->GetOffer(offer.Id)) _records->SetOrUpdateOffers(offer.Id);
    }
    if (action.RedeemReward) _rewards->TrySetItemsRewardData(*action.RedeemReward);
}

void ActionOffersBooking::Reset(const ActionPublicScheme& action) {
    const auto reset = [this](const std::string& offerId) {
        _purchases->ResetPurchasedOffer(offerId);
        _records->RemoveOffer(offerId);
    };
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) reset(offer.Id);
    if (action.RedeemReward) reset(action.RedeemReward->Id);
}

bool ActionOffersBooking::IsSoldOut(const ActionPublicScheme& action) const {
    int bought = 0, limit = 0;
    for (const ActionOfferPublicScheme& offer : action.ActionOffers) {
        const auto record = _records->GetOffer(offer.Id);
        if (!record) return false;
        bought += record->BuyCount;
        limit += offer.PurchasesNumber;
    }
    return bought >= (action.OverallBuyCount >= 1 ? action.OverallBuyCount : limit);
}

}  // namespace Ombrel::Engine
