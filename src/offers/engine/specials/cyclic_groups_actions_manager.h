#pragma once

#include "balance/engine/offers/cyclic_actions_group_public_scheme.h"
#include "offers/engine/specials/action_rules.h"

namespace Ombrel::Engine {

class ActionOffersBooking;
class ActionsObserver;
class ActionsPublicModel;
class CyclicActionsGroupsPrivateModel;
class CyclicActionsGroupsPublicModel;
class TimeManager;

/// Turns the rings of special offers. Of each group one bundle runs at a time; after its run and its interval the next
/// one starts, also while the game is closed. If the run ended in the background, the next one starts at once. A group
/// is for the players of one payment segment.
class CyclicGroupsActionsManager {
public:
    using Action = ActionsPrivateModel::Action;

    /// Begins or goes on with each group that is for this player, and gives the actions of their present bundles.
    std::vector<Action> TryGetCyclicActionsBundles();
    /// The same after a change of the segment: what is new waits for the end of what still runs.
    std::vector<Action> TryGetBundlesOfNewSegment();

    /// Once a second. What has ended since the last time did so while the game `wasInBackground`.
    void Check(DateTime now, bool wasInBackground);

private:
    using Group = CyclicActionsGroupPublicScheme;
    using Bundle = ActionsBundleScheme;

    bool TryToBuildBundles(const Group& group);
    /// The actions that the player can buy now.
    std::vector<const ActionPublicScheme*> GetPublicSchemesInBundle(const Bundle& bundle) const;
    std::vector<Action> GetPrivateSchemes(const Group& group, DateTime now, bool skipsInterval = false);
    /// Saves the first bundle from `bundle` on that has something to sell as the present one. With nothing to sell at
    /// all the group ends.
    std::vector<Action> StartBundle(const Group& group, const Bundle& bundle, DateTime start);
    /// What was bought in an earlier run is on sale again. A payment may have come in after the end of that run.
    void RenewOffers(const Bundle& bundle);
    std::vector<Action> SaveBundle(const Group& group, const Bundle& bundle, DateTime start);
    /// Any record of the present bundle, bought out or not; null when there is none.
    Action PresentRun(const Group& group) const;
    /// For which a bundle can wait: for another one and its interval, or after a payment.
    TimeSpan LongestPause() const;

    void DelayActionAfterPayment(const Group& group, const Bundle& bundle, const Action& run);
    void DelayActionsOfNewSegment(const std::vector<Action>& actions, DateTime start);
    void ForgetBundle(const Bundle& bundle);
    void DeleteActionsGroup(const Group& group);

    ActionRules _rules;
    Inject<ActionsObserver> _observer;
    Inject<ActionOffersBooking> _booking;
    Inject<ActionsPublicModel> _actions;
    Inject<CyclicActionsGroupsPublicModel> _groups;
    Inject<ActionsPrivateModel> _savedActions;
    Inject<CyclicActionsGroupsPrivateModel> _savedGroups;
    Inject<IPaymentsManager> _payments;
    Inject<TimeManager> _time;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Engine
