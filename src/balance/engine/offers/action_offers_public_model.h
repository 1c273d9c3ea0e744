#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/offers/action_offer_public_scheme.h"

namespace Ombrel::Engine {

/// All that the actions sell.
class ActionOffersPublicModel : public BasePublicModel<ActionOffersPublicScheme> {
public:
    ActionOffersPublicModel() : BasePublicModel(ActionOffersSection) {}

    /// Null when there is none.
    const ActionOfferPublicScheme* GetOffer(std::string_view id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Engine
