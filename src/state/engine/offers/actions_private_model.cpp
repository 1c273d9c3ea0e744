/*
 * Adds, updates and removes observed actions, and keeps the start of triggered ones in a map of
 * their own.
 */
#include "state/engine/offers/actions_private_model.h"

namespace Ombrel::Engine {

ActionsPrivateModel::Action ActionsPrivateModel::SetOrUpdateObservableActions(std::string_view actionId,
                                                                              const ActionPrivateScheme::Data& run) {
    const Action action = Data().Actions.GetOrAdd(actionId);
    action->Update(run);
    SaveChanges();
    return action;
}

ActionsPrivateModel::Action ActionsPrivateModel::SetTriggerAction(std::string_view actionId,
                                                                  const ActionPrivateScheme::Data& run) {
    // One entry for each action, in whole seconds held to the range of an int; a new trigger
    // replaces the former start.
    Data().TriggerActionsMap.Set(actionId, ClampToInt(run.StartDate.UnixSeconds()));
    SetKeyDirty(&Scheme::TriggerActionsMap);
    return SetOrUpdateObservableActions(actionId, run);
}

void ActionsPrivateModel::RemoveAction(std::string_view actionId) {
    // The action's entry in `TriggerActionsMap` stays.
    if (Data().Actions.Remove(actionId)) SaveChanges();
}

void ActionsPrivateModel::TryRemoveCompletedActions(DateTime now) {
    // An action with a pause before its next run is kept, even when over. Without one, a run from
    // 100 for 50 seconds goes at 150, just when `GetState` calls it over.
    for (const Action& action : GetActions())
        if (action->Periodicity <= 0 && action->EndDate() <= now) Data().Actions.Remove(action->Id);
    SaveChanges();
}

}  // namespace Ombrel::Engine
