#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Ombrel::Kit {

/// The pieces of an "http", "https", "ws" or "wss" address.
struct Url {
    bool IsSecure = false;
    /// In lower case; an IPv6 address stands without its brackets.
    std::string Host;
    int Port = 0;
    /// Path and query; at least "/".
    std::string Target;

    /// None for other schemes, and for addresses with a user name, blanks or control characters.
    static std::optional<Url> Parse(std::string_view text);

    /// Whether the host is this very device, which needs no network to be reached.
    bool IsLoopback() const;

    /// "host:port", as the "Host" header wants it.
    std::string Authority() const;
};

}  // namespace Ombrel::Kit
