#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// Why an exchange failed, as far as the device can tell.
enum class NetVerificationResult {
    Success,
    /// The connectivity check gave an odd answer, as a hotel's login page does; also set while a check runs.
    UnidentifiedError,
    /// The device has no network.
    NoMedia,
    NoInternet,
    /// Never produced.
    ServerNotReach,
    /// The internet works, but the game's server does not.
    OutOfService,
};
ENUM_NAMES(NetVerificationResult, Success, UnidentifiedError, NoMedia, NoInternet, ServerNotReach, OutOfService)

enum class NetStatus { Offline, PendingVerification, Online };
ENUM_NAMES(NetStatus, Offline, PendingVerification, Online)

}  // namespace Ombrel::Engine
