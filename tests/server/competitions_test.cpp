/*
 * Plays the fair and the weekly tables against an in-process Api whose time comes from a clock
 * that the tests move. The fixture turns a player's step into an event with the next request
 * number and reads the outcome from the reply. The database is a file in the test's folder, so a
 * restart builds a new Api over the same seats, points and request numbers. Pushes that depend on
 * time come once a test has moved the clock and fired TimePassed.
 */
#include "kit/base/records/json.h"
#include "server/api.h"
#include "server/friends/stand_in_neighbours.h"
#include "support/kit_test.h"

namespace Ombrel::Server {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Accounts are numbered from 1 in the order in which the fixture registers them.
constexpr int Ann = 1, Ben = 2, Eve = 3;
/// The week of the leaderboards in which the fair begins.
constexpr int Week = 10;
/// A run of the fair in the calendar, and its dates.
constexpr int Fair = 15;
const DateTime Start = *DateTime::Parse("2027-02-09T08:00:00Z");
const DateTime End = *DateTime::Parse("2027-02-15T08:00:00Z");

class ServerCompetitions : public KitTest {
protected:
    // The clock is set before the server that reads it exists, and the accounts come last because
    // `api` is empty until Restart.
    ServerCompetitions() {
        clock.Set(Start);
        Restart();
        for (int player = 0; player < 30; ++player) api->AllAccounts().Register("");
    }

    // Emplacing destroys the old Api before the new one opens the same file. The subscription goes
    // with the old one and has to be made again.
    void Restart() {
        api.emplace(ServerOptions{.DatabaseFile = folder / "server.db", .Time = &clock});
        api->Events()
            .Pushed
            .On([this](int to, const std::string& name, const Value& data) {
                pushes.push_back(Format("{0} to {1}", name, to));
                // Who knows the place may claim no more points.
                EXPECT_EQ(data["Place"], Value(0));
            })
            .Detach();
    }

    Value Ask(int caller, const std::string& event, Value::Map data) {
        return api->Events().Answer(caller, "run", event, Value::Map{{"ReqId", ++requests}, {"Data", data}});
    }
    std::string Enter(int caller, int calendarId = Fair, int eventId = 1) {
        return ToJson(
            Ask(caller, "RatingEvent/AssignToRoom",
                {{"EventId", eventId}, {"Type", "ratingevents"}, {"CalendarId", calendarId}, {"Level", 12}})["Result"]);
    }
    bool Add(int caller, const std::string& room, int points) {
        return Ask(caller, "RatingEvent/AddPoints",
                   {{"RoomId", room}, {"EventId", 1}, {"CalendarId", Fair}, {"Points", points}})["Result"] ==
               Value(true);
    }
    // After the end this does more than look: it tells the caller the place, and from then on
    // their points are refused.
    Value Reward(int caller) {
        return Ask(caller, "RatingEvent/CanTakeRewardReworked", {{"EventId", 1}, {"CalendarId", Fair}})["Result"];
    }
    Value Hand(int caller, int cycle, int points) {
        return Ask(caller, "Tops/AddPoints", {{"TopId", "good_neighbours"}, {"Cycle", cycle}, {"Points", points}});
    }

