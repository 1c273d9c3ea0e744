#pragma once

#include <string>
#include <string_view>

#include "kit/base/records/value.h"
#include "kit/base/result.h"

namespace Ombrel::Kit {

/// One text message of Socket.IO 3 over Engine.IO 4, as far as the default namespace without binary data needs it.
struct SocketIoPacket {
    enum class Kind {
        Open,          ///< `0{...}`: the server's greeting, with its ping times
        Close,         ///< `1`
        Ping,          ///< `2`
        Pong,          ///< `3`
        Connect,       ///< `40` asks, `40{"sid":...}` confirms
        Disconnect,    ///< `41`
        Event,         ///< `42["Name",argument]`
        ConnectError,  ///< `44{...}`
        Other,         ///< Well-formed, but of no concern here
    };

    Kind Type = Kind::Other;
    /// Of an event.
    std::string Name;
    /// An event's first argument, or what the other kinds carry; null when there is nothing.
    Value Payload;

    static Result<SocketIoPacket> Parse(std::string_view text);
    std::string ToText() const;
};

}  // namespace Ombrel::Kit
