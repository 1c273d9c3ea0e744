#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "state/engine/friends/profile_help_schema.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class FriendPrivateSaveModel;
class FriendsPrivateModel;
class IFriendsHelpRequests;
class IFriendsManager;
class IPlayerIdentity;
class LocationManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class DeliveryUnitBehaviour;
class PlayerModel;

/// The one request for help that a truck line can have: it keeps the server, the friends' lists and the depot in step.
///
/// An answer may come after the window has closed, and still does its deed. Its callback comes only while the depot
/// stands.
class DepotLineHelp : public Referable {
public:
    void Attach(DeliveryUnitBehaviour& depot, int line);

    /// The player's own at home, and the owner's in a friend's town.
    std::optional<ProfileHelpSchema> Request() const;
    /// The same, if it is for that box.
    std::optional<ProfileHelpSchema> RequestFor(int box) const;
    /// The player's own for an id that is no friend's.
    std::string AvatarOf(int userId) const;

    // ---- At home

    bool HasFriendsToAsk() const;
    /// Once for each order.
    bool CanAsk() const;
    /// The text that tells why not, or what has become of the question.
    std::string WhyNotAskKey(int box) const;
    void Ask(int box, std::function<void()> onRefused);
    /// For a box that the player has filled after all.
    void Withdraw(int box);
    /// Takes in what a friend has sent.
    void Receive(int box, std::function<void()> onReceived);

    // ---- In a friend's town

    /// Whether the server has to accept the help first, as for all but the built-in friend.
    bool NeedsAnswer() const;
    /// The caller fills the box when the server has accepted the help. Where that is not heard here, the next
    /// depot that learns of it takes the price and pays the reward.
    void Send(int box, bool usesTicket, std::function<void()> onAccepted);

private:
    void Forget(const ProfileHelpSchema& request);

    Ref<DeliveryUnitBehaviour> _depot;
    int _line = 0;
    bool _isAwaitingAnswer = false;
    Inject<FriendsPrivateModel> _friends;
    Inject<FriendPrivateSaveModel> _saved;
    Inject<IFriendsManager> _friendsManager;
    Inject<IFriendsHelpRequests> _server;
    Inject<LocationManager> _locations;
    Inject<IPlayerIdentity> _identity;
    Inject<PlayerModel> _player;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Tuppet
