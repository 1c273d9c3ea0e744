#pragma once

#include <memory>

#include "kit/device/network/network_options.h"
#include "kit/device/network/web_socket.h"

namespace Ombrel::Kit {

/// The real web socket, for "ws" and "wss" addresses. It works on a thread of its own.
class BeastWebSocket : public IWebSocket {
public:
    explicit BeastWebSocket(NetworkOptions options = {});
    ~BeastWebSocket() override;

    void Open(const std::string& address, const HttpHeaders& headers) override;
    void Send(std::string text) override;
    void Close() override;

private:
    struct Worker;

    NetworkOptions _options;
    std::unique_ptr<Worker> _worker;
};

}  // namespace Ombrel::Kit
