/*
 * Keeps the observed unlimited offers and the start of each one's last triggered run. The starts
 * lie in a map of their own, so they outlive the removal of an offer's record. Records mark
 * nothing themselves, so the methods here call `SaveChanges` after changing them.
 */
#include "state/engine/offers/unlimited_offers_private_model.h"

namespace Ombrel::Engine {

UnlimitedOffersPrivateModel::Offer UnlimitedOffersPrivateModel::SetOrUpdateObservableOffers(
    std::string_view offerId, const UnlimitedOfferPrivateScheme::Data& run) {
    const Offer offer = Data().UnlimitedOffers.GetOrAdd(offerId);
    // Replaces only the run's fields; the id, the purchase count and the step lie outside them.
    offer->Update(run);
    SaveChanges();
    return offer;
}

UnlimitedOffersPrivateModel::Offer UnlimitedOffersPrivateModel::SetTriggerOffer(
    std::string_view offerId, const UnlimitedOfferPrivateScheme::Data& run) {
    Data().TriggerUnlimitedOffersMap.Set(offerId, ClampToInt(run.StartDate.UnixSeconds()));
    SetKeyDirty(&Scheme::TriggerUnlimitedOffersMap);
    return SetOrUpdateObservableOffers(offerId, run);
}

SavedMoment UnlimitedOffersPrivateModel::GetLastTriggerOfferStart(std::string_view offerId) const {
    return Data().TriggerUnlimitedOffersMap.GetOr(offerId);
}

void UnlimitedOffersPrivateModel::UpdateOfferState(UnlimitedOfferPrivateScheme& offer,
                                                   ActiveUnlimitedOfferStates state) {
    offer.State = state;
    SaveChanges();
}

void UnlimitedOffersPrivateModel::RemoveOffer(std::string_view offerId) {
    if (Data().UnlimitedOffers.Remove(offerId)) SaveChanges();
}

void UnlimitedOffersPrivateModel::TryRemoveCompletedOffers(DateTime now,
                                                           const std::function<bool(std::string_view id)>& isNeeded) {
    // The loop runs over a separate vector of pointers, so removing from the map does not disturb
    // it.
    for (const Offer& offer : GetOffers()) {
        // A run that starts at second 1000 with a duration of 60 has run out from 1060 on.
        const bool hasRunOut = offer->StartDate + std::chrono::seconds(offer->Duration) <= now;
        if (offer->Periodicity <= 0 && hasRunOut && !isNeeded(offer->Id)) Data().UnlimitedOffers.Remove(offer->Id);
    }
    SaveChanges();
}

}  // namespace Ombrel::Engine
