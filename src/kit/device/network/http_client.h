#pragma once

#include <chrono>
#include <string>

#include "kit/base/tasks/task.h"
#include "kit/device/network/http_headers.h"

namespace Ombrel::Kit {

struct HttpCall {
    std::string Method = "GET";
    std::string Address;
    HttpHeaders Headers;
    std::string Body;
    /// Where there is one, it counts the bytes of the reply's body that have arrived.
    std::shared_ptr<std::atomic<std::int64_t>> Received = nullptr;
    /// A longer body fails the call, where that is less than what the client takes anyway.
    std::optional<std::size_t> MostBytes = {};
};

struct HttpReply {
    /// 0 when no reply came.
    int Status = 0;
    /// Names are in lower case.
    HttpHeaders Headers;
    std::string Body;
    /// Why no whole reply came; empty when one did, whatever its status.
    std::string Error;

    bool IsSuccess() const { return Error.empty() && Status < 400; }
};

/// Sends HTTP requests. Every call ends in time, with a reply or with an error in it.
class IHttpClient {
public:
    virtual ~IHttpClient() = default;

    /// Ending the task breaks the exchange off.
    virtual Task<HttpReply> SendAsync(HttpCall call) = 0;

    /// Puts the calling thread to sleep for at most `limit`: for the moment in which the program may be stopped.
    /// Exchanges that are under way get a short while to end first, so that this one does not overtake them.
    virtual HttpReply SendAndWait(HttpCall call, std::chrono::milliseconds limit) = 0;

    /// Whether the device has, right now, any network over which it could try this address.
    virtual bool HasNetworkFor(std::string_view address) const = 0;
};

}  // namespace Ombrel::Kit
