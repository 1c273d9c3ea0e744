/*
 * Speaks to a real LocalServer over plain TCP, where a proper client library would hide what
 * matters: refused frames, dropped connections, crowded limits and log lines. A test starts its
 * own server, sends hand-written HTTP and reads the twelve bytes of the status, or nothing when
 * the server has hung up. The socket tests upgrade such a connection and write frames, mostly
 * without reading the replies. Others check how a start fails and which addresses are shown to
 * players.
 */
#include "server/local_server.h"

#include <arpa/inet.h>
#include <unistd.h>

#include <thread>

#include "kit/base/clock.h"
#include "kit/base/records/json.h"
#include "kit/base/text.h"
#include "server/own_addresses.h"
#include "support/log_capture.h"
#include "support/temporary_folder.h"

namespace Ombrel::Server {
namespace {

// Owns its socket and closes it at the end of its life. It can be neither copied nor moved, so
// tests with many clients keep them in a deque, which builds them in place.
class RawClient {
public:
    /// The whole of 127.0.0.0/8 is this machine, so guests can come from several addresses.
    explicit RawClient(std::uint16_t port, int host = 1) {
        const sockaddr_in own{AF_INET, 0, {htonl(INADDR_LOOPBACK - 1 + host)}, {}};
        EXPECT_EQ(bind(_socket, reinterpret_cast<const sockaddr*>(&own), sizeof own), 0);
        const sockaddr_in address{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}, {}};
        EXPECT_EQ(connect(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
    }
    RawClient(const RawClient&) = delete;
    ~RawClient() { close(_socket); }

    bool Send(std::string_view bytes) {
        // Without MSG_NOSIGNAL, writing to a connection that the server has closed would kill the
        // test process with SIGPIPE instead of returning false.
        return send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL) == std::ssize(bytes);
    }

    /// Shorter when the server hangs up.
    std::string Receive(std::size_t size) {
        std::string bytes(size, '\0');
        // Waits for all of `size` or the end of the connection, and counts an error as nothing
        // received. There is no time limit, so asking an open connection for more than the server
        // sends would hang.
        bytes.resize(std::max<ssize_t>(0, recv(_socket, bytes.data(), size, MSG_WAITALL)));
        return bytes;
    }

    void Post(std::string_view path, const std::string& body, std::string_view token = "") {
        Send(Format("POST {0} HTTP/1.1\r\nHost: here\r\nAuthorization: {1}\r\n", path, token) +
             Format("Content-Length: {0}\r\n\r\n", body.size()) + body);
    }

    std::string StatusOfPost(std::string_view path, const std::string& body, std::string_view token = "") {
        Post(path, body, token);
        return Receive(12);
    }

    /// The rest of the answer whose status was read last.
    Value Body() {
        // Reads single bytes so that nothing of a following answer is lost. The closing brace of
        // an inner object does not end it, since the text from the first brace on has to parse. If
        // the server hangs up, at(0) throws instead of looping for ever.
        std::string text;
        while (!text.ends_with('}') || !ParseJson(text.substr(text.find('{')))) text += Receive(1).at(0);
        return ParseJson(text.substr(text.find('{'))).value();
    }

    /// The token of a new account.
    std::string Join() {
        StatusOfPost("/user/register", "{}");
        // The answer to the registration is sent back unchanged as the login. Reading it also
        // clears the connection for the next status.
        StatusOfPost("/auth/login", ToJson(Body()));
        return Body()["accessToken"].AsText();
    }

private:
    int _socket = socket(AF_INET, SOCK_STREAM, 0);
};

/// A client of the socket channel that only ever sends.
class DeafClient : public RawClient {
public:
    explicit DeafClient(std::uint16_t port, std::string_view token = "") : RawClient(port) {
        Send(
            "GET /socket.io/?EIO=4&transport=websocket HTTP/1.1\r\nHost: here\r\nConnection: Upgrade\r\n"
            "Upgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n" +
            Format("Authorization: {0}\r\n\r\n", token));
        // Waits until the server has answered the upgrade, so that no frame comes before it. The
        // rest of the answer stays unread and leads whatever is received later.
        EXPECT_EQ(Receive(1), "H");
    }

