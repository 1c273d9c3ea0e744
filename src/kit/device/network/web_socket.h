#pragma once

#include <string>

#include "kit/base/wiring/event.h"
#include "kit/device/network/http_headers.h"

namespace Ombrel::Kit {

/// One web socket for text messages, which can be opened again and again. Its events come on the main thread, never
/// inside one of these calls.
class IWebSocket {
public:
    virtual ~IWebSocket() = default;

    /// Closes the connection before, if there is one. `headers` go with the handshake.
    virtual void Open(const std::string& address, const HttpHeaders& headers) = 0;

    /// Messages go out in order, once the connection stands. Without a connection they are dropped.
    virtual void Send(std::string text) = 0;

    /// Sends what is left, then closes. No event of this connection follows.
    virtual void Close() = 0;

    Event<const std::string&> Received;

    /// The connection could not be made, or is over; with the reason.
    Event<const std::string&> Lost;
};

}  // namespace Ombrel::Kit
