/*
 * Finds unlimited offers by id or by the situation that sets them off, giving a pointer to the
 * offer or null.
 */
#include "balance/engine/offers/unlimited_offers_public_model.h"

namespace Ombrel::Engine {

const UnlimitedOfferPublicScheme* UnlimitedOffersPublicModel::GetEnabledOffer(std::string_view id) const {
    const Offer* offer = GetOffer(id);
    // An offer that exists but is not active looks the same to the caller as an unknown id.
    return offer && offer->IsActive ? offer : nullptr;
}

const UnlimitedOfferPublicScheme* UnlimitedOffersPublicModel::GetTriggerOffer(std::string_view triggerKey,
                                                                              int playerLevel) const {
    // When several offers match, the first in the order of the content wins.
    return Content().First([&](const Offer& offer) { return offer.IsTriggeredBy(triggerKey, playerLevel); });
}

bool UnlimitedOffersPublicModel::HasTriggerOffer(std::string_view triggerKey, int playerLevel) const {
    return GetTriggerOffer(triggerKey, playerLevel) != nullptr;
}

}  // namespace Ombrel::Engine
