#pragma once

#include <chrono>

#include "core/engine/signals/values/net_verification_result.h"
#include "kit/base/wiring/inject.h"
#include "kit/device/network/http_client.h"
#include "net/engine/verbose_log.h"

namespace Ombrel::Engine {

class IMainConfig;

struct JudgedReply {
    HttpReply Reply;
    NetVerificationResult Verdict{};
};

/// Sends exchanges and judges them. After a failure it asks the connectivity check, to tell a device without internet
/// from a server that is down.
class InternetReachabilityService {
public:
    /// Of the verification that ended last.
    NetVerificationResult LastCheckResult() const { return _lastCheckResult; }
    NetStatus Status() const { return _status; }
    bool IsOnline() const { return _status == NetStatus::Online; }

    /// The verdict is `Success` exactly when the reply is, which has to have the member `answer`. Without a network
    /// nothing is sent.
    Task<JudgedReply> WrapRequest(HttpCall call, std::string_view answer);

    /// Sends at once, if there is a network now, and holds the main thread for `limit` at most. It leaves the verdict
    /// alone.
    HttpReply SyncRequest(HttpCall call, std::string_view answer, std::chrono::milliseconds limit);

    /// Asks only the connectivity check, and tells whether the device is online.
    Task<bool> CheckConnectionAsync();

private:
    void BeginVerification();
    NetVerificationResult EndVerification(NetVerificationResult verdict);
    Task<NetVerificationResult> VerifyDefaultServer();

    Inject<IHttpClient> _client;
    Inject<IMainConfig> _config;
    VerboseLog _verbose;

    NetVerificationResult _lastCheckResult = NetVerificationResult::NoMedia;
    NetStatus _status = NetStatus::Offline;
};

}  // namespace Ombrel::Engine
