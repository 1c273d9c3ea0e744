#pragma once

#include <functional>
#include <list>

#include "kit/base/tasks/task.h"
#include "net/engine/socket/socket_data.h"

namespace Ombrel::Engine {

/// The socket requests that have no answer yet. Of each event name only the oldest is under way; the others wait for
/// it. Every request is answered exactly once: by the server, or with an error when its time is up.
class PendingRequests {
public:
    using Callback = std::function<void(const RawResponseData&)>;
    using Emitter = std::function<void(const RequestData&)>;

    /// Counted from when a request's turn has come.
    static constexpr double TimeLimitSeconds = 30;

    explicit PendingRequests(Emitter emit) : _emit(std::move(emit)) {}

    void Add(std::string eventName, Value data, Callback callback);

    /// Emits those under way once more, with the ids that they had.
    void EmitAgain() const;

    bool HasEvent(std::string_view eventName) const;

    /// Says no when no request has the answer's id.
    bool Answer(const RawResponseData& response);

private:
    struct Entry {
        /// Its id is 0 while it waits.
        RequestData Request;
        Callback OnAnswer;
        TaskScope TimeLimit;
    };

    void StartOldest(std::string_view eventName);
    Task<> GiveUpLater(BaseSocketData request);

    Emitter _emit;
    std::list<Entry> _entries;
    int _lastId = 0;
};

}  // namespace Ombrel::Engine
