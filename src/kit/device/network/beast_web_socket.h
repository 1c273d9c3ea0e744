#pragma once

#include <memory>

#include "kit/device/network/network_options.h"
#include "kit/device/network/web_socket.h"

namespace Ombrel::Kit {

class Mailbox;

/// The real web socket, for "ws" and "wss" addresses. It works on a thread of its own.
class BeastWebSocket : public IWebSocket {
public:
    /// Its events come through `inbox`; without one, through that of the frame loop.
    explicit BeastWebSocket(NetworkOptions options = {}, std::shared_ptr<Mailbox> inbox = nullptr);
    ~BeastWebSocket() override;

    void Open(const std::string& address, const HttpHeaders& headers) override;
    void Send(std::string text) override;
    void Close() override;

private:
    struct Worker;

    NetworkOptions _options;
    std::shared_ptr<Mailbox> _inbox;
    std::unique_ptr<Worker> _worker;
};

}  // namespace Ombrel::Kit
