#pragma once

#include <curl/curl.h>

#include "kit/device/network/http_client.h"
#include "kit/device/network/network_options.h"

namespace Ombrel::Kit {

/// One exchange, set up for libcurl, with the reply that it gathers. Only `Abandon` may be called from other threads.
class CurlTransfer {
public:
    using Callback = std::move_only_function<void(HttpReply)>;

    CurlTransfer(HttpCall call, const NetworkOptions& options, Callback onEnd);
    CurlTransfer(const CurlTransfer&) = delete;
    ~CurlTransfer();

    CURL* Handle() const { return _handle; }

    void Abandon() { _isAbandoned = true; }

    /// Why the exchange must not begin or go on; empty while all is well.
    std::string_view Objection() const;

    /// Hands the reply to the callback. `error` is empty when it is whole.
    void End(std::string_view error);

private:
    void SetDestination(const NetworkOptions& options);
    void SetRequest();
    void NoteProgress(curl_off_t bytes);

    static std::size_t OnBody(char* bytes, std::size_t, std::size_t count, CurlTransfer* self);
    static std::size_t OnHeader(char* bytes, std::size_t, std::size_t count, CurlTransfer* self);
    static int OnProgress(CurlTransfer* self, curl_off_t, curl_off_t received, curl_off_t, curl_off_t sent);

    HttpCall _call;
    HttpReply _reply;
    Callback _onEnd;
    CURL* _handle = curl_easy_init();
    curl_slist* _headerLines = nullptr;

    std::chrono::milliseconds _patience;
    std::chrono::steady_clock::time_point _lastProgress = std::chrono::steady_clock::now();
    curl_off_t _bytesMoved = 0;
    std::atomic<bool> _isAbandoned = false;
};

}  // namespace Ombrel::Kit