    std::optional<Api> api;
    std::vector<std::string> pushes;
    int requests = 0;
};

TEST_F(ServerCompetitions, SeatPlayersTogetherOnceAndOnlyWhileTheEventRuns) {
    EXPECT_EQ(Enter(Ann), R"("room-1")");
    EXPECT_EQ(Enter(Ben), R"("room-1")");
    Restart();
    EXPECT_EQ(Enter(Ann), R"("room-1")");
    // Ann, Ben and players 3 to 20 make twenty, which fills the first room; player 21 opens the
    // second.
    for (int player = 3; player <= 20; ++player) Enter(player);
    EXPECT_EQ(Enter(21), R"("room-2")");

    EXPECT_EQ(Enter(22, 9), "null");   // another kind of event
    EXPECT_EQ(Enter(22, 21), "null");  // the next fair

    // Nobody chooses the fair with the better prizes.
    constexpr int OtherFair = 2;
    // The request names event 2, yet the player is seated in the room of event 1, as its Info
    // confirms.
    EXPECT_EQ(Enter(23, Fair, OtherFair), R"("room-2")");
    EXPECT_EQ(Ask(23, "RatingEvent/Info", {{"RoomId", "room-2"}})["Result"]["room"]["EventId"], Value(1));
    clock.Set(End);
    EXPECT_EQ(Enter(22), "null");
}

TEST_F(ServerCompetitions, CountOnlyTheCallersPointsInTheirOwnRoomAndTime) {
    Enter(Ann);
    EXPECT_TRUE(Add(Ann, "room-1", 500));
    EXPECT_FALSE(Add(Eve, "room-1", 500));
    EXPECT_FALSE(Add(Ann, "room-2", 500));
    EXPECT_FALSE(Add(Ann, "room-1", -100));
    EXPECT_TRUE(Ask(Eve, "RatingEvent/Info", {{"RoomId", "room-1"}})["Result"].IsNull());

    const Value room = Ask(Ann, "RatingEvent/Info", {{"RoomId", "room-1"}})["Result"];
    EXPECT_EQ(room["relations"].AsList().front(), (Value::Map{{"Points", 500}, {"UserId", Ann}}));
    EXPECT_EQ(room["relations"].AsList().size(), 1 + AllStandIns().size());
    EXPECT_EQ(room["profiles"].AsList().size(), room["relations"].AsList().size());
}

TEST_F(ServerCompetitions, TellThePlaceAtTheEndAndAgainAfterItWasTaken) {
    Enter(Ann);
    Enter(Ben);
    Add(Ben, "room-1", 10'000);
    api->TimePassed.Fire();
    EXPECT_THAT(pushes, IsEmpty());
    EXPECT_EQ(Reward(Ben)["Place"], Value(0));
    EXPECT_TRUE(Reward(Eve).IsNull());

    clock.Set(End);
    for (int time = 0; time < 2; ++time) api->TimePassed.Fire();
    EXPECT_THAT(pushes, ElementsAre("RatingEvent/OnRewardReady to 1", "RatingEvent/OnRewardReady to 2"));
    EXPECT_EQ(Reward(Ann)["Rewards"], Value("fair_guest"));
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(Reward(Ben)["Place"], Value(1));
        EXPECT_EQ(Reward(Ben)["Rewards"], Value("fair_first"));
        Ask(Ben, "RatingEvent/TakeRewardReworked", {{"EventId", 1}, {"CalendarId", Fair}});
    }
    api->AllAccounts().Delete(Ann);
    EXPECT_TRUE(Reward(Ann).IsNull());
}

TEST_F(ServerCompetitions, CountLatePointsUntilThePlaceIsTold) {
    Enter(Ann);
    Enter(Ben);
    Add(Ann, "room-1", 10'000);
    clock.Set(End);
    EXPECT_EQ(Reward(Ann)["Place"], Value(1));
    EXPECT_FALSE(Add(Ann, "room-1", 1));

    // Nobody loses a place that they have been told.
    EXPECT_TRUE(Add(Ben, "room-1", 11'000));
    // Ben had not been told, so his late 11'000 count and beat Ann's 10'000. Ann keeps her first
    // place all the same, and the room has two winners.
    EXPECT_EQ(Reward(Ben)["Place"], Value(1));
    EXPECT_EQ(Reward(Ann)["Place"], Value(1));
}

TEST_F(ServerCompetitions, ARoomOfAnEarlierVersionKeepsItsRivals) {
    const auto best = [&](const char* room) {
        std::int64_t points = 0;
        for (const Value& other : Ask(Ann, "RatingEvent/Info", {{"RoomId", room}})["Result"]["relations"].AsList())
            points = std::max(points, other["Points"].AsInteger());
        return points;
    };
    Enter(Ann);
    // Restart then has to open a table of rooms that lacks this column.
    api->Storage().Query("ALTER TABLE rating_rooms DROP COLUMN best_rival");
    Restart();
    // A minute later the fair would be over, and the rivals would be hidden until Ann is told her
    // place.
    clock.Set(End - std::chrono::minutes(1));
    EXPECT_NEAR(best("room-1"), 2880, 60);

    constexpr int NextFair = 21;
    clock.Set(*DateTime::Parse("2027-03-15T07:59:00Z"));
    // Ann joins only at this late minute, yet the rivals already stand near 4320: their points
    // follow the time of the fair, not that of the player's arrival.
    EXPECT_EQ(Enter(Ann, NextFair, 2), R"("room-2")");
    EXPECT_NEAR(best("room-2"), 4320, 90);
}

TEST_F(ServerCompetitions, NobodyClaimsMorePointsAfterSeeingTheResult) {
    // At the end a player sees one entry, their own, until Reward tells the place; then the rest
    // of the room appears.
    const auto seen = [&](int player) {
        return Ask(player, "RatingEvent/Info", {{"RoomId", "room-1"}})["Result"]["relations"].AsList().size();
    };
    for (const int player : {Ann, Ben, Eve}) Enter(player);
    Add(Ann, "room-1", 9'000);
    clock.Set(End);
    EXPECT_EQ(seen(Ben), 1);
    EXPECT_TRUE(Add(Ben, "room-1", 100));
    Reward(Ben);
    EXPECT_GT(seen(Ben), 1);
    EXPECT_FALSE(Add(Ben, "room-1", 10'000));

    clock.Skip(std::chrono::hours(3));
    EXPECT_FALSE(Add(Eve, "room-1", 10'000));
}

TEST_F(ServerCompetitions, CountNoMorePointsThanAnHourCanBring) {
    Enter(Ann);
    const auto points = [&] {
        return Ask(Ann, "RatingEvent/Info", {{"RoomId", "room-1"}})["Result"]["relations"]
            .AsList()[0]["Points"]
            .AsInteger();
    };
    // The limit holds for the sum over the calls, so calling more often brings no more.
    for (int call = 0; call < 3; ++call) Add(Ann, "room-1", 2'000'000'000);
    const std::int64_t most = points();
    EXPECT_LT(most, 100'000);
    clock.Skip(std::chrono::hours(1));
    Add(Ann, "room-1", 2'000'000'000);
    // An hour adds as much again: had the first calls left 40'000, there would now be 80'000.
    EXPECT_EQ(points(), 2 * most);

    // A table refuses too large a number outright instead of cutting it down, and the next result
    // of 5 shows that nothing of it was counted.
    EXPECT_NE(Hand(Ann, Week, 1'000'000)["Error"], Value(0));
    EXPECT_EQ(Hand(Ann, Week, 5)["Result"], Value(5));
}

TEST_F(ServerCompetitions, CountOnceWhatIsSentAgainAfterARestart) {
    EXPECT_EQ(Hand(Ann, Week, 10)["Result"], Value(10));
    // Ask raises the counter first, so the next call repeats the last number. The total stays at
    // 10, and the call after it, with a fresh number, makes 20.
    --requests;
    Restart();
    EXPECT_EQ(Hand(Ann, Week, 10)["Result"], Value(10));
    EXPECT_EQ(Hand(Ann, Week, 10)["Result"], Value(20));
}

// Reading them would stop everybody: each may be megabytes large.
TEST_F(ServerCompetitions, ATableNeedsNoLookAtThePlayersTowns) {
    const std::string token = api->AllAccounts().IssueToken(Ann);
    ASSERT_EQ(api->Answer({"POST", "/syncer/push", token, R"({"player":{"PlayerName":"Ann","Level":9}})"}).Status, 200);
    Hand(Ann, Week, 200);
    api->Storage().Query("UPDATE models SET json = 'unreadable'");
    const Value top = Ask(Ann, "Tops/GetTop", {{"TopId", "good_neighbours"}, {"Cycle", Week}})["Result"]["top"]["top"];
    EXPECT_EQ(top.AsList().at(0)["PlayerName"], Value("Ann"));
    EXPECT_EQ(top.AsList().at(0)["Level"], Value(9));
}

// Otherwise a draft would reach the players, or a fair that they have been told of would stay closed.
TEST_F(ServerCompetitions, GoByWhatWasPublishedWhenTheServerStarted) {
    // The same word marks the table, the label and the song, so a reply shows which of the two
    // folders it came from.
    const auto write = [&](const std::string& top) {
        const Path content = folder / top;
        const std::string board = R"({"datestart":"2027-01-04","duration":604800,"cyclic":true,"capacity":5})";
        EXPECT_TRUE(files.Write(content / "gamedata/game.json", Format(R"({{"tops":{{"{0}":{1}}}}})", top, board)));
        EXPECT_TRUE(files.Write(content / "delivery/labels.json", Format(R"({{"{0}":["song.ogg"]}})", top)));
        EXPECT_TRUE(files.Write(content / "song.ogg", top));
    };
    const auto start = [&] {
        api.emplace(ServerOptions{
            .DatabaseFile = folder / "server.db", .Content = PublishedBeside(folder / "draft"), .Time = &clock});
        api->Content();  // As the server does before all else.
    };
    const auto expectOnly = [&](const std::string& top, const std::string& other) {
        for (const char* path : {"/gamedata/1.2.3/game.json", "/content/catalog.json", "/content/files/song.ogg"})
            EXPECT_THAT(api->Answer({"GET", path}).Body, testing::HasSubstr(top)) << path;
        // Weeks of 604800 seconds from 4 January: on 9 February 36 days have gone by, five of
        // these weeks are complete, and the current cycle is 5.
        EXPECT_EQ(Ask(Ann, "Tops/GetTop", {{"TopId", top}, {"Cycle", 5}})["Error"], Value(0));
        EXPECT_NE(Ask(Ann, "Tops/GetTop", {{"TopId", other}, {"Cycle", 5}})["Error"], Value(0));
    };
    write("draft");
    start();
    EXPECT_THAT(log.Problems(), testing::HasSubstr("Nothing was published here yet"));
    log.Clear();
    write("published");
    // Publishing while the server runs changes nothing; it keeps the draft with which it had to
    // start until the next start.
    expectOnly("draft", "published");
    start();
    expectOnly("published", "draft");
}

TEST_F(ServerCompetitions, TablesBeginAnewWithEachWeek) {
    EXPECT_EQ(Hand(Ann, Week, 7)["Result"], Value(7));
    EXPECT_EQ(Hand(Ann, Week, 5)["Result"], Value(12));
    EXPECT_NE(Hand(Ann, Week - 1, 5)["Error"], Value(0));
    EXPECT_NE(Hand(Ann, Week, -5)["Error"], Value(0));

    clock.Skip(std::chrono::days(7));
    EXPECT_NE(Hand(Ann, Week, 5)["Error"], Value(0));
    EXPECT_EQ(Hand(Ann, Week + 1, 3)["Result"], Value(3));
}

TEST_F(ServerCompetitions, GiveTheBestOfAnEndedWeekTheirOwnPresent) {
    const auto targets = [this] {
        const Value gifts = ParseJson(api->Answer({.Method = "GET", .Path = "/gamedata/gifts.json"}).Body).value();
        std::vector<std::string> found;
        for (const auto& [id, gift] : gifts.AsMap())
            if (gift["targets"] != Value("")) found.push_back(Format("{0} for {1}", id, gift["targets"].AsText()));
        return found;
    };
    Hand(Ann, Week, 250);
    Hand(Ben, Week, 200);
    Hand(Eve, Week, 1);
    EXPECT_THAT(targets(), IsEmpty());

    clock.Skip(std::chrono::days(7));
    // The ids follow the ranking, 00 for Ann's 250 points and 01 for Ben's 200, while Eve's single
    // point earns nothing. A week later her 250 do, and the older presents stay in the list.
    EXPECT_THAT(targets(), ElementsAre("2027021500 for 1", "2027021501 for 2"));
    Hand(Eve, Week + 1, 250);
    clock.Skip(std::chrono::days(7));
    EXPECT_THAT(targets(), ElementsAre("2027021500 for 1", "2027021501 for 2", "2027022200 for 3"));
}

}  // namespace
}  // namespace Ombrel::Server
