#pragma once

#include "kit/device/network/web_socket.h"

namespace Ombrel::Kit {

/// A web socket whose server the test plays, by firing its events.
class FakeWebSocket : public IWebSocket {
public:
    void Open(const std::string& address, const HttpHeaders& headers) override {
        Handshakes.push_back(headers);
        IsOpen = true;
    }
    void Send(std::string text) override { Sent.push_back(std::move(text)); }
    void Close() override { IsOpen = false; }

    /// Plays the server's half of the Socket.IO handshake, and forgets what was sent before its last step.
    void Accept() {
        Received.Fire(R"(0{"sid":"a1","pingInterval":25000,"pingTimeout":20000})");
        Sent.clear();
        Received.Fire(R"(40{"sid":"b2"})");
    }

    std::vector<HttpHeaders> Handshakes;
    std::vector<std::string> Sent;
    bool IsOpen = false;
};

}  // namespace Ombrel::Kit
