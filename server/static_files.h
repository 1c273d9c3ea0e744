#pragma once

#include <string_view>

#include "server/exchange.h"

namespace Ombrel::Server {

class PublishedContent;

/// The address by which a client tells "no internet" from "server down".
inline constexpr std::string_view ConnectivityCheckPath = "/generate_204";

/// Answers a GET that needs no account: the game data of `content`, and the connectivity check. Every version of the
/// application gets the same balance.
Reply ServeStatic(const PublishedContent& content, std::string_view path);

}  // namespace Ombrel::Server
