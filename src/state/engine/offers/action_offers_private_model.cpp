/*
 * Adds and removes offer records, marking the whole set as one key.
 */
#include "state/engine/offers/action_offers_private_model.h"

namespace Ombrel::Engine {

ActionOffersPrivateModel::Offer ActionOffersPrivateModel::SetOrUpdateOffers(std::string_view offerId) {
    const Offer offer = Data().Offers.GetOrAdd(offerId);
    // An existing record may have been changed through its shared pointer, which marks nothing.
    SetKeyDirty(&Scheme::Offers);
    return offer;
}

void ActionOffersPrivateModel::RemoveOffer(std::string_view offerId) {
    if (Data().Offers.Remove(offerId)) SetKeyDirty(&Scheme::Offers);
}

}  // namespace Ombrel::Engine
