/*
 * Decides from the balance and the saved records which actions start, and feeds them to the
 * observer. At game start it cleans and renews the records, starts new actions, removes finished
 * ones and then hands over what is still on sale. Level-ups and segment changes later go through
 * the same StartNewActions, while triggers have their own path. Window tasks share one scope, so a
 * later request replaces one that still waits.
 */
#include "offers/engine/specials/actions_manager.h"

#include "balance/engine/offers/actions_public_model.h"
#include "balance/engine/offers/cyclic_actions_groups_public_model.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/sync_manager.h"
#include "offers/engine/specials/action_offers_booking.h"
#include "offers/engine/specials/actions_observer.h"
#include "offers/engine/specials/actions_window_params.h"
#include "offers/engine/specials/cyclic_groups_actions_manager.h"
#include "platform/engine/store/base_payments_manager.h"
#include "state/engine/player/base_player_model.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/screen/screen_owner.h"

namespace Ombrel::Engine {

using enum ActiveActionStates;
using std::chrono::seconds;

namespace {

bool IsOnPage(const ActionPublicScheme& action) {
    return action.SortingType.SortingGroup == ActionsSortingGroup::Preset;
}

}  // namespace

// The payments manager has to know the player's segment before this one looks for offers.
BootDependencies ActionsManager::Dependencies() const { return DependsOn<SyncManager, IPaymentsManager>(); }

Task<> ActionsManager::InitializeAsync() {
    // Read at boot and kept, since the last visit may have moved on by the time StartObservation
    // hands it to the observer.
    _lastSeen = _player->LastVisit();
    _subscriptions += _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

void ActionsManager::Dispose() {
    _subscriptions.Clear();
    _opening.Clear();
    _observer->Stop();
}

bool ActionsManager::IsFrozen() const { return _options.TryGet() && _options->FreezesOffers; }

// ---- The start of the game

void ActionsManager::OnGameStarted() {
    // Returning here also skips the subscriptions below, so level-ups and segment changes start
    // nothing either.
    if (IsFrozen()) return;
    // Has to run before the loop, which dereferences the balance's action for each saved record
    // without a null check.
    TryRemoveInactiveActions();
    for (const Action& saved : _saved->GetActions()) {
        const ActionPublicScheme& action = *_balance->GetAction(saved->Id);
        TryRenewAction(action, saved);
        _booking->ForgetEarlierRuns(action, *saved);
    }
    StartNewActions();
    _cyclicGroups->TryGetCyclicActionsBundles();
    TryRemoveCompletedActions();
    StartObservation();

    // These subscriptions wait until the observer has its list, so a level-up cannot add actions
    // to it before it has started.
    _subscriptions += _signals->On<ActionSignal>([this] { OfferIconsChanged.FireGuarded(); });
    _subscriptions += _signals->On<LevelUpSignal>([this] { OnLevelUp(); });
    _subscriptions += _signals->On<PaymentSegmentUpdateSignal>([this] { OnPaymentSegmentUpdate(); });
    _signals->FireGuarded(ActionSignal());
}

void ActionsManager::TryRemoveInactiveActions() {
    for (const Action& saved : _saved->GetActions())
        if (!_balance->GetEnabledAction(saved->Id)) _saved->RemoveAction(saved->Id);
}

void ActionsManager::TryRenewAction(const ActionPublicScheme& action, const Action& saved) {
    // Triggers, members of cyclic groups and undated actions do not take their start from a
    // balance date, so that date cannot mark them as new.
    if (saved->BelongsCyclicGroup || action.Type == ActionTypes::Trigger || action.StartDate == DateTime()) return;
    // The saved start of a repeating action has moved on from run to run, so only a later date is a new one.
    const bool isNew =
        action.Periodicity > 0 ? saved->StartDate < action.StartDate : saved->StartDate != action.StartDate;
    // A repeating action saved with day 10 stays the same offer while the balance says day 3, and
    // becomes new with day 12. For an action that runs once, any other date makes it new, an
    // earlier one too.
    if (!isNew) return;
    _booking->Reset(action);
    _saved->SetOrUpdateObservableActions(action.Id, {action.StartDate, action.Duration, action.Periodicity});
}

void ActionsManager::TryRemoveCompletedActions() {
    const DateTime now = _time->CurrentDateTime();
    for (const Action& saved : _saved->GetActions()) {
        // A repeating action that still fits the player was given its next run when the new ones started. One that is
        // bought out gets it later, by this record.
        const ActionPublicScheme& action = *_balance->GetAction(saved->Id);
        // A run that has yet to start also ends after now, so pending actions are kept here as
        // well.
        if (saved->EndDate() > now || (saved->Periodicity > 0 && _booking->IsSoldOut(action))) continue;
        // Without a date of its own, only the record tells that the offer has had its one run.
        const bool isNeeded = action.StartDate == DateTime() && saved->Periodicity <= 0 &&
                              action.Type != ActionTypes::Trigger && !saved->BelongsCyclicGroup;
        if (!isNeeded) _saved->RemoveAction(saved->Id);
    }
}

void ActionsManager::StartObservation() {
    std::vector<Action> onSale;
    for (const Action& saved : _saved->GetActions()) {
        const ActionPublicScheme& action = *_balance->GetAction(saved->Id);
        _booking->Prepare(action);
        // The game may have ended between the last purchase and this gift.
        _booking->GrantRedeemReward(action);
        // A bought-out action is left out of the list, because TryHandlePurchasedAction has
        // already passed it to the observer as purchased.
        if (!TryHandlePurchasedAction(action)) onSale.push_back(saved);
    }
    _observer->Start(std::move(onSale), _lastSeen);
}

// ---- What can start

std::vector<ActionsManager::Action> ActionsManager::StartNewActions() {
    // Candidates are gathered before any is saved. IsGroupTaken therefore sees only earlier runs,
    // and several new actions of one group do not block each other in the same round.
    std::vector<const ActionPublicScheme*> candidates;
    for (const ActionPublicScheme* action : _balance->GetEnabledActions())
        if (CanStart(*action)) candidates.push_back(action);

    std::vector<Action> started;
    for (const ActionPublicScheme* action : candidates) {
        _booking->Prepare(*action);
        started.push_back(_saved->SetOrUpdateObservableActions(action->Id, BuildActionDataForSave(*action)));
    }
    return started;
}

bool ActionsManager::CanStart(const ActionPublicScheme& action) const {
    if (action.Type == ActionTypes::Trigger || _groups->IsActionInCyclicGroup(action.Id)) return false;
    if (_observer->IsActionExists(action.Id) || !_rules.CheckLevelAvailability(action)) return false;
    const Action saved = _saved->GetAction(action.Id);
    // Segment and group matter only for an action without a record. A saved one may go on after
    // the player has changed segment, though the level check above still applies.
    if (!saved && (!_rules.MatchesPaymentSegment(action) || IsGroupTaken(action))) return false;
    // IsOver looks at the run that would be saved, so a one-time action whose end has passed is
    // refused even when it has no record.
    return !_booking->IsSoldOut(action) && !IsOver(BuildActionDataForSave(action), _time->CurrentDateTime());
}

bool ActionsManager::IsGroupTaken(const ActionPublicScheme& action) const {
    if (action.ActionGroup.empty()) return false;
    const DateTime now = _time->CurrentDateTime();
    // A repeating action holds its group through its pauses too, because IsOver is never true for
    // it.
    return std::ranges::any_of(_saved->GetActions(), [&](const Action& saved) {
        const ActionPublicScheme* other = _balance->GetEnabledAction(saved->Id);
        return other && other != &action && other->ActionGroup == action.ActionGroup && !IsOver(*saved, now);
    });
}

ActionRun ActionsManager::BuildActionDataForSave(const ActionPublicScheme& action) const {
    const DateTime now = _time->CurrentDateTime();
    ActionRun run{action.StartDate, action.Duration, action.Periodicity};
    const Action saved = _saved->GetAction(action.Id);
    // A later start was saved on a day when the clock was ahead.
    const DateTime latest = std::max(action.StartDate, now + seconds(std::max(action.Periodicity, 0)));
    // With now at 1000, a pause of 300 and a balance date of 800, latest is 1300. A saved start of
    // 1200 is kept, while one of 1500 is dropped in favour of 800. An action with neither a usable
    // record nor a date starts now.
    if (action.Type == ActionTypes::Trigger)
        run.StartDate = now;
    else if (action.StartDate == DateTime() && action.Periodicity <= 0)
        FollowOnlyRun(run, saved.get(), now);
    else if (saved && saved->StartDate <= latest)
        run.StartDate = saved->StartDate;
    else if (run.StartDate == DateTime())
        run.StartDate = now;

    // A repeating action whose run has ended moves on to the present or next one. From a start of
    // 0 with a duration of 100 and a pause of 50, now at 120 gives 150, so the saved run may still
    // be pending.
    if (run.Periodicity > 0 && run.StartDate + seconds(run.Duration) <= now)
        run.StartDate = CurrentOrNextStart(run, now);
    return run;
}

bool ActionsManager::TryHandlePurchasedAction(const ActionPublicScheme& action) {
    if (!_booking->IsSoldOut(action)) return false;
    const Action saved = _saved->GetAction(action.Id);
    if (saved && saved->GetState(_time->CurrentDateTime()) == Pending) {
        // The payment came in after the end of its run, and leaves the next one whole.
        _booking->Reset(action);
        // Reset has removed the records, and without them IsSoldOut would stay false even once the
        // overall limit of the next run is reached.
        _booking->Prepare(action);
        return false;
    }
    // Without a saved run there is nothing to pass on, yet the answer is still true, so callers
    // treat the action as bought out.
    if (saved) _observer->AddPurchasedAction(saved);
    return true;
}

// ---- Later changes

void ActionsManager::OnLevelUp() {
    std::vector<Action> actions = _cyclicGroups->TryGetCyclicActionsBundles();
    std::ranges::copy(StartNewActions(), std::back_inserter(actions));
    // After a level-up an open window may be closed and opened again to show the new page. A
    // segment update passes false and leaves an open window alone.
    TellOfNewActions(_observer->AddActions(actions), true);
}

void ActionsManager::OnPaymentSegmentUpdate() {
    RemovePendingActionsOfOtherSegments();
    std::vector<Action> actions = _cyclicGroups->TryGetBundlesOfNewSegment();
    std::ranges::copy(StartNewActions(), std::back_inserter(actions));
    TellOfNewActions(_observer->AddActions(actions), false);
}

void ActionsManager::RemovePendingActionsOfOtherSegments() {
    const DateTime now = _time->CurrentDateTime();
    std::vector<std::string> ids;
    for (const Action& saved : _saved->GetActions()) {
        const ActionPublicScheme* action = _balance->GetAction(saved->Id);
        // A run in progress is normally left to end, and only pending ones go. When timeouts are
        // ignored, running ones of another segment go too.
        const bool canGo = _rules.IgnoresTimeouts() || saved->GetState(now) == Pending;
        if (canGo && action && !_rules.MatchesPaymentSegment(*action)) ids.push_back(saved->Id);
    }
    _observer->RemoveActions(ids, true);
}

// ---- Situations

bool ActionsManager::HasRunningTriggerAction() const {
    return std::ranges::any_of(_observer->ActiveActions(), [this](const Action& action) {
        const ActionPublicScheme* scheme = _balance->GetAction(action->Id);
        return scheme && !scheme->TriggerKey().empty();
    });
}

bool ActionsManager::CanStartTriggerAction(std::string_view triggerKey) const {
    if (IsFrozen() || _game->IsTutorialState()) return false;
    const ActionPublicScheme* action = _balance->GetTriggerAction(triggerKey, _player->Level());
    if (!action || HasRunningTriggerAction()) return false;
    // The wait counts from the last start and covers the run itself: a duration of 3600 and an
    // interval of 7200 allow the next start after 10800 seconds.
    return _saved->GetLastTriggerActionStart(action->Id)
        .IsOver(_time->CurrentTime(), action->Duration + action->TriggerTimeInterval);
}

bool ActionsManager::TryStartTriggerAction(std::string_view triggerKey) {
    if (!CanStartTriggerAction(triggerKey)) return false;
    StartTriggerAction(*_balance->GetTriggerAction(triggerKey, _player->Level()));
    return true;
}

// Checks none of the conditions itself; callers that need them go through TryStartTriggerAction.
void ActionsManager::StartTriggerAction(const ActionPublicScheme& action) {
    // The same trigger action can come again, so the purchases of its last run are wiped before
    // Prepare makes new records. The other order would leave it without any.
    _booking->Reset(action);
    _booking->Prepare(action);
    const Action started = _saved->SetTriggerAction(action.Id, BuildActionDataForSave(action));
    // When the observer reports nothing added, the signal is raised here, so that the offer icons
    // are still refreshed.
    if (_observer->AddActions({started}).empty()) _signals->FireGuarded(ActionSignal());
    _opening.Clear();
    _opening.Start(OpenWindowOn(action.Id));
}

// ---- The window

void ActionsManager::TellOfNewActions(const std::vector<Action>& actions, bool reopens) {
    const DateTime now = _time->CurrentDateTime();
    const bool hasNewPage = std::ranges::any_of(actions, [&](const Action& action) {
        return action->GetState(now) == InAction && IsOnPage(*_balance->GetAction(action->Id));
    });
    const bool isOpen = _windows->IsWindowOpened(ActionsWindowParams::WindowName);
    // Pending actions and those outside the page group open nothing.
    if (!hasNewPage || (isOpen && !reopens)) return;
    if (isOpen) _signals->Fire(CloseWindowSignal{ActionsWindowParams::WindowName});
    // Set only after the close signal, so a NoteSeen called while the old window closes cannot
    // clear it.
    _hasNewPage = true;
    _opening.Clear();
    _opening.Start(OpenWindowWhenFree());
}

Task<> ActionsManager::OpenWindowWhenFree() {
    const ScreenPass pass = co_await _screen->TurnOf(ScreenGuest::Offer);
    // The wait for the screen has no fixed length. By its end the pages may have been seen or
    // their last run may have ended, and then no window opens.
    if (!_hasNewPage || GetRunningActions(IsOnPage).empty()) co_return;
    const auto params = std::make_shared<ActionsWindowParams>();
    params->IgnoreSafeArea = true;
    _signals->Fire(OpenWindowSignal{ActionsWindowParams::WindowName, params});
}

// The id is taken by value, because the coroutine resumes after the delay, when the caller's
// string may be gone.
Task<> ActionsManager::OpenWindowOn(std::string actionId) {
    co_await Delay(ScreenOwner::Breath);
    // Unlike the window of all pages, this one does not queue: if the screen is taken after the
    // delay it is dropped, while the action itself goes on running.
    if (!_screen->IsFreeFor(ScreenGuest::TimelyOffer)) co_return;
    const auto params = std::make_shared<ActionsWindowParams>();
    params->IgnoreSafeArea = true;
    params->ActionToShowOnStart = std::move(actionId);
    _signals->Fire(OpenWindowSignal{ActionsWindowParams::WindowName, params});
}

// ---- What runs

ActionsManager::Action ActionsManager::GetRunningAction(std::string_view id) const {
    // Takes both the observer's knowledge of the action and its saved record; a pending run gives
    // null as well.
    const Action action = _observer->IsActionExists(id) ? _saved->GetAction(id) : nullptr;
    return action && action->GetState(_time->CurrentDateTime()) == InAction ? action : nullptr;
}

std::vector<ActionsManager::Action> ActionsManager::GetRunningActions() const {
    std::vector<Action> running = _observer->ActiveActions();
    std::ranges::stable_sort(running, {}, [](const Action& action) { return action->EndDate(); });
    return running;
}

std::vector<ActionsManager::Action> ActionsManager::GetRunningActions(
    const std::function<bool(const ActionPublicScheme&)>& filter) const {
    std::vector<Action> running = GetRunningActions();
    std::erase_if(running, [&](const Action& action) {
        const ActionPublicScheme* scheme = _balance->GetAction(action->Id);
        // An empty filter falls back to IsOnPage. Actions without a scheme are dropped here, which
        // the sort below relies on when it dereferences the scheme.
        return !scheme || !(filter ? filter(*scheme) : IsOnPage(*scheme));
    });
    // The list arrives sorted by end, and the stable sort keeps that order among equal places: of
    // two actions at place (1, 2) that end at 500 and 300, the latter comes first.
    std::ranges::stable_sort(running, {},
                             [this](const Action& action) { return PlaceOf(*_balance->GetAction(action->Id)); });
    return running;
}

std::vector<OfferIcon> ActionsManager::GetOfferIcons() const {
    std::vector<OfferIcon> icons;
    for (const Action& action : GetRunningActions()) {
        const ActionPublicScheme* scheme = _balance->GetAction(action->Id);
        if (!scheme || scheme->SortingType.SortingGroup != ActionsSortingGroup::Special) continue;
        // The id is copied into the handler, which may be called long after this list of running
        // actions is gone.
        const auto open = [this, id = action->Id] {
            const auto params = std::make_shared<ActionsWindowParams>();
            params->IgnoreSafeArea = true;
            // Narrows the window to the one page that belongs to the icon.
            params->PublicFilter = [id](const ActionPublicScheme& page) { return page.Id == id; };
            params->IsInteractable = false;
            _signals->Fire(OpenWindowSignal{ActionsWindowParams::WindowName, params});
        };
        icons.push_back({action->Id, scheme->IconPath, action->EndDate(), *scheme, false, open});
    }
    return icons;
}

}  // namespace Ombrel::Engine
