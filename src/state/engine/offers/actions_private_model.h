#pragma once

#include "core/engine/time/saved_moment.h"
#include "state/engine/base_runtime_model.h"
#include "state/engine/offers/action_private_scheme.h"
#include "state/engine/offers/offer_records.h"

namespace Ombrel::Engine {

struct ActionsPrivateScheme {
    OfferRecords<ActionPrivateScheme> Actions;
    /// Unix seconds at which each action's last triggered run began.
    OrderedMap<std::string, SavedMoment> TriggerActionsMap;
};
RECORD(ActionsPrivateScheme, Actions, TriggerActionsMap)

/// The special offers that are observed for this player. When they start and end is their manager's business.
class ActionsPrivateModel : public BaseRuntimeModel<ActionsPrivateScheme> {
public:
    using Action = std::shared_ptr<ActionPrivateScheme>;

    std::string_view DataName() const override { return "actions"; }

    /// Null when there is none.
    Action GetAction(std::string_view id) const { return Data().Actions.GetOr(id); }
    std::vector<Action> GetActions() const { return Data().Actions.Values(); }

    /// A record that is there stays the same object.
    Action SetOrUpdateObservableActions(std::string_view actionId, const ActionPrivateScheme::Data& run);
    /// The same, and remembers the run's start beyond the life of the record.
    Action SetTriggerAction(std::string_view actionId, const ActionPrivateScheme::Data& run);
    /// Unix seconds; 0 for an action that was never triggered.
    SavedMoment GetLastTriggerActionStart(std::string_view actionId) const {
        return Data().TriggerActionsMap.GetOr(actionId);
    }

    void RemoveAction(std::string_view actionId);
    /// Removes the actions that have ended and do not repeat.
    void TryRemoveCompletedActions(DateTime now);
    /// For a caller that changed a record in place.
    void SaveChanges() { SetKeyDirty(&Scheme::Actions); }

private:
    /// A pull without the trigger starts leaves them as they are.
    Scheme BlankScheme() const override { return {{}, Data().TriggerActionsMap}; }
};

}  // namespace Ombrel::Engine
