#pragma once

#include <chrono>
#include <string>

#include "kit/base/records/json.h"
#include "kit/device/network/http_client.h"
#include "net/engine/http/http_request.h"
#include "net/engine/http/no_connection_prompt.h"
#include "net/engine/http/request_queue.h"

namespace Ombrel::Kit {
class Random;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class IMainConfig;

/// The game's one way to its server over HTTP. Requests go out one at a time, in order, and callers never see the
/// network fail: a request is repeated until it succeeds, from the sixth failure in a row behind the no-connection
/// window. So every call must be safe to repeat, and one that is repeated may be overtaken by later ones.
///
/// When the server is in maintenance, or says to a login that the town is played on another device or its account
/// deleted, the window that ends the game opens and the task never ends. Ending a task withdraws its request.
class HttpService {
public:
    /// From this many failures in a row, the player is asked before each retry.
    static constexpr int ReconnectionAttempts = 6;
    /// Milliseconds before a retry, give or take a fifth.
    static constexpr int ReconnectionDelay = 1000;

    using Deadline = std::chrono::steady_clock::time_point;

    /// Until when immediate sends that begin now may hold the main thread. Several in a row must share one.
    static Deadline ImmediateDeadline();

    /// Whether this answer to a request with the token says that a new login is needed.
    static bool RefusesToken(const HttpReply& reply);

    HttpService();

    /// The reply, read as JSON. Throws `std::runtime_error` when it is empty or no `T`, and once the profile has been
    /// deleted.
    template <class T>
    Task<T> SendRequestAsync(HttpRequest request) {
        const std::string path = request.Path;
        Result<T> reply = ParseJson<T>(co_await SendRequestForTextAsync(std::move(request)), path);
        if (!reply) throw std::runtime_error(reply.error());
        co_return std::move(*reply);
    }

    /// The reply as it came; empty once the profile has been deleted. A GET with a body throws
    /// `std::invalid_argument`.
    Task<std::string> SendRequestForTextAsync(HttpRequest request);

    /// Sends once, past the queue, and waits for the reply. Whatever that says is left to the caller.
    HttpReply SendRequestImmediate(const HttpRequest& request, Deadline deadline = ImmediateDeadline());

    const std::string& AuthToken() const { return _authToken; }

    /// Also releases the requests that wait for a login.
    void SetAuthToken(std::string token);

    bool IsProfileDeleted() const { return _isProfileDeleted; }

private:
    HttpCall CallFor(const HttpRequest& request) const;
    bool CarriesToken(const HttpRequest& request) const;
    bool TryTakeTurn(RequestQueue::Place& place, const HttpRequest& request);
    bool IsTokenRefused(const HttpRequest& request, const HttpReply& reply) const;
    Task<JudgedReply> ExchangeInTurn(const HttpRequest& request);
    void AdoptServerTime(const HttpReply& reply);
    Task<> WaitBeforeRetry(const HttpRequest& request, const JudgedReply& failure, int failures);

    Inject<SignalBus> _signals;
    Inject<IMainConfig> _config;
    Inject<InternetReachabilityService> _reachability;
    Inject<Random> _random;

    RequestQueue _queue;
    NoConnectionPrompt _prompt;
    std::string _authToken;
    int _failuresInARow = 0;
    bool _isAuthorized = false;
    bool _isProfileDeleted = false;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
