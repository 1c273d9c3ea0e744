#pragma once

#include <memory>

#include "kit/device/network/http_client.h"
#include "kit/device/network/network_options.h"

namespace Ombrel::Kit {

/// The real HTTP client. Exchanges run on one thread of its own and share connections; replies come back through the
/// frame loop's inbox. What is under way when the client goes is broken off.
class CurlHttpClient : public IHttpClient {
public:
    explicit CurlHttpClient(NetworkOptions options = {});
    ~CurlHttpClient() override;

    Task<HttpReply> SendAsync(HttpCall call) override;
    HttpReply SendAndWait(HttpCall call, std::chrono::milliseconds limit) override;
    bool HasNetworkFor(std::string_view address) const override;

private:
    class Worker;

    NetworkOptions _options;
    std::unique_ptr<Worker> _worker;
};

}  // namespace Ombrel::Kit
