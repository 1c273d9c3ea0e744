/*
 * These tests drive the client's HTTP service against a scripted server and check what reaches the
 * wire, in which order, and what the caller or the player gets back. A test scripts replies per
 * path, starts requests, and advances simulated frames until a task ends or a window opens.
 * Requests form one queue in which a login can move ahead, and failed attempts are repeated until
 * a window asks the player. A scripted reply serves one call, after which the path falls back to
 * its usual reply, so the number of replies decides how long an outage lasts.
 */
#include "net/engine/http/http_service.h"

#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "net/scripted_server.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
// Its only use here is to name the type, so a declaration is enough.
class PopUpWindowBehaviour;
}

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class HttpServiceTest : public ScriptedClientTest {
protected:
    HttpService& Http() { return Get<HttpService>(); }

    // The caller has to keep the returned task, because dropping it before the request is sent
    // withdraws the request.
    Task<Value> Send(std::string path) { return Http().SendRequestAsync<Value>({.Path = std::move(path)}); }

    void FailUntilTheWindowOpens() {
        StepUntil([this] { return !client->Windows.empty(); });
    }
};

TEST_F(HttpServiceTest, TheTokenGoesToTheGameServerOnly) {
    // Sent before a token exists, so this call shows the headers without authorization. The third
    // call shows that a foreign host gets the same plain headers even after the token is set.
    Await(Send("before"));
    Http().SetAuthToken("abc");
    Await(Http().SendRequestAsync<Value>(PrivateHttpRequest("DELETE", "syncer", "delete", Value::Map{{"UserId", 5}})));
    Await(Http().SendRequestAsync<Value>(GetFileHttpRequest("https://files.test/", "a.json")));

    const HttpHeaders plain{{"Content-Type", "application/json"}};
    EXPECT_EQ(server.Calls[0].Headers, plain);
    EXPECT_EQ(server.Calls[1].Headers.At("Authorization"), "Bearer abc");
    // Method and body are joined so that one comparison covers both.
    EXPECT_EQ(server.Calls[1].Method + server.Calls[1].Body, R"(DELETE{"UserId":5})");
    EXPECT_EQ(server.Calls[2].Headers, plain);
    EXPECT_THAT(server.Paths(), ElementsAre("before", "syncer/delete", "https://files.test/a.json"));
}

TEST_F(HttpServiceTest, MistakesReachTheCallerAndHoldNobodyUp) {
    server.Script("broken", ScriptedServer::Ok("{"));
    // A body on this request is refused before sending, so "get" does not appear among the paths.
    // The error surfaces only when the result is taken.
    Task<Value> withBody = Http().SendRequestAsync<Value>({.Path = "get", .Data = Value::Map()});
    Task<Value> broken = Send("broken"), withdrawn = Send("withdrawn");
    // Replacing the task destroys it while its request still waits, so the server is never asked
    // for "withdrawn".
    withdrawn = {};

    Await(Send("good"));
    EXPECT_THROW(withBody.TakeResult(), std::invalid_argument);
    EXPECT_THROW(broken.TakeResult(), std::runtime_error);
    EXPECT_THAT(server.Paths(), ElementsAre("broken", "good"));
}

TEST_F(HttpServiceTest, WhatAStrangerAnswersIsNoAnswer) {
    BootAndSettle();
    // Pages like these come from something between client and server. The client must retry even
    // on 200, 409 and 410 instead of taking the status at its word.
    for (const char* path : {"auth/login", "call"})
        for (const int status : {200, 302, 404, 408, 409, 410})
            server.Script(path, {status, {}, "<html>Welcome!</html>"});
    // Valid JSON is not enough for a login, because this reply carries no access token.
    server.Script("auth/login", ScriptedServer::Ok(R"({"message":"Welcome!"})"));
    // A 408 with foreign text is retried, unlike the bare 408 in the maintenance test, which opens
    // the maintenance window.
    server.Script("call", {408, {}, "stream timeout"});
    server.Script("call", ScriptedServer::Ok(""));
    Fire<ForceReauthenticationSignal>();
    Task<Value> call = Send("call");
    StepUntil([&] {
        // Opened windows stay in the list, so after the first one this presses retry in each later
        // frame too.
        if (!client->Windows.empty()) client->LastWindow<NoConnectionWindowParams>().OnRetry();
        return call.IsDone();
    });
    EXPECT_EQ(call.TakeResult(), Value(Value::Map()));
    // The scripts hold 7 login replies and 8 call replies. One usual reply ends each path, which
    // gives 8 + 9 = 17.
    EXPECT_EQ(server.Paths().size(), 17u);
    server.Script("push", {302});
    EXPECT_FALSE(Http().SendRequestImmediate({.Path = "push"}).IsSuccess());
}

