/*
 * Runs the friends' window. Choosing a tab makes the matching list, which has the shared model
 * rebuild its rows and puts them on the shared cards with the tab's own actions. The model's event
 * also reaches the window, which sets its notes and free plots by it. Answers to friend requests
 * and the number of gifts come as events while the window is open, and other windows are opened by
 * signals. Initialize has to run before the first opening, since it makes the model and hands the
 * tabs their callback.
 */
#include "features/account/game/friends/friends_window_controller.h"

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/currency_name.h"
#include "features/account/engine/friends/invite_window_controller.h"
#include "features/account/game/sign_in_reward.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "state/engine/friends/friends_private_model.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Tuppet {
namespace {

using enum FriendsTabType;

constexpr float SecondsToSlideIn = 0.3f;

void DeleteAlerts(SignalBus& signals, std::vector<std::string> tags) { signals.Fire(EndOfAlerts(std::move(tags))); }

// ---- The five lists

struct ResentHelpersListController : BaseFriendsListController {
    // The defaults serve the tab of recent helpers; the friends' list derives from this and passes
    // its own tab and tag, so both offer gifts by the same rule.
    explicit ResentHelpersListController(FriendsTabType tab = ResentHelps,
                                         const char* alertKey = BaseGameEvents::NewLastRecentHelp)
        : BaseFriendsListController(tab, alertKey) {}

    void OnSetupItem(FriendRow& row) override {
        // No action means no button, so a friend who has been sent a gift cannot be sent another
        // from here.
        if (!row.IsShowSentGift) row.OnSendButtonClick = [this, id = row.Id] { _requests->SendGift(id); };
    }
};

struct FriendsListController : ResentHelpersListController {
    FriendsListController() : ResentHelpersListController(Friends, BaseGameEvents::AddedFriend) {}

    void FuncOnShowList(std::vector<FriendRow>& rows) override {
        // The bot is added to the copy being laid out, not to the model, so the model's count of
        // friends leaves it out.
        rows.insert(rows.begin(), FriendRow{_friends->GetFriendProfileSchema(FriendsPrivateModel::BotUserId)});
    }
    void OnSetupItem(FriendRow& row) override {
        ResentHelpersListController::OnSetupItem(row);
        // Id and avatar are copied because the row is moved into the card afterwards. The picture
        // is looked up at the press.
        row.OnRemoveButtonClick = [this, id = row.Id, avatar = row.Avatar] {
            _friends->OpenWindowDialogueForRemoveFriend(id, _pictures->GetSpriteFromQuery(avatar));
        };
    }

    Inject<FriendsManager> _friends;
    Inject<IPictureDeliveryService> _pictures;
};

struct FindFriendsListController : BaseFriendsListController {
    FindFriendsListController() : BaseFriendsListController(FindFriends, BaseGameEvents::FoundFriend) {}

    // To ask one who has asked already is to accept.
    void OnSetupItem(FriendRow& row) override {
        if (!row.IsShowRequestSent)
            row.OnInviteButtonClick = [this, id = row.Id] { _friends->AddToFriendProcedure(id); };
    }

    Inject<FriendsManager> _friends;
};

struct FriendsNeedHelpListController : BaseFriendsListController {
    FriendsNeedHelpListController() : BaseFriendsListController(NeedHelp, BaseGameEvents::HelpAsked) {}

    // Set before the host is copied for the visit, so the visit carries it along.
    void OnSetupItem(FriendRow& row) override { row.LookAt = "s_delivery"; }
};

struct FriendsNotificationsListController : BaseFriendsListController {
    FriendsNotificationsListController() : BaseFriendsListController(Notifications, BaseGameEvents::NewNotification) {}

    void OnSetupItem(FriendRow& row) override {
        // The tab mixes both directions: a request the player has sent can only be withdrawn, a
        // received one can be accepted or rejected. All three go through the same two buttons.
        if (row.IsShowRequestSent) {
            row.OnRemoveButtonClick = [this, id = row.Id] { _requests->CancelRequest(id); };
        } else {
            row.OnAcceptButtonClick = [this, id = row.Id] { _requests->AcceptRequest(id); };
            row.OnRemoveButtonClick = [this, id = row.Id] { _requests->RejectRequest(id); };
        }
    }
};

std::unique_ptr<BaseFriendsListController> ListOf(FriendsTabType tab) {
    if (tab == Friends) return std::make_unique<FriendsListController>();
    if (tab == FindFriends) return std::make_unique<FindFriendsListController>();
    if (tab == NeedHelp) return std::make_unique<FriendsNeedHelpListController>();
    if (tab == Notifications) return std::make_unique<FriendsNotificationsListController>();
    // Takes whatever is not named above, so a new tab without a line of its own would get the list
    // of recent helpers.
    return std::make_unique<ResentHelpersListController>();
}

}  // namespace

