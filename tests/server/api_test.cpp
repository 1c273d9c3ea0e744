/*
 * Calls the server's Api directly with requests, without a network, and checks the status and body
 * of each reply. The fixture keeps the database in a temporary folder, so that Restart can open
 * the same file again and show what has outlived the process. Accounts are numbered from 1 in the
 * order in which a test registers them, and many tests name them by these numbers. SocialLogins
 * adds players who sign in with a word and move between towns. Socket events and sessions are
 * tested on top of the same accounts, and time passes only as the test's clock is moved.
 */
#include "server/api.h"

#include <sqlite3.h>
#include <sys/resource.h>

#include <csignal>
#include <ctime>

#include "kit/base/records/json.h"
#include "server/socket_events.h"
#include "server/socket_session.h"
#include "server/towns_of_first_version.h"
#include "support/kit_test.h"

namespace Ombrel::Server {
namespace {

using testing::HasSubstr;
using testing::StartsWith;

/// While it lives, no file of this program can grow.
class FullDisk {
public:
    FullDisk() {
        // By default this signal ends the process. Ignored, it lets the write fail with an error,
        // which the server can answer.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &_usual);
        // Lowers the soft limit alone. The hard one stays, since otherwise the destructor could
        // not raise the limit again.
        const rlimit none{1, _usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_usual); }

private:
    rlimit _usual{};
};

class ServerApi : public KitTest {
protected:
    // The credentials are good for further logins after a Restart, the token is not, so tests log
    // in again with the former.
    struct Player {
        Value Credentials;
        std::string Token;
    };

    ServerApi() { Restart(); }

    // emplace destroys the old server before it makes the new one, so the two do not have the
    // database open at the same time.
    void Restart(Budget limits = {}, bool hasTestLogins = true) {
        api.emplace(ServerOptions{
            .DatabaseFile = folder / "server.db", .Limits = limits, .HasTestLogins = hasTestLogins, .Time = &clock});
    }

    // Expects 200 and reports any other status with its path. Tests that want a refusal ask
    // api->Answer instead. A body that is not JSON becomes a null value.
    Value Call(const Player& player, std::string path, std::string body = "{}", std::string method = "POST") {
        const Reply reply = api->Answer({method, path, player.Token, body});
        EXPECT_EQ(reply.Status, 200) << path << ": " << reply.Body;
        return ParseJson(reply.Body).value_or(Value());
    }

    Value Register(std::string device) { return Call({}, "/user/register", ToJson(Value::Map{{"deviceId", device}})); }
    Player LogIn(const Value& credentials) {
        return {credentials, Call({}, "/auth/login", ToJson(credentials))["accessToken"].AsText()};
    }
    std::string Pull(const Player& player) { return ToJson(Call(player, "/syncer/pull", R"({"time":99})")["Private"]); }

    // Even a push of "{}" is made, so the account may count as played. The ids follow the order of
    // these calls.
    Player PlayerWith(std::string device, std::string state) {
        const Player player = LogIn(Register(device));
        Call(player, "/syncer/push", state);
        return player;
    }

    /// Without the account, when that address may make no further one.
    int StatusOfRegistration(std::string device, std::string address) {
        // The last field is the address from which the request comes. Requests that leave it out
        // are not counted for any address that a test uses.
        return api
            ->Answer({"POST", "/user/register", "", ToJson(Value::Map{{"deviceId", device}}), "", std::move(address)})
            .Status;
    }

    static std::string TokenOf(const Reply& login) { return ParseJson(login.Body).value()["accessToken"].AsText(); }

    // Tells by its status whether a token still has the town: 200 if so, 401 once another game has
    // taken over.
    int Push(const std::string& token) {
        return api->Answer({"POST", "/syncer/push", token, R"({"player":{"Level":2}})"}).Status;
    }

