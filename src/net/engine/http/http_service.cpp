/*
 * Sends the game's requests and repeats them until an answer comes. SendRequestForTextAsync loops:
 * ExchangeInTurn waits for a turn in the queue, sends and returns the judged reply, and after a
 * failure WaitBeforeRetry delays, asks the player or stays for good. A refused token fires
 * ForceReauthenticationSignal, whose handler clears _isAuthorized; ordinary requests then wait in
 * TryTakeTurn until SetAuthToken is called. SendRequestImmediate goes past the queue, the retries
 * and the wait for a login. Once _isProfileDeleted is set nothing clears it, and the loop stops.
 */
#include "net/engine/http/http_service.h"

#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/signal_bus.h"
#include "net/engine/auth/social_tokens.h"
#include "net/engine/http/internet_reachability_service.h"
#include "net/engine/http/server_words.h"
#include "net/engine/profile_deleted_signal.h"
#include "net/engine/town_taken_signal.h"
#include "ui/windows/engine/connection_windows.h"

namespace Ombrel::Engine {
namespace {

constexpr int Unauthorized = 401;
constexpr int Forbidden = 403;
// In HTTP itself 408 is a request timeout, so the status alone does not prove maintenance:
// WaitBeforeRetry also looks at whether the body is a page.
constexpr int InMaintenance = 408;

/// Keeps the clients of a server that has just come back from all asking in the same moment.
constexpr float RetrySpreadMilliseconds = 200;

/// Phones stop a program that takes about five seconds to pause.
constexpr std::chrono::seconds LongestBlock(3);

// Such a reply has a failing verdict but ends the loop like a success, and a 401 or 403 that
// carries one of these words starts no new login.
bool IsAnswerNo(const HttpRequest& request, const HttpReply& reply) {
    return request.IsQuestion && std::ranges::any_of(std::array{AccountUnknown, AccountDeleted, TownUntied},
                                                     [&](const ServerWord& word) { return word.IsIn(reply); });
}

void RefuseBodyOfGet(const HttpRequest& request) {
    if (request.Method == "GET" && request.Data) throw std::invalid_argument("GET method must not have a body");
}

}  // namespace

HttpService::Deadline HttpService::ImmediateDeadline() { return Deadline::clock::now() + LongestBlock; }

bool HttpService::RefusesToken(const HttpReply& reply) {
    return reply.Status == Unauthorized || reply.Status == Forbidden;
}

// The service hears its own signals too: ExchangeInTurn and WaitBeforeRetry change these flags by
// firing, not directly.
HttpService::HttpService() {
    _subscriptions += _signals->On<ForceReauthenticationSignal>([this] { _isAuthorized = false; });
    _subscriptions += _signals->On<ProfileDeletedSignal>([this] { _isProfileDeleted = true; });
}

Task<std::string> HttpService::SendRequestForTextAsync(HttpRequest request) {
    RefuseBodyOfGet(request);
    // Refusals of the token are counted apart: the login after each is a success, and would hide any number of them.
    int refusals = 0;
    while (!_isProfileDeleted) {
        JudgedReply outcome = co_await ExchangeInTurn(request);
        if (outcome.Verdict == NetVerificationResult::Success || IsAnswerNo(request, outcome.Reply)) {
            _failuresInARow = 0;
            AdoptServerTime(outcome.Reply);
            co_return std::move(outcome.Reply.Body);
        }
        // _failuresInARow is shared by all requests, and any success resets it. If refusals were
        // counted there, the login after each would set it back to 0 and the sixth, which brings
        // the window, would never be reached.
        const int failures = IsTokenRefused(request, outcome.Reply) ? ++refusals : ++_failuresInARow;
        co_await WaitBeforeRetry(request, outcome, failures);
    }
    co_return "";
}

HttpReply HttpService::SendRequestImmediate(const HttpRequest& request, Deadline deadline) {
    RefuseBodyOfGet(request);
    if (_isProfileDeleted) return {.Error = "The profile is deleted"};
    // Rounded up, so that a remaining 0.4 ms becomes 1 ms and not 0. With a shared deadline of 3
    // s, a send that follows one of 2 s has about 1000 ms left.
    const auto timeLeft = std::chrono::ceil<std::chrono::milliseconds>(deadline - Deadline::clock::now());
    return _reachability->SyncRequest(CallFor(request), request.Answer, timeLeft);
}

void HttpService::SetAuthToken(std::string token) {
    _authToken = std::move(token);
    _isAuthorized = true;
}

HttpCall HttpService::CallFor(const HttpRequest& request) const {
    HttpCall call{request.Method,
                  (request.CustomUrl.empty() ? _config->BackendUrl() : request.CustomUrl) + request.Path};
    call.Headers.Set("Content-Type", "application/json");
    if (CarriesToken(request)) call.Headers.Set("Authorization", "Bearer " + _authToken);
    if (!request.SocialToken.empty()) call.Headers.Set(SocialTokens::Header, request.SocialToken);
    if (request.PushNumber > 0) call.Headers.Set("X-Push-Number", std::to_string(request.PushNumber));
    if (request.Data) call.Body = ToJson(*request.Data);
    return call;
}

bool HttpService::CarriesToken(const HttpRequest& request) const {
    return request.CustomUrl.empty() && !_authToken.empty();
}

// Holds an ordinary request back while a token that was refused awaits its replacement. Without
// any token it is not held here, and the queue alone decides. A deleted profile lifts the wait,
// since the waiting requests would otherwise hang on a login that may never come.
bool HttpService::TryTakeTurn(RequestQueue::Place& place, const HttpRequest& request) {
    const bool waitsForLogin = !_isAuthorized && !_authToken.empty() && !request.IsAuthentication && !_isProfileDeleted;
    return !waitsForLogin && _queue.TryTakeTurn(place, !_isAuthorized);
}

bool HttpService::IsTokenRefused(const HttpRequest& request, const HttpReply& reply) const {
    return CarriesToken(request) && !request.IsAuthentication && RefusesToken(reply) && !IsAnswerNo(request, reply);
}

// Each attempt takes a new place in the queue and gives it up on return, so the wait before a
// retry does not block other requests.
Task<JudgedReply> HttpService::ExchangeInTurn(const HttpRequest& request) {
    RequestQueue::Place place;
    _queue.Add(place, request.IsAuthentication);
    if (!TryTakeTurn(place, request)) co_await Until([&] { return TryTakeTurn(place, request); });

    // The call is built only now, after the turn has come, so that a request which waited for a
    // login carries the new token.
    JudgedReply outcome = co_await _reachability->WrapRequest(CallFor(request), request.Answer);

    // While the wire is still held, so that the next request does not go out with the same token.
    if (IsTokenRefused(request, outcome.Reply) && _isAuthorized && !_isProfileDeleted)
        _signals->FireGuarded<ForceReauthenticationSignal>();
    co_return outcome;
}

void HttpService::AdoptServerTime(const HttpReply& reply) {
    if (const std::optional<int> time = ParseInt(reply.Headers.GetOr("x-time")))
        _signals->FireGuarded(UpdateServerTimeSignal{*time});
}

Task<> HttpService::WaitBeforeRetry(const HttpRequest& request, const JudgedReply& failure, int failures) {
    if (request.IsAuthentication && TownTaken.IsIn(failure.Reply)) {
        _signals->FireGuarded<TownTakenSignal>();
        OpenDeviceConflictWindow(*_signals);
        // Nobody else holds this Completion, so it is never set and the request is neither
        // repeated nor answered.
        co_await Completion<>();
    }
    if (request.IsAuthentication && AccountDeleted.IsIn(failure.Reply)) {
        // Sets _isProfileDeleted through the handler in the constructor, which ends the loops of
        // the other requests.
        _signals->FireGuarded<ProfileDeletedSignal>();
        OpenFarewellWindow(*_signals);
        co_await Completion<>();
    }
    Log::Warning("{0} {1} failed: {2}. Status: {3} {4}", request.Method, request.Path, EnumText(failure.Verdict),
                 failure.Reply.Status, failure.Reply.Error);
    // Proxies send the same status, with a page, when a slow line has kept them waiting.
    if (failure.Reply.Status == InMaintenance && !IsPage(failure.Reply)) {
        OpenServerMaintenanceWindow(*_signals);
        co_await Completion<>();
    }
    const bool isAccountUnknown = request.IsAuthentication && AccountUnknown.IsIn(failure.Reply);
    // Failures 1 to 5 only wait out the delay below; from the sixth on the player is asked first,
    // and the delay still follows.
    if (failures >= ReconnectionAttempts) co_await _prompt.WaitForRetry(failure, isAccountUnknown);

    const int spread = TruncateToInt(_random->Range(-RetrySpreadMilliseconds, RetrySpreadMilliseconds));
    // Between 800 and 1200 ms, given in seconds: 1000 with a spread of -150 makes 0.85.
    co_await Delay((ReconnectionDelay + spread) / 1000.0);
}

}  // namespace Ombrel::Engine
