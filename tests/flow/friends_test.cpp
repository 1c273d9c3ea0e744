// What the stories of friends cannot say: decks, crossed requests, refusals, and the end of the account.
#include "balance/engine/features/friend_treasure_public_model.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/boosters/boosters_manager.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "flow/engine/friends/friends_treasure_manager.h"
#include "net/engine/socket/tops_socket_request.h"
#include "server/neighbours.h"
#include "state/engine/friends/friends_private_model.h"
#include "state/engine/friends/friends_treasure_private_model.h"
#include "support/game_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class FriendsInPlay : public GameTest {
protected:
    FriendsInPlay() { StartPrepared(4); }

    FriendsPrivateModel& Lists() { return Get<FriendsPrivateModel>(); }
};

TEST_F(FriendsInPlay, EachDeckHoldsOneChestAndGrowsUntilTheClockPassesMidnight) {
    FriendsTreasureManager& treasure = Get<FriendsTreasureManager>();
    const FriendsTreasurePrivateModel& saved = Get<FriendsTreasurePrivateModel>();
    std::vector<std::pair<int, int>> cardsAndChests(4);
    // Each element is one deck: the digs until it is empty, and how many of them found something.
    // The town goes up before every dig, so each dig is at another friend, starting with 2.
    for (int town = 1; auto& [cards, chests] : cardsAndChests) {
        // The deck is empty both before its first dig and after its last one, so the condition can
        // be tested only after digging.
        do {
            ++cards;
            chests += treasure.Dig(++town, {0, 0}) != "dig_empty";
        } while (!saved.TreasureDeck().empty());
    }
    // The decks grow from 5 to 7 to 9 cards and then stay at 9, with one chest in each.
    EXPECT_THAT(cardsAndChests, ElementsAre(std::pair(5, 1), std::pair(7, 1), std::pair(9, 1), std::pair(9, 1)));

    // A server time just past midnight starts the decks over and gives back the free digs in full.
    Get<SignalBus>().Fire(UpdateServerTimeSignal{Get<TimeManager>().NextMidnight() + 5});
    EXPECT_EQ(saved.DeckCount(), 0);
    EXPECT_EQ(treasure.AvailableFreeTool(2), treasure.ToolPerFriend());
}

TEST_F(FriendsInPlay, TheServerSuggestsThoseWhoHaveAMailbox) {
    const UnitPublicScheme& mailbox = *Get<UnitsPublicModel>().GetUnitPublicSchemeFromUnitId("s_mailbox");
    // The server has this level as a constant of its own, so a change to the mailbox's required
    // level in the balance has to be repeated there.
    EXPECT_EQ(Server::LevelOfLetters, mailbox.GetUnitBalanceConfig(1, 0).RequiredLevel);
}

TEST_F(FriendsInPlay, ATutorialFindsAChestWithoutACardAndAChestOfOneDigIsEmptiedAtOnce) {
    FriendsTreasureManager& treasure = Get<FriendsTreasureManager>();
    FriendsTreasurePrivateModel& saved = Get<FriendsTreasurePrivateModel>();
    // The rules are copied, changed in one field and handed back whole, so the rest of the balance
    // stays as it was.
    const auto rules = std::make_shared<FriendTreasurePublicScheme>(Get<FriendTreasurePublicModel>().Content());
    rules->ChestCapacity = 1;
    Get<FriendTreasurePublicModel>().Update(rules);
    // The deck is a single winning card. The tutorial dig at friend 2 leaves it in place, so
    // friend 3 can still draw it. With a capacity of 1 that first dig is also the last: it pays
    // the final reward and the place cannot be dug again.
    saved.SetTreasureDeck({true});

    Get<SignalBus>().Fire(ChangeGameStateSignal{GameState::Tutorial});
    EXPECT_EQ(treasure.Dig(2, {0, 0}), rules->ChestReward);
    EXPECT_THAT(treasure.GetChests(2).Values(), ElementsAre(2));
    Get<SignalBus>().Fire(ChangeGameStateSignal{GameState::Default});
    EXPECT_EQ(treasure.Dig(3, {0, 0}), rules->FinalChestReward);
    EXPECT_FALSE(treasure.CanDig(3, {0, 0}));
}

