/*
 * Checks the player's friends: requests, profiles, gifts, help, digging in their towns and
 * leaderboards. The fixture acts as the picture service too, so that the tests see which pictures
 * are asked for. Server data arrive through SetFriendsData, local actions through single calls,
 * and the tests watch the model's lists and the signals it sends. Requests of others are kept in
 * HelpCollection, the player's own in Data().Help.
 */
#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/signals/alert_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "state/engine/friends/tops_model.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Friends : public StateTest, public IPictureDeliveryService {
protected:
    Friends() {
        // Bound before the player starts, so that pictures are requested from this object.
        container.BindInstance<IPictureDeliveryService>(*this);
        StartNewPlayer();
    }

    std::shared_ptr<const Sprite> GetSpriteFromQuery(std::string_view query) override {
        fetched.emplace_back(query);
        // No test needs a picture, only the query that was noted.
        return nullptr;
    }

    static ProfileHelpSchema RequestOf(int userId) {
        // Unit and location are the same for everyone, so the user id is all that tells two
        // requests apart.
        return {.RequestingUserId = userId, .InstanceId = 12, .LocationId = "Main"};
    }

    /// Who asked and who helped.
    std::vector<std::pair<int, int>> Requests() {
        std::vector<std::pair<int, int>> users;
        for (const auto& request : friends.HelpCollection())
            users.emplace_back(request.RequestingUserId, request.SendingUserId);
        return users;
    }

    FriendsPrivateModel& friends = Get<FriendsPrivateModel>();
    std::vector<std::string> fetched;
};

TEST_F(Friends, AreAddedAndAskedOnlyOnce) {
    const auto& events = Heard<GameEventSignal>();
    const auto& alerts = Heard<RegisterAlertSignal>();
    // The second round repeats every call and must change nothing and send no signal. Player 20
    // has already asked, so the request in the other direction is not added either, and only 21 is
    // left in Out.
    for (int time = 0; time < 2; ++time) {
        friends.AddInRequest(20);
        friends.AddOutRequest(20);
        friends.AddOutRequest(21);
        friends.AddFriend(22);
    }
    EXPECT_THAT(friends.Data().Out, ElementsAre(21));
    ASSERT_EQ(events.size(), 2u);
    EXPECT_EQ(events[0].Eventname + " " + events[1].Eventname, "friend_send_request added_friend");
    ASSERT_EQ(alerts.size(), 2u);
    EXPECT_THAT(alerts[0].Tags, ElementsAre("new_friends_alert", "new_notification", "20"));

    friends.RemoveInRequest(20);
    // 99 is no friend, and removing a stranger must leave the list as it is.
    friends.RemoveFriend(99);
    EXPECT_THAT(friends.Data().In, IsEmpty());
    EXPECT_THAT(friends.Data().Friends, ElementsAre(22));
}

TEST_F(Friends, HaveTheirProfilesUpdatedAndTheirPicturesFetched) {
    friends.SetFriendsData({{20, "Ann", "fox"}, {21, "Bo"}}, {.Possible = {21}}, {});
    // The new profile of 20 has a level but no name or picture. It is merged into the old one, so
    // "Ann" stays and nothing is fetched for it. The list of possible friends is replaced, which
    // drops 21.
    friends.UpdatePossible({{.UserId = 20, .Level = 4}, {22, "Cy", "owl"}}, DateTime(2027, 1, 1));

    EXPECT_THAT(friends.Data().Possible, ElementsAre(20, 22));
    EXPECT_EQ(friends.Profiles().At(20).PlayerName, "Ann");
    EXPECT_EQ(friends.Profiles().At(20).Level, 4);
    EXPECT_THAT(fetched, ElementsAre("fox", "owl"));
}

TEST_F(Friends, GetOneGiftInAPeriod) {
    friends.AddSendedGift(20, DateTime(2027, 1, 1));
    friends.AddSendedGift(20, DateTime(2027, 1, 2));
    // The second gift to the same player moves the date of the existing entry and does not add
    // another.
    EXPECT_EQ(ToJson(friends.Data().GiftsSent), R"([{"UserId":20,"Date":"2027-01-02T00:00:00Z"}])");

    std::vector<int> changed;
    const Subscription listening = friends.OnPlayerDataChanged.On([&](int userId) { changed.push_back(userId); });
    // Both gifts were sent before January 3, so the entry expires and listeners are told whose
    // data changed. The amount of 5 does not mean that there is a gift to take, so TakeGift
    // throws.
    friends.UpdateGiftAmount(5, DateTime(2027, 1, 3));
    EXPECT_THAT(changed, ElementsAre(20));
    EXPECT_THAT(friends.Data().GiftsSent, IsEmpty());
    EXPECT_THROW(friends.TakeGift(), std::logic_error);
}

