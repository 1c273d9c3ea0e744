#pragma once

#include "core/engine/build_params.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Kit {
struct DeviceInfo;
}

namespace Ombrel::Engine {

class CrashReports;
class IMainConfig;

/// Tells the `CrashReports` what the log says, who plays, and at which level. The `BuildParams` choose the lines.
class FirebaseCrashlyticsAdapter : public IInitializable, public IDisposable {
public:
    void Initialize() override;
    void Dispose() override;

    void OnUserIdSuccessUpdated(int idUser);

private:
    /// On whichever thread wrote the line.
    void OnLog(LogLevel level, std::string_view text) const;

    Inject<CrashReports> _reports;
    Inject<IMainConfig> _config;
    Inject<DeviceInfo> _device;
    Inject<SignalBus> _signals;

    BuildParams _params;
    std::optional<LogListener> _log;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
