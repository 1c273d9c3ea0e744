#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/offer_records.h"
#include "state/engine/offers/purchase_scheme.h"

namespace Ombrel::Engine {

struct ActionOffersPrivateScheme {
    OfferRecords<ActionOfferPrivateScheme> Offers;
};
RECORD(ActionOffersPrivateScheme, Offers)

/// How often each offer of the observed actions was bought. A purchase is counted by
/// `PurchasePrivateModel::SavePurchasedOffer`, and then marked here by `SetOrUpdateOffers`.
class ActionOffersPrivateModel : public BaseRuntimeModel<ActionOffersPrivateScheme> {
public:
    using Offer = std::shared_ptr<ActionOfferPrivateScheme>;

    std::string_view DataName() const override { return "actionOffers"; }

    /// Null when there is none.
    Offer GetOffer(std::string_view id) const { return Data().Offers.GetOr(id); }
    std::vector<Offer> GetOffers() const { return Data().Offers.Values(); }

    /// Adds a record when there is none, and marks the offers either way.
    Offer SetOrUpdateOffers(std::string_view offerId);
    void RemoveOffer(std::string_view offerId);

private:
    /// A pull without the offers leaves them as they are.
    Scheme BlankScheme() const override { return Data(); }
};

}  // namespace Ombrel::Engine
