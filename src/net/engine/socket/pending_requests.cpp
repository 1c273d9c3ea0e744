/*
 * Carries each socket request from its queueing to its one answer. Adding a request starts it if
 * no other of its name is under way; starting gives it an id and a time limit and emits it. The
 * server's answer and the time-out both end in `Answer`, which removes the entry, runs the
 * callback and starts the next of that name.
 */
#include "net/engine/socket/pending_requests.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

void PendingRequests::Add(std::string eventName, Value data, Callback callback) {
    Entry& entry = _entries.emplace_back();
    entry.Request = {{eventName}, std::move(data)};
    entry.OnAnswer = std::move(callback);
    StartOldest(eventName);
}

void PendingRequests::EmitAgain() const {
    for (const Entry& entry : _entries)
        if (entry.Request.ReqId != 0) _emit(entry.Request);
}

bool PendingRequests::HasEvent(std::string_view eventName) const {
    return std::ranges::any_of(_entries, [&](const Entry& entry) { return entry.Request.EventName == eventName; });
}

bool PendingRequests::Answer(const RawResponseData& response) {
    const auto entry =
        std::ranges::find(_entries, response.ReqId, [](const Entry& next) { return next.Request.ReqId; });
    // Waiting entries have id 0, so an answer with id 0 would otherwise match one that was never
    // sent.
    if (response.ReqId == 0 || entry == _entries.end()) return false;

    // Name and callback leave the entry before it is erased, and the callback runs after that, so
    // it may add requests itself.
    const std::string eventName = entry->Request.EventName;
    const Callback callback = std::move(entry->OnAnswer);
    _entries.erase(entry);

    if (response.Error != 0) Log::Warning("Socket response error: {0}", response.ErrorMessage);
    try {
        callback(response);
    } catch (const std::exception& error) {
        Log::Warning("The answer to {0} could not be handled: {1}", eventName, error.what());
    }
    StartOldest(eventName);
    return true;
}

void PendingRequests::StartOldest(std::string_view eventName) {
    const auto entry =
        std::ranges::find_if(_entries, [&](const Entry& next) { return next.Request.EventName == eventName; });
    if (entry == _entries.end() || entry->Request.ReqId != 0) return;
    entry->Request.ReqId = ++_lastId;
    // The limit runs on while the connection is down; `EmitAgain` does not restart it.
    entry->TimeLimit.Start(GiveUpLater({entry->Request.EventName, entry->Request.ReqId}));
    _emit(entry->Request);
}

Task<> PendingRequests::GiveUpLater(BaseSocketData request) {
    co_await RealDelay(TimeLimitSeconds);
    Answer({request, SocketError::TimedOut, "No answer in time"});
}

}  // namespace Ombrel::Engine