    std::optional<Api> api;
};

TEST_F(ServerApi, GivesADeviceItsUnplayedAccountAgainAndNeverAPlayedOne) {
    const Value first = Register("phone");
    EXPECT_EQ(Register("phone")["UserId"], first["UserId"]);
    // The first push makes the account a played one. Whoever registers with the same device name
    // afterwards gets a new account and not somebody's town.
    Call(LogIn(first), "/syncer/push", R"({"player":{"Level":1}})");
    EXPECT_NE(Register("phone")["UserId"], first["UserId"]);
    // The code has 34 digits, so 34 is the first number that needs two of them.
    EXPECT_EQ(FriendCode(34), "#10");
}

TEST_F(ServerApi, SaysThatTheDiskIsFullAndSavesAgainOnceThereIsRoom) {
    const Player player = PlayerWith("phone", R"({"player":{"Level":1}})");
    // Long enough that the database file has to grow for it, which it cannot while the limit is
    // set.
    const std::string push = ToJson(Value::Map{{"player", Value::Map{{"Name", std::string(100'000, 'a')}}}});
    {
        const FullDisk disk;
        EXPECT_EQ(api->Answer({"POST", "/syncer/push", player.Token, push}).Status, 507);
        log.Clear();
    }
    // The push that failed has left nothing behind. The same server then saves it without a
    // restart, and the restart after that shows that it has reached the file.
    EXPECT_EQ(Pull(player), R"({"player":{"Level":1}})");
    Call(player, "/syncer/push", push);
    Restart();
    EXPECT_THAT(Pull(LogIn(player.Credentials)), HasSubstr("aaa"));
}

TEST_F(ServerApi, MergesPushesKeyByKeyAndKeepsThemOverARestart) {
    const Player player = PlayerWith(
        "phone", R"({"player":{"Level":1,"Name":"Ann"},"stock":{},"grid":{"Main":{"Grid":"","GridVersion":1}},
        "units":{"Units":[{"InstanceId":1,"X":1},{"InstanceId":2}],"GridVersion":3}})");
    // Keys that are not named stay, such as Level, and null is stored as a value. Units are
    // matched by InstanceId and replaced whole: unit 1 gets Y and loses X, 2 is removed, and 7 is
    // added.
    const std::string second = R"({"player":{"Name":null},"grid":{"Main":{"GridVersion":2}},
        "units":{"Units":[{"InstanceId":7},{"InstanceId":2,"Deleted":true},{"InstanceId":1,"Y":5}]}})";
    Call(player, "/syncer/push", second);
    // The same push again, as when its answer was lost, must give the same state.
    Call(player, "/syncer/push", second);

    Restart();
    // The empty model "stock" does not come back, and the GridVersion of the units has survived a
    // push that did not mention it.
    EXPECT_EQ(Pull(LogIn(player.Credentials)),
              R"({"grid":{"Main":{"Grid":"","GridVersion":2}},"player":{"Level":1,"Name":null},)"
              R"("units":{"Units":[{"InstanceId":1,"Y":5},{"InstanceId":7}],"GridVersion":3}})");
    EXPECT_EQ(Pull(LogIn(Register("tablet"))), "{}");
}

TEST_F(ServerApi, RefusesWhatIsNotTheCallersOrMalformedAndChangesNothing) {
    const Player player = LogIn(Register("phone"));
    // The rows with 400 cover a body that is not JSON or no object, and models of a wrong shape.
    // One of them has a good player beside a bad unit, and is refused as a whole. The paths with
    // dots lead out of the served folder, and the last three rows show that ordinary ones are
    // served.
    const std::pair<Request, int> cases[] = {
        {{"POST", "/auth/login", "", R"({"UserId":1,"password":"guess"})"}, 401},
        {{"POST", "/syncer/pull", "guess", "{}"}, 401},
        {{"POST", "/syncer/push", player.Token, "{"}, 400},
        {{"POST", "/syncer/push", player.Token, "5"}, 400},
        {{"POST", "/syncer/push", player.Token, R"({"player":5})"}, 400},
        {{"POST", "/syncer/push", player.Token, R"({"grid":{"Main":5}})"}, 400},
        {{"POST", "/syncer/push", player.Token, R"({"units":{"Units":5}})"}, 400},
        {{"POST", "/syncer/push", player.Token, R"({"player":{"Level":2},"units":{"Units":[5]}})"}, 400},
        {{"POST", "/syncer/restore", player.Token, "5"}, 400},
        {{"GET", "/syncer/push", player.Token, ""}, 404},
        {{"GET", "/gamedata/../atlases/ui.json"}, 404},
        {{"GET", "/gamedata/1/../../../../package.json"}, 404},
        {{"GET", "/gamedata/1.2.3/game.json"}, 200},
        {{"GET", "/gamedata/locale/ru.json"}, 200},
        {{"GET", "/generate_204"}, 204},
    };
    for (const auto& [request, status] : cases) EXPECT_EQ(api->Answer(request).Status, status) << request.Path;
    // No part of a refused push was stored, not even the level that stood before the bad unit.
    EXPECT_EQ(Pull(player), "{}");
}

TEST_F(ServerApi, TakesTheBlameForItsOwnSlips) {
    // The handler throws because a null value is no text. That is not the caller's doing, so the
    // answer is 500 and not 400, and the reason goes to the log.
    api->On("GET", "/slip", [](Api&, const auto&) { return Reply{200, Value().AsText()}; }, Access::Anyone);
    EXPECT_EQ(api->Answer({"GET", "/slip"}).Status, 500);
    EXPECT_THAT(log.Errors(), HasSubstr("Expected a text"));
}

TEST_F(ServerApi, DeletesOnlyTheCallersOwnAccount) {
    const Player ann = PlayerWith("a", R"({"player":{"Level":3}})");
    const Player bob = LogIn(Register("b"));
    // The id in the body is Ann's and the token is Ben's. The token decides, so the answer is
    // false and her town stays.
    EXPECT_EQ(Call(bob, "/syncer/delete", R"({"UserId":1})", "DELETE")["Result"], Value(false));
    // The second attempt stands for a call whose answer was lost. It is told the same, although
    // the token opens nothing else any more.
    for (int attempt = 0; attempt < 2; ++attempt)
        EXPECT_EQ(Call(ann, "/syncer/delete", R"({"UserId":1})", "DELETE")["Result"], Value(true));
    EXPECT_EQ(Database(folder / "server.db").QueryOne("SELECT count(*) FROM models"), Value(0));
    for (const char* path : {"/syncer/pull", "/syncer/push"})
        EXPECT_EQ(api->Answer({"POST", path, ann.Token, R"({"player":{"Level":4}})"}).Status, 401) << path;
    EXPECT_EQ(api->Answer({"POST", "/auth/login", "", ToJson(ann.Credentials)}).Status, 401);
}

TEST_F(ServerApi, TheGameThatWasStartedLastPlaysTheTown) {
    Value::Map account = Register("phone").AsMap();
    // "game" names one run of the game, and isStart tells a start by the player from a mere
    // reconnection. A start takes the town over, a reconnection succeeds for the run that had it
    // last.
    const auto logIn = [&](std::string game, bool isStart) {
        account.Set("game", game);
        account.Set("isStart", isStart);
        return api->Answer({"POST", "/auth/login", "", ToJson(account)});
    };
    const std::string phone = TokenOf(logIn("phone", true));
    EXPECT_EQ(Push(phone), 200);
    const std::string tablet = TokenOf(logIn("tablet", true));
    // The start on the tablet has ended the phone's turn, so its token is refused at the next
    // push.
    EXPECT_EQ(Push(phone), 401);
    EXPECT_EQ(Push(tablet), 200);

    // The tokens go with a restart of the server. The turn does not, and an answer that was lost costs nobody his.
    Restart();
    EXPECT_EQ(logIn("phone", false).Status, 409);
    for (int attempt = 0; attempt < 2; ++attempt) EXPECT_EQ(Push(TokenOf(logIn("tablet", false))), 200);
    const std::string again = TokenOf(logIn("phone2", true));
    EXPECT_EQ(logIn("tablet", false).Status, 409);

    // The name of a run is limited in length, and one of 65 characters is already too long.
    EXPECT_EQ(logIn(std::string(65, 'x'), true).Status, 400);

    Call({{}, again}, "/syncer/delete", R"({"UserId":1})", "DELETE");
    // With the right password the game learns that the account was deleted. With a wrong one it
    // learns nothing but the refusal.
    EXPECT_THAT(logIn("phone2", false).Body, HasSubstr(R"("isDeleted":true)"));
    account.Set("password", "guess");
    EXPECT_EQ(logIn("phone2", false).Status, 401);
}

// It names no id of its run, but shows its token whenever it logs in again.
TEST_F(ServerApi, AnEarlierGameComesBackOnlyWhileNoOtherHasStarted) {
    const std::string account = ToJson(Register("phone"));
    // The token goes where other requests carry theirs. An empty one means a game that has just
    // been started.
    const auto logIn = [&](std::string token) { return api->Answer({"POST", "/auth/login", token, account}); };
    const std::string phone = TokenOf(logIn(""));
    EXPECT_EQ(Push(phone), 200);
    Restart();
    // The restart has ended the old token, but it still proves that this was the last game to
    // play, so a new one is given for it.
    const std::string later = TokenOf(logIn(phone));
    EXPECT_EQ(Push(later), 200);

    const std::string tablet = TokenOf(logIn(""));
    EXPECT_EQ(Push(later), 401);
    // The tablet has started meanwhile. Such a game is answered with 408, where one that names its
    // run gets 409.
    EXPECT_EQ(logIn(later).Status, 408);
    EXPECT_EQ(Push(tablet), 200);
    // A login without a token counts as a further start, and takes the town over from the tablet
    // in its turn.
    EXPECT_EQ(Push(TokenOf(logIn(""))), 200);

    Call({{}, tablet}, "/syncer/delete", R"({"UserId":1})", "DELETE");
    EXPECT_EQ(logIn("").Status, 401);
}

TEST_F(ServerApi, NothingOfADeletedAccountStaysButTheWayToRepeatTheCall) {
    const Player phone = PlayerWith("phone", R"({"player":{"Level":3}})");
    const Player again = LogIn(phone.Credentials);
    Call(again, "/syncer/delete", R"({"UserId":1})", "DELETE");
    Call(again, "/syncer/delete", R"({"UserId":1})", "DELETE");
    // The token of the earlier login is forgotten altogether. The one that asked for the deletion
    // is needed to answer the repeated call.
    EXPECT_EQ(api->AllAccounts().IssuedTo(phone.Token), std::nullopt);
}

TEST_F(ServerApi, APushThatComesLateChangesNothing) {
    const Value account = Register("phone");
    Player phone = LogIn(account);
    // Sends the level under a number that tells the order of the pushes. The status must be 200
    // even for a late one, so that its sender does not try again; whether it counted shows in the
    // state that is pulled.
    const auto push = [&](int number, int level) {
        const std::string state = Format(R"({{"player":{{"Level":{0}}}}})", level);
        EXPECT_EQ(api->Answer({"POST", "/syncer/push", phone.Token, state, "", "", number}).Status, 200);
        return Pull(phone);
    };
    push(1, 2);
    EXPECT_THAT(push(3, 4), HasSubstr("4"));
    // Number 2 arrives after 3 and is passed over. The same number again is accepted, and so is 0,
    // which stands for a push without a number.
    EXPECT_THAT(push(2, 3), HasSubstr("4"));
    EXPECT_THAT(push(3, 5), HasSubstr("5"));
    EXPECT_THAT(push(0, 6), HasSubstr("6"));
    // The count belongs to the login: after a new one, number 1 is not late.
    phone = LogIn(account);
    EXPECT_THAT(push(1, 7), HasSubstr("7"));
}

TEST_F(ServerApi, AnAddressMakesOnlySoManyAccountsInADay) {
    Restart({.NewAccounts = 2});
    EXPECT_EQ(StatusOfRegistration("a", "10.0.0.1"), 200);
    EXPECT_EQ(StatusOfRegistration("b", "10.0.0.1"), 200);
    // Three attempts are refused, but the log below has one line for them, so it cannot be filled
    // by repeating the call.
    for (int attempt = 0; attempt < 3; ++attempt) EXPECT_EQ(StatusOfRegistration("c", "10.0.0.1"), 429);
    EXPECT_EQ(log.Problems(), "server: 10.0.0.1 may make no more accounts today. --new-accounts allows 2.\n");
    log.Clear();
    EXPECT_EQ(StatusOfRegistration("b", "10.0.0.1"), 200);  // that device gets its account again
    EXPECT_EQ(StatusOfRegistration("c", "10.0.0.2"), 200);
    // A deletion does not give back a place in the day's count, or else accounts could be made and
    // deleted without end.
    api->AllAccounts().Delete(1);
    EXPECT_EQ(StatusOfRegistration("a", "10.0.0.1"), 429);
    // A day and an hour later the earlier accounts no longer count, and the address has its two
    // places again.
    clock.Skip(std::chrono::hours(25));
    EXPECT_EQ(StatusOfRegistration("d", "10.0.0.1"), 200);
    EXPECT_EQ(StatusOfRegistration("e", "10.0.0.1"), 200);

    // The clock had been ahead, and that day will not come for long.
    clock.Skip(-std::chrono::days(400));
    // Moments that lie after the present would go on counting until the clock reaches them, here
    // for 400 days. Once they are dropped, the address may make accounts again.
    api->Storage().ForgetMomentsAhead(api->Now());
    EXPECT_EQ(StatusOfRegistration("f", "10.0.0.1"), 200);
}

TEST_F(ServerApi, WhereAnAddressHasStoredTooMuchOnlyTheGreedyAreRefused) {
    Restart({.StoredMegabytesOfAddress = 2});
    const auto join = [&](std::string device) {
        return LogIn(ParseJson(api->Answer({"POST", "/user/register", "", ToJson(Value::Map{{"deviceId", device}}), "",
                                            "10.0.0.1"})
                                   .Body)
                         .value());
    };
    const auto push = [&](const Player& player, std::size_t bytes) {
        const Value::Map models{{"player", Value::Map{{"Note", std::string(bytes, 'x')}}}};
        return api->Answer({"POST", "/syncer/push", player.Token, ToJson(models)}).Status;
    };
    const Player first = join("a"), second = join("b"), honest = join("c");
    // All three players come from one address, which may store 2 megabytes. A second 1,500,000
    // would exceed this and is refused. With 500,000 it still fits.
    EXPECT_EQ(push(first, 1'500'000), 200);
    EXPECT_EQ(push(second, 1'500'000), 400);
    EXPECT_EQ(push(second, 500'000), 200);
    // Takes the address beyond its 2 megabytes, and is accepted nevertheless because this player
    // stores little himself.
    EXPECT_EQ(push(honest, 300'000), 200);
    // This account was registered without that address, so what the others have stored does not
    // concern it.
    EXPECT_EQ(push(PlayerWith("elsewhere", "{}"), 1'500'000), 200);
}

// That one adds three columns where it misses this one, and then fails at the two that are there.
TEST_F(ServerApi, MakesAFileThatTheVersionBeforeOpens) {
    EXPECT_NO_THROW(api->Storage().Query("SELECT made_at FROM accounts"));
}

TEST_F(ServerApi, GoesOnWithTheTownsOfTheFirstVersion) {
    const Path file = folder / "first.db";
    sqlite3* first = nullptr;
    ASSERT_EQ(sqlite3_open(file.c_str(), &first), SQLITE_OK);
    // Makes the file as the first version left it. The connection is closed before the server
    // opens the file.
    ASSERT_EQ(sqlite3_exec(first, TownsOfFirstVersion, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(first);
    sqlite3_close(first);

    // The first start brings the tables up to date, and the second finds them so. The same
    // expectations hold after both, so the conversion may neither fail nor repeat itself the
    // second time.
    for (int start = 0; start < 2; ++start) {
        api.emplace(ServerOptions{.DatabaseFile = file, .Time = &clock});
        const Player ben = LogIn(Value::Map{{"UserId", 2}, {"password", "1e531e3fe31f43c33f597fe8f0e21c44"}});
        EXPECT_THAT(Pull(ben), AllOf(HasSubstr("Бен"), HasSubstr(R"({"Id":"museum","InstanceId":24)")));
        const Value friends = Call(ben, "/friends/get", "", "GET");
        EXPECT_EQ(ToJson(friends["Friends"]["Friends"]), "[1]");
        EXPECT_THAT(ToJson(friends["Friends"]["Help"]), HasSubstr(R"("InstanceId":14)"));
        EXPECT_THAT(
            ToJson(friends["Profiles"]),
            HasSubstr(
                R"({"UserId":1,"PlayerName":"Ann","Avatar":"avatar_fox","Level":12,"LastVisit":"2026-12-26T10:00:00Z"})"));
        // The text for player 2 depends on what is stored about him. It differs from the one for
        // an account that does not exist.
        EXPECT_NE(api->TextFor(2, "neighbour:farmer_bram"), api->TextFor(99, "neighbour:farmer_bram"));
        Call(ben, "/syncer/push", R"({"player":{"Level":8}})");
    }
}

/// The byte at which each change ends that stands in a database's journal.
std::vector<std::size_t> EndsOfChanges(std::string_view journal) {
    // The sizes of SQLite's write-ahead log: one header, then frames that each have their own
    // header and one page. The first frame thus ends at byte 32 + 24 + 4096 = 4152.
    constexpr std::size_t Header = 32, FrameHeader = 24, Page = 4096;
    std::vector<std::size_t> ends;
    // Bytes 4 to 7 of a frame's header hold the size of the database after a commit, and zero in
    // other frames. A change is complete at the end of a frame where they are not zero.
    for (std::size_t frame = Header; frame + FrameHeader + Page <= journal.size(); frame += FrameHeader + Page)
        if (journal.substr(frame + 4, 4) != std::string_view("\0\0\0\0", 4)) ends.push_back(frame + FrameHeader + Page);
    return ends;
}

// Nothing waits for the disk meanwhile, so it may have kept any number of the first changes.
TEST_F(ServerApi, APowerCutWhileTheTablesAreMadeHarmsNoTown) {
    const auto open = [&](const Path& file) { api.emplace(ServerOptions{.DatabaseFile = file, .Time = &clock}); };
    // Once from an empty file, where the tables are made, and once from the first version's, where
    // they are changed.
    for (const char* towns : {"", TownsOfFirstVersion}) {
        const Path file = folder / "cut.db", journal = folder / "cut.db-wal";
        sqlite3* made = nullptr;
        ASSERT_EQ(sqlite3_open(file.c_str(), &made), SQLITE_OK);
        ASSERT_EQ(sqlite3_exec(made, towns, nullptr, nullptr, nullptr), SQLITE_OK);
        sqlite3_close(made);
        open(file);
        // Read while the server still runs. When the last connection closes, SQLite moves the
        // journal into the database and removes it, and the single steps could no longer be told
        // apart.
        const std::string before = files.Read(file).value(), changes = files.Read(journal).value();
        EXPECT_EQ(api->Storage().QueryOne("PRAGMA synchronous"), Value(2)) << "what players change is confirmed";

        const std::vector<std::size_t> ends = EndsOfChanges(changes);
        // With few commits the loop would prove little, so the set-up has to show that it consists
        // of many.
        EXPECT_GT(ends.size(), 10u);
        for (const std::size_t end : ends) {
            SCOPED_TRACE(end);
            // The server has to close the files before they are replaced, or its own closing would
            // write over them.
            api.reset();
            // Leaves the state that the disk would have if the power had failed right after this
            // commit. The next start must complete the rest.
            ASSERT_TRUE(files.Write(file, before) && files.Write(journal, changes.substr(0, end)));
            ASSERT_NO_THROW(open(file));
            PlayerWith("phone", R"({"player":{"Level":2}})");
            // The town from the first version has to be there still. With the empty file there is
            // none to look for.
            if (*towns) LogIn(Value::Map{{"UserId", 2}, {"password", "1e531e3fe31f43c33f597fe8f0e21c44"}});
        }
        api.reset();
        ASSERT_TRUE(files.Remove(file));
    }
}

class SocialLogins : public ServerApi {
protected:
    // The second argument is put into the body as it stands, with its leading comma, to add fields
    // such as isNew.
    int StatusOfWord(std::string word, const char* more = "") {
        const std::string body = R"({"idName":"FacebookId","name":"Ann","word":")" + word + "\"" + more + "}";
        return api->Answer({"POST", "/identity/login", "", body}).Status;
    }

    // Returns the id and the token of the identity. The same word leads to the same id, and each
    // sign-in gives a token.
    Value SignIn(std::string word) {
        return Call({}, "/identity/login",
                    ToJson(Value::Map{{"idName", "FacebookId"}, {"name", "Ann"}, {"word", word}}));
    }

    // Two tokens go along: the player's says who asks, the identity's proves the id. The body
    // describes another town of that id, and is "{}" where there is none to offer.
    std::string Progress(const Player& player, const Value& id, const Value& token) {
        return api
            ->Answer({"POST", "/syncer/progress", player.Token, ToJson(Value::Map{{"FacebookId", id}}), token.AsText()})
            .Body;
    }

    // oldId is the town that is given up and newId the one that is kept. The caller may play
    // either of them.
    Reply Replace(const Player& player, int oldId, int newId, const Value& id, const Value& token) {
        const Value::Map body{
            {"externalIdType", "FacebookId"}, {"externalId", id}, {"oldUserId", oldId}, {"newUserId", newId}};
        return api->Answer({"PATCH", "/syncer/replace-user-progress", player.Token, ToJson(body), token.AsText()});
    }

    // The state merely names the id, as a game could do for any id. The town belongs to it once
    // Progress has been called there with the identity's token.
    Player PlayerWhoClaims(std::string device, const Value& id) {
        return PlayerWith(device,
                          R"({"stock":{"Items":{"coins":5}},"player":{"Level":9,"FacebookId":)" + ToJson(id) + "}}");
    }
};

TEST_F(SocialLogins, HandOverATownOnlyForTheTokenOfItsId) {
    const Value ann = SignIn("clover");
    const Value namesake = SignIn("thistle");
    ASSERT_NE(ann["id"], namesake["id"]);
    // No other town has this id, so nothing is offered. But the call ties town 1 to Ann's
    // identity, on which the rest of the test depends.
    EXPECT_EQ(Progress(PlayerWhoClaims("old phone", ann["id"]), ann["id"], ann["token"]), "{}");

    Restart();
    const Player player = PlayerWith("new phone", R"({"player":{"Level":1}})");
    // Signed in once more and then logged out, so that a token which was good and has ended is
    // among those tried below.
    const Value revoked = SignIn("clover")["token"];
    api->Answer({"POST", "/identity/logout", "", "{}", revoked.AsText()});
    for (const Value& token : {Value(""), Value("guess"), namesake["token"], revoked}) {
        EXPECT_EQ(Progress(player, ann["id"], token), "{}");
        EXPECT_EQ(Replace(player, 2, 1, ann["id"], token).Status, 403);
    }
    // The namesake's id and token belong together, but town 1 is not hers.
    EXPECT_EQ(Replace(player, 2, 1, namesake["id"], namesake["token"]).Status, 403);

    // Ann's token was given before the restart and still counts. Unlike those of the players,
    // these tokens are kept in the database.
    EXPECT_THAT(Progress(player, ann["id"], ann["token"]), HasSubstr(R"("coins":5)"));
    for (int attempt = 0; attempt < 2; ++attempt)
        EXPECT_THAT(Replace(player, 2, 1, ann["id"], ann["token"]).Body, HasSubstr(R"("uid":1)"));
    // The credentials of the town that was given up still log in. The answer says that it was
    // replaced, and has the credentials for the one that was kept.
    const Value login = Call({}, "/auth/login", ToJson(player.Credentials));
    EXPECT_EQ(login["replaced"], Value(true));
    EXPECT_THAT(Pull(LogIn(login["user"])), HasSubstr(R"("Level":9)"));
}

TEST_F(SocialLogins, ATownThatWasGivenUpIsDeletedWithTheOneThatWasKept) {
    const Value ann = SignIn("clover");
    const Player givenUp = PlayerWhoClaims("new phone", ann["id"]);
    const Player kept = PlayerWhoClaims("old phone", ann["id"]);
    Progress(kept, ann["id"], ann["token"]);
    ASSERT_EQ(Replace(givenUp, 1, 2, ann["id"], ann["token"]).Status, 200);

    // Each repetition may give out another password for the kept town. Their number must stay
    // bounded, however often the call is made.
    for (int attempt = 0; attempt < 300; ++attempt) Replace(givenUp, 1, 2, ann["id"], ann["token"]);
    EXPECT_LT(Database(folder / "server.db").QueryOne("SELECT count(*) FROM passwords").AsInteger(), 250);

    // Town 1 was given up for town 2, so it goes with it. Its old credentials would otherwise lead
    // to a town that nobody can reach.
    Call(kept, "/syncer/delete", R"({"UserId":2})", "DELETE");
    EXPECT_EQ(Database(folder / "server.db").QueryOne("SELECT count(*) FROM models"), Value(0));
    EXPECT_EQ(api->Answer({"POST", "/auth/login", "", ToJson(givenUp.Credentials)}).Status, 401);
}

// As after a laptop was lent. Each call comes twice, as when its first answer was lost.
TEST_F(SocialLogins, MoveOneDeviceAloneFromATownThatSeveralPlay) {
    const Value ann = SignIn("clover");
    const Value ben = SignIn("thistle");
    const Player annsDesktop = PlayerWhoClaims("ann", ann["id"]);
    Progress(annsDesktop, ann["id"], ann["token"]);
    const Player bensDesktop = PlayerWhoClaims("ben", ben["id"]);
    Progress(bensDesktop, ben["id"], ben["token"]);

    Player laptop = PlayerWith("laptop", R"({"player":{"Level":1}})");
    // Makes the call twice, checks after it that neither desktop was moved along, and then logs
    // the laptop in with the credentials from the last answer.
    const auto move = [&](int from, int to, const Value& identity) {
        Reply reply;
        for (int attempt = 0; attempt < 2; ++attempt)
            reply = Replace(laptop, from, to, identity["id"], identity["token"]);
        for (const Player& other : {annsDesktop, bensDesktop})
            EXPECT_EQ(Call({}, "/auth/login", ToJson(other.Credentials))["replaced"], Value(false)) << from << to;
        const Value moved = ParseJson(reply.Body).value_or(Value());
        laptop = LogIn(Value::Map{{"UserId", moved["uid"]}, {"password", moved["password"]}});
    };
    // Ann's town is 1, Ben's 2 and the laptop's own 3. The laptop goes to Ann, then to Ben, and
    // back to Ann.
    move(3, 1, ann);
    move(1, 2, ben);
    // After the move to Ben's town, Ann's must still be on offer to whoever shows her token.
    EXPECT_THAT(Progress(laptop, ann["id"], ann["token"]), HasSubstr(R"("UserId":1)"));
    move(2, 1, ann);
}

// Ben had signed in on Ann's computer, and at home he kept his own town beside hers.
TEST_F(SocialLogins, ATownThatWasNotChosenStaysClosedOnceSomebodyElseHasSignedInThere) {
    const Value ann = SignIn("clover");
    const Value ben = SignIn("thistle");
    const Player anns = PlayerWhoClaims("ann", ben["id"]);
    Progress(anns, ben["id"], ben["token"]);
    const Player bens = PlayerWhoClaims("ben", ben["id"]);
    // Ben keeps town 2 and gives up town 1, in which he had signed in as well.
    for (int attempt = 0; attempt < 2; ++attempt) EXPECT_EQ(Replace(bens, 1, 2, ben["id"], ben["token"]).Status, 200);

    Progress(anns, ann["id"], ann["token"]);
    Call(anns, "/syncer/push", ToJson(Value::Map{{"player", Value::Map{{"FacebookId", ann["id"]}}}}));
    // Town 1 has Ann's identity by now. Ben's earlier sign-in there no longer lets him change over
    // to it.
    EXPECT_EQ(Replace(bens, 2, 1, ben["id"], ben["token"]).Status, 403);
}

// Again and again, two people sign in on each other's devices, and answer "Which town?" at random.
TEST_F(SocialLogins, EachDevicePlaysTheTownThatWasChosenThereAndAsksOnceForASignIn) {
    // Asked holds the pairs of towns between which this device has had to choose since its last
    // sign-in.
    struct Device {
        Value Account;
        Value Identity;
        std::set<std::pair<int, int>> Asked;
    };
    std::vector<Device> devices;
    for (int start = 0; start < 90; ++start) {
        const std::string words[] = {Format("clover{0}", start / 15), Format("thistle{0}", start / 15)};
        // Every 15 starts three new devices and two new words begin a fresh round, which makes six
        // rounds of the 90 starts.
        if (start % 15 == 0) devices.clear();
        while (devices.size() < 3)
            devices.push_back({PlayerWith("", R"({"stock":{"Items":{"coins":5}}})").Credentials, SignIn(words[0])});

        // The upper bound is not among the numbers drawn: Range(0, 3) gives 0, 1 or 2, one for
        // each device.
        auto& [account, identity, asked] = devices[random.Range(0, 3)];
        if (random.Range(0, 3) == 0) {
            identity = SignIn(words[random.Range(0, 2)]);
            // After a new sign-in the same question may be put once more.
            asked.clear();
        }
        const Player player = LogIn(account);
        const Value offer = ParseJson(Progress(player, identity["id"], identity["token"])).value()["profile"]["UserId"];
        // Pushes the id after the offer was read, as a town does that keeps the identity with
        // which it was signed in.
        Call(player, "/syncer/push", ToJson(Value::Map{{"player", Value::Map{{"FacebookId", identity["id"]}}}}));
        if (offer.IsNull()) continue;

        int left = static_cast<int>(offer.AsInteger());
        int chosen = static_cast<int>(account["UserId"].AsInteger());
        // minmax puts the smaller id first, so the question counts as the same whichever of the
        // two towns is being played. insert reports false if it was asked before.
        EXPECT_TRUE(asked.insert(std::minmax({left, chosen})).second) << start;
        const bool isMove = random.Range(0, 2) == 0;
        // Without the swap the device stays in its own town and gives up the one on offer. With it
        // the device moves, and has to go on with the credentials of the answer.
        if (isMove) std::swap(left, chosen);
        const Value answer = ParseJson(Replace(player, left, chosen, identity["id"], identity["token"]).Body).value();
        if (isMove) account = Value::Map{{"UserId", answer["uid"]}, {"password", answer["password"]}};
        // A replaced login here would mean that an answer on one device had moved another.
        for (const Device& device : devices)
            EXPECT_EQ(Call({}, "/auth/login", ToJson(device.Account))["replaced"], Value(false)) << start;
    }
}

TEST_F(SocialLogins, ADeviceThatPlaysIsNotLockedOutHoweverOftenAnotherComesAndGoes) {
    const Player desktop = PlayerWith("desktop", "{}");
    PlayerWith("laptop", "{}");
    // More departures than passwords are kept. The desktop logs in every 50 visits, and its
    // password must therefore not be among those that are dropped. LogIn expects 200, so the last
    // line is the check.
    for (int visit = 0; visit < 250; ++visit) {
        if (visit % 50 == 0) LogIn(desktop.Credentials);
        api->AllAccounts().Leave(2, 1);
    }
    LogIn(desktop.Credentials);
}

TEST_F(SocialLogins, EndATownThatWasGivenUpAtOnce) {
    const Value ann = SignIn("clover");
    const Player givenUp = PlayerWhoClaims("new phone", ann["id"]);
    const Player kept = PlayerWhoClaims("old phone", ann["id"]);
    Progress(kept, ann["id"], ann["token"]);
    const Player ben = PlayerWith("ben", R"({"player":{"Level":4}})");
    // Sends a socket event on behalf of a player and returns its error, which is 0 on success.
    const auto ask = [&](int caller, const char* event, int other) {
        return api->Events().Answer(caller, "run", event,
                                    Value::Map{{"ReqId", 1}, {"Data", Value::Map{{"FriendId", other}}}})["Error"];
    };
    // Makes Ben, who is player 3, a friend of town 1 before that one is given up.
    ASSERT_EQ(ask(1, "Friends/SendRequest", 3), Value(0));
    ASSERT_EQ(ask(3, "Friends/AcceptRequest", 1), Value(0));
    ASSERT_EQ(Replace(givenUp, 1, 2, ann["id"], ann["token"]).Status, 200);

    // The town ends with the replacement itself: its token is refused, it leaves Ben's list of
    // friends, and neither a gift nor a request reaches it.
    EXPECT_EQ(api->Answer({"POST", "/syncer/push", givenUp.Token, R"({"player":{"Level":10}})"}).Status, 401);
    EXPECT_EQ(ToJson(Call(ben, "/friends/get", "", "GET")["Friends"]["Friends"]), "[]");
    EXPECT_NE(ask(3, "Friends/SendGift", 1), Value(0));
    EXPECT_NE(ask(3, "Friends/SendRequest", 1), Value(0));
}

TEST_F(SocialLogins, GuessingAWordTakesLongerAndLonger) {
    SignIn("clover");
    // Tries new words until one is refused with 429, and returns how many were answered otherwise.
    // The number made from the clock keeps the words of different seconds apart.
    const auto guess = [&] {
        int tries = 0;
        while (StatusOfWord(Format("guess{0}", clock.UtcNow().UnixSeconds() * 100 + tries)) != 429) ++tries;
        return tries;
    };
    // At one moment an address can try no more words than it may make accounts in a day.
    EXPECT_LE(guess(), Budget().NewAccounts);
    // From then on a waiting second allows one try at most, and after the minute not even that, so
    // the wait has become longer than a second.
    for (int second = 0; second < 60; ++second, clock.Skip(std::chrono::seconds(1))) EXPECT_LE(guess(), 1);
    EXPECT_EQ(guess(), 0);
    // Even a known word is refused during the wait. Otherwise the answer would tell whether a
    // guess was right. An hour later it works again.
    EXPECT_EQ(StatusOfWord("clover"), 429);
    clock.Skip(std::chrono::hours(1));
    EXPECT_EQ(StatusOfWord("clover"), 200);
}

TEST_F(SocialLogins, ADeviceThatPlaysStaysSignedInHoweverOftenOthersSignIn) {
    const Value ann = SignIn("clover");
    const Player player = PlayerWhoClaims("phone", ann["id"]);
    for (int others = 0; others < 40; ++others) {
        SignIn("clover");
        // Uses the first token now and then, as a playing device does. It must outlast all the
        // newer ones, though the identity has signed in 41 times.
        if (others % 10 == 0) Progress(player, ann["id"], ann["token"]);
    }
    EXPECT_EQ(api->Answer({"GET", "/identity/me", "", "", ann["token"].AsText()}).Status, 200);
}

TEST_F(SocialLogins, AClassOfOneSchoolChoosesItsWordsTogether) {
    // The clock stands still, so twenty sign-ins with new words at one moment have to be within
    // the limit that slows down guessing.
    for (int child = 1; child <= 20; ++child)
        EXPECT_EQ(StatusOfWord(Format("word{0}", child), R"(,"isNew":true)"), 200) << child;
    EXPECT_EQ(StatusOfWord("word1", R"(,"isNew":false)"), 200);
}

TEST_F(SocialLogins, NobodySharesAnAccountWithoutBeingAsked) {
    // isNew says what the player believes. A word that is taken is refused with 409 if he thinks
    // it new, and an unknown one with 401 if he thinks he has it.
    EXPECT_EQ(StatusOfWord("clover", R"(,"isNew":true)"), 200);
    EXPECT_EQ(StatusOfWord("clover", R"(,"isNew":true)"), 409);
    EXPECT_EQ(StatusOfWord("clover", R"(,"isNew":false)"), 200);
    EXPECT_EQ(StatusOfWord("thistle", R"(,"isNew":false)"), 401);
    // Without the test logins the path does not exist at all, even for a word that was used
    // before.
    Restart({}, false);
    EXPECT_EQ(StatusOfWord("clover"), 404);
}

// Were it offered, Ann would keep her own town, and the liar's account would lead into hers from then on.
TEST_F(SocialLogins, NeverOfferATownThatOnlyClaimsTheId) {
    const Value ann = SignIn("clover");
    PlayerWhoClaims("liar", ann["id"]);
    const Player player = PlayerWhoClaims("phone", ann["id"]);
    // The liar's town names the id but has not shown its token. It is therefore neither offered
    // nor can it be chosen by its number.
    EXPECT_EQ(Progress(player, ann["id"], ann["token"]), "{}");
    EXPECT_EQ(Replace(player, 1, 2, ann["id"], ann["token"]).Status, 403);
}

TEST_F(ServerApi, ShowsOtherPlayersAndTheirLocations) {
    PlayerWith(
        "a",
        R"({"player":{"PlayerName":"Ann","Level":4},"units":{"Units":[{"InstanceId":1,"LocationId":"Main"},{"InstanceId":2,"LocationId":"Trail"}]}})");
    const Player bob = PlayerWith("b", R"({"player":{"PlayerName":"Bob"}})");
    // Whose town has no mailbox yet could not read the request.
    PlayerWith("c", R"({"player":{"PlayerName":"Cleo","Level":3}})");
    const Value friends = Call(bob, "/friends/get", "", "GET");
    // Town 1 comes first among the suggestions, and town 3 is left out of them.
    EXPECT_THAT(ToJson(friends["Friends"]["Possible"]), AllOf(StartsWith("[1,"), Not(HasSubstr(",3,"))));
    EXPECT_EQ(friends["Profiles"].AsList().at(0)["PlayerName"], Value("Ann"));
    // Of the two units the one at the location asked for is sent. The GridVersion was not pushed,
    // and is given as 0.
    EXPECT_EQ(ToJson(Call(bob, "/friends/location", R"({"friendId":1,"locationId":"Main"})")),
              R"({"Units":{"Units":[{"InstanceId":1,"LocationId":"Main"}],"GridVersion":0}})");
}

TEST_F(ServerApi, ShowsAProfileInItsOwnShapeWhateverWasPushed) {
    // Passed on, this name would make the whole answer too deep for anybody to read.
    const std::string name = std::string(97, '[') + "1" + std::string(97, ']');
    PlayerWith("a", R"({"player":{"Level":"high","LastVisit":true,"PlayerName":)" + name + "}}");
    // Values of the wrong kind are replaced by the default of their field: an empty name, level 0
    // and the earliest date.
    EXPECT_EQ(ToJson(api->AllProfiles().Read(1)),
              R"({"UserId":1,"PlayerName":"","Avatar":"","Level":0,"LastVisit":"0001-01-01T00:00:00Z"})");
}

TEST_F(ServerApi, SocketRequestIsAnsweredAlwaysAndCarriedOutOnce) {
    SocketEvents events(api->Storage());
    std::int64_t total = 0;
    // Keeps a running total, so a request that was carried out twice would show as 10.
    events.On("Add", [&](int, const Value& data) { return Value(total += data.AsInteger()); });
    // Opens a new session for each frame, as after a lost connection, but under the same name of
    // the run. The repeated request can be recognised by that name and its ReqId.
    const auto ask = [&](std::string token, std::string frame) {
        SocketSession session(api->AllAccounts(), events, token, "run-1");
        // The greeting is answered even with a token that has expired. The refusal comes as the
        // answer to the request.
        EXPECT_THAT(session.Receive("40").value(), StartsWith(R"(40{"sid":)"));
        return session.Receive(frame).value_or("");
    };
    const std::string token = LogIn(Register("phone")).Token;
    const std::string request = R"(42["Add",{"EventName":"Add","ReqId":3,"Data":5}])";

    EXPECT_THAT(ask("expired", request), HasSubstr(R"("Error":403)"));
    for (int attempt = 0; attempt < 2; ++attempt)
        EXPECT_EQ(ask(token, request),
                  R"(42["Add",{"EventName":"Add","ReqId":3,"Error":0,"ErrorMessage":null,"Result":5}])");
    // The handler throws because "x" is no integer. The caller still gets an answer, as he does
    // for an event that nobody handles.
    EXPECT_THAT(ask(token, R"(42["Add",{"ReqId":4,"Data":"x"}])"), HasSubstr(R"("Error":500)"));
    EXPECT_THAT(ask(token, R"(42["Other",{"ReqId":5}])"), HasSubstr(R"("Error":404)"));
}

TEST_F(ServerApi, APushReachesOnlyThatPlayersJoinedDevices) {
    const Player ann = LogIn(Register("a")), ben = LogIn(Register("b"));
    const int annsId = static_cast<int>(ann.Credentials["UserId"].AsInteger());
    SocketSession anns(api->AllAccounts(), api->Events(), ann.Token, "1");
    SocketSession bens(api->AllAccounts(), api->Events(), ben.Token, "2");
    // Ann's session has not received its "40" yet, so there is no client that could take the
    // message.
    EXPECT_FALSE(anns.PushFrame(annsId, "Hello", 5));

    anns.Receive("40");
    bens.Receive("40");
    EXPECT_EQ(anns.PushFrame(annsId, "Hello", 5), R"(42["Hello",5])");
    EXPECT_FALSE(bens.PushFrame(annsId, "Hello", 5));
}

// In the server's own tables of hashes these ids would all have one place. Their push would then take a hundred times
// as long as any other, and stop everybody.
TEST_F(ServerApi, NoChoiceOfIdsMakesAPushSlow) {
    const auto secondsToPush = [&](std::uint64_t step) {
        const Player player = LogIn(Register(std::to_string(step)));
        Value::List units;
        // The product may exceed 64 bits. It then wraps around, as is defined for unsigned
        // numbers, and the ids stay distinct because the step is odd.
        for (std::uint64_t count = 1; count <= 20'000; ++count)
            units.push_back(Value::Map{{"InstanceId", static_cast<std::int64_t>(count * step)}});
        const std::string body = ToJson(Value::Map{{"units", Value::Map{{"Units", std::move(units)}}}});
        // Counts the processor time of this program and not the time that passes, so waiting for
        // the disk or for other programs does not disturb the comparison.
        const std::clock_t start = std::clock();
        Call(player, "/syncer/push", body);
        return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    };
    constexpr std::uint64_t InverseOfHashFactor = 0xF1DE83E19937733D;
    // Compared with plain ids on the same machine, so no fixed time has to be assumed. The factor
    // leaves room for chance, and is far below the hundred that is feared.
    EXPECT_LT(secondsToPush(InverseOfHashFactor), 20 * secondsToPush(1));
}

TEST_F(ServerApi, RefusesAPushOverALimitWhole) {
    const Player player = PlayerWith("phone", R"({"player":{"Level":7}})");
    // Puts a changed level beside the models that exceed a limit. If any part of the push were
    // stored, the level would no longer be 7.
    const auto models = [](std::string prefix, int count, Value content = 1) {
        Value::Map all{{"player", Value::Map{{"Level", 8}}}};
        for (int index = 0; index < count; ++index)
            all.Set(Format("{0}{1}", prefix, index), Value::Map{{"a", content}});
        return ToJson(all);
    };
    const auto mapOf = [](int size) {
        Value::Map map;
        for (int index = 0; index < size; ++index) map.Set(std::to_string(index), 1);
        return map;
    };
    // Too many models, a name that is too long, too many bytes, too many values in one model or
    // spread over three, and too many names. In the second body the player's own model adds one to
    // the greatest number allowed.
    for (const std::string& body :
         {models("m", 1000), models("m", PlayerStates::MostModels), models(std::string(99, 'n'), 1),
          models("big", 2, std::string(Megabytes(Budget().StoredMegabytes) / 2, 'x')),
          models("numbers", 1, Value::List(Budget().ValuesOfPush, 1)),
          models("numbers", 3, Value::List(Budget().ValuesOfPush / 3, 1)), models("names", 1, mapOf(15'000))}) {
        EXPECT_EQ(api->Answer({"POST", "/syncer/push", player.Token, body}).Status, 400);
        EXPECT_EQ(Pull(player), R"({"player":{"Level":7}})");
    }
}

}  // namespace
}  // namespace Ombrel::Server