    /// Of less than 64 KB. Tells whether the connection took it.
    bool SendFrame(const std::string& text) {
        const auto size = static_cast<std::uint16_t>(text.size());
        // The high bit says that the frame is masked, as those of a client must be. Up to 125 the
        // length fits this byte; beyond, 126 announces two more, the higher first: 4009 becomes
        // 0x0F 0xA9.
        const std::string length =
            size < 126 ? std::string{char(0x80 | size)} : std::string{char(0x80 | 126), char(size >> 8), char(size)};
        const std::string mask(4, '\0');
        return Send('\x81' + length + mask + text);
    }
};

TEST(ServerSocket, DropsAClientThatAsksAndNeverListens) {
    const TemporaryFolder folder;
    const auto server = LocalServer::Start({.DatabaseFile = folder / "server.db"}).value();
    DeafClient client(server->Port());
    ASSERT_TRUE(client.SendFrame("40"));

    const std::string request = "42[\"" + std::string(4000, 'x') + "\",{}]";
    // At 4009 bytes each, this is about 60 MB, which the server must not take from a client that
    // reads nothing. The lower bound of 10 rules out that it refuses the frames themselves.
    constexpr int MostRequests = 15'000;
    int sent = 0;
    while (sent < MostRequests && client.SendFrame(request)) ++sent;
    EXPECT_GT(sent, 10);
    EXPECT_LT(sent, MostRequests);
}

TEST(ServerSocket, HangsUpOnALargeFrameOfAStranger) {
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    DeafClient client(server->Port());
    client.SendFrame("40");
    client.SendFrame("42[\"" + std::string(5000, 'x') + "\",{}]");

    // Receive returns fewer bytes than it asked for only when the connection has ended.
    EXPECT_LT(client.Receive(1000).size(), 1000);
}

TEST(ServerDoor, KeepsOnlySmallBodiesOfStrangersButAnswersAll) {
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    // Spaces after the JSON leave it valid, so size alone tells the two registrations apart.
    const auto registration = [](std::size_t padding) { return R"({"deviceId":"a"})" + std::string(padding, ' '); };

    EXPECT_EQ(RawClient(server->Port()).StatusOfPost("/user/register", registration(100)), "HTTP/1.1 200");
    EXPECT_EQ(RawClient(server->Port()).StatusOfPost("/user/register", registration(100'000)), "HTTP/1.1 400");
    EXPECT_EQ(RawClient(server->Port()).StatusOfPost("/syncer/push", registration(100'000)), "HTTP/1.1 401");
}

TEST(ServerDoor, SilentCallersMakeRoomForNewOnes) {
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:", .Limits = {.Connections = 20}}).value();
    // Connects before all others and from another address. It has to survive, so the server cannot
    // simply drop the oldest connection.
    RawClient neighbour(server->Port(), 2);
    std::deque<RawClient> silent;
    for (int count = 0; count < 30; ++count) silent.emplace_back(server->Port());

    EXPECT_EQ(RawClient(server->Port()).StatusOfPost("/auth/login", "{}"), "HTTP/1.1 401");
    EXPECT_EQ(silent.front().StatusOfPost("/auth/login", "{}"), "");
    EXPECT_EQ(neighbour.StatusOfPost("/auth/login", "{}"), "HTTP/1.1 401");
}

TEST(ServerDoor, TellsGuestsApartBehindAProxy) {
    const auto server =
        LocalServer::Start(
            {.DatabaseFile = ":memory:", .Limits = {.NewAccounts = 1}, .AddressHeader = "X-Forwarded-For"})
            .value();
    const auto statusFor = [&](std::string_view forwarded) {
        RawClient client(server->Port());
        client.Send(Format("POST /user/register HTTP/1.1\r\nHost: here\r\nX-Forwarded-For: {0}\r\n", forwarded));
        client.Send("Content-Length: 2\r\n\r\n{}");
        return client.Receive(12);
    };
    EXPECT_EQ(statusFor("10.0.0.1"), "HTTP/1.1 200");
    EXPECT_EQ(statusFor("10.0.0.2"), "HTTP/1.1 200");
    // The last entry decides, and its one account was used up by the first call.
    EXPECT_EQ(statusFor("10.0.0.3, 10.0.0.1"), "HTTP/1.1 429");  // the guest wrote the first
    EXPECT_EQ(statusFor("2001:db8::1"), "HTTP/1.1 200");
    EXPECT_EQ(statusFor("2001:db8::2"), "HTTP/1.1 429");  // one household
}

TEST(ServerLog, GrowsByALineForACallWhateverItsAddress) {
    const LogCapture log;
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    RawClient stranger(server->Port());
    stranger.StatusOfPost("/" + std::string(4000, 'x'), "");
    EXPECT_THAT(log.All(), testing::HasSubstr("server: POST /xxx"));
    EXPECT_LT(log.All().size(), 200);
}

// An upgrade that a proxy leaves out is missed only by the games, for which it looks like a lost connection.
TEST(ServerLog, TellsOfAProxyThatPassesNoSocketsOn) {
    LogCapture log;
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    RawClient game(server->Port());
    // The address asks for a web socket, but Connection says close, as after a proxy that drops
    // the upgrade.
    game.Send("GET /socket.io/?EIO=4&transport=websocket HTTP/1.1\r\nHost: here\r\nConnection: close\r\n\r\n");
    EXPECT_EQ(game.Receive(12), "HTTP/1.1 404");
    EXPECT_THAT(log.Problems(), testing::HasSubstr("proxy does not pass web sockets on"));

    log.Clear();
    const DeafClient direct(server->Port());
    EXPECT_EQ(log.Problems(), "");
}

TEST(ServerDoor, OnePlayerCannotHoldAllConnections) {
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    RawClient stranger(server->Port());
    const std::string token = stranger.Join();

    std::deque<RawClient> players;
    for (int count = 0; count < 40; ++count) {
        ASSERT_EQ(players.emplace_back(server->Port()).StatusOfPost("/syncer/pull", "{}", token), "HTTP/1.1 200");
        players.back().Body();
    }

    // The player's own oldest connection gave way, while the stranger's, older still, goes on
    // being served.
    EXPECT_EQ(players.front().StatusOfPost("/syncer/pull", "{}", token), "");
    EXPECT_EQ(stranger.StatusOfPost("/auth/login", "{}"), "HTTP/1.1 401");
}

/// Keeps the server busy for a while when it next asks for the time.
class TiringClock : public SystemClock {
public:
    DateTime UtcNow() const override {
        // Takes the pause and sets it to zero in one step, so that one call sleeps and the later
        // ones do not, whichever thread asks.
        std::this_thread::sleep_for(Pause.exchange(0ms));
        return SystemClock::UtcNow();
    }

    mutable std::atomic<std::chrono::milliseconds> Pause{0ms};
};

/// Whether the server serves the first of two large requests, for which it has no room at once. It lets both wait,
/// since their player has kept it busy for `work`.
bool ServesWhomItHungUpOn(std::chrono::milliseconds work) {
    const TiringClock clock;
    const auto server =
        LocalServer::Start(
            {.DatabaseFile = ":memory:", .Limits = {.WaitingMegabytes = 5}, .WorkInterval = {}, .Time = &clock})
            .value();
    RawClient player(server->Port());
    const std::string token = player.Join();
    // Set just before the pull, so that the pull is the work for which the player then has to
    // wait.
    clock.Pause = work;
    player.StatusOfPost("/syncer/pull", "{}", token);
    player.Body();

    // Three megabytes each: one fits into the five that may wait, two do not.
    const std::string note = std::string(3 << 20, 'x');
    RawClient first(server->Port()), second(server->Port());
    first.Post("/syncer/push", R"({"first":{"Note":")" + note + "\"}}", token);
    std::this_thread::sleep_for(work / 10);  // the server reads it, and lets it wait
    second.StatusOfPost("/syncer/push", R"({"other":{"Note":")" + note + "\"}}", token);
    player.StatusOfPost("/syncer/restore", R"({"name":"first"})", token);
    // An answer to the first, or its note in the store, would mean that it was served.
    return first.Receive(12) != "" || !player.Body().AsMap().empty();
}

// What has come in from there would fill the memory until its turn.
TEST(ServerDoor, WhoIsHungUpOnBeforeItsTurnIsNotServed) {
    // A busy machine may need longer to send both than the server lets them wait.
    auto work = 2s;
    while (ServesWhomItHungUpOn(work) && work < 30s) work *= 2;
    // The work doubles from 2 s and gets past 30 s only when the tries at 2, 4, 8 and 16 s all
    // served the request.
    EXPECT_LT(work, 30s);
}

TEST(ServerDoor, WhoMakesOthersReadMuchHasToWait) {
    // On a busy machine the wait is long, and these two answer no ping.
    const auto server = LocalServer::Start({.DatabaseFile = ":memory:", .PingInterval = 1h}).value();
    // Ben registers first and so gets id 1, which Eve's request names below.
    const std::string bens = RawClient(server->Port()).Join(), eves = RawClient(server->Port()).Join();
    DeafClient ben(server->Port(), bens), eve(server->Port(), eves);
    ben.SendFrame("40");
    eve.SendFrame("40");
    eve.SendFrame(R"(42["Friends/SendRequest",{"ReqId":1,"Data":{"FriendId":1}}])");

    const auto start = std::chrono::steady_clock::now();
    for (int count = 0; count < 1000; ++count)
        eve.SendFrame(R"(42["Broadcast/NotifyFriends",{"ReqId":2,"Data":{"Level":5}}])");
    // Frames of one connection are answered in order, so the name Done in a reply shows that the
    // thousand before it have been dealt with.
    eve.SendFrame(R"(42["Done",{}])");
    for (std::string heard; !heard.ends_with("Done");) heard += eve.Receive(1).at(0);
    EXPECT_GT(std::chrono::steady_clock::now() - start, 900ms);
}

TEST(ServerStart, NamesADamagedDatabase) {
    const TemporaryFolder folder;
    ASSERT_TRUE(Files().Write(folder / "towns.sqlite", std::string(5000, 'x')));
    EXPECT_THAT(LocalServer::Start({.DatabaseFile = folder / "towns.sqlite"}).error(),
                testing::HasSubstr("towns.sqlite"));
}

TEST(ServerStart, NamesThePortThatIsInUse) {
    const auto first = LocalServer::Start({.DatabaseFile = ":memory:"}).value();
    EXPECT_EQ(LocalServer::Start({.DatabaseFile = ":memory:", .Port = first->Port()}).error(),
              Format("The server cannot listen at 127.0.0.1, port {0}: Address already in use", first->Port()));
}

// The check runs as somebody whom the rights bind, which they do not bind root.
TEST(ServerStart, NamesAReadOnlyFileAndLeavesNothingBeside) {
    constexpr ::uid_t Nobody = 65534;
    constexpr auto ReadOnly = std::filesystem::perms::owner_read | std::filesystem::perms::others_read;
    const TemporaryFolder folder;
    const Path file = folder / "towns.sqlite";
    // Others may enter and write here, so that the file's own rights are what stops the server,
    // and a leftover beside it would be possible.
    std::filesystem::permissions(folder.Root(), std::filesystem::perms::all);
    ASSERT_TRUE(LocalServer::Start({.DatabaseFile = file}));
    std::filesystem::permissions(file, ReadOnly);

    const ::uid_t self = ::geteuid();
    // Changes the effective user alone, so that the next call can change back. No assertion stands
    // between the two that could return early and leave the whole process as Nobody.
    ASSERT_EQ(::seteuid(self == 0 ? Nobody : self), 0);
    const auto started = LocalServer::Start({.DatabaseFile = file});
    ASSERT_EQ(::seteuid(self), 0);

    ASSERT_FALSE(started);
    EXPECT_THAT(started.error(), testing::HasSubstr(file.string() + ", which is read-only"));
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.Root()), {}), 1);
}

TEST(OwnAddresses, AreThoseAtWhichGamesCanPlay) {
    EXPECT_EQ(UrlsOf("127.0.0.1", 80), std::vector<std::string>{"http://127.0.0.1:80/"});
    EXPECT_EQ(UrlsOf("::1", 80), std::vector<std::string>{"http://[::1]:80/"});
    for (const char* everywhere : {"0.0.0.0", "::"}) {
        // An empty list would pass the loop below unnoticed, so it is ruled out first.
        EXPECT_FALSE(UrlsOf(everywhere, 80).empty());
        for (const std::string& url : UrlsOf(everywhere, 80)) EXPECT_FALSE(url.contains(everywhere)) << url;
    }
}

}  // namespace
}  // namespace Ombrel::Server
