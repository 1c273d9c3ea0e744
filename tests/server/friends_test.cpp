#include "kit/base/records/json.h"
#include "server/api.h"
#include "server/friends/stand_in_neighbours.h"
#include "support/kit_test.h"

namespace Ombrel::Server {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int Ann = 1, Ben = 2, Eve = 3;
constexpr auto Crate = R"("LocationId":"Main","InstanceId":14,"Index":0)";

class ServerFriends : public KitTest {
protected:
    ServerFriends() {
        Restart();
        for (int player = 0; player < 8; ++player) api->AllAccounts().Register("");
    }

    void Restart() {
        api.emplace(ServerOptions{.DatabaseFile = folder / "server.db", .Time = &clock});
        api->Events()
            .Pushed
            .On([this](int to, const std::string& name, const Value&) {
                pushes.push_back(Format("{0} to {1}", name, to));
            })
            .Detach();
    }

    /// Tells whether the request was accepted.
    bool Ask(int caller, const std::string& event, const std::string& members) {
        const Value request = Value::Map{{"ReqId", ++requests}, {"Data", ParseJson("{" + members + "}").value()}};
        return api->Events().Answer(caller, "run", event.contains('/') ? event : "Friends/" + event,
                                    request)["Error"] == Value(0);
    }
    // One set of members serves all events, so the other player stands under both names of the id.
    // The braces of UnitData are an argument because Format would read them as its own.
    bool Ask(int caller, const std::string& event, int other) {
        return Ask(caller, event, Format(R"("FriendId":{0},"UserId":{0},"UnitData":{1},{2})", other, "{}", Crate));
    }

    void Befriend(int asker, int asked) {
        ASSERT_TRUE(Ask(asker, "SendRequest", asked) && Ask(asked, "AcceptRequest", asker));
    }

    Value Pulled(int player) {
        const Reply reply = api->Answer({"GET", "/friends/get", api->AllAccounts().IssueToken(player), ""});
        return ParseJson(reply.Body).value();
    }
    Value Lists(int player) { return Pulled(player)["Friends"]; }
    // Help beside Friends holds what friends ask for; the Help inside Friends holds the player's
    // own calls.
    std::string CallsOfFriends(int player) { return ToJson(Pulled(player)["Help"]); }
    std::string List(int player, const char* name) { return ToJson(Lists(player)[name]); }