TEST_F(FriendsInPlay, TheBoosterDoublesWhatGiftsHold) {
    std::set<int> counts;
    const Subscription paid =
        Get<SignalBus>().On<RewardSignal>([&](const RewardSignal& gift) { counts.insert(gift.Reward.at(0).second); });
    const auto takeGifts = [&] {
        counts.clear();
        // One gift might hold some other amount, so thirty are taken and the distinct amounts
        // gathered. The set is cleared on each call and returned as a copy, so the two runs do not
        // mix.
        for (int gift = 0; gift < 30; ++gift) {
            Lists().AddGift({});
            Lists().TakeGift();
        }
        Get<FriendsManager>().OnUpdateState.Fire();
        return counts;
    };
    EXPECT_THAT(takeGifts(), testing::Contains(1));
    Get<IBoosterManager>().Activate("friend_item");
    // With the booster an amount of 1 must be gone altogether, not merely joined by a 2.
    EXPECT_THAT(takeGifts(), testing::AllOf(testing::Contains(2), Not(testing::Contains(1))));
}

TEST_F(FriendsInPlay, WithoutGiftsLeftTheButtonSaysSoAndSendsNothing) {
    std::vector<std::string> said;
    const Subscription texts = Get<SignalBus>().On<ShotFlyTextSignal>([&](auto& text) { said.push_back(text.Key); });
    Lists().AddFriend(7);
    Tap("Hud/OpenFriends");
    // The amount falls to 0 when the window is already open, so the button can still be tapped.
    // The count must then stay at 0 and not go below it.
    Lists().SetGiftsAmount(0);
    Tap("Friend7/Gift");
    EXPECT_THAT(said, ElementsAre("friends:no_gifts_left"));
    EXPECT_EQ(TextOf("FriendsWindow/Gifts"), "0");
}

TEST_F(FriendsInPlay, ThoseWhoHaveAskedEachOtherBecomeFriendsWhenTheRequestsAreOpened) {
    // Two accounts play in turn: ben asks "#1", then the default player asks "#2". The restart
    // after each change loads the lists of the account now playing.
    options.Player = "ben";
    StartPrepared(4);
    Get<FriendsSocketRequest>().SendRequestByHash("#1");
    Settle();
    options.Player = "";
    StartGame();
    Get<FriendsSocketRequest>().SendRequestByHash("#2");
    Settle();
    StartGame();
    // The crossed requests have not been joined yet. That happens when the requests tab is opened,
    // which also clears both request lists.
    ASSERT_THAT(Lists().Data().Out, ElementsAre(2));

    Tap("Hud/OpenFriends");
    Tap("FriendsWindow/RequestsTab");
    EXPECT_THAT(Lists().Data().Friends, ElementsAre(2));
    EXPECT_THAT(Lists().Data().In, IsEmpty());
    EXPECT_THAT(Lists().Data().Out, IsEmpty());
}

TEST_F(FriendsInPlay, RefusalsComeBackToTheirCallersAndReturnTheGift) {
    Get<FriendsSocketRequest>().SendGift(77);
    // The gift is taken off before the server answers, from 5 to 4, and the refusal puts it back
    // once things have settled.
    EXPECT_EQ(Lists().GiftsAmount(), 4);
    std::vector<std::string> heard;
    TopsSocketRequest tops;
    tops.AddPoints(5, "none", 1, [&](bool isAdded) { heard.push_back(isAdded ? "added" : "not added"); });
    tops.GetTopData("none", 1, [&](const TopSchema&) { heard.push_back("top"); }, [&] { heard.push_back("no top"); });
    Settle();
    EXPECT_EQ(Lists().GiftsAmount(), 5);
    EXPECT_THAT(heard, ElementsAre("not added", "no top"));
    log.Clear();
}

TEST_F(FriendsInPlay, NothingIsAskedOnceTheAccountIsDeleted) {
    // Shows that a refresh was due, without which the silence below would prove nothing.
    EXPECT_TRUE(Get<FriendsManager>().PossibleRefreshTimer.IsPlaying());
    Get<SignalBus>().Fire(DeleteProfileSignal{[](bool) {}});
    Settle();
    // Drops what the deletion itself has logged, so that only requests made during the two days
    // that follow would be found.
    log.Clear();
    Skip(std::chrono::days(2));
    Settle();
    EXPECT_THAT(log.All(), Not(HasSubstr("friends/")));
}

}  // namespace
}  // namespace Ombrel::Tuppet
