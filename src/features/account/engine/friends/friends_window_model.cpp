/*
 * Builds the rows of the current tab from the friends' state and announces them. SelectTab is both
 * the choice of a tab and its rebuild: it collects the ids, makes a row for each and fires
 * OnDataChanged. Changes of a list run it again, while a change of one player replaces just that
 * row. The manager is held by reference and has to outlive the model.
 */
#include "features/account/engine/friends/friends_window_model.h"

#include "flow/engine/friends/friends_manager.h"
#include "state/engine/friends/friends_private_model.h"

namespace Ombrel::Engine {

using enum FriendsTabType;

FriendsWindowModel::FriendsWindowModel(FriendsManager& friends) : _friends(friends) {
    FriendsPrivateModel& model = friends.FriendsModel();
    // The tab is compared when the event comes, not when subscribing. Tabs out of sight need no
    // update, because choosing one reads the lists afresh.
    const auto rebuild = [this](Event<>& changed, FriendsTabType tab) {
        _subscriptions += changed.On([this, tab] {
            if (_currentTabType == tab) SelectTab(tab);
        });
    };
    rebuild(model.OnFriendsListChanged, Friends);
    rebuild(model.OnFriendsListChanged, FindFriends);
    rebuild(model.OnPossibleFriendsListChanged, FindFriends);
    rebuild(model.OnRequestListChanged, Notifications);
    rebuild(model.OnHelpListChanged, NeedHelp);
    _subscriptions += model.OnPlayerDataChanged.On([this](int userId) { OnPlayerDataChanged(userId); });
}

void FriendsWindowModel::SelectTab(FriendsTabType tab) {
    _currentTabType = tab;
    // Has to run before the ids are read, so that the rows show the requests as it leaves them.
    if (tab == Notifications) _friends.ProcedureAcceptInExistsOutRequests();
    _data.clear();
    // The first mention of a player wins: ids 7, 9, 7 give the rows 7, 9.
    for (const int userId : IdsOfTab())
        if (std::ranges::count(_data, userId, &FriendRow::Id) == 0) _data.push_back(GetFriendItemData(userId));
    OnDataChanged.Fire();
}

std::vector<int> FriendsWindowModel::IdsOfTab() const {
    const FriendsSchema& lists = _friends.FriendsModel().Data();
    std::vector<int> ids;
    switch (_currentTabType) {
        case Friends:
        // Both tabs have the same players; they differ in the actions and the alert tag that their
        // lists add.
        case ResentHelps: return lists.Friends;
        case FindFriends:
            // Those who have become friends since they were suggested cannot be asked again.
            ids = lists.Possible;
            std::erase_if(ids, [this](int userId) { return _friends.IsFriendInFriends(userId); });
            return ids;
        case NeedHelp:
            for (const ProfileHelpSchema& request : _friends.FriendsModel().HelpCollection()) {
                const int asker = request.RequestingUserId;
                // The bot may call for help without being on the friends' list; calls of other
                // strangers are left out.
                const bool isKnown = asker == FriendsPrivateModel::BotUserId || _friends.IsFriendInFriends(asker);
                if (isKnown && request.IsCalling()) ids.push_back(asker);
            }
            return ids;
        case Notifications:
            ids = lists.In;
            // Received requests come before sent ones. With 3, 5 received and 5, 8 sent this gives
            // 3, 5, 5, 8, and SelectTab leaves out the second 5.
            ids.insert(ids.end(), lists.Out.begin(), lists.Out.end());
            return ids;
    }
    // All enumerators have returned by now, so only a number cast to the type without being one of
    // them gets here.
    throw std::out_of_range("tabType");
}

FriendRow FriendsWindowModel::GetFriendItemData(int userId) const {
    FriendRow row{_friends.GetFriendProfileSchema(userId)};
    // A bot's row carries its profile alone, without marks or a way to decline.
    if (row.IsBot) return row;

    FriendsPrivateModel& model = _friends.FriendsModel();
    if (_currentTabType == NeedHelp) {
        row.IsShowHelpVisit = true;
        row.OnDeclineHelpRequest = [&model, userId] { model.DeclineHelp(userId); };
    } else if (_currentTabType == FindFriends || _currentTabType == Notifications) {
        row.IsShowRequestSent = _friends.IsFriendExistRequestOut(userId);
    } else {
        row.IsShowSentGift = std::ranges::count(model.Data().GiftsSent, userId, &FriendGiftSchema::UserId) > 0;
    }
    return row;
}

void FriendsWindowModel::OnPlayerDataChanged(int userId) {
    const auto row = std::ranges::find(_data, userId, &FriendRow::Id);
    // Replaces the row in place, which keeps the order, and passes on the stored row. Players
    // outside the current tab are ignored.
    if (row != _data.end()) OnItemChanged.Fire(*row = GetFriendItemData(userId));
}

}  // namespace Ombrel::Engine