TEST_F(HttpServiceTest, OnlyAWholeNumberInASuccessfulReplySetsTheClock) {
    const auto& times = Heard(&UpdateServerTimeSignal::Time);
    // This failure comes first, so the first request is retried and then reads "2". A clock set by
    // failed replies would have noted 1 as well.
    server.Script("time", {500, {{"x-time", "1"}}});
    // Only the first value counts: the others are a fraction, an empty text and a number too large
    // for 32 bits.
    for (const char* time : {"2", "2.5", "", "99999999999"}) {
        server.Script("time", {200, {{"x-time", time}}, "{}"});
        Await(Send("time"));
    }
    EXPECT_THAT(times, ElementsAre(2));
}

TEST_F(HttpServiceTest, ALoginOvertakesAllButTheRequestOnTheWire) {
    BootAndSettle();
    server.Script("auth/login", ScriptedServer::Ok(R"({"accessToken":"fresh"})"));
    server.IsHolding = true;
    // The first request is already on the wire and held there, while the second waits in the
    // queue.
    const Task<Value> first = Send("first"), second = Send("second");

    // The immediate send skips the queue and is noted in its own list, which is why the path lists
    // below lack it.
    Http().SendRequestImmediate({.Path = "immediate"});
    // Two signals before the login has begun lead to a single login.
    Fire<ForceReauthenticationSignal>();
    Fire<ForceReauthenticationSignal>();
    Step(5);
    EXPECT_THAT(server.Paths(), ElementsAre("first"));

    server.IsHolding = false;
    Await(Send("third"));
    EXPECT_THAT(server.Paths(), ElementsAre("first", "auth/login", "second", "third"));
    // The waiting request takes its token when it is sent, not when it is queued, so it carries
    // the one from the login that overtook it.
    EXPECT_EQ(server.Calls[2].Headers.At("Authorization"), "Bearer fresh");
}

TEST_F(HttpServiceTest, ARefusedTokenIsRenewedBeforeTheRetry) {
    BootAndSettle();
    for (const int status : {401, 403}) {
        server.Calls.clear();
        server.Script("call", {status});
        // The login fails twice, once by status and once by an unreadable body. The call must wait
        // for the third login instead of going out with the refused token.
        server.Script("auth/login", {status});
        server.Script("auth/login", ScriptedServer::Ok("<html>"));
        // The status is part of the token, so the second round cannot pass with the token of the
        // first.
        server.Script("auth/login", ScriptedServer::Ok(Format(R"({{"accessToken":"after{0}"}})", status)));

        Await(Send("call"));
        EXPECT_THAT(server.Paths(), ElementsAre("call", "auth/login", "auth/login", "auth/login", "call"));
        EXPECT_EQ(server.Calls.back().Headers.At("Authorization"), Format("Bearer after{0}", status));
    }
}

TEST_F(HttpServiceTest, ARefusalThatNoLoginCuresReachesThePlayerInTheEnd) {
    BootAndSettle();
    server.Usual.Set("call", {403});
    const Task<Value> call = Send("call");
    FailUntilTheWindowOpens();
    // Refusals count towards the same limit of six attempts as other failures, or logins and calls
    // would alternate forever.
    EXPECT_EQ(std::ranges::count(server.Paths(), "call"), 6);
}

TEST_F(HttpServiceTest, ATokenThatExpiredDuringAnOutageDoesNotBringTheWindowBack) {
    BootAndSettle();
    // Six failures use up the quiet attempts and open the window. The 401 then meets the first
    // attempt after the player's retry and must lead to a login, not to a second window.
    server.Script("call", {500}, 6);
    server.Script("call", {401});
    Task<Value> call = Send("call");
    FailUntilTheWindowOpens();
    client->LastWindow<NoConnectionWindowParams>().OnRetry();

    Await(std::move(call));
    EXPECT_EQ(client->Windows.size(), 1u);
}

TEST_F(HttpServiceTest, FiveFailuresInARowAreRetriedQuietlyAfterAboutASecond) {
    // The second round shows that a success resets the count: ten failures in all, yet no window.
    for (int round = 0; round < 2; ++round) {
        server.Calls.clear();
        server.Script("call", {500}, 5);
        const Task<Value> call = Send("call");
        for (std::size_t sent = 2; sent <= 6; ++sent) {
            const double before = loop.Time();
            StepUntil([&] { return server.Calls.size() == sent; });
            // The pause varies by up to 0.2 seconds, and three frames allow for sending and
            // noticing the call.
            EXPECT_NEAR(loop.Time() - before, 1, 0.2 + 3 * FrameSeconds);
        }
        StepUntil([&] { return call.IsDone(); });
    }
    EXPECT_THAT(client->Windows, IsEmpty());
}

