/*
 * Answers questions about actions by testing the entries of the model's content: the lists keep
 * all that pass, while the look-ups by offer and by trigger stop at the first. The results point
 * into that content, so they last no longer than it does.
 */
#include "balance/engine/offers/actions_public_model.h"

namespace Ombrel::Engine {

std::vector<const ActionPublicScheme*> ActionsPublicModel::GetEnabledActions() const {
    return Content().Where(&ActionPublicScheme::IsActive);
}

std::vector<const ActionPublicScheme*> ActionsPublicModel::GetInactiveActions() const {
    return Content().Where(std::not_fn(&ActionPublicScheme::IsActive));
}

const ActionPublicScheme* ActionsPublicModel::GetAction(const ActionOfferPublicScheme& offer) const {
    return Content().First([&](const ActionPublicScheme& action) {
        // Offers are compared by id, so a copy finds its action too, whether or not that action is
        // active.
        return std::ranges::count(action.ActionOffers, offer.Id, &ActionOfferPublicScheme::Id) > 0;
    });
}

const ActionPublicScheme* ActionsPublicModel::GetEnabledAction(std::string_view id) const {
    const ActionPublicScheme* action = GetAction(id);
    return action && action->IsActive ? action : nullptr;
}

const ActionPublicScheme* ActionsPublicModel::GetTriggerAction(std::string_view triggerKey, int playerLevel) const {
    return Content().First([&](const auto& action) { return action.IsTriggeredBy(triggerKey, playerLevel); });
}

bool ActionsPublicModel::HasTriggerAction(std::string_view triggerKey, int playerLevel) const {
    return GetTriggerAction(triggerKey, playerLevel) != nullptr;
}

}  // namespace Ombrel::Engine
