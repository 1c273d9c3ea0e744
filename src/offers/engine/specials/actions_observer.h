#pragma once

#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_rules.h"

namespace Ombrel::Engine {

class ActionOffersBooking;
class ActionsPublicModel;
class CyclicGroupsActionsManager;
class TimeManager;

/// Watches the started actions, once a second. It tells when one starts or ends, moves a repeating one on to its next
/// run, and brings back what was bought out when its pause is over.
///
/// It fires an `ActionSignal` with the action and its state for each single action, and an empty one whenever the list
/// has changed.
class ActionsObserver {
public:
    using Action = ActionsPrivateModel::Action;

    /// `lastSeen` is when the player was last in the game: what ran then has been announced already.
    void Start(std::vector<Action> actions, DateTime lastSeen);
    void Stop();

    const std::vector<Action>& Actions() const { return _actions; }
    bool IsActionExists(std::string_view id) const;
    /// Those that run now.
    std::vector<Action> ActiveActions() const;

    /// Those whose id is observed already are passed over. Tells which are new.
    std::vector<Action> AddActions(const std::vector<Action>& actions);
    void RemoveActions(const std::vector<std::string>& ids, bool deleteFromDisk);

    /// The action is bought out: it is no longer shown, and waits for its next run if it has one.
    void AddPurchasedAction(const Action& action);

private:
    void Tick();
    void CheckRunningAndPendingActions(DateTime now);
    void CheckAction(const Action& action, DateTime now);
    void CheckPurchasedActions(DateTime now);

    std::vector<Action> _actions;
    std::vector<Action> _purchasedActions;

    ActionRules _rules;
    Inject<ActionsPublicModel> _balance;
    Inject<ActionsPrivateModel> _saved;
    Inject<ActionOffersBooking> _booking;
    Inject<CyclicGroupsActionsManager> _cyclicGroups;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
    /// Since the last tick: there are none in the background.
    bool _wasInBackground = false;
    Subscription _everySecond, _pause;
};

}  // namespace Ombrel::Engine
