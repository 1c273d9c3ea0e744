/*
 * These tests check how the socket service pairs requests with answers, passes pushed events on
 * and restores a lost channel. The first fixture plays the socket by hand: a test asks, reads the
 * sent text, and fires the answer that the service matches by its request id. The second connects
 * to a real reference server in real time, with only the logins scripted. In both, a new
 * connection follows a login, so the HTTP script decides which token the next handshake carries.
 */
#include "net/engine/socket/socket_service.h"

#include "core/engine/signals/application_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/game/game_config.h"
#include "net/scripted_server.h"
#include "support/real_time.h"
#include "support/reference_server.h"
#include "ui/windows/engine/message_window_params.h"

namespace Ombrel::Tuppet {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class SocketServiceTest : public ScriptedClientTest {
protected:
    SocketService& Channel() { return Get<SocketService>(); }

    /// Notes the answer as "name:error:result".
    void Ask(const std::string& name, bool showErrorWindow = false) {
        // Takes any answer type, and its notes follow the order of the answers, not that of the
        // requests.
        const auto note = [this, name](auto& answer) {
            answers.push_back(Format("{0}:{1}:{2}", name, answer.Error, answer.Result));
        };
        Channel().SendRequest<int>(name, Value::Map{{"Id", 18}}, note, showErrorWindow);
    }

    void Answer(const std::string& name, int id, int error = 0) {
        // The result is 7 even with an error, so a noted 0 shows that the service ignored it.
        socket.Received.Fire(
            Format(R"(42["{0}",{{"ReqId":{1},"Error":{2},"ErrorMessage":null,"Result":7}}])", name, id, error));
    }

    static std::string Request(const std::string& name, int id) {
        return Format(R"(42["{0}",{{"EventName":"{0}","ReqId":{1},"Data":{{"Id":18}}}}])", name, id);
    }

    // The fake socket opens on the client's initiative, but counts as connected only once the test
    // accepts it.
    void AcceptTheNextAttempt() {
        StepUntil([this] { return socket.IsOpen; });
        socket.Accept();
    }

    std::vector<std::string> answers;
};

TEST_F(SocketServiceTest, RequestsOfOneNameTakeTurnsAndOthersDoNot) {
    BootAndSettle();
    for (const char* name : {"A", "A", "B"}) Ask(name);
    // The second "A" waits for the first. Ids are given on sending, so it later gets 3, after "B"
    // took 2.
    EXPECT_THAT(socket.Sent, ElementsAre(Request("A", 1), Request("B", 2)));

    // Neither id belongs to a waiting request, so these answers must not end the "A" on the wire.
    Answer("A", 0);
    Answer("A", 9);
    Answer("B", 2, 400);
    Answer("A", 1);
    EXPECT_THAT(answers, ElementsAre("B:400:0", "A:0:7"));
    EXPECT_EQ(socket.Sent.back(), Request("A", 3));
    EXPECT_THAT(log.Problems(), HasSubstr("Callback not found id: 9, result: 7"));
}

TEST_F(SocketServiceTest, WhatCannotBeReadIsAnErrorOrIsDropped) {
    BootAndSettle();
    std::vector<int> pushed;
    const Subscription listening = Channel().On<int>("Pushed", [&](int userId) { pushed.push_back(userId); });
    // Only 5 is a whole number. The other two must not reach the handler as 0.
    for (const char* data : {R"("x")", "null", "5"}) socket.Received.Fire(Format(R"(42["Pushed",{0}])", data));
    Ask("A");
    Ask("B");
    // One answer has an unreadable result, the other an unreadable error. Both senders are told -3
    // instead of waiting on.
    socket.Received.Fire(R"(42["A",{"ReqId":1,"Error":0,"Result":"x"}])");
    socket.Received.Fire(R"(42["B",{"ReqId":2,"Error":"no","Result":7}])");

    EXPECT_THAT(pushed, ElementsAre(5));
    EXPECT_THAT(answers, ElementsAre("A:-3:0", "B:-3:0"));
    log.Clear();
}

TEST_F(SocketServiceTest, NeitherSilenceNorAFailingSenderHoldsUpTheNextRequest) {
    BootAndSettle();
    // The handler throws when its answer comes, and the next "A" must still be sent.
    Channel().SendRequest<int>("A", {}, [](auto&) { throw std::runtime_error("oops"); }, false);
    Ask("A");
    Ask("A");
    Answer("A", 1);
    // One frame of 30 seconds exceeds the time limit, so the second request ends with -2 and the
    // third goes out.
    Step(1, 30);

    EXPECT_THAT(answers, ElementsAre("A:-2:0"));
    EXPECT_EQ(socket.Sent.back(), Request("A", 3));
}

TEST_F(SocketServiceTest, ARequestWhileTheChannelIsDownIsRefusedToItsSender) {
    // Booted without accepting the socket, so the channel is still down.
    Boot();
    Ask("Quiet");
    EXPECT_THAT(client->Windows, IsEmpty());
    Ask("Loud", true);
    socket.Accept();

    EXPECT_THAT(answers, ElementsAre("Quiet:-1:0", "Loud:-1:0"));
    // Refused requests are not kept for later, or they would go out now although their senders
    // were already told -1.
    EXPECT_THAT(socket.Sent, IsEmpty());
    const auto& closed = Heard(&CloseWindowSignal::WindowName);
    const auto& window = client->LastWindow<MessageWindowParams>();
    const Value texts = ParseJson(files.Read(ContentFolder() / "gamedata/locale/en.json").value()).value();
    // The window names its texts by key, and a key missing from the language file would show no
    // text.
    for (const auto& key : {window.TitleKey, window.MessageKey, window.GreenButtonTextKey})
        EXPECT_TRUE(texts[key].IsText()) << key;
    window.OnGreenButtonClick();
    EXPECT_THAT(closed, ElementsAre("MessageWindow"));
}

TEST_F(SocketServiceTest, ARejectedTokenIsRenewedAndThePendingRequestsAreHeardAgain) {
    BootAndSettle();
    std::vector<bool> statuses;
    const Subscription listening = Channel().OnStatusChanged.On([&](bool status) { statuses.push_back(status); });
    server.Script("auth/login", ScriptedServer::Ok(R"({"accessToken":"fresh"})"));
    Ask("A");
    Ask("B");
    Answer("A", 1, 403);
    AcceptTheNextAttempt();
    // The answer arrives on the new connection under the old id. Nothing was sent a second time,
    // so pending requests have to survive the reconnection.
    Answer("A", 1);

    EXPECT_THAT(socket.Sent, ElementsAre(Request("A", 1), Request("B", 2)));
    EXPECT_THAT(answers, ElementsAre("A:0:7"));
    EXPECT_THAT(statuses, ElementsAre(false, true));
    // The token changes but the session id stays the same, which ties the new connection to the
    // old one.
    EXPECT_EQ(socket.Handshakes.at(1),
              (HttpHeaders{{"authorization", "fresh"}, {"session-id", socket.Handshakes[0].At("session-id")}}));
}

TEST_F(SocketServiceTest, AReconnectionThatThrowsIsTriedAgainButNoneBeginsWhileQuitting) {
    BootAndSettle();
    // Makes the first attempt fail inside the signal. The subscription is dropped before the next
    // attempt, which then succeeds.
    Subscription failing = client->Signals.On<ForceReauthenticationSignal>([] { throw std::runtime_error("oops"); });
    socket.Lost.Fire("cut");
    failing.Reset();
    AcceptTheNextAttempt();
    EXPECT_TRUE(Channel().Connected());

    Fire<OnApplicationQuitSignal>();
    socket.Lost.Fire("cut");
    // Long enough for another attempt, which must not come after the quit signal.
    Pass(10);
    EXPECT_FALSE(socket.IsOpen);
}

/// The real web socket against the reference server; logins are still scripted.
class SocketServiceReferenceTest : public ScriptedClientTest {
protected:
    /// No longer than a frame really takes: on a busy machine the client's time limits must not run ahead of the
    /// server.
    static constexpr double TrueFrameSeconds = 0.001;

