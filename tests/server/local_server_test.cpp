#include "server/local_server.h"

#include <arpa/inet.h>
#include <unistd.h>

#include "support/temporary_folder.h"

namespace Ombrel::Server {
namespace {

/// A client of the socket channel that only ever sends.
class DeafClient {
public:
    explicit DeafClient(std::uint16_t port) {
        const sockaddr_in address{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}, {}};
        EXPECT_EQ(connect(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
        Send(
            "GET /socket.io/?EIO=4&transport=websocket HTTP/1.1\r\nHost: here\r\nConnection: Upgrade\r\n"
            "Upgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n\r\n");
        char firstOfTheAnswer = 0;
        EXPECT_EQ(recv(_socket, &firstOfTheAnswer, 1, 0), 1);
    }
    ~DeafClient() { close(_socket); }

    /// Of less than 64 KB. Tells whether the connection took it.
    bool SendFrame(const std::string& text) {
        const auto size = static_cast<std::uint16_t>(text.size());
        const std::string length =
            size < 126 ? std::string{char(0x80 | size)} : std::string{char(0x80 | 126), char(size >> 8), char(size)};
        const std::string mask(4, '\0');
        return Send('\x81' + length + mask + text);
    }

private:
    bool Send(std::string_view bytes) {
        return send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL) == std::ssize(bytes);
    }

    int _socket = socket(AF_INET, SOCK_STREAM, 0);
};

TEST(ServerSocket, DropsAClientThatAsksAndNeverListens) {
    const TemporaryFolder folder;
    const auto server = LocalServer::Start({.DatabaseFile = folder / "server.db"}).value();
    DeafClient client(server->Port());
    ASSERT_TRUE(client.SendFrame("40"));

    const std::string request = "42[\"" + std::string(60'000, 'x') + "\",{}]";
    constexpr int MostRequests = 1000;
    int sent = 0;
    while (sent < MostRequests && client.SendFrame(request)) ++sent;
    EXPECT_GT(sent, 10);
    EXPECT_LT(sent, MostRequests);
}

}  // namespace
}  // namespace Ombrel::Server