TEST_F(HttpServiceTest, TheSixthFailureAsksThePlayerAndSaysWhy) {
    using enum NetVerificationResult;
    // Each case gives the reply to the call, the reply to the connectivity check, whether there is
    // a network, and the expected verdict and message. HTML is replaced by a general text, a body
    // that was cut off is not quoted, and a long one ends after 200 characters.
    const std::tuple<HttpReply, HttpReply, bool, NetVerificationResult, std::string> cases[] = {
        {{500, {}, "oops"}, {204}, true, OutOfService, "Status: 500 Error: oops"},
        {{502, {}, "<html>"}, {200}, true, UnidentifiedError, "Status: 502 Server error"},
        {{.Error = "refused"}, {.Error = "refused"}, true, NoInternet, "Status: 0 Error: refused"},
        {{200, {}, R"({"password":"secr)", "cut"}, {204}, true, OutOfService, "Status: 200 Error: cut"},
        {{500, {}, std::string(999, 'x')}, {204}, true, OutOfService, "Status: 500 Error: " + std::string(200, 'x')},
        {{200}, {204}, false, NoMedia, "Status: 0 Error: No network"},
    };
    for (const auto& [reply, check, hasNetwork, verdict, message] : cases) {
        Relaunch();
        server.Usual.Set("call", reply);
        server.Usual.Set("generate_204", check);
        server.HasNetwork = hasNetwork;

        const Task<Value> call = Send("call");
        Pass(30);

        // Connectivity checks are not counted in the calls. Without a network nothing is sent at
        // all.
        EXPECT_EQ(server.Calls.size(), hasNetwork ? 6u : 0u);
        ASSERT_THAT(client->WindowNames(), ElementsAre("NoConnectionWindow"));
        const auto& window = client->LastWindow<NoConnectionWindowParams>();
        EXPECT_EQ(std::tuple(window.VerificationResult, window.ErrorMsg), std::tuple(verdict, message));
    }
}

TEST_F(HttpServiceTest, OneWindowServesAllWaitingRequestsHoweverItGoes) {
    const std::function<void()> waysOut[] = {
        [this] { client->LastWindow<NoConnectionWindowParams>().OnRetry(); },
        [this] { Fire(WindowClosedSignal{{"NoConnectionWindow"}}); },
    };
    for (const auto& leave : waysOut) {
        client->Windows.clear();
        server.Usual.Set("call", {500});
        const Task<Value> calls[] = {Send("call"), Send("call"), Send("call")};
        Pass(10);
        // The server works again from here, but the requests stay put until this very window is
        // left. Closing another window must not release them.
        server.Usual.Remove("call");
        Fire(WindowClosedSignal{{"ShopWindow"}});
        Pass(10);
        EXPECT_TRUE(std::ranges::none_of(calls, &Task<Value>::IsDone));

        leave();
        Pass(2);
        EXPECT_TRUE(std::ranges::all_of(calls, &Task<Value>::IsDone));
        EXPECT_EQ(client->Windows.size(), 1u);
    }
}

TEST_F(HttpServiceTest, TheWindowGoesByItselfWhenTheDeviceIsBackOnline) {
    const auto& closed = Heard(&CloseWindowSignal::WindowName);
    server.HasNetwork = false;
    Task<Value> call = Send("call");
    FailUntilTheWindowOpens();
    Pass(10);
    EXPECT_THAT(closed, IsEmpty());

    server.HasNetwork = true;
    Await(std::move(call));
    EXPECT_THAT(closed, ElementsAre("NoConnectionWindow"));
}

TEST_F(HttpServiceTest, TheImmediateSendAsksTheDeviceAndNotAnOldVerdict) {
    server.HasNetwork = false;
    const Task<Value> failing = Send("call");
    // No frame passes between these sends, so the immediate one has to ask for the network state
    // at that moment.
    Http().SendRequestImmediate({.Path = "skipped"});
    server.HasNetwork = true;
    Http().SendRequestImmediate({.Path = "sent"});

    ASSERT_EQ(server.ImmediateCalls.size(), 1u);
    EXPECT_THAT(server.ImmediateCalls[0].Address, testing::EndsWith("sent"));
}

TEST_F(HttpServiceTest, TheServersOwnWordsEndTheGameAlsoThoseOfAnEarlierServer) {
    // The same statuses are retried when the body is foreign. Here the body confirms them, by a
    // flag or by the error text of an earlier server.
    const std::tuple<int, std::string, std::string> cases[] = {
        {409, R"({"isTaken":true})", "DeviceConflictWindow"},
        {410, R"({"isDeleted":true})", "FarewellWindow"},
        {409, R"({"error":"This town is played on another device"})", "DeviceConflictWindow"},
        {410, R"({"error":"This account was deleted"})", "FarewellWindow"},
    };
    for (const auto& [status, words, window] : cases) {
        Relaunch();
        BootAndSettle();
        server.Script("auth/login", {status, {}, words});
        Fire<ForceReauthenticationSignal>();
        StepUntil([&] { return !client->Windows.empty(); });
        EXPECT_THAT(client->WindowNames(), ElementsAre(window)) << words;
    }
}

TEST_F(HttpServiceTest, MaintenanceEndsThatRequestForGoodButNotTheQueue) {
    server.Script("call", {408});
    const Task<Value> call = Send("call");
    Await(Send("later"));
    Pass(10);

    // The task neither ends nor throws, so its caller never continues, while "later" still gets
    // through.
    EXPECT_FALSE(call.IsDone());
    EXPECT_THAT(server.Paths(), ElementsAre("call", "later"));
    EXPECT_THAT(client->WindowNames(), ElementsAre("ServerMaintenanceWindow"));
}

}  // namespace
}  // namespace Ombrel::Tuppet
