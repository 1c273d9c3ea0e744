#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"

namespace Ombrel::Engine {

/// The rings of actions that follow one another.
class CyclicActionsGroupsPublicModel : public BasePublicModel<CyclicActionsGroupsPublicScheme> {
public:
    CyclicActionsGroupsPublicModel() : BasePublicModel(CyclicActionsGroupsSection) {}

    std::vector<const CyclicActionsGroupPublicScheme*> GetGroups() const { return Content().All(); }
    /// Null when there is none.
    const CyclicActionsGroupPublicScheme* GetGroup(std::string_view id) const { return Content().Find(id); }
    bool IsActionInCyclicGroup(std::string_view actionId) const;

    // These throw `std::logic_error` for a group that does not exist, and the last two for one without bundles.

    /// Null when the group has no such bundle.
    const ActionsBundleScheme* GetBundleInGroup(std::string_view groupId, std::string_view bundleId) const;
    /// After the last bundle, and after one that the group does not have, comes the first.
    const ActionsBundleScheme& GetNextBundleInGroup(std::string_view groupId, std::string_view bundleId) const;
    const ActionsBundleScheme& GetFirstBundleInGroup(std::string_view groupId) const;
};

}  // namespace Ombrel::Engine
