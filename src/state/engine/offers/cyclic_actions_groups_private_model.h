/*
 * Stores, for each observed group of cyclic actions, the id of its active bundle. The records
 * themselves mark nothing when they change, so a new bundle id has to go through the model's
 * setter to be marked for storing.
 */
#pragma once

#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/offer_records.h"

namespace Ombrel::Engine {

struct CyclicActionsGroupPrivateScheme {
    std::string ToText() const { return Format("[Id: {0}, ActiveBundle: {1}]", Id, ActiveBundleId); }

    std::string Id;
    /// The bundle that runs now or next.
    std::string ActiveBundleId;
};
RECORD(CyclicActionsGroupPrivateScheme, Id, ActiveBundleId)

struct CyclicActionsGroupsPrivateScheme {
    OfferRecords<CyclicActionsGroupPrivateScheme> CyclicActionsGroups;
};
RECORD(CyclicActionsGroupsPrivateScheme, CyclicActionsGroups)

/// How far each observed ring of actions has turned.
class CyclicActionsGroupsPrivateModel : public BaseRuntimeModel<CyclicActionsGroupsPrivateScheme> {
public:
    using Group = std::shared_ptr<CyclicActionsGroupPrivateScheme>;

    std::string_view DataName() const override { return "cyclicActionsGroups"; }

    /// Null when there is none.
    Group GetGroup(std::string_view id) const { return Data().CyclicActionsGroups.GetOr(id); }
    std::vector<Group> GetGroups() const { return Data().CyclicActionsGroups.Values(); }

    // A known group keeps its record object and only gets the new bundle id, so whoever holds the
    // pointer sees the change.
    void SetOrUpdateObservableGroup(std::string_view groupId, std::string_view activeBundleId);
    void RemoveObservableGroup(std::string_view groupId);
};

}  // namespace Ombrel::Engine
