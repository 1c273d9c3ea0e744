/*
 * Keeps the active bundle of each observed group, creating a group's record on first use.
 */
#include "state/engine/offers/cyclic_actions_groups_private_model.h"

namespace Ombrel::Engine {

void CyclicActionsGroupsPrivateModel::SetOrUpdateObservableGroup(std::string_view groupId,
                                                                 std::string_view activeBundleId) {
    Data().CyclicActionsGroups.GetOrAdd(groupId)->ActiveBundleId = activeBundleId;
    SetKeyDirty(&Scheme::CyclicActionsGroups);
}

void CyclicActionsGroupsPrivateModel::RemoveObservableGroup(std::string_view groupId) {
    // Removing an unknown id marks nothing, so a repeated call leaves the key as it was.
    if (Data().CyclicActionsGroups.Remove(groupId)) SetKeyDirty(&Scheme::CyclicActionsGroups);
}

}  // namespace Ombrel::Engine
