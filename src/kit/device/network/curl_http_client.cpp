/*
 * Runs HTTP exchanges through libcurl's multi interface on one worker thread. A caller puts a
 * transfer into the waiting list and wakes the worker, which takes it over, drives it and ends it
 * with a callback on the worker's thread. SendAsync passes the reply on through the frame loop's
 * inbox, SendAndWait through a promise. The lock guards the waiting list and the count of
 * unfinished transfers, while the running list belongs to the worker thread until it is joined.
 */
#include "kit/device/network/curl_http_client.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <condition_variable>
#include <future>
#include <thread>

#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/mailbox.h"
#include "kit/device/network/curl_transfer_internal.h"
#include "kit/device/network/url.h"

namespace Ombrel::Kit {
namespace {

using TransferPointer = std::shared_ptr<CurlTransfer>;

/// Breaks an exchange off when nobody waits for it any more.
struct Interest {
    // A copy would abandon the exchange as soon as it died, so Start builds its result right in
    // the caller's variable.
    ~Interest() {
        if (const TransferPointer transfer = Transfer.lock()) transfer->Abandon();
    }

    std::weak_ptr<CurlTransfer> Transfer;
};

bool HasRunningInterface() {
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return true;  // Who cannot tell, tries.
    // An interface counts when it is running and is not the loopback one.
    bool isFound = false;
    for (const ifaddrs* next = interfaces; next; next = next->ifa_next)
        isFound |= (next->ifa_flags & (IFF_RUNNING | IFF_LOOPBACK)) == IFF_RUNNING;
    freeifaddrs(interfaces);
    return isFound;
}

}  // namespace

class CurlHttpClient::Worker {
public:
    // The stop request comes before the wake-up, or the worker could miss it and sleep on for up
    // to a minute. Only after the join may this thread touch the running list.
    ~Worker() {
        _thread.request_stop();
        curl_multi_wakeup(_multi);
        _thread.join();
        for (const TransferPointer& transfer : _running) curl_multi_remove_handle(_multi, transfer->Handle());
        curl_multi_cleanup(_multi);
    }

    Interest Start(TransferPointer transfer) {
        const std::scoped_lock lock(_lock);
        _waiting.push_back(std::move(transfer));
        ++_unfinished;
        curl_multi_wakeup(_multi);
        return {_waiting.back()};
    }

    void WaitUntilIdle(std::chrono::milliseconds limit) {
        std::unique_lock lock(_lock);
        _finished.wait_for(lock, limit, [this] { return _unfinished == 0; });
    }

private:
    /// While exchanges run they are looked at this often, for silence and for lost interest.
    static constexpr int BusyMilliseconds = 50;
    static constexpr int IdleMilliseconds = 60'000;

    void Run(std::stop_token stop) {
        while (!stop.stop_requested()) {
            TakeWaiting();
            int count = 0;
            curl_multi_perform(_multi, &count);
            while (const CURLMsg* message = curl_multi_info_read(_multi, &count)) {
                // Finish removes the handle, and the message is not valid after that, so its code
                // is copied first.
                const CURLcode code = message->data.result;
                Finish(message->easy_handle, code == CURLE_OK ? "" : curl_easy_strerror(code));
            }
            FinishHopeless();
            curl_multi_poll(_multi, nullptr, 0, _running.empty() ? IdleMilliseconds : BusyMilliseconds, nullptr);
        }
    }

    void TakeWaiting() {
        std::unique_lock lock(_lock);
        for (TransferPointer& transfer : std::exchange(_waiting, {})) {
            // A transfer with an objection is not handed to libcurl, but it still joins the
            // running list, where FinishHopeless ends it in the same pass.
            if (transfer->Objection().empty()) curl_multi_add_handle(_multi, transfer->Handle());
            _running.push_back(std::move(transfer));
        }
    }

    void FinishHopeless() {
        // Finish erases from the running list, so the loop goes over a copy.
        for (const TransferPointer& transfer : std::vector(_running))
            if (const std::string_view reason = transfer->Objection(); !reason.empty())
                Finish(transfer->Handle(), reason);
    }

    void Finish(CURL* handle, std::string_view error) {
        const auto found = std::ranges::find(_running, handle, &CurlTransfer::Handle);
        curl_multi_remove_handle(_multi, handle);
        (*found)->End(error);
        _running.erase(found);

        // The count falls after the callback has run, so WaitUntilIdle does not return early while
        // a reply is still being handed over.
        const std::scoped_lock lock(_lock);
        --_unfinished;
        _finished.notify_all();
    }

    CURLM* _multi = curl_multi_init();
    /// The worker's own.
    std::vector<TransferPointer> _running;

    std::mutex _lock;
    std::condition_variable _finished;
    std::vector<TransferPointer> _waiting;
    int _unfinished = 0;

    // Declared last, since the thread starts at once and uses the members above.
    std::jthread _thread{[this](std::stop_token stop) { Run(stop); }};
};

CurlHttpClient::CurlHttpClient(NetworkOptions options) : _options(std::move(options)) {
    // Runs once, before the first worker asks for a multi handle; later constructors see the same
    // result.
    static const CURLcode setUp = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (setUp != CURLE_OK) throw std::runtime_error(curl_easy_strerror(setUp));
    _worker = std::make_unique<Worker>();
}

CurlHttpClient::~CurlHttpClient() = default;

Task<HttpReply> CurlHttpClient::SendAsync(HttpCall call) {
    const Completion<> arrival;
    // The callback shares ownership, so a reply that arrives after the task has ended still has a
    // place to go.
    const auto reply = std::make_shared<HttpReply>();
    auto onEnd = [answer = Mailbox::Envelope(FrameLoop::Current().Inbox()), arrival, reply](HttpReply arrived) mutable {
        *reply = std::move(arrived);
        answer.Post([arrival = std::move(arrival)] { arrival.Set(); });
    };
    const Interest interest =
        _worker->Start(std::make_shared<CurlTransfer>(std::move(call), _options, std::move(onEnd)));
    co_await arrival;
    co_return std::move(*reply);
}

HttpReply CurlHttpClient::SendAndWait(HttpCall call, std::chrono::milliseconds limit) {
    const auto deadline = std::chrono::steady_clock::now() + limit;
    // Waiting for the others counts against the deadline: of 3000 ms it takes at most about 1000,
    // which leaves 2000 for this call.
    _worker->WaitUntilIdle(limit / 3);

    std::promise<HttpReply> promise;
    std::future<HttpReply> reply = promise.get_future();
    auto onEnd = [promise = std::move(promise)](HttpReply arrived) mutable { promise.set_value(std::move(arrived)); };
    const Interest interest =
        _worker->Start(std::make_shared<CurlTransfer>(std::move(call), _options, std::move(onEnd)));
    if (reply.wait_until(deadline) != std::future_status::ready) return {.Error = "No reply in time"};
    return reply.get();
}

bool CurlHttpClient::HasNetworkFor(std::string_view address) const {
    const std::optional<Url> url = Url::Parse(address);
    return (url && url->IsLoopback()) || HasRunningInterface();
}

}  // namespace Ombrel::Kit
