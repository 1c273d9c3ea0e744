#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Ombrel::Server {

/// The addresses at which games can reach a server that listens on this one, such as "http://192.168.1.5:8080/". One
/// that listens everywhere, as on "0.0.0.0", has one in each network of this machine.
std::vector<std::string> UrlsOf(const std::string& address, std::uint16_t port);

}  // namespace Ombrel::Server