/// The badge of a card: it shows the alerts of its player in its tab, and a visit takes them down.
class FriendItemHelpComponent : public Component {
    void OnCreate() override {
        // Setup fires this after it has stored the new row, so the tags belong to the player now
        // on the card, also when the card is reused.
        Keep(_friendItem->OnFriendItemDataChange.On([this] {
            _indicator->Setup(Tags());
            _indicator->Refresh();
        }));
        Keep(_friendItem->OnVisitEvent.On([this] { DeleteAlerts(*_signals, Tags()); }));
    }

    std::vector<std::string> Tags() const {
        const FriendRow& row = _friendItem->FriendItemData();
        // The player's id narrows the group and tab tags down to the alerts of this one card.
        return {BaseGameEvents::NewFriendsAlert, row.GameEventAlertKey, std::to_string(row.Id)};
    }

    Ref<FriendItemController> _friendItem;
    Ref<AlertsGroupIndicator> _indicator;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(FriendItemHelpComponent);
};
RECORD(FriendItemHelpComponent, _friendItem, _indicator)
COMPONENT(FriendItemHelpComponent)

// ---- The window

COMPONENT(FriendsWindowController)

void FriendsWindowController::Initialize() {
    // Must come first, because the subscription below and the tabs' callback both use the model.
    _model.emplace(*_friends);
    Keep(_model->OnDataChanged.On([this] { ShowWhatIsMissing(); }));
    for (const Ref<Button>& plot : _freePlots) Keep(plot->Clicked.On([this] { OpenInviteWindow(); }));
    // The pool is set up before a tab can be chosen, since the lists draw their cards from it.
    _cards.SetSpawnStrategy(_spawnStrategy);
    _cards.SetupActionWithDeactivateAll([](FriendItemController& card) { card.Object().SetActive(false); });
    // The tabs' keys are the numbers of FriendsTabType, from 0 for Friends to 4 for ResentHelps.
    // Reordering the enum would change the keys and also the text keys built from them.
    _tabs->Initialize([this](int key) { OnTabSelected(static_cast<FriendsTabType>(key)); });
}

void FriendsWindowController::BeforeOpenHook() {
    FriendsPrivateModel& lists = _friends->FriendsModel();
    KeepWhileOpen(_inviteButton->Clicked.On([this] { OpenInviteWindow(); }));
    KeepWhileOpen(_facebookConnectButton->Clicked.On([this] { _facebook->Login({}, {}); }));
    KeepWhileOpen(_signals->On<SocialConnectedSignal>([this] { ShowFacebookOffer(); }));
    KeepWhileOpen(_signals->On<SocialDisconnectedSignal>([this] { ShowFacebookOffer(); }));
    KeepWhileOpen(lists.OnAddRepsonseReceived.On([this](bool isAdded) {
        if (!isAdded) return ShowAddingError();
        // Whoever has turned to another tab meanwhile stays there.
        if (_model->CurrentTab() == _invitedFrom) _tabs->SelectTab(std::to_underlying(Notifications), true);
    }));
    KeepWhileOpen(_signals->On<WrongFriendHashSignal>([this] { ShowAddingError(); }));
    KeepWhileOpen(lists.GiftsAmountChanged.On([this] { ShowGiftsAmount(); }));
    KeepWhileOpen(_friends->PossibleRefreshTimer.SubscribeToTick(
        [this](int secondsLeft) { _findTimerText->SetText(_timeTexts->SecondsToStringLocalized(secondsLeft, true)); }));

    // Each opening starts with the friends, whatever tab was shown last.
    _tabs->SelectTab(std::to_underlying(Friends), true);
    ShowGiftsAmount();
    ShowFacebookOffer();
}

void FriendsWindowController::AfterCloseHook() {
    HideList();
    // Closing the window counts as leaving the tab, so its alerts are ended here too.
    ForgetSeenAlerts();
}

void FriendsWindowController::ForgetSeenAlerts() {
    if (_pendingAlertDeletion.empty()) return;
    // The exchange empties the pending tag while passing it on, so the same alerts are not ended
    // twice.
    DeleteAlerts(*_signals, {BaseGameEvents::NewFriendsAlert, std::exchange(_pendingAlertDeletion, {})});
}

