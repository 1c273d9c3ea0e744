#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/wiring/lifecycle.h"
#include "offers/engine/specials/action_rules.h"
#include "offers/engine/specials/i_offer_icons.h"

namespace Ombrel::Engine {

class ActionOffersBooking;
class ActionsObserver;
class ActionsPublicModel;
class CyclicActionsGroupsPublicModel;
class CyclicGroupsActionsManager;
class IGameManager;
class IWindowManager;
class ScreenOwner;
class TimeManager;
struct ActionsWindowParams;

/// Decides which special offers, called actions, start for the player: with the game, at a new level, after a payment
/// has moved the player to another segment, and when a situation asks for one. What runs is then in the hands of the
/// `ActionsObserver`. What is new opens the window of all pages, unless the player has looked at that by then.
class ActionsManager : public BaseAsyncBootable, public IOfferIcons, public IDisposable {
public:
    using Action = ActionsPrivateModel::Action;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override;

    /// Null when it does not run now.
    Action GetRunningAction(std::string_view id) const;
    /// What ends first comes first.
    std::vector<Action> GetRunningActions() const;
    /// In the order of the pages and of the HUD.
    std::vector<Action> GetRunningActions(const std::function<bool(const ActionPublicScheme&)>& filter) const;
    bool HasRunningTriggerAction() const;

    std::vector<OfferIcon> GetOfferIcons() const override;

    /// Whatever shows the pages says so here.
    void NoteSeen() { _hasNewPage = false; }

    /// Puts a bought-out action away until its next run, and tells whether it is one.
    bool TryHandlePurchasedAction(const ActionPublicScheme& action);

    /// Starts the action that this situation sets off, and opens its window, unless another such action runs, a
    /// tutorial does, or this one came too recently.
    bool TryStartTriggerAction(std::string_view triggerKey);
    bool CanStartTriggerAction(std::string_view triggerKey) const;
    void StartTriggerAction(const ActionPublicScheme& action);

private:
    void OnGameStarted();
    void OnLevelUp();
    void OnPaymentSegmentUpdate();

    void TryRemoveInactiveActions();
    /// A changed start date in the balance makes it a new offer.
    void TryRenewAction(const ActionPublicScheme& action, const Action& saved);
    std::vector<Action> StartNewActions();
    bool CanStart(const ActionPublicScheme& action) const;
    bool IsGroupTaken(const ActionPublicScheme& action) const;
    ActionRun BuildActionDataForSave(const ActionPublicScheme& action) const;
    void RemovePendingActionsOfOtherSegments();
    void TryRemoveCompletedActions();
    void StartObservation();

    void TellOfNewActions(const std::vector<Action>& actions, bool reopens);
    Task<> OpenWindowWhenFree();
    Task<> OpenWindowOn(std::string actionId);
    bool IsFrozen() const;

    ActionRules _rules;
    Inject<ActionsObserver> _observer;
    Inject<CyclicGroupsActionsManager> _cyclicGroups;
    Inject<ActionOffersBooking> _booking;
    Inject<ActionsPublicModel> _balance;
    Inject<CyclicActionsGroupsPublicModel> _groups;
    Inject<ActionsPrivateModel> _saved;
    Inject<BasePlayerModel> _player;
    Inject<TimeManager> _time;
    Inject<IWindowManager> _windows;
    Inject<IGameManager> _game;
    Inject<ScreenOwner> _screen;
    Inject<DebugOptions> _options;

    DateTime _lastSeen;
    /// The player has yet to see it.
    bool _hasNewPage = false;
    Subscriptions _subscriptions;
    TaskScope _opening;
};

/// The place of an offer among the others, the smallest first.
inline std::pair<int, int> PlaceOf(const ISortable& offer) {
    return {offer.SortingType.SortingOrder, offer.SortingOrder};
}

}  // namespace Ombrel::Engine
