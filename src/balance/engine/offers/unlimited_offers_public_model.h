#pragma once

#include "balance/engine/offers/unlimited_offer_public_scheme.h"
#include "balance/engine/server_filter.h"

namespace Ombrel::Engine {

/// The chains of rewards. Look-ups give null for a miss.
class UnlimitedOffersPublicModel : public ServerFilteredPublicModel<UnlimitedOffersPublicScheme> {
public:
    using Offer = UnlimitedOfferPublicScheme;

    UnlimitedOffersPublicModel() : ServerFilteredPublicModel(UnlimitedOffersSection) {}

    std::vector<const Offer*> GetAllOffers() const { return Content().All(); }
    std::vector<const Offer*> GetEnabledOffers() const { return Content().Where(&Offer::IsActive); }
    std::vector<const Offer*> GetInactiveOffers() const { return Content().Where(std::not_fn(&Offer::IsActive)); }

    const Offer* GetOffer(std::string_view id) const { return Content().Find(id); }
    const Offer* GetEnabledOffer(std::string_view id) const;

    /// The first enabled offer that this situation sets off for a player of this level.
    const Offer* GetTriggerOffer(std::string_view triggerKey, int playerLevel) const;
    bool HasTriggerOffer(std::string_view triggerKey, int playerLevel) const;
};

}  // namespace Ombrel::Engine
