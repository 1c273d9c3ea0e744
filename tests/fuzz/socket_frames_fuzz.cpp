// Each line of the input is one message from a server. None may crash the client, and what can be read can be
// written and read again.

#include "kit/base/tasks/frame_loop.h"
#include "kit/device/network/socket_io_client.h"
#include "kit/device/network/socket_io_packet.h"
#include "support/fake_web_socket.h"

using namespace Ombrel::Kit;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* bytes, std::size_t size) {
    FrameLoop loop;
    FakeWebSocket socket;
    SocketIoClient client(socket, "ws://server", [] { return HttpHeaders(); });
    client.Connect();
    if (size % 2 == 0) socket.Accept();

    for (const std::string& message : Split({reinterpret_cast<const char*>(bytes), size}, '\n')) {
        socket.Received.Fire(message);
        loop.Step(1);

        const Result<SocketIoPacket> packet = SocketIoPacket::Parse(message);
        if (!packet) continue;
        const SocketIoPacket again = SocketIoPacket::Parse(packet->ToText()).value();
        if (again.Type != packet->Type || again.Name != packet->Name) std::abort();
    }
    return 0;
}
