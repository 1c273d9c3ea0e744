#pragma once

#include <optional>
#include <string>

#include "kit/base/records/value.h"

namespace Ombrel::Engine {

/// What the `HttpService` is to send. Make one with the functions below.
struct HttpRequest {
    using Body = std::optional<Value::Map>;

    std::string Method = "GET";
    /// Follows the base address directly.
    std::string Path;
    /// Sent as JSON. A GET must have none.
    Body Data;
    /// A base address in place of the game's server. The token is never sent there.
    std::string CustomUrl;
    /// Logging in or out: while the client is not authorised, it goes before all others.
    bool IsAuthentication = false;
    /// Proves a social id that the request names.
    std::string SocialToken = {};
    /// Of a push, from 1. One that is repeated keeps it, so the server can pass over what arrives after a newer one.
    int PushNumber = 0;
    /// A member that the server's reply always has, in whatever case. Without it, somebody else has answered.
    std::string_view Answer = {};
    /// That the server says no, by its own word, is an answer like any other, and not repeated.
    bool IsQuestion = false;
};

inline HttpRequest PrivateHttpRequest(std::string method, const std::string& controller, const std::string& action,
                                      HttpRequest::Body data = {}) {
    return {std::move(method), controller + "/" + action, std::move(data)};
}

inline HttpRequest UserHttpRequest(std::string method, const std::string& action, HttpRequest::Body data) {
    return {std::move(method), "user/" + action, std::move(data)};
}

inline HttpRequest AuthHttpRequest(std::string method, const std::string& action, HttpRequest::Body data) {
    return {std::move(method), "auth/" + action, std::move(data), "", true};
}

inline HttpRequest GetFileHttpRequest(std::string customUrl, std::string path) {
    return {.Path = std::move(path), .CustomUrl = std::move(customUrl)};
}

}  // namespace Ombrel::Engine
