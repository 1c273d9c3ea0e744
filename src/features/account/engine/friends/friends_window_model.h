#pragma once

#include "kit/base/wiring/event.h"
#include "units/engine/locations/friend_item_data.h"

namespace Ombrel::Engine {

class FriendsManager;

enum class FriendsTabType { Friends, FindFriends, NeedHelp, Notifications, ResentHelps };

/// A player as the friends' window shows one. A button is there when it has something to do.
struct FriendRow : FriendItemData {
    using Action = std::function<void()>;

    Action OnRemoveButtonClick = {};
    Action OnSendButtonClick = {};
    Action OnInviteButtonClick = {};
    Action OnAcceptButtonClick = {};
    Action OnVisitButtonClick = {};
    Action OnDeclineHelpRequest = {};
    bool IsShowSentGift = false;
    bool IsShowRequestSent = false;
    bool IsShowHelpVisit = false;
    /// The tag that the alerts of its tab have.
    std::string GameEventAlertKey = {};
};

/// Turns the friends' lists into the rows of one tab, and keeps them current.
class FriendsWindowModel {
public:
    explicit FriendsWindowModel(FriendsManager& friends);

    void SelectTab(FriendsTabType tab);
    FriendsTabType CurrentTab() const { return _currentTabType; }
    /// One for each player.
    const std::vector<FriendRow>& Data() const { return _data; }

    Event<const FriendRow&> OnItemChanged;
    Event<> OnDataChanged;

private:
    std::vector<int> IdsOfTab() const;
    FriendRow GetFriendItemData(int userId) const;
    void OnPlayerDataChanged(int userId);

    FriendsManager& _friends;
    FriendsTabType _currentTabType = FriendsTabType::Friends;
    std::vector<FriendRow> _data;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
