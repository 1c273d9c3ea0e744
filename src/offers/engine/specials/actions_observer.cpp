/*
 * Compares the state of each single action with the one it had before and acts on the difference.
 * A tick first lets the cyclic manager turn its groups, then checks the single actions, then those
 * bought out. `_actions` is the list that others see, and `_purchasedActions` holds repeating
 * actions that wait out their pause. AddPurchasedAction moves an action from the first list to the
 * second, and CheckPurchasedActions brings it back. Start must come first, as it subscribes to the
 * signals that drive the ticks.
 */
#include "offers/engine/specials/actions_observer.h"

#include "balance/engine/offers/actions_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "offers/engine/specials/cyclic_groups_actions_manager.h"

namespace Ombrel::Engine {

using enum ActiveActionStates;

void ActionsObserver::Start(std::vector<Action> actions, DateTime lastSeen) {
    _actions = std::move(actions);
    // Sets the remembered states to those at `lastSeen`, so that the Tick below reports what
    // changed while the player was away.
    for (const Action& action : _actions) action->GetState(lastSeen, true);
    _everySecond = _signals->On<EverySecondSignal>([this] { Tick(); });
    _pause = _signals->On<OnApplicationPauseSignal>([this] { _wasInBackground = true; });
    Tick();
}

void ActionsObserver::Stop() {
    _everySecond.Reset();
    _pause.Reset();
    _actions.clear();
    _purchasedActions.clear();
}

void ActionsObserver::Tick() {
    const DateTime now = _time->CurrentDateTime();
    // The exchange reads the flag and clears it, so one pause affects one check only.
    _cyclicGroups->Check(now, std::exchange(_wasInBackground, false));
    CheckRunningAndPendingActions(now);
    CheckPurchasedActions(now);
}

bool ActionsObserver::IsActionExists(std::string_view id) const {
    return std::ranges::any_of(_actions, [id](const Action& action) { return action->Id == id; });
}

std::vector<ActionsObserver::Action> ActionsObserver::ActiveActions() const {
    std::vector<Action> active;
    const DateTime now = _time->CurrentDateTime();
    std::ranges::copy_if(_actions, std::back_inserter(active),
                         [now](const Action& action) { return action->GetState(now) == InAction; });
    return active;
}

std::vector<ActionsObserver::Action> ActionsObserver::AddActions(const std::vector<Action>& actions) {
    std::vector<Action> added;
    for (const Action& action : actions) {
        // Also catches an id that comes twice in `actions`, since the first one is in the list by
        // then.
        if (IsActionExists(action->Id)) continue;
        _actions.push_back(action);
        added.push_back(action);
    }
    if (!added.empty()) _signals->FireGuarded(ActionSignal());
    return added;
}

void ActionsObserver::RemoveActions(const std::vector<std::string>& ids, bool deleteFromDisk) {
    if (ids.empty()) return;
    std::erase_if(_actions, [&](const Action& action) { return std::ranges::count(ids, action->Id) > 0; });
    if (deleteFromDisk)
        for (const std::string& id : ids) _saved->RemoveAction(id);
    // Sent even if no id was in the list; only an empty `ids` is silent.
    _signals->FireGuarded(ActionSignal());
}

// ---- What runs, and what will

void ActionsObserver::CheckRunningAndPendingActions(DateTime now) {
    // A copy, as whoever hears of a change may cause another.
    for (const Action& action : std::vector(_actions))
        if (!action->BelongsCyclicGroup) CheckAction(action, now);
}

void ActionsObserver::CheckAction(const Action& action, DateTime now) {
    // Has to be read before GetState is asked with `true`, or the change could not be seen.
    const ActiveActionStates before = action->LastState;
    const ActiveActionStates state = action->GetState(now, true);
    if (state == before) return;

    const ActionPublicScheme* scheme = _balance->GetAction(action->Id);
    if (state == InAction) {
        if (!scheme || !_rules.Fits(*scheme)) return RemoveActions({action->Id}, true);
        // Once more, as a payment may have come in since the last run.
        _booking->ForgetEarlierRuns(*scheme, *action);
        return _signals->FireGuarded(ActionSignal{action, InAction});
    }
    if (state != None) return;

    // Told while the action is still listed, as the next line may remove it.
    _signals->FireGuarded(ActionSignal{action, None});
    if (!scheme || !_rules.CheckLevelAvailability(*scheme)) return RemoveActions({action->Id}, true);
    if (action->Periodicity <= 0) return;
    ActionRun next = *action;
    next.StartDate = CurrentOrNextStart(next, now);
    _saved->SetOrUpdateObservableActions(action->Id, next);
    _booking->ForgetEarlierRuns(*scheme, next);
}

// ---- What is bought out

void ActionsObserver::AddPurchasedAction(const Action& action) {
    const std::string id = action->Id;
    // A cyclic action comes back with its bundle.
    if (action->Periodicity > 0 && !action->BelongsCyclicGroup && std::ranges::count(_purchasedActions, action) == 0)
        _purchasedActions.push_back(action);
    // Comes after the push, as `action` may refer to an element of `_actions` that is erased here.
    // The saved record stays, so that a cyclic group can still find its present run.
    if (IsActionExists(id)) RemoveActions({id}, false);
}

void ActionsObserver::CheckPurchasedActions(DateTime now) {
    for (const Action& action : std::vector(_purchasedActions)) {
        // The pause is counted from the end of the run: with an end at 12:00 and a Periodicity of
        // 600 seconds, the action is due from 12:10 on.
        if (now < action->EndDate() + std::chrono::seconds(action->Periodicity)) continue;
        std::erase(_purchasedActions, action);

        const ActionPublicScheme* scheme = _balance->GetAction(action->Id);
        if (scheme) _booking->Reset(*scheme);
        if (!scheme || !_rules.Fits(*scheme)) {
            _saved->RemoveAction(action->Id);
            continue;
        }
        _booking->Prepare(*scheme);
        ActionRun next = *action;
        next.StartDate = CurrentOrNextStart(next, now);
        // This only puts it back on the list; announcing its start is left to CheckAction on a
        // later tick.
        AddActions({_saved->SetOrUpdateObservableActions(action->Id, next)});
    }
}

}  // namespace Ombrel::Engine
