/*
 * Shows alerts on the HUD's buttons and raises those about friends. The badge component counts at
 * each showing and again whenever an alert with its tags comes or goes. FriendsAlertComponent
 * turns the lists of requests, friends and calls for help into alerts by signal, and the badges
 * hear of them by signal too, so neither side knows the other. The tags are the link: each alert
 * raised here carries NewFriendsAlert, which is the tag that the friends' badge adds.
 */
#include "hud/game/buttons/hud_alerts.h"

#include "core/engine/game_events/base_game_events.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "state/engine/friends/friends_private_model.h"
#include "ui/components/engine/tabs/counter_display_component.h"

namespace Ombrel::Tuppet {

COMPONENT(BaseHUDAlertsComponent)

void BaseHUDAlertsComponent::OnEnable() {
    // Waits for the game's start if need be; the wait and the subscriptions made in Begin end when
    // the component is hidden, so each showing begins afresh.
    KeepWhileRunning(_gameStart.Then([this] { Begin(); }));
}

// The first count comes before the subscriptions: it may read an alert away, which must not take the badge down at
// once.
void BaseHUDAlertsComponent::Begin() {
    Initialize();
    RefreshAlert();
    KeepWhileRunning(_signals->On<AlertRegistredSignal>([this](auto& alert) { TakeAlert(alert); }));
    KeepWhileRunning(_signals->On<AlertDeletedSignal>([this](auto& alert) { TakeAlert(alert); }));
}

void BaseHUDAlertsComponent::TakeAlert(const AlertSignal& alert) {
    // The alert must carry every tag of the badge: with tags A and B, an alert with A, B and C
    // leads to a new count, one with A alone does not. A badge without tags recounts for each
    // alert.
    if (std::ranges::all_of(_tags, [&](auto& tag) { return std::ranges::count(alert.Tags, tag) > 0; })) RefreshAlert();
    OnAlertChanged(alert);
}

void BaseHUDAlertsComponent::RefreshAlert() {
    // The badge is set before OnAlertsCounted, so a subclass can correct both the count and the
    // badge there.
    _alertsCount = _alertsManager->CountAlerts(_tags);
    SetBadge(_alertsCount > 0);
    OnAlertsCounted();
}

void BaseHUDAlertsComponent::AddTag(const std::string& tag) {
    // Begin runs at each showing and the list outlives it, so the same tag is offered again.
    if (std::ranges::count(_tags, tag) == 0) _tags.push_back(tag);
}

void BaseHUDAlertsComponent::SetBadge(bool isShown) {
    if (_alertTransform) _alertTransform->SetActive(isShown);
}

/// The badge of the friends' button: the sum of the badges on the tabs of the friends' window.
class SocialButtonAlertsComponent : public BaseHUDAlertsComponent {
    void Initialize() override { AddTag(BaseGameEvents::NewFriendsAlert); }

    void OnAlertsCounted() override {
        // Replaces the base's count, which takes in every alert with NewFriendsAlert. If there are
        // three and one is tagged only IsFacebookLogged besides, the base counts 3 and the tabs
        // give 2.
        _alertsCount = 0;
        for (const char* tab :
             {BaseGameEvents::AddedFriend, BaseGameEvents::HelpAsked, BaseGameEvents::NewNotification})
            _alertsCount += _alertsManager->CountAlerts({BaseGameEvents::NewFriendsAlert, tab});
        // Set again, as the sum can be 0 where the base has just shown the badge.
        SetBadge(_alertsCount > 0);
        if (_counterComponent) _counterComponent->SetValue(_alertsCount);
    }

    Ref<CounterDisplayComponent> _counterComponent;  // optional

    RECORD_FRIEND(SocialButtonAlertsComponent);
};
RECORD_DERIVED(SocialButtonAlertsComponent, BaseHUDAlertsComponent, _counterComponent)
COMPONENT(SocialButtonAlertsComponent)

/// Keeps the alerts about friends in step with who waits for an answer or for help while it is shown; the friends'
/// window takes down those that were seen. Its indicators are optional.
class FriendsAlertComponent : public Component {
    void OnEnable() override {
        KeepWhileRunning(_gameStart.Then([this] { Initialize(); }));
    }