    void Connect() {
        // Built without the usual relaunch, because that would bind the fake socket. The scripted
        // HTTP server stays, so the login gives known tokens.
        client.reset();
        client.emplace(folder.Root(), ScriptedServer::Url, [this](Container& bindings) {
            bindings.BindInstance(server).As<IHttpClient>();
            bindings
                .Bind<GameConfig>(GameSettings{.BackendUrl = ScriptedServer::Url, .SocketUrl = reference.Address("ws")})
                .As<IMainConfig, IAnalyticsConfig>();
        });
        client->Start();
        RunUntil([this] { return Get<SocketService>().Connected(); }, TrueFrameSeconds);
    }

    Value Ask(std::string name, Value data = {}) {
        // Filled by reference from the handler, so this must not return before the answer is
        // there.
        std::optional<RawResponseData> answer;
        Get<SocketService>().SendRequest<Value>(
            std::move(name), std::move(data), [&](auto& given) { answer = given; }, false);
        RunUntil([&] { return answer.has_value(); }, TrueFrameSeconds);
        EXPECT_EQ(answer.value().Error, 0);
        return answer->Result;
    }

    ReferenceServer reference;
};

TEST_F(SocketServiceReferenceTest, ConnectsWithBothHeadersAsksAndIsPushedTo) {
    Connect();
    const Value headers = Ask("Headers");
    EXPECT_EQ(headers["authorization"].AsText(), "token");
    EXPECT_EQ(headers["session"].AsText().size(), 36u);

    // Covers text beyond ASCII, escaped quotes and line breaks, and a message of more than 200,000
    // characters.
    const Value data = Value::Map{{"Name", "Жора \"🌽\"\n"}, {"Long", std::string(200'000, 'x')}};
    EXPECT_TRUE(Ask("Echo", data) == data);
    EXPECT_EQ(Ask("AfterThreePings").AsInteger(), 3);

    std::vector<int> pushed;
    const Subscription listening = Get<SocketService>().On<int>("Pushed", [&](int id) { pushed.push_back(id); });
    Ask("PushToMe", 18);
    Get<SocketService>().Off("Pushed");
    // Answered like the first, but its push finds no handler, so 19 is not noted.
    Ask("PushToMe", 19);
    EXPECT_THAT(pushed, ElementsAre(18));
}

TEST_F(SocketServiceReferenceTest, ComesBackWithItsRequestAfterEveryKindOfLoss) {
    // Serves the first login only. Later logins get the usual "token".
    server.Script("auth/login", ScriptedServer::Ok(R"({"accessToken":"expired"})"));
    Connect();
    const Value session = Ask("Headers")["session"];

    EXPECT_EQ(Ask("Echo", 5).AsInteger(), 5);
    EXPECT_EQ(Ask("Cut").AsInteger(), 3);
    EXPECT_EQ(Ask("Dismiss").AsInteger(), 4);

    EXPECT_TRUE(Ask("Headers")["session"] == session);
    // The login of the start and three renewals. More would mean that one loss led to several
    // logins.
    EXPECT_EQ(std::ranges::count(server.Paths(), "auth/login"), 4);
}

}  // namespace
}  // namespace Ombrel::Tuppet
