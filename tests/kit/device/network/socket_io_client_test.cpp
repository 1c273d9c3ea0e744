/*
 * Feeds Socket.IO messages to a client through a fake web socket and notes what it announces, in
 * order. The fixture connects at once, so a test begins with an open attempt that it can accept,
 * refuse or lose. Time moves only when a test steps it, which makes the pauses exact.
 */
#include "kit/device/network/socket_io_client.h"

#include "kit/base/records/json.h"
#include "support/fake_web_socket.h"
#include "support/kit_test.h"

namespace Ombrel::Kit {
namespace {

using testing::ElementsAre;

class SocketIoClientTest : public KitTest {
protected:
    SocketIoClientTest() {
        client.Disconnected.On([this] { news.push_back("disconnected"); }).Detach();
        client.Failed.On([this] { news.push_back("failed"); }).Detach();
        client.Received.On([this](auto& name, auto& value) { news.push_back(name + " " + ToJson(value)); }).Detach();
        client.Connect();
    }

    FakeWebSocket socket;
    SocketIoClient client{socket, "ws://server", [] { return HttpHeaders(); }};
    std::vector<std::string> news;
};

TEST_F(SocketIoClientTest, DeliversEventsAndOutlivesNonsense) {
    socket.Accept();
    for (const char* text :
         {R"(42["A",18,19])", R"(427["B"])", R"(42/chat,["C"])", R"(43["D"])", "42[1]", "42[", "x", ""})
        socket.Received.Fire(text);

    // Just the first value of an event is passed on, and an event without one gives null. The
    // message for another namespace and the acknowledgement are skipped in silence, and the last
    // four texts count as failures.
    EXPECT_THAT(news, ElementsAre("A 18", "B null", "failed", "failed", "failed", "failed"));
    EXPECT_TRUE(client.IsConnected());
}

TEST_F(SocketIoClientTest, AServerThatStopsPingingIsLost) {
    socket.Accept();
    Step(1, 44);
    // This is a ping, answered with the pong 3. It starts the waiting anew, so 88 in all is
    // survived, but 46 after the last ping is not.
    socket.Received.Fire("2");
    Step(1, 44);
    EXPECT_THAT(socket.Sent, ElementsAre("3"));
    EXPECT_TRUE(client.IsConnected());

    Step(1, 2);
    EXPECT_THAT(news, ElementsAre("disconnected"));
    EXPECT_FALSE(socket.IsOpen);
}

TEST_F(SocketIoClientTest, FailedAttemptsAreRepeatedWithGrowingPauses) {
    // The pause doubles from 0.5 and stops growing at 5. The checks just before and at its end pin
    // it down.
    for (const double pause : {0.5, 1.0, 2.0, 4.0, 5.0, 5.0}) {
        socket.Lost.Fire("refused");
        Step(1, pause - 0.1);
        EXPECT_FALSE(socket.IsOpen) << pause;
        Step(1, 0.1);
        EXPECT_TRUE(socket.IsOpen) << pause;
    }
    EXPECT_THAT(news, testing::Each("failed"));
}

TEST_F(SocketIoClientTest, BeingSentAwayAfterTheGreetingIsADisconnectionButARefusalIsNot) {
    socket.Received.Fire("0{}");
    socket.Received.Fire(R"(44{"message":"no"})");
    Pass(1);
    socket.Received.Fire("0{}");
    socket.Lost.Fire("closed");
    Pass(30);

    EXPECT_THAT(news, ElementsAre("failed", "disconnected"));
    // After the refusal the client tried once more. After the disconnection it made no further
    // attempt.
    EXPECT_EQ(socket.Handshakes.size(), 2u);
}

}  // namespace
}  // namespace Ombrel::Kit