void FriendsWindowController::HideList() {
    // The list is moved to a local first: the member is empty from then on, a second call does
    // nothing, and the list is destroyed only after it has let go of the cards.
    if (const auto list = std::move(_currentList)) list->HideList();
}

void FriendsWindowController::OnTabSelected(FriendsTabType tab) {
    // Ends the alerts of the tab being left. Those of the new tab are only noted below, so its
    // badges stay visible while the player looks at it. Tabs other than these two note nothing.
    ForgetSeenAlerts();
    _pendingAlertDeletion = tab == Friends         ? BaseGameEvents::AddedFriend
                            : tab == Notifications ? BaseGameEvents::NewNotification
                                                   : "";
    // The old list must give back the cards before the new one fills them, as both use the same
    // pool.
    HideList();
    _inviteButton->Object().SetActive(tab != FindFriends);
    _findTimer->SetActive(tab == FindFriends);
    _giftCounter->SetActive(tab == Friends || tab == ResentHelps);

    _currentList = ListOf(tab);
    _currentList->ShowList(*_model, _cards);
    _scroll->JumpTo({});
    OpeningTasks().Start(BumpAsync());
}

void FriendsWindowController::OpenInviteWindow() {
    // Remembered so that a successful answer turns to the notifications only if the player is
    // still on this tab.
    _invitedFrom = _model->CurrentTab();
    _signals->Fire(OpenWindowSignal{"InviteWindow", InviteWindowController::MakeParams()});
}

// Among the friends, free plots say that there is room; the other tabs have a note.
void FriendsWindowController::ShowWhatIsMissing() {
    const FriendsTabType tab = _model->CurrentTab();
    const int number = std::to_underlying(tab);
    const bool isEmpty = _model->Data().empty();
    const bool hasPlots = tab == Friends;
    // The tab's number completes the key. Friends without rows give "friends:empty:0", with rows
    // "friends:advice:0"; an empty NeedHelp keeps "friends:advice:2" here and shows
    // "friends:empty:2" in the note.
    _adviceText->SetTextKey(Format(isEmpty && hasPlots ? "friends:empty:{0}" : "friends:advice:{0}", number));
    _emptyText->SetTextKey(Format("friends:empty:{0}", number));
    // Note and grove exclude each other, and among the friends both are off.
    _emptyNote->SetActive(isEmpty && !hasPlots);
    _grove->SetActive(!isEmpty && !hasPlots);

    const std::size_t taken = _model->Data().size() + 1;  // the first is always there, and no friend of the server's
    // With 2 friends, taken is 3: plots 0 to 2 are hidden and those from 3 on are shown. On other
    // tabs all are hidden.
    for (std::size_t index = 0; index < _freePlots.size(); ++index)
        _freePlots[index]->Object().SetActive(hasPlots && index >= taken);
}

Task<> FriendsWindowController::BumpAsync() {
    co_await NextFrame();
    SceneObject& cards = _contentBump->Object();
    // Finishes a slide that is still under way, so that the position read next is the place of
    // rest. Otherwise quick changes of tab would take a halfway point for it and the cards would
    // drift.
    _slide.Complete();
    const float rest = cards.LocalPosition().X;
    _contentBump->Bump();
    // The resting place was read before the bump, and the slide leads back to it.
    _slide = MoveXTo(cards, rest, SecondsToSlideIn).Eased(Ease::OutBack);
    _slide.Play();
}

void FriendsWindowController::ShowGiftsAmount() {
    _giftCounterText->SetText(std::to_string(_friends->FriendsModel().GiftsAmount()));
}

void FriendsWindowController::ShowAddingError() {
    const auto params = std::make_shared<MessageWindowParams>();
    params->TitleKey = "friends:adding_error";
    params->MessageKey = "friends:could_not_add";
    params->MessageParams = {"could_not_add"};
    params->GreenButtonTextKey = "ok";
    // Any answer closes the window.
    params->OnGreenButtonClick = [] {};
    params->IsCloseButtonVisible = params->IsFriendsMechanic = true;
    _signals->Fire(OpenWindowSignal{MessageWindowParams::WindowName, params});
}

// ---- The reward for a login

void FriendsWindowController::ShowFacebookOffer() {
    // The two marks are independent: after logging out, the offer to connect returns, but a reward
    // already paid stays hidden. It runs at each opening and whenever a social account is
    // connected or disconnected.
    _facebookConnectItem->SetActive(!_facebook->IsLoggedIn());
    _facebookReward->SetActive(!_reward->IsPaid());
    _facebookRewardText->SetText(Format("+{0}", _reward->Amount()));
}

}  // namespace Ombrel::Tuppet
