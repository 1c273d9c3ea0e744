/*
 * Takes a chain of gifts forward one step at a time. Take refuses a step that is not the next one,
 * and otherwise goes by its purchasing method to the store, an advert, the till or straight to
 * Give. Give sends the rewards and ends in Count, which saves the progress and fires StepTaken. A
 * store payment comes back later through Book, which counts the step but sends no rewards. The
 * saved CurrentOfferReward decides what is next, so it is checked again after an advert or a
 * payment.
 */
#include "offers/engine/unlimited/unlimited_offers_booking.h"

#include "balance/engine/offers/i_purchase_catalog.h"
#include "balance/engine/offers/offer_rewards.h"
#include "balance/engine/offers/unlimited_offers_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/reward_signal.h"
#include "economy/engine/stock/stock_services.h"
#include "kit/base/wiring/signal_bus.h"
#include "platform/engine/ads/i_ads_adapter.h"
#include "platform/engine/store/purchase_failure.h"
#include "state/engine/offers/purchase_private_model.h"
#include "state/engine/offers/unlimited_offers_private_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {

UnlimitedOffersBooking::Found UnlimitedOffersBooking::Find(std::string_view stepId) const {
    // A step is looked up by its id alone, which is also its product id in the store. The first
    // match wins, so ids must differ across the chains.
    for (const UnlimitedOfferPublicScheme* offer : _balance->GetAllOffers())
        for (int index = 0; index < std::ssize(offer->Steps); ++index)
            if (offer->Steps[index].Id == stepId) return {offer, &offer->Steps[index], index};
    return {};
}

bool UnlimitedOffersBooking::IsNext(const Found& found) const {
    const auto record = found.Offer ? _saved->GetOffer(found.Offer->Id) : nullptr;
    // Indexes count from 0: with CurrentOfferReward at 2 only the third step passes. A chain
    // without a record has no next step.
    return record && record->CurrentOfferReward == found.Index;
}

void UnlimitedOffersBooking::Take(const std::string& stepId, Places places) {
    using enum UnlimitedOfferPurchasingMethod;
    const Found found = Find(stepId);
    if (!IsNext(found)) return StepRefused.FireGuarded(stepId);

    switch (found.Reward->PurchasingMethod) {
        case RealPayment: return Buy(stepId);
        case WatchingAds: return WatchAdvert(stepId, std::move(places));
        case BuyForBucks: return PayBucks(*found.Reward, places);
        case GetItFree: return Give(stepId, places);
    }
}

void UnlimitedOffersBooking::Buy(const std::string& stepId) {
    if (_store->IsPurchaseInProgress()) {
        Log::Error("UnlimitedOffersWindow: Other purchase in progress");
        return StepRefused.FireGuarded(stepId);
    }
    _payment.Clear();
    // Listens before the purchase starts, so that an immediate failure is heard too.
    _payment += _store->OnFail.On([this, stepId](PurchaseErrorCode code, const std::string& productId) {
        if (productId != stepId) return;
        _payment.Clear();
        ShowPurchaseFailure(*_signals, code);
        StepRefused.FireGuarded(productId);
    });
    _store->Purchase(stepId);
}

void UnlimitedOffersBooking::WatchAdvert(const std::string& stepId, Places places) {
    if (_options.TryGet() && _options->BypassRewardedAD) return Give(stepId, places);

    const auto refuse = [this, stepId] {
        // After the reward the step is no longer the next one.
        if (IsNext(Find(stepId))) StepRefused.FireGuarded(stepId);
    };
    const auto give = [this, stepId, places = std::move(places)] { Give(stepId, places); };
    // A false result ends in the same refusal as the two callbacks.
    if (!_ads->ShowRewarded(Placement, give, refuse, refuse)) refuse();
}

void UnlimitedOffersBooking::PayBucks(const Step& step, const Places& places) {
    const int price = static_cast<int>(step.Price);
    // The price is taken first: if the till refuses, nothing is given and no event is sent.
    if (!_till->Take({{_stockService->GetHardId(), price}}, step.Id)) return StepRefused.FireGuarded(step.Id);
    Give(step.Id, places);
    _signals->FireGuarded(
        GameEventSignal(BaseGameEvents::PayForHard).Add(EventParams::ID, step.Id).Add(EventParams::Price, step.Price));
}

void UnlimitedOffersBooking::Give(const std::string& stepId, const Places& places) {
    const Found found = Find(stepId);
    // An advert may end after the chain has moved on. A second call for a step already given stops
    // here too, without a signal.
    if (!IsNext(found)) return;

    const std::vector<Vec2> from = places ? places() : std::vector<Vec2>();
    const ItemPairs items = _rewards->RewardItemsData(*found.Reward);
    // The icons start SecondsBetweenIcons apart, the third after twice that time. Items beyond the
    // given places start from a default Vec2.
    for (std::size_t i = 0; i < items.size(); ++i)
        _signals->Fire(
            RewardSignal(items[i], MechanicTag)
                .AddPosition(i < from.size() ? from[i] : Vec2(), SecondsBetweenIcons * static_cast<float>(i)));
    Count(found);
}

void UnlimitedOffersBooking::GiveWhatIsPaid(const UnlimitedOfferPublicScheme& offer) {
    const auto isFree = [](const Step& step) {
        return step.PurchasingMethod == UnlimitedOfferPurchasingMethod::GetItFree;
    };
    const auto record = _saved->GetOffer(offer.Id);
    // Gifts ahead of the first price were not paid for, so they are left for the player to take.
    const auto firstPrice = std::ranges::find_if_not(offer.Steps, isFree) - offer.Steps.begin();
    ItemPairs gifts;
    // The record is read anew each round, as Count moves it on. With free, paid, free, free, paid
    // and index 2 next, `firstPrice` is 1: steps 2 and 3 are given, and step 4 ends the loop
    // because it has a price.
    for (int next; (next = record->CurrentOfferReward) < std::ssize(offer.Steps);) {
        const Step& step = offer.Steps[next];
        if (next < firstPrice || !isFree(step)) break;
        const ItemPairs items = _rewards->RewardItemsData(step);
        gifts.insert(gifts.end(), items.begin(), items.end());
        Count({&offer, &step, next});
    }
    // One signal carries the gifts of all the steps together.
    if (!gifts.empty()) _signals->Fire(RewardSignal(std::move(gifts), MechanicTag).SetMaterialTitle({offer.Title}));
}

void UnlimitedOffersBooking::Book(const IPurchaseProduct& product) {
    const Found found = Find(product.ProductID());
    // Products that are no step of a chain are left alone.
    if (!found.Offer) return;
    _payment.Clear();
    // The chain may have ended, or begun anew, since the player paid.
    if (IsNext(found)) Count(found);
}

void UnlimitedOffersBooking::Count(const Found& found) {
    const auto record = _saved->GetOffer(found.Offer->Id);
    // Sent before the purchase is saved, so Index is the count without this step.
    _signals->FireGuarded(AnalyticsCustomEventSignal("Unlim_Offer_Reward")
                              .Add("Event_name", found.Offer->Id)
                              .Add("Index", record->BuyCount));
    _purchases->SavePurchasedOffer(record);
    _saved->SaveChanges();
    // Comes last, so that listeners find the progress already saved.
    StepTaken.FireGuarded(found.Offer->Id, found.Reward->Id);
}

}  // namespace Ombrel::Engine
