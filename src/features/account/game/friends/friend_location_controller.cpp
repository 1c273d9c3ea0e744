// The HUD of a visit. Templates are the only users, so there is no header.
#include "buildings/game/depot/delivery_unit_behaviour.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/commands/location_commands.h"
#include "flow/engine/friends/friends_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/friends/friends_private_model.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/windows/engine/i_window_manager.h"
#include "ui/windows/engine/message_window_params.h"
#include "units/engine/locations/location_friend_choose_controller.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {

/// The host's level, and the buttons that begin and end a friendship with the host.
class FriendLocationController : public Component {
    void OnCreate() override {
        Keep(_addButton->Clicked.On([this] { HandleFriendAdd(); }));
        Keep(_removeButton->Clicked.On([this] { _friends->RemoveOrRejectFriend(Host()->Id); }));
    }

    void OnEnable() override {
        // Without a friends manager the component subscribes to nothing and leaves its objects as
        // they are.
        if (!_friends.TryGet()) return;
        FriendsPrivateModel& lists = _friends->FriendsModel();
        // Four events without arguments share one handler. UpdateState reads everything anew, so
        // it need not know which of them came.
        for (Event<>* changed : {&_friends->OnUpdateState, &lists.OnFriendsListChanged, &lists.OnRequestListChanged,
                                 &_location->OnFriendItemDataInGuestChanged})
            KeepWhileRunning(changed->On([this] { UpdateState(); }));
        // The event can concern any player; it matters here only if it is the host of this visit.
        KeepWhileRunning(lists.OnPlayerGone.On([this](int userId) {
            if (Host() && Host()->Id == userId) TellThatTownIsGone();
        }));
        // The events tell of changes only, so the present state is shown once by hand.
        UpdateState();
    }

    // Null while there is no host. It is asked for at each use and not stored, because the host
    // can change during the component's life.
    const FriendItemData* Host() const { return _location->GetFriendItemData().get(); }

    void UpdateState() {
        const FriendItemData* host = Host();
        if (!host) return;
        _levelText->SetText(std::to_string(host->Level));
        // A bot counts as a friend: its town shows the friends' objects and no button to add, and
        // the next line but one keeps it from being removed.
        const bool isFriend = host->IsBot || _friends->IsFriendInFriends(host->Id);
        _addButton->Object().SetActive(!isFriend);
        _removeButton->Object().SetActive(isFriend && !host->IsBot && !isTurnOffRemoveButton);
        for (const Ref<SceneObject>& object : _activateObjectsIfInFriends) object->SetActive(isFriend);
        ShowAsked(_friends->IsFriendExistRequestOut(host->Id), "friends:requestsent");
    }

    void HandleFriendAdd() {
        _friends->AddToFriendProcedure(Host()->Id);
        // Marks the button right after the press, without waiting for the request lists to change.
        // A later UpdateState replaces this with what the manager reports.
        ShowAsked(true, "requst_sent");
    }

    void TellThatTownIsGone() {
        const auto params = std::make_shared<MessageWindowParams>();
        params->TitleKey = "friends:town_gone";
        params->MessageKey = "friends:town_gone:description";
        params->GreenButtonTextKey = "hud:home";
        // Captures the signal bus and not this, as the message may be answered after the component
        // is gone.
        params->OnGreenButtonClick = [signals = &*_signals] {
            signals->Fire(RegisterCommandSignal{std::make_shared<LoadMainLocationCommand>()});
        };
        params->IsCloseButtonVisible = params->IsFriendsMechanic = true;
        _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, params});
    }

    // Turns the button's disabled look on while a request is pending and sets the text that a
    // press then gives. The key is captured as a bare pointer, so it must outlive the button's
    // action, as string literals do.
    void ShowAsked(bool isAsked, const char* excuseKey) {
        auto* look = _addButton->Object().Get<DisabledButtonComponent>();
        // The look is optional; a button without it is left as it is.
        if (!look) return;
        look->SetEnabled(isAsked);
        look->SetActionOnClick(
            [=, this] { _signals->Fire(ShotFlyTextSignal{excuseKey, _addButton->Object().WorldPosition()}); });
    }

    Ref<Button> _addButton, _removeButton;
    Ref<Label> _levelText;
    std::vector<Ref<SceneObject>> _activateObjectsIfInFriends;
    // True unless the template says otherwise, so the button to remove a friend appears only where
    // this is switched off.
    bool isTurnOffRemoveButton = true;

    Inject<FriendsManager> _friends;
    Inject<LocationFriendChooseController> _location;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(FriendLocationController);
};
RECORD(FriendLocationController, _addButton, _removeButton, _levelText, _activateObjectsIfInFriends,
       isTurnOffRemoveButton)
COMPONENT(FriendLocationController)

/// Shows a piece of the HUD while the depot's window is open in a friend's town, and no other lies over it.
class FriendLocationDeliveryUIHelper : public Component {
    void OnEnable() override {
        // Opening and closing are treated alike: either can change which window is on top, and the
        // check looks only at the outcome.
        KeepWhileRunning(_signals->On<OpenWindowSignal>([this] { Refresh(); }));
        // This one comes whichever way the window goes.
        KeepWhileRunning(_signals->On<WindowClosedSignal>([this] { Refresh(); }));
    }

    void OnDisable() override { Hide(); }

    bool IsVisiting() const { return _locations->Mode() == LocationMode::Friend; }

    void Refresh() {
        // Hides the piece and drops a wait that is still running. If a second signal comes during
        // the delay, the check is made once, counted from that later signal.
        Hide();
        if (IsVisiting()) _wait.Start(ShowLater());
    }

    Task<> ShowLater() {
        co_await Delay(1);
        const IWindowController* top = _windows->GetTopWindow();
        // The visit is tested again because it may have ended during the delay, and there may be
        // no window at all. The name need only contain the depot window's name, so additions to it
        // do no harm.
        _container->SetActive(IsVisiting() && top && top->Object().Name().contains(DeliveryWindowParams::WindowName));
    }

    void Hide() {
        _wait.Clear();
        // Also reached from OnDisable, so it has to cope with an empty reference to the container.
        if (_container) _container->SetActive(false);
    }

    Ref<SceneObject> _container;
    TaskScope _wait;
    Inject<SignalBus> _signals;
    Inject<LocationManager> _locations;
    Inject<IWindowManager> _windows;

    RECORD_FRIEND(FriendLocationDeliveryUIHelper);
};
RECORD(FriendLocationDeliveryUIHelper, _container)
COMPONENT(FriendLocationDeliveryUIHelper)

}  // namespace Ombrel::Tuppet
