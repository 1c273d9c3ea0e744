/*
 * Lets the player take friends' gifts one by one and keeps the cloud with their number up to date.
 * A tap sends a request, and its answer leads to the payment and to a new count. Payment compares
 * the gifts taken with the gifts paid, so it can run after an answer, after a change of the
 * friends' state or at the start of the game without paying twice.
 */
#include "buildings/engine/landmarks/base_friend_gifts_unit_behaviour.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "kit/canvas/text/rich_text.h"
#include "kit/scene/stage.h"
#include "map/engine/input/input_model.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/player_identity.h"
#include "units/engine/clouds/text_cloud_components.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Engine {

void BaseFriendGiftsUnitBehaviour::Init() {
    // Subscribed before the ready signal goes out, so a gift announced in response to it is not
    // missed.
    On<GiftFromFriendReceivedSignal>([this] { Tasks().Start(UpdateGiftsCountAsync()); });
    _signals->Fire<FriendsMechanicReadySignal>();
    Keep(_friends->OnUpdateState.On([this] { CatchUp(); }));
    Keep(_gameStart.Then([this] { CatchUp(); }));
}

void BaseFriendGiftsUnitBehaviour::Setup() {
    if (!_player->FacebookLogged())
        _signals->Fire(LastingAlert({BaseGameEvents::NewFriendsAlert, BaseGameEvents::IsFacebookLogged}));
    Save(Value::Map{{"alert", true}});
}

bool BaseFriendGiftsUnitBehaviour::IsAnyGiftsFromFriends() const {
    return !_friends->FriendsModel().Data().Gifts.empty();
}

void BaseFriendGiftsUnitBehaviour::OnClick() {
    // One request at a time: further taps are ignored until the answer clears the flag.
    if (!_friends->Ready() || _isAwaitingAnswer) return;
    if (!IsAnyGiftsFromFriends()) return _signals->Fire(OpenWindowSignal{"FriendsWindow"});

    _isAwaitingAnswer = true;
    // The sender is read now, because the list may have changed by the time the answer comes. The
    // check above makes sure that the list has a last gift.
    const int sender = _friends->FriendsModel().Data().Gifts.back().UserId;
    const auto answer = [self = Ref(this), finger = _input->TouchPosition, sender](bool isTaken) {
        if (!self) return;
        self->_isAwaitingAnswer = false;
        if (isTaken) self->TellSender(sender);
        // Runs for a refusal too, since it pays only what is still owed, which may be nothing.
        self->PayTakenGifts(finger);
        self->Tasks().Start(self->UpdateGiftsCountAsync());
    };
    _friendsSocketRequest->TakeGift(_identity->UserId(), answer);
}

void BaseFriendGiftsUnitBehaviour::TellSender(int userId) {
    const std::string name = _friends->GetFriendProfileSchema(userId).Name;
    if (!name.empty()) ShowFlyText("friends:gift_from", Unit().GetUnitBaseCenterPosition(), {EscapeRichText(name)});
}

void BaseFriendGiftsUnitBehaviour::CatchUp() {
    // Each of the two callbacks may come first; the one that completes both conditions does the
    // work.
    if (!_friends->Ready() || !_gameStart.HasCome()) return;
    PayTakenGifts(GetStage().ScreenSize() / 2);
    Tasks().Start(UpdateGiftsCountAsync());
}

void BaseFriendGiftsUnitBehaviour::PayTakenGifts(Vec2 position) {
    // With 5 gifts taken and 3 paid this runs twice, each time with a reward of its own.
    while (_saved->GiftsPaid() < _friends->FriendsModel().Data().GiftsTaken) {
        if (giftTemplateId.empty()) giftTemplateId = GetDefaultGiftTeplateId();
        RewardSignal reward(GetReward(), Key);
        // Counted before the signal, so a listener that leads back here finds this gift already
        // paid.
        _saved->SetGiftsPaid(_saved->GiftsPaid() + 1);
        _signals->Fire(reward.AddPosition(position));
    }
}

Task<> BaseFriendGiftsUnitBehaviour::UpdateGiftsCountAsync() {
    // The cloud is requested only once there is a gift to show; until then there may be none to
    // update.
    if (IsAnyGiftsFromFriends())
        _cloud = co_await GetCloudAsync<GiftFromFriendUnitCloudComponent>("GiftFromFriendCloud", [this] { OnClick(); });
    if (!_cloud) co_return;
    // Asked again because the last gift may have gone while the cloud was loading.
    if (!IsAnyGiftsFromFriends()) co_return _cloud->Disable();
    _cloud->UpdateGiftsCount(static_cast<int>(_friends->FriendsModel().Data().Gifts.size()));
    _cloud->Enable();
}

}  // namespace Ombrel::Engine
