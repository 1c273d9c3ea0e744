#pragma once

#include <optional>

#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/event.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class SignalBus;
struct DeviceInfo;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class InternetReachabilityService;
struct JudgedReply;

/// The one no-connection window behind which all failed requests wait. Its retry button, or any closing of it,
/// releases them all. When it was the device that was offline, it also goes by itself once the device is back.
class NoConnectionPrompt {
public:
    /// Opens the window unless it is open.
    Task<> WaitForRetry(const JudgedReply& failure, bool isAccountUnknown);

private:
    void Open(const JudgedReply& failure, bool isAccountUnknown);
    Task<> CloseWhenOnline();
    void Release();

    Inject<SignalBus> _signals;
    Inject<DeviceInfo> _device;
    Inject<InternetReachabilityService> _reachability;

    /// There while the window is.
    std::optional<Completion<>> _retry;
    Subscription _windowClosed;
    TaskScope _watch;
};

}  // namespace Ombrel::Engine