    void OnDisable() override {
        // An acceptance that no change of the list has followed yet is dropped and will raise no
        // alert at the next showing.
        _acceptedFriendsList.clear();
        // The component can be hidden before the game has started, when nothing has been set up to
        // refresh.
        if (_isInitedAlert) Refresh(_friendsAlertIndicator);
    }

    void Initialize() {
        KeepWhileRunning(_friends->OnRequestListChanged.On([this] { SetNotificationAlerts(); }));
        KeepWhileRunning(_friends->OnAcceptedFriendRequest.On([this](int id) { _acceptedFriendsList.push_back(id); }));
        KeepWhileRunning(_friends->OnFriendsListChanged.On([this] { SetFriendAlerts(); }));
        KeepWhileRunning(_friends->OnHelpListChanged.On([this] { SetHelpAlert(); }));
        // Stays true from the first start on, also while the component is hidden.
        _isInitedAlert = true;
        // The lists may have changed while nobody listened, so all three are gone through at each
        // showing.
        SetNotificationAlerts();
        SetFriendAlerts();
        SetHelpAlert();
    }

    void SetNotificationAlerts() {
        // All old alerts of this kind end first and are then raised anew from the list, so a
        // request that was answered leaves none behind.
        _signals->Fire(EndOfAlerts({BaseGameEvents::NewFriendsAlert, BaseGameEvents::NewNotification}));
        // Loops over a copy, since the signals fired here may lead to a change of the list. The
        // user's id as a tag gives each request an alert of its own.
        for (const int userId : std::vector(_friends->Data().In))
            Raise({BaseGameEvents::NewNotification, std::to_string(userId)});
        Refresh(_notificationAlertIndicator);
    }

    // Only whether somebody was accepted matters: two ids collected since the last change give one
    // alert, and the list is emptied so that the next change gives none.
    void SetFriendAlerts() {
        // Once for each: the list also changes when somebody leaves it.
        if (!std::exchange(_acceptedFriendsList, {}).empty()) Raise({BaseGameEvents::AddedFriend});
        // The adapter may be absent; once the player is logged in, the alert about logging in has
        // no purpose.
        if (_facebook.TryGet() && _facebook->IsLoggedIn())
            _signals->Fire(EndOfAlerts({BaseGameEvents::NewFriendsAlert, BaseGameEvents::IsFacebookLogged}));
        Refresh(_facebookAlertIndicator);
    }

    void SetHelpAlert() {
        _signals->Fire(EndOfAlerts({BaseGameEvents::NewFriendsAlert, BaseGameEvents::HelpAsked}));
        // Requests that are not calling get no alert, and since the old alerts have just ended,
        // one that stopped calling loses its own.
        for (const ProfileHelpSchema& request : std::vector(_friends->HelpCollection()))
            if (request.IsCalling()) Raise({BaseGameEvents::HelpAsked, std::to_string(request.RequestingUserId)});
        Refresh(_helpAlertIndicator);
    }

    void Raise(std::vector<std::string> tags) {
        // Puts the common tag in front: HelpAsked and 42 become NewFriendsAlert, HelpAsked and 42.
        // Without it neither the badge nor the EndOfAlerts calls above would match.
        tags.emplace(tags.begin(), BaseGameEvents::NewFriendsAlert);
        _signals->Fire(LastingAlert(std::move(tags)));
    }

    static void Refresh(const Ref<AlertsGroupIndicator>& indicator) {
        if (indicator) indicator->Refresh();
    }

    Ref<AlertsGroupIndicator> _notificationAlertIndicator;
    Ref<AlertsGroupIndicator> _helpAlertIndicator;
    Ref<AlertsGroupIndicator> _friendsAlertIndicator;
    Ref<AlertsGroupIndicator> _facebookAlertIndicator;

    // Friends accepted since the list last changed; filled by one signal and used up by the next.
    std::vector<int> _acceptedFriendsList;
    bool _isInitedAlert = false;
    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<FriendsPrivateModel> _friends;
    Inject<IFacebookAdapter> _facebook;

    RECORD_FRIEND(FriendsAlertComponent);
};
RECORD(FriendsAlertComponent, _notificationAlertIndicator, _helpAlertIndicator, _friendsAlertIndicator,
       _facebookAlertIndicator)
COMPONENT(FriendsAlertComponent)

}  // namespace Ombrel::Tuppet
