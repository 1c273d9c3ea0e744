// What the stories of friends cannot say: decks, crossed requests, refusals, and the end of the account.
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "flow/engine/friends/friends_manager.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "flow/engine/friends/friends_treasure_manager.h"
#include "net/engine/socket/tops_socket_request.h"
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
    for (int town = 1; auto& [cards, chests] : cardsAndChests) {
        do {
            ++cards;
            chests += treasure.Dig(++town, {0, 0}) != "dig_empty";
        } while (!saved.TreasureDeck().empty());
    }
    EXPECT_THAT(cardsAndChests, ElementsAre(std::pair(5, 1), std::pair(7, 1), std::pair(9, 1), std::pair(9, 1)));

    Get<SignalBus>().Fire(UpdateServerTimeSignal{Get<TimeManager>().NextMidnight() + 5});
    EXPECT_EQ(saved.DeckCount(), 0);
    EXPECT_EQ(treasure.AvailableFreeTool(2), treasure.ToolPerFriend());
}

TEST_F(FriendsInPlay, ThoseWhoHaveAskedEachOtherBecomeFriendsWhenTheRequestsAreOpened) {
    options.Player = "ben";
    StartPrepared(4);
    Get<FriendsSocketRequest>().SendRequestByHash("#1");
    Settle();
    options.Player = "";
    StartGame();
    Get<FriendsSocketRequest>().SendRequestByHash("#2");
    Settle();
    StartGame();
    ASSERT_THAT(Lists().Data().Out, ElementsAre(2));

    Tap("Hud/OpenFriends");
    Tap("FriendsWindow/RequestsTab");
    EXPECT_THAT(Lists().Data().Friends, ElementsAre(2));
    EXPECT_THAT(Lists().Data().In, IsEmpty());
    EXPECT_THAT(Lists().Data().Out, IsEmpty());
}

TEST_F(FriendsInPlay, RefusalsComeBackToTheirCallersAndReturnTheGift) {
    Get<FriendsSocketRequest>().SendGift(77);
    EXPECT_EQ(Lists().GiftsAmount(), 4);
    std::vector<std::string> heard;
    TopsSocketRequest tops;
    tops.AddPoints(5, "none", 1, [&](bool isAdded) { heard.push_back(isAdded ? "added" : "not added"); });
    tops.GetTopData(
        "none", 1, [&](const TopSchema&) { heard.push_back("top"); }, [&] { heard.push_back("no top"); });
    Settle();
    EXPECT_EQ(Lists().GiftsAmount(), 5);
    EXPECT_THAT(heard, ElementsAre("not added", "no top"));
    log.Clear();
}

TEST_F(FriendsInPlay, NothingIsAskedOnceTheAccountIsDeleted) {
    EXPECT_TRUE(Get<FriendsManager>().PossibleRefreshTimer.IsPlaying());
    Get<SignalBus>().Fire(DeleteProfileSignal{[](bool) {}});
    Settle();
    log.Clear();
    Skip(std::chrono::days(2));
    Settle();
    EXPECT_THAT(log.All(), Not(HasSubstr("friends/")));
}

}  // namespace
}  // namespace Ombrel::Tuppet
