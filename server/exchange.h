#pragma once

#include <string>

namespace Ombrel::Server {

/// What the server reads of an HTTP request.
struct Request {
    std::string Method;
    /// With the leading "/", without the query.
    std::string Path;
    /// Without "Bearer ".
    std::string Token;
    std::string Body;
    /// The header "X-Social-Token": what proves that a social id is the caller's.
    std::string SocialToken = {};
    /// The guest's, as `Visits` tells guests apart; empty for a request that did not come over the network.
    std::string Address = {};
    /// The header "X-Push-Number": how many pushes that game has begun. 0 where it does not count them.
    int PushNumber = 0;
};

struct Reply {
    int Status = 200;
    std::string Body;
    const char* ContentType = "application/json";
};

}  // namespace Ombrel::Server
