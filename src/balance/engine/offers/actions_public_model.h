#pragma once

#include "balance/engine/offers/action_public_scheme.h"
#include "balance/engine/server_filter.h"

namespace Ombrel::Engine {

/// The special offers. Look-ups give null for a miss.
class ActionsPublicModel : public ServerFilteredPublicModel<ActionsPublicScheme> {
public:
    ActionsPublicModel() : ServerFilteredPublicModel(ActionsSection) {}

    std::vector<const ActionPublicScheme*> GetAllActions() const { return Content().All(); }
    std::vector<const ActionPublicScheme*> GetEnabledActions() const;
    std::vector<const ActionPublicScheme*> GetInactiveActions() const;

    const ActionPublicScheme* GetAction(std::string_view id) const { return Content().Find(id); }
    /// The first action that sells an offer with this one's id.
    const ActionPublicScheme* GetAction(const ActionOfferPublicScheme& offer) const;
    const ActionPublicScheme* GetEnabledAction(std::string_view id) const;

    /// The first enabled action that this situation sets off for a player of this level.
    const ActionPublicScheme* GetTriggerAction(std::string_view triggerKey, int playerLevel) const;
    bool HasTriggerAction(std::string_view triggerKey, int playerLevel) const;
};

}  // namespace Ombrel::Engine