TEST_F(Friends, KeepTheBotsRequestOverARestartAndLoseThoseWithdrawn) {
    // User 0 is the bot. The player's own request is offered too, but must not turn up among those
    // of others.
    for (const int userId : {0, 20, 21, identity.UserId()}) friends.AddHelpRequest(RequestOf(userId));
    Pull(Push());
    const auto& deleted = Heard<DeleteAlertSignal>();

    // The server's list replaces the old one: 20 is missing from it, so that request goes together
    // with its alert, while 21 stays. The bot's request is kept and comes after those of the
    // server.
    friends.SetFriendsData({}, {}, {RequestOf(21)});
    EXPECT_THAT(Requests(), ElementsAre(std::pair(21, 0), std::pair(0, 0)));
    ASSERT_EQ(deleted.size(), 1u);
    EXPECT_THAT(deleted[0].Tags, ElementsAre("new_friends_alert", "help_asked", "20"));

    friends.SetFriendsData({}, {}, {});
    EXPECT_THAT(Requests(), ElementsAre(std::pair(0, 0))) << "the server knows nothing of it, at any pull";
}

TEST_F(Friends, AreHelpedEachForThemselvesThoughTheirUnitsShareAnId) {
    friends.SetFriendsData({}, {.Help = {RequestOf(identity.UserId())}}, {RequestOf(20), RequestOf(21)});
    // The same help is reported for 21 and for the player. The first must reach only the second
    // entry of the collection, and the other the player's own list; a search by unit alone would
    // hit the entry of 20.
    for (const int userId : {21, identity.UserId()}) {
        ProfileHelpSchema help = RequestOf(userId);
        help.SendingUserId = 30;
        friends.OnSendHelp(help);
    }
    EXPECT_THAT(Requests(), ElementsAre(std::pair(20, 0), std::pair(21, 30)));
    EXPECT_EQ(friends.Data().Help[0].SendingUserId, 30);

    // Sending help enters the player as the helper of 20. The removal that follows takes out 21
    // alone, though both share unit 12.
    friends.SendHelp(friends.HelpCollection()[0]);
    friends.RemoveHelpRequest(21);
    EXPECT_THAT(Requests(), ElementsAre(std::pair(20, identity.UserId())));
}

TEST_F(Friends, TownsAreDugOnceInACellUnlessItHoldsAChest) {
    FriendsTreasurePrivateModel& treasure = Get<FriendsTreasurePrivateModel>();
    const Vec2Int cell{3, -1};
    // Digging without success uses up the cell, but only in the town of 20; the same cell in the
    // town of 21 stays open.
    EXPECT_FALSE(treasure.Dig(20, cell).FoundChest);
    EXPECT_FALSE(treasure.CanDig(20, cell));
    EXPECT_TRUE(treasure.CanDig(21, cell));

    // The chest opens the used cell again for two digs. Both find it, the second reports it as
    // emptied, and then the cell is closed until the reset.
    treasure.AddChest(20, cell, 2);
    for (const bool isLast : {false, true}) {
        EXPECT_TRUE(treasure.CanDig(20, cell));
        const auto [foundChest, isEmptied] = treasure.Dig(20, cell);
        EXPECT_TRUE(foundChest);
        EXPECT_EQ(isEmptied, isLast);
    }
    EXPECT_FALSE(treasure.CanDig(20, cell));
    treasure.Reset(500);
    EXPECT_TRUE(treasure.CanDig(20, cell));
}

TEST_F(Friends, LeaderboardsAreSortedButNeverPushed) {
    TopsModel& tops = Get<TopsModel>();
    const TopSchema week{.Top = {.Rows = {{1, 5}, {2, 9}, {3, 5}}}};
    tops.Setup();  // which marks every key of a model
    tops.UpdateTopData("week", week);
    tops.UpdateTopData("month", {});
    // A change to the current top, even with points, does not make it the previous one. Only the
    // next UpdateTopData does, so the answer here is still null.
    tops.ChangeTopData("week", {.Top = week.Top, .Points = 4});
    EXPECT_EQ(tops.GetPreviousTop("week"), nullptr);
    tops.UpdateTopData("week", {});
    EXPECT_EQ(Push(), "{}");

    const std::vector<TopPlayer>& rows = tops.GetPreviousTop("week")->Rows;
    // Player 2 leads with 9 points. Players 1 and 3 both have 5 and keep the order in which they
    // came.
    EXPECT_THAT((std::array{rows[0].UserId, rows[1].UserId, rows[2].UserId}), ElementsAre(2, 1, 3));
}

}  // namespace
}  // namespace Ombrel::Tuppet
