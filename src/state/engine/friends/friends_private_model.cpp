/*
 * Mirrors the server's social data in memory and raises events as it changes. A full load replaces
 * everything quietly, and a later `AnnounceAll` raises the events for it; the smaller operations
 * mostly change the data first and then tell the listeners. The requests of others live in the
 * saved model, while the player's own stay in `_data.Help`, so the help methods choose between the
 * two by the requesting user's id. The ids of `_data.Out` are also copied to the saved model, and
 * the next load compares them with the new friends.
 */
#include "state/engine/friends/friends_private_model.h"

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/map_signals.h"
#include "core/engine/utility/lists.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/friends/friend_private_save_model.h"
#include "state/engine/player_identity.h"

namespace Ombrel::Engine {
namespace {

void RemoveFirst(std::vector<int>& userIds, int userId) {
    if (const auto found = std::ranges::find(userIds, userId); found != userIds.end()) userIds.erase(found);
}

// The pointer leads into the given list, so it must not be used after that list changes.
const ProfileHelpSchema* FirstRequestOf(const FriendsPrivateModel::HelpRequests& requests, int userId) {
    const auto found = std::ranges::find(requests, userId, &ProfileHelpSchema::RequestingUserId);
    return found == requests.end() ? nullptr : &*found;
}

}  // namespace

const FriendsPrivateModel::HelpRequests& FriendsPrivateModel::HelpCollection() const {
    return _saved->HelpCollection();
}

void FriendsPrivateModel::SetFriendsData(const std::vector<ProfileSchema>& profiles, FriendsSchema data,
                                         HelpRequests helpCollection) {
    _data = std::move(data);
    // Read before `SetAsked` overwrites it. If 4 and 9 were asked and the friends are now 2 and 9,
    // only 9 is left to announce.
    _acceptedMeanwhile = _saved->Asked();
    std::erase_if(_acceptedMeanwhile, [this](int userId) { return !Contains(_data.Friends, userId); });
    _saved->SetAsked(_data.Out);
    _profiles.Clear();
    for (const ProfileSchema& profile : profiles) _profiles.TryAdd(profile.UserId, profile);

    // Has to run while the old requests are still saved, because it compares the new ones with
    // them.
    CleanUpSavedHelp(helpCollection);
    _saved->SetHelpCollection(std::move(helpCollection));
    for (const ProfileSchema& profile : profiles) FetchAvatar(profile);
}

void FriendsPrivateModel::AnnounceAll() {
    GiftsAmountChanged.FireGuarded(_data.GiftsAmount);
    for (const Event<>* changed :
         {&OnFriendsListChanged, &OnPossibleFriendsListChanged, &OnRequestListChanged, &OnHelpListChanged})
        changed->FireGuarded();
    // Emptied before the loop, so calling this again does not announce the same friends twice.
    for (const int userId : std::exchange(_acceptedMeanwhile, {})) AnnounceFriend(userId);
}

void FriendsPrivateModel::CleanUpSavedHelp(HelpRequests& fresh) {
    // A copy, since `RemoveHelpRequest` below shrinks the saved list during the loop.
    const HelpRequests saved = HelpCollection();
    if (const ProfileHelpSchema* ofBot = FirstRequestOf(saved, BotUserId)) fresh.push_back(*ofBot);
    // Goes by user, not by request: one fresh request is enough to keep the alerts of that user.
    // The built-in friend was added to `fresh` above, so his saved request survives.
    for (const ProfileHelpSchema& request : saved)
        if (!FirstRequestOf(fresh, request.RequestingUserId)) RemoveHelpRequest(request.RequestingUserId);

    // Overwrites the flag that the fresh request came with: a call stays declined across a load
    // only if a saved, declined request was for the same call.
    for (ProfileHelpSchema& request : fresh)
        request.IsDeclined =
            std::ranges::any_of(saved, [&](const auto& held) { return held.IsDeclined && held.IsSameCall(request); });
}

void FriendsPrivateModel::UpdateProfile(const ProfileSchema& profile) {
    if (!_profiles.TryAdd(profile.UserId, profile)) _profiles.At(profile.UserId).Update(profile);
    FetchAvatar(profile);
    OnPlayerDataChanged.Fire(profile.UserId);
}

void FriendsPrivateModel::UpdatePossible(const std::vector<ProfileSchema>& suggestions, DateTime time) {
    _data.Possible.clear();
    for (const ProfileSchema& profile : suggestions) {
        _data.Possible.push_back(profile.UserId);
        // Tells of each player while the list is still being filled; the event for the list itself
        // comes after the last one.
        UpdateProfile(profile);
    }
    _data.PossibleTime = time;
    OnPossibleFriendsListChanged.Fire();
}

void FriendsPrivateModel::AddFriend(int userId) {
    // Keeps a repeated acceptance from announcing the friend again.
    if (Contains(_data.Friends, userId)) return;
    _data.Friends.push_back(userId);
    AnnounceFriend(userId);
}

void FriendsPrivateModel::AnnounceFriend(int userId) {
    OnAcceptedFriendRequest.Fire(userId);
    OnFriendsListChanged.Fire();
    _signals->Fire(GameEventSignal(BaseGameEvents::AddedFriend));
    RegisterAlert({BaseGameEvents::AddedFriend});
}

void FriendsPrivateModel::RemoveFriend(int userId) {
    RemoveFirst(_data.Friends, userId);
    OnFriendsListChanged.Fire();
}

void FriendsPrivateModel::AddOutRequest(int userId) {
    if (Contains(_data.Out, userId) || Contains(_data.In, userId)) return;
    _data.Out.push_back(userId);
    // Saved at once, so that an acceptance is noticed by the next `SetFriendsData`, even after a
    // restart.
    _saved->SetAsked(_data.Out);
    OnPlayerDataChanged.Fire(userId);
    OnRequestListChanged.Fire();
    _signals->Fire(GameEventSignal(BaseGameEvents::FriendSendRequest));
}

void FriendsPrivateModel::AddInRequest(int userId) {
    // Unlike `AddOutRequest`, this does not look at the other list, so a player can end up in
    // both; `TakeCrossedRequests` resolves that.
    if (Contains(_data.In, userId)) return;
    _data.In.push_back(userId);
    OnPlayerDataChanged.Fire(userId);
    OnRequestListChanged.Fire();
    RegisterAlert({BaseGameEvents::NewNotification, std::to_string(userId)});
}

void FriendsPrivateModel::RemoveRequest(std::vector<int>& requests, int userId) {
    RemoveFirst(requests, userId);
    // Serves both lists. When `In` was the one that shrank and the saved copy already equals
    // `Out`, this marks nothing.
    _saved->SetAsked(_data.Out);
    OnPlayerDataChanged.Fire(userId);
    OnRequestListChanged.Fire();
}

std::vector<int> FriendsPrivateModel::TakeCrossedRequests() {
    // With `In` 3, 5 and `Out` 5, 8, this returns 5 and leaves 3 and 8.
    std::vector<int> crossed = _data.In;
    std::erase_if(crossed, [&](int userId) { return !Contains(_data.Out, userId); });
    for (std::vector<int>* requests : {&_data.In, &_data.Out})
        std::erase_if(*requests, [&](int userId) { return Contains(crossed, userId); });
    return crossed;
}

void FriendsPrivateModel::SetGiftsAmount(int amount) {
    _data.GiftsAmount = amount;
    GiftsAmountChanged.Fire(amount);
}

void FriendsPrivateModel::UpdateGiftAmount(int amount, DateTime refreshTime) {
    _data.GiftsAmount = amount;
    _data.GiftsTime = refreshTime;
    // Emptied first, so that a listener finds that the friend may get a gift again.
    for (const FriendGiftSchema& gift : std::exchange(_data.GiftsSent, {})) OnPlayerDataChanged.Fire(gift.UserId);
    GiftsAmountChanged.Fire(amount);
}

void FriendsPrivateModel::AddSendedGift(int userId, DateTime sendTime) {
    // Keeps one entry per friend, with the time of the latest gift.
    std::erase_if(_data.GiftsSent, [&](const FriendGiftSchema& gift) { return gift.UserId == userId; });
    _data.GiftsSent.push_back({userId, sendTime});
    _signals->Fire(GameEventSignal(BaseGameEvents::make_friendgift));
    OnPlayerDataChanged.Fire(userId);
}

void FriendsPrivateModel::AddGift(FriendGiftSchema gift) {
    _data.Gifts.push_back(gift);
    OnRequestListChanged.Fire();
    _signals->Fire<GiftFromFriendReceivedSignal>();
}

void FriendsPrivateModel::TakeGift() {
    // Thrown before anything changes, so `GiftsTaken` counts only gifts that were really removed.
    if (_data.Gifts.empty()) throw std::logic_error("There is no gift to take");
    _data.Gifts.pop_back();
    ++_data.GiftsTaken;
}

void FriendsPrivateModel::AddHelpRequest(ProfileHelpSchema request) {
    if (request.RequestingUserId == _identity->UserId()) return;
    // Must come before `Add`, or it would erase the new request along with the one it replaces.
    _saved->Remove(request);
    _saved->Add(std::move(request));
    OnHelpListChanged.Fire();
}

// Takes a copy, because the caller may pass a record of the saved list, and the user id is still
// needed after the removal.
void FriendsPrivateModel::RemoveHelpRequest(ProfileHelpSchema request, bool forcibly) {
    if (!forcibly && request.RequestingUserId == _identity->UserId()) return;
    _saved->Remove(request);
    TellOfFewerCalls(request.RequestingUserId);
}

// The list is told last: its listeners show the alerts as they are.
void FriendsPrivateModel::TellOfFewerCalls(int requestingUserId) {
    const auto isCalling = [=](const auto& held) {
        return held.RequestingUserId == requestingUserId && held.IsCalling();
    };
    // One user can have several requests: while one of them is still calling, the alerts stay up.
    if (std::ranges::none_of(HelpCollection(), isCalling))
        _signals->Fire(EndOfAlerts(
            {BaseGameEvents::NewFriendsAlert, BaseGameEvents::HelpAsked, std::to_string(requestingUserId)}));
    OnHelpListChanged.Fire();
}

void FriendsPrivateModel::RemoveHelpRequest(int requestingUserId) {
    if (const ProfileHelpSchema* request = FirstRequestOf(HelpCollection(), requestingUserId))
        RemoveHelpRequest(*request, true);
}

void FriendsPrivateModel::DeclineHelp(int requestingUserId) {
    // Only flags the records. They stay saved, so an answer can still be noted on them and the
    // next load can carry the flag over.
    _saved->Decline(requestingUserId);
    TellOfFewerCalls(requestingUserId);
}

void FriendsPrivateModel::OnSendHelp(const ProfileHelpSchema& help) {
    if (help.RequestingUserId == _identity->UserId()) {
        // Own requests are matched by place, those of others by `IsSameRequest`. An answer to a
        // request that is not held changes nothing and raises no event.
        const auto own = std::ranges::find_if(_data.Help, [&](const auto& held) { return held.IsForSamePlace(help); });
        if (own == _data.Help.end()) return;
        own->SendingUserId = help.SendingUserId;
    } else if (!_saved->SetSender(help, help.SendingUserId)) {
        return;
    }
    OnHelpListChanged.Fire();
}

void FriendsPrivateModel::SendHelp(const ProfileHelpSchema& request) {
    // Counted even if the request is not held, as the result of `SetSender` is ignored here.
    ++_data.HelpsGiven;
    _saved->SetSender(request, _identity->UserId());
    OnHelpListChanged.Fire();
}

void FriendsPrivateModel::NoteHelpReceived(const ProfileHelpSchema& request) {
    // Clearing both lists ends the open request and leaves a single received entry for the place.
    for (HelpRequests* requests : {&_data.Help, &_data.HelpReceived})
        std::erase_if(*requests, [&](const auto& held) { return held.IsForSamePlace(request); });
    _data.HelpReceived.push_back(request);
}

void FriendsPrivateModel::FetchAvatar(const ProfileSchema& profile) {
    // Avatars are optional: without a picture service, profiles are still kept, just without a
    // fetch.
    IPictureDeliveryService* pictures = _pictures.TryGet();
    if (pictures && !profile.Avatar.empty()) pictures->GetSpriteFromQuery(profile.Avatar);
}

void FriendsPrivateModel::RegisterAlert(std::vector<std::string> tags) {
    // The common tag goes first: a request from user 5 gives `NewFriendsAlert`, `NewNotification`,
    // "5".
    tags.emplace(tags.begin(), BaseGameEvents::NewFriendsAlert);
    _signals->Fire(LastingAlert(std::move(tags)));
}

}  // namespace Ombrel::Engine
