/*
 * Sends HTTP calls and finds out why one failed. WrapRequest and CheckConnectionAsync each open a
 * verification with BeginVerification and close it with EndVerification, which sets the result and
 * the status that the getters show. SyncRequest shares the sending rules but touches neither, and
 * it does not ask the connectivity check.
 */
#include "net/engine/http/internet_reachability_service.h"

#include "core/engine/main_config.h"
#include "net/engine/http/server_words.h"

namespace Ombrel::Engine {
namespace {

using enum NetVerificationResult;

constexpr int NoContent = 204;
constexpr auto NoNetwork = "No network";

}  // namespace

Task<JudgedReply> InternetReachabilityService::WrapRequest(HttpCall call, std::string_view answer) {
    BeginVerification();
    if (!_client->HasNetworkFor(call.Address)) co_return JudgedReply{{.Error = NoNetwork}, EndVerification(NoMedia)};

    // The reply is held against the expected member before its success is tested, so an answer
    // from somebody else can count as a failure.
    HttpReply reply = RefuseStranger(co_await _client->SendAsync(std::move(call)), answer);
    if (reply.IsSuccess()) co_return JudgedReply{std::move(reply), EndVerification(Success)};

    const NetVerificationResult internet = co_await VerifyDefaultServer();
    // If the check succeeds, the internet works and the fault is the server's: a 500 from the
    // server and a 204 from the check give OutOfService. Otherwise the check's own verdict stands,
    // such as NoInternet.
    co_return JudgedReply{std::move(reply), EndVerification(internet == Success ? OutOfService : internet)};
}

HttpReply InternetReachabilityService::SyncRequest(HttpCall call, std::string_view answer,
                                                   std::chrono::milliseconds limit) {
    if (!_client->HasNetworkFor(call.Address)) return {.Error = NoNetwork};
    HttpReply reply = RefuseStranger(_client->SendAndWait(std::move(call), limit), answer);
    if (!reply.IsSuccess()) Log::Warning("An immediate request failed. Status: {0} {1}", reply.Status, reply.Error);
    return reply;
}

Task<bool> InternetReachabilityService::CheckConnectionAsync() {
    BeginVerification();
    co_return EndVerification(co_await VerifyDefaultServer()) == Success;
}

void InternetReachabilityService::BeginVerification() {
    _verbose.Write("InternetReachabilityManager: Verification network start");
    // Until the verification ends, the last result reads as an error and IsOnline is false.
    _lastCheckResult = UnidentifiedError;
    _status = NetStatus::PendingVerification;
}

NetVerificationResult InternetReachabilityService::EndVerification(NetVerificationResult verdict) {
    _lastCheckResult = verdict;
    _status = verdict == Success ? NetStatus::Online : NetStatus::Offline;
    _verbose.Write("InternetReachabilityManager: Verification network complete with result {0}, NetStatus {1}",
                   EnumText(verdict), EnumText(_status));
    return verdict;
}

Task<NetVerificationResult> InternetReachabilityService::VerifyDefaultServer() {
    const HttpCall check{.Address = _config->ConnectivityCheckUrl()};
    if (!_client->HasNetworkFor(check.Address)) co_return NoMedia;
    const HttpReply reply = co_await _client->SendAsync(check);
    if (!reply.IsSuccess()) co_return NoInternet;
    // Only an empty 204 proves the way is open. The login page of a public network may come with a
    // 200, and gives UnidentifiedError.
    co_return reply.Status == NoContent ? Success : UnidentifiedError;
}

}  // namespace Ombrel::Engine
