/*
 * Counts purchases of an unlimited offer and moves it along its chain.
 */
#include "state/engine/offers/unlimited_offer_private_scheme.h"

namespace Ombrel::Engine {

void UnlimitedOfferPrivateScheme::IncreaseBuy(int timeBuy, int count) {
    CountPurchase(OfferTypes::ActionOffer, timeBuy, count);
    // Two single purchases take the step from 0 to 2. `Update` cannot reset it, since the step is
    // not part of the run's data.
    AddTo(CurrentOfferReward, count);
}

Value UnlimitedOfferPrivateScheme::Serialize() const { return ToValue(*this); }

std::string UnlimitedOfferPrivateScheme::ToText() const {
    return Format(
        "[Id: {0}, State: {1}, Periodicity: {2} StartDate: {3}, EndDate: {4}, Duration: {5}, "
        "MaxPurchasesNumber: {6}, CurrentOfferReward: {7}, BuyCount: {8}]",
        Id, EnumText(State), Periodicity, StartDate.ToText(), EndDate.ToText(), Duration, MaxPurchasesNumber,
        CurrentOfferReward, BuyCount);
}

}  // namespace Ombrel::Engine
