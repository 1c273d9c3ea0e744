#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/base/records/value.h"
#include "platform/engine/remote_config/i_remote_config.h"

namespace Ombrel::Kit {
class Clock;
class IHttpClient;
struct DeviceInfo;
struct HttpReply;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {

class FirebaseConnector;
class IMainConfig;

/// Fetches the remote configuration, one JSON object from the host of the game's files, once in each start-up. The
/// game can do without it: when the fetch fails or takes long, the start-up goes on with the defaults.
class FirebaseRemoteConfigAdapter : public BaseAsyncBootable, public IRemoteConfig {
public:
    static constexpr auto FilePath = "gamedata/remote_config.json";

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return FetchAsync(); }

    Task<> FetchAsync() override;

    std::string GetString(std::string_view key) const override;
    AppVersion GetVersion(std::string_view key) const override;
    bool GetBoolean(std::string_view key) const override;

private:
    void Activate(const HttpReply& reply);

    Inject<FirebaseConnector> _connector;
    Inject<IHttpClient> _http;
    Inject<IMainConfig> _config;
    Inject<DeviceInfo> _device;
    Inject<Clock> _clock;
    Value _values;
};

}  // namespace Ombrel::Engine
