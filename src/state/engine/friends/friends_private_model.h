#pragma once

#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"
#include "state/engine/friends/friends_schema.h"
#include "state/engine/player/profile_schema.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {

class FriendPrivateSaveModel;
class IPictureDeliveryService;
class IPlayerIdentity;

/// The friends, requests, gifts and calls for help as the server last told them. The server owns these, so they are
/// neither pulled nor pushed with the player's state: whoever talks to it keeps this model in step. Only the requests
/// that the player can answer are saved, in the `FriendPrivateSaveModel`.
///
/// Adding what is there, or removing what is not, is no error.
class FriendsPrivateModel {
public:
    using HelpRequests = std::vector<ProfileHelpSchema>;

    /// The user id of the built-in friend.
    static constexpr int BotUserId = 0;

    const FriendsSchema& Data() const { return _data; }
    /// Of every known player, by user id.
    const OrderedMap<int, ProfileSchema>& Profiles() const { return _profiles; }
    /// The requests of others.
    const HelpRequests& HelpCollection() const;

    /// Replaces everything. The built-in friend's saved request is carried over, and the alerts of saved requests
    /// that are gone are taken down. Whoever was asked and is a friend by now has accepted meanwhile.
    void SetFriendsData(const std::vector<ProfileSchema>& profiles, FriendsSchema data, HelpRequests helpCollection);
    /// Raises the events of all lists and of the new friends, which `SetFriendsData` does not.
    void AnnounceAll();

    void UpdateProfile(const ProfileSchema& profile);
    void UpdatePossible(const std::vector<ProfileSchema>& suggestions, DateTime time);

    // Friends and requests for friendship

    void AddFriend(int userId);
    void RemoveFriend(int userId);
    /// Does nothing when that player has asked first.
    void AddOutRequest(int userId);
    void AddInRequest(int userId);
    void RemoveOutRequest(int userId) { RemoveRequest(_data.Out, userId); }
    void RemoveInRequest(int userId) { RemoveRequest(_data.In, userId); }
    /// Drops those who have both asked and been asked from both lists, and tells nobody.
    std::vector<int> TakeCrossedRequests();
    void OnAddResponseReceived(bool isSuccess) { OnAddRepsonseReceived.Fire(isSuccess); }

    // Gifts

    /// How many gifts the player may still send.
    int GiftsAmount() const { return _data.GiftsAmount; }
    void SetGiftsAmount(int amount);
    /// Begins a new period, in which every friend may get a gift again.
    void UpdateGiftAmount(int amount, DateTime refreshTime);
    /// Leaves the allowance alone.
    void AddSendedGift(int userId, DateTime sendTime);
    void AddGift(FriendGiftSchema gift);
    /// Removes the gift that came last. There must be one.
    void TakeGift();

    // Help

    /// The player's own requests, to be added to and removed from in place. Nobody is told.
    HelpRequests& OwnHelpRequests() { return _data.Help; }

    /// The player's own request is ignored, and one that is there already is replaced.
    void AddHelpRequest(ProfileHelpSchema request);
    /// Also takes its alerts down. The player's own request is only removed `forcibly`.
    void RemoveHelpRequest(ProfileHelpSchema request, bool forcibly);
    /// Removes the first request of this user.
    void RemoveHelpRequest(int requestingUserId);
    /// The player throws away all that this user asks for now. It can still be answered in that town.
    void DeclineHelp(int requestingUserId);
    /// Somebody has answered a request, be it the player's or a friend's.
    void OnSendHelp(const ProfileHelpSchema& help);
    /// The player answers a request.
    void SendHelp(const ProfileHelpSchema& request);
    /// The player has taken in what was sent.
    void NoteHelpReceived(const ProfileHelpSchema& request);

    Event<> OnFriendsListChanged;
    Event<> OnPossibleFriendsListChanged;
    Event<> OnRequestListChanged;
    /// Tells the user id.
    Event<int> OnPlayerDataChanged;
    Event<int> GiftsAmountChanged;
    /// Tells the user id.
    Event<int> OnAcceptedFriendRequest;
    Event<> OnHelpListChanged;
    /// Tells the user id: the player has asked somebody whose account is deleted.
    Event<int> OnPlayerGone;
    /// Tells whether it was a success.
    Event<bool> OnAddRepsonseReceived;

private:
    void CleanUpSavedHelp(HelpRequests& fresh);
    void TellOfFewerCalls(int requestingUserId);
    void AnnounceFriend(int userId);
    void RemoveRequest(std::vector<int>& requests, int userId);
    void FetchAvatar(const ProfileSchema& profile);
    void RegisterAlert(std::vector<std::string> tags);

    Inject<SignalBus> _signals;
    Inject<IPlayerIdentity> _identity;
    Inject<IPictureDeliveryService> _pictures;
    Inject<FriendPrivateSaveModel> _saved;
    FriendsSchema _data;
    std::vector<int> _acceptedMeanwhile;
    OrderedMap<int, ProfileSchema> _profiles;
};

}  // namespace Ombrel::Engine
