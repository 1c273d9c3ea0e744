/*
 * Walks the rings of bundles: a caller starts with a group's first bundle and asks for the next by
 * the id of the current one. No position is kept here, so it is looked up afresh each time.
 */
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"

namespace Ombrel::Engine {

bool CyclicActionsGroupsPublicModel::IsActionInCyclicGroup(std::string_view actionId) const {
    for (const auto& [id, group] : Content())
        for (const ActionsBundleScheme& bundle : group.ActionsBundle)
            if (std::ranges::count(bundle.Actions, actionId, &ActionsBundleScheme::Action::Id) > 0) return true;
    return false;
}

const ActionsBundleScheme* CyclicActionsGroupsPublicModel::GetBundleInGroup(std::string_view groupId,
                                                                            std::string_view bundleId) const {
    for (const ActionsBundleScheme& bundle : Content().At(groupId).ActionsBundle)
        if (bundle.Id == bundleId) return &bundle;
    return nullptr;
}

const ActionsBundleScheme& CyclicActionsGroupsPublicModel::GetNextBundleInGroup(std::string_view groupId,
                                                                                std::string_view bundleId) const {
    const std::vector<ActionsBundleScheme>& bundles = Content().At(groupId).ActionsBundle;
    const auto current = std::ranges::find(bundles, bundleId, &ActionsBundleScheme::Id);
    // With bundles A, B and C, the distance to the end is 2 for B, which gives C; it is 1 for C
    // and 0 for an unknown id, which both lead to A. The checked `at` throws for an empty list.
    return bundles.end() - current > 1 ? *std::next(current) : bundles.at(0);
}

const ActionsBundleScheme& CyclicActionsGroupsPublicModel::GetFirstBundleInGroup(std::string_view groupId) const {
    return Content().At(groupId).ActionsBundle.at(0);
}

}  // namespace Ombrel::Engine
