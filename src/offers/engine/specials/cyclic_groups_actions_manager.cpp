/*
 * Picks the bundle that a group offers now, saves its actions with a common start, and moves on
 * when the run is over. TryToBuildBundles decides whether a group suits the player, and
 * GetPrivateSchemes then continues, restarts or advances it through StartBundle and SaveBundle.
 * Check does the same advance from the observer's tick and hands the new actions to the observer.
 * The present bundle is recorded twice, as the group's active bundle id and in the action records,
 * and PresentRun needs both to agree. Removal of actions goes through the observer, so its list
 * and the saved records change together.
 */
#include "offers/engine/specials/cyclic_groups_actions_manager.h"

#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/wiring/signal_bus.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "offers/engine/specials/actions_observer.h"
#include "platform/engine/store/base_payments_manager.h"
#include "state/engine/offers/cyclic_actions_groups_private_model.h"

namespace Ombrel::Engine {

using enum ActiveActionStates;
using std::chrono::seconds;

// ---- Which groups are for this player

std::vector<CyclicGroupsActionsManager::Action> CyclicGroupsActionsManager::TryGetCyclicActionsBundles() {
    std::vector<Action> actions;
    const DateTime now = _time->CurrentDateTime();
    for (const Group* group : _groups->GetGroups())
        if (TryToBuildBundles(*group)) std::ranges::copy(GetPrivateSchemes(*group, now), std::back_inserter(actions));
    return actions;
}

std::vector<CyclicGroupsActionsManager::Action> CyclicGroupsActionsManager::TryGetBundlesOfNewSegment() {
    const std::vector<Action> actions = TryGetCyclicActionsBundles();
    const DateTime now = _time->CurrentDateTime();
    const auto running =
        std::ranges::find(actions, InAction, [now](const Action& action) { return action->GetState(now); });
    if (running == actions.end()) return actions;

    const auto* bundle = _groups->GetBundleInGroup((*running)->CyclicGroupId, (*running)->BundleId);
    // The wait is counted from the first running action found: if it ends at 12:00 and the
    // interval is 3600 seconds, pending actions due earlier move to 13:00.
    if (bundle) DelayActionsOfNewSegment(actions, (*running)->EndDate() + seconds(bundle->Interval));
    return actions;
}

bool CyclicGroupsActionsManager::TryToBuildBundles(const Group& group) {
    const DateTime now = _time->CurrentDateTime();
    bool hasBundle = false;
    for (const Bundle& bundle : group.ActionsBundle) {
        if (bundle.Actions.empty()) continue;
        const ActionPublicScheme* first = _actions->GetAction(bundle.Actions.front().Id);
        // The first action's segment stands for the whole bundle. On a mismatch, a bundle whose
        // first action has no saved record is passed over; with a record the group is deleted,
        // unless the exception below holds.
        if (first && !_rules.MatchesPaymentSegment(*first)) {
            const Action saved = _savedActions->GetAction(first->Id);
            if (!saved) continue;
            // A payer keeps what already runs.
            if (!_payments->IsPlayerPayer() || saved->GetState(now) != InAction || _rules.IgnoresTimeouts()) {
                DeleteActionsGroup(group);
                // Bundles before this one may have counted already; then the caller begins the
                // group anew.
                return hasBundle;
            }
        }
        // Sold-out actions still count here, as StartBundle may put them on sale again.
        hasBundle |= std::ranges::any_of(bundle.Actions, [this](const Bundle::Action& entry) {
            const ActionPublicScheme* action = _actions->GetEnabledAction(entry.Id);
            return action && _rules.CheckLevelAvailability(*action);
        });
    }
    return hasBundle;
}

std::vector<const ActionPublicScheme*> CyclicGroupsActionsManager::GetPublicSchemesInBundle(
    const Bundle& bundle) const {
    std::vector<const ActionPublicScheme*> actions;
    for (const Bundle::Action& entry : bundle.Actions) {
        const ActionPublicScheme* action = _actions->GetEnabledAction(entry.Id);
        if (action && _rules.CheckLevelAvailability(*action) && !_booking->IsSoldOut(*action))
            actions.push_back(action);
    }
    return actions;
}

// ---- Turning

CyclicGroupsActionsManager::Action CyclicGroupsActionsManager::PresentRun(const Group& group) const {
    const auto saved = _savedGroups->GetGroup(group.Id);
    const Bundle* bundle = saved ? _groups->GetBundleInGroup(group.Id, saved->ActiveBundleId) : nullptr;
    if (!bundle) return nullptr;
    for (const Bundle::Action& entry : bundle->Actions) {
        const Action action = _savedActions->GetAction(entry.Id);
        // Both ids are compared, as the record may have been saved for another bundle or group
        // that holds the same action.
        if (action && action->CyclicGroupId == group.Id && action->BundleId == bundle->Id) return action;
    }
    return nullptr;
}

std::vector<CyclicGroupsActionsManager::Action> CyclicGroupsActionsManager::GetPrivateSchemes(const Group& group,
                                                                                              DateTime now,
                                                                                              bool skipsInterval) {
    const Action run = PresentRun(group);
    if (!run) return StartBundle(group, _groups->GetFirstBundleInGroup(group.Id), now);

    // PresentRun gives a record only after it has found this very bundle, so the pointer is not
    // null here.
    const Bundle& bundle = *_groups->GetBundleInGroup(group.Id, run->BundleId);
    if (run->StartDate > now + LongestPause()) {
        // The clock was ahead on the day when it was saved.
        ForgetBundle(bundle);
        return StartBundle(group, bundle, now);
    }
    // Pending or running: the start stays as it was, but the records are written anew from the
    // present balance.
    if (now < run->EndDate()) return SaveBundle(group, bundle, run->StartDate);

    // With an end at 10:00 and an interval of 3600 seconds, a call at 10:20 gives 11:00, or 10:20
    // if the interval is skipped. A call at 15:00 gives 15:00: turns missed in between are not
    // caught up.
    const DateTime next = run->EndDate() + seconds(skipsInterval ? 0 : bundle.Interval);
    ForgetBundle(bundle);
    return StartBundle(group, _groups->GetNextBundleInGroup(group.Id, bundle.Id), std::max(next, now));
}

TimeSpan CyclicGroupsActionsManager::LongestPause() const {
    // Looks at all groups, since DelayActionsOfNewSegment can hold one group back by the interval
    // of another. A Duration of 86400 and an Interval of 3600 make 90000 seconds; a
    // TimeSinceLastPayment of 100000 would win over that.
    int longest = 0;
    for (const Group* group : _groups->GetGroups())
        for (const Bundle& bundle : group->ActionsBundle)
            for (const Bundle::Action& entry : bundle.Actions)
                if (const ActionPublicScheme* action = _actions->GetAction(entry.Id))
                    longest = std::max({longest, action->Duration + bundle.Interval, action->TimeSinceLastPayment});
    return seconds(longest);
}

std::vector<CyclicGroupsActionsManager::Action> CyclicGroupsActionsManager::StartBundle(const Group& group,
                                                                                        const Bundle& bundle,
                                                                                        DateTime start) {
    const Bundle* candidate = &bundle;
    // Tries no more bundles than the group has, so a ring with nothing to sell cannot keep the
    // loop going.
    for (std::size_t tried = 0; tried < group.ActionsBundle.size(); ++tried) {
        // Must come before the filter below, which drops what is sold out.
        RenewOffers(*candidate);
        if (const auto actions = GetPublicSchemesInBundle(*candidate); !actions.empty())
            return SaveBundle(group, *candidate, _rules.HoldBackAfterPayment(start, *actions.front()));
        candidate = &_groups->GetNextBundleInGroup(group.Id, candidate->Id);
    }
    // Without this record PresentRun finds nothing, so a later TryGetCyclicActionsBundles begins
    // at the first bundle again.
    _savedGroups->RemoveObservableGroup(group.Id);
    return {};
}

void CyclicGroupsActionsManager::RenewOffers(const Bundle& bundle) {
    for (const Bundle::Action& entry : bundle.Actions) {
        const ActionPublicScheme* action = _actions->GetAction(entry.Id);
        if (!action || !action->HasNonZeroPaymentSegment()) continue;
        // With RedeemReward set, an offer that is not yet sold out keeps its bookings.
        if (!action->RedeemReward || _booking->IsSoldOut(*action)) _booking->Reset(*action);
    }
}

std::vector<CyclicGroupsActionsManager::Action> CyclicGroupsActionsManager::SaveBundle(const Group& group,
                                                                                       const Bundle& bundle,
                                                                                       DateTime start) {
    _savedGroups->SetOrUpdateObservableGroup(group.Id, bundle.Id);
    std::vector<Action> saved;
    for (const ActionPublicScheme* action : GetPublicSchemesInBundle(bundle)) {
        _booking->Prepare(*action);
        // The bundle and group ids go into each record, because PresentRun matches them.
        saved.push_back(_savedActions->SetOrUpdateObservableActions(
            action->Id, {start, action->Duration, 0, true, bundle.Id, group.Id}));
    }
    return saved;
}

void CyclicGroupsActionsManager::Check(DateTime now, bool wasInBackground) {
    for (const auto& saved : _savedGroups->GetGroups()) {
        const Group* group = _groups->GetGroup(saved->Id);
        const Action run = group ? PresentRun(*group) : nullptr;
        if (!run) continue;

        const Bundle& bundle = *_groups->GetBundleInGroup(group->Id, run->BundleId);
        const ActiveActionStates before = run->LastState;
        const ActiveActionStates state = run->GetState(now, true);
        // Looks once more at the moment of the start, as a payment may have come in since
        // StartBundle fixed it.
        if (state == InAction && before != InAction) DelayActionAfterPayment(*group, bundle, run);
        if (state != None) continue;

        const ActionPublicScheme* action = _actions->GetAction(run->Id);
        if (action && _rules.MatchesPaymentSegment(*action)) {
            // As the run is over, GetPrivateSchemes forgets this bundle and starts the next one;
            // after a pause it leaves out the interval.
            _observer->AddActions(GetPrivateSchemes(*group, now, wasInBackground));
        } else {
            // The segment no longer fits, or the action is gone from the balance. The group ends,
            // and cyclic actions still pending wait at least this bundle's interval from now.
            DelayActionsOfNewSegment(_observer->Actions(), now + seconds(bundle.Interval));
            DeleteActionsGroup(*group);
        }
    }
}

// ---- Holding back

void CyclicGroupsActionsManager::DelayActionAfterPayment(const Group& group, const Bundle& bundle, const Action& run) {
    const ActionPublicScheme* action = _actions->GetAction(run->Id);
    const DateTime start = action ? _rules.HoldBackAfterPayment(run->StartDate, *action) : run->StartDate;
    // Moves the whole bundle, and only to a later start. The signal below goes out either way, as
    // the observer's own check passes over cyclic actions.
    if (start > run->StartDate) SaveBundle(group, bundle, start);
    _signals->FireGuarded(ActionSignal());
}

void CyclicGroupsActionsManager::DelayActionsOfNewSegment(const std::vector<Action>& actions, DateTime start) {
    if (_rules.IgnoresTimeouts()) return;
    const DateTime now = _time->CurrentDateTime();
    for (const Action& action : actions) {
        // Starts are only pushed back: for 13:00, a pending one at 12:30 moves, while one at 14:00
        // and a running action stay.
        if (!action->BelongsCyclicGroup || action->GetState(now) != Pending || action->StartDate >= start) continue;
        ActionRun later = *action;
        later.StartDate = start;
        _savedActions->SetOrUpdateObservableActions(action->Id, later);
    }
}

// ---- Ending

void CyclicGroupsActionsManager::ForgetBundle(const Bundle& bundle) {
    std::vector<std::string> ids;
    // If no action has a record, `ids` stays empty and RemoveActions returns without a signal.
    for (const Bundle::Action& entry : bundle.Actions)
        if (_savedActions->GetAction(entry.Id)) ids.push_back(entry.Id);
    _observer->RemoveActions(ids, true);
}

void CyclicGroupsActionsManager::DeleteActionsGroup(const Group& group) {
    // Goes through the whole ring and not just the present bundle, as TryToBuildBundles looks for
    // saved records in any of them.
    for (const Bundle& bundle : group.ActionsBundle) ForgetBundle(bundle);
    _savedGroups->RemoveObservableGroup(group.Id);
}

}  // namespace Ombrel::Engine