    std::optional<Api> api;
    std::vector<std::string> pushes;
    int requests = 0;
};

TEST_F(ServerFriends, NamingAnotherPlayersIdChangesNothingOfTheirs) {
    Befriend(Ann, Ben);
    ASSERT_TRUE(Ask(Ben, "SendGift", Ann) && Ask(Ann, "RequestHelp", 0) && Ask(Ben, "SendHelp", Ann));
    ASSERT_TRUE(Ask(Ben, "RequestHelp", 0) && Ask(Ann, "SendRequest", 4) && Ask(5, "SendRequest", Ann));
    const Value anns = Lists(Ann), bens = Lists(Ben);
    pushes.clear();

    // Four victims and eleven events make 44 attempts. Their answers are ignored, since some may
    // be valid for Eve herself, such as her own call for help; what counts is that the lists below
    // stay equal.
    for (const int victim : {Ann, Ben, 4, 5})
        for (const char* event : {"AcceptRequest", "RejectRequest", "CancelRequest", "Remove", "SendGift", "TakeGift",
                                  "SendHelp", "ReceiveHelp", "RequestHelp", "RejectHelp", "Broadcast/NotifyFriends"})
            Ask(Eve, event,
                Format(
                    R"("FriendId":{0},"UserId":{0},"RequestingUserId":{0},"SendingUserId":{0},"Level":3,"UnitData":{1},{2})",
                    victim, "{}", Crate));

    EXPECT_EQ(Lists(Ann), anns);
    EXPECT_EQ(Lists(Ben), bens);
    EXPECT_EQ(Lists(Eve)["GiftsTaken"], Value(0));
    EXPECT_THAT(pushes, IsEmpty());
}

TEST_F(ServerFriends, ACodeFindsOnlyAnotherPlayerWhoIsNoFriendYet) {
    Befriend(Ann, Eve);
    for (const char* code : {"#1", "#3", "#Y", "", "#", "#2!", "YYYYYYYYYYYYYYYYYYYYYY"})
        EXPECT_FALSE(Ask(Ann, "AddByHash", Format(R"("Hash":"{0}")", code))) << code;
    pushes.clear();
    // Both spellings name Ben. The second is accepted too, but he hears once.
    for (const char* code : {"#2", "2"}) EXPECT_TRUE(Ask(Ann, "AddByHash", Format(R"("Hash":"{0}")", code)));
    EXPECT_THAT(pushes, ElementsAre("Friends/OnAddByHash to 2"));

    // Ann's request is still open when Ben sends his own; accepting has to use up both, or one
    // would linger in In or Out.
    EXPECT_TRUE(Ask(Ben, "SendRequest", Ann) && Ask(Ben, "AcceptRequest", Ann));
    Restart();
    EXPECT_EQ(List(Ann, "Friends") + List(Ann, "In") + List(Ann, "Out"), "[3,2][][]");
}

TEST_F(ServerFriends, FiveGiftsADayGoToFiveFriendsAndEachIsTakenOnce) {
    for (int other = 2; other <= 7; ++other) Befriend(Ann, other);
    EXPECT_TRUE(Ask(Ann, "SendGift", Ben));
    EXPECT_FALSE(Ask(Ann, "SendGift", Ben));
    // The second gift to Ben was refused and cost nothing: friends 2 to 6 use up the five, and 7
    // goes without.
    for (int other = 3; other <= 7; ++other) EXPECT_EQ(Ask(Ann, "SendGift", other), other < 7);
    EXPECT_EQ(List(Ann, "GiftsAmount"), "0");

    clock.Skip(24h);
    EXPECT_TRUE(Ask(Ann, "SendGift", Ben));
    // Two gifts wait for Ben, one of each day. He takes them whichever id he names, and a third
    // attempt finds none.
    EXPECT_TRUE(Ask(Ben, "TakeGift", Ann) && Ask(Ben, "TakeGift", Ben));
    EXPECT_FALSE(Ask(Ben, "TakeGift", Ben));
    EXPECT_EQ(List(Ben, "GiftsTaken"), "2");
}

TEST_F(ServerFriends, OneFriendFillsACrateAndAllOthersHearOfIt) {
    Befriend(Ann, Ben);
    Befriend(Ann, Eve);
    EXPECT_TRUE(Ask(Ann, "RequestHelp", 0));
    EXPECT_FALSE(Ask(Ann, "ReceiveHelp", 0));
    pushes.clear();
    EXPECT_TRUE(Ask(Ben, "SendHelp", Ann));
    EXPECT_FALSE(Ask(Eve, "SendHelp", Ann));
    EXPECT_THAT(pushes, ElementsAre("Friends/OnSendHelp to 1", "Friends/OnSendHelp to 3"));
    EXPECT_TRUE(Ask(Ann, "ReceiveHelp", 0));
    EXPECT_FALSE(Ask(Ann, "ReceiveHelp", 0));
    EXPECT_EQ(List(Ann, "Help"), "[]");
    EXPECT_FALSE(Ask(Ann, "RequestHelp", Format(R"("UnitData":{0}"a":"{1}"{2})", "{", std::string(2000, 'x'), "}")));
}

TEST_F(ServerFriends, NobodyCanMakeAFriendsListsUnreadableOrEndless) {
    Befriend(Ann, Ben);
    for (int depth = 90; depth < 98; ++depth) {
        const std::string nest = std::string(depth, '[') + std::string(depth, ']');
        // Each depth gets an Index of its own, so that the calls differ. Ann's reply has to stay
        // readable whatever is kept of them, as Pulled parses it as a whole.
        Ask(Ben, "RequestHelp", Format(R"("Index":{0},"UnitData":{1}"a":{2}{3})", depth, "{", nest, "}"));
    }
    EXPECT_EQ(List(Ann, "Friends"), "[2]");

    ASSERT_TRUE(Ask(Eve, "SendRequest", Ann));
    // The fixture registered eight, so the next account is 9 and the loop's numbers match those of
    // Register.
    int stranger = 9;
    for (; stranger < 9 + FriendBook::MostFriends; ++stranger) {
        api->AllAccounts().Register("");
        EXPECT_TRUE(Ask(stranger, "SendRequest", Ann));
    }
    // With Eve's there was one request more than fits. The oldest, hers, gave way and is gone from
    // her own list as well.
    EXPECT_EQ(std::ssize(Lists(Ann)["In"].AsList()), FriendBook::MostFriends);
    EXPECT_EQ(Lists(Ann)["In"].AsList().back(), Value(stranger - 1));
    EXPECT_EQ(List(Eve, "Out"), "[]");
}

TEST_F(ServerFriends, OthersSeeOfAProfileOnlyWhatFitsACard) {
    Befriend(Ann, Ben);
    Value heard;
    const Subscription listening =
        api->Events().Pushed.On([&](int, const std::string&, const Value& data) { heard = data; });
    const std::string said = R"("PlayerName":"Щедрый\nдвор у самой синей реки","Avatar":[],"Level":1e30,"UserId":1)";
    EXPECT_TRUE(Ask(Ben, "Broadcast/NotifyFriends", said));
    // The newline becomes a space and the cut counts letters: 19 characters remain, which take 35
    // bytes. The list and the huge number are left out, and UserId is the sender's 2 instead of
    // the claimed 1.
    EXPECT_EQ(ToJson(heard), R"({"PlayerName":"Щедрый двор у самой","UserId":2})");

    // The last row must pass unchanged: what turns the direction of a sentence is removed, but
    // letters of a script written from right to left are not.
    const std::pair<const char*, const char*> names[] = {
        {"\u202Eevil", "evil"},        // turns the game's own sentence round
        {"A\u200Bn\uFEFFn", "Ann"},    // letters without ink
        {" \u3000\u2800\u3164 ", ""},  // nothing to see at all
        {"\uE000\uE001", ""},          // letters that no font has
        {"\u0627\u0644\u0642", "\u0627\u0644\u0642"},
    };
    for (const auto& [chosen, shown] : names) {
        EXPECT_TRUE(Ask(Ben, "Broadcast/NotifyFriends", Format(R"("PlayerName":"{0}")", chosen)));
        EXPECT_EQ(heard["PlayerName"], Value(shown));
    }
}

TEST_F(ServerFriends, ADeletedAccountLeavesEveryListButItsGiftStays) {
    Befriend(Ann, Ben);
    ASSERT_TRUE(Ask(Ann, "SendGift", Ben) && Ask(Ann, "SendRequest", Eve) && Ask(4, "SendRequest", Ann));
    pushes.clear();
    api->AllAccounts().Delete(Ann);
    // Each side hears the end that fits its relation: the friend a removal, the asked a
    // withdrawal, the asker a refusal.
    EXPECT_THAT(pushes,
                ElementsAre("Friends/OnRemove to 2", "Friends/OnCancelRequest to 3", "Friends/OnRejectRequest to 4"));
    EXPECT_EQ(List(Ben, "Friends") + List(Eve, "In") + List(4, "Out"), "[][][]");
    EXPECT_TRUE(Ask(Ben, "TakeGift", Ben));
    EXPECT_FALSE(Ask(Ben, "SendRequest", Ann));
}

TEST_F(ServerFriends, ANeighbourTakesHisTimeAndAsksAgainHoursAfterBeingHelped) {
    const int bram = AllStandIns().front().UserId;
    // Moving the clock alone pushes nothing; neighbours act when TimePassed fires, so each step
    // does both and returns what it caused.
    const auto after = [&](std::chrono::seconds time) {
        pushes.clear();
        clock.Skip(time);
        api->TimePassed.Fire();
        return pushes;
    };
    ASSERT_TRUE(Ask(Ann, "SendRequest", bram));
    EXPECT_THAT(after(5s), IsEmpty());
    EXPECT_THAT(after(1min), ElementsAre("Friends/OnAcceptRequest to 1"));
    EXPECT_THAT(after(5min), ElementsAre("Friends/OnRequestHelp to 1"));
    ASSERT_TRUE(Ask(Ann, "SendHelp", bram));
    EXPECT_THAT(after(1h), IsEmpty());
    // Both fall into one firing: he takes the help given five hours ago and asks anew.
    EXPECT_THAT(after(4h), ElementsAre("Friends/OnReceiveHelp to 1", "Friends/OnRequestHelp to 1"));

    // Nobody is quicker than his other friends: he asks each of them.
    ASSERT_TRUE(Ask(Ben, "SendRequest", bram));
    EXPECT_THAT(after(1min), ElementsAre("Friends/OnAcceptRequest to 2"));
    EXPECT_THAT(after(5min), ElementsAre("Friends/OnRequestHelp to 2"));
    pushes.clear();
    EXPECT_TRUE(Ask(Ann, "SendHelp", bram) && Ask(Ben, "SendHelp", bram));
    EXPECT_THAT(pushes, ElementsAre("Friends/OnSendHelp to 2000000001", "Friends/OnSendHelp to 2000000001"));

    // Whoever leaves him waiting for a day gets another request, which even a game that was closed can tell from the
    // one before.
    ASSERT_TRUE(Ask(Ben, "Remove", bram));
    // Here he takes Ann's help and asks again; the 24 hours below are counted from this call.
    after(4h);
    const std::string first = CallsOfFriends(Ann);
    EXPECT_THAT(after(23h), IsEmpty());
    EXPECT_THAT(after(1h), ElementsAre("Friends/OnRequestHelp to 1"));
    EXPECT_NE(CallsOfFriends(Ann), first);
}

TEST_F(ServerFriends, EveryCharacterHasATownOfHisOwn) {
    std::set<std::string> towns;
    for (const StandIn& character : AllStandIns()) {
        const std::string request = Format(R"({{"friendId":{0},"locationId":"Main"}})", character.UserId);
        const Reply town = api->Answer({"POST", "/friends/location", api->AllAccounts().IssueToken(Ann), request});
        EXPECT_THAT(town.Body, testing::HasSubstr("s_city_hall")) << character.NameKey;
        // The set drops equal replies, so its size reaches that of the cast only if no two towns
        // are alike.
        towns.insert(town.Body);
    }
    EXPECT_EQ(towns.size(), AllStandIns().size());
}

}  // namespace
}  // namespace Ombrel::Server
